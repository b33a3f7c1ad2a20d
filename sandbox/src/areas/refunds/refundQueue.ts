import type { FeeBand, RefundQueueItem } from '../../../../operations-app/api/refunds/refunds';
import { type Area, type Asking, bodyOf } from '../../area';
import { SECOND_APPROVAL_ABOVE } from '../../data/refunds';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';
import { inAreaOf } from '../../world/orders';
import type { Person } from '../../world/people';
import { type Refund, seedOf } from '../../world/refunds';

const MOST_ROWS = 200;

/** The refunds that wait for a decision, and the fees that the providers take for them. */
export const refundQueue: Area = (app, { refunds }) => {
  const holdersOnly = (c: { var: Asking['Variables'] }) =>
    moduleHoldersOnly(c.var.person, 'FINANCE');

  const rowFor =
    (person: Person) =>
    (of: Refund): RefundQueueItem => {
      const { order, line, refund, work } = of;
      const { kind = 'OTHER', recordedBy } = seedOf(of) ?? {};
      const { pending } = work.full.trail();
      return {
        refund_id: refund.refund_id,
        version: work.version,
        amount: refund.amount,
        kind,
        order_number: order.order.order_number ?? null,
        order_id: order.order.order_id,
        order_line_id: line.order_line_id,
        order_state: order.order.state,
        line_state: line.line_state,
        cancellation_reason: kind === 'CANCELLATION' ? refund.reason_code : null,
        counter_reason: kind === 'COUNTER' ? refund.reason_code : null,
        reason_code: refund.reason_code,
        requester_name: recordedBy ? null : order.customer.display_name,
        requested_by: recordedBy ?? 'CUSTOMER',
        created_at: refund.created_at,
        fee: refunds.feeOf(of),
        full_refund_second_approval: {
          required: refunds.needsSecond(of),
          threshold: String(SECOND_APPROVAL_ABOVE),
          pending: pending && { ...pending, mine: pending.initiated_by === person.id },
        },
        requires_second_approval: recordedBy !== undefined,
        recorded_by_me: recordedBy === person.id,
      };
    };

  app.get('/operations/refund-queue', (c) => {
    holdersOnly(c);
    const isHere = inAreaOf(c.var.person);
    const waiting = refunds
      .all()
      .filter(({ order, refund }) => refund.status === 'REQUESTED' && isHere(order));
    return c.json(waiting.slice(0, MOST_ROWS).map(rowFor(c.var.person)));
  });

  app.get('/operations/refund-transaction-fees', (c) => {
    holdersOnly(c);
    return c.json(refunds.fees.current());
  });

  app.get('/operations/refund-transaction-fees/history', (c) => {
    holdersOnly(c);
    return c.json(refunds.fees.versions);
  });

  app.put('/operations/refund-transaction-fees', async (c) => {
    holdersOnly(c);
    const { provider, bands = [] } = await bodyOf<{ provider: string; bands: FeeBand[] }>(c);
    if (!provider || !bands.length) return refuse(400, 'Enter at least one band.');
    refunds.fees.replace(provider, bands, c.var.person.id);
    return c.json({});
  });
};
