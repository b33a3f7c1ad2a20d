import { Screen } from '@vemora/ui';
import { QueueBesideRecord } from '../../desk-kit/layout/QueueBesideRecord';
import { useAppNavigation } from '../../desk-kit/navigation';
import { OrderQueue } from './queue/OrderQueue';
import { useDeskPlace } from './queue/useDeskPlace';
import { OrderWorkspacePanel } from './workspace/OrderWorkspacePanel';

/** Where staff find any order in their cities, and act on it beside the queue. */
export function OrderDesk() {
  const { goToScreen } = useAppNavigation();
  const place = useDeskPlace();
  const { selected, close } = place;
  return (
    <QueueBesideRecord
      minWidth={856}
      selected={selected}
      back={{ label: 'Back to orders', onPress: close }}
      queue={
        <Screen
          width="full"
          title="Order Desk"
          subtitle="Every order in your cities: search, filter and open one to act on it."
        >
          <OrderQueue at={place} />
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
