import {
  cipher,
  configureFileLinks,
  configureOfflineStorage,
  createNativeOfflineSealer,
  deviceStorage,
  getOfflineStorage,
  largeStorage,
  secureStore,
  startNetworkMonitor,
  trackedFetch,
} from '@vemora/ui';
import { getAccountRevision, getBaseUrl, getOwner, resolveApiUrl } from './serviceAccess';

/** Where the device's sealing key lies. Another name would leave everything sealed so far unreadable. */
const SEALING_KEY_ENTRY = 'htukut_nyhlxmaweo_wxirzlb_bce_j0';

const PROBE_TIMEOUT_MS = 5_000;

/** Of earlier releases: who works in a browser's tabs, what was typed in its forms, and the last person's lock. */
const OF_EARLIER_RELEASES = /^vemora\.name\.|^vemora\.security\.method$|^vemora_operations_typing_/;

async function forgetOldNotes(): Promise<void> {
  const store = getOfflineStorage();
  await deviceStorage.removeItem('vemora.pressedLinks');
  for (const key of (await store.getAllKeys?.()) ?? []) {
    if (OF_EARLIER_RELEASES.test(key)) await store.removeItem(key);
  }
}

/** Connects the kit's offline data, network monitor and file links with the service and the account. */
export function startOfflineLayer(): void {
  configureOfflineStorage({
    storage: largeStorage,
    app: 'operations',
    scope: getOwner,
    scopeRevision: getAccountRevision,
    // Drafts and waiting messages outlive a sign-in: a short hash might open them to somebody else.
    exactAccountScope: true,
    sealer: createNativeOfflineSealer(SEALING_KEY_ENTRY, secureStore, cipher),
  });
  forgetOldNotes().catch(() => {});
  startNetworkMonitor(() =>
    trackedFetch(`${getBaseUrl()}/health`, undefined, { timeoutMs: PROBE_TIMEOUT_MS }),
  );
  configureFileLinks(resolveApiUrl);
}
