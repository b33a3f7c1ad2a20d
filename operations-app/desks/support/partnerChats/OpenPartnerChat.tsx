import { useQueryClient } from '@tanstack/react-query';
import { Button, ChatThread, ThemedText } from '@vemora/ui';
import { useEffect } from 'react';
import { View } from 'react-native';
import { resolvePartnerSupportChat } from '../../../api/support/partnerSupportChats';
import { ActionsBeside } from '../../../desk-kit/layout/ActionsBeside';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { refreshFamilies } from '../../../desk-kit/write/refreshFamilies';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { useTellsNotSent } from '../../chats/shared/useTellsNotSent';
import { partnerSupportChatApi } from './partnerSupportChatApi';

const THREAD_HEIGHT = 480;

interface Props {
  threadId: string;
  onBack: () => void;
}

/** One partner's conversation with Support. */
export function OpenPartnerChat({ threadId, onBack }: Props) {
  const queries = useQueryClient();
  // The list shows what was written and read here.
  useEffect(
    () => () => {
      refreshFamilies(queries, ['partner-support-chats']);
    },
    [queries],
  );
  const resolve = useWrite({
    send: () => resolvePartnerSupportChat(threadId),
    failed: () => 'Could not mark resolved. Check the conversation and try again.',
    done: 'The conversation is marked resolved.',
    refresh: ['human-chat-thread', 'partner-support-chats'],
  });
  const { place, onNotSent } = useTellsNotSent(threadId);
  return (
    <>
      <View ref={place} style={{ height: THREAD_HEIGHT }}>
        <ChatThread
          api={partnerSupportChatApi}
          threadId={threadId}
          onBack={onBack}
          onNotSent={onNotSent}
        />
      </View>
      <ActionsBeside
        actions={
          <Button
            variant="secondary"
            size="sm"
            loading={resolve.busy}
            onPress={() => resolve.run()}
          >
            Mark resolved
          </Button>
        }
      >
        <ThemedText variant="bodySmall" tone="muted">
          Marking resolved does not close this conversation.
        </ThemedText>
      </ActionsBeside>
      <Outcome of={resolve} />
    </>
  );
}
