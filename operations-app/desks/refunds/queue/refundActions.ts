import { type ButtonVariant, formatUgx } from '@vemora/ui';
import {
  approveRefund,
  confirmFullRefund,
  type RefundQueueItem,
  rejectFullRefund,
  rejectRefund,
  requestFullRefund,
} from '../../../api/refunds/refunds';
import type { StillSo } from '../../../api/request';
import {
  type RefundDecisionMode,
  refundDecisionMode,
} from '../../../desk-kit/approval/approvalRules';
import type { DecisionWords } from '../../../desk-kit/decide/DecisionDialog';

/** What a decision on a waiting refund rests on. */
export interface ReviewedRefund {
  version: number;
  amount: string;
  /** Of the open request for a second approval. */
  approvalId: string | null;
  mode: RefundDecisionMode;
  fee: RefundQueueItem['fee'];
}

export const reviewedRefund = (refund: RefundQueueItem): ReviewedRefund => ({
  version: refund.version,
  amount: refund.amount,
  approvalId: refund.full_refund_second_approval?.pending?.approval_id ?? null,
  mode: refundDecisionMode(refund),
  fee: refund.fee,
});

interface RefundAction {
  words: (refund: RefundQueueItem) => DecisionWords;
  /** The worker must say why. */
  asksWhy?: true;
  /** It leads to a payout, so it waits until the provider's fee is known. */
  needsFee?: true;
  send: (refundId: string, seen: ReviewedRefund, note: string, still: StillSo) => Promise<unknown>;
  /** What has become of the refund after a success. */
  done: string;
  failed: string;
}

const approvalText = ({ amount, fee }: RefundQueueItem): string => {
  const less = fee?.status === 'COVERED' ? `, less the ${formatUgx(fee.fee)} transaction fee` : '';
  return `${formatUgx(amount)} goes back to the customer${less}. This is recorded with your name and cannot be undone.`;
};

export const REFUND_ACTIONS = {
  approve: {
    words: (refund) => ({
      title: 'Approve this refund?',
      body: approvalText(refund),
      confirmLabel: 'Approve refund',
    }),
    needsFee: true,
    send: (refundId, _seen, _note, still) => approveRefund(refundId, still),
    done: 'approved (money not yet confirmed as returned)',
    failed: 'Could not approve this refund.',
  },
  reject: {
    words: () => ({
      title: 'Reject this refund?',
      body: 'The customer is not refunded. This is recorded with your name.',
      confirmLabel: 'Reject refund',
      confirmVariant: 'danger',
    }),
    send: (refundId, _seen, _note, still) => rejectRefund(refundId, still),
    done: 'rejected',
    failed: 'Could not reject this refund.',
  },
  'ask-second': {
    words: () => ({
      title: 'Ask a second Finance worker?',
      body: 'Nothing is paid yet. A different Finance worker must give the second approval. Say why the full amount is right.',
      confirmLabel: 'Send request',
    }),
    asksWhy: true,
    needsFee: true,
    send: (refundId, { version }, note) => requestFullRefund(refundId, note, version),
    done: 'sent to a second Finance worker',
    failed: 'Could not ask a second person about this refund.',
  },
  'confirm-second': {
    words: (refund) => ({
      title: 'Give the second approval?',
      body: approvalText(refund),
      confirmLabel: 'Approve refund',
    }),
    needsFee: true,
    send: (refundId, { approvalId }) => confirmFullRefund(refundId, approvalId ?? ''),
    done: 'approved with your second approval (money not yet confirmed as returned)',
    failed: 'Could not give this refund its second approval.',
  },
  'reject-second': {
    words: () => ({
      title: 'Close this request?',
      body: 'Nothing is paid; the refund stays waiting. Say why.',
      confirmLabel: 'Close request',
      confirmVariant: 'danger',
    }),
    asksWhy: true,
    send: (refundId, { approvalId }, note) => rejectFullRefund(refundId, note, approvalId ?? ''),
    done: 'second-approval request closed',
    failed: 'Could not close the request for this refund.',
  },
} satisfies Record<string, RefundAction>;

export type RefundActionKey = keyof typeof REFUND_ACTIONS;

export const actionOf = (key: RefundActionKey): RefundAction => REFUND_ACTIONS[key];

interface Offer {
  label: string;
  variant?: ButtonVariant;
  action: RefundActionKey;
}

const REJECT: Offer = { label: 'Reject', variant: 'danger', action: 'reject' };

/** The decisions that a worker can take, by how the refund stands. */
export const OFFERS: Readonly<Record<RefundDecisionMode, readonly Offer[]>> = {
  direct: [{ label: 'Approve', action: 'approve' }, REJECT],
  request: [{ label: 'Ask a second person', action: 'ask-second' }, REJECT],
  withdraw: [{ label: 'Withdraw request', variant: 'secondary', action: 'reject-second' }],
  confirm: [
    { label: 'Give second approval', action: 'confirm-second' },
    { label: 'Refuse request', variant: 'secondary', action: 'reject-second' },
  ],
  processing: [],
};

/** Whoever recorded a counter refund doesn't approve it. */
export const isOwnRecord = (refund: RefundQueueItem): boolean =>
  refund.kind === 'COUNTER' && refund.requires_second_approval && refund.recorded_by_me;

export const isBlocked = (refund: RefundQueueItem, action: RefundActionKey): boolean =>
  (actionOf(action).needsFee === true && refund.fee?.status === 'MISSING') ||
  (action === 'approve' && isOwnRecord(refund));
