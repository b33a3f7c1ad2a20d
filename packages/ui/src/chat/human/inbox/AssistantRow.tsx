import type { AssistantThreadEntry } from '../../../assistant/assistantThreadApi';
import { Badge } from '../../../components/Badge';
import { Avatar } from '../../list/Avatar';
import { ConversationRow, withUnread } from '../../list/ConversationRow';
import { formatChatTime } from '../../messages/chatTime';

interface Props {
  entry: AssistantThreadEntry;
  simple: boolean;
  onPress: () => void;
}

/** A conversation with the assistant in the inbox. */
export const AssistantRow = ({ entry, simple, onPress }: Props) => (
  <ConversationRow
    title={entry.label}
    preview={entry.preview}
    time={formatChatTime(entry.last_message_at)}
    unreadCount={entry.unread_count}
    onPress={onPress}
    accessibilityLabel={withUnread(
      `Open Vemora AI conversation: ${entry.label}`,
      entry.unread_count,
    )}
    testID={`chat-row-ai-${entry.conversation_id}`}
    avatar={<Avatar name={entry.label} kind="assistant" size={simple ? 56 : 44} />}
    tags={<Badge>AI</Badge>}
  />
);
