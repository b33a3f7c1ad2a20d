import type { DeliveryPartnerId, MerchantId } from './marketplace';

/** A withdrawal of a partner's earnings, as the sample data describes it. */
export interface PayoutSeed {
  party: MerchantId | DeliveryPartnerId;
  /** The orders whose earnings it pays: 1001 is "order-00001001". */
  orders: number[];
  status: string;
  /** Minutes since it was asked for. */
  ago: number;
  /** Its postings don't add up. */
  unbalanced?: true;
}

/** Those that are more than an ordinary payout. The earnings of all older orders were paid long ago. */
export const PAYOUTS: PayoutSeed[] = [
  { party: 'merchant-1', orders: [1020, 1030], status: 'UNKNOWN', ago: 190 },
  { party: 'rider-2', orders: [1021, 1030], status: 'UNKNOWN', ago: 320 },
  { party: 'merchant-5', orders: [944], status: 'UNKNOWN', ago: 1600, unbalanced: true },
  { party: 'merchant-2', orders: [1021], status: 'PROVIDER_SENT', ago: 6 },
  { party: 'rider-1', orders: [1020], status: 'PROVIDER_SENT', ago: 9 },
  { party: 'merchant-3', orders: [927], status: 'PENDING', ago: 1 },
  { party: 'rider-5', orders: [1203], status: 'FAILED', ago: 900 },
  { party: 'merchant-7', orders: [1203], status: 'REJECTED', ago: 1100 },
  { party: 'merchant-3', orders: [942], status: 'PENDING_APPROVAL', ago: 11_000 },
  { party: 'merchant-2', orders: [941], status: 'APPROVED', ago: 11_500 },
  { party: 'merchant-4', orders: [943], status: 'DRAFT', ago: 12_000 },
];
