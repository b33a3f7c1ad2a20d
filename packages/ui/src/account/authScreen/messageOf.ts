import {
  NetworkUnavailableError,
  OfflineAuthoritativeActionError,
} from '../../offline/networkMonitor';
import { isApiError } from '../accountKit';

const OFFLINE = 'You seem to be offline. Check your connection and try again.';
const UNEXPECTED = 'Something went wrong. Please try again.';
const TOO_MANY = 'Too many attempts. Please wait a few minutes and try again.';

const isConnectionError = (error: unknown): boolean =>
  error instanceof NetworkUnavailableError ||
  error instanceof OfflineAuthoritativeActionError ||
  (error instanceof Error && /offline|network/i.test(error.message));

/** The sentence that every account screen shows for a failure. */
export function messageOf(error: unknown): string {
  if (isApiError(error)) {
    if (error.status === 429 && !/wait|many/i.test(error.message)) return TOO_MANY;
    return error.message || UNEXPECTED;
  }
  return isConnectionError(error) ? OFFLINE : UNEXPECTED;
}
