/*
 * Keeps a log of refund decisions beside the orders that hold the refunds. The reject route wraps
 * the handler that does the rejecting: it checks the reason, lets that handler run, and logs only
 * what succeeded. An override then turns a logged rejection into a new refund request on the
 * order. The wrapper has to be registered before the handler it wraps, or it would not run around
 * it.
 */
import { timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { REFUND_DECISIONS, REFUND_REJECT_REASONS } from '../../data/disputeCases';
import { demandReason } from '../../demandReason';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';
import { orderIn } from '../../world/orders';

interface Decision {
  decision_id: string;
  refund_id: string;
  order_id: string;
  amount: string;
  /**
   * This code writes REJECTED and later REOPENED; the list route compares with it in capitals.
   */
  decision: string;
  reason_code: string | null;
  note: string | null;
}

/** What became of refunds, and the second try of one that was rejected. */
export const refundDecisions: Area = (app, { orders }) => {
  // Each entry is copied because an override changes its decision, which would otherwise alter the
  // shared data.
  const decisions: Decision[] = REFUND_DECISIONS.map((one) => ({ ...one }));

  app.get('/operations/refund-decisions', (c) => {
    // Without a view nothing matches and the list is empty; "rejected" works as well as
    // "REJECTED".
    const view = c.req.query('view')?.toUpperCase();
    return c.json({ decisions: decisions.filter(({ decision }) => decision === view) });
  });

  // The refund itself is rejected where all refunds are decided.
  app.post('/operations/refunds/:id/reject', async (c, next) => {
    const { reasonCode, note = null } = await bodyOf<{ reasonCode: string; note: string }>(c);
    // Checked before next, so an unknown reason stops the rejection itself; leaving the reason out
    // is allowed.
    if (reasonCode && !REFUND_REJECT_REASONS.includes(reasonCode)) {
      return refuse(400, 'This reason is not known.');
    }
    await next();
    const order = orders.find(({ lines }) =>
      lines.some(({ refunds }) => refunds.some((one) => one.refund_id === c.req.param('id'))),
    );
    const refund = order?.lines
      .flatMap(({ refunds }) => refunds)
      .find(({ refund_id }) => refund_id === c.req.param('id'));
    // A failed rejection is not logged. Returning undefined leaves the wrapped handler's response
    // in place.
    if (!order || !refund || !c.res.ok) return undefined;
    decisions.unshift({
      decision_id: `refund-decision-${decisions.length + 1}`,
      refund_id: refund.refund_id,
      order_id: order.order.order_id,
      amount: refund.amount,
      decision: 'REJECTED',
      reason_code: reasonCode ?? null,
      note,
    });
    return undefined;
  });

  app.post('/operations/refund-decisions/:id/override', async (c) => {
    moduleHoldersOnly(c.var.person, 'FINANCE');
    const { note } = await bodyOf<{ note: string }>(c);
    demandReason(note);
    const decision =
      decisions.find(({ decision_id }) => decision_id === c.req.param('id')) ??
      refuse(404, 'This decision does not exist.');
    // The first override sets REOPENED, so a second one stops here and cannot request the money
    // twice.
    if (decision.decision !== 'REJECTED') return refuse(409, 'This refund is not rejected.');
    const [line] = orderIn({ orders }, decision.order_id).lines;
    const refund = {
      refund_id: `${decision.refund_id}-again`,
      amount: decision.amount,
      status: 'REQUESTED',
      reason_code: decision.reason_code ?? 'OTHER',
      created_at: timeAgo(0),
    };
    line?.refunds.push(refund);
    decision.decision = 'REOPENED';
    return c.json(refund);
  });
};
