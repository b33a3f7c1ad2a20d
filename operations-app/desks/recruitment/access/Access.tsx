import { useQuery } from '@tanstack/react-query';
import { Card, Section, Stack, ThemedText } from '@vemora/ui';
import type { RecruitmentAccessList } from '../../../api/recruitment/recruitmentRecords';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { RecruitmentRead } from '../common/RecruitmentRead';
import { recruitmentAccess } from '../queries';
import { GiveAccess } from './GiveAccess';
import { useAccessWrites } from './useAccessWrites';
import { WorkerGrants } from './WorkerGrants';

/** Who may do what in recruitment: a permission a task, each with its reason. */
export function Access() {
  const access = useQuery(recruitmentAccess());
  return (
    <RecruitmentRead of={access} what="recruitment access">
      {(read) => <AccessCards of={read} />}
    </RecruitmentRead>
  );
}

function AccessCards({ of }: { of: RecruitmentAccessList }) {
  const writes = useAccessWrites();
  const { remove, reason } = writes;
  return (
    <Stack gap={4}>
      <Card>
        <Section title="Rules">
          <Stack gap={1}>
            {of.rules.map((rule) => (
              <ThemedText key={rule}>• {rule}</ThemedText>
            ))}
          </Stack>
          <ThemedText variant="subheading">
            Final approval (CEO):{' '}
            {of.finalApprovers.join(', ') ||
              'nobody yet. Until the owner names the CEO, no hire can be approved.'}
          </ThemedText>
        </Section>
      </Card>
      <GiveAccess of={of} writes={writes} />
      {of.workers.length === 0 && (
        <Card>
          <ThemedText>Nobody has recruitment access yet.</ThemedText>
        </Card>
      )}
      <RecordList plain of={of.workers} rowKey="operatorId">
        {(worker) => <WorkerGrants of={worker} disabled={remove.busy} onRemove={remove.open} />}
      </RecordList>
      <DecisionDialog
        of={remove}
        words={({ label, name }) => ({
          title: 'Remove this permission?',
          body: `${name} will no longer be able to: ${label}.`,
          confirmLabel: 'Remove',
          confirmVariant: 'danger',
        })}
        reason={reason}
        reasonLabel="Why (kept in the history)"
      />
    </Stack>
  );
}
