/*
 * Sample customers for the sandbox, with the restrictions and identity checks on their accounts
 * and the codes to choose from. Records point to a customer by id, and times are stored as hours
 * or days relative to now, so the data needs no fixed dates. The four restricted customers also
 * have an entry in the list of verifications, and the two should tell one story: the payment check
 * of customer-5 failed 74 hours ago, an hour after the restriction began 75 hours ago.
 */
import type {
  Restriction,
  Verification,
} from '../../../operations-app/api/customers/customerAccounts';
import type { CustomerId } from './marketplace';
import type { CityId } from './places';

/** Customers who haven't ordered yet. Many twins are called Nakato, so that one must look closely. */
export const NEW_CUSTOMERS: { name: string; city: CityId; ward: string }[] = [
  { name: 'Agnes Nakato', city: 'kampala', ward: 'Makindye' },
  { name: 'Doreen Nakato', city: 'kampala', ward: 'Rubaga' },
  { name: 'Esther Nakato', city: 'kampala', ward: 'Kawempe' },
  { name: 'Esther Nakato', city: 'entebbe', ward: 'Katabi' },
  { name: 'Florence Nakato', city: 'jinja', ward: 'Mpumudde' },
  { name: 'Hadijah Nakato', city: 'kampala', ward: 'Bugolobi' },
  { name: 'Justine Nakato', city: 'mbarara', ward: 'Nyamitanga' },
  { name: 'Lillian Nakato', city: 'kampala', ward: 'Ntinda' },
  { name: 'Prossy Nakato', city: 'kampala', ward: 'Kisenyi' },
  { name: 'Sylvia Nakato', city: 'kampala', ward: 'Kololo' },
  { name: 'Teopista Nakato', city: 'gulu', ward: 'Laroo' },
];

export interface RestrictionSeed {
  customer: CustomerId;
  /**
   * A plain string, so the compiler does not check it; keep to the codes in RESTRICTION_REASONS.
   */
  reason: string;
  /** Hours since it began. */
  ago: number;
  note?: string;
  /** Hours since the customer asked for a review. */
  contested?: number;
  /** Days until it ends. */
  endsIn?: number;
  /**
   * Can only be true or left out; writing false does not compile.
   */
  suspended?: true;
}

/**
 * Mind the units: customer-8 was restricted 8 hours ago and is free again in 6 days. A contested
 * value must be smaller than ago, as with customer-2, who asked for a review 5 hours ago, 25 hours
 * after the restriction began.
 */
export const RESTRICTIONS: RestrictionSeed[] = [
  {
    customer: 'customer-2',
    reason: 'REFUND_ABUSE',
    ago: 30,
    note: 'Four refund requests within two months, see VM-0988.',
    contested: 5,
  },
  { customer: 'customer-5', reason: 'PAYMENT_FRAUD', ago: 75, suspended: true },
  { customer: 'customer-8', reason: 'SECURITY_REVIEW', ago: 8, endsIn: 6 },
  {
    customer: 'customer-7',
    reason: 'UNAUTHORIZED_ACCESS',
    ago: 3,
    note: 'Signed in from two countries within an hour.',
  },
];

/**
 * Attempts are 0 where nothing was handed in yet, as with REQUIRED and NOT_REQUIRED here.
 */
export const VERIFICATIONS: (Pick<Verification, 'type' | 'status' | 'attempts'> & {
  customer: CustomerId;
  /** Hours since its last change. */
  ago: number;
})[] = [
  {
    customer: 'customer-7',
    type: 'CUSTOMER_IDENTITY',
    status: 'PENDING',
    attempts: 1,
    ago: 2,
  },
  { customer: 'customer-2', type: 'PAYMENT_PROVIDER', status: 'IN_REVIEW', attempts: 2, ago: 6 },
  { customer: 'customer-8', type: 'ENHANCED', status: 'REQUIRED', attempts: 0, ago: 8 },
  { customer: 'customer-5', type: 'PAYMENT_PROVIDER', status: 'FAILED', attempts: 3, ago: 74 },
  { customer: 'customer-4', type: 'CUSTOMER_IDENTITY', status: 'REVOKED', attempts: 1, ago: 200 },
  { customer: 'customer-6', type: 'ENHANCED', status: 'EXPIRED', attempts: 1, ago: 900 },
  { customer: 'customer-9', type: 'ENHANCED', status: 'NOT_REQUIRED', attempts: 0, ago: 950 },
];

/**
 * Typed by the API's reason_code, so a code that the API does not know fails to compile.
 */
export const RESTRICTION_REASONS: Restriction['reason_code'][] = [
  'SUSPICIOUS_ACTIVITY',
  'UNAUTHORIZED_ACCESS',
  'VERIFICATION_FAILURE',
  'PAYMENT_FRAUD',
  'ORDER_ABUSE',
  'REFUND_ABUSE',
  'PROMOTION_ABUSE',
  'PLATFORM_RULE_VIOLATION',
  'SECURITY_REVIEW',
  'OTHER',
];

export const REQUIRED_ACTIONS = ['COMPLETE_VERIFICATION', 'CHANGE_PASSWORD', 'CONTACT_SUPPORT'];

export const FAILURE_CATEGORIES = [
  'DOCUMENT_UNREADABLE',
  'NAME_DOES_NOT_MATCH',
  'DOCUMENT_EXPIRED',
  'SUSPICIOUS_ACTIVITY',
  'OTHER',
];

export const CUSTOMER_ACTIONS = [
  'SIGN_IN',
  'VIEW_ACCOUNT',
  'VIEW_ORDERS',
  'CONTACT_SUPPORT',
  'ACCESS_VERIFICATION',
  'PLACE_ORDER',
  'PAY_ON_DELIVERY',
  'REQUEST_REFUND',
  'REDEEM_POINTS',
  'SEND_GIFT',
];

/**
 * Each action must be spelled as in CUSTOMER_ACTIONS, since nothing but the text connects the two.
 */
export const VERIFICATION_RULES = [
  { action: 'PAY_ON_DELIVERY', verification_type: 'CUSTOMER_IDENTITY', enabled: true },
  { action: 'REQUEST_REFUND', verification_type: 'PAYMENT_PROVIDER', enabled: false },
  // Made before these could no longer be held back.
  { action: 'SIGN_IN', verification_type: 'BASIC_ACCOUNT', enabled: false },
];
