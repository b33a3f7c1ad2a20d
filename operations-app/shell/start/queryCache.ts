import { focusManager, onlineManager, QueryClient } from '@tanstack/react-query';
import { isOnline, onForeground, subscribeNetwork } from '@vemora/ui';
import { operationsMutationDefaults } from '../../core/client';

/** The cache believes what the network monitor has learned from the requests. */
onlineManager.setEventListener((setOnline) => {
  setOnline(isOnline());
  return subscribeNetwork(() => setOnline(isOnline()));
});

/** Without this it notices only in a browser that somebody has come back. */
focusManager.setEventListener((focused) => onForeground(() => focused()));

/** The one cache of server state; it lives as long as the process. */
export const queryCache = new QueryClient({
  defaultOptions: {
    queries: {
      networkMode: 'offlineFirst',
      retry: 1,
      refetchOnReconnect: true,
      refetchOnWindowFocus: false,
    },
    mutations: operationsMutationDefaults,
  },
});
