import * as ExpoSecureStore from 'expo-secure-store';

/** When the device lets an entry be read. Entries never leave the device either way. */
export type SecureAccess = 'afterFirstUnlock' | 'whileUnlocked';

export interface SecureStore {
  get(key: string): Promise<string | null>;
  set(key: string, value: string, access: SecureAccess): Promise<void>;
  remove(key: string): Promise<void>;
}

const ACCESSIBLE = {
  afterFirstUnlock: ExpoSecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY,
  whileUnlocked: ExpoSecureStore.WHEN_UNLOCKED_THIS_DEVICE_ONLY,
};

/** The device's own safe place for tokens and keys. */
export const secureStore: SecureStore = {
  get: (key) => ExpoSecureStore.getItemAsync(key),
  set: (key, value, access) =>
    ExpoSecureStore.setItemAsync(key, value, { keychainAccessible: ACCESSIBLE[access] }),
  remove: (key) => ExpoSecureStore.deleteItemAsync(key),
};
