import { Stack } from '@vemora/ui';
import type { WorkforceProfile } from '../../../api/workforceProfile';
import { ListOrRecord } from '../../../desk-kit/layout/ListOrRecord';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { useQueue } from '../../../desk-kit/read/useQueue';
import { WorkerDetail } from './WorkerDetail';
import { WorkerList } from './WorkerList';

/** The list of the workers, or in its place the one that is open. */
export function Directory({ me }: { me: WorkforceProfile }) {
  const queue = useQueue(usePlace('Workers'), { record: 'operatorId', least: 1 });
  const { selected } = queue;
  return (
    <ListOrRecord opened={selected} list={<WorkerList queue={queue} />}>
      {selected && (
        <Stack>
          <WorkerDetail key={selected} operatorId={selected} me={me} onBack={queue.close} />
        </Stack>
      )}
    </ListOrRecord>
  );
}
