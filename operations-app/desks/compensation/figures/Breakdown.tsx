import { Card, Section, Stack, ThemedText } from '@vemora/ui';
import type { BreakdownData } from './breakdowns';

/** Amounts that belong together, a line each. */
export const Breakdown = ({ title, lines, notes = [] }: BreakdownData) => (
  <Card padding="sm" style={{ flexGrow: 1 }}>
    <Section title={title}>
      <Stack gap={0}>
        {lines.map(({ key, text }) => (
          <ThemedText key={key} variant="bodySmall">
            {text}
          </ThemedText>
        ))}
        {notes.map(({ key, text }) => (
          <ThemedText key={key} variant="caption" tone="muted">
            {text}
          </ThemedText>
        ))}
        {lines.length + notes.length === 0 && (
          <ThemedText variant="bodySmall" tone="muted">
            Nothing in this period.
          </ThemedText>
        )}
      </Stack>
    </Section>
  </Card>
);
