/** A complaint case as the sample data describes it. */
export interface DisputeCaseSeed {
  /**
   * The case's own number, such as 3001, is independent of the order's number, so the two must not
   * be derived from each other.
   */
  id: string;
  /** Order 1001 has the id "order-00001001". */
  order: number;
  type: string;
  /**
   * The WAITING_FOR_ values name whose turn it is. The status is not tied to the hours: a resolved
   * case still has a due time, so check the status before calling a case late.
   */
  status: string;
  /**
   * May be empty, as in the resolved case, so a reader of it must cope with no text.
   */
  says: string;
  /** Hours since it was opened, and until an answer is due; late below 0. */
  hours: [opened: number, due: number];
}

/**
 * The two hours add up to the time allowed for an answer: dispute-3001 has 5 + 43 = 48 hours,
 * dispute-3003 about food only 1 + 5 = 6. Dispute-3008 was opened 45 hours ago and is 9 hours
 * late, so it had 36. Orders 987 and 988 also have an entry in COMPLAINTS with a longer statement,
 * so change both together.
 */
export const DISPUTE_CASES: DisputeCaseSeed[] = [
  {
    id: 'dispute-3001',
    order: 987,
    type: 'WRONG_ITEM',
    status: 'OPENED',
    says: 'The box says size 40, but the sandals in it are size 37 and one strap is torn.',
    hours: [5, 43],
  },
  {
    id: 'dispute-3002',
    order: 988,
    type: 'PAYMENT_PROBLEM',
    status: 'WAITING_FOR_PAYMENT_PROVIDER',
    says: 'The money left my phone twice.',
    hours: [30, 18],
  },
  {
    id: 'dispute-3003',
    order: 1001,
    type: 'FOOD_QUALITY',
    status: 'OPENED',
    says: 'The eggs were cold and the chapati was burnt.',
    hours: [1, 5],
  },
  {
    id: 'dispute-3004',
    order: 921,
    type: 'ITEM_MISSING',
    status: 'WAITING_FOR_CUSTOMER',
    says: 'One item is missing from the bag.',
    hours: [160, 20],
  },
  {
    id: 'dispute-3005',
    order: 923,
    type: 'ITEM_DAMAGED',
    status: 'WAITING_FOR_MERCHANT',
    says: 'Half of the tomatoes were spoilt.',
    hours: [120, -4],
  },
  {
    id: 'dispute-3006',
    order: 925,
    type: 'LATE_DELIVERY',
    status: 'WAITING_FOR_PARTNER',
    says: 'It came three hours late and nobody called.',
    hours: [100, 30],
  },
  {
    id: 'dispute-3007',
    order: 926,
    type: 'NOT_RECEIVED',
    status: 'WAITING_FOR_LOGISTICS',
    says: 'The pickup point says that my parcel never arrived.',
    hours: [72, 6],
  },
  {
    id: 'dispute-3008',
    order: 928,
    type: 'ITEM_DAMAGED',
    status: 'ESCALATED',
    says: 'The paint ran out over everything else.',
    hours: [45, -9],
  },
  {
    id: 'dispute-3009',
    order: 924,
    type: 'WRONG_ITEM',
    status: 'RESOLVED',
    says: '',
    hours: [230, 1],
  },
];

/** Decisions on refunds of the past days. */
export const REFUND_DECISIONS = [
  {
    decision_id: 'refund-decision-1',
    refund_id: 'refund-00000931',
    order_id: 'order-00001020',
    amount: '14000',
    decision: 'REJECTED',
    reason_code: 'RETURN_WINDOW_EXPIRED',
    note: 'Asked for after 40 days',
  },
  {
    decision_id: 'refund-decision-2',
    refund_id: 'refund-00000932',
    order_id: 'order-00001021',
    amount: '58000',
    decision: 'APPROVED',
    reason_code: null,
    note: null,
  },
  {
    decision_id: 'refund-decision-3',
    refund_id: 'refund-00000933',
    order_id: 'order-00001022',
    amount: '6000',
    decision: 'FAILED',
    reason_code: null,
    note: 'The number can not receive money',
  },
  {
    decision_id: 'refund-decision-4',
    refund_id: 'refund-00000934',
    order_id: 'order-00001030',
    amount: '25000',
    decision: 'RECONCILIATION',
    reason_code: 'PAYMENT_RECONCILIATION_ISSUE',
    note: null,
  },
];

/**
 * REFUND_DECISIONS takes its reason codes from here, both for a rejected refund and for one in
 * RECONCILIATION. They are plain strings there, so renaming a code here would leave the old one
 * behind without a compile error.
 */
export const REFUND_REJECT_REASONS = [
  'RETURN_NOT_ELIGIBLE',
  'RETURN_WINDOW_EXPIRED',
  'PRODUCT_CONDITION_NOT_ELIGIBLE',
  'REQUIRED_COMPONENTS_MISSING',
  'RETURN_REASON_NOT_SUPPORTED',
  'DUPLICATE_REFUND_REQUEST',
  'REFUND_ALREADY_COMPLETED',
  'INSPECTION_FAILED',
  'INSUFFICIENT_EVIDENCE',
  'POLICY_REQUIREMENT_NOT_MET',
  'PAYMENT_RECONCILIATION_ISSUE',
];
