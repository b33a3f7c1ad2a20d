import type { KeyValueStore } from '../platform/keyValueStore';
import { accountTag } from './accountTag';
import { memoryStore } from './memoryStore';
import type { OfflineSealer } from './offlineSealer';
import { type SealedStore, sealedStore } from './sealedStore';
import { type SealMigration, sealPlainValues } from './sealMigration';
import { guardUnsafeStore } from './unsafeStoreGuard';
import { browserCanSeal, webKeySealer } from './webKeySealer';
import type { OfflineKeySource } from './webOfflineKey';

export type OfflineEncryptionStatus =
  'PLAINTEXT_MIGRATION_PENDING' | 'ENCRYPTED' | 'PLAINTEXT_NO_KEY' | 'PLAINTEXT_NO_WEBCRYPTO';

export interface OfflineStorageConfig {
  storage: KeyValueStore;
  /** The application's code; it stands in every key that belongs to an account. */
  app: string;
  /** The account that is signed in now, as a text of its own; nothing when signed out. */
  scope: () => string | null | undefined;
  /** A number that changes whenever the scope does. */
  scopeRevision?: () => number;
  sealer?: OfflineSealer;
  /** Seals where a browser build has no sealer. */
  encryptionKey?: OfflineKeySource;
  /** Marks keys with the whole scope instead of a short hash of it. */
  exactAccountScope?: boolean;
  /** Never keeps data of an account unprotected. */
  requireEncryptedStorage?: boolean;
}

interface StorageSetup {
  store: KeyValueStore;
  /** The store again, where values from before may still have to be sealed. */
  migratable?: SealedStore;
  keyPrefix: string;
  scope: () => string | null | undefined;
  scopeRevision: () => number;
  exactAccountScope: boolean;
  /** Data of an account is kept only while one is signed in and the store is protected. */
  strict: boolean;
  status: OfflineEncryptionStatus;
}

let setup: StorageSetup = {
  store: memoryStore(),
  keyPrefix: 'vemora',
  scope: () => undefined,
  scopeRevision: () => 0,
  exactAccountScope: false,
  strict: false,
  status: 'PLAINTEXT_NO_KEY',
};

type Protection = Pick<StorageSetup, 'store' | 'migratable' | 'status'>;

function protect(config: OfflineStorageConfig, strict: boolean, accountPrefix: string): Protection {
  const { storage, sealer, encryptionKey, exactAccountScope } = config;
  const strictPrefix = exactAccountScope ? accountPrefix : undefined;
  if (sealer) {
    const store = sealedStore(storage, sealer, strictPrefix);
    const migratable = exactAccountScope ? undefined : store;
    return { store, migratable, status: 'PLAINTEXT_MIGRATION_PENDING' };
  }
  if (encryptionKey && browserCanSeal()) {
    const store = sealedStore(storage, webKeySealer(encryptionKey), strictPrefix);
    return { store, status: 'ENCRYPTED' };
  }
  return {
    store: strict ? guardUnsafeStore(storage, accountPrefix) : storage,
    status: browserCanSeal() ? 'PLAINTEXT_NO_KEY' : 'PLAINTEXT_NO_WEBCRYPTO',
  };
}

export function configureOfflineStorage(config: OfflineStorageConfig): void {
  const keyPrefix = `vemora_${config.app}`;
  const exactAccountScope = config.exactAccountScope === true;
  const strict = exactAccountScope || config.requireEncryptedStorage === true;
  setup = {
    ...protect(config, strict, `${keyPrefix}_`),
    keyPrefix,
    scope: config.scope,
    scopeRevision: config.scopeRevision ?? (() => 0),
    exactAccountScope,
    strict,
  };
}

/** The store for everything that is kept on the device; it seals what it writes where it can. */
export const getOfflineStorage = (): KeyValueStore => setup.store;

export const offlineEncryptionStatus = (): OfflineEncryptionStatus => setup.status;

/** Whether what is written now is sealed. Plain values from before may still wait for their turn. */
export const offlineStorageIsProtected = (): boolean =>
  setup.status === 'ENCRYPTED' || setup.status === 'PLAINTEXT_MIGRATION_PENDING';

/** Seals what earlier releases stored in plain form. */
export async function migrateOfflineStorageToEncrypted(): Promise<SealMigration> {
  const current = setup;
  if (!current.migratable) return { migrated: 0, remaining: 0 };
  const counts = await sealPlainValues(current.migratable, `${current.keyPrefix}_`);
  current.status = counts.remaining > 0 ? 'PLAINTEXT_MIGRATION_PENDING' : 'ENCRYPTED';
  return counts;
}

/** The storage as it stood at one moment, for work that must not mix two accounts' data. */
export interface StorageCapture {
  store: KeyValueStore;
  keyPrefix: string;
  accountTag: string;
  signedIn: boolean;
  key(kind: string, suffix: string): string;
  /** False for good once another account or another configuration has taken over. */
  valid(): boolean;
  /** Whether data of the account may be kept and read at all. */
  mayHoldAccountData(): boolean;
}

export function captureStorage(): StorageCapture {
  const { store, keyPrefix, exactAccountScope, strict } = setup;
  const scope = setup.scope();
  const revision = setup.scopeRevision();
  const tag = accountTag(scope, exactAccountScope);
  return {
    store,
    keyPrefix,
    accountTag: tag,
    signedIn: Boolean(scope),
    key: (kind, suffix) => `${keyPrefix}_${kind}_${tag}_${suffix}`,
    valid: () =>
      setup.store === store &&
      setup.keyPrefix === keyPrefix &&
      setup.scope() === scope &&
      setup.scopeRevision() === revision,
    mayHoldAccountData: () => !strict || (Boolean(scope) && offlineStorageIsProtected()),
  };
}

/** The storage key of one entry of the current account. */
export const scopedKey = (kind: string, suffix: string): string =>
  captureStorage().key(kind, suffix);
