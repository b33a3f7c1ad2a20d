import { answerNeverCame } from '@vemora/ui';

/**
 * For messages that bear the same id at each try: without an answer nobody knows whether they have arrived.
 * @param otherwise What is said where they surely haven't.
 */
export const unlessArrived =
  (otherwise: (error: unknown) => string) =>
  (error: unknown): string =>
    answerNeverCame(error)
      ? 'No answer came, so the message may have arrived. Trying again is safe: it arrives only once.'
      : otherwise(error);
