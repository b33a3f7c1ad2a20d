import { StaffChatHistory } from '@vemora/ui';
import { threadApi } from '../../../api/chats/assistantThreads';
import { useAppNavigation } from '../../../desk-kit/navigation';

export function ChatHistoryScreen() {
  const { push, linkTo } = useAppNavigation();
  return (
    <StaffChatHistory
      api={threadApi}
      onOpen={({ conversation_id: conversationId, label }) =>
        push('ContextChat', { conversationId, label })
      }
      addressOf={(conversationId) => linkTo('ContextChat', { conversationId }).href}
    />
  );
}
