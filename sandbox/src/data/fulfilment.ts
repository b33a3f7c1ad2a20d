/*
 * Describes how orders move through fulfilment and who looks after them. An order's state is first
 * turned into a stage, and the stage then picks the timer that says what is due, when it is late
 * and what to do about it. RIDER_ASSIGNED, for example, becomes AWAITING_PICKUP, whose limit is
 * the 25 minutes shared with dispatch. Owners, shift handovers and notes are kept apart from this
 * and are joined by order id. Times are minutes before now, so entries on the same order have to
 * agree with each other.
 */
import type {
  FulfilmentPriority,
  FulfilmentShiftHandover,
} from '../../../operations-app/api/fulfilment/fulfilment';
import { MINUTES_TO_PICKUP } from './dispatch';
import type { PersonId } from './people';

/** How far an order, or a part of it, has come by its state; all others are delivered. */
export const STAGE_OF: Record<string, string> = {
  NEW: 'AWAITING_SHOP_OPENING',
  MERCHANT_NOTIFIED: 'AWAITING_ACCEPTANCE',
  MERCHANT_ACCEPTED: 'PREPARING',
  PREPARING: 'PREPARING',
  ITEM_UNAVAILABLE: 'PREPARING',
  SUBSTITUTION_OFFERED: 'PREPARING',
  READY: 'READY_AWAITING_RIDER',
  AWAITING_RIDER_ASSIGNMENT: 'READY_AWAITING_RIDER',
  RIDER_ASSIGNED: 'AWAITING_PICKUP',
  PICKED_UP: 'IN_TRANSIT',
  OUT_FOR_DELIVERY: 'IN_TRANSIT',
  READY_FOR_PICKUP: 'AT_PUDO',
  DELIVERY_FAILED: 'DELIVERY_FAILED',
  REDELIVERY_SCHEDULED: 'DELIVERY_FAILED',
  LOST_IN_TRANSIT: 'DELIVERY_FAILED',
  RETURNED_TO_MERCHANT: 'RETURNING',
  CUSTOMER_COLLECTED: 'COLLECTED',
  CANCELLED: 'CANCELLED',
  CUSTOMER_CANCELLED: 'CANCELLED',
  MERCHANT_REJECTED: 'CANCELLED',
  DISPUTED: 'DISPUTED',
  HELD_FOR_INVESTIGATION: 'DISPUTED',
};

/**
 * Looked up by stage, not by order state. Stages such as COLLECTED, CANCELLED and RETURNING have
 * no timer, so a lookup must allow for undefined.
 */
interface Timer {
  /** What is due, and how many minutes after the stage began. */
  due: string;
  /**
   * Counted from the start of the stage, not of the order. With 0, as for DELIVERY_FAILED, the
   * stage is late from its first moment; AT_PUDO has 24 * 60 = 1440, a full day.
   */
  minutes: number;
  /** What is wrong once that has passed. */
  late: string;
  /**
   * Applies once the time has passed. The timers use CRITICAL for a failed delivery and for a
   * dispute, and BREACHED for the rest.
   */
  severity: FulfilmentPriority;
  /**
   * An instruction to the staff member, so it starts with a verb.
   */
  next_action: string;
  /**
   * Names what ends the wait, be it an event such as the pickup PIN or a place to work in such as
   * Dispatch.
   */
  resolve_via: string;
}

/** The timers of the stages in which somebody is waited for. */
export const TIMERS: Record<string, Timer> = {
  AWAITING_PAYMENT: {
    due: 'Payment',
    minutes: 15,
    late: 'The customer has not paid',
    severity: 'BREACHED',
    next_action: 'Ask the customer whether they need help to pay',
    resolve_via: 'the payment',
  },
  AWAITING_SHOP_OPENING: {
    due: 'Shop opens',
    minutes: 50,
    late: 'The shop has not opened',
    severity: 'BREACHED',
    next_action: 'Ask the merchant when they open',
    resolve_via: 'the merchant opening the shop',
  },
  AWAITING_ACCEPTANCE: {
    due: 'Merchant accepts',
    minutes: 10,
    late: 'The merchant has not accepted',
    severity: 'BREACHED',
    next_action: 'Call the merchant',
    resolve_via: 'the merchant accepting or refusing the order',
  },
  PREPARING: {
    due: 'Ready',
    minutes: 20,
    late: 'The order is not ready in time',
    severity: 'BREACHED',
    next_action: 'Ask the merchant for a new time',
    resolve_via: 'the merchant marking the order ready',
  },
  READY_AWAITING_RIDER: {
    due: 'Delivery partner found',
    minutes: 44,
    late: 'No delivery partner has accepted',
    severity: 'BREACHED',
    next_action: 'Assign a delivery partner by hand',
    resolve_via: 'Dispatch',
  },
  AWAITING_PICKUP: {
    due: 'Pickup',
    minutes: MINUTES_TO_PICKUP,
    late: 'The pickup is overdue',
    severity: 'BREACHED',
    next_action: 'Call the delivery partner, then give more time or redispatch',
    resolve_via: 'the pickup PIN',
  },
  IN_TRANSIT: {
    due: 'Delivery',
    minutes: 25,
    late: 'The delivery is late',
    severity: 'BREACHED',
    next_action: 'Tell the customer the new time',
    resolve_via: 'the delivery PIN',
  },
  AT_PUDO: {
    due: 'Collection',
    minutes: 24 * 60,
    late: 'The customer has not collected the order',
    severity: 'BREACHED',
    next_action: 'Remind the customer',
    resolve_via: 'the PUDO point handing it out',
  },
  DELIVERY_FAILED: {
    due: 'New delivery time',
    minutes: 0,
    late: 'The delivery failed',
    severity: 'CRITICAL',
    next_action: 'Agree with the customer on another time',
    resolve_via: 'Logistics',
  },
  DISPUTED: {
    due: 'First answer',
    minutes: 120,
    late: 'The complaint has no answer',
    severity: 'CRITICAL',
    next_action: 'Open the complaint',
    resolve_via: 'Order complaints',
  },
};

/** Who looks after an order, since how many minutes, and how they came to. */
export const OWNERS: Record<string, { by: PersonId; minutesAgo: number; reason: string }> = {
  'order-00001002': { by: 'fulfilment-officer', minutesAgo: 30, reason: 'AUTO_ASSIGNED' },
  'order-00001003': { by: 'support-officer', minutesAgo: 70, reason: 'CLAIMED' },
  'order-00001005': { by: 'fulfilment-officer', minutesAgo: 55, reason: 'SHIFT_HANDOVER' },
  'order-00001042': { by: 'city-manager', minutesAgo: 90, reason: 'CLAIMED' },
  'order-00001017': { by: 'fulfilment-officer', minutesAgo: 120, reason: 'CLAIMED' },
};

/**
 * The API's two timestamps are left out and minutesAgo stands in for the moment of handing over.
 * It must match the entry in OWNERS: order-00001005 has 55 minutes in both, and the reason there
 * is SHIFT_HANDOVER. Here from and to are display names, while OWNERS holds person ids, so
 * renaming a person means changing this text too.
 */
export const HANDED_OVER: Record<
  string,
  Omit<FulfilmentShiftHandover, 'created_at' | 'acknowledged_at'> & { minutesAgo: number }
> = {
  'order-00001005': {
    handover_id: 'shift-handover-1',
    from: 'Esther Achieng',
    to: 'Sarah Nansubuga',
    minutesAgo: 55,
    unresolved_issues: 'The customer was not at home and does not answer.',
    contacts_attempted: 'Three calls, one message',
    decisions: 'No refund before a second attempt',
    deadlines: '',
    next_action: 'Call again after work, then agree on another time.',
  },
};

/**
 * An order can have several notes, hence the list; an order without notes has no key, and looking
 * it up gives undefined. The one note is 60 minutes old, so it was written 5 minutes before the
 * handover of the same order.
 */
export const NOTES: Record<string, { by: PersonId; minutesAgo: number; body: string }[]> = {
  'order-00001005': [
    { by: 'support-officer', minutesAgo: 60, body: 'The gate is on the side of the school.' },
  ],
};

/**
 * Nobody listed here owns an order in OWNERS; keep it that way when adding people to either.
 */
export const OFF_DUTY: PersonId[] = ['ceo', 'country-ceo', 'admin'];

export const MOST_ORDERS = 6;

/** The service's recurring jobs, with what went wrong lately. */
export const JOBS = [
  { job: 'acceptance-reminders', critical: true, silent_minutes: 1 },
  { job: 'pickup-timers', critical: true, silent_minutes: 1 },
  { job: 'daily-report', critical: false, silent_minutes: 310 },
];
