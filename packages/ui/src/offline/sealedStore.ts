import type { KeyValueStore } from '../platform/keyValueStore';
import { keyTurns } from './keyTurns';
import type { OfflineSealer } from './offlineSealer';

export interface SealedStore extends KeyValueStore {
  /** Seals a value that still stands plain from earlier; gives whether there was one. */
  sealPlainValue(key: string): Promise<boolean>;
}

/**
 * A store whose every value is sealed before it is written and bound to its own key, so that values
 * can't be swapped in storage. Sealing takes time, hence the turns: no write overtakes another.
 * @param strictPrefix Under keys that begin so, a value that stands plain counts as missing.
 */
export function sealedStore(
  raw: KeyValueStore,
  sealer: Pick<OfflineSealer, 'prefix' | 'seal' | 'open'>,
  strictPrefix?: string,
): SealedStore {
  const inTurn = keyTurns();
  const isSealed = (value: string) => value.startsWith(sealer.prefix);
  const trustsPlain = (key: string) => strictPrefix === undefined || !key.startsWith(strictPrefix);

  return {
    getItem: (key) =>
      inTurn([key], async () => {
        const value = await raw.getItem(key);
        if (value === null) return null;
        if (isSealed(value)) return sealer.open(value, key);
        return trustsPlain(key) ? value : null;
      }),
    setItem: (key, value) =>
      inTurn([key], async () => raw.setItem(key, await sealer.seal(value, key))),
    removeItem: (key) => inTurn([key], () => raw.removeItem(key)),
    getAllKeys: raw.getAllKeys && (async () => raw.getAllKeys?.() ?? []),
    multiSet:
      raw.multiSet &&
      ((entries) =>
        inTurn(
          entries.map(([key]) => key),
          async () => {
            const sealEntry = async ([key, value]: [string, string]): Promise<[string, string]> => [
              key,
              await sealer.seal(value, key),
            ];
            await raw.multiSet?.(await Promise.all(entries.map(sealEntry)));
          },
        )),
    sealPlainValue: (key) =>
      inTurn([key], async () => {
        const plain = await raw.getItem(key);
        if (plain === null || isSealed(plain)) return false;
        const sealed = await sealer.seal(plain, key);
        // Another tab shares this storage and may have written meanwhile: its value is the newer one.
        if ((await raw.getItem(key)) !== plain) return false;
        await raw.setItem(key, sealed);
        return true;
      }),
  };
}
