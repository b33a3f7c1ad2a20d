import { assertQueueable } from './actionQueueActions';
import {
  changeEntries,
  currentSession,
  type OfflineQueueEntry,
  type QueueSession,
  queueIsReady,
  sessionHolds,
} from './actionQueueSession';
import { keyTurnsOfAllTabs } from './keyTurns';
import { changesLaidOver } from './queueChanges';
import { getOfflineStorage, scopedKey } from './storageSetup';

export type StoredPair = [key: string, value: string];

const inTurn = keyTurnsOfAllTabs();

/** Where the list of the account lies that is signed in now. */
export const queueRecordKey = () => scopedKey('queue', 'items');

function parseRecord(text: string | null): unknown[] {
  const list: unknown = text ? JSON.parse(text) : [];
  if (!Array.isArray(list)) throw new Error('Saved messages could not be read.');
  return list;
}

function withCheckedAction(entry: unknown): OfflineQueueEntry[] {
  try {
    const stored = entry as OfflineQueueEntry;
    return [{ ...stored, action: assertQueueable(stored.action) }];
  } catch {
    return [];
  }
}

const isWhole = ({ id, queuedAt, status }: OfflineQueueEntry): boolean =>
  typeof id === 'string' &&
  Number.isFinite(queuedAt) &&
  (status === 'PENDING' || status === 'FAILED');

/** Of an account, a record that can't be read stays as it is; otherwise this tab's own list replaces it. */
function entriesOf(text: string | null, { bound, lastSeen }: QueueSession) {
  if (bound) return parseRecord(text).flatMap(withCheckedAction).filter(isWhole);
  try {
    return parseRecord(text).flatMap(withCheckedAction);
  } catch {
    return lastSeen;
  }
}

/**
 * Takes over what other tabs have changed in the stored list since this one last saw it.
 * @param save Stores the list with this tab's own changes too.
 */
async function meetRecord(
  session: QueueSession,
  text: string | null,
  save?: (entries: readonly OfflineQueueEntry[]) => Promise<void>,
): Promise<void> {
  let { lastSeen } = session;
  let record = entriesOf(text, session);
  if (save) {
    const { entries } = session;
    record = changesLaidOver(record, lastSeen, entries);
    await save(record);
    lastSeen = entries;
  }
  session.lastSeen = record;
  const entries = changesLaidOver(record, lastSeen, session.entries);
  const isNew = JSON.stringify(entries) !== JSON.stringify(session.entries);
  if (isNew) changeEntries(session, () => entries);
}

/** Stores what this tab has changed, in one go with the pairs that belong to the change. */
export async function saveQueue(session: QueueSession, alsoWrite: StoredPair[] = []) {
  if (!queueIsReady(session)) throw new Error('Saved messages are not ready. Try again.');
  const store = getOfflineStorage();
  const key = queueRecordKey();
  await inTurn(key, async () => {
    const text = await store.getItem(key).catch((error) => {
      if (session.bound) throw error;
      return null;
    });
    await meetRecord(session, text, async (entries) => {
      const pairs: StoredPair[] = [...alsoWrite, [key, JSON.stringify(entries)]];
      if (alsoWrite.length > 0 && store.multiSet) return store.multiSet(pairs);
      for (const [pairKey, value] of pairs) await store.setItem(pairKey, value);
    });
  });
}

/** For changes that hold in any case: the next successful write brings the record up to date. */
export const saveQueueQuietly = (session: QueueSession): Promise<void> =>
  saveQueue(session).catch(() => {});

/** Reads the record; gives its text, or nothing where another account has taken over meanwhile. */
function readRecord(session: QueueSession): Promise<string | null> {
  const store = getOfflineStorage();
  const key = queueRecordKey();
  return inTurn(key, async () => {
    const text = await store.getItem(key);
    if (!sessionHolds(session)) return null;
    await meetRecord(session, text);
    session.loaded = true;
    return text;
  });
}

/** Takes over what other tabs have saved, sent or discarded; what can't be read changes nothing. */
export async function catchUpWithTabs(session: QueueSession): Promise<void> {
  if (queueIsReady(session)) await readRecord(session).catch(() => {});
}

/** Loads the one list of an unbound queue; a damaged record is replaced. */
async function loadUnbound(session: QueueSession): Promise<void> {
  const text = await readRecord(session).catch(() => null);
  if (text && text !== JSON.stringify(session.lastSeen)) await saveQueueQuietly(session);
}

export function loadRecord(): Promise<void> {
  const session = currentSession();
  if (!session.bound) return loadUnbound(session);
  if (session.account === null || session.loaded) return Promise.resolve();
  session.loading ??= readRecord(session)
    .then(() => {})
    .finally(() => {
      session.loading = undefined;
    });
  return session.loading;
}
