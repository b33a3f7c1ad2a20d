import { useQueryClient } from '@tanstack/react-query';
import { Button, Card, formatDateTime, Row, Stack, ThemedText } from '@vemora/ui';
import { recruitmentApi } from '../../../api/recruitment/recruitment';
import type {
  RecruitmentAccessList,
  RecruitmentGrant,
} from '../../../api/recruitment/recruitmentRecords';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { useReason } from '../../../desk-kit/decide/useReason';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { answeredRecord } from '../../../desk-kit/write/replaceAnswer';
import { errText } from '../common/recruitmentWords';
import { recruitmentAccess } from '../queries';

/** What one worker may do in recruitment. */
export function WorkerGrants({
  of: { name, isYou, status, grants },
}: {
  of: RecruitmentAccessList['workers'][number];
}) {
  const queries = useQueryClient();
  const reason = useReason(3);
  const remove = useDecision({
    read: recruitmentAccess(),
    see: ({ workers }, { grantId }: RecruitmentGrant) =>
      workers.flatMap((worker) => worker.grants).find((held) => held.grantId === grantId),
    send: ({ choice: { grantId } }) =>
      answeredRecord(queries, recruitmentAccess(), () =>
        recruitmentApi.revoke(grantId, reason.typed),
      ),
    done: 'Saved.',
    failed: errText,
    refresh: ['workforce-me'],
    of: ({ choice }) => ({ id: choice.grantId, name }),
  });
  return (
    <Card padding="sm">
      <Stack gap={1}>
        <ThemedText variant="subheading">
          {name}
          {isYou && ' (you)'}
          {status !== 'ACTIVE' && ` · ${status.toLowerCase()}: access not usable`}
        </ThemedText>
        <RecordList plain of={grants} rowKey="grantId">
          {(grant) => (
            <Row gap={2} justify="space-between">
              <ThemedText variant="bodySmall" style={{ flexShrink: 1, minWidth: 0 }}>
                {`${grant.label} · given by ${grant.grantedBy || 'a worker'} on ${formatDateTime(
                  grant.grantedAt,
                )}`}
              </ThemedText>
              <Button
                variant="secondary"
                size="sm"
                disabled={remove.busy}
                accessibilityLabel={`Remove "${grant.label}" from ${name}`}
                onPress={() => remove.open(grant)}
              >
                Remove
              </Button>
            </Row>
          )}
        </RecordList>
      </Stack>
      <DecisionDialog
        of={remove}
        words={({ label }) => ({
          title: 'Remove this permission?',
          body: `${name} will no longer be able to: ${label}.`,
          confirmLabel: 'Remove',
          confirmVariant: 'danger',
        })}
        reason={reason}
        reasonLabel="Why (kept in the history)"
      />
    </Card>
  );
}
