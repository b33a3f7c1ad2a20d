import type { DataTag, QueryKey } from '@tanstack/react-query';
import { Badge, Button, Row, Stack, TextInput, ThemedText } from '@vemora/ui';
import {
  type IncidentReview,
  type ModerationIncident,
  reviewModerationIncident,
} from '../../../api/messagingModeration/commerceProtection';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { atLeast } from '../../../desk-kit/form/kinds';
import { useForm } from '../../../desk-kit/form/useForm';
import { Lines } from '../../../desk-kit/layout/Lines';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import type { Families } from '../../../desk-kit/write/refreshFamilies';
import { contextLines, evidenceOf, findingLine, findingWords, incidentLine } from './incidentWords';

type Outcomes = IncidentReview['outcome'];

const FINDINGS: readonly { outcome: Outcomes; label: string; effect: string }[] = [
  {
    outcome: 'CONFIRMED',
    label: 'Confirm deliberate',
    effect: 'Record a deliberate violation. This is a human finding, not an automatic penalty.',
  },
  {
    outcome: 'MISTAKEN',
    label: 'Mistaken',
    effect:
      'Record a mistaken detection. Existing restrictions may be lifted if no longer justified.',
  },
  {
    outcome: 'NEEDS_INFO',
    label: 'Needs information',
    effect: 'Record that more information is needed.',
  },
];

interface Props<Host> {
  incident: ModerationIncident;
  /** The read of the case or appeal that shows the incident. */
  of: { queryKey: DataTag<QueryKey, Host, Error> };
  /** What a finding changes. */
  refresh: Families;
  /** That read runs again: no finding is made on what may be old. */
  held: boolean;
}

/** One detected incident with its evidence, and what a reviewer finds about it. */
export function Incident<Host extends { incidents: ModerationIncident[] }>({
  incident,
  of,
  refresh,
  held,
}: Props<Host>) {
  const { incident_id: id, reviewed_at } = incident;
  const form = useForm(
    { reason: '', serious: false },
    // What was typed before a newer finding, whoever made it, isn't about that one.
    { of: [id, reviewed_at].join(), kinds: { reason: atLeast(3) }, once: true },
  );
  const { serious } = form.values;
  const review = useDecision({
    form,
    of: id,
    read: of,
    see: ({ incidents }: Host, _outcome: Outcomes) => {
      const now = incidents.find(({ incident_id }) => incident_id === id);
      return (
        now && { reviewedAt: now.reviewed_at, outcome: now.review_outcome, serious: now.serious }
      );
    },
    send: ({ choice: outcome, seen }) =>
      reviewModerationIncident(id, {
        outcome,
        reason: form.values.reason,
        serious: outcome === 'CONFIRMED' && serious,
        expectedReviewedAt: seen.reviewedAt ?? null,
        expectedOutcome: seen.outcome,
      }),
    done: 'Your finding is saved.',
    closes: 'succeeded',
    refresh,
  });
  const { badge, tone } = findingWords(incident.review_outcome);
  const isSerious = incident.review_outcome === 'CONFIRMED' && incident.serious;
  const finding = findingLine(incident);
  return (
    <Stack gap={3}>
      <Row wrap gap={2}>
        <Badge tone={tone}>{isSerious ? `${badge} · serious` : badge}</Badge>
        <ThemedText variant="bodySmall" tone="muted">
          {incidentLine(incident)}
        </ThemedText>
      </Row>
      <ThemedText selectable>{evidenceOf(incident)}</ThemedText>
      <Lines variant="bodySmall" tone="muted" of={contextLines(incident)} />
      {finding && <ThemedText variant="bodySmall">{finding}</ThemedText>}
      <TextInput label="Reason for your finding" {...form.field('reason')} />
      <Row wrap gap={2}>
        <Button
          size="sm"
          chosen={serious}
          disabled={review.busy}
          onPress={() => form.set({ serious: !serious })}
        >
          {serious ? 'Serious: yes' : 'Serious: no'}
        </Button>
        {FINDINGS.map(({ outcome, label }) => (
          <Button
            key={outcome}
            size="sm"
            variant={outcome === 'CONFIRMED' ? 'primary' : 'secondary'}
            disabled={!form.complete || review.busy || held}
            onPress={() => review.open(outcome)}
          >
            {label}
          </Button>
        ))}
        <Outcome of={review} />
      </Row>
      <DecisionDialog
        of={review}
        words={(chosen) => ({
          title: 'Save your finding?',
          body: FINDINGS.find(({ outcome }) => outcome === chosen)?.effect,
        })}
        confirmDisabled={!form.complete}
      />
    </Stack>
  );
}
