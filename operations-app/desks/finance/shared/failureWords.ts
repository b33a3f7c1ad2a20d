import { mayHaveGoneThrough } from '@vemora/ui';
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

/**
 * `failed` of a write that moves money. Trouble at the service leaves the same doubt as no answer.
 * @param action What was tried, as in "Refund approve".
 */
export const unconfirmed =
  (action: string) =>
  (error: unknown): string => {
    const said = refusalWords(error);
    const doubt = `${action}: the result could not be confirmed. Check the record before retrying.`;
    if (said === undefined) return doubt;
    return mayHaveGoneThrough(error) ? `${said} ${doubt}` : said;
  };
