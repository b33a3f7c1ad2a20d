/*
 * Derives the ledger from the orders instead of storing it: `postingsOf` works out the postings
 * afresh from the current payments, state and refunds of an order. Every posting is made by
 * `pair`, so each amount stands once as a debit and once as a credit. Ids are built from those of
 * the payment, line or refund, so the same order gives the same ids each time.
 */
import type { Order } from './orders';

/** A posting, with everything that it follows from. */
export interface Posting {
  entry_id: string;
  side: 'DEBIT' | 'CREDIT';
  account_type: string;
  amount: string;
  entry_type: string;
  posted_at: string;
  /** Those with the same group were made together. */
  group: string;
  /**
   * The merchant whose earnings these are, set on both sides of a settled sale; null on the other
   * postings made here.
   */
  account_ref_id: string | null;
  order_id: string | null;
  payment_intent_id: string | null;
  settlement_batch_id: string | null;
  refund_ids: string[];
  reverses_entry_id: string | null;
}

type Cause = Pick<Posting, 'group' | 'entry_type' | 'posted_at' | 'amount'> & Partial<Posting>;

/**
 * The cause is spread over the empty references, and the fields that differ by side come last. The
 * group `entry-fees-mtn` gives `entry-fees-mtn-debit` and `entry-fees-mtn-credit`.
 */
export const pair = (debit: string, credit: string, cause: Cause): Posting[] =>
  (['DEBIT', 'CREDIT'] as const).map((side) => ({
    account_ref_id: null,
    order_id: null,
    payment_intent_id: null,
    settlement_batch_id: null,
    refund_ids: [],
    reverses_entry_id: null,
    ...cause,
    entry_id: `${cause.group}-${side.toLowerCase()}`,
    side,
    account_type: side === 'DEBIT' ? debit : credit,
  }));

/**
 * Only in these states has a merchant earned the money; before that it stays in CUSTOMER_FUNDS.
 */
const SOLD = ['COMPLETE', 'SETTLEMENT_ELIGIBLE', 'RESOLVED_RELEASE'];

/** What an order has brought into the ledger: its payments, what merchants earned, and refunds. */
export function postingsOf({ order, payments, lines }: Order): Posting[] {
  const { order_id } = order;
  const [paid] = payments.filter(({ state }) => state === 'PAID');
  const payment_intent_id = paid?.payment_intent_id ?? null;
  const received = paid
    ? pair('PROVIDER_CLEARING', 'CUSTOMER_FUNDS', {
        group: `entry-${paid.payment_intent_id}`,
        entry_type: 'PAYMENT_RECEIVED',
        amount: paid.amount,
        posted_at: paid.created_at,
        order_id,
        payment_intent_id,
      })
    : [];
  // A paid order in COMPLETE with one line gives four postings, two for the payment and two for
  // the sale; an approved refund adds two more. The refund points back to the debit side of the
  // payment, or to null when nothing was paid.
  const earned = lines.flatMap(({ order_line_id, line_subtotal, merchant, refunds }) => [
    ...(paid && SOLD.includes(order.state)
      ? pair('CUSTOMER_FUNDS', 'MERCHANT_PAYABLE', {
          group: `entry-${order_line_id}`,
          entry_type: 'SALE_SETTLED',
          amount: line_subtotal,
          posted_at: order.state_entered_at,
          account_ref_id: merchant.id,
          order_id,
          payment_intent_id,
        })
      : []),
    ...refunds
      .filter(({ status }) => ['APPROVED', 'COMPLETE'].includes(status))
      .flatMap(({ refund_id, amount, created_at }) =>
        pair('CUSTOMER_FUNDS', 'PROVIDER_CLEARING', {
          group: `entry-${refund_id}`,
          entry_type: 'REFUND_ISSUED',
          amount,
          posted_at: created_at,
          order_id,
          payment_intent_id,
          refund_ids: [refund_id],
          reverses_entry_id: received[0]?.entry_id ?? null,
        }),
      ),
  ]);
  return [...received, ...earned];
}

/** What the platform paid its providers: no order stands behind it. */
export const providerFees = (posted_at: string): Posting[] =>
  pair('PROVIDER_FEES', 'PROVIDER_CLEARING', {
    group: 'entry-fees-mtn',
    entry_type: 'PROVIDER_FEE',
    amount: '18400',
    posted_at,
  });
