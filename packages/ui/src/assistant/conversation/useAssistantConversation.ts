import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useMemo, useSyncExternalStore } from 'react';
import type { AssistantThreadApi } from '../assistantThreadApi';
import { AssistantConversation } from './AssistantConversation';
import { leftConversation } from './leftConversations';

/** The conversation of one screen, open for as long as it is shown; a turn that runs ends all the same. */
export function useAssistantConversation(api: AssistantThreadApi, conversationId?: string) {
  const queries = useQueryClient();
  // Its identity matters: another one begins anew.
  const conversation = useMemo(
    () =>
      leftConversation(conversationId) ??
      new AssistantConversation(api, conversationId, () =>
        queries.invalidateQueries({ queryKey: ['human-chat-inbox'] }),
      ),
    [api, conversationId, queries],
  );
  useEffect(() => conversation.open(api), [conversation, api]);
  const state = useSyncExternalStore(
    conversation.subscribe,
    conversation.current,
    conversation.current,
  );
  return { conversation, state };
}
