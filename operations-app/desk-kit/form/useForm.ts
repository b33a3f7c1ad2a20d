import { useState } from 'react';
import { useLeftTyping } from '../write/leftTyping';
import { useHoldsSteps } from '../write/unsaved';
import { type Fields, fieldsOver, type KindsOf } from './fields';

interface Options<Values, Kinds> {
  /** What the typed texts must be, for those that are more than a text. */
  kinds?: Kinds;
  /** The id of the record that the form belongs to: for another one it begins afresh. */
  of?: string;
  /**
   * What belongs to one sending, such as its reason: it goes with a success. `true` for a form that makes
   * new records. The rest is stored, and stays until a newer reading has something else.
   */
  once?: true | readonly (keyof Values)[];
  /** Steps of its record (`stepOf` of their writes) wait while something in here isn't saved. */
  holdsSteps?: boolean;
}

export interface Form<Values, Kinds> extends Fields<Values, Kinds> {
  /** Only what the worker has changed. */
  touched: Partial<Values>;
  /** Something was changed and isn't saved. */
  changed: boolean;
  /** Gives up what was changed. */
  reset: () => void;
  /** After a success: what belongs to one sending goes, what was stored follows the readings again. */
  sent: () => void;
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

const isSame = (one: unknown, other: unknown): boolean =>
  one === other || JSON.stringify(one) === JSON.stringify(other);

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
  { kinds, of, once = [], holdsSteps = false }: Options<Values, Kinds> = {},
): Form<Values, Kinds> {
  const afresh: Held<Values> = { of, touched: {}, replaced: {} };
  const [held, setHeld] = useState(afresh);
  const drop = (now: Held<Values>, names: readonly (keyof Values)[]): Held<Values> => ({
    of,
    touched: without(now.touched, names),
    replaced: without(now.replaced, names),
  });
  const read = (Object.keys(held.replaced) as (keyof Values)[]).filter(
    (name) => !isSame(held.replaced[name], start[name]),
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
  const unsaved = (Object.keys(touched) as (keyof Values)[]).filter(
    (name) => !(name in current.replaced) && !isSame(touched[name], start[name]),
  );
  const changed = unsaved.length > 0;
  useHoldsSteps(of, holdsSteps && changed);
  useLeftTyping({
    form: [of, Object.keys(start)],
    typed: changed ? touched : undefined,
    restore: (left) =>
      changeHeld((now) => ({ ...now, touched: { ...(left as Partial<Values>), ...now.touched } })),
  });
  /** Not what was typed while the write ran. */
  const isAsSent = (now: Held<Values>, name: keyof Values) =>
    name in now.touched && now.touched[name] === touched[name];
  const saved = (...names: (keyof Values)[]) => {
    const sent = names.length ? names : (Object.keys(touched) as (keyof Values)[]);
    changeHeld((now) => {
      const replaced = { ...now.replaced };
      for (const name of sent) if (isAsSent(now, name)) replaced[name] = start[name];
      return { ...now, replaced };
    });
  };
  return {
    ...fieldsOver(values, change, kinds),
    touched,
    changed,
    reset: () => changeHeld(() => afresh),
    saved,
    sent: () => {
      const all = Object.keys(touched) as (keyof Values)[];
      const gone = all.filter((name) => once === true || once.includes(name));
      changeHeld((now) =>
        drop(
          now,
          gone.filter((name) => isAsSent(now, name)),
        ),
      );
      const stored = all.filter((name) => !gone.includes(name));
      if (stored.length) saved(...stored);
    },
  };
}
