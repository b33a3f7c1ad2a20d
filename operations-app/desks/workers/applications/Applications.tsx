import { Button, formatDateTime, ListRow, Row, Stack, TextInput, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import type { WorkforceProfile } from '../../../api/workforceProfile';
import { BackButton } from '../../../desk-kit/layout/BackButton';
import { ListOrRecord } from '../../../desk-kit/layout/ListOrRecord';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { matchesResolutionSearch } from '../../../desk-kit/read/searchMatches';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined } from '../../../desk-kit/words';
import { workerApplications } from '../queries';
import { canReviewWorkerApplication } from '../workerRules';
import { WorkerApplicationReview } from './WorkerApplicationReview';

/** Who has applied to join the staff. */
export function Applications({ me }: { me: WorkforceProfile }) {
  const { params, change, linkTo } = usePlace('Workers');
  // The address has the search for workers.
  const [name, setName] = useState('');
  const close = () => change({ applicationId: undefined });
  const applications = useRead(workerApplications);
  return (
    <DeskRead of={applications} compact errorTitle="Could not load applications">
      {(all) => {
        const open = all.find(({ applicationId }) => applicationId === params.applicationId);
        const found = all.filter(({ applicantName }) =>
          matchesResolutionSearch(name, applicantName),
        );
        return (
          <ListOrRecord
            opened={open?.applicationId}
            list={
              <Stack>
                <TextInput
                  label="Find applicant by name"
                  icon="search"
                  autoCorrect={false}
                  value={name}
                  onChangeText={setName}
                />
                <Row wrap justify="space-between">
                  <ThemedText variant="caption" tone="muted">
                    Search covers the applications returned by the server (up to 200).
                  </ThemedText>
                  <Button
                    variant="secondary"
                    size="sm"
                    icon="refresh"
                    disabled={applications.isFetching}
                    onPress={() => applications.refetch()}
                  >
                    Refresh
                  </Button>
                </Row>
                <RecordList
                  of={found}
                  rowKey="applicationId"
                  empty={{
                    icon: 'clipboard',
                    title: 'No matching worker applications',
                    compact: false,
                  }}
                >
                  {({ applicationId, applicantName, status, submittedAt }) => (
                    <ListRow
                      title={applicantName}
                      subtitle={joined(
                        canReviewWorkerApplication(status)
                          ? 'Needs review'
                          : 'Waiting for applicant',
                        formatDateTime(submittedAt),
                      )}
                      {...linkTo({ applicationId })}
                    />
                  )}
                </RecordList>
              </Stack>
            }
          >
            {open && (
              <Stack>
                <BackButton onPress={close}>Back to applications</BackButton>
                <WorkerApplicationReview
                  // What was chosen for one version says nothing of the next.
                  key={`${open.applicationId} ${open.version}`}
                  application={open}
                  me={me}
                  onDone={close}
                />
              </Stack>
            )}
          </ListOrRecord>
        );
      }}
    </DeskRead>
  );
}
