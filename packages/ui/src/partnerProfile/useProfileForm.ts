import { useState } from 'react';
import type { FormValues } from '../onboarding/form/formValues';
import { isSame, withOwnChanges } from '../onboarding/stored/withOwnChanges';

/** What a partner keeps with the service, with its version. */
export type ProfileRecord = FormValues & { version: number };

interface Edits {
  /** What the fields began with. */
  before: FormValues;
  typed: FormValues;
  /** What a save has sent of the form, until the record comes back with it. */
  sent?: FormValues;
  changes: number;
}

const only = (values: FormValues, isKept: (key: string, value: unknown) => boolean) =>
  Object.fromEntries(Object.entries(values).filter(([key, value]) => isKept(key, value)));

/**
 * A form over a stored record. What nobody touched follows the record; what was typed stays until it was
 * saved, also when the record is read again meanwhile.
 *
 * @param valuesOf what the fields begin with
 */
export function useProfileForm<Stored extends ProfileRecord>(
  record: Stored,
  valuesOf: (record: Stored) => FormValues = (values) => values,
) {
  const stored = valuesOf(record);
  const [edits, setEdits] = useState<Edits>({ before: stored, typed: {}, changes: 0 });
  if (edits.before.version !== record.version) {
    const { before, typed, sent = before, changes } = edits;
    const merged = withOwnChanges(sent, { ...before, ...typed }, stored);
    const isOwn = (key: string, value: unknown) => !isSame(value, stored[key]);
    setEdits({ before: stored, typed: only(merged, isOwn), changes });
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
    version: record.version,
    stored,
    valuesOf,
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
        typed: only(current.typed, (key) => !keys.includes(key)),
      })),
  };
}

export type ProfileForm<Stored extends ProfileRecord> = ReturnType<typeof useProfileForm<Stored>>;
