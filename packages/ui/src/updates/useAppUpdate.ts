import { useEffect, useRef, useState } from 'react';
import { onForeground } from '../platform/appActivity';
import { installedAndroidVersion } from '../platform/installedAndroidVersion';
import { decideUpdate, NO_UPDATE, type UpdateDecision } from './decideUpdate';
import { type ReleasedApp, releaseManifestUrl } from './releaseHosts';

const BETWEEN_CHECKS_MS = 6 * 3_600_000;

/** Asks the release host; nothing when it answers with a failure. */
async function checkRelease(app: ReleasedApp): Promise<UpdateDecision | undefined> {
  const address = releaseManifestUrl(app);
  const installed = installedAndroidVersion();
  // No release could be installed over this, so nobody is asked.
  if (!address || !installed.versionCode) return NO_UPDATE;
  const answer = await fetch(address, { headers: { 'cache-control': 'no-cache' } });
  if (!answer.ok) return undefined;
  return decideUpdate(app, installed.versionCode, await answer.json(), installed.package);
}

/**
 * Whether a newer release is out: looked up at start and when the application comes back to the
 * foreground, at most every six hours.
 */
export function useAppUpdate(app: ReleasedApp, enabled: boolean): UpdateDecision {
  const [decision, setDecision] = useState(NO_UPDATE);
  const checkedAt = useRef(0);

  useEffect(() => {
    if (!enabled) return;
    const check = () => {
      const now = Date.now();
      if (now - checkedAt.current < BETWEEN_CHECKS_MS) return;
      // Noted before the answer, so that no second request starts meanwhile.
      checkedAt.current = now;
      checkRelease(app).then(
        (found) => found && setDecision(found),
        () => {
          checkedAt.current = 0;
        },
      );
    };
    check();
    return onForeground(check);
  }, [app, enabled]);

  return decision;
}
