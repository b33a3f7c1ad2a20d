import { useState } from 'react';
import { checkConnection, isOnline } from '../offline/networkMonitor';

/**
 * For a button that reads again what could not be read. A read that waits for a connection goes on only
 * once the service has been reached, so the press also looks whether it can be.
 * @param retrying The other try is running.
 */
export function useRetry(again: (() => unknown) | undefined, retrying: boolean) {
  const [checking, setChecking] = useState(false);
  return {
    trying: retrying || checking,
    retry: () => {
      again?.();
      if (isOnline()) return;
      setChecking(true);
      checkConnection().finally(() => setChecking(false));
    },
  };
}
