/*
 * Puts the pickups of the board it is given and the delivery partners, whom it reads itself, on
 * one small map by way of `dispatchMap`. Pressing a delivery marker hands its group id back to the
 * caller. Pressing a delivery partner leaves the desk for the live map, focused on that agent.
 */
import { type UseQueryResult, useQuery } from '@tanstack/react-query';
import type { DispatchBoard, DispatchBoardRow } from '../../../api/dispatch/dispatch';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { currentAnswer } from '../../../desk-kit/read/currentAnswer';
import { LiveMapCanvas } from '../../liveMap/shared/LiveMapCanvas';
import { dispatchRiders } from '../queries';
import { dispatchMap } from './dispatchMap';

interface Props {
  of: UseQueryResult<DispatchBoard>;
  selected: DispatchBoardRow | undefined;
  onSelect: (groupId: string) => void;
}

/** Where the open tab's merchants and the delivery partners are. */
export function DispatchMap({ of: board, selected, onSelect }: Props) {
  const riders = useQuery(dispatchRiders);
  const { goTo } = useAppNavigation();
  // Each list falls back to empty on its own, so one missing answer doesn't keep the other's
  // markers off the map.
  const model = dispatchMap({
    rows: currentAnswer(board)?.rows ?? [],
    riders: currentAnswer(riders)?.riders ?? [],
    selected: selected?.fulfillment_group_id,
  });
  return (
    <LiveMapCanvas
      model={model}
      focus={selected?.pickup}
      onSelect={({ kind, id }) =>
        kind === 'DELIVERY' ? onSelect(id) : goTo('LiveMap', { focusAgentId: id })
      }
      height={300}
    />
  );
}
