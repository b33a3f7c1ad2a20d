import { Button, formatDateTime, Stack, Tabs } from '@vemora/ui';
import type { AppealStatus } from '../../../api/messagingModeration/commerceProtection';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { ListOrRecord } from '../../../desk-kit/layout/ListOrRecord';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { orDash } from '../../../desk-kit/words';
import { type PanelProps, statusTabs } from '../protectionPlace';
import { moderationAppeals } from '../queries';
import { AppealDetail } from './AppealDetail';

/** The open appeal, or else those of one status. */
export function Appeals({ place }: PanelProps) {
  const { appealId } = place.params;
  return (
    <ListOrRecord
      opened={appealId}
      list={
        <Stack gap={5}>
          <AppealList place={place} />
        </Stack>
      }
    >
      {appealId && (
        <Stack gap={5}>
          <AppealDetail appealId={appealId} onBack={() => place.change({ appealId: undefined })} />
        </Stack>
      )}
    </ListOrRecord>
  );
}

function AppealList({ place }: PanelProps) {
  const tabs = statusTabs<AppealStatus>(place, [
    { key: 'OPEN', label: 'Open' },
    { key: 'OVERTURNED', label: 'Overturned' },
    { key: 'UPHELD', label: 'Upheld' },
  ]);
  const read = useRead(moderationAppeals(tabs.active));
  return (
    <>
      <Tabs {...tabs} accessibilityLabel="Appeal status" />
      <DeskRead of={read} compact errorTitle="Could not load the appeals.">
        {(rows) => (
          <RecordList
            of={rows}
            rowKey="appeal_id"
            empty={{ title: `No ${tabs.active.toLowerCase()} appeals.` }}
          >
            {({ appeal_id, subject_label, incident_id, created_at }) => (
              <ListEntry>
                <RecordLine
                  title={`${orDash(subject_label)} · ${incident_id ? 'blocked message' : 'restriction'}`}
                  lines={[`Filed ${formatDateTime(created_at)}`]}
                  actions={
                    <Button
                      variant="secondary"
                      size="sm"
                      {...place.linkTo({ appealId: appeal_id })}
                    >
                      Review appeal
                    </Button>
                  }
                />
              </ListEntry>
            )}
          </RecordList>
        )}
      </DeskRead>
    </>
  );
}
