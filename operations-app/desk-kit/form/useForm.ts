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
  /**
   * These were saved, or all that was changed: each stays until a newer reading has something else
   * than before, and then follows it.
   */
  saved: (...names: (keyof Values)[]) => void;
}

interface Held<Values> {
  of?: string;
  touched: Partial<Values>;
  /** Of the texts that were saved, what the reading had until then. */
  replaced: Partial<Values>;
}

const without = <Values extends object>(
  values: Partial<Values>,
  names: readonly (keyof Values)[],
): Partial<Values> => {
  const left = { ...values };
  for (const name of names) delete left[name];
  return left;
};

/**
 * What a worker types and chooses in one form.
 * @param start What it begins with, mostly from a reading: fields that nobody touched follow newer readings,
 * touched ones stay.
 */
export function useForm<Values extends object, Kinds extends KindsOf<Values> = object>(
  start: Values,
  { kinds, of }: Options<Kinds> = {},
): Form<Values, Kinds> {
  const afresh: Held<Values> = { of, touched: {}, replaced: {} };
  const [held, setHeld] = useState(afresh);
  const drop = (now: Held<Values>, names: readonly (keyof Values)[]): Held<Values> => ({
    of,
    touched: without(now.touched, names),
    replaced: without(now.replaced, names),
  });
  const read = (Object.keys(held.replaced) as (keyof Values)[]).filter(
    (name) => held.replaced[name] !== start[name],
  );
  const current = held.of !== of ? afresh : read.length ? drop(held, read) : held;
  // While drawing, so that nobody sees another record's texts first.
  if (current !== held) setHeld(current);
  const { touched } = current;
  const values = { ...start, ...touched };
  // What a late answer brings for another record is dropped, and leaves alone what is typed for this one.
  const changeHeld = (next: (now: Held<Values>) => Held<Values>) =>
    setHeld((now) => (now.of === of ? next(now) : now));
  const change = (next: (now: Values) => Partial<Values>) =>
    changeHeld(({ touched: before, replaced }) => {
      const changes = next({ ...start, ...before });
      return {
        of,
        touched: { ...before, ...changes },
        replaced: without(replaced, Object.keys(changes) as (keyof Values)[]),
      };
    });
  return {
    ...fieldsOver(values, change, kinds),
    touched,
    reset: () => changeHeld(() => afresh),
    saved: (...names) => {
      const sent = names.length ? names : (Object.keys(touched) as (keyof Values)[]);
      changeHeld((now) => {
        const replaced = { ...now.replaced };
        for (const name of sent) {
          // Not what was typed while the write ran.
          if (name in now.touched && now.touched[name] === touched[name]) {
            replaced[name] = start[name];
          }
        }
        return { ...now, replaced };
      });
    },
  };
}
