/** Who reads about an order; "public" speaks of the customer in the third person. */
export type OrderAudience = 'customer' | 'merchant' | 'staff' | 'public';

/**
 * Codes, not words to show: `PARTY_NAMES` has the words for each audience. It is a full record
 * over this type, so a party added here doesn't compile until it has a name for all four
 * audiences. VEMORA, for instance, reads "Operations" to staff and "Vemora" to the others.
 */
export type Party = 'MERCHANT' | 'CUSTOMER' | 'DELIVERY' | 'VEMORA';

/**
 * What is known of one state: its words for each audience, its place on the journey and whom it
 * waits for. In `ORDER_STATES` no entry has both a `step` and `exception`, and RESOLVED_RELEASE
 * has neither. `waitingOn` goes with either: PREPARING waits at step 2, DISPUTED waits as an
 * exception. The table is keyed by plain strings, so the compiler doesn't notice a state that has
 * no entry.
 */
export interface OrderState {
  /**
   * These words also serve the public where `public` is absent, so changing them can change what
   * the public reads. CUSTOMER_CANCELLED says "Cancelled by you" here and therefore brings its own
   * "Cancelled by the customer" for the public.
   */
  customer: string;
  /**
   * These words also serve staff where `staff` is absent. RETURNED_TO_MERCHANT says "Returned to
   * you" here, which would be wrong for staff, so it has words for them; READY has none, and staff
   * read "Ready". Two states may share their words: NEW and MERCHANT_NOTIFIED are both "New" to a
   * merchant, while staff can tell them apart.
   */
  merchant: string;
  /** The merchant's words where absent. */
  staff?: string;
  /** The customer's words where absent. */
  public?: string;
  /** How far the order has come on its normal journey: a place in `ORDER_STEPS`. */
  step?: number;
  /**
   * Who has to act next; absent where the table names nobody, as for COMPLETE or CANCELLED.
   * READY_FOR_PICKUP has CUSTOMER, which `PARTY_NAMES` turns into "you" for the customer and "the
   * customer" for the merchant.
   */
  waitingOn?: Party;
  /** The order is off its normal journey. */
  exception?: true;
}

/**
 * The order counts: `step` in `ORDER_STATES` is an index into this list, so a step put in or taken
 * out shifts the meaning of the numbers after it. PREPARING has 2, "Being prepared", and COMPLETE
 * has 5, the last. Several states can share a place, as PICKED_UP and OUT_FOR_DELIVERY do with 3.
 * The names must differ from each other, because `StatusLine` finds a step's place by its name and
 * uses the name as its key. It lays the six out as two halves of three.
 */
export const ORDER_STEPS = [
  'Order placed',
  'Merchant confirmed',
  'Being prepared',
  'On its way or ready',
  'Delivered',
  'Complete',
] as const;

/** Every state that the service gives an order. */
export const ORDER_STATES: Record<string, OrderState> = {
  NEW: { customer: 'Placed', merchant: 'New', staff: 'Placed', step: 0 },
  MERCHANT_NOTIFIED: {
    customer: 'Sent to the merchant',
    merchant: 'New',
    staff: 'Sent to the merchant',
    step: 0,
    waitingOn: 'MERCHANT',
  },
  MERCHANT_ACCEPTED: {
    customer: 'Accepted by the merchant',
    merchant: 'Accepted',
    staff: 'Accepted by the merchant',
    step: 1,
    waitingOn: 'MERCHANT',
  },
  MERCHANT_REJECTED: {
    customer: 'Declined by the merchant',
    merchant: 'Rejected',
    staff: 'Rejected by the merchant',
    exception: true,
  },
  PREPARING: {
    customer: 'Being prepared',
    merchant: 'Packing',
    staff: 'Being packed',
    step: 2,
    waitingOn: 'MERCHANT',
  },
  READY: { customer: 'Ready', merchant: 'Ready', step: 2 },
  READY_FOR_PICKUP: {
    customer: 'Ready for pickup',
    merchant: 'Ready for pickup',
    step: 3,
    waitingOn: 'CUSTOMER',
  },
  AWAITING_RIDER_ASSIGNMENT: {
    customer: 'Finding a Delivery Partner',
    merchant: 'Finding a Delivery Partner',
    step: 3,
    waitingOn: 'VEMORA',
  },
  RIDER_ASSIGNED: {
    customer: 'Delivery Partner assigned',
    merchant: 'Delivery Partner assigned',
    step: 3,
    waitingOn: 'DELIVERY',
  },
  PICKED_UP: { customer: 'Picked up', merchant: 'Picked up', step: 3, waitingOn: 'DELIVERY' },
  OUT_FOR_DELIVERY: {
    customer: 'Out for delivery',
    merchant: 'Out for delivery',
    step: 3,
    waitingOn: 'DELIVERY',
  },
  CUSTOMER_COLLECTED: {
    customer: 'Collected',
    merchant: 'Collected',
    staff: 'Collected by the customer',
    step: 4,
  },
  MARKED_DELIVERED: {
    customer: 'At your door: give your delivery PIN',
    merchant: 'Awaiting customer PIN',
    staff: 'Marked delivered, PIN not confirmed',
    step: 4,
  },
  CUSTOMER_CONFIRMATION_PENDING: {
    customer: 'Confirm you received it',
    merchant: 'Awaiting customer confirmation',
    public: 'Waiting for the customer to confirm',
    step: 4,
    waitingOn: 'CUSTOMER',
  },
  CUSTOMER_CONFIRMED: {
    customer: 'Received',
    merchant: 'Confirmed by customer',
    staff: 'Confirmed by the customer',
    step: 4,
  },
  SETTLEMENT_ELIGIBLE: {
    customer: 'Completed',
    merchant: 'Settled',
    staff: 'Ready for settlement',
    step: 4,
  },
  PARTIALLY_FULFILLED: { customer: 'Partly delivered', merchant: 'Partly fulfilled', step: 4 },
  COMPLETE: { customer: 'Completed', merchant: 'Complete', step: 5 },
  ITEM_UNAVAILABLE: {
    customer: 'Item unavailable',
    merchant: 'Item unavailable',
    exception: true,
  },
  SUBSTITUTION_OFFERED: {
    customer: 'Substitute offered',
    merchant: 'Substitute offered',
    waitingOn: 'CUSTOMER',
    exception: true,
  },
  CUSTOMER_CANCELLED: {
    customer: 'Cancelled by you',
    merchant: 'Cancelled by customer',
    staff: 'Cancelled by the customer',
    public: 'Cancelled by the customer',
    exception: true,
  },
  CANCELLED: { customer: 'Cancelled', merchant: 'Cancelled', exception: true },
  DELIVERY_FAILED: { customer: 'Delivery failed', merchant: 'Delivery failed', exception: true },
  RETURNED_TO_MERCHANT: {
    customer: 'Returned to the merchant',
    merchant: 'Returned to you',
    staff: 'Returned to the merchant',
    exception: true,
  },
  REDELIVERY_SCHEDULED: {
    customer: 'Redelivery scheduled',
    merchant: 'Redelivery scheduled',
    waitingOn: 'DELIVERY',
    exception: true,
  },
  DISPUTED: {
    customer: 'In dispute',
    merchant: 'Disputed',
    staff: 'In dispute',
    waitingOn: 'VEMORA',
    exception: true,
  },
  HELD_FOR_INVESTIGATION: {
    customer: 'Under review',
    merchant: 'Under review',
    staff: 'Held for investigation',
    waitingOn: 'VEMORA',
    exception: true,
  },
  // Neither on the journey nor off it: the money went where it was meant to go.
  RESOLVED_RELEASE: {
    customer: 'Resolved',
    merchant: 'Resolved, paid to you',
    staff: 'Resolved, paid to the merchant',
  },
  RESOLVED_REFUND: {
    customer: 'Refunded',
    merchant: 'Resolved, refunded',
    staff: 'Resolved, refunded to the customer',
    exception: true,
  },
};

/** Whom an order waits for, as each audience reads it. */
export const PARTY_NAMES: Record<Party, Record<OrderAudience, string>> = {
  MERCHANT: {
    customer: 'the merchant',
    merchant: 'you',
    staff: 'the merchant',
    public: 'the merchant',
  },
  CUSTOMER: {
    customer: 'you',
    merchant: 'the customer',
    staff: 'the customer',
    public: 'the customer',
  },
  DELIVERY: {
    customer: 'the Delivery Partner',
    merchant: 'the Delivery Partner',
    staff: 'the Delivery Partner',
    public: 'the Delivery Partner',
  },
  VEMORA: { customer: 'Vemora', merchant: 'Vemora', staff: 'Operations', public: 'Vemora' },
};
