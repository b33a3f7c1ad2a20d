import { useState } from 'react';
import { writeMessageOf } from '../../account/writeMessageOf';

/** What the last action failed with, as a sentence; `tell` says another, or none. */
export function useFailureText() {
  const [error, setError] = useState<string>();

  /** Runs an action; its failure is told here and passed on. */
  const telling = async (action: () => Promise<unknown>): Promise<void> => {
    setError(undefined);
    await action().catch((failure) => {
      setError(writeMessageOf(failure));
      throw failure;
    });
  };
  return { error, telling, tell: setError };
}
