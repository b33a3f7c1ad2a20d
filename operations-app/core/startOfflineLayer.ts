import {
  cipher,
  configureFileLinks,
  configureOfflineStorage,
  createNativeOfflineSealer,
  largeStorage,
  migrateOfflineStorageToEncrypted,
  secureStore,
  startNetworkMonitor,
  trackedFetch,
} from '@vemora/ui';
import { getAccountRevision, getAuthToken, getBaseUrl, resolveApiUrl } from './serviceAccess';

/** Where the device's sealing key lies. Another name would leave everything sealed so far unreadable. */
const SEALING_KEY_ENTRY = 'htukut_nyhlxmaweo_wxirzlb_bce_j0';

const PROBE_TIMEOUT_MS = 5_000;

/** Connects the kit's offline data, network monitor and file links with the service and the account. */
export function startOfflineLayer(): void {
  configureOfflineStorage({
    storage: largeStorage,
    app: 'operations',
    scope: getAuthToken,
    scopeRevision: getAccountRevision,
    sealer: createNativeOfflineSealer(SEALING_KEY_ENTRY, secureStore, cipher),
  });
  // Values that stay plain for now are tried again at the next start.
  migrateOfflineStorageToEncrypted().catch(() => {});
  startNetworkMonitor(() =>
    trackedFetch(`${getBaseUrl()}/health`, undefined, { timeoutMs: PROBE_TIMEOUT_MS }),
  );
  configureFileLinks(resolveApiUrl);
}
