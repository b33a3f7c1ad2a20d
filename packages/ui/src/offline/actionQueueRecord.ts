import { assertQueueable } from './actionQueueActions';
import {
  changeEntries,
  currentSession,
  type OfflineQueueEntry,
  type QueueSession,
  queueIsReady,
  sessionHolds,
} from './actionQueueSession';
import { keyTurns } from './keyTurns';
import { getOfflineStorage, scopedKey } from './storageSetup';

export type StoredPair = [key: string, value: string];

const inTurn = keyTurns();
const recordKey = () => scopedKey('queue', 'items');

/** Stores the list as it stands now, in one go with the pairs that belong to the change. */
export async function saveQueue(session: QueueSession, alsoWrite: StoredPair[] = []) {
  if (!queueIsReady(session)) throw new Error('Saved messages are not ready. Try again.');
  const store = getOfflineStorage();
  const key = recordKey();
  const pairs: StoredPair[] = [...alsoWrite, [key, JSON.stringify(session.entries)]];
  await inTurn([key], async () => {
    if (alsoWrite.length > 0 && store.multiSet) return store.multiSet(pairs);
    for (const [pairKey, value] of pairs) await store.setItem(pairKey, value);
  });
}

/** For changes that hold in any case: the next successful write brings the record up to date. */
export const saveQueueQuietly = (session: QueueSession): Promise<void> =>
  saveQueue(session).catch(() => {});

function readRecord(): Promise<string | null> {
  const store = getOfflineStorage();
  const key = recordKey();
  return inTurn([key], () => store.getItem(key));
}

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

/** Loads the list of the account that is signed in; a record that can't be read stays as it is. */
async function loadBound(session: QueueSession): Promise<void> {
  const entries = parseRecord(await readRecord())
    .flatMap(withCheckedAction)
    .filter(isWhole);
  if (!sessionHolds(session)) return;
  session.loaded = true;
  changeEntries(session, () => entries);
}

function parseOrEmpty(text: string | null): OfflineQueueEntry[] {
  try {
    return parseRecord(text).flatMap(withCheckedAction);
  } catch {
    return [];
  }
}

/** Loads the one list of an unbound queue; a damaged record is replaced by an empty one. */
async function loadUnbound(session: QueueSession): Promise<void> {
  let text: string | null;
  let before: QueueSession['entries'];
  do {
    // A record that was read while the list changed would bring back what has just been sent.
    before = session.entries;
    try {
      text = await readRecord();
    } catch {
      return;
    }
  } while (session.entries !== before);
  if (!sessionHolds(session)) return;
  const entries = parseOrEmpty(text);
  changeEntries(session, () => entries);
  if (text && text !== JSON.stringify(entries)) await saveQueueQuietly(session);
}

export function loadRecord(): Promise<void> {
  const session = currentSession();
  if (!session.bound) return loadUnbound(session);
  if (session.account === null || session.loaded) return Promise.resolve();
  session.loading ??= loadBound(session).finally(() => {
    session.loading = undefined;
  });
  return session.loading;
}
