import { Button, Screen, spacing } from '@vemora/ui';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { QueueBesideRecord } from '../../desk-kit/layout/QueueBesideRecord';
import { useAppNavigation } from '../../desk-kit/navigation';
import { usePlace } from '../../desk-kit/place/usePlace';
import { useQueue } from '../../desk-kit/read/useQueue';
import { ManualOrders } from './manual/ManualOrders';
import { OrderQueue } from './queue/OrderQueue';
import { OrderWorkspacePanel } from './shared/OrderWorkspacePanel';

/** Where staff find any order in their cities, and act on it beside the queue. */
export function OrderDesk() {
  const { goToScreen } = useAppNavigation();
  const queue = useQueue(usePlace('OrderDesk'), { record: 'orderId', pauseMs: 400 });
  const { selected, close } = queue;
  // Undefined until the form is first opened.
  const [placing, setPlacing] = useState<boolean>();
  return (
    <QueueBesideRecord
      title="Order Desk"
      minWidth={856}
      selected={selected}
      back={{ label: 'Back to orders', onPress: close }}
      queue={
        <Screen
          width="full"
          style={styles.queue}
          title="Order Desk"
          subtitle="Every order in your cities: search, filter and open one to act on it."
          actions={
            <Button
              variant={placing ? 'secondary' : 'primary'}
              icon={placing ? undefined : 'plus'}
              onPress={() => setPlacing(!placing)}
            >
              {placing ? 'Hide manual order form' : 'New manual order'}
            </Button>
          }
        >
          {placing !== undefined && <ManualOrders shown={placing} />}
          <OrderQueue queue={queue} />
        </Screen>
      }
      record={selected && <OrderWorkspacePanel orderId={selected} navigate={goToScreen} />}
      empty={{
        icon: 'package',
        title: 'Select an order',
        description: 'Its record, timeline and actions open here.',
      }}
    />
  );
}

const styles = StyleSheet.create({ queue: { gap: spacing(3) } });
