import type { Cipher } from '../platform/cipher';
import type { SecureStore } from '../platform/secureStore';
import { sharedLoad } from './sharedLoad';
import { utf8Decode, utf8Encode } from './utf8';

/** Seals texts for storage. A text opens only under the context that it was sealed under. */
export interface OfflineSealer {
  /** What every sealed text begins with, and so tells it from a plain one. */
  readonly prefix: string;
  seal(text: string, context: string): Promise<string>;
  open(sealed: string, context: string): Promise<string>;
  /** Forgets the loaded key; the next use loads it again. */
  reset(): void;
}

const PREFIX = 'enc2:';

/** A sealer whose key lies in the device's secure store and is made there on first use. */
export function createNativeOfflineSealer<Key>(
  entryName: string,
  secureStore: SecureStore,
  cipher: Cipher<Key>,
): OfflineSealer {
  const key = sharedLoad(async () => {
    const held = await secureStore.get(entryName);
    if (held) return cipher.importKey(held);
    const made = await cipher.generateKey();
    await secureStore.set(entryName, await cipher.exportKey(made), 'afterFirstUnlock');
    return made;
  });
  return {
    prefix: PREFIX,
    seal: async (text, context) =>
      PREFIX + (await cipher.encrypt(utf8Encode(text), await key.get(), utf8Encode(context))),
    open: async (sealed, context) =>
      utf8Decode(
        await cipher.decrypt(sealed.slice(PREFIX.length), await key.get(), utf8Encode(context)),
      ),
    reset: key.forget,
  };
}
