import { errorMessage, RequestTimeoutError } from '@vemora/ui';
import { ApiError } from '../../core/client';

/**
 * What is said when a write fails: a fallback for failures in which the service said nothing itself,
 * or a rule, mostly one of those below. With the input a rule can name the action that failed.
 */
export type FailureWords<Input> = string | ((error: unknown, input: Input) => string);

const MAY_HAVE_GONE_THROUGH = 'It may have gone through: check the status before you try again.';

/** The service's own words, else the fallback. */
export const errText = (error: unknown, fallback: string): string =>
  error instanceof ApiError ? error.message : fallback;

/** The rule of a plain text: the fallback also says so when the write may have gone through. */
export const fallbackOrDoubt =
  (fallback: string) =>
  (error: unknown): string => {
    const answerNeverCame = error instanceof RequestTimeoutError && error.mayHaveReachedServer;
    return answerNeverCame ? `${fallback} ${MAY_HAVE_GONE_THROUGH}` : errText(error, fallback);
  };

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
