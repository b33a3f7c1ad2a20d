import { openChatJournal } from '../../chat/journal/chatJournal';
import type { OutboxMessage } from '../../chat/journal/outboxMessage';
import { draftPhotosOf, outboxPhotos } from '../../chat/journal/outboxPhotos';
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

const toSave = ({ id, photo, askedAt, ...request }: AssistantRequest) => ({
  cid: id,
  body: JSON.stringify(request),
  createdAt: new Date(askedAt).toISOString(),
  failed: false,
  ...outboxPhotos(photo ? [photo] : []),
});

function restored(message: OutboxMessage): AssistantRequest {
  const request = JSON.parse(message.body) as Omit<AssistantRequest, 'id' | 'photo' | 'askedAt'>;
  const [photo] = draftPhotosOf(message);
  return {
    id: message.cid,
    ...request,
    askedAt: Date.parse(message.createdAt),
    photo: photo?.base64 && photo.mediaType ? photo : undefined,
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
