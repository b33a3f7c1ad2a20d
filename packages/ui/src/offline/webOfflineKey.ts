import { openIndexedStore } from '../platform/indexedStore';
import { pageKey } from '../platform/pageKey';

export type OfflineKeySource = () => Promise<CryptoKey>;

const ENTRY = 'offline_v1';

/** The key with which a browser seals its stored data; the page can use it but never read it. */
export function createWebOfflineKey(databaseName: string): OfflineKeySource | undefined {
  if (typeof indexedDB === 'undefined') return undefined;
  const store = openIndexedStore(databaseName, 'keys');
  return () => pageKey(store, ENTRY);
}
