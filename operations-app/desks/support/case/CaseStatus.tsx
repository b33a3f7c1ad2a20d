import { Badge, Button, formatDateTime, InlineAlert, Row, Stack, ThemedText } from '@vemora/ui';
import type { SupportCaseRecord } from '../../../api/support/support';
import { ActionsBeside } from '../../../desk-kit/layout/ActionsBeside';
import { formatAge, joined } from '../../../desk-kit/words';
import {
  channelLabel,
  destinationLabel,
  priorityLabel,
  priorityTone,
  receivingDesk,
  statusLabel,
} from '../supportWords';

interface Props {
  of: SupportCaseRecord;
  onRefresh: () => void;
}

const caseLine = (record: SupportCaseRecord): string =>
  joined(
    `age ${formatAge(record.age_ms)}`,
    record.customer,
    record.assigned_operator_id ? 'Assigned' : 'unassigned',
    record.channel && `via ${channelLabel(record.channel)}`,
    record.category,
  );

const escalationLine = ({
  destination,
  at,
  reason,
}: NonNullable<SupportCaseRecord['escalation']>): string =>
  joined(
    `Escalated to ${destinationLabel(destination)}`,
    formatDateTime(at),
    reason,
    `awaiting ${receivingDesk(destination)}`,
  );

/** Where the case stands, and who answers the customer. */
export function CaseStatus({ of: record, onRefresh }: Props) {
  const { status, priority, escalation, person_handling } = record;
  return (
    <Stack gap={2}>
      <ActionsBeside
        actions={
          <Button variant="secondary" size="sm" onPress={onRefresh}>
            Refresh
          </Button>
        }
      >
        <Row wrap gap={1}>
          <Badge>{statusLabel(status)}</Badge>
          <Badge tone={priorityTone(priority)}>{priorityLabel(priority)}</Badge>
        </Row>
        <ThemedText variant="bodySmall" tone="muted">
          {caseLine(record)}
        </ThemedText>
      </ActionsBeside>
      {escalation && <InlineAlert>{escalationLine(escalation)}</InlineAlert>}
      <ThemedText variant="bodySmall">
        {person_handling
          ? 'A person has taken over: Vemora AI is not replying in this thread.'
          : 'Vemora AI may reply in this thread.'}
      </ThemedText>
    </Stack>
  );
}
