import type { QueryClient } from '@tanstack/react-query';
import { useState, useSyncExternalStore } from 'react';
import { BannerAlert } from './BannerAlert';
import { type FailingReads, failingReads } from './failingReads';
import { useNetworkStatus } from './networkMonitor';

let watched: FailingReads | undefined;

/** Names the query cache whose failed reads are reported. Call it before anything is shown. */
export function setLoadFailureClient(client: QueryClient): void {
  watched = failingReads(client);
}

/** Says that part of what a screen shows is missing, and offers to load it again. */
export function LoadFailureBanner() {
  const [reads] = useState(() => watched);
  return reads ? <FailureNotice reads={reads} /> : null;
}

function FailureNotice({ reads }: { reads: FailingReads }) {
  const { online } = useNetworkStatus();
  const failing = useSyncExternalStore(reads.subscribe, reads.count, reads.count);
  const [reloading, setReloading] = useState(false);

  const reload = () => {
    setReloading(true);
    void reads.reload().finally(() => setReloading(false));
  };

  if (!online || failing === 0) return null;
  return (
    <BannerAlert
      tone="alert"
      title="Some information did not load"
      action={{ label: 'Try again', onPress: reload, loading: reloading }}
    >
      What you see on this screen may be incomplete. Check your connection and try again.
    </BannerAlert>
  );
}
