import { QueryClientContext } from '@tanstack/react-query';
import { useContext, useEffect, useState } from 'react';
import { fromNowOn, type ScreenReadings, screenReadings } from '../write/screenReadings';
import { useHoldsSteps } from '../write/unsaved';
import { useLeftTyping } from '../write/useLeftTyping';
import { type Fields, fieldsOver, type KindsOf } from './fields';
import { formLife } from './formLife';
import { idOf, type RecordOf } from './recordOf';
import type { SentForm } from './sentForm';

interface Options<Values, Kinds> {
  /** What the typed texts must be, for those that are more than a text. */
  kinds?: Kinds;
  /** The record that the form belongs to: for another one it begins afresh. */
  of?: RecordOf;
  /**
   * What belongs to one sending, such as its reason: it goes with a success. `true` for a form that makes
   * new records. The rest is stored, and stays until a newer reading has something else.
   */
  once?: true | readonly (keyof Values)[];
  /** Of a form that makes new records, what stays for the next one, such as its city. */
  stays?: readonly (keyof Values)[];
  /** What goes out with it and is chosen elsewhere: another choice makes it something new to send. */
  goesWith?: unknown;
  /**
   * What was typed is back when the form was left and is opened again. Not for dialogs: cancelled, they open blank.
   * 'when cut short' gives back only what was refused after that, or what stood there when the sign-in ended.
   */
  isGivenBack?: boolean | 'when cut short';
}

/** What is typed and chosen in a form. A write that is given it sends it, and sees to all that follows. */
export interface Form<Values, Kinds> extends Fields<Values, Kinds>, SentForm {
  /** Only what the worker has typed or chosen, also where it was sent since. */
  touched: Partial<Values>;
  /** Of these, what no write has sent yet. */
  unsaved: Partial<Values>;
  /** Gives up what was changed. */
  reset: () => void;
  /** Instead of `sent`, for a write that sends only some of it. */
  sentOnly: (names: readonly (keyof Values)[]) => void;
}

interface Held<Values> {
  of?: string;
  touched: Partial<Values>;
  /** Of the texts that were saved, what the reading had until then. */
  replaced: Partial<Values>;
  /** Texts that were typed back to what the reading has: they follow the next one. */
  back: Partial<Values>;
  /** What the worker had before them when they made the first change that isn't saved. */
  seen?: ScreenReadings;
  sentAt: number;
  /** What the latest success has sent. */
  sent?: string;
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

const only = <Values extends object>(
  values: Partial<Values>,
  names: readonly (keyof Values)[],
): Partial<Values> => {
  const chosen: Partial<Values> = {};
  for (const name of names) chosen[name] = values[name];
  return chosen;
};

const drop = <Values extends object>(
  now: Held<Values>,
  names: readonly (keyof Values)[],
): Held<Values> => ({
  ...now,
  touched: without(now.touched, names),
  replaced: without(now.replaced, names),
  back: without(now.back, names),
});

/**
 * What a worker types and chooses in one form.
 * @param start What it begins with, mostly from a reading: fields that nobody touched follow newer readings,
 * touched ones stay.
 */
export function useForm<Values extends object, Kinds extends KindsOf<Values> = object>(
  start: Values,
  {
    kinds,
    of: record,
    once = [],
    stays = [],
    goesWith,
    isGivenBack = true,
  }: Options<Values, Kinds> = {},
): Form<Values, Kinds> {
  const queries = useContext(QueryClientContext);
  const of = idOf(record);
  const afresh: Held<Values> = { of, touched: {}, replaced: {}, back: {}, sentAt: 0 };
  const [held, setHeld] = useState(afresh);
  const [life] = useState(formLife);
  const followed = { ...held.replaced, ...held.back };
  const read = (Object.keys(followed) as (keyof Values)[]).filter(
    (name) => !isSame(followed[name], start[name]),
  );
  const current = held.of !== of ? afresh : read.length ? drop(held, read) : held;
  // While drawing, so that nobody sees another record's texts first.
  if (current !== held) setHeld(current);
  const values = { ...start, ...current.touched };
  const unsaved = (Object.keys(current.touched) as (keyof Values)[]).filter(
    (name) => !(name in current.replaced) && !isSame(current.touched[name], start[name]),
  );
  const changed = unsaved.length > 0;
  // Also text that a success has left here: it goes out again with the next change.
  const holdsText = changed || Object.keys(current.replaced).length > 0;
  const content = () => JSON.stringify([values, goesWith]);
  const isSent = current.sent !== undefined && current.sent === content();
  // What is typed anew may say the same once more.
  if (current.sent !== undefined && !isSent) setHeld({ ...current, sent: undefined });

  // What a late answer brings for another record is dropped, and leaves alone what is typed for this one.
  const changeHeld = (next: (now: Held<Values>) => Held<Values>) =>
    setHeld((now) => (now.of === of ? next(now) : now));
  const look = () => queries && screenReadings(queries);
  const change = (next: (now: Values) => Partial<Values>) => {
    life.typedAnew();
    const anew = Object.keys(next(values));
    // Of the texts that a success has left, those that aren't replaced just now go out again as they are.
    const goesOn = changed || Object.keys(current.replaced).some((name) => !anew.includes(name));
    const seen = goesOn && current.seen ? undefined : look();
    changeHeld((now) => {
      const changes = next({ ...start, ...now.touched });
      const names = Object.keys(changes) as (keyof Values)[];
      const back = names.filter((name) => isSame(changes[name], start[name]));
      return {
        ...now,
        touched: { ...now.touched, ...changes },
        replaced: without(now.replaced, names),
        back: {
          ...without(now.back, names),
          ...Object.fromEntries(back.map((name) => [name, start[name]])),
        },
        seen: seen ?? now.seen,
      };
    });
  };
  const { seen, sentAt } = current;
  useEffect(() => (holdsText ? seen?.follow(sentAt) : undefined), [holdsText, seen, sentAt]);
  const edits = once !== true;
  const isOnce = (name: keyof Values) =>
    once === true ? !stays.includes(name) : once.includes(name);
  const typed = changed && isGivenBack ? { touched: current.touched, seen } : undefined;
  // A new record is back whole: its reason was written for these values.
  const begun = edits ? unsaved.filter(isOnce) : (Object.keys(current.touched) as (keyof Values)[]);
  const forget = useLeftTyping({
    form: Object.keys(start),
    of,
    isForAny: life.isForAny,
    typed,
    begun:
      typed && isGivenBack === true && begun.length
        ? { ...typed, touched: only(typed.touched, begun) }
        : undefined,
    restore: (left) =>
      changeHeld((now) => ({
        ...now,
        touched: { ...left.touched, ...now.touched },
        // What lay on the device has no readings with it.
        seen: left.seen?.of ? left.seen : undefined,
      })),
  });
  const reset = () => {
    forget();
    changeHeld(() => afresh);
  };
  useHoldsSteps({ holds: changed && edits, of, life, undo: reset });
  const sentOnly = (names: readonly (keyof Values)[]) => {
    forget();
    // Now, and not when it is drawn: what the write refreshes may be there by then.
    const at = fromNowOn();
    changeHeld((now) => {
      const next = { ...now, touched: { ...now.touched }, replaced: { ...now.replaced } };
      for (const name of names) {
        // Not what was typed while the write ran.
        if (!(name in now.touched) || now.touched[name] !== current.touched[name]) continue;
        if (isOnce(name)) delete next.touched[name];
        else next.replaced[name] = start[name];
      }
      return { ...next, sentAt: at };
    });
  };
  return {
    ...fieldsOver(values, change, kinds, life.mustHaveWrite),
    touched: current.touched,
    unsaved: without(current.touched, Object.keys(current.replaced) as (keyof Values)[]),
    changed,
    isSent,
    edits,
    record,
    life,
    reset,
    seenOf: (reading) => {
      const before = changed ? seen?.of(reading) : undefined;
      // Who typed on right after a success began before their own last change was on the screen.
      return before && before.readAt >= sentAt ? before : undefined;
    },
    looked: () => {
      const now = look();
      changeHeld((before) => ({ ...before, seen: now }));
    },
    reviewed: () => changeHeld((before) => ({ ...before, seen: undefined })),
    sent: () => {
      sentOnly(Object.keys(current.touched) as (keyof Values)[]);
      changeHeld((now) => ({ ...now, sent: content() }));
    },
    sentOnly,
  };
}
