/*
 * Describes what each risk pattern looks like and lists sample signals that were raised under
 * these patterns. A signal carries only its pattern's key, and the label, severity, score and
 * evidence are looked up in the table, so changing a pattern changes every signal of it. Signals
 * can also point to a support case or carry a proposal that somebody has made.
 */
import type { CustomerId, DeliveryPartnerId, MerchantId } from './marketplace';
import type { PersonId } from './people';

/** What the scan watches for. Signals of one pattern differ only in whom they are about. */
export const RISK_PATTERNS = {
  SHARED_DEVICE: {
    label: 'Five accounts on one phone',
    category: 'Accounts',
    severity: 'HIGH',
    score: 0.91,
    evidence: 'Five customer accounts were opened on the same phone within two days.',
    observes: 'Accounts that share a phone, a payment number or an address.',
    caveat: 'Families and phone shops share phones too.',
  },
  REPEATED_REFUNDS: {
    label: 'Repeated refund claims',
    category: 'Refunds',
    severity: 'MEDIUM',
    score: 0.64,
    evidence: 'Four refund requests within two months, all for missing items.',
    observes: 'Refund requests in relation to orders.',
    caveat: 'A merchant who packs badly causes the same picture.',
  },
  FAR_FROM_DROP_OFF: {
    label: 'Marked delivered far from the customer',
    category: 'Delivery',
    severity: 'HIGH',
    score: 0.83,
    evidence: 'Three parcels were marked delivered more than 2 km from their address.',
    observes: 'Where the delivery partner was when a parcel was marked delivered.',
    caveat: 'Positions can be off by hundreds of metres between high buildings.',
  },
  PRICE_JUMPS: {
    label: 'Prices raised before a discount',
    category: 'Prices',
    severity: 'LOW',
    score: 0.5,
    evidence: 'Eight prices rose by a third on the day before a campaign began.',
    observes: 'Price changes shortly before a campaign.',
    caveat: 'Suppliers raise their prices too.',
  },
  PAYMENT_OUTSIDE: {
    label: 'Asked for payment outside Vemora',
    category: 'Messaging',
    severity: 'HIGH',
    score: 0.88,
    evidence: 'A chat message asks the customer to send the money to a private number.',
    observes: 'Phone numbers and payment words in chats.',
    caveat: 'Customers give their own number for the delivery.',
  },
} as const;

/**
 * Taken from the keys of the table, so a new pattern is allowed in signals as soon as it is added
 * there, and a signal whose pattern was removed no longer compiles.
 */
export type RiskPattern = keyof typeof RISK_PATTERNS;

export interface RiskSignalSeed {
  id: string;
  pattern: RiskPattern;
  /**
   * One field for three kinds of subject; the samples hold customers, merchants and riders, so a
   * reader must work out from the id which one it has.
   */
  about: CustomerId | MerchantId | DeliveryPartnerId;
  /** Minutes since it was raised. */
  ago: number;
  /**
   * May be missing, as in flag-4001 and flag-4004, so whoever reads a seed has to decide what that
   * counts as.
   */
  status?: 'OPEN' | 'REVIEWED' | 'DISMISSED' | 'CONFIRMED';
  /**
   * The id of a case in the support data: flag-4001 names case-2001, and both are about
   * customer-2.
   */
  supportCase?: string;
  /**
   * Free text with the reason for passing the signal on, not a yes or no.
   */
  escalated?: string;
  /** Who has proposed that it is a violation, and why. */
  proposed?: { by: PersonId; note: string; evidence: string };
}

/**
 * Not sorted by age: 410 minutes stands before 95, and 95 before 5200, which is more than three
 * and a half days. customer-2 appears under two patterns, and FAR_FROM_DROP_OFF under two riders,
 * so neither the subject nor the pattern identifies a signal; only the id does.
 */
export const RISK_SIGNALS: RiskSignalSeed[] = [
  {
    id: 'flag-4001',
    pattern: 'SHARED_DEVICE',
    about: 'customer-2',
    ago: 1530,
    supportCase: 'case-2001',
  },
  {
    id: 'flag-4002',
    pattern: 'FAR_FROM_DROP_OFF',
    about: 'rider-2',
    ago: 2980,
    status: 'REVIEWED',
    proposed: {
      by: 'country-ceo',
      note: 'The customers never saw their parcels',
      evidence: 'The positions of all three deliveries',
    },
  },
  {
    id: 'flag-4003',
    pattern: 'REPEATED_REFUNDS',
    about: 'customer-2',
    ago: 410,
    status: 'REVIEWED',
    escalated: 'Finance should see the payments',
  },
  { id: 'flag-4004', pattern: 'PAYMENT_OUTSIDE', about: 'merchant-4', ago: 95 },
  { id: 'flag-4005', pattern: 'PRICE_JUMPS', about: 'merchant-5', ago: 5200 },
  { id: 'flag-4006', pattern: 'FAR_FROM_DROP_OFF', about: 'rider-4', ago: 37 },
];
