import { Button, Card, errorMessage, InlineAlert, Row, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { type RecordSummary, summarizeRecord } from '../../api/chats/assistant';
import { Outcome } from '../outcome/Outcome';
import { orDash } from '../words';
import { useWrite } from '../write/useWrite';

interface Props {
  kind: 'order' | 'support_case';
  /** Of the order or the support case. */
  id: string;
}

/** A written summary of one record, made when somebody asks for it and kept nowhere. */
export const AiSummaryCard = ({ kind, id }: Props) => (
  <SummaryOf key={`${kind} ${id}`} kind={kind} id={id} />
);

function SummaryOf({ kind, id }: Props) {
  const [summary, setSummary] = useState<RecordSummary>();
  const writing = useWrite({
    send: () => summarizeRecord(kind, id),
    done: null,
    // It changes nothing, so there is nothing to check.
    failed: (error) => errorMessage(error, 'Vemora AI is not available.'),
  });
  const write = async () => {
    setSummary(undefined);
    const done = await writing.run();
    if (done) setSummary(done.answer);
  };
  const again = summary?.ai_summary ? 'Write again' : 'Write a summary with Vemora AI';
  return (
    <Card>
      <Stack gap={3}>
        <Row wrap gap={2}>
          <ThemedText variant="heading">Summary</ThemedText>
          <Button variant="secondary" size="sm" disabled={writing.busy} onPress={write}>
            {writing.busy ? 'Writing…' : again}
          </Button>
        </Row>
        <Outcome of={writing} />
        {summary && <Summary of={summary} />}
      </Stack>
    </Card>
  );
}

function Summary({ of: { ok, message, ai_summary, stored_record } }: { of: RecordSummary }) {
  if (!ok || !ai_summary) {
    return <InlineAlert tone="alert">{message || 'Not available for this record.'}</InlineAlert>;
  }
  const { text, written_by, note, sources } = ai_summary;
  const readFrom = sources?.length ? sources.join(', ') : (stored_record?.tool ?? '');
  return (
    <>
      <InlineAlert>{`Written by ${orDash(written_by)}. ${note ?? ''}`}</InlineAlert>
      <ThemedText selectable>{text}</ThemedText>
      <ThemedText variant="caption" tone="muted">{`Read from: ${readFrom}`}</ThemedText>
    </>
  );
}
