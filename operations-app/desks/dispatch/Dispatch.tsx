import { Card, InlineAlert, LoadingSkeleton, Screen, Stack, spacing, ThemedText } from '@vemora/ui';
import { StyleSheet } from 'react-native';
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
import { useIsLookedFor, useSelectedDelivery } from './board/useSelectedDelivery';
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
  const isLookedFor = useIsLookedFor(selected, board);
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
    <Screen width="full" style={styles.page} title="Dispatch">
      {/* Close together: the deliveries below are the work. */}
      <Stack gap={2}>
        <RoleCard />
        <ThemedText variant="bodySmall" tone="muted">
          Automatic offer waves keep running. Assign by hand when they do not find a delivery
          partner, or to rebalance. Refreshes every 15 seconds.
        </ThemedText>
        {(metrics || board.isLoading) && (
          <>
            <Figures of={metrics ? metricsCards(metrics) : 9} />
            <ThemedText variant="bodySmall" tone="muted">
              {metrics ? waitingByAge(metrics) : ' '}
            </ThemedText>
          </>
        )}
      </Stack>
      <QueueBesideWork
        minWidth={856}
        selected={selected}
        back={{ label: 'Back to dispatch', onPress: queue.close }}
        queue={<QueueCard {...{ queue, tab, board }} waiting={metrics?.waiting_for_rider} />}
        work={
          <>
            {/* Above the map, or whoever opens a delivery would have to look for it. */}
            {!delivery && isLookedFor && (
              <Card>
                <LoadingSkeleton rows={16} label="Loading the delivery" />
              </Card>
            )}
            {delivery && (
              <DeliveryWork
                key={delivery.row.fulfillment_group_id}
                delivery={delivery}
                mayChat={mayChat}
              />
            )}
            <DispatchMap of={board} selected={delivery?.row} onSelect={queue.select} />
            <RidersCard />
          </>
        }
      />
    </Screen>
  );
}

const styles = StyleSheet.create({ page: { gap: spacing(3) } });
