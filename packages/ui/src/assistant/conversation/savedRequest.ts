import { openChatJournal } from '../../chat/journal/chatJournal';
import type { OutboxMessage } from '../../chat/journal/outboxMessage';
import { photoDataAddress } from '../../chat/photos/chatPhoto';
import type { AssistantRequest } from './assistantRequest';

/** The device's note of the one request of a conversation that is not answered yet. */
export interface SavedRequest {
  /** False for good once the account has changed. */
  valid(): boolean;
  load(): Promise<AssistantRequest | undefined>;
  /** Fails while another request is kept. */
  save(request: AssistantRequest): Promise<void>;
  forget(request: AssistantRequest): Promise<void>;
}

const DATA_ADDRESS = /^data:(image\/(?:jpeg|png));base64,/;

const toSave = ({ id, photo, text, conversationId, newConversation }: AssistantRequest) => ({
  cid: id,
  body: JSON.stringify({ text, conversationId, newConversation }),
  createdAt: new Date().toISOString(),
  failed: false,
  photos: photo ? [{ dataBase64: photo.base64 }] : [],
  previews: photo ? [photoDataAddress(photo)] : [],
});

function restored({ cid, body, photos = [], previews = [] }: OutboxMessage): AssistantRequest {
  const { text, conversationId, newConversation } = JSON.parse(body) as AssistantRequest;
  const base64 = photos[0]?.dataBase64;
  const mediaType = DATA_ADDRESS.exec(previews[0] ?? '')?.[1];
  return {
    id: cid,
    text,
    conversationId,
    newConversation,
    photo: base64 && mediaType ? { base64, mediaType } : undefined,
  };
}

/**
 * @param scope Keeps the requests of different assistants apart.
 * @param conversationId Absent for the general conversation.
 */
export function openSavedRequest(scope: string, conversationId = 'general'): SavedRequest {
  const journal = openChatJournal(`ai-request:${scope}:${conversationId}`);
  return {
    valid: journal.valid,
    async load() {
      if (!journal.secure()) return undefined;
      const [message] = (await journal.load()).messages;
      return message && restored(message);
    },
    async save(request) {
      if (!journal.secure()) return;
      const { messages } = await journal.load();
      if (messages.some(({ cid }) => cid !== request.id)) {
        throw new Error('Another request is kept already.');
      }
      await journal.enqueue(toSave(request));
    },
    async forget({ id }) {
      if (journal.secure()) await journal.remove(id);
    },
  };
}
