/*
 * Exercises the queue without ever setting a session, so the tests share one module state and one
 * store. Each therefore has to leave an empty list behind, and the connection off where the next
 * one relies on it.
 */
import { waitFor } from '@testing-library/react-native';
import {
  enqueueOfflineAction,
  flushOfflineQueue,
  getOfflineQueue,
  loadOfflineQueue,
  type OfflineAction,
  registerOfflineReplayHandler,
  startOfflineQueue,
} from './actionQueue';
import { memoryStore } from './memoryStore';
import { setOnline } from './networkMonitor';
import { configureOfflineStorage, scopedKey } from './offlineStorage';

// An application that never binds the queue to an account keeps one list for the whole process.

const ACTION: OfflineAction = { kind: 'MARK_READ', conversationId: '1' };
const device = memoryStore();
const sent = jest.fn().mockResolvedValue(undefined);

beforeAll(() => {
  configureOfflineStorage({ storage: device, app: 'shop', scope: () => 'till' });
  registerOfflineReplayHandler('MARK_READ', sent);
  setOnline(false);
});
beforeEach(() => sent.mockClear());
afterAll(() => setOnline(true));

test('a damaged record becomes an empty list, and unknown actions go', async () => {
  const key = scopedKey('queue', 'items');
  await device.setItem(key, 'not JSON');
  await loadOfflineQueue();
  // The text can't be parsed, so the last seen list, still empty, stands in for it and is written
  // back because it differs from the text.
  expect(await device.getItem(key)).toBe('[]');

  const entry = { id: 'q1', action: ACTION, queuedAt: 1, status: 'FAILED', error: 'Chat closed' };
  // Entries are checked one by one: `null` and the unknown kind drop out, while the valid third
  // entry survives.
  await device.setItem(key, JSON.stringify([null, { ...entry, action: { kind: 'PAY' } }, entry]));
  await loadOfflineQueue();
  expect(getOfflineQueue()).toEqual([entry]);
  expect(await device.getItem(key)).toBe(JSON.stringify([entry]));
  await device.setItem(key, '[]');
  await loadOfflineQueue();
});

test('an action whose storing was reported as failed is never sent', async () => {
  setOnline(true);
  let failWrite = (_error: Error) => {};
  // Only the first write hangs; later ones reach the store.
  const write = jest.spyOn(device, 'setItem').mockReturnValueOnce(
    new Promise((_resolve, reject) => {
      failWrite = reject;
    }),
  );
  const saving = enqueueOfflineAction(ACTION);
  // This sending starts while the write is still open, and must pass over an entry whose storing
  // isn't settled.
  const sending = flushOfflineQueue();
  await waitFor(() => expect(write).toHaveBeenCalled());
  failWrite(new Error('Storage full'));
  await expect(saving).rejects.toThrow('Storage full');
  await sending;
  await flushOfflineQueue();
  expect(sent).not.toHaveBeenCalled();
  expect(getOfflineQueue()).toEqual([]);
  setOnline(false);
});

test('sends when the connection comes back, and loading meanwhile revives nothing', async () => {
  await startOfflineQueue();
  await enqueueOfflineAction(ACTION);
  setOnline(true);
  // This load may read the record while the action is still in it; merging against the last seen
  // list keeps a sent action from returning.
  const loading = loadOfflineQueue();
  await waitFor(() => expect(sent).toHaveBeenCalledTimes(1));
  await loading;
  expect(getOfflineQueue()).toEqual([]);
});
