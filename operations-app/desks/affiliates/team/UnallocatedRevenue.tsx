import { formatDateTime, formatUgx, Section } from '@vemora/ui';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined, lastEight } from '../../../desk-kit/words';
import { entityText } from '../affiliateWords';
import { unallocatedCommissions } from '../queries';

/** What no worker is paid for. */
export const UnallocatedRevenue = () => (
  <Section
    title="Unallocated revenue"
    description="Revenue from affiliates whose worker was not active when it was earned. Nobody is paid for it."
  >
    <DeskRead
      of={useRead(unallocatedCommissions)}
      compact
      errorTitle="Couldn't load the unallocated revenue"
    >
      {(rows) => (
        <RecordList of={rows} rowKey="commissionId" empty="None.">
          {(row) => (
            <ListEntry>
              <RecordLine
                title={joined(
                  `${row.entityName} (${entityText(row.entityType)})`,
                  `Vemora earned ${formatUgx(row.vemoraEarning)}`,
                  `last worker ${row.lastWorkerName || 'unknown'}`,
                )}
                lines={[joined(formatDateTime(row.earnedAt), `Order #${lastEight(row.orderId)}`)]}
              />
            </ListEntry>
          )}
        </RecordList>
      )}
    </DeskRead>
  </Section>
);
