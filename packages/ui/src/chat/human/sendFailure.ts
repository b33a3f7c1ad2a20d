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

/**
 * Whether the service said no to a read. A read that got lost on its way, or met a service in trouble,
 * says nothing about the right to read.
 */
export const isReadRefusal = (error: unknown): boolean =>
  statusOf(error) === 401 || isPermanentSendFailure(error);
