import { hashKey, QueryClientContext } from '@tanstack/react-query';
import { useContext, useId, useState } from 'react';
import { type Began, beginNow, isSame } from '../typing/began';
import { draftEntry, keepDraft, sendDraft, useDraft } from '../typing/drafts';
import { idOf, type RecordOf } from '../typing/recordOf';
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
  /** Of a form that makes new records, what stays for the next one, such as its city. */
  stays?: readonly (keyof Values)[];
  /** What goes out with it and is chosen elsewhere: another choice makes it something new to send. */
  goesWith?: unknown;
  /**
   * The name of what somebody writes to or about the record in `of`, such as 'reply'. It outlives the form, a reload
   * and a sign-in, until it was sent or given up. For messages, notes and other long texts that replace nothing.
   */
  draft?: string;
  /**
   * People send one after another, such as messages and names: what is sent leaves its field at once, for the next one,
   * and comes back where it doesn't arrive. A message then stands before what is typed by then; a name gives way to it.
   */
  inARow?: true;
}

/** What is typed and chosen in a form. A write that is given it sends it, and sees to all that follows. */
export interface Form<Values, Kinds> extends Fields<Values, Kinds>, SentForm {
  /** Only what the worker has typed or chosen, also where it was sent since. */
  touched: Partial<Values>;
  /** Of these, what no write has sent yet, nor is sending. */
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
  /** What is on its way. */
  going: readonly string[];
  /** What has left its fields and has no answer yet, one after another. */
  left: readonly AllTyped[];
  /** What comes back into its fields as they are drawn next: until then somebody may type and send there. */
  back: AllTyped;
  /** The button that has sent what stands there. */
  sentAs?: string;
  key?: string;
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

/** Texts that come back stand before what was typed since. */
const before = (typed: AllTyped, left: AllTyped): AllTyped => ({
  ...typed,
  ...mapped(left, (one, name) => ({
    ...one,
    is: [one.is, typed[name]?.is].filter(Boolean).join(' '),
  })),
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
    draft,
    inARow,
  }: Options<Values, Kinds> = {},
): Form<Values, Kinds> {
  const queries = useContext(QueryClientContext);
  const id = useId();
  const of = idOf(record);
  const afresh: Held = { of, typed: {}, going: [], left: [], back: {} };
  const [held, setHeld] = useState(afresh);
  const [reads] = useState(() => new Set<string>());
  const stored = start as Readonly<Record<string, unknown>>;
  const isRead = ({ follows }: Typed, name: string) =>
    follows !== undefined && !isSame(follows.was, stored[name]);
  const typed = only(before(held.typed, held.back), (one, name) => !isRead(one, name));
  const isOld =
    Object.keys(held.back).length > 0 || Object.keys(typed).length < Object.keys(held.typed).length;
  const current = held.of !== of ? afresh : isOld ? { ...held, typed, back: {} } : held;
  // While drawing, so that nobody sees another record's texts first.
  if (current !== held) setHeld(current);

  const touched = textsOf(current.typed);
  const values = { ...start, ...touched };
  const isOnce = (name: string) =>
    once === true ? !stays.includes(name as keyof Values) : once.includes(name as keyof Values);
  const isChange = ({ is, follows }: Typed, name: string) => !follows && !isSame(is, stored[name]);
  const changes = textsOf(only(current.typed, isChange));

  // What a late answer brings for another record is dropped, and leaves alone what is typed for this one.
  const changeHeld = (next: (now: Held) => Partial<Held>) =>
    setHeld((now) => (now.of === of ? { ...now, ...next(now) } : now));
  const now = () => queries && beginNow(queries, reads);

  const entry = draft && of && draftEntry(draft, of);
  const { key, going, left } = current;
  const texts = textsOf(only(left.reduceRight(before, current.typed), isChange));
  useDraft(entry, { texts, key }, (back) =>
    changeHeld(({ typed: newer, left: sent, back: refused }) =>
      Object.keys({ ...newer, ...refused }).length || sent.length
        ? {}
        : { typed: mapped(back.texts, (is) => ({ is })), key: back.key },
    ),
  );

  const change = (next: (now: Values) => Partial<Values>, isFilled = false) => {
    const beginsNow = now();
    changeHeld(({ typed }) => {
      const anew = next({ ...start, ...textsOf(typed) }) as Record<string, unknown>;
      const typedAnew = mapped(anew, (is, name): Typed => {
        if (isSame(is, stored[name])) return { is, follows: { was: stored[name] } };
        const { follows, began } = typed[name] ?? {};
        // Whoever types on began earlier, unless that text was saved.
        return { is, began: (!isFilled && !follows && began) || beginsNow };
      });
      return { typed: { ...typed, ...typedAnew }, sentAs: undefined, key: undefined };
    });
  };

  const part = (parts: readonly (keyof Values)[], button = ''): SentForm => {
    const names = parts as readonly string[];
    const as = JSON.stringify([button, goesWith]);
    const sent = only(touched, (_, name) => names.includes(name));
    const beginWith = (began: Began | undefined) =>
      changeHeld((before) => ({
        typed: mapped(before.typed, (one, name) => (name in sent ? { ...one, began } : one)),
      }));
    const isChanged = names.some((name) => name in changes);
    const leaving = only(
      current.typed,
      (_, name) => inARow === true && name in sent && isOnce(name),
    );
    /** Buttons and readings may have filled a field meanwhile. */
    const isAsSent = ({ is }: Typed, name: string) =>
      name in sent && !(name in leaving) && isSame(is, sent[name]);
    /** The key under which it went out. What was typed since has another one. */
    let by: string | undefined;
    const hasArrived = ({ typed: now, key: next }: Held): Partial<Held> => ({
      typed: mapped(
        only(now, (one, name) => !(isOnce(name) && isAsSent(one, name))),
        (one, name) =>
          isAsSent(one, name) ? { ...one, follows: { was: stored[name] }, isSaved: true } : one,
      ),
      sentAs: names.every((name) => isOnce(name) || isSame(now[name]?.is, sent[name]))
        ? as
        : undefined,
      key: next === by ? undefined : next,
    });
    const isBack = ({ typed: now, back, key: next }: Held): Partial<Held> => {
      const isNextTyped = Object.keys(leaving).some((name) => now[name]?.is);
      return {
        ...(draft && { back: before(back, leaving) }),
        // A name gives way to the next one, with which it would be a wrong one, and so does what was typed for it.
        ...(!draft && !isNextTyped && { typed: { ...now, ...leaving } }),
        key: next === by ? by : undefined,
      };
    };
    return {
      id: [id, of, ...names].join(' '),
      complete: fields.complete,
      changed: isChanged,
      isSent: current.sentAs === as && !isChanged && !names.every(isOnce),
      record,
      draft,
      inARow,
      restsOn: ({ queryKey }) => reads.add(hashKey(queryKey)),
      // A message or note counts on what shows when it is sent, as one that is given back does.
      began: draft ? [] : names.flatMap((name) => current.typed[name]?.began ?? []),
      looked: () => beginWith(now() ?? undefined),
      reviewed: () => beginWith(undefined),
      keyBy: (make) => {
        by = key ?? make();
        changeHeld(() => ({ key: by }));
        if (entry) keepDraft(entry, { texts, key: by });
        return by;
      },
      goesOut: () => {
        const hasEnded = entry ? sendDraft(entry, sent) : undefined;
        changeHeld((now) => ({
          going: inARow ? [] : names,
          typed: only(now.typed, (_, name) => !(name in leaving)),
          left: [...now.left, leaving],
        }));
        return (arrived) => {
          hasEnded?.(arrived);
          changeHeld((after) => ({
            going: [],
            left: after.left.filter((one) => one !== leaving),
            ...(arrived ? hasArrived(after) : isBack(after)),
          }));
        };
      },
    };
  };
  const fields = fieldsOver(values, change, kinds, going);
  return {
    ...fields,
    ...part(Object.keys(values) as (keyof Values)[]),
    touched: touched as Partial<Values>,
    // Also what was emptied again, which may mean something else than never typed.
    unsaved: textsOf(
      only(current.typed, ({ isSaved }, name) => !isSaved && !going.includes(name)),
    ) as Partial<Values>,
    fill: (filled) => change(() => filled, true),
    reset: () => {
      if (entry) keepDraft(entry, undefined);
      changeHeld(() => ({ ...afresh, sentAs: undefined, key: undefined }));
    },
    part,
  };
}
