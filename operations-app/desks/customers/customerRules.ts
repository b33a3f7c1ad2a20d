import { validDay } from '../../desk-kit/days';
import { codeLabels, sentenceCode } from '../../desk-kit/words';

/** Restrictions or verifications on one page. */
export const CUSTOMER_PAGE_SIZE = 50;

export const VERIFICATION_TYPES = [
  'BASIC_ACCOUNT',
  'CUSTOMER_IDENTITY',
  'PAYMENT_PROVIDER',
  'ENHANCED',
] as const;

/** In the order in which they are offered. */
export const VERIFICATION_STATUSES: readonly string[] = [
  'PENDING',
  'IN_REVIEW',
  'REQUIRED',
  'VERIFIED',
  'FAILED',
  'REVOKED',
  'EXPIRED',
  'NOT_REQUIRED',
];

/** Whoever can't do these can neither get help nor pass a verification. */
const NEVER_HELD = new Set([
  'SIGN_IN',
  'VIEW_ACCOUNT',
  'VIEW_ORDERS',
  'CONTACT_SUPPORT',
  'ACCESS_VERIFICATION',
]);

export const customerLabel = codeLabels(
  {
    ACTIVE: 'Active',
    SUSPENDED: 'Suspended',
    REQUIRED: 'Waiting for customer',
    PENDING: 'Waiting for review',
    IN_REVIEW: 'Being reviewed',
    VERIFIED: 'Verified',
    FAILED: 'Not verified',
    REVOKED: 'Verification removed',
    EXPIRED: 'Expired',

    BASIC_ACCOUNT: 'Basic account check',
    CUSTOMER_IDENTITY: 'Identity check',
    PAYMENT_PROVIDER: 'Payment account check',
    ENHANCED: 'Extra verification',

    SUSPICIOUS_ACTIVITY: 'Unusual activity',
    UNAUTHORIZED_ACCESS: 'Someone else may be using the account',
    VERIFICATION_FAILURE: 'Verification failed',
    PAYMENT_FRAUD: 'Payment fraud',
    ORDER_ABUSE: 'Misuse of orders',
    REFUND_ABUSE: 'Misuse of refunds',
    PROMOTION_ABUSE: 'Misuse of promotions',
    PLATFORM_RULE_VIOLATION: 'Platform rules broken',
    SECURITY_REVIEW: 'Security check',
    OTHER: 'Other reason',

    COMPLETE_VERIFICATION: 'Complete verification',
    CHANGE_PASSWORD: 'Change password',
    CONTACT_SUPPORT: 'Contact support',
  },
  sentenceCode,
);

export const customerOptions = (codes: readonly string[]) =>
  codes.map((code) => ({ value: code, label: customerLabel(code) }));

export function canSearchCustomer(text: string): boolean {
  const { length } = text.trim();
  return length >= 3 && length <= 100;
}

/** What customers do that may be made to wait for a verification. */
export const eligibleVerificationActions = (actions: readonly string[]): string[] =>
  actions.filter((action) => !NEVER_HELD.has(action));

type Decision = 'VERIFIED' | 'FAILED' | 'REVOKED';

export function verificationDecisions(status: string): readonly Decision[] {
  if (status === 'PENDING' || status === 'IN_REVIEW') return ['VERIFIED', 'FAILED'];
  return status === 'VERIFIED' ? ['REVOKED'] : [];
}

/** The day on which a restriction ends; a blank one means that it has no end. */
export const validRestrictionDate = (text: string): boolean => !text.trim() || validDay(text);
