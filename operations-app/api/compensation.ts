import { type Period, withPeriod } from './period';
import { get, getText, path, post, put, withQuery } from './request';

/** How often the screens with live earnings read them again. */
export const LIVE_REFRESH_MS = 15_000;

export const getMyCompensation = (period?: Period) =>
  get(withPeriod('/operations/compensation/me', period));

export const getFinanceCompensation = (period?: Period) =>
  get(withPeriod('/operations/compensation/finance', period));

/** @param kind "rows" for one line a share; left out for one line an order. */
export const downloadCompensationCsv = (period?: Period, kind?: string) =>
  getText(withQuery(withPeriod('/operations/compensation/finance/export', period), { kind }));

export const getCompensationReconciliation = (period?: Period) =>
  get(withPeriod('/operations/compensation/reconciliation', period));

/** Payments whose collection fee is not known yet; the shares on them are not final. */
export const getPendingCollectionFees = () =>
  get<{ paymentIntentId: string; orderId: string }[]>('/operations/compensation/collection-fees');

export interface CollectionFee {
  /** In shillings, as it was typed; 0 when the provider took none. */
  feeAmount: string;
  /** Of the provider's statement. */
  reference: string;
}

export const confirmCollectionFee = (paymentIntentId: string, fee: CollectionFee) =>
  post(path`/operations/compensation/collection-fees/${paymentIntentId}`, fee);

export interface CompensationRates {
  /** The rates are fractions. */
  categories: { category: string; label: string; base: string; rate: string | number }[];
  /** The worker may change them. */
  canSet: boolean;
  history: unknown[];
}

export const getCompensationRates = () => get<CompensationRates>('/operations/affiliates/rates');

export interface CompensationRateChange {
  category: string;
  /** A fraction with six decimals, as text. */
  rate: string;
  reason: string;
}

export const setCompensationRate = (rate: CompensationRateChange) =>
  put('/operations/affiliates/rates', rate);
