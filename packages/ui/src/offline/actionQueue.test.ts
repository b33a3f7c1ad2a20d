import { waitFor } from '@testing-library/react-native';
import { heldAnswer } from '../testing/heldAnswer';
import {
  clearOfflineSecrets,
  discardOfflineAction,
  discardOfflineActionsWhere,
  enableOfflineKinds,
  enqueueOfflineAction,
  flushOfflineQueue,
  getOfflineQueue,
  lastOfflineRetryDelayMs,
  loadOfflineQueue,
  type OfflineAction,
  offlineRetryScheduler,
  purgeExpiredPinActions,
  registerOfflineReplayHandler,
  retryOfflineAction,
  setOfflineQueueSession,
  startOfflineQueue,
} from './actionQueue';
import { memoryStore } from './memoryStore';
import { NetworkUnavailableError, setOnline } from './networkMonitor';
import { configureOfflineStorage, scopedKey } from './offlineStorage';

const sealer = {
  prefix: 'sealed:',
  seal: async (text: string) => `sealed:${text}`,
  open: async (sealed: string) => sealed.slice('sealed:'.length),
  reset: () => {},
};
const PIN_ACTION: OfflineAction = {
  kind: 'HANDOFF_VERIFY',
  orderId: 'o',
  pin: '0123',
  latitude: 0,
  longitude: 32,
  offlineCapturedAt: '2026-03-01',
};
const HOUR_MS = 3_600_000;

const markRead = (conversationId: string): OfflineAction => ({ kind: 'MARK_READ', conversationId });
const sent = jest.fn<Promise<void>, [action: { conversationId: string }, context: object]>();
const sentIds = () => sent.mock.calls.map(([{ conversationId }]) => conversationId);
const shown = () => getOfflineQueue().map(({ status, error }) => error ?? status);

let account: string | undefined;
let device: ReturnType<typeof memoryStore>;
const signIn = (next: string | undefined) => {
  account = next;
  setOfflineQueueSession(next);
};
const stored = async () =>
  JSON.parse((await device.getItem(scopedKey('queue', 'items')))?.slice('sealed:'.length) ?? '[]');

enableOfflineKinds(['HANDOFF_VERIFY']);

beforeEach(() => {
  device = memoryStore();
  configureOfflineStorage({ storage: device, app: 'shop', scope: () => account, sealer });
  sent.mockReset().mockResolvedValue(undefined);
  registerOfflineReplayHandler('MARK_READ', sent);
  signIn(undefined);
  signIn('amina');
  setOnline(false);
});
afterEach(() => setOnline(true));

test('what was saved offline is sent in order after a restart, each under its own id', async () => {
  await enqueueOfflineAction(markRead('1'), { alsoWrite: [['draft', 'sent']] });
  const second = await enqueueOfflineAction(markRead('2'));
  expect(await device.getItem('draft')).toBe('sealed:sent');
  signIn(undefined);
  signIn('amina');
  expect(getOfflineQueue()).toEqual([]);

  await startOfflineQueue();
  expect(shown()).toEqual(['PENDING', 'PENDING']);
  setOnline(true);
  await waitFor(() => expect(sentIds()).toEqual(['1', '2']));
  expect(sent.mock.lastCall?.[1]).toEqual({ operationId: second.id });
  await waitFor(async () => expect(await stored()).toEqual([]));
});

test('a refused action waits for its user; the others go on', async () => {
  const refused = await enqueueOfflineAction(markRead('1'));
  await enqueueOfflineAction(markRead('2'));
  sent.mockRejectedValueOnce(new Error('Chat closed'));
  setOnline(true);
  await flushOfflineQueue();
  expect(shown()).toEqual(['Chat closed']);

  await flushOfflineQueue();
  expect(sentIds()).toEqual(['1', '2']);
  await retryOfflineAction(refused.id);
  expect(sentIds()).toEqual(['1', '2', '1']);
  expect(getOfflineQueue()).toEqual([]);
});

test('a lost connection stops the sending and tries again later', async () => {
  const timers: (() => void)[] = [];
  const setTimer = jest
    .spyOn(offlineRetryScheduler, 'setTimer')
    .mockImplementation((run) => timers.push(run));
  await enqueueOfflineAction(markRead('1'));
  await enqueueOfflineAction(markRead('2'));
  sent.mockRejectedValueOnce(new NetworkUnavailableError());
  setOnline(true);
  await flushOfflineQueue();
  expect(sentIds()).toEqual(['1']);
  expect(shown()).toEqual(['PENDING', 'PENDING']);
  expect(lastOfflineRetryDelayMs()).toBeGreaterThanOrEqual(2000);
  expect(lastOfflineRetryDelayMs()).toBeLessThan(4000);

  timers[0]?.();
  await waitFor(() => expect(sentIds()).toEqual(['1', '1', '2']));
  setTimer.mockRestore();
});

test('while one action is being sent, a new one follows and a discarded one stays', async () => {
  await enqueueOfflineAction(markRead('1'));
  const discarded = await enqueueOfflineAction(markRead('2'));
  const { answer, give: finishFirst } = heldAnswer<void>();
  sent.mockReturnValueOnce(answer);
  setOnline(true);
  void flushOfflineQueue();
  await waitFor(() => expect(sentIds()).toEqual(['1']));
  discardOfflineAction(discarded.id);
  await enqueueOfflineAction(markRead('3'));
  finishFirst();
  await waitFor(() => expect(sentIds()).toEqual(['1', '3']));
});

test("accounts don't see or send each other's actions", async () => {
  await enqueueOfflineAction(markRead('of amina'));
  const waiting = enqueueOfflineAction(markRead('late'));
  signIn('brian');
  await expect(waiting).rejects.toThrow('Account changed. Open the chat again.');
  setOnline(true);
  await startOfflineQueue();
  await flushOfflineQueue();
  expect(sent).not.toHaveBeenCalled();

  signIn(undefined);
  await expect(enqueueOfflineAction(markRead('x'))).rejects.toThrow('Sign in to save a message.');
  signIn('amina');
  await loadOfflineQueue();
  expect(shown()).toEqual(['PENDING']);
});

test('an action whose storing failed is not kept', async () => {
  jest.spyOn(device, 'setItem').mockRejectedValueOnce(new Error('Storage full'));
  await expect(enqueueOfflineAction(markRead('1'))).rejects.toThrow('Storage full');
  expect(getOfflineQueue()).toEqual([]);
  await waitFor(async () => expect(await stored()).toEqual([]));
});

test('a record that cannot be read is left alone', async () => {
  const key = scopedKey('queue', 'items');
  await device.setItem(key, '{"not":"a list"}');
  await expect(loadOfflineQueue()).rejects.toThrow('Saved messages could not be read.');
  await expect(enqueueOfflineAction(markRead('1'))).rejects.toThrow();
  await expect(discardOfflineActionsWhere(() => true)).rejects.toThrow(
    'Saved messages are not ready. Try again.',
  );
  expect(await device.getItem(key)).toBe('{"not":"a list"}');
});

test('actions with a PIN are kept sealed, for twelve hours', async () => {
  const { queuedAt } = await enqueueOfflineAction(PIN_ACTION);
  await enqueueOfflineAction(markRead('1'));
  expect(await purgeExpiredPinActions(queuedAt + 12 * HOUR_MS)).toBe(0);
  expect(await purgeExpiredPinActions(queuedAt + 12 * HOUR_MS + 1)).toBe(1);
  await enqueueOfflineAction(PIN_ACTION);
  expect(await clearOfflineSecrets()).toBe(1);
  expect(await stored()).toHaveLength(1);

  configureOfflineStorage({ storage: device, app: 'shop', scope: () => account });
  await expect(enqueueOfflineAction(PIN_ACTION)).rejects.toThrow(
    'Saved messages need secure storage on this device.',
  );
});
