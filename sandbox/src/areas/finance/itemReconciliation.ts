import type {
  AllocationPart,
  ItemReconciliation,
  LineRefund,
  OrderReport,
  PayoutReport,
  ReportedLine,
} from '../../../../operations-app/api/finance/itemReconciliation';
import type { Area } from '../../area';
import { MERCHANTS } from '../../data/marketplace';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';
import { type Posting, postingsOf } from '../../world/ledger';
import type { Order } from '../../world/orders';
import { type Payout, postingsOfPayout } from '../../world/payouts';
import type { Refunds } from '../../world/refunds';
import type { World } from '../../world/world';

type Line = Order['lines'][number];

const CURRENCY = 'UGX';

function itemsOf({ merchant, retail_items, food_items }: Line) {
  const prices: Record<string, number> = MERCHANTS[merchant.id].sells;
  return [...(retail_items ?? []), ...(food_items ?? [])].map(({ id, name, quantity }) => ({
    itemId: id,
    goods: String((prices[name] ?? 0) * quantity),
  }));
}

const partsOf = (line: Line): AllocationPart[] =>
  itemsOf(line).map(({ itemId, goods }) => ({
    itemId,
    lineId: line.order_line_id,
    attribution: 'EXACT_ITEM',
    amount: goods,
  }));

const refundOf = (
  line: Line,
  { refund_id, amount, status }: Line['refunds'][number],
  refunds: Refunds,
): LineRefund => {
  const payout = refunds.find(refund_id).work.payouts.at(-1);
  const fee = String(payout ? Number(amount) - Number(payout.amount) : 0);
  return {
    refundId: refund_id,
    amount,
    payoutStatus: status,
    paidOut: payout?.amount ?? '0',
    transactionFee: fee,
    issues: [],
    allocation: {
      method: 'WHOLE_LINE',
      issues: payout ? [] : ['NOT_POSTED_YET'],
      postedGoods: payout ? amount : null,
      postedDelivery: null,
      returnDeduction: '0',
      parts: [
        {
          lineId: line.order_line_id,
          attribution: 'LINE_ONLY',
          goods: amount,
          delivery: '0',
          unassigned: amount,
          transactionFee: fee,
        },
      ],
    },
  };
};

const lineOf = (line: Line, postings: Posting[], refunds: Refunds): ReportedLine => ({
  lineId: line.order_line_id,
  goods: line.line_subtotal,
  originalDelivery: '0',
  subsidy: '0',
  issues: line.refunds.length ? ['REFUND_NOT_ALLOCATED_TO_ITEMS'] : [],
  items: itemsOf(line).map(({ itemId, goods }) => ({
    itemId,
    attribution: 'EXACT_ITEM',
    goods,
    delivery: '0',
    subsidy: '0',
    paidCommission: String(Number(goods) * 0.08),
    subsidyCommission: null,
  })),
  refunds: line.refunds.map((refund) => refundOf(line, refund, refunds)),
  entries: postings
    .filter(({ group }) => !group.startsWith('entry-line-') || group.includes(line.order_line_id))
    .map((entry) => ({
      entryId: entry.entry_id,
      type: entry.entry_type,
      side: entry.side,
      amount: entry.amount,
      currency: CURRENCY,
      account: entry.account_type,
      issues: [],
      paymentId: entry.payment_intent_id,
      refundId: entry.refund_ids[0],
      reversesEntryId: entry.reverses_entry_id,
      parts: partsOf(line),
    })),
});

function orderReport(order: Order, refunds: Refunds): OrderReport {
  const postings = postingsOf(order);
  const total = (side: string) =>
    String(
      postings
        .filter((entry) => entry.side === side)
        .reduce((sum, { amount }) => sum + Number(amount), 0),
    );
  const paidTwice = order.payments.filter(({ state }) => state === 'PAID').length > 1;
  const hasUnassigned = order.lines.some(({ refunds }) => refunds.length > 0);
  return {
    version: 1,
    sourceAmountsReconcile: !paidTwice,
    note: 'Amounts are those of the original records. Nothing is estimated.',
    issues: paidTwice ? ['PAYMENT_WITHOUT_COUNTERPART'] : [],
    orderId: order.order.order_id,
    orderNumber: order.order.order_number ?? null,
    hasUnassigned,
    totals: [
      {
        currency: CURRENCY,
        debit: total('DEBIT'),
        credit: total('CREDIT'),
        difference: '0',
        unassigned: hasUnassigned ? (order.lines[0]?.refunds[0]?.amount ?? '0') : '0',
      },
    ],
    payments: order.payments.map(({ payment_intent_id, state, amount }) => ({
      paymentId: payment_intent_id,
      status: state,
      currency: CURRENCY,
      amount,
      received: state === 'PAID' ? amount : null,
      collectionFeeStatus: state === 'PAID' ? 'CONFIRMED_BY_PROVIDER' : 'NOT_CONFIRMED',
      confirmedCollectionFee: state === 'PAID' ? String(Number(amount) * 0.01) : null,
      postedCollectionFee: null,
      issues: state === 'UNKNOWN' ? ['OUTCOME_UNKNOWN'] : [],
    })),
    refundProviderFees: [],
    lines: order.lines.map((line) => lineOf(line, postings, refunds)),
  };
}

function payoutReport(payout: Payout): PayoutReport {
  const entries = postingsOfPayout(payout);
  return {
    version: 1,
    sourceAmountsReconcile: payout.balanced,
    note: 'What was sent is compared with the earnings that it was asked from.',
    issues: payout.balanced ? [] : ['ENTRIES_DO_NOT_ADD_UP'],
    batchId: payout.batchId,
    status: payout.status,
    origin: 'RECORDED_AT_REQUEST',
    currency: CURRENCY,
    cash: payout.sentAmount,
    withdrawalFee: payout.transactionCost?.amount,
    linkedLedgerNet: payout.entriesTotal,
    withdrawalFeePosted: payout.transactionCost?.amount ?? '0',
    withdrawalFeeReversed: '0',
    specialistCash: '0',
    specialistFee: '0',
    snapshot: {
      issues: [],
      cash: payout.order_ids.map((id) => ({
        lineId: id.replace('order', 'line'),
        attribution: 'EARNED_BY_ORDER',
        amount: String(Number(payout.sentAmount) / payout.order_ids.length),
      })),
      fee: [],
      carry: [],
      sourceEntries: entries.map(({ entry_id }) => entry_id),
    },
    providerCost: null,
  };
}

/** Finds the report of a money record of any kind. */
function reportOf(
  { orders, payouts, refunds }: World,
  kind: string,
  id: string,
): ItemReconciliation {
  const payout = payouts.find(
    (one) =>
      (kind === 'settlements' && one.batchId === id) ||
      (kind === 'ledger' && postingsOfPayout(one).some(({ entry_id }) => entry_id === id)),
  );
  if (payout) return payoutReport(payout);
  const belongs: Record<string, (order: Order) => boolean> = {
    payments: ({ payments }) => payments.some((one) => one.payment_intent_id === id),
    refunds: ({ lines }) =>
      lines.some(({ refunds }) => refunds.some(({ refund_id }) => refund_id === id)),
    ledger: (order) => postingsOf(order).some(({ entry_id }) => entry_id === id),
  };
  const order = orders.find(belongs[kind] ?? (() => false));
  return order ? orderReport(order, refunds) : refuse(404, 'No items stand behind this record.');
}

/** How money records were allocated to items, asked at the address of the record itself. */
export const itemReconciliation: Area = (app, world) => {
  app.get('/operations/finance/:kind/:id', async (c, next) => {
    if (c.req.query('itemLedger') !== 'true') return next();
    const { person } = c.var;
    moduleHoldersOnly(person, 'FINANCE');
    if (person.profile.scope?.level !== 'PLATFORM') refuse(403, 'Only for the whole platform.');
    return c.json({ itemLedger: reportOf(world, c.req.param('kind'), c.req.param('id')) });
  });
};
