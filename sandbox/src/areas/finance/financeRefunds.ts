import type {
  FinanceRefund,
  FinanceRefundRow,
} from '../../../../operations-app/api/finance/financeRecords';
import type { Area } from '../../area';
import { PROVIDERS } from '../../data/paymentProviders';
import { financePage } from '../../financePage';
import { mentions } from '../../mentions';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';
import { postingsOf } from '../../world/ledger';
import { inAreaOf } from '../../world/orders';
import type { Person } from '../../world/people';
import { paymentOf, type Refund, stageOf } from '../../world/refunds';

const STAGES = ['REQUESTED', 'APPROVED', 'PROCESSING', 'COMPLETED', 'FAILED', 'REJECTED'];
const COMPLAINTS = ['DISPUTED', 'HELD_FOR_INVESTIGATION', 'RESOLVED_REFUND', 'RESOLVED_RELEASE'];

const rowOf = (of: Refund): FinanceRefundRow => ({
  refund_id: of.refund.refund_id,
  order_number: of.order.order.order_number ?? null,
  order_id: of.order.order.order_id,
  amount: of.refund.amount,
  stage: stageOf(of),
  reason_code: of.refund.reason_code,
  requested_by: of.order.customer.display_name,
  created_at: of.refund.created_at,
});

/** The refunds as the finance desk follows them, until the money is back. */
export const financeRefunds: Area = (app, { refunds }) => {
  const refundsOf = (person: Person) => {
    moduleHoldersOnly(person, 'FINANCE');
    const isHere = inAreaOf(person);
    return refunds.all().filter(({ order }) => isHere(order));
  };

  app.get('/operations/finance/refunds', (c) => {
    const { tab = 'REQUESTED', q = '' } = c.req.query();
    const found = refundsOf(c.var.person)
      .filter(({ order, refund, work }) =>
        mentions(
          q,
          order.order.order_number,
          refund.refund_id,
          ...work.payouts.map(({ provider_reference }) => provider_reference),
        ),
      )
      .map(rowOf)
      .sort((one, other) => other.created_at.localeCompare(one.created_at));
    const at = (stage: string) => found.filter((row) => row.stage === stage);
    const counts = Object.fromEntries(STAGES.map((stage) => [stage, at(stage).length]));
    return c.json(financePage(c, at(tab), counts));
  });

  app.get('/operations/finance/refunds/:id', (c) => {
    const of =
      refundsOf(c.var.person).find(({ refund }) => refund.refund_id === c.req.param('id')) ??
      refuse(404, 'This refund does not exist.');
    const { order, refund, work } = of;
    const { reason_code: reason, ...row } = rowOf(of);
    const payment = paymentOf(of);
    const waits = refund.status === 'REQUESTED';
    const blockers = refunds.needsSecond(of)
      ? ['A second Finance worker must approve this refund.']
      : refunds.blockersOf(of, c.var.person);
    return c.json<FinanceRefund>({
      ...row,
      order_state: order.order.state,
      status: refund.status,
      reason,
      ledger: {
        posted: postingsOf(order).some(({ refund_ids }) => refund_ids.includes(refund.refund_id)),
      },
      original_payment: payment && {
        payment_intent_id: payment.payment_intent_id,
        amount: payment.amount,
        provider: PROVIDERS[payment.provider ?? ''] ?? null,
        method: payment.provider ?? 'CASH',
      },
      resolved_by: work.resolvedBy,
      transaction_fee: refunds.feeOf(of).fee,
      dispute: COMPLAINTS.includes(order.order.state) ? { state: order.order.state } : null,
      approval_preview: waits
        ? {
            blockers,
            kind: refund.amount === of.line.line_subtotal ? 'FULL' : 'PARTIAL',
            customer_receives: refund.amount,
            adjustments: [
              { direction: 'DEBIT', account_type: 'MERCHANT_PAYABLE', amount: refund.amount },
              { direction: 'CREDIT', account_type: 'PROVIDER_CLEARING', amount: refund.amount },
            ],
          }
        : null,
      payouts: work.payouts,
      timeline: work.timeline,
    });
  });

  app.post('/operations/refund-payouts/:id/retry', (c) => {
    const isLast = ({ work }: Refund) =>
      work.payouts.at(-1)?.refund_payout_id === c.req.param('id');
    const of = refundsOf(c.var.person).find(isLast);
    if (!of || stageOf(of) !== 'FAILED') return refuse(409, 'This payout can not be tried again.');
    of.work.timeline.push({
      at: new Date().toISOString(),
      label: 'Payout tried again',
      actor: c.var.person.name,
    });
    refunds.pay(of);
    return c.json({});
  });
};
