import { Card, errorMessage, InlineAlert, TextInput, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { askOperationsAssistant, type OperationsAskAnswer } from '../../api/chats/assistant';
import { SendForm } from '../../desk-kit/form/SendForm';
import { KeyValueView } from '../../desk-kit/record/KeyValueView';
import { sentenceCode } from '../../desk-kit/words';
import { useWrite } from '../../desk-kit/write/useWrite';

/** Answers a question about the operational queues. */
export function AskOperations() {
  const [question, setQuestion] = useState('');
  const [answer, setAnswer] = useState<OperationsAskAnswer>();
  const ask = useWrite({
    send: askOperationsAssistant,
    done: null,
    failed: (error) => errorMessage(error, 'Could not reach Vemora AI.'),
  });
  const query = question.trim();

  const send = async () => {
    setAnswer(undefined);
    const answered = await ask.run(query);
    setAnswer(answered?.answer);
  };

  return (
    <Card style={{ gap: 12 }}>
      <ThemedText variant="heading">Ask Operations</ThemedText>
      <SendForm
        of={ask}
        label={ask.busy ? 'Asking…' : 'Ask'}
        variant="secondary"
        ready={query !== ''}
        onSend={send}
      >
        <TextInput
          id="ops-ask-query"
          accessibilityLabel="Question"
          placeholder="e.g. Which settlements are waiting?"
          value={question}
          onChangeText={setQuestion}
        />
      </SendForm>
      {answer && <Answer of={answer} />}
    </Card>
  );
}

function Answer({ of: { status, reason, intent = '', result } }: { of: OperationsAskAnswer }) {
  if (status === 'UNRECOGNIZED') return <InlineAlert>{reason}</InlineAlert>;
  if (status !== 'ANSWERED') return null;
  const counted = Array.isArray(result) ? ` · ${result.length} item(s)` : '';
  return (
    <>
      <ThemedText variant="subheading" accessibilityRole="header" aria-level={3}>
        {sentenceCode(intent) + counted}
      </ThemedText>
      <KeyValueView data={result} />
    </>
  );
}
