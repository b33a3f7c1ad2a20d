import type { DisputeCase, DisputeEvidence } from '../../../api/disputes/disputes';
import { codeLabels } from '../../../desk-kit/words';

type ChecklistStatus = DisputeCase['checklist'][number]['status'];

export const CHECKLIST_STATUS_TONES = {
  AVAILABLE: 'healthy',
  UNAVAILABLE: 'alert',
  PENDING: 'neutral',
  NOT_APPLICABLE: 'neutral',
} as const satisfies Record<ChecklistStatus, string>;

export const CHECKLIST_STATUS_LABELS: Record<ChecklistStatus, string> = {
  AVAILABLE: 'Available',
  UNAVAILABLE: 'Not recorded',
  PENDING: 'Not received yet',
  NOT_APPLICABLE: 'Not applicable',
};

const DISPUTE_REASON_LABELS = {
  NEEDS_INVESTIGATION: 'Needs investigation',
  AWAITING_MERCHANT_RESPONSE: 'Waiting for the merchant',
  FINANCIAL_COMPLEXITY: 'Financial complexity',
  POSSIBLE_FRAUD: 'Possible fraud (investigate, do not presume)',
  CLAIM_NOT_SUPPORTED: 'Claim not supported by the records',
  INSUFFICIENT_EVIDENCE: 'Insufficient evidence',
  RESOLVED_WITH_CUSTOMER: 'Resolved with the customer',
  MISSING_ITEM_CONFIRMED: 'Missing item confirmed',
  WRONG_ITEM_CONFIRMED: 'Wrong item confirmed',
  DAMAGED_ITEM_CONFIRMED: 'Damaged item confirmed',
  DELIVERY_FAILURE: 'Delivery failure',
  MERCHANT_RESPONSIBILITY: 'Merchant responsibility',
  RIDER_RESPONSIBILITY: 'Delivery Partner responsibility',
  OTHER: 'Other (say why)',
};

export const disputeReasonLabel = codeLabels(DISPUTE_REASON_LABELS, String);

const hasForeignLink = ({ external_link_only, has_attachment, can_open }: DisputeEvidence) =>
  external_link_only ?? (has_attachment && !can_open);

/** How an item came in, and where its file is. */
export const evidenceNotes = (item: DisputeEvidence): (string | false)[] => [
  item.via_message && 'sent as a chat message',
  item.can_open && `file held by Vemora (${item.file?.content_type ?? 'file'})`,
  hasForeignLink(item) &&
    'has an attachment link supplied by the submitter (not opened here: it is not a Vemora-stored file)',
];

export const evidenceText = ({ text, has_attachment }: DisputeEvidence): string =>
  text || (has_attachment ? '(attachment only)' : '(no content)');
