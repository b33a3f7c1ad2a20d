import { useQuery } from '@tanstack/react-query';
import { Badge, Button, formatUgx, ListGroup, Stack } from '@vemora/ui';
import type { AffiliateWorker } from '../../../api/affiliates/affiliates';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { joined } from '../../../desk-kit/words';
import { workerTone } from '../affiliateWords';
import { affiliateWorkers } from '../queries';
import { Transfers } from './Transfers';
import { UnallocatedRevenue } from './UnallocatedRevenue';
import { WorkerView } from './WorkerView';

/** Every worker who brought somebody in; one of them opened. */
export function Team({ canTransfer }: { canTransfer: boolean }) {
  const { params, change, linkTo } = usePlace('Affiliates');
  const workers = useQuery(affiliateWorkers);
  if (params.worker) {
    return (
      <WorkerView
        key={params.worker}
        operatorId={params.worker}
        canTransfer={canTransfer}
        onBack={() => change({ worker: undefined })}
      />
    );
  }
  return (
    <Stack>
      <DeskRead
        of={workers}
        compact
        errorTitle="Couldn't load workers"
        empty={{
          title: 'No worker has affiliates yet',
          description: 'Workers appear here once someone joins through their invitation link.',
        }}
      >
        {(rows) => (
          <ListGroup>
            {rows.map((worker) => (
              <ListEntry key={worker.operatorId}>
                <RecordLine
                  title={worker.name}
                  mark={<Badge tone={workerTone(worker.status)}>{worker.status}</Badge>}
                  lines={[earnedWords(worker)]}
                  actions={
                    <Button
                      variant="secondary"
                      size="sm"
                      testID={`affiliate-worker-${worker.operatorId}`}
                      {...linkTo({ worker: worker.operatorId })}
                    >
                      Open
                    </Button>
                  }
                />
              </ListEntry>
            ))}
          </ListGroup>
        )}
      </DeskRead>
      <Transfers />
      <UnallocatedRevenue />
    </Stack>
  );
}

const earnedWords = (worker: AffiliateWorker): string =>
  joined(
    worker.cityName || 'No city',
    `${worker.currentAffiliates} current affiliates`,
    `this month ${formatUgx(worker.currentMonthCommission)}`,
    `pending ${formatUgx(worker.pendingCommission)}`,
    `finalized ${formatUgx(worker.finalizedCommission)}`,
    `paid ${formatUgx(worker.paidCommission)}`,
  );
