import { InlineAlert, Screen, ThemedText } from '@vemora/ui';
import { RoleCard } from '../../desk-kit/cards/RoleCard';
import { Figures } from '../../desk-kit/layout/Figures';
import { QueueBesideWork } from '../../desk-kit/layout/QueueBesideWork';
import { usePlace } from '../../desk-kit/place/usePlace';
import { useLast } from '../../desk-kit/read/useLast';
import { useQueue } from '../../desk-kit/read/useQueue';
import { useRead } from '../../desk-kit/read/useRead';
import { mayOpenDesk, useModulePanel, useWorkerModules } from '../../desk-kit/workspaceAccess';
import { DispatchMap } from './board/DispatchMap';
import { boardTabOf, dispatchTab } from './board/dispatchTabs';
import { metricsCards, waitingByAge } from './board/metricsCards';
import { QueueCard } from './board/QueueCard';
import { useSelectedDelivery } from './board/useSelectedDelivery';
import { DeliveryWork } from './DeliveryWork';
import { dispatchBoard } from './queries';
import { RidersCard } from './riders/RidersCard';

/** Where deliveries get their delivery partner by hand, when the automatic offers don't find one. */
export function Dispatch() {
  const modules = useWorkerModules();
  const queue = useQueue(usePlace('Dispatch'), { record: 'groupId' });
  const { selected } = queue;
  const tab = dispatchTab(queue.params.tab);
  const board = useRead(dispatchBoard(boardTabOf(tab)));
  const delivery = useSelectedDelivery(selected, board);
  // They speak of the whole board, so another tab's first reading needn't take them away.
  const metrics = useLast(board.data?.metrics);
  const mayChat = useModulePanel('CHAT');

  if (!mayOpenDesk(modules, 'DISPATCH')) {
    return (
      <Screen title="Dispatch">
        <InlineAlert tone="alert">Your Operations access does not include dispatch.</InlineAlert>
      </Screen>
    );
  }
  return (
    <Screen width="full" title="Dispatch">
      <RoleCard />
      <ThemedText tone="muted">
        Automatic offer waves keep running. Assign by hand when they do not find a delivery partner,
        or to rebalance. Refreshes every 15 seconds.
      </ThemedText>
      {metrics && (
        <>
          <Figures of={metricsCards(metrics)} />
          <ThemedText variant="bodySmall" tone="muted">
            {waitingByAge(metrics)}
          </ThemedText>
        </>
      )}
      <QueueBesideWork
        minWidth={856}
        selected={selected}
        back={{ label: 'Back to dispatch', onPress: queue.close }}
        queue={
          <QueueCard queue={queue} tab={tab} board={board} waiting={metrics?.waiting_for_rider} />
        }
        work={
          <>
            <DispatchMap of={board} selected={delivery?.row} onSelect={queue.select} />
            {delivery && (
              <DeliveryWork
                key={delivery.row.fulfillment_group_id}
                delivery={delivery}
                mayChat={mayChat}
              />
            )}
            <RidersCard />
          </>
        }
      />
    </Screen>
  );
}
