import { useState } from 'react';
import type { OnboardingApplication } from '../account/onboardingRecords';
import { Button } from '../components/Button';
import { InlineAlert } from '../components/InlineAlert';
import { ThemedText } from '../components/Text';
import { Icon } from '../icons/Icon';
import { Row, Stack } from '../layout/Arrange';

type Item = NonNullable<OnboardingApplication['checklist']>[number];

const OUTSTANDING_NAMED = 4;
const RECOMMENDED_NAMED = 3;

const CLASSIFICATIONS: Readonly<Record<string, string | undefined>> = {
  REQUIRED: 'Needed',
  RECOMMENDED: 'Helpful',
};
const SETTLED: readonly string[] = ['REVIEWED_SATISFACTORY', 'NOT_APPLICABLE'];

function outstandingText(outstanding: readonly string[]): string {
  if (outstanding.length === 0) {
    return 'Everything Vemora needs is here. Anything else below is optional.';
  }
  const named = outstanding.slice(0, OUTSTANDING_NAMED).join('; ');
  const more = outstanding.length - OUTSTANDING_NAMED;
  return `Still needed: ${named}${more > 0 ? ` and ${more} more` : ''}`;
}

/** What the reviewers of an application need, and how much of it is there. */
export function ChecklistBlock({
  a: { checklist, checklistSummary },
}: {
  a: OnboardingApplication;
}) {
  const [open, setOpen] = useState(false);
  if (!checklist?.length || !checklistSummary) return null;
  const { required, recommended } = checklistSummary;
  const missing = recommended?.missing ?? [];
  return (
    <Stack gap={2} testID="application-checklist">
      <Row gap={2}>
        <ThemedText variant="subheading" style={{ flex: 1 }}>
          {`What Vemora needs (${required.satisfied} of ${required.total} done)`}
        </ThemedText>
        <Button
          size="sm"
          variant="secondary"
          onPress={() => setOpen(!open)}
          testID="checklist-toggle"
        >
          {open ? 'Hide' : 'Show'}
        </Button>
      </Row>
      {required.outstanding && (
        <ThemedText variant="bodySmall" testID="checklist-outstanding">
          {outstandingText(required.outstanding)}
        </ThemedText>
      )}
      {missing.length > 0 && (
        <ThemedText variant="bodySmall" tone="muted">
          {`Optional, and it helps: ${missing.slice(0, RECOMMENDED_NAMED).join('; ')}. You can add these later - they never stop your application.`}
        </ThemedText>
      )}
      {open &&
        checklist.map((item) => <ItemLine key={`${item.key} ${item.entryKey}`} item={item} />)}
    </Stack>
  );
}

function ItemLine({ item }: { item: Item }) {
  const { entryLabel, title, classification, explanation, status, provided, reviewNote } = item;
  const isDone = provided === true || SETTLED.includes(status);
  const need = CLASSIFICATIONS[classification] ?? 'If it applies';
  return (
    <Row gap={2} align="flex-start">
      <Icon name={isDone ? 'check-circle' : 'document'} />
      <Stack gap={1} style={{ flex: 1 }}>
        <ThemedText>{`${entryLabel ? `${entryLabel}: ` : ''}${title} - ${need}`}</ThemedText>
        {explanation && (
          <ThemedText variant="bodySmall" tone="muted">
            {explanation}
          </ThemedText>
        )}
        {status === 'NEEDS_CLARIFICATION' && reviewNote && (
          <InlineAlert tone="alert">{`Vemora asked: ${reviewNote}`}</InlineAlert>
        )}
      </Stack>
    </Row>
  );
}
