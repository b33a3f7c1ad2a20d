import { Badge, Button, formatUgx, Stack } from '@vemora/ui';
import type { AffiliateWorker } from '../../../api/affiliates/affiliates';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { ListOrRecord } from '../../../desk-kit/layout/ListOrRecord';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined } from '../../../desk-kit/words';
import { workerTone } from '../affiliateWords';
import { affiliateWorkers } from '../queries';
import { Transfers } from './Transfers';
import { UnallocatedRevenue } from './UnallocatedRevenue';
import { WorkerView } from './WorkerView';

/** Every worker who brought somebody in; one of them opened. */
export function Team({ canTransfer }: { canTransfer: boolean }) {
  const { params, change, linkTo } = usePlace('Affiliates');
  const workers = useRead(affiliateWorkers);
  return (
    <ListOrRecord
      opened={params.worker}
      list={
        <Stack>
          <DeskRead of={workers} compact errorTitle="Couldn't load workers">
            {(rows) => (
              <RecordList
                of={rows}
                rowKey="operatorId"
                empty={{
                  title: 'No worker has affiliates yet',
                  description:
                    'Workers appear here once someone joins through their invitation link.',
                }}
              >
                {(worker) => (
                  <ListEntry>
                    <RecordLine
                      title={worker.name}
                      mark={<Badge tone={workerTone(worker.status)}>{worker.status}</Badge>}
                      lines={[earnedWords(worker)]}
                      actions={
                        <Button
                          variant="secondary"
                          size="sm"
                          accessibilityLabel={`Open ${worker.name}`}
                          testID={`affiliate-worker-${worker.operatorId}`}
                          {...linkTo({ worker: worker.operatorId })}
                        >
                          Open
                        </Button>
                      }
                    />
                  </ListEntry>
                )}
              </RecordList>
            )}
          </DeskRead>
          <Transfers />
          <UnallocatedRevenue />
        </Stack>
      }
    >
      {params.worker && (
        <WorkerView
          operatorId={params.worker}
          canTransfer={canTransfer}
          onBack={() => change({ worker: undefined })}
        />
      )}
    </ListOrRecord>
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
