import { captureChatStorage, exactOfflineAccountKey } from '../../offline/offlineStorage';
import { guardedStorage } from './guardedStorage';
import { readJournal } from './journalRecord';
import { inJournalTurn } from './journalTurns';
import { savedChatIds } from './savedChatIds';

async function waitingIn(chatId: string): Promise<number> {
  const chat = captureChatStorage(chatId);
  const { messages } = await inJournalTurn(chat.key, () => readJournal(guardedStorage(chat), chat));
  return messages.filter(({ permanent }) => !permanent).length;
}

/** How many messages of the signed-in account the service has not taken yet, over all chats. */
export async function countWaitingMessages(): Promise<number> {
  const account = captureChatStorage('');
  if (!account.secure()) return 0;
  // A chat that can't be read has nothing that could still go out.
  const counts = (await savedChatIds(account)).map((id) => waitingIn(id).catch(() => 0));
  return (await Promise.all(counts)).reduce((sum, count) => sum + count, 0);
}

const OTHER_CHAT = /^v2-[0-9a-f]+_[A-Za-z0-9-]{1,128}$/;

/**
 * Whether messages wait on the device that the signed-in person wrote under another scope. For applications
 * with exact scopes.
 * @param scope The present one.
 * @param person What all scopes of that person begin with.
 */
export async function messagesWaitElsewhere(scope: string, person: string): Promise<boolean> {
  const account = captureChatStorage('');
  if (!account.secure()) return false;
  const kind = account.key.slice(0, account.key.indexOf(exactOfflineAccountKey(scope)));
  const theirs = kind + exactOfflineAccountKey(person);
  const keys = ((await account.storage.getAllKeys?.()) ?? []).filter(
    (key) =>
      key.startsWith(theirs) &&
      !key.startsWith(account.key) &&
      OTHER_CHAT.test(key.slice(kind.length)),
  );
  for (const key of keys) {
    const journal = await readJournal(guardedStorage(account), { key, legacyKey: key }).catch(
      () => undefined,
    );
    if (journal?.messages.some(({ permanent }) => !permanent)) return true;
  }
  return false;
}
