/*
 * Sample paid placements in the various states of their life, and the rate cards with the prices
 * they are sold at. A seed holds plain numbers and days counted from today, so the samples don't
 * age; cards and charges hold amounts as strings with two decimals. Nothing here computes one
 * figure from another, so rate, period, spending and budget have to be kept in step by hand.
 */
import type {
  PaidPlacement,
  PlacementRateCard,
  PlacementRecord,
} from '../../../operations-app/api/promotions/paidPlacements';

export interface PlacementSeed {
  productId: string;
  status: PaidPlacement['status'];
  /**
   * Given for placements that were paused, ended, rejected or cancelled; the other states go
   * without.
   */
  reason?: string;
  /** Days from today. */
  from: number;
  /**
   * The day after the last paid one: from 1 to 8 is seven days, and 7 × 9000 gives the budget of
   * 63000.
   */
  to: number;
  surface?: PaidPlacement['surface'];
  /** Paid by the click; a price per day otherwise. */
  perClick?: true;
  rate: number;
  /**
   * Days run or clicks times the rate: 4 × 9000 = 36000 for a placement live since day -4, and 109
   * × 250 = 27250 by the click.
   */
  spent?: number;
  budget: number;
  /** Views, clicks and orders. */
  seen?: [number, number, number];
  /** The service has lost their names. */
  nameless?: true;
  /**
   * Need not add up to what was spent: the daily sample lists two charges of 9000 out of 36000.
   */
  charges?: PlacementRecord['charges'];
}

export const PAID_PLACEMENTS: PlacementSeed[] = [
  { productId: 'product-8', status: 'PENDING_REVIEW', from: 1, to: 8, rate: 9000, budget: 63000 },
  {
    productId: 'product-14',
    status: 'PENDING_REVIEW',
    from: -1,
    to: 13,
    surface: 'ASSISTANT',
    perClick: true,
    rate: 250,
    budget: 100000,
  },
  {
    productId: 'product-2',
    status: 'PENDING_REVIEW',
    from: 2,
    to: 4,
    rate: 9000,
    budget: 18000,
    nameless: true,
  },
  {
    productId: 'product-10',
    status: 'LIVE',
    from: -4,
    to: 3,
    rate: 9000,
    spent: 36000,
    budget: 63000,
    seen: [4180, 212, 9],
    charges: [
      { type: 'DAILY', day: 'Day 4', amount: '9000.00' },
      { type: 'DAILY', day: 'Day 3', amount: '9000.00' },
    ],
  },
  {
    productId: 'product-3',
    status: 'LIVE',
    from: -9,
    to: 21,
    surface: 'ASSISTANT',
    perClick: true,
    rate: 250,
    spent: 27250,
    budget: 150000,
    seen: [950, 109, 31],
    charges: [{ type: 'CLICKS', amount: '27250.00' }],
  },
  { productId: 'product-17', status: 'SCHEDULED', from: 5, to: 12, rate: 7000, budget: 49000 },
  {
    productId: 'product-6',
    status: 'PAUSED',
    reason: 'The price on the photo is an old one.',
    from: -3,
    to: 4,
    rate: 9000,
    spent: 18000,
    budget: 63000,
    seen: [1204, 40, 1],
  },
  {
    productId: 'product-1',
    status: 'ENDED',
    reason: 'The period is over.',
    from: -20,
    to: -13,
    rate: 9000,
    spent: 63000,
    budget: 63000,
    seen: [9920, 801, 77],
  },
  {
    productId: 'product-15',
    status: 'REJECTED',
    reason: 'The photo shows another product.',
    from: -6,
    to: 1,
    rate: 7000,
    budget: 49000,
  },
  {
    productId: 'product-12',
    status: 'CANCELLED',
    reason: 'By the merchant, before the review.',
    from: -2,
    to: 5,
    rate: 9000,
    budget: 63000,
  },
];

/**
 * The daily seeds use 9000 or 7000 and the ones by the click 250, so a changed price here has to
 * be followed there.
 */
export const PLACEMENT_RATE_CARDS: PlacementRateCard[] = [
  {
    rate_card_id: 'rate-card-1',
    surface: 'CATALOGUE',
    city_name: 'All cities',
    currency: 'UGX',
    rate: '7000.00',
    pricing_model: 'FIXED_DAILY',
    max_boost_positions: 3,
    max_sponsored_per_result: 2,
  },
  {
    rate_card_id: 'rate-card-2',
    surface: 'CATALOGUE',
    city_name: 'Kampala',
    currency: 'UGX',
    rate: '9000.00',
    pricing_model: 'FIXED_DAILY',
    max_boost_positions: 4,
    max_sponsored_per_result: 2,
  },
  {
    rate_card_id: 'rate-card-3',
    surface: 'ASSISTANT',
    city_name: 'All cities',
    currency: 'UGX',
    rate: '250.00',
    pricing_model: 'PER_CLICK',
    max_boost_positions: 1,
    max_sponsored_per_result: 1,
    min_budget: '50000.00',
  },
];
