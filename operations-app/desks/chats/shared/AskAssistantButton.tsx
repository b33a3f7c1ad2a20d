import { useNavigation } from '@react-navigation/native';
import { Button, errorMessage, InlineAlert, Stack, TOKENS } from '@vemora/ui';
import { useState } from 'react';
import { openContextThread } from '../../../api/chats/assistant';
import { useAppNavigation } from '../../../desk-kit/navigation';

interface Props {
  /** The record's kind, as alerts and links name it: ORDER, DELIVERY… */
  type: string;
  id: string;
  role?: string;
}

/** Opens the worker's conversation with the assistant about one record. */
export function AskAssistantButton({ type, id, role }: Props) {
  const { push } = useAppNavigation();
  const { isFocused } = useNavigation();
  const [error, setError] = useState<string>();

  const ask = () => {
    setError(undefined);
    openContextThread(type, id, role).then(
      // Who went elsewhere meanwhile stays there.
      ({ conversation_id: conversationId, label }) =>
        isFocused() && push('ContextChat', { conversationId, label, ...(role && { role }) }),
      (failure) => setError(errorMessage(failure, 'Could not open the conversation.')),
    );
  };

  return (
    <Stack gap={2} style={{ flexShrink: 1, maxWidth: '100%', marginBottom: TOKENS.space[2] }}>
      <Button variant="secondary" onPress={ask} testID={`ask-about-${type}`}>
        Ask Vemora AI about this
      </Button>
      {error && <InlineAlert tone="alert">{error}</InlineAlert>}
    </Stack>
  );
}
