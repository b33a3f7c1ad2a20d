import { NetworkUnavailableError, RequestTimeoutError } from '../../offline/networkMonitor';

/** Refusals that may pass: signed out, asked too slowly, too early or too often. */
const PASSING: ReadonlySet<number> = new Set([401, 408, 425, 429]);

function statusOf(error: unknown): number | undefined {
  const status = typeof error === 'object' && error !== null && 'status' in error && error.status;
  return typeof status === 'number' ? status : undefined;
}

/** Whether the service refused a message in a way that no other try will change. */
export function isPermanentSendFailure(error: unknown): boolean {
  const status = statusOf(error);
  return status !== undefined && status >= 400 && status <= 499 && !PASSING.has(status);
}

/** Whether a read failed on its way, which says nothing about the right to read. */
export function isConnectionTrouble(error: unknown): boolean {
  if (error instanceof NetworkUnavailableError || error instanceof RequestTimeoutError) return true;
  const status = statusOf(error);
  // A proxy's answer in the service's place, or a request that was too slow.
  return status !== undefined && (status >= 500 || status === 408);
}
