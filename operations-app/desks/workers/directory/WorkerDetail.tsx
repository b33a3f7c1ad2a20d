import { Card, InlineAlert, Section, Stack } from '@vemora/ui';
import type { WorkforceProfile } from '../../../api/workforceProfile';
import { BackButton } from '../../../desk-kit/layout/BackButton';
import { usePageTitle } from '../../../desk-kit/place/usePageTitle';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { useRead } from '../../../desk-kit/read/useRead';
import { ChangeCard } from '../changes/ChangeCard';
import { History } from '../History';
import { workerRecord } from '../queries';
import { usePlaces } from '../usePlaces';
import { WorkerCard } from './WorkerCard';

interface Props {
  operatorId: string;
  me: WorkforceProfile;
  onBack: () => void;
}

/** One worker, with every change that the signed-in worker may make. */
export function WorkerDetail({ operatorId, me, onBack }: Props) {
  const worker = useRead(workerRecord(operatorId));
  // The places are there by the time that somebody changes the job or the areas.
  usePlaces(me);
  usePageTitle({ record: worker.data?.name });
  return (
    <>
      <BackButton onPress={onBack}>Back to workers</BackButton>
      <DeskRead of={worker} compact skeleton="detail" errorTitle="Could not load this worker">
        {(record) => (
          <Stack>
            <WorkerCard of={record} />
            {record.canAdminister && record.status !== 'REMOVED' ? (
              <ChangeCard record={record} fresh={isSettled(worker)} me={me} />
            ) : (
              <InlineAlert>
                {record.status === 'REMOVED'
                  ? 'This worker has been removed. To restore access, appoint the account again.'
                  : 'You can view this worker but not change them.'}
              </InlineAlert>
            )}
            <Card>
              <Section title="History">
                <History events={record.history} />
              </Section>
            </Card>
          </Stack>
        )}
      </DeskRead>
    </>
  );
}
