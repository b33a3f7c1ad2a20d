import { Card, formatDateTime, Section, Stack, ThemedText } from '@vemora/ui';
import type { OrderWorkspace } from '../../../api/orderWorkspace';
import { joined } from '../../../desk-kit/words';

/** What was recorded about the order. */
export function OrderTimeline({ of: { timeline, timeline_capped_at } }: { of: OrderWorkspace }) {
  const latest = timeline.length >= timeline_capped_at ? ` (latest ${timeline_capped_at})` : '';
  return (
    <Card>
      <Section title="Timeline" description={`Recorded events only, newest first${latest}.`}>
        {timeline.map(({ at, event, actor, detail }, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: two parcels may be picked up at once
          <Stack key={index} gap={0}>
            <ThemedText variant="caption" tone="muted">
              {formatDateTime(at)}
            </ThemedText>
            <ThemedText>{joined(event, actor)}</ThemedText>
            {detail && (
              <ThemedText variant="bodySmall" tone="muted">
                {detail}
              </ThemedText>
            )}
          </Stack>
        ))}
      </Section>
    </Card>
  );
}
