import { useState } from 'react';
import type { FormValues } from './formValues';

/** The values of one form, for as long as it is open. Later changes of `initial` are not followed. */
export function useValues(initial: FormValues) {
  const [values, setValues] = useState(initial);
  // Fields hold on to the setter, so it stays the same.
  const [set] = useState(
    () => (key: string, value: unknown) => setValues((current) => ({ ...current, [key]: value })),
  );
  return { values, set, setValues };
}
