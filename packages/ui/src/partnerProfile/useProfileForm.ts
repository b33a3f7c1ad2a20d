import { useState } from 'react';
import type { FormValues } from '../onboarding/form/formValues';

interface Edits {
  version: number;
  typed: FormValues;
  /** What a save has sent of the form, until the record comes back with it. */
  sent?: FormValues;
  changes: number;
}

const without = (values: FormValues, isLeftOut: (key: string, value: unknown) => boolean) =>
  Object.fromEntries(Object.entries(values).filter(([key, value]) => !isLeftOut(key, value)));

/**
 * A form over a stored record. What nobody touched follows the record; what was typed stays until it was
 * saved, also when the record is read again meanwhile.
 */
export function useProfileForm(version: number, stored: FormValues) {
  const [edits, setEdits] = useState<Edits>({ version, typed: {}, changes: 0 });
  if (edits.version !== version) {
    const { typed, sent = {}, changes } = edits;
    const isSaved = (key: string, value: unknown) =>
      Object.hasOwn(sent, key) && sent[key] === value;
    setEdits({ version, typed: without(typed, isSaved), changes });
  }

  // Fields hold on to the setter, so it stays the same.
  const [set] = useState(
    () => (key: string, value: unknown) =>
      setEdits((current) => ({
        ...current,
        typed: { ...current.typed, [key]: value },
        changes: current.changes + 1,
      })),
  );
  return {
    values: { ...stored, ...edits.typed },
    set,
    /** How often something was typed. */
    changes: edits.changes,
    /** Tells the form what a successful save has sent. */
    wasSent: (sent: FormValues) => setEdits((current) => ({ ...current, sent })),
    /** Gives up what was typed under these keys. */
    putBack: (keys: readonly string[]) =>
      setEdits((current) => ({
        ...current,
        typed: without(current.typed, (key) => keys.includes(key)),
      })),
  };
}
