import {
  Avatar,
  ChatBubble,
  ConversationHeader,
  formatDateTime,
  MessagePhotos,
  ThemedText,
} from '@vemora/ui';
import type { PartnerChatThread } from '../../../api/chats/partnerChats';
import { MessageArea } from '../MessageArea';

interface Props {
  of: PartnerChatThread;
  isComing: boolean;
  onBack: () => void;
  /** Reads the chat again; fails where that fails. */
  onRefresh: () => Promise<unknown>;
}

export function Messages({ of: chat, isComing, onBack, onRefresh }: Props) {
  const { counterpart = 'Partner', counterpart_avatar_url: picture, messages } = chat;
  return (
    <>
      <ConversationHeader
        title={counterpart}
        backLabel="All partner chats"
        onBack={onBack}
        avatar={<Avatar name={counterpart} size={36} imageUrl={picture} />}
      />
      {messages.length === 0 && (
        <ThemedText tone="muted">No messages yet. Write the first one below.</ThemedText>
      )}
      <MessageArea of={messages} idOf={({ message_id }) => message_id} isComing={isComing}>
        {({ mine, created_at, body, photos }) => (
          <ChatBubble
            mine={mine}
            // Partners write with Vemora, whichever officer answers.
            meta={`${mine ? 'Vemora' : counterpart} · ${formatDateTime(created_at)}`}
          >
            <MessagePhotos photos={photos} mine={mine} onRefresh={onRefresh} />
            {body !== '' && <ThemedText selectable>{body}</ThemedText>}
          </ChatBubble>
        )}
      </MessageArea>
    </>
  );
}
