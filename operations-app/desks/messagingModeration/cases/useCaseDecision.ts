import {
  applyMessagingRestriction,
  liftMessagingRestriction,
  resolveModerationFlag,
} from '../../../api/messagingModeration/commerceProtection';
import { type Decided, useDecision } from '../../../desk-kit/decide/useDecision';
import { moderationCase } from '../queries';
import { type CaseDecision, restrictionRequest, type SeenCase, seenOf } from './caseRules';

/** A decision with its reason as it was typed when the worker chose it. */
export type ReasonedDecision = CaseDecision & { reason: string };

function send({ choice, seen }: Decided<SeenCase, ReasonedDecision>): Promise<unknown> {
  const { flagId, version, restrictionId } = seen;
  const { reason } = choice;
  switch (choice.action) {
    case 'restrict':
      return applyMessagingRestriction(flagId, { ...restrictionRequest(seen, choice), reason });
    case 'lift':
      // Without a restriction Confirm is held.
      return liftMessagingRestriction(restrictionId ?? '', reason);
    case 'resolve':
      return resolveModerationFlag(flagId, {
        decision: choice.decision,
        reason,
        expectedVersion: version,
      });
  }
}

export const useCaseDecision = (flagId: string) =>
  useDecision({
    read: moderationCase(flagId),
    see: (data, _choice: ReasonedDecision) => seenOf(data),
    send,
    closes: 'succeeded',
    refresh: [['moderation-flag', flagId], 'moderation-flags'],
  });
