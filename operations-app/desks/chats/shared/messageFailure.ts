import { answerNeverCame } from '@vemora/ui';

// Also true of a text that somebody goes on writing.
const MAY_HAVE_ARRIVED =
  'No answer came: it may have arrived. Sent again unchanged, it arrives once.';

/** @param otherwise What is said of a message that surely hasn't arrived. */
export const messageFailure = (otherwise: (error: unknown) => string) => (error: unknown) =>
  answerNeverCame(error) ? MAY_HAVE_ARRIVED : otherwise(error);
