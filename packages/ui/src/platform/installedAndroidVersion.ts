import Constants from 'expo-constants';
import { Platform } from 'react-native';

export interface InstalledVersion {
  /** A whole number above 0; null where the build has none. */
  versionCode: number | null;
  /** The application's package name. */
  package: string | null;
}

/** What is installed here, as the build itself says. Both are null on anything but Android. */
export function installedAndroidVersion(): InstalledVersion {
  const build = Platform.OS === 'android' ? Constants.expoConfig?.android : undefined;
  const versionCode = Number(build?.versionCode);
  return {
    versionCode: Number.isInteger(versionCode) && versionCode > 0 ? versionCode : null,
    package: build?.package ?? null,
  };
}
