import { Screen } from '@vemora/ui';
import { QueueBesideRecord } from '../../desk-kit/layout/QueueBesideRecord';
import { useAppNavigation } from '../../desk-kit/navigation';
import { Outcome } from '../../desk-kit/outcome/Outcome';
import { usePlace } from '../../desk-kit/place/usePlace';
import { useQueue } from '../../desk-kit/read/useQueue';
import { AvailabilitySwitch, useAvailabilityChange } from './above/AvailabilitySwitch';
import { CapacityPanel } from './above/CapacityPanel';
import { HealthStrip } from './above/HealthStrip';
import { FulfilmentQueue } from './queue/FulfilmentQueue';
import { FulfilmentWorkspacePanel } from './workspace/FulfilmentWorkspacePanel';

/** Where Fulfilment Officers take orders over and push them past their timers. */
export function FulfilmentDesk() {
  const { goToScreen } = useAppNavigation();
  const queue = useQueue(usePlace('FulfilmentDesk'), { record: 'orderId', keepsBlanks: true });
  const { selected, close } = queue;
  const availability = useAvailabilityChange();
  return (
    <QueueBesideRecord
      title="Help orders move"
      minWidth={956}
      selected={selected}
      back={{ label: 'Back to the queue', onPress: close }}
      queue={
        <Screen
          width="full"
          title="Help orders move"
          subtitle="Open an order that needs help. Search for older orders; the default list covers 30 days."
          actions={<AvailabilitySwitch change={availability} />}
        >
          <Outcome of={availability} />
          <HealthStrip />
          <CapacityPanel />
          <FulfilmentQueue queue={queue} />
        </Screen>
      }
      record={selected && <FulfilmentWorkspacePanel orderId={selected} navigate={goToScreen} />}
      empty={{
        icon: 'package-check',
        title: 'Open an order',
        description: 'Choose an order in the queue to see its timers, people, custody and actions.',
      }}
    />
  );
}
