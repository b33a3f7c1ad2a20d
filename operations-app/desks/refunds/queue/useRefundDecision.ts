import type { RefundQueueItem } from '../../../api/refunds/refunds';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { useReason } from '../../../desk-kit/decide/useReason';
import { orDoubt } from '../../../desk-kit/outcome/failureWords';
import { lastSix } from '../../../desk-kit/words';
import { refundQueue } from '../queries';
import { showsRefunds } from '../shared/showsRefunds';
import {
  actionOf,
  type RefundActionKey,
  type ReviewedRefund,
  reviewedRefund,
} from './refundActions';
import { orderName } from './refundWords';

export interface RefundChoice {
  /** As it was reviewed: while the queue is read again, no row shows. */
  refund: RefundQueueItem;
  action: RefundActionKey;
}

/** The decisions on the waiting refunds, each held to the row that the worker saw. */
export function useRefundDecision() {
  const reason = useReason(5);
  const doneWords = (_: unknown, { choice }: { choice: RefundChoice }) =>
    `Refund ${lastSix(choice.refund.refund_id)} ${actionOf(choice.action).done}.`;
  const decision = useDecision({
    read: refundQueue,
    see: (rows, { refund }: RefundChoice) => {
      const now = rows.find(({ refund_id }) => refund_id === refund.refund_id);
      return now && reviewedRefund(now);
    },
    send: (
      { choice: { refund, action }, seen }: { choice: RefundChoice; seen: ReviewedRefund },
      { still },
    ) => actionOf(action).send(refund.refund_id, seen, reason.typed, still),
    done: doneWords,
    requested: doneWords,
    failed: (error, { choice }) => orDoubt(actionOf(choice.action).failed)(error),
    refresh: showsRefunds,
    of: ({ choice }) => ({ id: choice.refund.refund_id, name: orderName(choice.refund) }),
  });
  return { decision, reason };
}
