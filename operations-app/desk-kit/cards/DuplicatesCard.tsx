import { queryOptions, useQuery } from '@tanstack/react-query';
import { Button, Card, formatDateTime, Row, Stack, ThemedText } from '@vemora/ui';
import { getCaseDuplicates, linkCases } from '../../api/support/support';
import { ReasonField } from '../decide/ReasonField';
import { useReason } from '../decide/useReason';
import { messageOr } from '../outcome/failureWords';
import { Outcome } from '../outcome/Outcome';
import { joined, lastSix } from '../words';
import { useWrite } from '../write/useWrite';

declare global {
  interface ReadFamilies {
    'case-duplicates': true;
  }
}

const caseDuplicates = (caseId: string) =>
  queryOptions({
    queryKey: ['case-duplicates', caseId],
    queryFn: () => getCaseDuplicates(caseId),
    retry: false,
  });

/** Support cases that may be the same problem as this one. Without any there is nothing to see. */
export const DuplicatesCard = ({ caseId }: { caseId: string }) => (
  <DuplicatesOf key={caseId} caseId={caseId} />
);

function DuplicatesOf({ caseId }: { caseId: string }) {
  const { data, isError } = useQuery(caseDuplicates(caseId));
  const reason = useReason(5);
  const link = useWrite({
    form: reason,
    send: (otherCaseId: string) => linkCases(caseId, otherCaseId, reason.trimmed),
    done: (_answer, other) => `Linked with ${lastSix(other)}.`,
    failed: messageOr('Could not link.'),
    refresh: [['case-duplicates', caseId]],
  });

  if (isError || !data) return null;
  const { rule, links, suggestions } = data;
  if (!links.length && !suggestions.length) return null;
  return (
    <Card>
      <Stack gap={3}>
        <ThemedText variant="heading">Possibly the same problem</ThemedText>
        <ThemedText variant="caption" tone="muted">
          {rule}
        </ThemedText>
        {links.map(({ case_id, reason: why, created_at }) => (
          <ThemedText key={case_id} variant="bodySmall">
            {joined(`Linked: ${lastSix(case_id)}`, why, formatDateTime(created_at))}
          </ThemedText>
        ))}
        {suggestions.length > 0 && (
          <ReasonField of={reason} label="Why are they the same problem? (to link)" />
        )}
        {suggestions.map(({ case_id, status, created_at, reason: why }) => (
          <Row key={case_id} wrap gap={2}>
            <ThemedText variant="bodySmall" style={{ flexShrink: 1, minWidth: 0 }}>
              {joined(lastSix(case_id), status, formatDateTime(created_at), why)}
            </ThemedText>
            <Button
              variant="secondary"
              size="sm"
              disabled={link.busy || !reason.enough}
              onPress={() => link.run(case_id)}
            >
              Link
            </Button>
          </Row>
        ))}
        <Outcome of={link} />
      </Stack>
    </Card>
  );
}
