import { useQuery } from '@tanstack/react-query';
import { formatDateTime, ListGroup, Section, ThemedText } from '@vemora/ui';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { joined } from '../../../desk-kit/words';
import { entityText } from '../affiliateWords';
import { affiliateTransfers } from '../queries';

/** Which affiliates moved from one worker to another. */
export const Transfers = () => (
  <Section title="Transfers">
    <DeskRead of={useQuery(affiliateTransfers)} compact errorTitle="Couldn't load the transfers">
      {(transfers) =>
        transfers.length === 0 ? (
          <ThemedText tone="muted">No affiliate has been transferred.</ThemedText>
        ) : (
          <ListGroup>
            {transfers.map((one) => (
              <ListEntry key={one.assignmentId}>
                <RecordLine
                  title={`${one.entityName} (${entityText(one.entityType)}): ${one.previousWorkerName || 'previous worker'} → ${one.workerName || 'new worker'}`}
                  lines={[
                    joined(
                      `From ${formatDateTime(one.effectiveFrom)}`,
                      `by ${one.transferredByName || 'Operations'}`,
                      one.reason,
                    ),
                  ]}
                />
              </ListEntry>
            ))}
          </ListGroup>
        )
      }
    </DeskRead>
  </Section>
);
