import type { RefundAmountChange, RefundPreview } from '../../../operations-app/api/refunds';
import { timeAgo } from '../ago';
import { type Area, type Asking, bodyOf } from '../area';
import { moduleHoldersOnly } from '../moduleHoldersOnly';
import { refuse } from '../refusal';
import type { Order } from '../world/orders';
import { SecondConfirmations } from '../world/secondConfirmations';

const PAID = 'APPROVED';
const UNDECIDED = ['DISPUTED', 'HELD_FOR_INVESTIGATION'];

/** The refunds of the orders, which Finance pays or refuses. */
export const refunds: Area = (app, { orders }) => {
  const kept = new Map<string, { version: number; requests: SecondConfirmations }>();

  const found = (c: { var: Asking['Variables'] }, id: string) => {
    moduleHoldersOnly(c.var.person, 'FINANCE');
    const more = kept.get(id) ?? { version: 1, requests: new SecondConfirmations() };
    kept.set(id, more);
    for (const order of orders) {
      for (const line of order.lines) {
        const refund = line.refunds.find(({ refund_id }) => refund_id === id);
        if (refund) return { order, line, refund, more };
      }
    }
    return refuse(404, 'This refund does not exist.');
  };
  type Found = ReturnType<typeof found>;

  const blockersOf = ({ order }: Found) =>
    UNDECIDED.includes(order.order.state) ? ['The complaint must be decided first.'] : [];

  const previewOf = (of: Found): RefundPreview => {
    const { line, refund, more, order } = of;
    const committed = line.refunds
      .filter((one) => one !== refund && one.status === PAID)
      .reduce((sum, { amount }) => sum + Number(amount), 0);
    const most = Number(line.line_subtotal) - committed;
    return {
      refund_id: refund.refund_id,
      reason_code: refund.reason_code,
      status: refund.status,
      currency: 'UGX',
      requested_amount: refund.amount,
      line_total: line.line_subtotal,
      already_committed: String(committed),
      max_eligible: String(most),
      kind: Number(refund.amount) === most ? 'FULL' : 'PARTIAL',
      customer_receives: refund.amount,
      provider: order.payments[0]?.provider ?? null,
      requires_second_approval: false,
      adjustments: [
        {
          what: 'Merchant pays back',
          direction: 'DEBIT',
          account_type: 'MERCHANT_PAYABLE',
          amount: refund.amount,
        },
      ],
      ledger: 'REVERSES_POSTED_ENTRIES',
      blockers: blockersOf(of),
      partial_request: more.requests.trail(),
      version: more.version,
    };
  };

  const settle = (of: Found, status: string, event: string, actor: string) => {
    if (of.refund.status !== 'REQUESTED') refuse(409, 'This refund has been decided already.');
    const [blocker] = status === PAID ? blockersOf(of) : [];
    if (blocker) refuse(409, blocker);
    of.refund.status = status;
    of.more.version += 1;
    note(of.order, event, actor, `UGX ${of.refund.amount}`);
  };
  const note = ({ timeline }: Order, event: string, actor: string, detail: string) =>
    timeline.unshift({ at: timeAgo(0), event, actor, detail });

  app.get('/operations/refunds/:id/preview', (c) => c.json(previewOf(found(c, c.req.param('id')))));

  app.post('/operations/refunds/:id/approve', (c) => {
    settle(found(c, c.req.param('id')), PAID, 'Refund approved', c.var.person.name);
    return c.json({});
  });

  app.post('/operations/refunds/:id/reject', (c) => {
    settle(found(c, c.req.param('id')), 'REJECTED', 'Refund rejected', c.var.person.name);
    return c.json({});
  });

  app.post('/operations/refunds/:id/amount', async (c) => {
    const { refund, more } = found(c, c.req.param('id'));
    const { amount = '', note: reason = '', expectedVersion } = await bodyOf<RefundAmountChange>(c);
    if (expectedVersion !== more.version) return refuse(409, 'This refund has changed.');
    if (!/^\d+(\.\d{1,2})?$/.test(amount) || !Number(amount)) {
      return refuse(400, 'This is no amount.');
    }
    if (Number(amount) >= Number(refund.amount)) return refuse(400, 'Enter a lower amount.');
    more.version += 1;
    return c.json(
      more.requests.ask(c.var.person, {
        kind: 'PARTIAL_REFUND',
        reason,
        details: { partial_amount: amount },
      }),
    );
  });

  app.post('/operations/refunds/:id/confirm-partial', async (c) => {
    const of = found(c, c.req.param('id'));
    const [blocker] = blockersOf(of);
    if (blocker) return refuse(409, blocker);
    const { expectedApprovalId } = await bodyOf<{ expectedApprovalId: string }>(c);
    const request = of.more.requests.confirm(c.var.person, expectedApprovalId);
    of.refund.amount = String(request.details.partial_amount);
    settle(of, PAID, 'Partial refund approved', c.var.person.name);
    return c.json(request);
  });

  app.post('/operations/refunds/:id/reject-partial', async (c) => {
    const { more } = found(c, c.req.param('id'));
    const { note: why, expectedApprovalId } = await bodyOf<{
      note: string;
      expectedApprovalId: string;
    }>(c);
    more.version += 1;
    return c.json(more.requests.reject(c.var.person, why, expectedApprovalId));
  });
};
