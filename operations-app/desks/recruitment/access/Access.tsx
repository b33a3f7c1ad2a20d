import { useQuery, useQueryClient } from '@tanstack/react-query';
import { Card, Section, Stack, ThemedText } from '@vemora/ui';
import { recruitmentApi } from '../../../api/recruitment/recruitment';
import type { RecruitmentAccessList } from '../../../api/recruitment/recruitmentRecords';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { ToldInList } from '../../../desk-kit/layout/ToldInList';
import { answeredRecord } from '../../../desk-kit/write/replaceAnswer';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { RecruitmentRead } from '../common/RecruitmentRead';
import { errText } from '../common/recruitmentWords';
import { recruitmentAccess } from '../queries';
import { GiveAccess, type GrantRequest } from './GiveAccess';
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
  const queries = useQueryClient();
  const grant = useWrite({
    send: (request: GrantRequest) =>
      answeredRecord(queries, recruitmentAccess(), () => recruitmentApi.grant(request)),
    done: 'Saved.',
    failed: errText,
    refresh: ['workforce-me'],
  });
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
      <GiveAccess of={of} grant={grant} />
      {of.workers.length === 0 && (
        <Card>
          <ThemedText>Nobody has recruitment access yet.</ThemedText>
        </Card>
      )}
      {/* Whose last permission went has left with it. */}
      <ToldInList>
        {(told) => (
          <RecordList plain of={of.workers} rowKey="operatorId" told={told}>
            {(worker) => <WorkerGrants of={worker} />}
          </RecordList>
        )}
      </ToldInList>
    </Stack>
  );
}
