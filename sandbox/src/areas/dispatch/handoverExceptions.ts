/*
 * Keeps an in-memory list of handover exceptions, filled from seed data, that shrinks as workers
 * resolve entries. The signed-in person sees the entries that the area filter lets through, and a
 * resolved one is gone for later requests.
 */
import type { HandoverExceptionItem } from '../../../../operations-app/api/dispatch/handoverExceptions';
import { timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { HANDOVER_EXCEPTIONS } from '../../data/dispatch';
import { refuse } from '../../refusal';
import { inAreaOf } from '../../world/orders';

const PARCEL = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 160 120">
<path fill="#e7e2d8" d="M0 0h160v120H0z"/><path fill="#b98a55" d="M35 35h90v65H35z"/>
<path fill="#d8b27f" d="M70 35h20v65H70z"/><path fill="#6f4f2c" d="m100 100 25-30v30z"/></svg>`;

/** Parcels that their receivers did not take over. */
export const handoverExceptions: Area = (app) => {
  // Filled once per sandbox, so the ages count from its creation; resolving puts a new array in
  // its place.
  let open = HANDOVER_EXCEPTIONS.map(({ minutesAgo, ...item }) => ({
    ...item,
    decided_at: timeAgo(minutesAgo),
  }));

  // Beside the endpoints: a picture is asked for without the worker's sign-in.
  app.get('/sandbox/parcels/:picture', (c) =>
    c.body(PARCEL, 200, { 'Content-Type': 'image/svg+xml' }),
  );

  app.get('/operations/handover-exceptions', (c) =>
    c.json<HandoverExceptionItem[]>(open.filter(inAreaOf(c.var.person))),
  );

  app.post('/operations/handover-exceptions/:id/resolve', async (c) => {
    const { resolution = '' } = await bodyOf<{ resolution: string }>(c);
    const item = open.find(({ item_id }) => item_id === c.req.param('id'));
    if (!item) return refuse(409, 'Somebody has resolved this already.');
    // Blanks at the ends do not count: " done " trims to four characters and is refused.
    if (resolution.trim().length < 5) return refuse(400, 'Say what was verified and done.');
    open = open.filter((other) => other !== item);
    return c.json({});
  });
};
