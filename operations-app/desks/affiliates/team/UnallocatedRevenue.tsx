import { useQuery } from '@tanstack/react-query';
import { formatDateTime, formatUgx, ListGroup, Section, ThemedText } from '@vemora/ui';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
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
      of={useQuery(unallocatedCommissions)}
      compact
      errorTitle="Couldn't load the unallocated revenue"
    >
      {(rows) =>
        rows.length === 0 ? (
          <ThemedText tone="muted">None.</ThemedText>
        ) : (
          <ListGroup>
            {rows.map((row) => (
              <ListEntry key={row.commissionId}>
                <RecordLine
                  title={joined(
                    `${row.entityName} (${entityText(row.entityType)})`,
                    `Vemora earned ${formatUgx(row.vemoraEarning)}`,
                    `last worker ${row.lastWorkerName || 'unknown'}`,
                  )}
                  lines={[joined(formatDateTime(row.earnedAt), `Order #${lastEight(row.orderId)}`)]}
                />
              </ListEntry>
            ))}
          </ListGroup>
        )
      }
    </DeskRead>
  </Section>
);
