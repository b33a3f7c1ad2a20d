import { useLayoutEffect, useRef } from 'react';
import { type FormFields, type FormValues, rowsOf } from './formValues';

/**
 * A list of rows among a form's values: the places of a company, its vehicles. Fields write several values
 * for one action, and those of several rows may do so at once: each change builds on the one before.
 */
export function useFormRows({ values, set }: FormFields, key: string) {
  const rows = rowsOf(values[key]);
  const latest = useRef(rows);
  // Before the effects of the fields inside, which may write a first value.
  useLayoutEffect(() => {
    latest.current = rows;
  });

  const change = (update: (rows: readonly FormValues[]) => FormValues[]): void => {
    latest.current = update(latest.current);
    set(key, latest.current);
  };

  return {
    rows,
    change,
    remove: (position: number) => change((now) => now.filter((_row, index) => index !== position)),
    /** One row, as a form of its own. */
    fieldsOf: (position: number): FormFields => ({
      values: rows[position] ?? {},
      set: (field, value) =>
        change((now) =>
          now.map((row, index) => (index === position ? { ...row, [field]: value } : row)),
        ),
    }),
  };
}
