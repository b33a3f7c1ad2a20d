import { Card, formatDateTime, Section, Stack, ThemedText } from '@vemora/ui';
import type { SenderHistory } from '../../../api/messagingModeration/commerceProtection';
import { joined, lowerCode, orDash } from '../../../desk-kit/words';
import { restrictionLine } from './restrictionWords';

const EVENTS_SHOWN = 30;

/** What is on record about a sender. */
export function History({ history }: { history: SenderHistory }) {
  const { flags, restrictions, appeals, low_confidence_signals: signals, events } = history;
  return (
    <Card>
      <Section title="Sender history">
        <ThemedText variant="bodySmall">
          {`${flags.length} case(s) · ${restrictions.length} restriction(s) · ${appeals.length} appeal(s) · ${orDash(signals)} delivered low-confidence signal(s)`}
        </ThemedText>
        <Stack gap={1}>
          {restrictions.map((restriction) => (
            <ThemedText key={restriction.restriction_id} variant="bodySmall">
              {restrictionLine(restriction)}
            </ThemedText>
          ))}
          {events
            .slice(0, EVENTS_SHOWN)
            .map(({ event_id, created_at, kind, operator_id, reason }) => (
              <ThemedText key={event_id} variant="bodySmall" tone="muted">
                {joined(formatDateTime(created_at), lowerCode(kind), operator_id, reason)}
              </ThemedText>
            ))}
        </Stack>
      </Section>
    </Card>
  );
}
