import { isApiError } from '../account/accountKit';
import { NetworkUnavailableError, RequestTimeoutError } from '../offline/networkMonitor';

/**
 * Whether a failed write may have been carried out all the same: its answer never came, couldn't be
 * read, or tells of trouble at the service rather than of a refusal.
 */
export function mayHaveGoneThrough(error: unknown): boolean {
  // A read that comes before the write may fail so too, and then nothing was sent.
  if (error instanceof RequestTimeoutError || error instanceof NetworkUnavailableError) {
    return error.mayHaveReachedServer;
  }
  return isApiError(error) && (error.status < 400 || error.status >= 500);
}

/** What stands before the service answers so when the service itself didn't answer in time. */
export const isFromGateway = (error: unknown): boolean =>
  isApiError(error) && (error.status === 502 || error.status === 504);

/** The service took the write, and what it answered can't be read. */
const isUnreadable = (error: unknown): boolean => isApiError(error) && error.status < 400;

/** Whether a write was sent and nobody knows what became of it: its answer is missing, or can't be read. */
export const answerNeverCame = (error: unknown): boolean =>
  isFromGateway(error) || isUnreadable(error) || (!isApiError(error) && mayHaveGoneThrough(error));
