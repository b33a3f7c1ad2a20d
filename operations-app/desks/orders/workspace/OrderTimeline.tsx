import { Card, formatDateTime, Row, Section, Stack, ThemedText } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import type { OrderWorkspace } from '../../../api/orders/orderWorkspace';
import { joined } from '../../../desk-kit/words';

/** What was recorded about the order. */
export function OrderTimeline({ of: { timeline, timeline_capped_at } }: { of: OrderWorkspace }) {
  const latest = timeline.length >= timeline_capped_at ? ` (latest ${timeline_capped_at})` : '';
  return (
    <Card>
      <Section title="Timeline" description={`Recorded events only, newest first${latest}.`}>
        {timeline.map(({ at, event, actor, detail }, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: two parcels may be picked up at once
          <Row key={index} wrap gap={2} lineGap={0} align="baseline">
            <ThemedText variant="caption" tone="muted" style={styles.time}>
              {formatDateTime(at)}
            </ThemedText>
            <Stack gap={0} style={styles.event}>
              <ThemedText>{joined(event, actor)}</ThemedText>
              {detail && (
                <ThemedText variant="bodySmall" tone="muted">
                  {detail}
                </ThemedText>
              )}
            </Stack>
          </Row>
        ))}
      </Section>
    </Card>
  );
}

const styles = StyleSheet.create({
  // The longest time, so that the events stand below each other.
  time: { minWidth: 124, flexShrink: 0 },
  // With enlarged text it goes below its time.
  event: { flexGrow: 1, flexShrink: 1, flexBasis: 140, minWidth: 0 },
});
