import { answerNeverCame } from '../payments/mayHaveGoneThrough';
import { messageOf } from './authScreen/messageOf';

/** The sentence for a write that failed: one without an answer may have been carried out all the same. */
export const writeMessageOf = (failure: unknown): string =>
  answerNeverCame(failure)
    ? 'No answer came, so it may have gone through. Check your connection and try again.'
    : messageOf(failure);
