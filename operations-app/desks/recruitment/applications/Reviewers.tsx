import { Button, Card, formatDateTime, Section, ThemedText } from '@vemora/ui';
import { recruitmentApi } from '../../../api/recruitment/recruitment';
import type { RecruitmentApplication } from '../../../api/recruitment/recruitmentRecords';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { joined } from '../../../desk-kit/words';
import { workerOr } from '../common/recruitmentWords';
import { WorkerPicker } from '../common/WorkerPicker';
import type { Act } from './useAct';

interface Props {
  d: RecruitmentApplication;
  act: Act;
}

const REVIEWER = 'REVIEWER';

/** Who is named on the application, and so may read it. */
export function Reviewers({ d, act }: Props) {
  const { applicationId, assignments, can } = d;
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
                    disabled={act.busy}
                    onPress={() =>
                      act.run(() => recruitmentApi.unassign(applicationId, assignmentId))
                    }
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
            editable={!act.busy}
            onPick={({ operatorId }) =>
              act.run(() => recruitmentApi.assign(applicationId, operatorId, REVIEWER))
            }
          />
        )}
        <ThemedText variant="bodySmall" tone="muted">
          A named worker can open this application and its documents even without wider candidate
          access.
        </ThemedText>
      </Section>
    </Card>
  );
}
