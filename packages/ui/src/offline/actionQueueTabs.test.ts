/*
 * Runs three copies of the queue in one process, all over the same store and the same lock, to
 * check that their changes merge and that each action is sent once. Every send is logged with its
 * tab's name, which shows who did the work.
 */
import { keyTurns } from './keyTurns';
import { memoryStore } from './memoryStore';

// A browser's tabs each have a queue of their own over the same storage.

const device = memoryStore();
const sent: string[] = [];

/**
 * Jest lifts `jest.mock` above this line and lets its factory use outer variables only if their
 * names begin with `mock`.
 */
const mockLocks = keyTurns();
jest.mock('../platform/otherTabs', () => ({
  oneTabAtATime: (name: string, work: () => Promise<unknown>) => mockLocks([name], work),
}));

function openTab(name: string) {
  let queue!: typeof import('./actionQueue');
  let network!: typeof import('./networkMonitor');
  // A fresh module registry gives each tab its own session, handlers and connection state.
  jest.isolateModules(() => {
    queue = require('./actionQueue');
    network = require('./networkMonitor');
    require('./offlineStorage').configureOfflineStorage({
      storage: device,
      app: 'shop',
      scope: () => 'amina',
    });
  });
  network.setOnline(false);
  queue.registerOfflineReplayHandler('MARK_READ', async ({ conversationId }) => {
    sent.push(`${conversationId} by ${name}`);
  });
  queue.setOfflineQueueSession('amina');
  return {
    ...queue,
    setOnline: network.setOnline,
    save: (conversationId: string) =>
      queue.enqueueOfflineAction({ kind: 'MARK_READ', conversationId }),
    waiting: () =>
      queue
        .getOfflineQueue()
        .map(({ action }) => 'conversationId' in action && action.conversationId),
  };
}

test('what each tab saves, sends or discards leaves the work of the others', async () => {
  const [one, other] = [openTab('one'), openTab('other')];
  await Promise.all([one.loadOfflineQueue(), other.loadOfflineQueue()]);
  const discarded = await one.save('discarded');
  await Promise.all([one.save('1'), other.save('2')]);
  one.discardOfflineAction(discarded.id);
  await other.save('3');

  const later = openTab('later');
  await later.loadOfflineQueue();
  expect(later.waiting()).toEqual(['1', '2', '3']);

  for (const tab of [other, one, later]) tab.setOnline(true);
  await Promise.all([other, one, later].map((tab) => tab.flushOfflineQueue()));
  // The tab that gets the lock first sends all three. The others read the stored list again when
  // their turn comes and find nothing waiting.
  expect(sent).toEqual(['1 by other', '2 by other', '3 by other']);
  expect([one, other, later].flatMap((tab) => tab.waiting())).toEqual([]);
});
