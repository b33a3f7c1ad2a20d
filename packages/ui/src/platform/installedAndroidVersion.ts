import Constants from 'expo-constants';
import { Platform } from 'react-native';

export interface InstalledVersion {
  /** A whole number above 0; null where the build has none. */
  versionCode: number | null;
  /** The application's package name. */
  package: string | null;
}

/**
 * The Android release that this build is, as the build itself says. A page is built from the same
 * release; an iPhone can install none, so there both are null.
 */
export function installedAndroidVersion(): InstalledVersion {
  const build = Platform.OS === 'ios' ? undefined : Constants.expoConfig?.android;
  const versionCode = Number(build?.versionCode);
  return {
    versionCode: Number.isInteger(versionCode) && versionCode > 0 ? versionCode : null,
    package: build?.package ?? null,
  };
}
