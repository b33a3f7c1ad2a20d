import { Card, InlineAlert, Row, Stack, ThemedText } from '@vemora/ui';
import { workLabel } from '../../../api/vocabulary';
import type { WorkerRecord } from '../../../api/workers/workforce';
import { RecordId } from '../../../desk-kit/record/RecordId';
import { joined } from '../../../desk-kit/words';
import { StatusBadge } from './StatusBadge';
import { workingArea } from './workingArea';

const withTitle = ({ name, title }: NonNullable<WorkerRecord['reportsTo']>): string =>
  `${name} (${workLabel(title)})`;

export function WorkerCard({ of: worker }: { of: WorkerRecord }) {
  const { account, reportsTo, team = [], reconciliationNote, statusReason } = worker;
  return (
    <Card>
      <Stack gap={2}>
        <Row wrap gap={2}>
          <ThemedText variant="heading">{worker.name}</ThemedText>
          <StatusBadge status={worker.status} />
        </Row>
        <ThemedText>
          {joined(
            workLabel(worker.title),
            workingArea(worker),
            account ? account.phone || account.email : 'no linked account',
          )}
        </ThemedText>
        <ThemedText tone="muted">
          {`Reports to: ${reportsTo ? withTitle(reportsTo) : 'nobody recorded'}`}
        </ThemedText>
        {team.length > 0 && (
          <ThemedText tone="muted">{`Their team: ${team.map(withTitle).join(', ')}`}</ThemedText>
        )}
        <RecordId of="Operator" id={worker.operatorId} />
        {reconciliationNote && <InlineAlert tone="alert">{reconciliationNote}</InlineAlert>}
        {statusReason && <ThemedText tone="muted">{`Reason: ${statusReason}`}</ThemedText>}
      </Stack>
    </Card>
  );
}
