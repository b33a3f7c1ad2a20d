import type {
  AssistantMessagePage,
  AssistantThreadApi,
  AssistantThreadEntry,
  AssistantTurnAnswer,
} from '@vemora/ui';
import { get, path, post, withQuery } from '../request';

/**
 * The worker's conversations with the assistant.
 * @param role Sent along with every call, where given.
 */
export const makeThreadApi = (role?: string): AssistantThreadApi => ({
  // The request's own id stays here: the service knows no such field.
  turn: ({ text, conversationId, newConversation, image }) =>
    post<AssistantTurnAnswer>(
      '/operations/assistant/turn',
      {
        text,
        conversation_id: conversationId,
        new_conversation: newConversation,
        image,
        role,
      },
      'same again',
    ),
  messages: (conversationId) =>
    get<AssistantMessagePage>(
      withQuery(path`/operations/assistant/threads/${conversationId}/messages`, { role }),
    ),
  threads: (search) =>
    get<AssistantThreadEntry[]>(withQuery('/operations/assistant/threads', { role, q: search })),
  markRead: (conversationId) =>
    post(
      withQuery(path`/operations/assistant/threads/${conversationId}/read`, { role }),
      { role },
      'same again',
    ),
});

export const threadApi = makeThreadApi();
