import { QueryClientContext } from '@tanstack/react-query';
import { useContext, useState } from 'react';
import { type Began, beginNow, isSame, LONG_AGO } from '../typing/began';
import { formWrites } from '../typing/formWrites';
import type { Refused } from '../typing/leftTexts';
import { idOf, nameOf, type RecordOf } from '../typing/recordOf';
import { useHoldsSteps } from '../typing/unsaved';
import { useLeftText } from '../typing/useLeftText';
import { type Fields, fieldsOver, type KindsOf } from './fields';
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
  /** Of a form that makes new records, what stays for the next one, such as its city; `true` for all of it. */
  stays?: true | readonly (keyof Values)[];
  /** What goes out with it and is chosen elsewhere: another choice makes it something new to send. */
  goesWith?: unknown;
  /**
   * What was typed is back when the form was left and is opened again. Not for dialogs: cancelled, they open blank.
   * 'when cut short' gives back only what was refused after that, or what stood there when the sign-in ended.
   * 'whatever is open' is for what stands beside a queue and belongs to none of its records.
   */
  isGivenBack?: boolean | 'when cut short' | 'whatever is open';
}

/** What is typed and chosen in a form. A write that is given it sends it, and sees to all that follows. */
export interface Form<Values, Kinds> extends Fields<Values, Kinds>, SentForm {
  /** Only what the worker has typed or chosen, also where it was sent since. */
  touched: Partial<Values>;
  /** Of these, what no write has sent yet. */
  unsaved: Partial<Values>;
  /** Fills fields as a button does: unlike what is typed on, it rests on what stands there now. */
  fill: (changes: Partial<Values>) => void;
  /** Gives up what was changed. */
  reset: () => void;
  /** For a write that sends only some of it, which its button names. */
  part: (names: readonly (keyof Values)[], button?: string) => SentForm;
}

/** A text that was typed, or a value that was chosen. */
interface Typed {
  is: unknown;
  /** What the worker knew when they began it; nothing where it counts on what its record shows when it is sent. */
  began?: Began;
  /** What the reading had when it was saved, or typed back to it: the next other one takes its place. */
  follows?: { was: unknown };
  isSaved?: true;
}

type AllTyped = Readonly<Record<string, Typed>>;

interface Held {
  of?: string;
  typed: AllTyped;
  refused?: Refused;
  /** What went through, and stands there as it was sent. */
  sent: readonly { as: string; names: readonly string[] }[];
}

const mapped = <One, Next>(
  all: Readonly<Record<string, One>>,
  next: (one: One, name: string) => Next,
): Record<string, Next> =>
  Object.fromEntries(Object.entries(all).map(([name, one]) => [name, next(one, name)]));

const only = <One>(
  all: Readonly<Record<string, One>>,
  wanted: (one: One, name: string) => boolean,
): Record<string, One> =>
  Object.fromEntries(Object.entries(all).filter(([name, one]) => wanted(one, name)));

const textsOf = (typed: AllTyped) => mapped(typed, ({ is }) => is);

const isBlank = (value: unknown) =>
  value === '' || value === undefined || (Array.isArray(value) && !value.length);

/** Of what somebody was writing, whatever was typed on behind the text that was sent. */
function behind(text: unknown, sent: unknown): unknown {
  if (typeof text !== 'string' || typeof sent !== 'string' || !sent) return text;
  const rest = text.startsWith(sent) ? text.slice(sent.length) : '';
  // Otherwise it is another text that begins alike.
  return /^\s/.test(rest) ? rest.trimStart() : text;
}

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
  const afresh: Held = { of, typed: {}, sent: [] };
  const [held, setHeld] = useState(afresh);
  const [writes] = useState(formWrites);
  const [going, setGoing] = useState(0);
  const stored = start as Readonly<Record<string, unknown>>;
  const isRead = ({ follows }: Typed, name: string) =>
    follows !== undefined && !isSame(follows.was, stored[name]);
  const typed = only(held.typed, (one, name) => !isRead(one, name));
  const isOld = Object.keys(typed).length < Object.keys(held.typed).length;
  const current = held.of !== of ? afresh : isOld ? { ...held, typed } : held;
  // While drawing, so that nobody sees another record's texts first.
  if (current !== held) setHeld(current);

  const touched = textsOf(current.typed);
  const values = { ...start, ...touched };
  const edits = once !== true;
  const isOnce = (name: string) =>
    edits
      ? once.includes(name as keyof Values)
      : stays !== true && !stays.includes(name as keyof Values);
  const isChange = ({ is, follows }: Typed, name: string) => !follows && !isSame(is, stored[name]);
  const changes = textsOf(only(current.typed, isChange));
  const changed = Object.keys(changes).length > 0;

  // What a late answer brings for another record is dropped, and leaves alone what is typed for this one.
  const changeHeld = (next: (now: Held) => Partial<Held>) =>
    setHeld((now) => (now.of === of ? { ...now, ...next(now) } : now));
  const now = () => (queries ? beginNow(queries) : LONG_AGO);

  const change = (next: (now: Values) => Partial<Values>, isFilled = false) => {
    const beginsNow = now();
    changeHeld(({ typed: before, sent }) => {
      const anew = next({ ...start, ...textsOf(before) });
      return {
        typed: {
          ...before,
          ...mapped(anew as Record<string, unknown>, (is, name): Typed => {
            if (isSame(is, stored[name])) return { is, follows: { was: stored[name] } };
            const { follows, began } = before[name] ?? {};
            // Whoever types on began earlier, unless that text was saved or lay there from long ago.
            return { is, began: !isFilled && !follows && began?.stood ? began : beginsNow };
          }),
        },
        refused: undefined,
        sent: sent.filter(({ names }) => !names.some((name) => name in anew)),
      };
    });
  };

  // A new record is back whole: its reason was written for these values. What stands where nothing is stored can't
  // pass for a stored value either.
  const text = edits ? changes : touched;
  const kept = changed && isGivenBack ? text : {};
  const left = useLeftText({
    form: Object.keys(start),
    of,
    isOfScreen: isGivenBack === 'whatever is open',
    isForAny: writes.areForAny,
    // Its write may be named only by the press.
    isSent: () => once === true || once.length > 0 || writes.areThere(),
    typed: kept,
    isBegun: (name) =>
      isGivenBack !== 'when cut short' && (!edits || isOnce(name) || isBlank(stored[name])),
    refused: current.refused,
    restore: ({ typed: back, refused }) =>
      changeHeld(({ typed: newer }) => ({
        typed: {
          ...mapped(back as Record<string, unknown>, (is, name) => ({
            is,
            began: edits && !isOnce(name) ? LONG_AGO : undefined,
          })),
          ...newer,
        },
        refused,
      })),
  });
  const reset = () => {
    left.forget(() => undefined);
    changeHeld(() => ({ ...afresh, refused: undefined }));
  };
  useHoldsSteps({
    holds: changed && edits,
    of,
    restOn: writes.restOn,
    undo: reset,
    goes: going > 0,
  });

  const part = (parts: readonly (keyof Values)[], button = ''): SentForm => {
    const names = parts as readonly string[];
    const as = JSON.stringify([button, goesWith]);
    const sent = only(touched, (_, name) => names.includes(name));
    const isChanged = names.some((name) => name in changes);
    const beginWith = (began: Began | undefined) =>
      changeHeld((before) => ({
        typed: mapped(before.typed, (one, name) => (name in sent ? { ...one, began } : one)),
      }));
    return {
      complete: fields.complete,
      changed: isChanged,
      isSent: !isChanged && current.sent.some((one) => one.as === as),
      edits,
      record,
      began: names.flatMap((name) => current.typed[name]?.began ?? []),
      looked: () => beginWith(now()),
      reviewed: () => beginWith(undefined),
      typedForOther: (next) => {
        const other = current.refused?.for;
        if (!other || !next || idOf(other) === idOf(next)) return undefined;
        return nameOf(other) ?? 'another record';
      },
      goesOut: () => {
        const end = left.goesOut();
        setGoing((now) => now + 1);
        return (result) => {
          setGoing((now) => now - 1);
          const refused = isChanged ? result : undefined;
          end(refused);
          changeHeld(() => ({ refused }));
        };
      },
      sent: () => {
        left.forget((is, name) => {
          if (!(name in sent)) return is;
          return is === sent[name] ? undefined : isOnce(name) ? behind(is, sent[name]) : is;
        });
        const isLeft = ({ is }: Typed, name: string) =>
          !(name in sent && isOnce(name) && is === sent[name]);
        const hasStored = edits && Object.keys(sent).some((name) => !isOnce(name));
        const isTypedOn = ({ typed: now }: Held) =>
          Object.entries(sent).some(([name, is]) => now[name]?.is !== is);
        // Another button may have undone what was sent before.
        const isOther = (one: Held['sent'][number]) =>
          !one.names.some((name) => names.includes(name));
        changeHeld((before) => ({
          typed: mapped(only(before.typed, isLeft), (one, name) => {
            if (isOnce(name)) return { ...one, is: behind(one.is, sent[name]) };
            // Not what was typed while the write ran.
            const isSame = name in sent && one.is === sent[name];
            return isSame ? { ...one, follows: { was: stored[name] }, isSaved: true } : one;
          }),
          sent: [
            ...before.sent.filter(isOther),
            ...(hasStored && !isTypedOn(before) ? [{ as, names }] : []),
          ],
        }));
      },
      writes,
    };
  };
  const fields = fieldsOver(values, change, kinds, writes.mustBeThere);
  return {
    ...fields,
    ...part(Object.keys(values) as (keyof Values)[]),
    touched: touched as Partial<Values>,
    // Also what was emptied again, which may mean something else than never typed.
    unsaved: textsOf(only(current.typed, ({ isSaved }) => !isSaved)) as Partial<Values>,
    fill: (filled) => change(() => filled, true),
    reset,
    part,
  };
}
