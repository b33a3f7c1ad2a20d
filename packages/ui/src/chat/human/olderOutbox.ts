import { getOfflineStorage, scopedKey } from '../../offline/offlineStorage';
import { isOutboxMessage, type OutboxMessage } from '../journal/outboxMessage';

const outboxKey = (threadId: string) => scopedKey('chat_outbox', threadId);

/** The waiting messages of applications that keep no journal of a chat. */
export async function loadOutbox(threadId: string): Promise<OutboxMessage[]> {
  try {
    const stored: unknown = JSON.parse(
      (await getOfflineStorage().getItem(outboxKey(threadId))) ?? '[]',
    );
    return Array.isArray(stored) ? stored.filter(isOutboxMessage) : [];
  } catch {
    return [];
  }
}

/** Gives whether the messages are kept now. */
export async function saveOutbox(
  threadId: string,
  messages: readonly OutboxMessage[],
): Promise<boolean> {
  try {
    const key = outboxKey(threadId);
    if (messages.length === 0) await getOfflineStorage().removeItem(key);
    else await getOfflineStorage().setItem(key, JSON.stringify(messages));
    return true;
  } catch {
    return false;
  }
}
