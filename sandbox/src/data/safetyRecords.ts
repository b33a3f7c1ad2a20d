/*
 * Supplies sample records about trust and safety: incidents, reported answers, suspicious
 * messages, messages sent, looks at private data, retention periods and merchant cancellations.
 * The first three come from functions that build new arrays on each call, so a caller can change
 * its copy without touching another's. The rest are constants shared by everybody who imports
 * them, and their times are worked out once, when the module loads.
 */
import type {
  AssistantAnswerReport,
  ConversationOpening,
  Incident,
  MerchantCancellations,
  PlatformMessage,
  RetentionPolicy,
  SensitiveRead,
  SuspiciousMessage,
} from '../../../operations-app/api/marketplaceTrust/safetyRecords';
import { DAY, timeAgo } from '../ago';

/**
 * A function, unlike the array of the same name in the station data, whose entries have other
 * fields. The category has to be read from its own field: incident-ai-2 is about a payment
 * provider in spite of its id.
 */
export const INCIDENTS = (): Incident[] => [
  {
    incident_id: 'incident-ai-1',
    severity: 'HIGH',
    category: 'AI_ANSWER',
    status: 'OPEN',
    summary: 'The assistant told a customer that cash on delivery is possible.',
  },
  {
    incident_id: 'incident-ai-2',
    severity: 'MEDIUM',
    category: 'PAYMENT_PROVIDER',
    status: 'INVESTIGATING',
    summary: 'Mobile Money confirmations came up to 20 minutes late this morning.',
  },
];

/**
 * The correction can be null, as in feedback-2, where the answer was reported without a better
 * one.
 */
export const ANSWER_REPORTS = (): AssistantAnswerReport[] => [
  {
    feedback_id: 'feedback-1',
    assistant_type: 'CUSTOMER',
    feedback_type: 'WRONG_INFORMATION',
    status: 'NEW',
    original_answer: 'You can return groceries within 30 days if the packaging is closed.',
    correction: 'Fresh food can only be returned on the day of delivery.',
  },
  {
    feedback_id: 'feedback-2',
    assistant_type: 'OPERATIONS',
    feedback_type: 'OUTDATED',
    status: 'NEW',
    original_answer: 'Kololo Pharmacy closes at 18:00.',
    correction: null,
  },
];

/**
 * The two samples cover both outcomes. The second quotes VX-20417, which is the reference of
 * communication-1 below, and so its result is REFERENCE_FOUND; change the two together. Its list
 * of signals is empty rather than missing.
 */
export const SUSPICIOUS_MESSAGES = (): SuspiciousMessage[] => [
  {
    report_id: 'suspicious-1',
    verification_result: 'NOT_SENT_BY_VEMORA',
    status: 'NEW',
    risk_signals: ['ASKS_FOR_PIN', 'UNKNOWN_LINK'],
    content:
      'VEMORA: your parcel is held. Send your Mobile Money PIN to 0772 000 000 to release it.',
  },
  {
    report_id: 'suspicious-2',
    verification_result: 'REFERENCE_FOUND',
    status: 'NEW',
    risk_signals: [],
    content: 'Your order VM-1003 is on its way. Reference VX-20417.',
  },
];

/**
 * The recipient is given in one of two ways, as a masked number or as a customer id, so a reader
 * can't count on either field. A queued message has no sending time yet, only the time it was
 * created.
 */
export const PLATFORM_MESSAGES: readonly PlatformMessage[] = [
  {
    communication_id: 'communication-1',
    verification_reference: 'VX-20417',
    channel: 'SMS',
    template_id: 'ORDER_ON_ITS_WAY',
    status: 'DELIVERED',
    recipient_masked: '+256 772 ••• 003',
    sent_at: timeAgo(140),
    created_at: timeAgo(141),
  },
  {
    communication_id: 'communication-2',
    verification_reference: 'VX-20418',
    channel: 'EMAIL',
    template_id: 'RECEIPT',
    status: 'QUEUED',
    recipient_id: 'customer-2',
    sent_at: null,
    created_at: timeAgo(12),
  },
];

/**
 * The actor is the one who looked, the resource the one whose data was seen.
 */
export const SENSITIVE_READS: readonly SensitiveRead[] = [
  {
    access_id: 'read-1',
    created_at: timeAgo(35),
    actor_type: 'OPERATOR',
    actor_id: 'support-officer',
    data_category: 'PHONE_NUMBER',
    resource_type: 'CUSTOMER',
    resource_id: 'customer-4',
    purpose: 'SUPPORT_CASE',
  },
  {
    access_id: 'read-2',
    created_at: timeAgo(2 * DAY),
    actor_type: 'OPERATOR',
    actor_id: 'finance-officer',
    data_category: 'PAYOUT_ACCOUNT',
    resource_type: 'MERCHANT',
    resource_id: 'merchant-7',
    purpose: 'PAYOUT_REVIEW',
  },
];

export const CONVERSATION_OPENINGS: readonly ConversationOpening[] = [
  {
    access_id: 'opening-1',
    created_at: timeAgo(300),
    accessed_by: 'risk-officer',
    purpose: 'COMMERCE_PROTECTION',
    reason: 'Reported for trade outside the platform',
  },
];

/**
 * Null means that no number of days is set. It must be told apart from a number before counting
 * back from today, since arithmetic would turn it into 0.
 */
export const RETENTION: readonly RetentionPolicy[] = [
  { assistant_type: 'CUSTOMER', retain_days: 180 },
  { assistant_type: 'OPERATIONS', retain_days: null },
];

/**
 * The refunds of one cancellation can differ: cancellation-2 has one that succeeded and one that
 * failed, and cancellation-3 has none. No single status therefore speaks for a whole cancellation.
 */
export const CANCELLATIONS: MerchantCancellations['cancellations'] = [
  {
    merchant_cancellation_id: 'cancellation-1',
    requested_at: timeAgo(190),
    merchant_id: 'merchant-3',
    reason: 'OUT_OF_STOCK',
    refunds: [{ status: 'PROCESSING' }],
  },
  {
    merchant_cancellation_id: 'cancellation-2',
    requested_at: timeAgo(DAY),
    merchant_id: 'merchant-3',
    reason: 'OUT_OF_STOCK',
    refunds: [{ status: 'SUCCEEDED' }, { status: 'FAILED' }],
  },
  {
    merchant_cancellation_id: 'cancellation-3',
    requested_at: timeAgo(3 * DAY),
    merchant_id: 'merchant-1',
    reason: 'KITCHEN_CLOSED',
    refunds: [],
  },
];
