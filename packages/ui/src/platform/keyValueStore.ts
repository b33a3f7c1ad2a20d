import AsyncStorage from '@react-native-async-storage/async-storage';

/** Plain key-value storage: the application's own on a phone, the page's local storage in a browser. */
export interface KeyValueStore {
  getItem(key: string): Promise<string | null>;
  setItem(key: string, value: string): Promise<void>;
  removeItem(key: string): Promise<void>;
  getAllKeys?(): Promise<readonly string[]>;
  multiSet?(entries: [string, string][]): Promise<void>;
}

export const deviceStorage: KeyValueStore = {
  getItem: (key) => AsyncStorage.getItem(key),
  setItem: (key, value) => AsyncStorage.setItem(key, value),
  removeItem: (key) => AsyncStorage.removeItem(key),
  getAllKeys: () => AsyncStorage.getAllKeys(),
  multiSet: (entries) => AsyncStorage.multiSet(entries),
};
