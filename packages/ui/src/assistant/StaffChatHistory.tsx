import { ChatHistory } from '../chat/ChatHistory';
import { Button } from '../components/Button';
import { Screen } from '../layout/Screen';
import { LoadError } from '../states/LoadError';
import type { AssistantThreadApi, AssistantThreadEntry } from './assistantThreadApi';
import { useConversationSearch } from './useConversationSearch';

export interface StaffChatHistoryProps {
  /** The same object for as long as the screen is shown. */
  api: AssistantThreadApi;
  onOpen: (conversation: AssistantThreadEntry) => void;
  /** Where a conversation has an address of its own. */
  addressOf?: (conversationId: string) => string | undefined;
}

/** The worker's conversations with the assistant. */
export function StaffChatHistory({ api, onOpen, addressOf }: StaffChatHistoryProps) {
  const { text, change, entries, loading, error, tryAgain, readMore, readingMore } =
    useConversationSearch(api);
  const emptyText = text ? 'No matching conversations.' : 'No conversations yet.';
  return (
    <Screen
      width="reading"
      title="Chat History"
      subtitle="Your conversations with Vemora AI"
      testID="staff-chat-history"
    >
      {error !== undefined && (
        <LoadError
          compact
          title="Couldn't load your conversations"
          error={error}
          retrying={loading}
          onRetry={tryAgain}
        />
      )}
      <ChatHistory
        threads={entries.map((entry) => ({
          id: entry.conversation_id,
          label: entry.label,
          contextKind: entry.context_type,
          preview: entry.preview,
          lastMessageAt: entry.last_message_at,
          unreadCount: entry.unread_count,
        }))}
        query={text}
        onQueryChange={change}
        onSelect={({ id }) => {
          const chosen = entries.find((entry) => entry.conversation_id === id);
          if (chosen) onOpen(chosen);
        }}
        addressOf={({ id }) => addressOf?.(id)}
        loading={loading}
        emptyText={error === undefined ? emptyText : ''}
      />
      {readMore && (
        <Button block variant="secondary" loading={readingMore} onPress={readMore}>
          More conversations
        </Button>
      )}
    </Screen>
  );
}
