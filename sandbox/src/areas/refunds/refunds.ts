import type {
  RefundAmountChange,
  RefundPreview,
} from '../../../../operations-app/api/refunds/refunds';
import { type Area, type Asking, bodyOf } from '../../area';
import { demandReason } from '../../demandReason';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';
import type { Person } from '../../world/people';
import { paymentOf, type Refund } from '../../world/refunds';

/** The decisions on the refunds of the orders, which Finance pays or refuses. */
export const refunds: Area = (app, { refunds: all }) => {
  const found = (c: { var: Asking['Variables'] }, id: string) => {
    moduleHoldersOnly(c.var.person, 'FINANCE');
    return all.find(id);
  };

  const previewOf = (of: Refund, person: Person): RefundPreview => {
    const { line, refund, work } = of;
    const committed = line.refunds
      .filter((one) => one !== refund && one.status === 'APPROVED')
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
      provider: paymentOf(of)?.provider ?? null,
      requires_second_approval: all.needsSecond(of),
      adjustments: [
        {
          what: 'Merchant pays back',
          direction: 'DEBIT',
          account_type: 'MERCHANT_PAYABLE',
          amount: refund.amount,
        },
      ],
      ledger: 'REVERSES_POSTED_ENTRIES',
      blockers: all.blockersOf(of, person),
      partial_request: work.partial.trail(),
      version: work.version,
    };
  };

  app.get('/operations/refunds/:id/preview', (c) =>
    c.json(previewOf(found(c, c.req.param('id')), c.var.person)),
  );

  app.post('/operations/refunds/:id/approve', (c) => {
    const of = found(c, c.req.param('id'));
    if (all.needsSecond(of)) refuse(409, 'A second Finance worker must approve this refund.');
    all.approve(of, c.var.person);
    return c.json({});
  });

  app.post('/operations/refunds/:id/reject', (c) => {
    all.reject(found(c, c.req.param('id')), c.var.person);
    return c.json({});
  });

  app.post('/operations/refunds/:id/amount', async (c) => {
    const { refund, work } = found(c, c.req.param('id'));
    const { amount = '', note: reason = '', expectedVersion } = await bodyOf<RefundAmountChange>(c);
    if (expectedVersion !== work.version) return refuse(409, 'This refund has changed.');
    if (!/^\d+(\.\d{1,2})?$/.test(amount) || !Number(amount)) {
      return refuse(400, 'This is no amount.');
    }
    if (Number(amount) >= Number(refund.amount)) return refuse(400, 'Enter a lower amount.');
    work.version += 1;
    return c.json(
      work.partial.ask(c.var.person, {
        kind: 'PARTIAL_REFUND',
        reason,
        details: { partial_amount: amount },
      }),
    );
  });

  app.post('/operations/refunds/:id/confirm-partial', async (c) => {
    const of = found(c, c.req.param('id'));
    const [blocker] = all.blockersOf(of, c.var.person);
    if (blocker) return refuse(409, blocker);
    const { expectedApprovalId } = await bodyOf<{ expectedApprovalId: string }>(c);
    const request = of.work.partial.confirm(c.var.person, expectedApprovalId);
    of.refund.amount = String(request.details.partial_amount);
    all.approve(of, c.var.person, 'Partial refund approved');
    return c.json(request);
  });

  app.post('/operations/refunds/:id/request-full', async (c) => {
    const { work } = found(c, c.req.param('id'));
    const { note: reason = '', expectedVersion } = await bodyOf<{
      note: string;
      expectedVersion: number;
    }>(c);
    if (expectedVersion !== work.version) return refuse(409, 'This refund has changed.');
    demandReason(reason, 5);
    work.version += 1;
    return c.json(work.full.ask(c.var.person, { kind: 'FULL_REFUND', reason, details: {} }));
  });

  app.post('/operations/refunds/:id/confirm-full', async (c) => {
    const of = found(c, c.req.param('id'));
    const [blocker] = all.blockersOf(of, c.var.person);
    if (blocker) return refuse(409, blocker);
    const { expectedApprovalId } = await bodyOf<{ expectedApprovalId: string }>(c);
    const request = of.work.full.confirm(c.var.person, expectedApprovalId);
    all.approve(of, c.var.person, 'Full refund approved');
    return c.json(request);
  });

  for (const part of ['partial', 'full'] as const) {
    app.post(`/operations/refunds/:id/reject-${part}`, async (c) => {
      const { work } = found(c, c.req.param('id') ?? '');
      const { note: why, expectedApprovalId } = await bodyOf<{
        note: string;
        expectedApprovalId: string;
      }>(c);
      work.version += 1;
      return c.json(work[part].reject(c.var.person, why, expectedApprovalId));
    });
  }
};
