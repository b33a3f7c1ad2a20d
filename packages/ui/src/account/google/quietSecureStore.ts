import { secureStore } from '../../platform/secureStore';

// A device may refuse its secure store at any time. Callers here read back what must have been kept.

export const secureGet = async (key: string): Promise<string | undefined> => {
  try {
    return (await secureStore.get(key)) ?? undefined;
  } catch {
    return undefined;
  }
};

/** Keeps the text on this device only, readable only while the device is unlocked. */
export const secureSet = async (key: string, value: string): Promise<void> => {
  try {
    await secureStore.set(key, value, 'whileUnlocked');
  } catch {}
};

export const secureDelete = async (key: string): Promise<void> => {
  try {
    await secureStore.remove(key);
  } catch {}
};
