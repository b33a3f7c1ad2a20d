import { isApiError } from '../account/accountKit';
import { NetworkUnavailableError, RequestTimeoutError } from '../offline/networkMonitor';

/**
 * Whether a failed write may have been carried out all the same: its answer never came, couldn't be
 * read, or tells of trouble at the service rather than of a refusal.
 */
export function mayHaveGoneThrough(error: unknown): boolean {
  if (error instanceof RequestTimeoutError) return error.mayHaveReachedServer;
  if (error instanceof NetworkUnavailableError) return true;
  return isApiError(error) && (error.status < 400 || error.status >= 500);
}
