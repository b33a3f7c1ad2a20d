import { onForeground } from '@vemora/ui';
import { sessionExpiryDelay } from './session';

/**
 * Calls `onExpired` when the time has come, also when it came while the application was asleep.
 * Gives back the way to stop.
 */
export function watchSessionExpiry(expiresAt: string, onExpired: () => void): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const check = () => {
    clearTimeout(timer);
    const delay = sessionExpiryDelay(expiresAt);
    if (delay > 0) timer = setTimeout(check, delay);
    else onExpired();
  };
  const stopListening = onForeground(check);
  check();
  return () => {
    clearTimeout(timer);
    stopListening();
  };
}
