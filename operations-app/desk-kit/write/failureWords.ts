import { errorMessage, RequestTimeoutError } from '@vemora/ui';
import { ApiError } from '../../core/client';

/**
 * What is said when a write fails. A text is the fallback for failures in which the service said
 * nothing itself; `refusalOr` and `messageOr` are two further rules.
 */
export type FailureWords<Input> = string | ((error: unknown, input: Input) => string);

const MAY_HAVE_GONE_THROUGH = 'It may have gone through: check the status before you try again.';

/** The service's own words, else the fallback. */
export const errText = (error: unknown, fallback: string): string =>
  error instanceof ApiError ? error.message : fallback;

/** For fallbacks that themselves say that the result is not known. */
export const refusalOr =
  (fallback: string) =>
  (error: unknown): string =>
    errText(error, fallback);

/** The message of any failure, and the fallback only for one without a message. */
export const messageOr =
  (fallback: string) =>
  (error: unknown): string =>
    errorMessage(error, fallback);

export function failureText<Input>(
  words: FailureWords<Input>,
  error: unknown,
  input: Input,
): string {
  if (typeof words === 'function') return words(error, input);
  const answerNeverCame = error instanceof RequestTimeoutError && error.mayHaveReachedServer;
  return answerNeverCame ? `${words} ${MAY_HAVE_GONE_THROUGH}` : errText(error, words);
}
