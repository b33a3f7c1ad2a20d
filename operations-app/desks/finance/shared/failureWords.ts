import { ApiError } from '../../../core/client';

/** What a refusal of the service says on the money desks; nothing for a failure without an answer. */
function refusalWords(error: unknown): string | undefined {
  if (!(error instanceof ApiError)) return undefined;
  if (error.status === 403) return `You do not have access to this. ${error.message}`;
  if (error.status === 404) return 'Not found, or outside your area.';
  return error.message;
}

export const readFailure = (error: unknown): string =>
  refusalWords(error) ?? 'Could not load. Check your connection.';

/** `failed` of a write that moves money. @param action What was tried, as in "Refund approve". */
export const unconfirmed =
  (action: string) =>
  (error: unknown): string =>
    refusalWords(error) ??
    `${action}: the result could not be confirmed. Check the record before retrying.`;
