import { Button, Card, formatDateTime, Section, ThemedText } from '@vemora/ui';
import { recruitmentApi } from '../../../api/recruitment/recruitment';
import type { RecruitmentApplication } from '../../../api/recruitment/recruitmentRecords';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { joined } from '../../../desk-kit/words';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { workerOr } from '../common/recruitmentWords';
import { WorkerPicker } from '../common/WorkerPicker';
import { useApplicationWrites } from './useApplicationWrites';

interface Props {
  d: RecruitmentApplication;
}

const REVIEWER = 'REVIEWER';

/** Who is named on the application, and so may read it. */
export function Reviewers({ d }: Props) {
  const { applicationId, assignments, can } = d;
  const { every, answered } = useApplicationWrites(applicationId);
  const assign = useWrite({
    ...every,
    send: (operatorId: string) =>
      answered(() => recruitmentApi.assign(applicationId, operatorId, REVIEWER)),
  });
  const unassign = useWrite({
    ...every,
    send: (assignmentId: string) =>
      answered(() => recruitmentApi.unassign(applicationId, assignmentId)),
  });
  return (
    <Card>
      <Section title="Reviewers">
        <ThemedText>Reviewer: {d.assignedReviewer || 'nobody yet'}</ThemedText>
        {assignments.map(({ assignmentId, name, role, assignedAt }) => {
          const reviews = role === REVIEWER;
          const mayRemove = reviews ? can.assignReviewer : can.assignInterviewer;
          return (
            <RecordLine
              key={assignmentId}
              title={workerOr(name)}
              lines={[
                joined(reviews ? 'reviewer' : 'interviewer', `since ${formatDateTime(assignedAt)}`),
              ]}
              actions={
                mayRemove && (
                  <Button
                    size="sm"
                    variant="secondary"
                    accessibilityLabel={`Remove ${name || 'worker'}`}
                    disabled={unassign.busy}
                    onPress={() => unassign.run(assignmentId)}
                  >
                    Remove
                  </Button>
                )
              }
            />
          );
        })}
        {can.assignReviewer && (
          <WorkerPicker
            label="Name a reviewer"
            editable={!assign.busy}
            onPick={({ operatorId }) => assign.run(operatorId)}
          />
        )}
        <Outcome of={[assign, unassign]} tone="success" />
        <ThemedText variant="bodySmall" tone="muted">
          A named worker can open this application and its documents even without wider candidate
          access.
        </ThemedText>
      </Section>
    </Card>
  );
}
