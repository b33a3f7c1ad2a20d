import { type UseQueryResult, useQuery } from '@tanstack/react-query';
import type { DispatchBoard, DispatchBoardRow } from '../../../api/dispatch/dispatch';
import { useLast } from '../../../desk-kit/read/useLast';
import { deliveryOnBoard } from '../queries';

export interface SelectedDelivery {
  row: DispatchBoardRow;
  /** When the board was read; ages count from then. */
  readAt: number;
  /** The board can't be read now, so the delivery is as it was last seen. Nothing is assigned on that. */
  outdated: boolean;
}

const failed = ({ isError, isPaused }: UseQueryResult) => isError || isPaused;

/**
 * The delivery that is open: from the tab that is read, else from wherever it stands on the board. While
 * that can't be told it stays as it was, so that nothing half typed goes.
 */
export function useSelectedDelivery(
  groupId: string | undefined,
  board: UseQueryResult<DispatchBoard>,
): SelectedDelivery | undefined {
  const here = board.data?.rows.find(
    ({ fulfillment_group_id }) => fulfillment_group_id === groupId,
  );
  const elsewhere = useQuery({
    ...deliveryOnBoard(groupId ?? ''),
    enabled: groupId !== undefined && board.data !== undefined && !here,
  });
  const found = here ?? (elsewhere.data || undefined);
  const last = useLast(found);
  const readAt = useLast(board.dataUpdatedAt || undefined) ?? 0;
  const isGone = !here && elsewhere.data !== undefined && !elsewhere.data;
  if (isGone || !last || last.fulfillment_group_id !== groupId) return undefined;
  const outdated = failed(board) || (!here && failed(elsewhere));
  return { row: last, readAt, outdated };
}

/** Whether it isn't known yet if a delivery stands on the board. */
export function useIsLookedFor(
  groupId: string | undefined,
  board: UseQueryResult<DispatchBoard>,
): boolean {
  // Only looks on: `useSelectedDelivery` begins the reading.
  const lookup = useQuery({ ...deliveryOnBoard(groupId ?? ''), enabled: false });
  if (groupId === undefined) return false;
  return board.isLoading || (board.isSuccess && lookup.isPending && !lookup.isPaused);
}
