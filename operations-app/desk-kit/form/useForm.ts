import { useState } from 'react';
import { type Fields, fieldsOver, type KindsOf } from './fields';

interface Options<Kinds> {
  /** What the typed texts must be, for those that are more than a text. */
  kinds?: Kinds;
  /** The id of the record that the form belongs to: for another one it begins afresh. */
  of?: string;
}

export interface Form<Values, Kinds> extends Fields<Values, Kinds> {
  /** Only what the worker has changed. */
  touched: Partial<Values>;
  /** Gives up what was changed. */
  reset: () => void;
}

/**
 * What a worker types and chooses in one form.
 * @param start What it begins with, mostly from a reading: fields that nobody touched follow newer readings,
 * touched ones stay.
 */
export function useForm<Values extends object, Kinds extends KindsOf<Values> = object>(
  start: Values,
  { kinds, of }: Options<Kinds> = {},
): Form<Values, Kinds> {
  const [held, setHeld] = useState<{ of?: string; touched: Partial<Values> }>({ of, touched: {} });
  // While drawing, so that nobody sees another record's texts first.
  if (held.of !== of) setHeld({ of, touched: {} });
  const touched = held.of === of ? held.touched : {};
  const values = { ...start, ...touched };
  const change = (next: (now: Values) => Partial<Values>) =>
    setHeld((now) => {
      const before = now.of === of ? now.touched : {};
      return { of, touched: { ...before, ...next({ ...start, ...before }) } };
    });
  return {
    ...fieldsOver(values, change, kinds),
    touched,
    reset: () => setHeld({ of, touched: {} }),
  };
}
