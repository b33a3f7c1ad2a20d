/*
 * Reads and writes the one JSON record that holds a chat's draft and unsent messages, and names
 * the entries where their photos lie. `readJournal` tries the current key, then the two earlier
 * ones, and moves what it finds there to the current key. It gives a version 1 journal or throws.
 * Because it may write, callers run it inside the chat's turn.
 */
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
  /**
   * Missing in an empty or converted journal, which reading and removing photos take as none.
   */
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

function parsedJournal(text: string): ChatJournal {
  const journal: unknown = JSON.parse(text);
  if (!isJournal(journal)) throw new Error('Saved chat could not be read.');
  return journal;
}

/** Earlier releases kept a plain list of waiting messages. */
function parsedOutbox(text: string): ChatJournal {
  const outbox: unknown = JSON.parse(text);
  if (!Array.isArray(outbox)) throw new Error('Saved messages could not be read.');
  // Entries without a text `cid` and `body` drop out one by one, so a single bad entry doesn't
  // cost the rest.
  const messages = outbox
    .filter(isOutboxMessage)
    .map((message) => ({ ...withoutPhotos(message), media: [] }));
  return emptyJournal(messages);
}

export async function readJournal(
  storage: GuardedStorage,
  { key, readableKey, legacyKey }: Pick<ChatStorage, 'key' | 'readableKey' | 'legacyKey'>,
): Promise<ChatJournal> {
  const stored = await storage.read(key);
  if (stored) return parsedJournal(stored);
  for (const [earlier, parse] of [
    [readableKey, parsedJournal],
    [legacyKey, parsedOutbox],
  ] as const) {
    const text = await storage.read(earlier);
    if (!text) continue;
    const journal = parse(text);
    // Stored under the current key before the earlier entry goes: if this write fails, the next
    // read still finds the earlier one.
    await writeJournal(storage, key, journal);
    await storage.tidyAway([earlier]);
    return journal;
  }
  return emptyJournal();
}
