import { formatDateTime, Section, Stack, ThemedText } from '@vemora/ui';
import type { NodeChange } from '../../../api/catalogue/catalogueRules';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { isMissing, joined } from '../../../desk-kit/words';
import { nodeHistory } from '../queries';

const MOST_CHANGES = 30;
const MOST_FIELDS = 8;

function valueWords(value: unknown): string {
  if (isMissing(value)) return '—';
  return typeof value === 'object' ? JSON.stringify(value) : String(value);
}

const changeLine = ({ at, action, by, reason }: NodeChange) =>
  joined(formatDateTime(at), action, by ?? 'system', reason && `"${reason}"`);

/** Who changed what in a category. */
export function NodeHistory({ nodeId }: { nodeId: string }) {
  const history = useRead(nodeHistory(nodeId));
  return (
    <Section title="Change history">
      <DeskRead of={history} compact errorTitle="Couldn't load the history">
        {({ changes }) => (
          <Stack gap={2}>
            {changes.slice(0, MOST_CHANGES).map((change) => (
              <Stack key={change.change_id} gap={0}>
                <ThemedText variant="bodySmall">{changeLine(change)}</ThemedText>
                {change.fields.slice(0, MOST_FIELDS).map(({ field, before, after }) => (
                  <ThemedText key={field} variant="caption" tone="muted">
                    {`${field}: ${valueWords(before)} → ${valueWords(after)}`}
                  </ThemedText>
                ))}
              </Stack>
            ))}
            {changes.length === 0 && (
              <ThemedText variant="bodySmall" tone="muted">
                No changes recorded since history began (report 0260).
              </ThemedText>
            )}
          </Stack>
        )}
      </DeskRead>
    </Section>
  );
}
