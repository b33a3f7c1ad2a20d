import { downloadFolder, type ReleasedApp } from './releaseHosts';

export interface AndroidRelease {
  versionCode: number;
  versionName: string;
  /** Where the file to install is downloaded. */
  url: string;
  /** Installed versions below it no longer work with the service. */
  minSupportedVersionCode?: number;
}

/** What a release host publishes about the newest release. */
export interface ReleaseManifest {
  app?: string;
  package?: string;
  android?: Partial<AndroidRelease> | null;
}

export type UpdateDecision =
  { kind: 'none' } | { kind: 'optional' | 'required'; release: AndroidRelease };

export const NO_UPDATE: UpdateDecision = { kind: 'none' };

/** Only a file from the application's own download folder is ever offered. */
function mayBeInstalled(app: ReleasedApp, url: unknown): boolean {
  const folder = downloadFolder(app);
  return (
    folder !== undefined &&
    typeof url === 'string' &&
    url.startsWith(folder) &&
    url.endsWith('.apk')
  );
}

/** Whether the published release should, or must, take the place of the installed one. */
export function decideUpdate(
  app: ReleasedApp,
  installedVersionCode: number | null,
  manifest: ReleaseManifest | null,
  installedPackage?: string | null,
): UpdateDecision {
  const release = manifest?.android;
  if (!installedVersionCode || !release || !Number.isInteger(release.versionCode)) return NO_UPDATE;
  if (manifest.app !== app) return NO_UPDATE;
  if (installedPackage && manifest.package !== installedPackage) return NO_UPDATE;
  if (!mayBeInstalled(app, release.url)) return NO_UPDATE;

  const published = release as AndroidRelease;
  if (published.versionCode <= installedVersionCode) return NO_UPDATE;
  const supported = installedVersionCode >= (published.minSupportedVersionCode ?? 0);
  return { kind: supported ? 'optional' : 'required', release: published };
}
