/** The applications that are released as files to download. */
export type ReleasedApp =
  'consumer' | 'merchants' | 'delivery-partners' | 'pudo-partners' | 'operations';

export type ReleaseHosts = Partial<Record<ReleasedApp, string>>;

let hosts: ReleaseHosts = {};

/** Says where each application's releases are published; one without a host is never updated. */
export function configureReleaseHosts(published: ReleaseHosts): void {
  hosts = published;
}

/** Under this address lie an application's releases and what describes the newest. */
export function downloadFolder(app: ReleasedApp): string | undefined {
  const host = hosts[app];
  return host && `https://${host}/download/`;
}

export function releaseManifestUrl(app: ReleasedApp): string | undefined {
  const folder = downloadFolder(app);
  return folder && `${folder}release.json`;
}
