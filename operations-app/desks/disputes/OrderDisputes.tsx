import { Screen } from '@vemora/ui';
import { QueueBesideRecord } from '../../desk-kit/layout/QueueBesideRecord';
import { usePlace } from '../../desk-kit/place/usePlace';
import { useQueue } from '../../desk-kit/read/useQueue';
import { CasePanel } from './case/CasePanel';
import { ComplaintQueue } from './queue/ComplaintQueue';

/** Where staff settle what customers complain about in their orders. */
export function OrderDisputes() {
  const queue = useQueue(usePlace('Disputes'), { record: 'orderId', pauseMs: 400 });
  const { selected, close } = queue;
  return (
    <QueueBesideRecord
      title="Order complaints"
      minWidth={876}
      selected={selected}
      back={{ label: 'Back to disputes', onPress: close }}
      queue={
        <Screen width="full" title="Order complaints">
          <ComplaintQueue queue={queue} />
        </Screen>
      }
      record={selected && <CasePanel orderId={selected} />}
      empty={{
        icon: 'scale',
        title: 'Select a dispute to see the claim, evidence and decision.',
      }}
    />
  );
}
