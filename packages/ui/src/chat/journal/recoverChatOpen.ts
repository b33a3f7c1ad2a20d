import { captureChatStorage } from '../../offline/offlineStorage';
import { inJournalTurn } from './journalTurns';

/**
 * Runs a request under an id that is remembered until the request succeeds. A repeat after a failure
 * or a restart then sends the first id again, and the service opens no second chat.
 * @param scope What is asked for; each has an id of its own.
 * @param candidate The id for a first try.
 */
export function recoverChatOpen<Result>(
  scope: string,
  candidate: string,
  run: (id: string) => Promise<Result>,
): Promise<Result> {
  const { storage, key, valid, secure } = captureChatStorage(`open:${scope}`);
  const check = (holds: () => boolean) => {
    if (!holds()) throw new Error('Session changed. Open Chat again.');
  };
  return inJournalTurn(key, async () => {
    check(valid);
    const remembers = secure();
    let id = candidate;
    if (remembers) {
      id = (await storage.getItem(key)) || candidate;
      check(secure);
      await storage.setItem(key, id);
    }
    check(valid);
    const result = await run(id);
    check(valid);
    if (remembers) await storage.removeItem(key).catch(() => {});
    return result;
  });
}
