import type { ChatStorage } from '../../offline/offlineStorage';
import type { GuardedStorage } from './guardedStorage';
import type { JournalMedia } from './journalPhotos';
import { isOutboxMessage, type OutboxMessage } from './outboxMessage';

/** A waiting message as it is stored; its photos lie apart from the record. */
export type StoredMessage = Omit<OutboxMessage, 'photos' | 'previews'> & { media: JournalMedia[] };

/** What one chat has not sent yet. */
export interface ChatJournal {
  version: 1;
  draft: string;
  draftMedia?: JournalMedia[];
  messages: StoredMessage[];
}

export const withoutPhotos = ({
  photos: _photos,
  previews: _previews,
  ...message
}: OutboxMessage): Omit<OutboxMessage, 'photos' | 'previews'> => message;

const emptyJournal = (messages: StoredMessage[] = []): ChatJournal => ({
  version: 1,
  draft: '',
  messages,
});

const isJournal = (value: unknown): value is ChatJournal =>
  typeof value === 'object' &&
  value !== null &&
  'version' in value &&
  value.version === 1 &&
  'draft' in value &&
  typeof value.draft === 'string' &&
  'messages' in value &&
  Array.isArray(value.messages);

export const writeJournal = (storage: GuardedStorage, key: string, journal: ChatJournal) =>
  storage.write(key, JSON.stringify(journal));

export async function readJournal(
  storage: GuardedStorage,
  { key, legacyKey }: Pick<ChatStorage, 'key' | 'legacyKey'>,
): Promise<ChatJournal> {
  const stored = await storage.read(key);
  if (stored) {
    const journal: unknown = JSON.parse(stored);
    if (!isJournal(journal)) throw new Error('Saved chat could not be read.');
    return journal;
  }
  const legacy = await storage.read(legacyKey);
  return legacy ? moveLegacyOutbox(storage, legacy, { key, legacyKey }) : emptyJournal();
}

/** Earlier releases kept a plain list of waiting messages. */
async function moveLegacyOutbox(
  storage: GuardedStorage,
  legacy: string,
  { key, legacyKey }: Pick<ChatStorage, 'key' | 'legacyKey'>,
): Promise<ChatJournal> {
  const outbox: unknown = JSON.parse(legacy);
  if (!Array.isArray(outbox)) throw new Error('Saved messages could not be read.');
  const messages = outbox
    .filter(isOutboxMessage)
    .map((message) => ({ ...withoutPhotos(message), media: [] }));
  const journal = emptyJournal(messages);
  await writeJournal(storage, key, journal);
  await storage.tidyAway([legacyKey]);
  return journal;
}
