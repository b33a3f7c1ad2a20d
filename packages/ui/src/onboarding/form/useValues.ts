import { useState } from 'react';
import type { FormValues } from './formValues';

type Update = (values: FormValues) => FormValues;

/** The values of one form, for as long as it is open. Later changes of `initial` are not followed. */
export function useValues(initial: FormValues) {
  const [{ values, changes }, setForm] = useState({ values: initial, changes: 0 });
  // Fields hold on to the setters, so they stay the same.
  const [setters] = useState(() => {
    const setValues = (update: FormValues | Update) =>
      setForm((now) => ({
        values: typeof update === 'function' ? update(now.values) : update,
        changes: now.changes + 1,
      }));
    return {
      set: (key: string, value: unknown) => setValues((current) => ({ ...current, [key]: value })),
      setValues,
      /** Takes in what a save has answered, which is no change of the person's. */
      follow: (update: Update) => setForm((now) => ({ ...now, values: update(now.values) })),
    };
  });
  return {
    values,
    /** How often something was changed. */
    changes,
    ...setters,
  };
}
