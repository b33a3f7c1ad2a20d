import { useState } from 'react';
import { isVersionConflict } from '../account/isVersionConflict';
import { useFailureText } from '../onboarding/form/useFailureText';
import { isUnanswered } from '../onboarding/stored/applicationDraft';
import { hasArrived } from '../onboarding/stored/withOwnChanges';
import { useOneAtATime } from '../states/useOneAtATime';
import type { ProfileForm, ProfileRecord } from './useProfileForm';

interface Options<Stored> {
  /** Sends what the form holds. */
  send: () => Promise<Stored>;
  /** Reads the record afresh, to find a save there whose answer got lost. */
  look: () => Promise<Stored | undefined>;
  /** May read the record again: the save lasts until that is there. */
  onSaved: (saved: Stored) => unknown;
  /** Reads the record again, as somebody else has changed it. */
  onConflict: () => unknown;
}

/** Saves a form, one save at a time, and knows how the last one ended. */
export function useSave<Stored extends ProfileRecord>(
  { version, stored, values, valuesOf, changes, wasSent }: ProfileForm<Stored>,
  { send, look, onSaved, onConflict }: Options<Stored>,
) {
  const { busy, run } = useOneAtATime();
  const { error, telling, tell } = useFailureText();
  // The next change takes "Saved." away.
  const [savedChanges, setSavedChanges] = useState<number>();

  const sendOrFind = async (): Promise<Stored> => {
    try {
      return await send();
    } catch (failure) {
      const isConflict = isVersionConflict(failure);
      if (!isConflict && !isUnanswered(failure)) throw failure;
      const found = await look().catch(() => undefined);
      const isNewer = found !== undefined && found.version !== version;
      if (isNewer && hasArrived(stored, values, valuesOf(found))) return found;
      if (isConflict || isNewer) onConflict();
      throw failure;
    }
  };
  const save = async () => {
    setSavedChanges(undefined);
    const saved = await sendOrFind();
    wasSent(values);
    await onSaved(saved);
    setSavedChanges(changes);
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
