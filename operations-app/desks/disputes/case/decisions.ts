import type { ButtonVariant } from '@vemora/ui';
import {
  type DisputeCase,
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

/** What a decision on a complaint rests on. */
export const reviewedComplaint = ({ state, claim, evidence, workspace }: DisputeCase) => ({
  state,
  claim,
  evidence,
  refunds: workspace.lines.flatMap(({ refunds }) =>
    refunds.map(({ refund_id, amount, status }) => ({ refund_id, amount, status })),
  ),
});
export type ReviewedComplaint = ReturnType<typeof reviewedComplaint>;

export function sendDecision(
  orderId: string,
  decision: DisputeDecision,
  why: Omit<DisputeEscalation, 'expectedState'>,
  { state, evidence }: ReviewedComplaint,
): Promise<unknown> {
  const details = { ...why, expectedState: state };
  if (decision === 'ESCALATE') return escalateDispute(orderId, details);
  const evidenceConsidered = evidence.map(({ evidence_id }) => evidence_id);
  return resolveDispute(orderId, decision, { ...details, evidenceConsidered });
}
