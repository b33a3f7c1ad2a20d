import { assertQueueable, carriesPin, type OfflineAction } from './actionQueueActions';
import { loadRecord, type StoredPair, saveQueue, saveQueueQuietly } from './actionQueueRecord';
import { purgeQuietly, type QueueWriteOptions } from './actionQueueRemoval';
import { cancelRetry, flushOfflineQueue } from './actionQueueSending';
import {
  changeEntries,
  currentSession,
  isWaiting,
  type OfflineQueueEntry,
  publishQueue,
  type QueueSession,
  replaceSession,
  sessionHolds,
} from './actionQueueSession';
import { isOnline, onReconnected } from './networkMonitor';
import { offlineStorageIsProtected } from './storageSetup';
import { NEEDS_SECURE_STORAGE } from './unsafeStoreGuard';

export { assertQueueable, type OfflineAction, type PosSaleLine } from './actionQueueActions';
export {
  enableOfflineKinds,
  MERCHANT_OFFLINE_KINDS,
  OFFLINE_QUEUEABLE_KINDS,
  OfflineActionNotQueueableError,
  type OfflineKind,
  PUDO_OFFLINE_KINDS,
  RIDER_OFFLINE_KINDS,
} from './actionQueueKinds';
export {
  clearOfflineSecrets,
  discardOfflineAction,
  discardOfflineActionsWhere,
  PIN_ACTION_MAX_AGE_MS,
  purgeExpiredPinActions,
} from './actionQueueRemoval';
export {
  CLIENT_OPERATION_HEADER,
  flushOfflineQueue,
  lastOfflineRetryDelayMs,
  type OfflineReplayHandler,
  type OfflineRetryScheduler,
  offlineRetryScheduler,
  registerOfflineReplayHandler,
} from './actionQueueSending';
export {
  getOfflineQueue,
  type OfflineQueueEntry,
  subscribeOfflineQueue,
  useOfflineQueue,
} from './actionQueueSession';

/**
 * Binds the queue to the account that is signed in, or to nobody. Applications in which the account
 * can change call this at every sign-in and sign-out; what an account saved stays in its own record.
 */
export function setOfflineQueueSession(account: unknown): void {
  const earlier = replaceSession(account ?? null);
  if (earlier) cancelRetry(earlier);
}

export async function loadOfflineQueue(): Promise<void> {
  await loadRecord();
  await purgeQuietly();
}

let entriesMade = 0;

const newEntry = (action: OfflineAction): OfflineQueueEntry => ({
  id: `q${Date.now().toString(36)}${(entriesMade++).toString(36)}${Math.random().toString(36).slice(2, 10)}`,
  action,
  queuedAt: Date.now(),
  status: 'PENDING',
  error: null,
});

function refuseOtherAccount(session: QueueSession): void {
  if (!sessionHolds(session)) throw new Error('Account changed. Open the chat again.');
}

async function store(
  session: QueueSession,
  action: OfflineAction,
  alsoWrite?: StoredPair[],
): Promise<OfflineQueueEntry> {
  const entry = newEntry(action);
  session.beingStored.add(entry.id);
  changeEntries(session, (entries) => [...entries, entry]);
  try {
    await saveQueue(session, alsoWrite);
  } catch (error) {
    // The caller hears that nothing was saved and may do it again: this one must never be sent.
    changeEntries(session, (entries) => entries.filter(({ id }) => id !== entry.id));
    void saveQueueQuietly(session);
    throw error;
  } finally {
    session.beingStored.delete(entry.id);
  }
  refuseOtherAccount(session);
  return entry;
}

/** A sending that was under way did not know of the new entry yet: then one more follows. */
async function sendSoon(session: QueueSession, entry: OfflineQueueEntry): Promise<void> {
  await flushOfflineQueue();
  if (!sessionHolds(session) || session.retryTimer || session.sending) return;
  if (isOnline() && isWaiting(session, entry.id)) await flushOfflineQueue();
}

async function storeForAccount(
  session: QueueSession,
  action: OfflineAction,
  alsoWrite?: StoredPair[],
): Promise<OfflineQueueEntry> {
  refuseOtherAccount(session);
  await loadOfflineQueue();
  refuseOtherAccount(session);
  const entry = await store(session, action, alsoWrite);
  publishQueue();
  if (isOnline()) void sendSoon(session, entry);
  return entry;
}

/** Saves an action on the device, to be sent when there is a connection. */
export async function enqueueOfflineAction(
  action: OfflineAction,
  { alsoWrite }: QueueWriteOptions = {},
): Promise<OfflineQueueEntry> {
  const checked = assertQueueable(action);
  if (carriesPin(checked) && !offlineStorageIsProtected()) throw new Error(NEEDS_SECURE_STORAGE);
  const session = currentSession();
  if (!session.bound) return store(session, checked, alsoWrite);
  if (session.account === null) throw new Error('Sign in to save a message.');
  const stored = session.lastEnqueue.then(() => storeForAccount(session, checked, alsoWrite));
  session.lastEnqueue = stored.catch(() => {});
  return stored;
}

export function retryOfflineAction(id: string): Promise<void> {
  const session = currentSession();
  changeEntries(session, (entries) =>
    entries.map((entry) =>
      entry.id === id ? { ...entry, status: 'PENDING', error: null } : entry,
    ),
  );
  void saveQueueQuietly(session);
  return flushOfflineQueue();
}

let followsNetwork = false;

function sendWhenBackOnline(): void {
  if (followsNetwork) return;
  followsNetwork = true;
  onReconnected(() => {
    if (currentSession().bound) startOfflineQueue().catch(() => {});
    else void flushOfflineQueue();
  });
}

/** Loads the queue and keeps sending it from now on, whenever there is a connection. */
export async function startOfflineQueue(): Promise<void> {
  const session = currentSession();
  await loadOfflineQueue();
  if (!sessionHolds(session)) return;
  sendWhenBackOnline();
  if (isOnline()) void flushOfflineQueue();
}
