import { formatDateTime, Section } from '@vemora/ui';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined } from '../../../desk-kit/words';
import { entityText } from '../affiliateWords';
import { affiliateTransfers } from '../queries';

/** Which affiliates moved from one worker to another. */
export const Transfers = () => (
  <Section title="Transfers">
    <DeskRead of={useRead(affiliateTransfers)} compact errorTitle="Couldn't load the transfers">
      {(transfers) => (
        <RecordList of={transfers} rowKey="assignmentId" empty="No affiliate has been transferred.">
          {(one) => (
            <ListEntry>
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
          )}
        </RecordList>
      )}
    </DeskRead>
  </Section>
);
