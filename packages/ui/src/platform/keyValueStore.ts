import AsyncStorage from '@react-native-async-storage/async-storage';
import { Platform } from 'react-native';

/** Plain key-value storage: the application's own on a phone, the page's local storage in a browser. */
export interface KeyValueStore {
  getItem(key: string): Promise<string | null>;
  setItem(key: string, value: string): Promise<void>;
  removeItem(key: string): Promise<void>;
  getAllKeys?(): Promise<readonly string[]>;
  multiSet?(entries: [string, string][]): Promise<void>;
}

const LONGEST_ON_ANDROID = 2_000_000;

/** Android takes longer values, and can never read them again. */
function refuseTooLong(values: string[]): void {
  if (Platform.OS === 'android' && values.some((value) => value.length > LONGEST_ON_ANDROID)) {
    throw new Error('This is too long for the storage of the device.');
  }
}

export const deviceStorage: KeyValueStore = {
  getItem: (key) => AsyncStorage.getItem(key),
  async setItem(key, value) {
    refuseTooLong([value]);
    await AsyncStorage.setItem(key, value);
  },
  removeItem: (key) => AsyncStorage.removeItem(key),
  getAllKeys: () => AsyncStorage.getAllKeys(),
  async multiSet(entries) {
    refuseTooLong(entries.map(([, value]) => value));
    try {
      await AsyncStorage.multiSet(entries);
    } catch (failures) {
      // They come as a list, one for each entry that failed.
      throw Array.isArray(failures) ? failures[0] : failures;
    }
  },
};
