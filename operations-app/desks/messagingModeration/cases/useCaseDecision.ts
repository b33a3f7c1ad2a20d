import {
  applyMessagingRestriction,
  liftMessagingRestriction,
  resolveModerationFlag,
} from '../../../api/messagingModeration/commerceProtection';
import type { StillSo } from '../../../api/request';
import { type Decided, useDecision } from '../../../desk-kit/decide/useDecision';
import type { Reason } from '../../../desk-kit/decide/useReason';
import type { Sending } from '../../../desk-kit/write/useWrite';
import { moderationCase } from '../queries';
import { type CaseDecision, restrictionRequest, type SeenCase, seenOf } from './caseRules';

/** A decision with its reason as it was typed when the worker chose it. */
type ReasonedDecision = CaseDecision & { reason: string };

function send(
  { choice, seen }: Decided<SeenCase, ReasonedDecision>,
  { still }: Sending<StillSo>,
): Promise<unknown> {
  const { flagId, version, restriction } = seen;
  const { reason } = choice;
  switch (choice.action) {
    case 'restrict':
      return applyMessagingRestriction(flagId, { ...restrictionRequest(seen, choice), reason });
    case 'lift':
      // Without a restriction Confirm is held.
      return liftMessagingRestriction(restriction?.restriction_id ?? '', reason, still);
    case 'resolve':
      return resolveModerationFlag(flagId, {
        decision: choice.decision,
        reason,
        expectedVersion: version,
      });
  }
}

const DONE: Readonly<Record<CaseDecision['action'], string>> = {
  restrict: 'The restriction applies now.',
  lift: 'The restriction is lifted.',
  resolve: 'The case is closed.',
};

export const useCaseDecision = (flagId: string, reason: Reason) =>
  useDecision({
    form: reason,
    read: moderationCase(flagId),
    see: (data, _choice: ReasonedDecision) => seenOf(data),
    send,
    done: (_answer, { choice }) => DONE[choice.action],
    closes: 'succeeded',
    refresh: [['moderation-flag', flagId], 'moderation-flags'],
  });
