import type { KeyValueStore } from '../platform/keyValueStore';
import { captureStorage, offlineStorageIsProtected } from './storageSetup';

/** Where one chat keeps its draft and its waiting messages, for the account at the time of asking. */
export interface ChatStorage {
  storage: KeyValueStore;
  key: string;
  /** Where earlier releases kept the waiting messages. */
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
    key: capture.key('chat_journal_v1', chatId),
    legacyKey: capture.key('chat_outbox', chatId),
    valid: capture.valid,
    secure: () => capture.valid() && capture.signedIn && offlineStorageIsProtected(),
  };
}
