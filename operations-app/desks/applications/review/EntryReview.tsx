import { Badge, Button, InlineAlert, Row, Stack, ThemedText, type Tone } from '@vemora/ui';
import { useState } from 'react';
import type { EntryDecision, EntryReviewState } from '../../../api/applications/applications';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { PageButtons } from '../../../desk-kit/read/PageButtons';
import { joined } from '../../../desk-kit/words';
import type { ApplicationReview } from '../card/useApplicationReview';
import { NotedDecision, useNotes } from './NotedDecision';

interface Props {
  of: EntryReviewState;
  reviewable: boolean;
  act: ApplicationReview['act'];
  send: (decision: EntryDecision) => Promise<unknown>;
}

const PAGE_SIZE = 25;
const SATISFACTORY = 'REVIEWED_SATISFACTORY';

const OPTIONS = [
  { value: SATISFACTORY, label: 'Reviewed, acceptable' },
  { value: 'NEEDS_CLARIFICATION', label: 'Needs clarification' },
];
const TONES: Readonly<Record<string, Tone>> = {
  [SATISFACTORY]: 'healthy',
  NEEDS_CLARIFICATION: 'alert',
};

/** Works through the entries of an application, of which a company may have hundreds. */
export function EntryReview({ of, reviewable, act, send }: Props) {
  const { total, reviewed, unreviewed, needsClarification, entries } = of;
  const [undecidedOnly, setUndecidedOnly] = useState(true);
  const [kept, setKept] = useState(0);
  const notes = useNotes();

  const working = undecidedOnly ? entries.filter(({ status }) => status !== SATISFACTORY) : entries;
  const pages = Math.max(1, Math.ceil(working.length / PAGE_SIZE));
  // The set shrinks with every decision.
  const page = Math.min(kept, pages - 1);

  return (
    <Stack gap={3}>
      <Row wrap gap={2}>
        <ThemedText variant="subheading" style={{ flexShrink: 1, minWidth: 0 }}>
          {`Entries: ${total} total · ${reviewed} reviewed · ${unreviewed} not reviewed · ${needsClarification} need clarification`}
        </ThemedText>
        <Button
          variant="secondary"
          size="sm"
          onPress={() => {
            setUndecidedOnly(!undecidedOnly);
            setKept(0);
          }}
        >
          {undecidedOnly ? 'Show all entries' : 'Show only those not reviewed'}
        </Button>
      </Row>
      {pages > 1 && (
        <PageButtons
          onPrevious={page > 0 ? () => setKept(page - 1) : undefined}
          onNext={page < pages - 1 ? () => setKept(page + 1) : undefined}
        >
          {`${page + 1} of ${pages}`}
        </PageButtons>
      )}
      <RecordList
        plain
        of={working.slice(page * PAGE_SIZE, (page + 1) * PAGE_SIZE)}
        rowKey="entryKey"
        nameOf={({ label }) => label}
      >
        {({ entryKey, label, status, note }) => (
          <Stack gap={2}>
            <Row wrap gap={2}>
              <Badge tone={TONES[status]}>{status.toLowerCase()}</Badge>
              <ThemedText style={{ flexShrink: 1, minWidth: 0 }}>{joined(label, note)}</ThemedText>
            </Row>
            {reviewable && (
              <NotedDecision
                options={OPTIONS}
                about={entryKey}
                notes={notes}
                act={act}
                send={(decided) => send({ entryKey, ...decided })}
              />
            )}
          </Stack>
        )}
      </RecordList>
      {unreviewed > 0 && (
        <InlineAlert tone="alert">
          {`${unreviewed} ${unreviewed === 1 ? 'entry' : 'entries'} still to review. The application cannot be approved until every one has a decision.`}
        </InlineAlert>
      )}
    </Stack>
  );
}
