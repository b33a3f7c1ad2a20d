import type { SealedStore } from './sealedStore';

export interface SealMigration {
  migrated: number;
  /** Values that could not be sealed and still stand plain. */
  remaining: number;
}

/** Seals, one after another, the plain values that an earlier release left under a key prefix. */
export async function sealPlainValues(
  store: SealedStore,
  keyPrefix: string,
): Promise<SealMigration> {
  if (!store.getAllKeys) throw new Error('This storage cannot list its keys.');
  const counts: SealMigration = { migrated: 0, remaining: 0 };
  for (const key of await store.getAllKeys()) {
    if (!key.startsWith(keyPrefix)) continue;
    try {
      if (await store.sealPlainValue(key)) counts.migrated++;
    } catch {
      counts.remaining++;
    }
  }
  return counts;
}
