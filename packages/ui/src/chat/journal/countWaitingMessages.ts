import { captureChatStorage } from '../../offline/offlineStorage';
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
