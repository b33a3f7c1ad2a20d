import { textOfExactKey } from '../../offline/accountTag';
import type { ChatStorage } from '../../offline/offlineStorage';

/** Leaves out what hangs off a journal's key, and the assistant's requests: their names hold colons. */
const CHAT_ID = /^[A-Za-z0-9-]{1,128}$/;

/**
 * The chats of which the device keeps something for the account.
 * @param account The storage of the chat without a name, whose key every other one begins with.
 */
export async function savedChatIds({ storage, key: start }: ChatStorage): Promise<string[]> {
  const keys = (await storage.getAllKeys?.()) ?? [];
  return keys
    .filter((key) => key.startsWith(start))
    .map((key) => textOfExactKey(key.slice(key.lastIndexOf('_') + 1)) ?? '')
    .filter((id) => CHAT_ID.test(id));
}
