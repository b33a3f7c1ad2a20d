import type { ButtonVariant } from '@vemora/ui';
import {
  type DisputeDecision,
  type DisputeEscalation,
  escalateDispute,
  resolveDispute,
} from '../../../api/disputes/disputes';

interface Decision {
  title: string;
  confirmLabel: string;
  confirmVariant: ButtonVariant;
  /** What follows from it. */
  effect: string;
  done: string;
}

export const DECISIONS: Record<DisputeDecision, Decision> = {
  ESCALATE: {
    title: 'Escalate this dispute?',
    confirmLabel: 'Escalate',
    confirmVariant: 'primary',
    effect: 'The order is held for investigation.',
    done: 'Escalated to investigation.',
  },
  RELEASE: {
    title: 'Resolve as release?',
    confirmLabel: 'Resolve',
    confirmVariant: 'primary',
    effect: 'The hold ends and the merchant is settled. This cannot be undone here.',
    done: 'Resolved as release. Settlement to the merchant is posted.',
  },
  REFUND: {
    title: 'Resolve as refund?',
    confirmLabel: 'Resolve',
    confirmVariant: 'danger',
    effect:
      'The refund decision is recorded. No money moves until Finance approves the refund request.',
    done: 'Resolved as refund. Money moves only when Finance approves the refund request below.',
  },
};

/** @param evidenceConsidered Only counts where the complaint is settled. */
export const sendDecision = (
  orderId: string,
  decision: DisputeDecision,
  details: DisputeEscalation,
  evidenceConsidered: string[],
) =>
  decision === 'ESCALATE'
    ? escalateDispute(orderId, details)
    : resolveDispute(orderId, decision, { ...details, evidenceConsidered });
