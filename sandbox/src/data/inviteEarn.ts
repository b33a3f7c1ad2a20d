/*
 * Holds the sample data of the referral programmes: who refers, whom they brought in, what that
 * earned, at which rates, and what was paid out. The records refer to each other by id, and the
 * type of partner ids is derived from the partners' table itself. Times are counted in days before
 * now, so a larger number is earlier and a negative one lies ahead. Rates, accruals and
 * registrations are written separately and must be kept consistent by hand.
 */
import type {
  BdpStatus,
  ProgrammeConfig,
  ReferralProgramme,
} from '../../../operations-app/api/inviteEarn/inviteEarn';
import type { CollectionPointId } from './collectionPoints';
import type { CustomerId, DeliveryPartnerId, MerchantId } from './marketplace';
import type { PersonId } from './people';

/**
 * Checks the entries of the table below through satisfies, without becoming their type.
 */
interface ReferralPartnerSeed {
  name: string;
  phone: string;
  email?: string;
  status: BdpStatus;
  /** Days since the application. */
  applied: number;
  motivation?: string;
  /**
   * Not tied to a decision: a partner who is still in PENDING_REVIEW can have one too.
   */
  reviewNote?: string;
  /** The worker who refers people besides the work. */
  worker?: PersonId;
}

/** The business development partners whom staff know by name. */
export const REFERRAL_PARTNERS = {
  'bdp-1': {
    name: 'Ronald Tumusiime',
    phone: '+256782400001',
    email: 'ronald.tumusiime@example.com',
    status: 'ACTIVE',
    applied: 210,
    motivation: 'I visit shops in Mbarara every week.',
    worker: 'growth-officer',
  },
  'bdp-2': {
    name: 'Maureen Kyarisiima',
    phone: '+256782400002',
    status: 'ACTIVE',
    applied: 160,
    reviewNote: 'Knows the traders of Owino market.',
  },
  'bdp-3': {
    name: 'Patrick Lutaaya',
    phone: '+256782400003',
    email: 'lutaaya@example.com',
    status: 'SUSPENDED',
    applied: 120,
    motivation: 'My riders’ association has 80 members.',
    reviewNote: 'Eleven sign-ups from one phone within an hour.',
  },
  'bdp-4': {
    name: 'Scovia Adong',
    phone: '+256782400004',
    status: 'REJECTED',
    applied: 64,
    reviewNote: 'The phone number belongs to somebody else.',
  },
  'bdp-5': {
    name: 'Hamza Ssekandi',
    phone: '+256782400005',
    email: 'hamza.ssekandi@example.com',
    status: 'PENDING_REVIEW',
    applied: 1,
    motivation: 'I sell airtime in Ntinda and know every shop on the road.',
  },
  'bdp-6': {
    name: 'Jovia Birungi',
    phone: '+256782400006',
    status: 'PENDING_REVIEW',
    applied: 2,
    reviewNote: 'Applied again with a corrected phone number.',
  },
} satisfies Record<string, ReferralPartnerSeed>;

/**
 * The union of 'bdp-1' to 'bdp-6', which grows with the table. It works because the table uses
 * satisfies; annotated as a Record, its keys would be any string, and a wrong referrer would
 * compile.
 */
export type ReferralPartnerId = keyof typeof REFERRAL_PARTNERS;

/** After a radio campaign many have applied at once: each first name with each surname. */
export const APPLICANTS = {
  first: ['Aisha', 'Benard', 'Catherine', 'Dickson', 'Eunice', 'Francis', 'Gloria', 'Henry'],
  last: ['Akankwasa', 'Bbosa', 'Chebet', 'Etyang', 'Kansiime', 'Lwanga', 'Muwonge'],
};

/**
 * One order's worth of earnings, or the lack of them, for the referrer.
 */
interface AccrualSeed {
  category?: string;
  outcome: 'EARNED' | 'PENDING_QUALIFICATION' | 'NOT_EARNED';
  /**
   * Tells why nothing was earned, or why the accrual still waits, as FRAUD_REVIEW does. A pending
   * one may also have none.
   */
  reason?: string;
  gross: number;
  /**
   * Where given it is 1% of gross: 24000 of 2400000. It is a figure of its own, not worked out, so
   * changing gross means changing it too.
   */
  fee?: number;
  /** Without one nothing is paid. */
  rate?: number;
  /** Days since the order. */
  ago: number;
  /**
   * One amount for each time that something was taken back; 1200 and 800 make 2000 together.
   */
  clawedBack?: number[];
}

/**
 * One person or business brought in by another. In the samples, BDP rows have a partner as the
 * referrer and name a channel, while CONSUMER rows have customers on both sides and no channel.
 */
export interface ReferralSeed {
  programme: ReferralProgramme;
  /**
   * Free text, and not always the kind of the one referred: RADIO_CAMPAIGN stands beside a
   * merchant.
   */
  channel?: string;
  referrer: ReferralPartnerId | CustomerId;
  referred: MerchantId | CustomerId | DeliveryPartnerId | CollectionPointId;
  status: string;
  /**
   * Stands beside the status and does not replace it: both samples under review are still
   * SIGNED_UP.
   */
  underReview?: true;
  /**
   * The reason in words, for a referral whose status is REJECTED.
   */
  rejected?: string;
  /** Days since the registration; absent for somebody who was only invited. */
  registered?: number;
  /** The code of the link that was opened. Without one the code was typed. */
  link?: string;
  /**
   * Empty rather than absent when there is nothing yet, so it can be looped over without a check.
   */
  accruals: AccrualSeed[];
}

/**
 * The days have to fit together. An accrual is younger than the registration, and the registration
 * is younger than the partner's application: 'bdp-1' applied 210 days ago, 'merchant-8' registered
 * 190 days ago, and its orders are 40 and 12 days old. Nobody is referred twice, but 'customer-4'
 * is both referred and a referrer.
 */
export const REFERRALS: readonly ReferralSeed[] = [
  {
    programme: 'BDP',
    channel: 'MERCHANT',
    referrer: 'bdp-1',
    referred: 'merchant-8',
    status: 'ACTIVE',
    registered: 190,
    link: 'RONALDM8',
    accruals: [
      {
        category: 'MERCHANT_ADVERTISING',
        outcome: 'EARNED',
        gross: 2400000,
        fee: 24000,
        rate: 0.1,
        ago: 40,
      },
      {
        category: 'MERCHANT_RETAIL_SALE',
        outcome: 'EARNED',
        gross: 910000,
        fee: 9100,
        rate: 0.05,
        ago: 12,
        clawedBack: [1200, 800],
      },
      { category: 'DELIVERY', outcome: 'NOT_EARNED', reason: 'NO_RATE_SET', gross: 7000, ago: 12 },
    ],
  },
  {
    programme: 'BDP',
    channel: 'CUSTOMER',
    referrer: 'bdp-1',
    referred: 'customer-8',
    status: 'SIGNED_UP',
    registered: 30,
    accruals: [
      {
        category: 'CUSTOMER_PURCHASE',
        outcome: 'PENDING_QUALIFICATION',
        gross: 84000,
        fee: 840,
        rate: 0.02,
        ago: 3,
      },
    ],
  },
  {
    programme: 'BDP',
    channel: 'DELIVERY_PARTNER',
    referrer: 'bdp-1',
    referred: 'rider-6',
    status: 'ACTIVE',
    registered: 150,
    accruals: [
      { category: 'DELIVERY', outcome: 'EARNED', gross: 320000, fee: 3200, rate: 0.05, ago: 20 },
    ],
  },
  {
    programme: 'BDP',
    channel: 'PUDO_PARTNER',
    referrer: 'bdp-2',
    referred: 'pudo-101',
    status: 'ACTIVE',
    registered: 88,
    link: 'MAUREEN2',
    accruals: [{ category: 'PUDO_STORAGE', outcome: 'EARNED', gross: 46000, rate: 0.05, ago: 9 }],
  },
  {
    programme: 'BDP',
    channel: 'RADIO_CAMPAIGN',
    referrer: 'bdp-2',
    referred: 'merchant-5',
    status: 'ACTIVE',
    registered: 75,
    accruals: [],
  },
  {
    programme: 'BDP',
    channel: 'CUSTOMER',
    referrer: 'bdp-3',
    referred: 'customer-5',
    status: 'SIGNED_UP',
    underReview: true,
    registered: 61,
    link: 'LUTAAYA3',
    accruals: [
      {
        category: 'CUSTOMER_PURCHASE',
        outcome: 'PENDING_QUALIFICATION',
        reason: 'FRAUD_REVIEW',
        gross: 30000,
        rate: 0.02,
        ago: 60,
      },
    ],
  },
  {
    programme: 'BDP',
    channel: 'CUSTOMER',
    referrer: 'bdp-3',
    referred: 'customer-2',
    status: 'REJECTED',
    rejected: 'Same phone as the referrer.',
    registered: 61,
    accruals: [],
  },
  {
    programme: 'CONSUMER',
    referrer: 'customer-1',
    referred: 'customer-4',
    status: 'ACTIVE',
    registered: 44,
    link: 'BETTY234',
    accruals: [
      {
        category: 'CUSTOMER_PURCHASE',
        outcome: 'EARNED',
        gross: 120000,
        fee: 1200,
        rate: 0.03,
        ago: 16,
      },
      { outcome: 'NOT_EARNED', reason: 'ORDER_REFUNDED', gross: 18000, ago: 11 },
    ],
  },
  {
    programme: 'CONSUMER',
    referrer: 'customer-7',
    referred: 'customer-9',
    status: 'SIGNED_UP',
    underReview: true,
    registered: 4,
    accruals: [],
  },
  {
    programme: 'CONSUMER',
    referrer: 'customer-4',
    referred: 'customer-6',
    status: 'INVITED',
    link: 'WINNIE45',
    accruals: [],
  },
];

/** The settings in force; the days since they took effect. */
export const PROGRAMMES: Record<
  ReferralProgramme,
  Omit<ProgrammeConfig, 'effective_from'> & { since: number }
> = {
  BDP: {
    since: 90,
    active: true,
    attribution_window_days: 30,
    earning_period_months: 12,
    fraud_review_daily_threshold: 10,
    notifications_enabled: true,
  },
  CONSUMER: {
    since: 45,
    active: true,
    attribution_window_days: 14,
    earning_period_months: 6,
    b2c_qualification_hold_days: 7,
    c2c_qualification_hold_days: 10,
    fraud_review_daily_threshold: null,
    notifications_enabled: true,
  },
};

/**
 * The categories used by the accruals and rates come from this list, though both type them as
 * plain strings. The two wholesale categories have no rate below.
 */
export const REVENUE_CATEGORIES = [
  'CUSTOMER_PURCHASE',
  'DELIVERY',
  'PUDO_STORAGE',
  'MERCHANT_WHOLESALE_PURCHASE',
  'MERCHANT_RETAIL_SALE',
  'MERCHANT_WHOLESALE_SALE',
  'MERCHANT_ADVERTISING',
];

/**
 * A rate for one category of one programme over a span of time.
 */
export interface RateSeed {
  programme: ReferralProgramme;
  category: string;
  /**
   * A fraction as text, where accruals hold it as a number: '0.125' is 12.5%.
   */
  rate: string;
  /** Days since it took effect, and since it ended. */
  from: number;
  /**
   * Smaller than from, since it is later. Without it the rate has no end; a negative number is an
   * end still to come.
   */
  to?: number;
  campaign?: string;
}

/**
 * Spans of one category meet without overlapping: for MERCHANT_RETAIL_SALE 0.04 ran from day 90 to
 * day 30, and 0.05 took over on day 30. The campaign rate began 60 days ago and ends in 30. No
 * rate is older than its programme's settings, 90 days for BDP and 45 for CONSUMER.
 */
export const REFERRAL_RATES: readonly RateSeed[] = [
  { programme: 'BDP', category: 'CUSTOMER_PURCHASE', rate: '0.02', from: 90 },
  { programme: 'BDP', category: 'DELIVERY', rate: '0.05', from: 90 },
  { programme: 'BDP', category: 'PUDO_STORAGE', rate: '0.05', from: 90 },
  { programme: 'BDP', category: 'MERCHANT_RETAIL_SALE', rate: '0.05', from: 30 },
  { programme: 'BDP', category: 'MERCHANT_RETAIL_SALE', rate: '0.04', from: 90, to: 30 },
  {
    programme: 'BDP',
    category: 'MERCHANT_ADVERTISING',
    rate: '0.1',
    from: 60,
    to: -30,
    campaign: 'First adverts',
  },
  { programme: 'CONSUMER', category: 'CUSTOMER_PURCHASE', rate: '0.03', from: 45 },
  { programme: 'CONSUMER', category: 'DELIVERY', rate: '0.125', from: 45 },
];

/** Paid out before today, the days since then. */
export const REFERRAL_WITHDRAWALS: readonly {
  by: ReferralPartnerId | CustomerId;
  amount: number;
  /**
   * Missing on the withdrawal that FAILED.
   */
  rail?: 'MTN' | 'AIRTEL';
  status: string;
  ago: number;
}[] = [
  { by: 'bdp-1', amount: 80000, rail: 'MTN', status: 'SUCCESSFUL', ago: 21 },
  { by: 'bdp-2', amount: 12000, rail: 'AIRTEL', status: 'PROCESSING', ago: 1 },
  { by: 'customer-1', amount: 5000, rail: 'MTN', status: 'SUCCESSFUL', ago: 6 },
  { by: 'customer-4', amount: 9000, status: 'FAILED', ago: 14 },
];

/**
 * Orders where less was set aside than was asked for. The gap is requested minus allocated: 1850
 * less 1200 leaves 650, and an allocated of 0 leaves the whole 640 open.
 */
export const REFERRAL_SHORTFALLS = [
  { order: 'order-00001006', requested: 1850, allocated: 1200, ago: 2 },
  { order: 'order-00001003', requested: 640, allocated: 0, ago: 5 },
];
