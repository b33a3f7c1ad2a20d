import { Card, formatDateTime, Stack, ThemedText } from '@vemora/ui';
import type { OrderWorkspace } from '../../../api/orderWorkspace';

/** What was recorded about the order. */
export function OrderTimeline({ of: { timeline, timeline_capped_at } }: { of: OrderWorkspace }) {
  const latest = timeline.length >= timeline_capped_at ? ` (latest ${timeline_capped_at})` : '';
  return (
    <Card>
      <Stack gap={3}>
        <Stack gap={1}>
          <ThemedText variant="heading">Timeline</ThemedText>
          <ThemedText variant="bodySmall" tone="muted">
            {`Recorded events only, newest first${latest}.`}
          </ThemedText>
        </Stack>
        {timeline.map(({ at, event, actor, detail }) => (
          <Stack key={`${at} ${event} ${detail}`} gap={0}>
            <ThemedText variant="caption" tone="muted">
              {formatDateTime(at)}
            </ThemedText>
            <ThemedText>{actor ? `${event} · ${actor}` : event}</ThemedText>
            {detail && (
              <ThemedText variant="bodySmall" tone="muted">
                {detail}
              </ThemedText>
            )}
          </Stack>
        ))}
      </Stack>
    </Card>
  );
}
