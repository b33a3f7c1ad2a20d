/*
 * Describes cases against merchants, customers and collection points whose messages broke the
 * rules of trade. A case gathers incidents, each perhaps with a finding, and may add a resolution,
 * a restriction and appeals. Times are relative, in days back or hours from now, so the cases
 * don't age with the calendar. Optional fields carry meaning by their absence: no finding, no
 * status or no resolution means that nobody has decided yet.
 */
import type {
  AppealStatus,
  CaseStatus,
  Finding,
  Resolution,
  RestrictionKind,
} from '../../../operations-app/api/messagingModeration/commerceProtection';
import type { COLLECTION_POINTS } from './collectionPoints';
import type { CustomerId, MerchantId } from './marketplace';

export interface IncidentSeed {
  /**
   * May be a fraction: 0.2 is 4.8 hours. Within a case the newest incident stands first.
   */
  daysAgo: number;
  surface: string;
  reasons: string[];
  /** The message; absent once its text was deleted. */
  text?: string;
  /** The worker of a business who wrote it. */
  by?: string;
  /** Order 1001 has the id "order-00001001". */
  order?: number;
  /**
   * The talk around the message, in the order in which it was said, for judging it in context.
   */
  around?: [sender: 'CUSTOMER' | 'MERCHANT', body: string][];
  /**
   * The stars of a product review; messages in a chat have none.
   */
  rating?: number;
  /** It was uncertain, and went to its reader. */
  delivered?: true;
  /**
   * Absent until somebody has judged the incident. NEEDS_INFO is a finding too, though it settles
   * nothing. Serious is either true or left out.
   */
  found?: { outcome: Finding; serious?: true; reason: string };
}

export interface AppealSeed {
  /** Against a blocked message by its place in the case, else against the restriction. */
  incident?: number;
  statement: string;
  /**
   * Absent while the appeal waits. Once it is upheld or overturned, a reason goes with it.
   */
  status?: AppealStatus;
  reason?: string;
}

export interface ProtectionCaseSeed {
  id: string;
  /**
   * The type decides which ids are allowed, so a customer's id under MERCHANT doesn't compile. A
   * collection point must be one of those in COLLECTION_POINTS.
   */
  subject:
    | { type: 'MERCHANT'; id: MerchantId }
    | { type: 'FACILITY'; id: keyof typeof COLLECTION_POINTS }
    | { type: 'CUSTOMER'; id: CustomerId };
  status?: CaseStatus;
  /**
   * Stands on the three cases that have a status and on none of the open ones. The type doesn't
   * tie the two, so set them together.
   */
  resolution?: { decision: Resolution; reason: string };
  /**
   * Why the case went to a senior reviewer; absent if it didn't.
   */
  escalated?: string;
  incidents: IncidentSeed[];
  /**
   * Hours run from now to the end of the restriction, so a negative number means that it is over.
   * With DAYS_7 and -120 it ended five days ago and began 168 + 120 = 288 hours ago, which is 12
   * days, the age of that case's newest incident.
   */
  restriction?: { kind: RestrictionKind; hours: number; reason: string };
  /**
   * An appeal names its incident by position, so reordering the incidents of a case redirects it.
   * Position 0 is valid and falsy: compare with undefined to tell it from an appeal against the
   * restriction.
   */
  appeals?: AppealSeed[];
}

/**
 * The first three cases are open, the others closed as CONFIRMED, REVIEWED and DISMISSED. The
 * fourth builds its three incidents from their ages alone, so they share text and finding. The
 * fifth has an incident without text, and in the last the finding, the resolution and the
 * overturned appeal agree that the block was mistaken.
 */
export const PROTECTION_CASES: readonly ProtectionCaseSeed[] = [
  {
    id: 'protection-1',
    subject: { type: 'MERCHANT', id: 'merchant-5' },
    incidents: [
      {
        daysAgo: 0.2,
        surface: 'MERCHANT_CHAT',
        reasons: ['phone number', 'payment outside the app'],
        text: 'Send the 65,000 to my mobile money, 0772 000 111, and I bring the sandals myself.',
        by: 'shoe-house-staff-2',
        order: 1001,
        around: [
          ['CUSTOMER', 'Do you have the sandals in size 42?'],
          ['MERCHANT', 'Yes, one pair is left.'],
        ],
      },
      {
        daysAgo: 6,
        surface: 'MERCHANT_CHAT',
        reasons: ['phone number'],
        text: 'Call me on 0772 000 111, it is cheaper without the app.',
        by: 'shoe-house-staff-2',
        found: { outcome: 'CONFIRMED', reason: 'Offers a lower price outside the app.' },
      },
      {
        daysAgo: 17,
        surface: 'PRODUCT_DESCRIPTION',
        reasons: ['contact details'],
        text: 'School shoes, visit our own page for the real price',
        by: 'shoe-house-staff-1',
        found: { outcome: 'CONFIRMED', reason: 'Leads buyers to another page.' },
      },
    ],
  },
  {
    id: 'protection-2',
    subject: { type: 'CUSTOMER', id: 'customer-5' },
    escalated: 'A serious incident was confirmed. A senior reviewer decides.',
    incidents: [
      {
        daysAgo: 1,
        surface: 'MERCHANT_CHAT',
        reasons: ['threat', 'payment outside the app'],
        text: 'Cancel and take cash, or I will post about your shop every day.',
        order: 1002,
        found: { outcome: 'CONFIRMED', serious: true, reason: 'Threatens the merchant.' },
      },
      {
        daysAgo: 3,
        surface: 'PRODUCT_REVIEW',
        reasons: ['contact details'],
        text: 'Good pork. Write to me and I tell you where it costs half.',
        rating: 2,
        delivered: true,
        found: { outcome: 'NEEDS_INFO', reason: 'Unclear what is offered.' },
      },
    ],
    restriction: { kind: 'URGENT', hours: 48, reason: 'Threatens a merchant' },
    appeals: [
      { statement: 'My brother wrote this on my phone. I only want to ask about my order.' },
    ],
  },
  {
    id: 'protection-3',
    subject: { type: 'FACILITY', id: 'pudo-101' },
    incidents: [
      {
        daysAgo: 2,
        surface: 'PARCEL_CHAT',
        reasons: ['payment outside the app'],
        text: 'Bring 2,000 in cash when you collect.',
        by: 'corner-shop-staff-1',
      },
    ],
    appeals: [
      { incident: 0, statement: 'The 2,000 was for a soda that the customer asked us to keep.' },
    ],
  },
  {
    id: 'protection-4',
    subject: { type: 'MERCHANT', id: 'merchant-7' },
    status: 'CONFIRMED',
    resolution: { decision: 'RESTRICTED', reason: 'Three offers outside the app in a week' },
    incidents: [12, 14, 15].map((daysAgo) => ({
      daysAgo,
      surface: 'MERCHANT_CHAT',
      reasons: ['phone number'],
      text: 'Pay me directly and the screen protector is free.',
      by: 'phone-centre-staff-1',
      found: { outcome: 'CONFIRMED', reason: 'Asks for direct payment.' },
    })),
    restriction: { kind: 'DAYS_7', hours: -120, reason: 'Three offers outside the app' },
    appeals: [
      {
        statement: 'We only wanted to save the customer the fee.',
        status: 'UPHELD',
        reason: 'The offers were made three times.',
      },
    ],
  },
  {
    id: 'protection-5',
    subject: { type: 'CUSTOMER', id: 'customer-7' },
    status: 'REVIEWED',
    resolution: { decision: 'POLICY_REMINDER', reason: 'First time, and no harm done' },
    incidents: [
      {
        daysAgo: 45,
        surface: 'MERCHANT_CHAT',
        reasons: ['phone number'],
        found: { outcome: 'CONFIRMED', reason: 'Gave a number to be called on.' },
      },
    ],
  },
  {
    id: 'protection-6',
    subject: { type: 'MERCHANT', id: 'merchant-3' },
    status: 'DISMISSED',
    resolution: { decision: 'MISTAKEN', reason: 'A product code, not a phone number' },
    incidents: [
      {
        daysAgo: 20,
        surface: 'MERCHANT_CHAT',
        reasons: ['phone number'],
        text: 'The paint has the code 0772 581 440.',
        by: 'hardware-staff-3',
        found: { outcome: 'MISTAKEN', reason: 'It is the code of the paint.' },
      },
    ],
    appeals: [
      {
        incident: 0,
        statement: 'This is the number on the tin.',
        status: 'OVERTURNED',
        reason: 'The number is on the tin.',
      },
    ],
  },
];
