import { captureChatStorage } from '../../offline/offlineStorage';
import { openChatJournal } from './chatJournal';
import { isJournalOpen } from './openJournals';
import type { OutboxMessage } from './outboxMessage';
import { savedChatIds } from './savedChatIds';

type Send = (id: string, message: OutboxMessage, stillAllowed: () => boolean) => Promise<unknown>;

let draining = false;

/**
 * Sends the waiting messages of all chats that are not on screen. Gives how many went out.
 * @param isPermanentFailure Whether an error means that a message will never be taken.
 */
export async function drainClosedChatJournals(
  send: Send,
  shouldContinue: () => boolean,
  isPermanentFailure: (error: unknown) => boolean,
): Promise<number> {
  if (draining) return 0;
  draining = true;
  try {
    const account = captureChatStorage('');
    const { secure } = account;
    if (!secure()) return 0;
    let sent = 0;
    for (const id of await savedChatIds(account)) {
      if (!secure() || !shouldContinue()) break;
      if (isJournalOpen(id)) continue;
      const mayGoOn = () => secure() && shouldContinue() && !isJournalOpen(id);
      await drainJournal(id, { send, secure, mayGoOn, isPermanentFailure }, () => sent++);
    }
    return sent;
  } finally {
    draining = false;
  }
}

interface Drain {
  send: Send;
  secure: () => boolean;
  mayGoOn: () => boolean;
  isPermanentFailure: (error: unknown) => boolean;
}

async function drainJournal(
  id: string,
  { send, secure, mayGoOn, isPermanentFailure }: Drain,
  onSent: () => void,
): Promise<void> {
  const journal = openChatJournal(id);
  try {
    const { messages } = await journal.load();
    for (const message of messages) {
      if (!mayGoOn()) return;
      if (message.failed || message.permanent) continue;
      try {
        await send(id, message, mayGoOn);
      } catch (error) {
        if (isPermanentFailure(error) && secure()) {
          await journal.fail(message.cid, {
            failed: true,
            permanent: true,
            reason: 'Message not sent. Open the chat to review it.',
          });
        }
        return;
      }
      if (!secure()) return;
      await journal.remove(message.cid);
      onSent();
    }
  } catch {
    // This chat's device record can't be read or written now; the others may still go out.
  }
}
