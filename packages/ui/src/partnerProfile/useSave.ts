import { useState } from 'react';
import { isVersionConflict } from '../account/isVersionConflict';
import { useFailureText } from '../onboarding/form/useFailureText';
import { useOneAtATime } from '../states/useOneAtATime';

interface Options {
  /** How often the form was changed. The next change takes "Saved." away. */
  changes: number;
  /** Reads the record again, as somebody else has changed it. */
  onConflict: () => void;
}

/**
 * Saves a form, one save at a time, and knows how the last one ended.
 *
 * @param onDone may read the record again: the save lasts until that is there
 */
export function useSave<Answer>(
  action: () => Promise<Answer>,
  onDone: (answer: Answer) => unknown,
  { changes, onConflict }: Options,
) {
  const { busy, run } = useOneAtATime();
  const { error, telling, tell } = useFailureText();
  const [savedChanges, setSavedChanges] = useState<number>();

  const save = async () => {
    setSavedChanges(undefined);
    try {
      await onDone(await action());
      setSavedChanges(changes);
    } catch (failure) {
      if (isVersionConflict(failure)) onConflict();
      throw failure;
    }
  };
  const saved = savedChanges === changes;
  return {
    busy,
    error,
    saved,
    run: () => run(() => telling(save)),
    /** Takes the outcome of the last save off the screen. */
    forget: () => {
      tell(undefined);
      setSavedChanges(undefined);
    },
  };
}

export type Save = ReturnType<typeof useSave>;
