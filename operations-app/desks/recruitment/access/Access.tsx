import { useQuery, useQueryClient } from '@tanstack/react-query';
import { Card, Section, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { recruitmentApi } from '../../../api/recruitment/recruitment';
import type { RecruitmentAccessList } from '../../../api/recruitment/recruitmentRecords';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { useReason } from '../../../desk-kit/decide/useReason';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { answeredRecord } from '../../../desk-kit/write/replaceAnswer';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { RecruitmentRead } from '../common/RecruitmentRead';
import { errText } from '../common/recruitmentWords';
import { recruitmentAccess } from '../queries';
import { GiveAccess, type GrantRequest } from './GiveAccess';
import { type GrantOfWorker, WorkerGrants } from './WorkerGrants';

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
  const reason = useReason(3);
  const [removed, setRemoved] = useState<{ operatorId: string; grantId: string }>();
  const isHolderListed = of.workers.some(({ operatorId }) => operatorId === removed?.operatorId);
  const grant = useWrite({
    send: (request: GrantRequest) =>
      answeredRecord(queries, recruitmentAccess(), () => recruitmentApi.grant(request)),
    done: 'Saved.',
    failed: errText,
    refresh: ['workforce-me'],
  });
  const remove = useDecision({
    read: recruitmentAccess(),
    see: ({ workers }, { grantId }: GrantOfWorker) =>
      workers.flatMap(({ grants }) => grants).find((held) => held.grantId === grantId),
    send: ({ choice: { grantId } }) =>
      answeredRecord(queries, recruitmentAccess(), () =>
        recruitmentApi.revoke(grantId, reason.typed),
      ),
    done: 'Saved.',
    failed: errText,
    refresh: ['workforce-me'],
    of: ({ choice }) => ({ id: choice.grantId, name: choice.name }),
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
      <GiveAccess of={of} grant={grant} onSend={remove.clear} />
      {of.workers.length === 0 && (
        <Card>
          <ThemedText>Nobody has recruitment access yet.</ThemedText>
        </Card>
      )}
      <RecordList
        plain
        of={of.workers}
        rowKey="operatorId"
        // Whose last permission went has left with it.
        told={{ about: removed?.operatorId, of: isHolderListed ? [] : remove }}
      >
        {(worker) => (
          <WorkerGrants
            of={worker}
            disabled={remove.busy}
            told={
              worker.operatorId === removed?.operatorId
                ? { about: removed.grantId, of: remove }
                : undefined
            }
            onRemove={(held) => {
              setRemoved({ operatorId: worker.operatorId, grantId: held.grantId });
              grant.clear();
              remove.clear();
              remove.open(held);
            }}
          />
        )}
      </RecordList>
      <DecisionDialog
        of={remove}
        words={({ name, label }) => ({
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
