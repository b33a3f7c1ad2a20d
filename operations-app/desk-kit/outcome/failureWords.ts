import {
  answerNeverCame,
  errorMessage,
  isFromGateway,
  mayHaveGoneThrough,
  RequestTimeoutError,
} from '@vemora/ui';
import { ApiError } from '../../core/client';

/**
 * What is said when a write fails. The service's own words always go first; this is for the rest:
 *
 * left out                | like messageOr, with "Something went wrong."
 * 'Could not save.'       | these words, and that it may have gone through when no answer came
 * refusalOr('Check it.')  | these words alone, which themselves say that the result isn't known
 * messageOr('Not saved.') | the failure's own message, else these words; the same doubt when no answer came
 * refusedOr('Refused.')   | these words, unless it may have gone through: then the failure's own message
 * orDoubt('Not placed.')  | the service's own words, else these, and that it may have gone through all the same
 * orUnchanged('Failed.')  | these words, and whether something may have changed all the same
 * staleOr('Look!', rule)  | these words where somebody else was faster, else by the other rule
 *
 * A rule of one's own can name the action that failed: it is given the input too.
 */
export type FailureWords<Input> = string | ((error: unknown, input: Input) => string);

const MAY_HAVE_GONE_THROUGH = 'It may have gone through: check the status before you try again.';

/** "Please try again." or "Refresh before trying again.": the doubt has its own advice. */
const ADVICE = /([.!?]) [^.!?]*\b(again|retrying)\.?$/;

const withDoubt = (text: string): string =>
  `${text.replace(ADVICE, '$1').replace(/[^.!?]$/, '$&.')} ${MAY_HAVE_GONE_THROUGH}`;

/** The service's own words, else the fallback. */
export const errText = (error: unknown, fallback: string): string =>
  error instanceof ApiError && (!isFromGateway(error) || error.body?.error)
    ? error.message
    : fallback;

/** The rule of a plain text. */
export const fallbackOrDoubt =
  (fallback: string) =>
  (error: unknown): string =>
    answerNeverCame(error) ? withDoubt(errText(error, fallback)) : errText(error, fallback);

export const refusalOr =
  (fallback: string) =>
  (error: unknown): string =>
    errText(error, fallback);

export const messageOr =
  (fallback: string) =>
  (error: unknown): string => {
    // A time-out says so itself.
    if (error instanceof RequestTimeoutError || !answerNeverCame(error)) {
      return errorMessage(error, fallback);
    }
    return withDoubt(
      isFromGateway(error) ? errText(error, fallback) : errorMessage(error, fallback),
    );
  };

/** For words that call it refused, which nobody knows while the answer is missing. */
export const refusedOr =
  (fallback: string) =>
  (error: unknown): string =>
    answerNeverCame(error) ? messageOr('No answer came.')(error) : errText(error, fallback);

/** For what must not be done twice: trouble at the service leaves the same doubt as no answer. */
export const orDoubt =
  (fallback: string) =>
  (error: unknown): string => {
    const text = errText(error, fallback);
    return mayHaveGoneThrough(error) ? withDoubt(text) : text;
  };

/** Only a request that never left has surely changed nothing. */
export const orUnchanged =
  (fallback: string) =>
  (error: unknown): string =>
    errText(
      error,
      mayHaveGoneThrough(error) ? withDoubt(fallback) : `${fallback} Nothing was changed.`,
    );

/** Of the refusals with 409, only some say that the record has another version by now. */
export const staleOr =
  (stale: string, otherwise: (error: unknown) => string) =>
  (error: unknown): string => {
    const conflict = error instanceof ApiError && error.status === 409;
    return conflict && /stale|version/i.test(error.message) ? stale : otherwise(error);
  };

/** The rule where none is given. */
export const anyMessage = messageOr('Something went wrong.');
