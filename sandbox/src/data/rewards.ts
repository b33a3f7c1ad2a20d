/*
 * Holds the sample loyalty program, the points that customers gained or spent under it, and the
 * orders given as gifts. Points and gifts refer to customers by the ids of the marketplace data,
 * so an unknown customer doesn't compile.
 */
import type { CustomerId } from './marketplace';

interface RewardsProgram {
  program_id: string;
  name: string;
  status: string;
  earn_points: number;
  earn_per_amount: number;
  review_points: number;
  /**
   * Money for one point: at 10, the minimum of 100 points is worth 1,000.
   */
  redeem_value_per_point: number;
  min_redeem_points: number;
  /**
   * Text or null, unlike the minimum, so it must be converted before it is compared with a number
   * of points.
   */
  max_redeem_points_per_order: string | null;
  max_redeem_percent: number;
  expiry_days: string | null;
}

export const REWARDS_PROGRAMS: RewardsProgram[] = [
  {
    program_id: 'rewards-1',
    name: 'Vemora Points',
    status: 'ACTIVE',
    earn_points: 1,
    earn_per_amount: 1000,
    review_points: 5,
    redeem_value_per_point: 10,
    min_redeem_points: 100,
    max_redeem_points_per_order: '2000',
    max_redeem_percent: 30,
    expiry_days: '365',
  },
];

/**
 * Spent points are negative, so a plain sum gives the balance: customer-4 has 54 - 40 = 14.
 */
export const POINTS: { customer: CustomerId; kind: string; points: number; reason: string }[] = [
  { customer: 'customer-1', kind: 'EARNED', points: 86, reason: 'Order VM-0961' },
  { customer: 'customer-4', kind: 'EARNED', points: 54, reason: 'Order VM-0966' },
  { customer: 'customer-4', kind: 'REDEEMED', points: -40, reason: 'Order VM-1009' },
];

/** Orders that somebody else was given, by their numbers. */
export const GIFTS = [
  { order: 1010, message: 'Happy birthday, Winnie!', recipient: 'customer-4', code: '881204' },
  { order: 1041, message: null, recipient: 'customer-2', code: '130977' },
] satisfies { order: number; message: string | null; recipient: CustomerId; code: string }[];
