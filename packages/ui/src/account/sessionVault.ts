import { keyTurnsOfAllTabs } from '../offline/keyTurns';
import type { KeyValueStore } from '../platform/keyValueStore';
import { type SecureStore, secureStore } from '../platform/secureStore';

/** Keeps the text of one signed-in session on the device. */
export interface SessionVault {
  get(): Promise<string | null>;
  set(text: string): Promise<void>;
  /**
   * Forgets the session.
   * @param which Spares one that isn't meant, such as a newer one. What can't be read is never spared.
   */
  remove(which?: (text: string) => boolean): Promise<void>;
}

type PlainStore = Pick<KeyValueStore, 'getItem' | 'setItem' | 'removeItem'>;

export interface SessionVaultOptions {
  /** Never keep the text outside the secure store, verify every write, and report every failure. */
  strict?: boolean;
  /** In strict mode: a removed or half-written session is never given again. */
  preventRestoreAfterRemove?: boolean;
  /** The device's secure store; null on a device that has none. */
  secure?: SecureStore | null;
}

const ignore = () => {};

async function isSpared(read: () => Promise<string | null>, which?: (text: string) => boolean) {
  const held = which ? await read().catch(() => null) : null;
  return held !== null && which?.(held) === false;
}

/** A text stored under the plain key is from before the vault: it moves to the secure store when read. */
export function createSessionVault(
  key: string,
  storage: PlainStore,
  {
    strict = false,
    preventRestoreAfterRemove = false,
    secure = secureStore,
  }: SessionVaultOptions = {},
): SessionVault {
  const entry = key.replace(/[^A-Za-z0-9._-]/g, '_');
  if (strict) return strictVault(key, entry, storage, secure, preventRestoreAfterRemove);
  return secure ? lenientVault(key, entry, storage, secure) : plainVault(key, storage);
}

function strictVault(
  key: string,
  entry: string,
  storage: PlainStore,
  secure: SecureStore | null,
  preventRestore: boolean,
): SessionVault {
  const signedOutMarker = `${key}.signed-out`;
  const markSignedOut = async () => {
    if (preventRestore) await storage.setItem(signedOutMarker, '1');
  };
  const secureEntries = (): SecureStore => {
    if (!secure) throw new Error('Secure storage is unavailable.');
    return secure;
  };
  const writeVerified = async (text: string) => {
    await secureEntries().set(entry, text, 'whileUnlocked');
    if ((await secureEntries().get(entry)) !== text) {
      throw new Error('Secure storage could not be verified.');
    }
  };

  // One at a time, in the order called: a sign-out's removal must not overtake the write before it.
  const turns = keyTurnsOfAllTabs();
  const inTurn = <Result>(work: () => Promise<Result>) => turns(entry, work);

  return {
    get: () =>
      inTurn(async () => {
        if (preventRestore && (await storage.getItem(signedOutMarker)) !== null) return null;
        const held = await secureEntries().get(entry);
        if (held !== null) return held;
        const earlier = await storage.getItem(key);
        if (earlier === null) return null;
        await writeVerified(earlier);
        await storage.removeItem(key);
        return earlier;
      }),
    set: (text) =>
      inTurn(async () => {
        // The marker stands until everything is written, so that a write cut short is never restored.
        await markSignedOut();
        await writeVerified(text);
        await storage.removeItem(key);
        if (preventRestore) await storage.removeItem(signedOutMarker);
      }),
    remove: (which) =>
      inTurn(async () => {
        if (await isSpared(async () => secureEntries().get(entry), which)) return;
        const failures: unknown[] = [];
        const steps = [
          markSignedOut,
          () => storage.removeItem(key),
          async () => secureEntries().remove(entry),
        ];
        for (const step of steps) await step().catch((failure) => failures.push(failure));
        if (failures.length) throw failures.at(-1);
      }),
  };
}

function lenientVault(
  key: string,
  entry: string,
  storage: PlainStore,
  secure: SecureStore,
): SessionVault {
  const write = async (text: string) => {
    await secure.set(entry, text, 'whileUnlocked');
    // What stood here before is now an older session: it must not come back, nor stay readable.
    await storage.removeItem(key).catch(ignore);
  };
  const get = async () => {
    const held = await secure.get(entry).catch(() => null);
    if (held !== null) return held;
    const earlier = await storage.getItem(key).catch(() => null);
    if (earlier !== null) await write(earlier).catch(ignore);
    return earlier;
  };
  return {
    get,
    set: write,
    async remove(which) {
      if (await isSpared(get, which)) return;
      await storage.removeItem(key).catch(ignore);
      await secure.remove(entry).catch(ignore);
    },
  };
}

const plainVault = (key: string, storage: PlainStore): SessionVault => ({
  get: () => storage.getItem(key),
  set: (text) => storage.setItem(key, text),
  async remove(which) {
    if (await isSpared(() => storage.getItem(key), which)) return;
    await storage.removeItem(key).catch(ignore);
  },
});
