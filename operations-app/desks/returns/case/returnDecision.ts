import type { ItemReturnCase } from '../../../api/returns/itemReturns';
import { decideItemReturn, type ReturnDecision } from '../../../api/returns/itemReturns';
import { sameReturnReview } from '../../../desk-kit/decide/reviewChecks';
import { itemReturn } from '../queries';

/** What the worker chose, with the reason as it stood then. */
export type DecisionChoice = Pick<ReturnDecision, 'decision' | 'reason'>;

type Seen = Pick<ReturnDecision, 'evidenceConsidered'> & { version: number };

export const DECISIONS = {
  PAY_BACK: {
    label: 'Pay Back',
    variant: 'primary',
    title: 'Approve pay back?',
    effect: 'Makes the refund available to the customer.',
    done: 'Pay back approved.',
  },
  NO_PAY_BACK: {
    label: 'No Pay Back',
    variant: 'danger',
    title: 'Decline pay back?',
    effect: 'The item is returned to the customer for collection.',
    done: 'Pay back declined.',
  },
} as const;

/** The final decision on a return, held to the evidence and the version that the worker saw. */
export const returnDecision = (caseId: string) => ({
  read: itemReturn(caseId),
  see: ({ version, evidence }: ItemReturnCase): Seen => ({
    version,
    evidenceConsidered: evidence.map(({ evidence_id }) => evidence_id),
  }),
  stillSo: sameReturnReview,
  send: ({ choice, seen }: { choice: DecisionChoice; seen: Seen }) =>
    decideItemReturn(caseId, {
      ...choice,
      expectedVersion: seen.version,
      evidenceConsidered: seen.evidenceConsidered,
    }),
  done: (_answer: unknown, { choice }: { choice: DecisionChoice }) =>
    DECISIONS[choice.decision].done,
  // It stays open with what the service says, and with its button held if the return has moved on.
  closes: 'succeeded' as const,
});
