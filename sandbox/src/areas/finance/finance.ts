/*
 * Derives the finance desk from the shared orders, payouts and refunds: payments and how they
 * match, problems, reconciliation, ledger and provider health. It stores nothing but one fixed
 * time for provider fees, so each request computes its figures anew and shows decisions made
 * elsewhere. The helpers at the start of the area narrow records to the person and sort them
 * newest first, and several endpoints depend on that order. The access check sits in the one that
 * reads orders, so a handler has to go through it before it touches payouts or refunds.
 */
import type {
  FinanceException,
  FinanceLedger,
  FinanceLedgerEntry,
  FinanceOverview,
  FinancePage,
  FinancePayment,
  FinancePaymentRow,
  FinanceProvider,
  FinanceReconciliation,
  MoneyByStatus,
} from '../../../../operations-app/api/finance/financeRecords';
import { DAY, minutesAgo, timeAgo } from '../../ago';
import type { Area } from '../../area';
import { PROVIDERS } from '../../data/paymentProviders';
import { financePage } from '../../financePage';
import { mentions } from '../../mentions';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';
import { tabCounts } from '../../tabCounts';
import { type Posting, postingsOf, providerFees } from '../../world/ledger';
import { inAreaOf, type Order } from '../../world/orders';
import { type Payout, postingsOfPayout } from '../../world/payouts';
import type { Person } from '../../world/people';
import { stageOf } from '../../world/refunds';

type Payment = Order['payments'][number];

const MOST_PROBLEMS = 50;
const TOP_PROBLEMS = 10;

/**
 * States that still wait for an answer. A state not listed here counts as matched, FAILED
 * included, so a new unsettled state has to be added.
 */
const MATCH: Record<string, string | undefined> = {
  UNKNOWN: 'UNRESOLVED',
  RECONCILING: 'UNRESOLVED',
  PROVIDER_REQUEST_SENT: 'PENDING',
};

/**
 * The tabs overlap: a second payment of an order is PAID and a MISMATCH, so it is listed under
 * both SUCCESSFUL and MISMATCH, and the counts need not add up to ALL.
 */
const TABS: Record<string, (row: FinancePaymentRow) => boolean> = {
  ALL: () => true,
  SUCCESSFUL: ({ state }) => state === 'PAID',
  PENDING: ({ reconciliation }) => ['PENDING', 'UNRESOLVED'].includes(reconciliation),
  FAILED: ({ state }) => state === 'FAILED',
  MISMATCH: ({ reconciliation }) => reconciliation === 'MISMATCH',
};

/** A second payment for an order that was paid already has no counterpart. */
function matchOf({ payments }: Order, payment: Payment): string {
  // The first paid payment in the order's list is the proper one. With two paid, the second has
  // index 1 and is a mismatch; one that is not paid has index -1 and goes on to the table. indexOf
  // compares objects, so the caller must pass the payment from the order itself, not a copy.
  const paid = payments.filter(({ state }) => state === 'PAID');
  if (paid.indexOf(payment) > 0) return 'MISMATCH';
  return MATCH[payment.state] ?? 'MATCHED';
}

/**
 * A payment without a provider is shown as cash. Paid ones outside cash get a reference made from
 * their id, so payment-1004-1 would become REF10041, and it can be searched for.
 */
const rowOf = (order: Order, payment: Payment): FinancePaymentRow => ({
  payment_intent_id: payment.payment_intent_id,
  order_number: order.order.order_number,
  order_id: order.order.order_id,
  amount: payment.amount,
  provider: PROVIDERS[payment.provider ?? ''] ?? null,
  method: payment.provider ?? 'CASH',
  state: payment.state,
  reconciliation: matchOf(order, payment),
  created_at: payment.created_at,
  provider_reference:
    payment.state === 'PAID' && payment.provider !== 'CASH'
      ? payment.payment_intent_id.replace('payment-', 'REF').replaceAll('-', '')
      : null,
});

/**
 * Adds as numbers and answers as text. A null amount counts as 0, and an empty list gives "0".
 */
const sum = (rows: readonly { amount: string | null }[]): string =>
  String(rows.reduce((total, { amount }) => total + Number(amount), 0));

/**
 * One entry per status that occurs, in the order of first appearance; a status without records is
 * left out instead of shown with 0.
 */
const byStatus = (records: readonly { status: string; amount: string | null }[]): MoneyByStatus[] =>
  [...new Set(records.map(({ status }) => status))].map((status) => {
    const alike = records.filter((record) => record.status === status);
    return { status, count: alike.length, amount: sum(alike) };
  });

/**
 * Doubles as the filter for problems: a payment is one only if its match has a reason here, so
 * PENDING is not reported.
 */
const REASONS: Record<string, string> = {
  UNRESOLVED: 'The provider has not said how this payment ended.',
  MISMATCH: 'The order has been paid before.',
};

/** The money of all orders, as the finance desk follows it. */
export const finance: Area = (app, { orders, payouts, refunds }) => {
  // Taken once, so the fee postings keep their time while the ledger is rebuilt with each request.
  const feesAt = timeAgo(DAY);

  // Everything built on this inherits the check for the finance module. Its result is not used, so
  // it has to throw to stop a request.
  const ordersOf = (person: Person) => {
    moduleHoldersOnly(person, 'FINANCE');
    return orders.filter(inAreaOf(person));
  };
  // Newest first is a rule that others rely on: the problem list keeps its first entries, the
  // reconciliation takes its last as the oldest, and a provider's latest confirmation is the first
  // paid row.
  const paymentsOf = (person: Person): FinancePaymentRow[] =>
    ordersOf(person)
      .flatMap((order) => order.payments.map((payment) => rowOf(order, payment)))
      .sort((one, other) => other.created_at.localeCompare(one.created_at));
  // Orders come first in the list, so the module check runs before any payout is read.
  const ledgerOf = (person: Person): Posting[] =>
    [
      ...ordersOf(person).flatMap(postingsOf),
      ...payouts.filter(inAreaOf(person)).flatMap(postingsOfPayout),
      ...providerFees(feesAt),
    ].sort((one, other) => other.posted_at.localeCompare(one.posted_at));

  // The limit applies after the filter, so it keeps the newest fifty problems, not the problems
  // among the newest fifty payments.
  const problemsOf = (person: Person): FinanceException[] =>
    paymentsOf(person)
      .filter(({ reconciliation }) => reconciliation in REASONS)
      .slice(0, MOST_PROBLEMS)
      .map((row) => ({
        kind: 'PAYMENT',
        subject: { id: row.payment_intent_id },
        severity: row.reconciliation === 'MISMATCH' ? 'HIGH' : 'MEDIUM',
        label:
          row.reconciliation === 'MISMATCH'
            ? 'Payment without a counterpart'
            : 'Payment of unknown outcome',
        reason: REASONS[row.reconciliation] ?? '',
        amount: row.amount,
        provider: row.provider ?? undefined,
        state: row.state,
        age_ms: Date.now() - Date.parse(row.created_at),
        order_id: row.order_id ?? undefined,
        open: { tab: 'payments', id: row.payment_intent_id },
      }));
  // Has no module check of its own; both endpoints that use it call a checked helper first.
  const payoutProblemsOf = (person: Person): FinanceException[] =>
    payouts
      .filter(inAreaOf(person))
      .filter(({ status }) => status === 'UNKNOWN')
      .map(payoutProblem);

  app.get('/operations/finance/overview', (c) => {
    const payments = paymentsOf(c.var.person);
    const problems = problemsOf(c.var.person);
    const payoutProblems = payoutProblemsOf(c.var.person);
    // Refunds that were asked for on the order lines. Failed refund payouts are counted below from
    // the refund records instead, where their stage is known.
    const waiting = ordersOf(c.var.person)
      .flatMap(({ lines }) => lines.flatMap(({ refunds }) => refunds))
      .filter(({ status }) => status === 'REQUESTED');
    // Payment problems take the places at the top before payouts: with seven of the one and five
    // of the other, the ten shown are all seven and three payouts.
    return c.json<FinanceOverview>({
      top_exceptions: [...problems, ...payoutProblems].slice(0, TOP_PROBLEMS),
      metrics: {
        payments_received: {
          amount: sum(payments.filter(({ state }) => state === 'PAID')),
          source: 'Ledger postings',
        },
        refunds_requested: { amount: sum(waiting), source: 'Refund requests' },
        provider_balance: { amount: null, source: 'Not told by the providers' },
      },
      signals: {
        payment_failures: payments.filter(({ state }) => state === 'FAILED').length,
        pending_refunds: { count: waiting.length, amount: sum(waiting) },
        reconciliation_exceptions: problems.length,
        settlement_exceptions: payoutProblems.length,
        refund_payout_exceptions: refunds
          .all()
          .filter((one) => stageOf(one) === 'FAILED' && inAreaOf(c.var.person)(one.order)).length,
        providers_degraded: ['AIRTEL'],
      },
    });
  });

  app.get('/operations/finance/exceptions', (c) =>
    c.json({ items: [...problemsOf(c.var.person), ...payoutProblemsOf(c.var.person)] }),
  );

  app.get('/operations/finance/payments', (c) => {
    const { tab = 'ALL', provider, q = '', orderId } = c.req.query();
    const found = paymentsOf(c.var.person).filter(
      (row) =>
        (!provider || row.provider === provider) &&
        (!orderId || row.order_id === orderId) &&
        mentions(q, row.order_number, row.payment_intent_id, row.provider_reference),
    );
    // Counted before the tab's own filter, so the numbers stay the same whichever tab is open.
    const counts = tabCounts(TABS, found);
    // An unknown tab must end here by a throw, because the next line uses the result as a filter.
    const belongs = TABS[tab] ?? refuse(400, 'This list does not exist.');
    return c.json<FinancePage<FinancePaymentRow>>(financePage(c, found.filter(belongs), counts));
  });

  app.get('/operations/finance/payments/:id', (c) => {
    const id = c.req.param('id');
    const isThis = ({ payment_intent_id }: Payment) => payment_intent_id === id;
    // Searches just the orders that the person may see, so a payment from another area gets the
    // same 404 as one that does not exist.
    const order =
      ordersOf(c.var.person).find(({ payments }) => payments.some(isThis)) ??
      refuse(404, 'This payment does not exist.');
    // Cannot miss, as the order was picked for having this payment. It is the order's own object,
    // which the matching needs.
    const payment = order.payments.find(isThis) as Payment;
    const { created_at, ...row } = rowOf(order, payment);
    const paid = payment.state === 'PAID';
    return c.json<FinancePayment>({
      ...row,
      currency: 'UGX',
      order_state: order.order.state,
      payer: payment.provider === 'CASH' ? null : '+256 701 ••• 417',
      ledger_posted: postingsOf(order).some(
        (entry) => entry.payment_intent_id === id && entry.entry_type === 'PAYMENT_RECEIVED',
      ),
      provider_status_note: paid
        ? 'The provider has confirmed this payment.'
        : 'The provider has not confirmed this payment.',
      paytota:
        payment.provider === 'CARD'
          ? {
              purchase_id: `purchase-${order.order.order_id}`,
              flow: 'PAYFORM',
              step: 'DONE',
              status: 'paid',
              card_brand_chosen: 'VISA',
              card_brand_paid_with: 'MASTERCARD',
              test: false,
            }
          : null,
      timeline: [
        { at: created_at, label: 'Payment requested', actor: 'Customer' },
        ...(paid ? [{ at: created_at, label: 'Confirmed', actor: 'Provider' }] : []),
      ],
      refunds: order.lines.flatMap(({ refunds }) => refunds),
      settlements: payouts
        .filter(({ order_ids }) => order_ids.includes(order.order.order_id))
        .map(({ batchId, partyType, sentAmount, status }) => ({
          batch_id: batchId,
          party_type: partyType,
          total_amount: sentAmount,
          status,
        })),
    });
  });

  app.get('/operations/finance/reconciliation', (c) => {
    const { provider, from, to } = c.req.query();
    // Missing and empty days are dropped, so an open range passes; a word such as "soon" does not
    // parse and is refused.
    const days = [from, to].filter(Boolean) as string[];
    if (days.some((day) => Number.isNaN(Date.parse(day)))) {
      return refuse(400, 'Write days as YYYY-MM-DD.');
    }
    // Compares the first ten characters of the time as text, which for YYYY-MM-DD is the order of
    // the days. Both ends are included, so from and to on one day keep that whole day.
    const isAsked = (record: { provider?: string | null; created_at: string }) =>
      (!provider || record.provider === provider) &&
      (!from || record.created_at.slice(0, 10) >= from) &&
      (!to || record.created_at.slice(0, 10) <= to);
    const payments = paymentsOf(c.var.person).filter(isAsked);
    // Brings payouts into the shape that the filter and the grouping by status both expect.
    const withdrawn = payouts.filter(inAreaOf(c.var.person)).map((payout) => ({
      status: payout.status,
      amount: payout.sentAmount,
      provider: payout.payout_account?.provider,
      created_at: payout.created_at,
    }));
    const paidBack = refunds
      .all()
      .filter(({ order }) => inAreaOf(c.var.person)(order))
      .flatMap(({ work }) => work.payouts);
    const matching = (match: string) =>
      payments.filter(({ reconciliation }) => reconciliation === match);
    // Pending payments are in the open amount but not in the exceptions. Of ten payments with
    // seven matched, one pending and two unresolved, the amount covers three and the exceptions
    // list two; for MTN the provider's count is 10 - 1 = 9.
    const open = payments.filter(({ reconciliation }) => reconciliation !== 'MATCHED');
    // Without a start day the range begins at the oldest payment found, or at the time of the fees
    // if there is none.
    return c.json<FinanceReconciliation>({
      range: {
        from: from || (payments.at(-1)?.created_at ?? feesAt).slice(0, 10),
        to: to || timeAgo(0).slice(0, 10),
      },
      provider: provider || null,
      payments: {
        internal_transactions: payments.length,
        provider_transactions:
          provider === 'MTN' ? payments.length - matching('PENDING').length : null,
        provider_transactions_note:
          provider === 'MTN' ? 'From the daily statement' : 'Only MTN sends a statement',
        matched: matching('MATCHED').length,
        pending: matching('PENDING').length,
        unresolved: matching('UNRESOLVED').length,
        mismatch: matching('MISMATCH').length,
        unreconciled_amount: sum(open),
      },
      settlement_batches: byStatus(withdrawn.filter(isAsked)),
      refund_payouts: byStatus(paidBack.filter(isAsked)),
      exceptions: open.filter(({ reconciliation }) => reconciliation !== 'PENDING'),
    });
  });

  app.get('/operations/finance/ledger', (c) => {
    const asked = c.req.query();
    // All given filters must hold together; a missing or empty one lets every entry through.
    const found = ledgerOf(c.var.person).filter(
      (entry) =>
        (!asked.orderId || entry.order_id === asked.orderId) &&
        (!asked.paymentId || entry.payment_intent_id === asked.paymentId) &&
        (!asked.refundId || entry.refund_ids.includes(asked.refundId)) &&
        (!asked.batchId || entry.settlement_batch_id === asked.batchId) &&
        (!asked.accountRef || entry.account_ref_id === asked.accountRef) &&
        (!asked.accountType || entry.account_type === asked.accountType) &&
        (!asked.entryType || entry.entry_type === asked.entryType) &&
        (!asked.from || entry.posted_at.slice(0, 10) >= asked.from) &&
        (!asked.to || entry.posted_at.slice(0, 10) <= asked.to),
    );
    // The totals cover everything found, not just the page shown. The range is told only if both
    // ends were given, though one alone filters as well.
    return c.json<FinanceLedger>({
      ...financePage(c, found),
      totals: totalsOf(found),
      range: asked.from && asked.to ? { from: asked.from, to: asked.to } : null,
    });
  });

  app.get('/operations/finance/ledger/:id', (c) => {
    const all = ledgerOf(c.var.person);
    const entry =
      all.find(({ entry_id }) => entry_id === c.req.param('id')) ??
      refuse(404, 'This posting does not exist.');
    // The posting itself is part of its group, so the totals include it. Reversals are looked up
    // in the whole ledger of the person, since they need not share the group.
    const entries = all.filter(({ group }) => group === entry.group);
    return c.json<FinanceLedgerEntry>({
      ...entry,
      currency: 'UGX',
      reversed_by: all
        .filter(({ reverses_entry_id }) => reverses_entry_id === entry.entry_id)
        .map(({ entry_id }) => entry_id),
      posting_group: { balanced: true, entries, ...totalsOf(entries) },
    });
  });

  app.get('/operations/finance/providers', (c) => {
    const payments = paymentsOf(c.var.person);
    return c.json<{ providers: FinanceProvider[] }>({
      providers: ['MTN', 'AIRTEL', 'CARD'].map((provider) =>
        providerOf(
          provider,
          payments.filter((row) => row.provider === provider),
        ),
      ),
    });
  });
};

/**
 * A const below its user works here because the mapping runs during requests, long after the
 * module has loaded.
 */
const payoutProblem = (payout: Payout): FinanceException => ({
  kind: 'PAYOUT',
  subject: { id: payout.batchId },
  severity: 'HIGH',
  label: 'Payout of unknown outcome',
  reason: `The provider has not said whether ${payout.party_name} was paid.`,
  amount: payout.sentAmount,
  provider: payout.payout_account?.provider ?? undefined,
  state: payout.status,
  age_ms: Date.now() - Date.parse(payout.created_at),
  open: { tab: 'settlements', id: payout.batchId },
});

const totalsOf = (entries: readonly Posting[]) => ({
  debit: sum(entries.filter(({ side }) => side === 'DEBIT')),
  credit: sum(entries.filter(({ side }) => side === 'CREDIT')),
});

/**
 * Mixes fixed figures with counted ones: status, recent failures and configuration depend on the
 * name alone, the rest on the rows passed in. Those must belong to this provider and be sorted
 * newest first.
 */
function providerOf(provider: string, payments: FinancePaymentRow[]): FinanceProvider {
  const degraded = provider === 'AIRTEL';
  // The first paid row is the latest one. Its creation time stands for the confirmation, and
  // without a paid row the answer is null.
  const confirmed = payments.find(({ state }) => state === 'PAID');
  // Pending uses the rule of the PENDING tab, which includes unresolved payments: two pending and
  // one unresolved give 3 and 1, not 2 and 1.
  return {
    provider,
    status: degraded ? 'DEGRADED' : 'NO_RECENT_PROBLEMS',
    telemetry: {
      failed_last_15_min: degraded ? 7 : 0,
      resolved_last_15_min: degraded ? 2 : 0,
      pending: payments.filter(TABS.PENDING ?? Boolean).length,
      unresolved: payments.filter(({ reconciliation }) => reconciliation === 'UNRESOLVED').length,
      payments_last_24h: payments.filter(
        ({ created_at }) => Date.parse(created_at) > minutesAgo(DAY),
      ).length,
      refund_payouts_failed_24h: 0,
      last_confirmed_payment_at: confirmed?.created_at ?? null,
      last_webhook_at: provider === 'CARD' ? null : (confirmed?.created_at ?? null),
    },
    configuration: {
      collections: 'on',
      disbursements: provider === 'CARD' ? 'off' : 'on',
      environment: 'live',
    },
    validation: [
      { product: 'Collections', state: 'VALIDATED', note: 'Checked with a live payment.' },
      { product: 'Payouts', state: 'NOT_YET_VALIDATED', note: 'Waits for the provider.' },
    ],
  };
}
