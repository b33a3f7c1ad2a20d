import { NO_ACCOUNT_TAG } from './accountTag';
import { keyTurnsOfAllTabs } from './keyTurns';
import type { StorageCapture } from './storageSetup';

/** One kept answer and when it was saved, in milliseconds. */
export interface DeviceCopy<Data> {
  at: number;
  data: Data;
}

const COPY_KIND = 'cache';
const INDEX_KIND = 'cacheidx';
const MOST_COPIES = 200;

export const copyKey = (capture: StorageCapture, name: string): string =>
  capture.key(COPY_KIND, name);

// An empty answer leaves no data field behind, so only the time tells a copy from other things.
const isCopy = (value: unknown): value is DeviceCopy<unknown> =>
  typeof value === 'object' && value !== null && 'at' in value && typeof value.at === 'number';

/** Gives nothing when there is no usable copy, for whatever reason. */
export async function readCopy<Data>(
  capture: StorageCapture,
  name: string,
  accepts: (data: Data) => boolean = () => true,
): Promise<DeviceCopy<Data> | undefined> {
  if (!capture.valid()) return undefined;
  try {
    const record: unknown = JSON.parse((await capture.store.getItem(copyKey(capture, name))) ?? '');
    if (!capture.valid() || !isCopy(record)) return undefined;
    const copy = { at: record.at, data: record.data as Data };
    return accepts(copy.data) ? copy : undefined;
  } catch {
    return undefined;
  }
}

/** Gives whether the copy was stored. Never fails: an answer is worth having without its copy. */
export async function writeCopy(
  capture: StorageCapture,
  name: string,
  data: unknown,
  longestRecord = Number.POSITIVE_INFINITY,
): Promise<boolean> {
  try {
    const record = JSON.stringify({ at: Date.now(), data });
    if (record.length > longestRecord) return false;
    dropOlderAccounts(capture);
    await capture.store.setItem(copyKey(capture, name), record);
    return true;
  } catch {
    return false;
  }
}

const inTurn = keyTurnsOfAllTabs();

/** Updates run one at a time, also in several tabs, so that two reads that end together don't lose each other's entry. */
function updateIndex(update: () => Promise<void>): void {
  inTurn(INDEX_KIND, update).catch(() => {});
}

async function readIndex(capture: StorageCapture): Promise<string[]> {
  try {
    const names: unknown = JSON.parse(
      (await capture.store.getItem(capture.key(INDEX_KIND, 'gets'))) ?? '',
    );
    return Array.isArray(names) ? names.filter((name) => typeof name === 'string') : [];
  } catch {
    return [];
  }
}

/** Notes that a copy was used; the copies that were longest out of use go when there are too many. */
export function markCopyUsed(capture: StorageCapture, name: string): void {
  updateIndex(async () => {
    const others = (await readIndex(capture)).filter((other) => other !== name);
    const names = [name, ...others];
    for (const dropped of names.slice(MOST_COPIES)) {
      await capture.store.removeItem(copyKey(capture, dropped)).catch(() => {});
    }
    await capture.store.setItem(
      capture.key(INDEX_KIND, 'gets'),
      JSON.stringify(names.slice(0, MOST_COPIES)),
    );
  });
}

let tidiedFor: string | undefined;

/**
 * Nobody can read the copies of somebody else. They go when the next person stores a first copy;
 * otherwise they would fill the device until every write fails unseen.
 */
function dropOlderAccounts(capture: StorageCapture): void {
  const account = copyKey(capture, '');
  if (!capture.signedIn || account === tidiedFor) return;
  tidiedFor = account;
  updateIndex(async () => {
    const kept = new Set([capture.accountTag, NO_ACCOUNT_TAG]);
    const kinds = [COPY_KIND, INDEX_KIND].map((kind) => `${capture.keyPrefix}_${kind}_`);
    for (const key of (await capture.store.getAllKeys?.()) ?? []) {
      const kind = kinds.find((start) => key.startsWith(start));
      const tag = kind && key.slice(kind.length).split('_', 1)[0];
      if (!tag || kept.has(tag)) continue;
      // A newer account's own copies must not go with the older ones.
      if (!capture.valid()) return;
      await capture.store.removeItem(key).catch(() => {});
    }
  });
}
