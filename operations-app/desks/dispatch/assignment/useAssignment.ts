import { useState } from 'react';
import type { DispatchBoardRow } from '../../../api/dispatch/dispatch';
import {
  type AssignmentConflict,
  assignRiderToGroup,
  reassignRiderOnGroup,
} from '../../../api/dispatch/riderAssignment';
import type { ReleaseReason } from '../../../api/vocabulary';
import { sameDispatchReview } from '../../../desk-kit/decide/reviewChecks';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { useReason } from '../../../desk-kit/decide/useReason';
import { asAtPress } from '../../../desk-kit/form/asAtPress';
import { useForm } from '../../../desk-kit/form/useForm';
import { fallbackOrDoubt } from '../../../desk-kit/outcome/failureWords';
import { OPERATIONAL_VIEW_KEYS } from '../../../desk-kit/write/operationalViews';
import { assignmentCandidates } from '../queries';
import { ASSIGNMENT_MODES, type AssignmentMode } from './assignmentWords';
import type { Candidate } from './candidateWords';
import { conflictsOf } from './conflictsOf';

const notAssigned = fallbackOrDoubt('Could not assign the delivery partner.');
const nameOf = ({ name }: Candidate) => name || 'The delivery partner';

/**
 * The assignment of a delivery partner whom the worker chose. The service refuses one that breaks a rule;
 * the dialog then shows the conflicts, and asks for a second worker's confirmation instead.
 */
export function useAssignment(delivery: DispatchBoardRow, mode: AssignmentMode) {
  const { fulfillment_group_id: groupId } = delivery;
  const [conflicts, setConflicts] = useState<AssignmentConflict[]>([]);
  const form = useForm(
    {
      reasonCode: ASSIGNMENT_MODES[mode].reason as string,
      releaseReason: 'REBALANCING' as ReleaseReason,
    },
    { once: true },
  );
  const { reasonCode, releaseReason } = form.values;
  const mustSayWhy = [reasonCode, releaseReason].includes('OTHER') || conflicts.length > 0;
  const note = useReason(mustSayWhy ? 1 : 0);
  const decision = useDecision({
    form: asAtPress(form),
    read: assignmentCandidates(groupId),
    see: ({ state_entered_at }) => state_entered_at,
    stillSo: (enteredAt, candidates) => sameDispatchReview(enteredAt, candidates, delivery),
    send: async ({ choice, seen }: { choice: Candidate; seen: string }) => {
      const assignment = {
        riderId: choice.rider_id,
        reasonCode: form.values.reasonCode,
        note: note.trimmed || undefined,
        expectedStateEnteredAt: seen,
        acknowledgeConflicts: conflicts.length > 0,
      };
      try {
        return await (mode === 'assign'
          ? assignRiderToGroup(groupId, assignment)
          : reassignRiderOnGroup(groupId, {
              ...assignment,
              releaseReasonCode: form.values.releaseReason,
            }));
      } catch (failure) {
        setConflicts(conflictsOf(failure));
        throw failure;
      }
    },
    closes: (failure) => conflictsOf(failure).length === 0,
    done: (_answer, { choice }) =>
      `${nameOf(choice)} is now assigned. The delivery partner is alerted in the Delivery Partners app.`,
    requested: (_answer, { choice }) =>
      `Requested, not assigned yet. ${nameOf(choice)} is assigned only after a different Dispatch worker gives the second confirmation.`,
    // The dialog shows the conflicts themselves.
    failed: (failure) => (conflictsOf(failure).length ? '' : notAssigned(failure)),
    refresh: OPERATIONAL_VIEW_KEYS,
  });
  return {
    ...decision,
    form,
    note,
    mustSayWhy,
    conflicts,
    choose: (candidate: Candidate) => {
      // Each choice begins with the usual reasons and an empty note.
      form.reset();
      note.clear();
      setConflicts([]);
      decision.open(candidate);
    },
  };
}

export type Assignment = ReturnType<typeof useAssignment>;
