import { formatDateTime, Stack, ThemedText } from '@vemora/ui';
import type { WorkforceEvent } from '../../api/workers/workforce';
import { joined } from '../../desk-kit/words';

/** What was changed of workers, by whom and why. */
export function History({ events }: { events: readonly WorkforceEvent[] }) {
  if (events.length === 0) return <ThemedText tone="muted">No changes recorded.</ThemedText>;
  return (
    <Stack gap={2}>
      {events.map((event) => (
        <Stack key={event.event_id} gap={0}>
          <ThemedText>
            {joined(event.action, event.actor_label || event.actor_operator_id || 'system')}
          </ThemedText>
          <ThemedText variant="bodySmall" tone="muted">
            {joined(formatDateTime(event.created_at), event.reason)}
          </ThemedText>
        </Stack>
      ))}
    </Stack>
  );
}
