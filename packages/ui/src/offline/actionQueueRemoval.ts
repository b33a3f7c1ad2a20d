import { carriesPin, type OfflineAction } from './actionQueueActions';
import { type StoredPair, saveQueue, saveQueueQuietly } from './actionQueueRecord';
import { changeEntries, currentSession, type OfflineQueueEntry } from './actionQueueSession';

export const PIN_ACTION_MAX_AGE_MS = 12 * 60 * 60 * 1000;

export interface QueueWriteOptions {
  /** Further values for the store, written together with the queue. */
  alsoWrite?: StoredPair[];
}

/** Removes entries from the list at once, and gives how many there were. */
function removeWhere(goes: (entry: OfflineQueueEntry) => boolean): number {
  const session = currentSession();
  const kept = session.entries.filter((entry) => !goes(entry));
  const removed = session.entries.length - kept.length;
  if (removed > 0) changeEntries(session, () => kept);
  return removed;
}

export function discardOfflineAction(id: string): void {
  removeWhere((entry) => entry.id === id);
  void saveQueueQuietly(currentSession());
}

export async function discardOfflineActionsWhere(
  goes: (action: OfflineAction) => boolean,
  { alsoWrite }: QueueWriteOptions = {},
): Promise<number> {
  const removeAll = () => removeWhere(({ action }) => goes(action));
  const removed = removeAll();
  await saveQueue(currentSession(), alsoWrite);
  // Saving has brought in what other tabs have added since.
  const ofOtherTabs = removeAll();
  if (ofOtherTabs > 0) await saveQueue(currentSession());
  return removed + ofOtherTabs;
}

/** Removes every action that carries a PIN. */
export const clearOfflineSecrets = (): Promise<number> => discardOfflineActionsWhere(carriesPin);

/** Removes the actions whose PIN has been kept long enough, sent or not. */
export async function purgeExpiredPinActions(now = Date.now()): Promise<number> {
  const removed = removeWhere(
    ({ action, queuedAt }) => carriesPin(action) && now - queuedAt > PIN_ACTION_MAX_AGE_MS,
  );
  if (removed > 0) await saveQueue(currentSession());
  return removed;
}

export const purgeQuietly = (): Promise<unknown> => purgeExpiredPinActions().catch(() => {});
