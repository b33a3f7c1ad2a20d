import type { Amount } from '../../../api/assets/assetDesk';
import type { SaleMove, SalePayment, VehicleSale } from '../../../api/assets/assetSales';

// What may be done about a vehicle's sale. Money is counted in whole cents, never in fractions.

export const groups = ['OPEN', 'PROBLEMS', 'PAST', 'ALL'] as const;
export type SaleGroup = (typeof groups)[number];

export const groupNames: Readonly<Record<SaleGroup, string>> = {
  OPEN: 'In progress',
  PROBLEMS: 'Needs attention',
  PAST: 'Past sales',
  ALL: 'All sales',
};

const textOf = (amount: Amount | undefined): string => String(amount ?? '');

function cents(amount: Amount | undefined): bigint | undefined {
  const read = /^(\d{1,14})(?:\.(\d{1,2}))?$/.exec(textOf(amount));
  if (!read) return undefined;
  const [, whole = '', part = ''] = read;
  return BigInt(whole) * 100n + BigInt(part.padEnd(2, '0'));
}

/** Whether money can be counted from a typed text. */
export const isMoney = (typed: string): boolean => cents(typed) !== undefined;

/** An amount of shillings to the cent; what isn't one is never shown as if it were. */
export function ugxExact(amount?: Amount): string {
  const read = /^(\d+)(?:\.(\d{1,2}))?$/.exec(textOf(amount));
  if (!read) return 'Amount unavailable';
  const [, whole = '', part = ''] = read;
  const shillings = whole.replace(/\B(?=(\d{3})+$)/g, ',');
  return `UGX ${shillings}${Number(part) ? `.${part.padEnd(2, '0')}` : ''}`;
}

/** An amount of a sale in the currency in which it was agreed. */
export const saleAmount = ({ currency }: Pick<VehicleSale, 'currency'>, amount?: Amount): string =>
  !currency || currency === 'UGX' || !textOf(amount)
    ? ugxExact(amount)
    : `${currency} ${textOf(amount)}`;

const SETTLEMENT_LINES = new Map([
  ['REFUNDED', 'Refund recorded'],
  ['PAYOUT_COMPLETED', 'Seller transfer recorded'],
  ['REFUND_PENDING', 'Refund being checked'],
  ['PAYOUT_PENDING', 'Seller transfer being checked'],
  ['PAYOUT_FAILED', 'Seller transfer failed'],
]);

const PAYMENT_LINES = new Map([
  ['CAPTURED', 'Buyer payment confirmed'],
  ['FAILED', 'Buyer payment failed'],
]);

const isOpen = ({ closed_at, withdrawn_at }: VehicleSale): boolean => !closed_at && !withdrawn_at;

const isDisputed = ({ dispute_open, settlement_state }: VehicleSale): boolean =>
  !!dispute_open || ['DISPUTED', 'SUSPENDED'].includes(settlement_state);

/** Where a sale stands, in one line. */
export function status(sale: VehicleSale): string {
  if (isDisputed(sale)) return 'Problem under review';
  return (
    SETTLEMENT_LINES.get(sale.settlement_state) ??
    (isOpen(sale)
      ? (PAYMENT_LINES.get(sale.payment_state) ?? 'Waiting for confirmed payment')
      : 'Sale closed')
  );
}

const RECEIVED = ['CAPTURED', 'PARTIALLY_REFUNDED'];

const receivedPayments = ({ payments = [] }: VehicleSale): SalePayment[] =>
  payments.filter(({ state }) => RECEIVED.includes(state));

/** A payment that doesn't say whether it was a test counts as one. */
const isReal = ({ is_test }: SalePayment): boolean => is_test === false;

function refundableCents(sale: VehicleSale): bigint | undefined {
  const [payment, ...others] = receivedPayments(sale).filter(isReal);
  if (!payment || others.length) return undefined;
  let left = cents(payment.amount);
  for (const { purpose, state, amount } of sale.moneyMoves ?? []) {
    if (purpose !== 'BUYER_REFUND' || state === 'FAILED') continue;
    const refunded = cents(amount);
    if (left === undefined || refunded === undefined) return undefined;
    left -= refunded;
  }
  return left !== undefined && left >= 0n ? left : undefined;
}

/** What the buyer can still be given back, such as "2500.50"; nothing where that can't be told. */
export function remainingRefund(sale: VehicleSale): string | undefined {
  const left = refundableCents(sale);
  return left === undefined ? undefined : `${left / 100n}.${String(left % 100n).padStart(2, '0')}`;
}

export function validRefund(entered: string, sale: VehicleSale): boolean {
  const [amount, left] = [cents(entered), refundableCents(sale)];
  return amount !== undefined && left !== undefined && amount > 0n && amount <= left;
}

export interface SaleActions {
  /** The sale's completion may be approved. */
  approve: boolean;
  /** The seller's money may be sent. */
  payout: boolean;
  refund: boolean;
  /** The papers of its steps may be decided. */
  review: boolean;
  /** What the money provider may be asked about again. */
  checkPayments: SalePayment[];
  checkMoves: SaleMove[];
}

const UNSETTLED = ['REQUESTED', 'PROVIDER_SENT', 'UNKNOWN'];

/** @param now In milliseconds. */
export function actions(sale: VehicleSale, now: number): SaleActions {
  const { payments = [], moneyMoves = [], milestones = [], payment_state } = sale;
  const received = receivedPayments(sale);
  const paidOnce = received.length === 1 && received.every(isReal);
  const open = isOpen(sale);
  const clear = open && !isDisputed(sale);
  // Money that is on its way, or has reached the seller, must not be sent a second time.
  const moneyAtRest = !moneyMoves.some(
    ({ purpose, state }) =>
      UNSETTLED.includes(state) || (purpose === 'SELLER_PAYOUT' && state !== 'FAILED'),
  );
  const released =
    (sale.seller_policy_version ?? null) === null ||
    // A time that is missing or can't be read has never come.
    Date.parse(sale.seller_release_at ?? '') <= now;
  const captured = payment_state === 'CAPTURED';
  const approved = !!sale.completion_approved_at;
  return {
    approve:
      clear &&
      paidOnce &&
      moneyAtRest &&
      captured &&
      !approved &&
      milestones.length > 0 &&
      milestones.every(({ required, state }) => !required || state === 'ACCEPTED'),
    payout:
      clear &&
      paidOnce &&
      moneyAtRest &&
      captured &&
      approved &&
      released &&
      ['APPROVED', 'PAYOUT_FAILED'].includes(sale.settlement_state),
    refund:
      open &&
      paidOnce &&
      moneyAtRest &&
      RECEIVED.includes(payment_state) &&
      (refundableCents(sale) ?? 0n) > 0n,
    review: open && !approved,
    checkPayments: payments.filter(({ state }) => ['PENDING', 'REQUIRES_ACTION'].includes(state)),
    checkMoves: moneyMoves.filter(({ state }) => ['PROVIDER_SENT', 'UNKNOWN'].includes(state)),
  };
}

/** The same for two readings only if nothing has changed on which a decision rests. */
export const reviewKey = (sale: VehicleSale): string =>
  JSON.stringify([
    sale.deal_id,
    sale.version,
    sale.payment_state,
    sale.settlement_state,
    sale.dispute_open,
    sale.closed_at,
    sale.withdrawn_at,
    sale.completion_approved_at,
    sale.seller_release_at,
    sale.moneyMoves,
    sale.payments,
    sale.milestones,
  ]);

const TRANSFER_LABELS = new Map([
  ['SUCCEEDED', 'Transfer confirmed'],
  ['FAILED', 'Transfer failed'],
  ['REQUESTED', 'Dispatch not confirmed'],
  ['UNKNOWN', 'Status unknown'],
  ['PROVIDER_SENT', 'Waiting for provider'],
]);

export const transferLabel = (state: string): string =>
  TRANSFER_LABELS.get(state) ?? 'Check status';
