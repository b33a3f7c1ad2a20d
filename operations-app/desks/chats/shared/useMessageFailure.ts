import { answerNeverCame } from '@vemora/ui';
import { useRef } from 'react';
import { ApiError } from '../../../core/client';

const MAY_HAVE_ARRIVED =
  'No answer came, so the message may have arrived. Trying again is safe: it arrives only once.';

/**
 * For messages that bear the same id at each try: without an answer nobody knows whether they have arrived.
 * @param otherwise What is said where they surely haven't.
 */
export function useMessageFailure(otherwise: (error: unknown) => string) {
  const unanswered = useRef<string>(undefined);
  return (error: unknown, text: string): string => {
    const isLost = answerNeverCame(error);
    if (isLost) unanswered.current = text;
    // One that doesn't even leave, for lack of a connection, says nothing of the one before.
    const neverLeft = !(error instanceof ApiError);
    return isLost || (neverLeft && unanswered.current === text)
      ? MAY_HAVE_ARRIVED
      : otherwise(error);
  };
}
