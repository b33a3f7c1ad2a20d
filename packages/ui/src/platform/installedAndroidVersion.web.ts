import type { InstalledVersion } from './installedAndroidVersion';

export type { InstalledVersion } from './installedAndroidVersion';

/** A page is always the newest: nothing is installed. */
export const installedAndroidVersion = (): InstalledVersion => ({
  versionCode: null,
  package: null,
});
