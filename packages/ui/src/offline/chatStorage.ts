import type { KeyValueStore } from '../platform/keyValueStore';
import { exactOfflineAccountKey } from './accountTag';
import { captureStorage, offlineStorageIsProtected } from './storageSetup';

/** Where one chat keeps its draft and its waiting messages, for the account at the time of asking. */
export interface ChatStorage {
  storage: KeyValueStore;
  key: string;
  /** Where earlier releases kept the same, under the chat's id as it is. */
  readableKey: string;
  /** Where still earlier ones kept the waiting messages. */
  legacyKey: string;
  /** False for good once another account or another configuration has taken over. */
  valid(): boolean;
  /** Whether messages may be written and read here. */
  secure(): boolean;
}

export function captureChatStorage(chatId: string): ChatStorage {
  const capture = captureStorage();
  return {
    storage: capture.store,
    // The id may name the people who talk, and keys aren't sealed.
    key: capture.key('chat_journal_v1', exactOfflineAccountKey(chatId)),
    readableKey: capture.key('chat_journal_v1', chatId),
    legacyKey: capture.key('chat_outbox', chatId),
    valid: capture.valid,
    secure: () => capture.valid() && capture.signedIn && offlineStorageIsProtected(),
  };
}
