import { hashKey, QueryClientContext } from '@tanstack/react-query';
import { useContext, useId, useState } from 'react';
import { type Began, beginNow, isSame } from '../typing/began';
import { draftEntry, keepDraft, sendDraft, useDraft } from '../typing/drafts';
import { idOf, type RecordOf } from '../typing/recordOf';
import { type Fields, fieldsOver, type KindsOf } from './fields';
import {
  afterArrival,
  afterPress,
  afterRefusal,
  afterTyping,
  asDrawn,
  type FormState,
  mapped,
  only,
  type Press,
  type Typed,
  textsOf,
  untouched,
  written,
} from './formState';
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
   * and comes back where it doesn't arrive. A `draft` then stands before what is typed by then; a name gives way to it.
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
  const [state, setState] = useState(() => untouched(of));
  const [reads] = useState(() => new Set<string>());
  const stored = start as Readonly<Record<string, unknown>>;
  const current = asDrawn(state, of, stored);
  // While drawing, so that nobody sees another record's texts first.
  if (current !== state) setState(current);
  // What a late answer brings for another record is dropped, and leaves alone what is typed for this one.
  const update = (next: (now: FormState) => Partial<FormState>) =>
    setState((now) => (now.of === of ? { ...now, ...next(now) } : now));

  const { typed, going, key } = current;
  const touched = textsOf(typed);
  const values = { ...start, ...touched };
  const isChange = ({ is, follows }: Typed, name: string) => !follows && !isSame(is, stored[name]);
  const changes = only(typed, isChange);
  const isOnce = (name: string) =>
    once === true ? !stays.includes(name as keyof Values) : once.includes(name as keyof Values);

  const entry = draft && of && draftEntry(draft, of);
  const texts = textsOf(only(written(current), isChange));
  const knownNow = () => (queries ? beginNow(queries, reads) : undefined);
  useDraft(entry, { texts, key }, (kept) => {
    // It rests on what shows as it comes back.
    const began = knownNow();
    update((now) =>
      Object.keys({ ...now.typed, ...now.back }).length || now.left.length
        ? {}
        : { typed: mapped(kept.texts, (is) => ({ is, began })), key: kept.key },
    );
  });

  const change = (next: (now: Values) => Partial<Values>, isFilled = false) => {
    const known = knownNow();
    update((now) => {
      const anew = next({ ...start, ...textsOf(now.typed) }) as Record<string, unknown>;
      return afterTyping(now, anew, stored, known, isFilled);
    });
  };

  const part = (parts: readonly (keyof Values)[], button = ''): SentForm => {
    const names = parts as readonly string[];
    const sent = only(typed, (_, name) => names.includes(name));
    const press: Press = {
      names,
      texts: textsOf(sent),
      leaving: inARow ? only(sent, (_, name) => isOnce(name)) : {},
      isOnce,
      as: JSON.stringify([button, goesWith]),
    };
    const beginWith = (began: Began | undefined) =>
      update((now) => ({
        typed: mapped(now.typed, (one, name) => (name in sent ? { ...one, began } : one)),
      }));
    const isChanged = names.some((name) => name in changes);
    /** The key under which it goes out: a write asks for it first. */
    let by: string | undefined;
    return {
      id: [id, of, ...names].join(' '),
      complete: fields.complete,
      changed: isChanged,
      isSent: current.sentAs?.button === press.as && !isChanged && !names.every(isOnce),
      record,
      draft,
      inARow,
      restsOn: ({ queryKey }) => reads.add(hashKey(queryKey)),
      // A message or note by itself counts on what shows when it is sent, as one that is given back does.
      began: draft && once === true ? [] : names.flatMap((name) => typed[name]?.began ?? []),
      looked: () => beginWith(knownNow()),
      reviewed: () => beginWith(undefined),
      keyBy: (make) => {
        by = key ?? make();
        update(() => ({ key: by }));
        if (entry) keepDraft(entry, { texts, key: by });
        return by;
      },
      goesOut: () => {
        const hasEnded = entry ? sendDraft(entry, press.texts) : undefined;
        update((now) => afterPress(now, press, inARow === true));
        return (hasArrived) => {
          hasEnded?.(hasArrived);
          update((now) =>
            hasArrived
              ? afterArrival(now, press, by, stored)
              : afterRefusal(now, press, by, Boolean(draft)),
          );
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
      only(typed, ({ isSaved }, name) => !isSaved && !going.includes(name)),
    ) as Partial<Values>,
    fill: (filled) => change(() => filled, true),
    reset: () => {
      if (entry) keepDraft(entry, undefined);
      update(() => untouched(of));
    },
    part,
  };
}
