import { isPendingSecondConfirmation } from '../../api/secondConfirmation';
import { NothingSent } from '../../core/NothingSent';
import { anyMessage, type FailureWords, fallbackOrDoubt } from './failureWords';
import type { WriteOutcome } from './outcome';

/** A warning is for what went through only in part, or not as it should be; an alert where nothing did. */
type Success = string | { warning: string } | { alert: string } | undefined;
type SuccessWords<Answer, Input> = string | ((answer: Answer, input: Input) => Success);

/** What its worker is told. */
export type Said = Pick<WriteOutcome, 'tone' | 'text' | 'error'>;

export interface Words<Answer, Input> {
  /**
   * What is said after a success. `null` is for what shows by itself or decides nothing, such as a file that
   * is saved.
   */
  done: SuccessWords<Answer, Input> | null;
  /** What is said instead when a second worker must confirm before anything happens. */
  requested?: SuccessWords<Answer, Input>;
  /** What is said after a failure; by default its own message. */
  failed?: FailureWords<Input>;
}

/** How a write ended. */
export type Result<Answer> = { answer: Answer } | { error: unknown };

const REQUESTED = 'Requested, not done yet. A different worker must confirm it first.';

/** A success stays one, whatever its answer lacks that the words speak of. */
function successWords<Answer, Input>(
  { done, requested = REQUESTED }: Words<Answer, Input>,
  answer: Answer,
  input: Input,
): Success {
  const words = isPendingSecondConfirmation(answer) ? requested : done;
  if (typeof words !== 'function') return words ?? undefined;
  try {
    return words(answer, input);
  } catch {
    return 'Done.';
  }
}

/** What the worker is told of a write that ended. */
export function whatIsSaid<Answer, Input>(
  words: Words<Answer, Input>,
  input: Input,
  result: Result<Answer>,
): Said {
  if ('answer' in result) {
    const said = successWords(words, result.answer, input);
    if (typeof said !== 'object') return { tone: 'info', text: said };
    return 'alert' in said
      ? { tone: 'alert', text: said.alert }
      : { tone: 'warning', text: said.warning };
  }
  const { error } = result;
  if (error instanceof NothingSent) return { tone: 'alert', text: error.message, error };
  const { failed = anyMessage } = words;
  const text = typeof failed === 'string' ? fallbackOrDoubt(failed)(error) : failed(error, input);
  return { tone: 'alert', text, error };
}
