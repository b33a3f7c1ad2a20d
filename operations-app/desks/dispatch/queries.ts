import { queryOptions } from '@tanstack/react-query';
import {
  type DispatchBoardTab,
  getDispatchBoard,
  getDispatchExceptions,
  getDispatchRiders,
  getSecondPickupRule,
} from '../../api/dispatch/dispatch';
import { getHandoverExceptions } from '../../api/dispatch/handoverExceptions';
import { getAssignmentCandidates, getRiderOverride } from '../../api/dispatch/riderAssignment';
import { BOARD_TABS } from './board/dispatchTabs';

declare global {
  interface ReadFamilies {
    'dispatch-override': true;
    'second-pickup-rule': true;
  }
}

export const DISPATCH_REFRESH_MS = 15_000;

export const dispatchBoard = (tab: DispatchBoardTab) =>
  queryOptions({
    queryKey: ['dispatch-board', tab],
    queryFn: () => getDispatchBoard(tab),
    meta: { oldAnswer: 'goes when offline' },
    refetchInterval: DISPATCH_REFRESH_MS,
  });

/** A delivery that isn't on the tab which is read, wherever else on the board it stands. */
export const deliveryOnBoard = (groupId: string) =>
  queryOptions({
    queryKey: ['dispatch-board', 'lookup', groupId],
    queryFn: async () => {
      for (const tab of BOARD_TABS) {
        const { rows } = await getDispatchBoard(tab);
        const row = rows.find(({ fulfillment_group_id }) => fulfillment_group_id === groupId);
        if (row) return row;
      }
      return null;
    },
  });

export const dispatchRiders = queryOptions({
  queryKey: ['dispatch-riders'],
  queryFn: getDispatchRiders,
  meta: { oldAnswer: 'goes when offline' },
  refetchInterval: DISPATCH_REFRESH_MS,
});

export const dispatchExceptions = queryOptions({
  queryKey: ['dispatch-exceptions'],
  queryFn: getDispatchExceptions,
  meta: { oldAnswer: 'goes when offline' },
  refetchInterval: DISPATCH_REFRESH_MS,
});

export const handoverExceptions = queryOptions({
  queryKey: ['handover-exceptions'],
  queryFn: getHandoverExceptions,
  meta: { oldAnswer: 'goes when offline' },
  refetchInterval: DISPATCH_REFRESH_MS,
});

export const assignmentCandidates = (groupId: string) =>
  queryOptions({
    queryKey: ['dispatch-candidates', groupId],
    queryFn: () => getAssignmentCandidates(groupId),
    meta: { oldAnswer: 'goes when offline' },
    refetchInterval: DISPATCH_REFRESH_MS,
  });

export const riderOverride = (groupId: string) =>
  queryOptions({
    queryKey: ['dispatch-override', groupId],
    queryFn: () => getRiderOverride(groupId),
    refetchInterval: DISPATCH_REFRESH_MS,
  });

export const secondPickupRule = queryOptions({
  queryKey: ['second-pickup-rule'],
  queryFn: getSecondPickupRule,
  meta: { oldAnswer: 'goes when failed' },
});
