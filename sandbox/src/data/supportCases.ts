/*
 * Describes sample support cases in a short form, together with topics for further, ordinary
 * cases. Optional fields are left out where a case has nothing special, so the code that builds
 * full cases must fill them in. Cases refer to customers and staff by id and to orders by number,
 * and the risk signals refer to cases by id in turn.
 */
import type { CustomerId } from './marketplace';
import type { PersonId } from './people';

/** One support case as the sample data describes it; everything left out is ordinary. */
export interface SupportCaseSeed {
  /**
   * Must stay the same once used elsewhere: flag-4001 in the risk signals names case-2001.
   */
  id: string;
  customer: CustomerId;
  /** Order 1001 has the id "order-00001001". */
  order?: number;
  /**
   * A short summary for whoever handles the case, next to the customer's own words in says.
   */
  reason: string;
  /**
   * Can be missing, as in two of the topics below, so grouping by category needs a place for those
   * without one.
   */
  category?: string;
  /** How the customer puts it. */
  says: string;
  /** Minutes since it was opened. */
  ago: number;
  /**
   * Left out for cases such as case-2001 and case-2009, which nobody holds yet.
   */
  status?: 'QUEUED' | 'ASSIGNED' | 'ESCALATED' | 'RESOLVED' | 'REOPENED';
  priority?: 'URGENT' | 'HIGH' | 'NORMAL' | 'LOW';
  channel?: 'ASSISTANT_CHAT' | 'HELP';
  /**
   * Can be set without an answer: in case-2007 the support officer holds the case but has written
   * nothing.
   */
  heldBy?: PersonId;
  /** What the agent who holds it has answered; without an answer the assistant still replies. */
  answered?: string;
  /**
   * Belongs with the status ESCALATED. The type doesn't tie the two together, so set both, as
   * case-2007 does.
   */
  escalated?: { destination: string; reason: string };
}

/**
 * The first three cases are one complaint in different words: the same customer, the same order
 * 988, and ages of 35, 180 and 1560 minutes. They differ in status and channel, which gives one
 * customer open and resolved cases side by side. Neither the place in the list nor the number in
 * the id tells the age: case-2001 is 35 minutes old, case-2007 is 36.
 */
export const SUPPORT_CASES: SupportCaseSeed[] = [
  {
    id: 'case-2001',
    customer: 'customer-2',
    order: 988,
    reason: 'Customer was charged twice',
    category: 'Payment',
    says: 'I paid twice for the cement. Please send one payment back.',
    ago: 35,
    priority: 'URGENT',
  },
  {
    id: 'case-2004',
    customer: 'customer-2',
    order: 988,
    reason: 'One payment too many',
    category: 'Payment',
    says: 'My phone shows two payments to you.',
    ago: 180,
    channel: 'HELP',
  },
  {
    id: 'case-1987',
    customer: 'customer-2',
    order: 988,
    reason: 'Paid for the same order again',
    category: 'Payment',
    says: 'Why did you take the money again?',
    ago: 1560,
    status: 'RESOLVED',
    heldBy: 'support-officer',
    answered: 'We look into both payments and write to you here.',
  },
  {
    id: 'case-2003',
    customer: 'customer-4',
    order: 987,
    reason: 'Wrong shoe size delivered',
    category: 'Wrong item',
    says: 'I ordered size 38 and got size 42.',
    ago: 185,
    status: 'ASSIGNED',
    heldBy: 'support-officer',
    answered: 'I am sorry about that! Do you want the right size, or your money back?',
  },
  {
    id: 'case-2007',
    customer: 'customer-5',
    order: 1005,
    reason: 'Nobody came with the parcel',
    category: 'Delivery',
    says: 'Your rider called once and went away. I was at home all day.',
    ago: 36,
    status: 'ESCALATED',
    priority: 'HIGH',
    heldBy: 'support-officer',
    escalated: { destination: 'ORDER_DESK', reason: 'The customer waits at home.' },
  },
  {
    id: 'case-2009',
    customer: 'customer-1',
    order: 1001,
    reason: 'Food has not been accepted yet',
    category: 'Delivery',
    says: 'Has the kitchen seen my order? I am hungry.',
    ago: 12,
    priority: 'HIGH',
  },
  {
    id: 'case-2010',
    customer: 'customer-4',
    order: 1003,
    reason: 'Pineapple missing from the bag',
    category: 'Missing item',
    says: 'There is no pineapple in the bag, but I paid for it.',
    ago: 22,
    status: 'REOPENED',
  },
];

/** What customers also ask for; the ordinary cases take these in turn. */
export const SUPPORT_TOPICS: Pick<SupportCaseSeed, 'reason' | 'category' | 'says'>[] = [
  {
    reason: 'Cannot change the delivery address',
    category: 'Delivery',
    says: 'I have moved. How do I tell the rider?',
  },
  { reason: 'Delivery PIN does not arrive', says: 'The rider wants a PIN and I have none.' },
  {
    reason: 'Refund has not arrived',
    category: 'Payment',
    says: 'You promised the money for Monday.',
  },
  {
    reason: 'Merchant does not answer',
    category: 'Merchant',
    says: 'I asked the shop three times whether they have it in blue.',
  },
  { reason: 'Needs a receipt for the office', says: 'My boss wants a receipt with a stamp.' },
];
