import { type UseQueryResult, useQueryClient } from '@tanstack/react-query';
import { useEffect } from 'react';
import type { DispatchBoardRow } from '../../../api/dispatch/dispatch';
import type { AssignmentCandidates } from '../../../api/dispatch/riderAssignment';
import { sameDispatchReview } from '../../../desk-kit/decide/reviewChecks';
import { refreshFamilies } from '../../../desk-kit/write/refreshFamilies';

/**
 * Reads the board again when the candidates tell that the delivery has moved on. A delivery from another tab
 * is looked up only once, and could otherwise never be assigned again.
 */
export function useBoardInStep(
  row: DispatchBoardRow,
  { data, dataUpdatedAt }: UseQueryResult<AssignmentCandidates>,
) {
  const queries = useQueryClient();
  const inStep = !data || sameDispatchReview(data.state_entered_at, data, row);
  const movedBy = inStep ? undefined : dataUpdatedAt;
  useEffect(() => {
    if (movedBy) refreshFamilies(queries, ['dispatch-board']);
  }, [movedBy, queries]);
}
