// The one address of the device's storage for everything outside this folder.
export { exactOfflineAccountKey } from './accountTag';
export { isOfflineCacheablePath } from './cacheablePaths';
export { cachedGet, cachedRead, readCache, writeCache } from './cachedReads';
export { type ChatStorage, captureChatStorage } from './chatStorage';
export type { DeviceCopy } from './deviceCopies';
export {
  configureOfflineStorage,
  getOfflineStorage,
  migrateOfflineStorageToEncrypted,
  type OfflineEncryptionStatus,
  type OfflineStorageConfig,
  offlineEncryptionStatus,
  scopedKey,
} from './storageSetup';
