import { Badge, Card, formatDateTime, Row, Section, Stack, ThemedText } from '@vemora/ui';
import type { DisputeCase } from '../../../api/disputes/disputes';
import { CHECKLIST_STATUS_LABELS, CHECKLIST_STATUS_TONES } from './caseWords';

/** Which records there are to judge by. */
export const EvidenceChecklist = ({ c }: { c: DisputeCase }) => (
  <Card>
    <Section title="Evidence checklist">
      <Stack gap={1}>
        {c.checklist.map(({ key, label, status }) => (
          <Row key={key} gap={2} justify="space-between">
            <ThemedText>{label}</ThemedText>
            <Badge tone={CHECKLIST_STATUS_TONES[status]}>
              {CHECKLIST_STATUS_LABELS[status] ?? status}
            </Badge>
          </Row>
        ))}
      </Stack>
      {c.pin_confirmations.map(({ at, rider_name }) => (
        <ThemedText key={`${at} ${rider_name}`} variant="bodySmall">
          {`PIN confirmed ${formatDateTime(at)}${rider_name ? ` (delivery partner ${rider_name})` : ''}`}
        </ThemedText>
      ))}
      <ThemedText variant="caption" tone="muted">
        Requesting more evidence from a party, and delivery partner statements, are not available
        yet.
      </ThemedText>
    </Section>
  </Card>
);
