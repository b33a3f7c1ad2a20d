import { ASSISTANT_NAME } from '../chat/assistantName';
import { ThemedText } from '../components/Text';

/** The line above each message of the assistant. */
export const AssistantAuthor = ({ testID = 'assistant-author' }: { testID?: string }) => (
  <ThemedText
    variant="caption"
    tone="muted"
    testID={testID}
    style={{ fontWeight: '600', marginBottom: 2 }}
  >
    {ASSISTANT_NAME}
  </ThemedText>
);
