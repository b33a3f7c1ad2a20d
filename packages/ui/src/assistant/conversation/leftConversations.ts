import { captureChatStorage } from '../../offline/offlineStorage';
import type { AssistantConversation } from './AssistantConversation';

interface Left {
  /** Names the person and the conversation that their screen asked for. */
  place: string;
  conversation: AssistantConversation;
}

/** Those whose screen was left while the assistant was thinking. Each waits for its person to come back. */
const left = new Set<Left>();

const placeOf = (id = 'general') => captureChatStorage(`assistant:${id}`).key;

/** The place of a conversation for the person who is signed in now. */
export function conversationPlace(id: string | undefined) {
  const place = placeOf(id);
  return {
    keep: (conversation: AssistantConversation) => {
      left.add({ place, conversation });
    },
    /** Gives whether it was left. */
    takeBack: (conversation: AssistantConversation): boolean => {
      const entry = [...left].find((one) => one.conversation === conversation);
      return entry !== undefined && left.delete(entry);
    },
  };
}

/** The conversation that its person left there, if there is one. */
export const leftConversation = (id: string | undefined): AssistantConversation | undefined =>
  [...left].findLast(({ place }) => place === placeOf(id))?.conversation;
