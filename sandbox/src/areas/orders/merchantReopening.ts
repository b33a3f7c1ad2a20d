/*
 * Lists merchants' requests to reopen their accounts and removes a request once staff decide on
 * it. The decision has to be APPROVE or REJECT, but it is not stored, and the merchant's account
 * is not touched here.
 */
import type { ReopenRequest } from '../../../../operations-app/api/orders/merchantReopening';
import { DAY, timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { refuse } from '../../refusal';

const REQUESTS = [
  { request_id: 'reopen-1', merchant_id: 'merchant-31', daysAgo: 1, note: 'I am back in Kampala.' },
  { request_id: 'reopen-2', merchant_id: 'merchant-44', daysAgo: 6, note: null },
];

/** Merchants who closed their account and want it back. */
export const merchantReopening: Area = (app) => {
  // Ages in days become timestamps when the area is set up, so they do not shift between requests.
  let waiting = REQUESTS.map(
    ({ daysAgo, ...request }): ReopenRequest => ({
      ...request,
      created_at: timeAgo(daysAgo * DAY),
    }),
  );

  app.get('/operations/merchant-reopen-requests', (c) => c.json(waiting));

  app.post('/operations/merchant-reopen-requests/:id/decide', async (c) => {
    const { decision = '' } = await bodyOf<{ decision: string }>(c);
    if (!['APPROVE', 'REJECT'].includes(decision))
      return refuse(400, 'Decide one way or the other.');
    const id = c.req.param('id');
    // An id that never existed gets this answer too, as the list does not remember decided
    // requests.
    if (!waiting.some(({ request_id }) => request_id === id)) {
      return refuse(409, 'Somebody else has decided this.');
    }
    waiting = waiting.filter(({ request_id }) => request_id !== id);
    return c.json({});
  });
};
