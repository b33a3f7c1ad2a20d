import { isOfflineCacheablePath } from './cacheablePaths';
import { type DeviceCopy, markCopyUsed, readCopy, writeCopy } from './deviceCopies';
import { markServedFromCache, NetworkUnavailableError } from './networkMonitor';
import { captureStorage, offlineStorageIsProtected, type StorageCapture } from './storageSetup';

const LONGEST_RECORD = 262_144;

interface CopyRules<Data> {
  name: string;
  mayUseCopy: () => boolean;
  longestRecord?: number;
  accepts?: (data: Data) => boolean;
  onCopyUsed?: () => void;
}

function refuseOtherAccount(capture: StorageCapture): void {
  if (!capture.valid()) throw new Error('Session changed during request. Open the screen again.');
}

async function answerOrCopy<Data>(
  capture: StorageCapture,
  fetcher: () => Promise<Data>,
  { name, mayUseCopy, longestRecord, accepts, onCopyUsed }: CopyRules<Data>,
): Promise<Data> {
  let answer: Data;
  try {
    answer = await fetcher();
  } catch (failure) {
    const mayAnswer = failure instanceof NetworkUnavailableError && mayUseCopy();
    const copy = mayAnswer ? await readCopy(capture, name, accepts) : undefined;
    if (!copy) throw failure;
    markServedFromCache(copy.at);
    onCopyUsed?.();
    return copy.data;
  }
  refuseOtherAccount(capture);
  if (mayUseCopy()) {
    const stored = await writeCopy(capture, name, answer, longestRecord);
    refuseOtherAccount(capture);
    if (stored) onCopyUsed?.();
  }
  return answer;
}

/**
 * Reads a path of the service and keeps a copy of the answer, which answers instead when there is no
 * connection. A refusal or a time-out is never covered up by the copy.
 * @param accepts Whether a copy's data will do.
 */
export function cachedGet<Data>(
  path: string,
  fetcher: () => Promise<Data>,
  accepts?: (data: Data) => boolean,
): Promise<Data> {
  const capture = captureStorage();
  const name = `get:${path}`;
  const cacheable = isOfflineCacheablePath(path);
  return answerOrCopy(capture, fetcher, {
    name,
    mayUseCopy: () => cacheable && offlineStorageIsProtected() && capture.mayHoldAccountData(),
    longestRecord: LONGEST_RECORD,
    accepts,
    onCopyUsed: () => markCopyUsed(capture, name),
  });
}

/** The same for a read under a name of the caller's own, whatever its size. */
export function cachedRead<Data>(key: string, fetcher: () => Promise<Data>): Promise<Data> {
  const capture = captureStorage();
  return answerOrCopy(capture, fetcher, { name: key, mayUseCopy: capture.mayHoldAccountData });
}

export async function readCache<Data>(key: string): Promise<DeviceCopy<Data> | undefined> {
  const capture = captureStorage();
  return capture.mayHoldAccountData() ? readCopy<Data>(capture, key) : undefined;
}

/** Keeps data under a name of the caller's own. Never fails. */
export async function writeCache(key: string, data: unknown): Promise<void> {
  const capture = captureStorage();
  if (capture.mayHoldAccountData()) await writeCopy(capture, key, data);
}
