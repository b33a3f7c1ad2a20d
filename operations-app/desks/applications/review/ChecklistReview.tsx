import { Button, InlineAlert, Row, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import type {
  ChecklistDecision,
  ChecklistItem,
  ChecklistSummary,
} from '../../../api/applications/applications';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { joined } from '../../../desk-kit/words';
import type { ApplicationReview } from '../card/useApplicationReview';
import { NotedDecision, useNotes } from './NotedDecision';

interface Props {
  items: readonly ChecklistItem[];
  summary: ChecklistSummary;
  reviewable: boolean;
  act: ApplicationReview['act'];
  send: (decision: ChecklistDecision) => Promise<unknown>;
}

const ALWAYS = [
  { value: 'REVIEWED_SATISFACTORY', label: 'Satisfactory' },
  { value: 'NEEDS_CLARIFICATION', label: 'Needs clarification' },
];
const UNLESS_REQUIRED = [
  ...ALWAYS,
  { value: 'NOT_APPLICABLE', label: 'Not applicable' },
  { value: 'ALTERNATIVE_EVIDENCE_PROVIDED', label: 'Other evidence accepted' },
];

/** One item may stand on the list for several entries. */
const checklistKey = ({ key, entryKey }: Pick<ChecklistItem, 'key' | 'entryKey'>) =>
  JSON.stringify([key, entryKey ?? null]);

function itemWords(item: ChecklistItem): string {
  const { entryLabel, title, classification, provided, status, reviewNote } = item;
  const given = provided === true ? 'given' : provided === false ? 'not given' : 'reviewer decides';
  return joined(entryLabel, `${title} [${classification}] - ${given}`, status, reviewNote);
}

/** What the application should have, and the decision on each item. */
export function ChecklistReview({ items, summary, reviewable, act, send }: Props) {
  const { required, recommended, contextual, blockers } = summary;
  const [shown, setShown] = useState(false);
  const notes = useNotes();
  return (
    <Stack gap={2}>
      <Row wrap gap={2}>
        <ThemedText variant="subheading" style={{ flexShrink: 1, minWidth: 0 }}>
          {`Checklist: ${required.satisfied}/${required.total} required · ${recommended.provided}/${recommended.total} recommended · ${contextual.provided}/${contextual.total} contextual`}
        </ThemedText>
        <Button variant="secondary" size="sm" onPress={() => setShown(!shown)}>
          {shown ? 'Hide' : 'Show'}
        </Button>
      </Row>
      {required.outstanding.length > 0 ? (
        <InlineAlert tone="alert">
          {`Outstanding requirements: ${required.outstanding.join('; ')}`}
        </InlineAlert>
      ) : (
        <ThemedText variant="bodySmall" tone="muted">
          Every required item is present. Missing recommendations never block an approval.
        </ThemedText>
      )}
      {recommended.missing.length > 0 && (
        <ThemedText variant="bodySmall" tone="muted">
          {`Recommended and not given (does NOT block): ${recommended.missing.join('; ')}`}
        </ThemedText>
      )}
      {blockers.length > 0 && (
        <ThemedText variant="bodySmall">
          {`Blocks: ${blockers
            .map(
              ({ capability, entryLabel, item }) =>
                `${capability} - ${entryLabel ? `${entryLabel}: ` : ''}${item}`,
            )
            .join('; ')}`}
        </ThemedText>
      )}
      {shown && (
        <RecordList
          plain
          of={items}
          rowKey={checklistKey}
          nameOf={({ entryLabel, title }) => joined(entryLabel, title)}
        >
          {(item) => (
            <Stack gap={2}>
              <ThemedText>{itemWords(item)}</ThemedText>
              {reviewable && (
                <NotedDecision
                  options={item.classification === 'REQUIRED' ? ALWAYS : UNLESS_REQUIRED}
                  about={checklistKey(item)}
                  notes={notes}
                  act={act}
                  send={(decided) =>
                    send({
                      itemKey: item.key,
                      // As it came: a null reads as undefined by now, and one that never came has no key.
                      entryKey: 'entryKey' in item ? (item.entryKey ?? null) : undefined,
                      ...decided,
                    })
                  }
                />
              )}
            </Stack>
          )}
        </RecordList>
      )}
    </Stack>
  );
}
