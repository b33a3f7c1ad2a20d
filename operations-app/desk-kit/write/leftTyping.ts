import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { useContext, useEffect, useId, useLayoutEffect, useRef } from 'react';
import { captureSessionGuard } from '../../core/client';
import { giveBack, keepForPerson, typingsOfPerson } from './typingForPerson';
import { RowOfList } from './unsaved';

/** How long after a refusal a form may go that it takes away, such as with a row that was decided meanwhile. */
const GOES_WITH_REFUSAL_MS = 3_000;

/** A write that runs, or was refused just now. */
interface Sending {
  screen: string;
  failedAt?: number;
}

const sendings = new Set<Sending>();

/** What was typed in a form that was left. */
interface Left {
  typed: unknown;
  isTheirs: () => boolean;
}

/** Left while writes of its screen ran: any of them may have sent it. */
interface Undecided extends Left {
  /** What is kept where none of them has; nothing where it was given up. */
  back: unknown;
  /** The form that it was typed in. */
  by: string;
  writes: Set<Sending>;
}

const undecided = new Map<string, Undecided>();

/**
 * What is back when its form is opened again, for as long as the application runs and the same person is signed in.
 */
const kept = new Map<string, Left>();

/** Forms that were opened again already: each takes its text where nothing new is typed. */
const opened = new Map<string, (typed: unknown) => boolean>();

function keep(place: string, left: Left): void {
  if (left.typed === undefined) return;
  if (!left.isTheirs() || !opened.get(place)?.(left.typed)) kept.set(place, left);
}

const isOver = ({ failedAt }: Sending): boolean =>
  failedAt !== undefined && Date.now() - failedAt > GOES_WITH_REFUSAL_MS;

interface TypingOfWrite {
  /** The write was refused, or its answer never came: what was left meanwhile is kept. */
  failed: () => void;
  /** The service no longer took the worker's sign-in: what was left waits until they have signed in again. */
  signedOut: () => void;
  /** What it has sent was forgotten by then; what was only written beside it is kept. */
  succeeded: () => void;
}

/** A write begins on a screen. The forms that leave that screen before its end may have been for it. */
export function typingOfWrite(screen: string): TypingOfWrite {
  for (const one of sendings) if (isOver(one)) sendings.delete(one);
  const sending: Sending = { screen };
  const person = typingsOfPerson();
  sendings.add(sending);
  const leftMeanwhile = () => [...undecided].filter(([, { writes }]) => writes.has(sending));
  const ended = () => {
    for (const [place, { back, isTheirs, writes }] of leftMeanwhile()) {
      writes.delete(sending);
      if (writes.size) continue;
      undecided.delete(place);
      keep(place, { typed: back, isTheirs });
    }
  };
  return {
    failed: () => {
      sending.failedAt = Date.now();
      for (const [, left] of leftMeanwhile()) left.back = left.typed;
      ended();
    },
    signedOut: () => {
      sendings.delete(sending);
      for (const [place, { typed }] of leftMeanwhile()) {
        undecided.delete(place);
        keepForPerson(person, place, typed);
      }
    },
    succeeded: () => {
      sendings.delete(sending);
      ended();
    },
  };
}

function leave(screen: string, place: string, left: Omit<Undecided, 'writes'>): void {
  const mayBeFor = [...sendings].filter((one) => one.screen === screen && !isOver(one));
  const writes = new Set(mayBeFor.filter(({ failedAt }) => failedAt === undefined));
  const back = writes.size < mayBeFor.length ? left.typed : left.back;
  if (writes.size) undecided.set(place, { ...left, back, writes });
  else keep(place, { typed: back, isTheirs: left.isTheirs });
}

/** How many of a form stand on the screens. */
const standing = new Map<string, number>();
/** Those that have stood there together: nobody knows whose text such a one has left. */
const several = new Set<string>();

function enter(form: string): () => void {
  const count = (by: number) => {
    const now = (standing.get(form) ?? 0) + by;
    standing.set(form, now);
    if (now > 1) several.add(form);
    if (!now) standing.delete(form);
  };
  count(1);
  return () => count(-1);
}

/** Parameters that only narrow a list: what is open in it is the same record without them. */
const NARROWING = new Set(['page', 'offset', 'q', 'sort', 'status', 'priority', 'assigned']);

/** A screen that was opened without parameters is the same one when its first tab is chosen again. */
const addressOf = (route: { name: string; params?: object } | undefined): string =>
  JSON.stringify([route?.name, route?.params ?? {}]);

/** The same form at the same address, also on a screen that was opened anew. */
function placeOf(
  route: { name: string; params?: object } | undefined,
  form: readonly unknown[],
  hasRecord: boolean,
): string {
  const params = Object.entries(route?.params ?? {})
    .filter(([name, value]) => value !== undefined && !(hasRecord && NARROWING.has(name)))
    .sort(([one], [other]) => (one < other ? -1 : 1));
  return JSON.stringify([route?.name, params, form]);
}

const isSameText = (one: unknown, other: unknown): boolean =>
  one === other ||
  (typeof one === 'object' &&
    Object.entries(Object(one)).every(([name, value]) => Object(other)[name] === value));

interface Options<Typed> {
  /** What tells the form from others on its screen. */
  form: readonly unknown[];
  /** The record that it belongs to. In the row of a list it is known without. */
  of?: string;
  /** It may be for one record or another. Without a record of its own, nobody knows then for whom it was begun. */
  isForAny?: () => boolean;
  /** Nothing while nothing is typed. */
  typed: Typed | undefined;
  /**
   * Of that, what is back also where nothing of it was sent: what somebody was writing. A stored value that was only
   * changed there would pass for the one that is stored.
   */
  begun: Typed | undefined;
  /** Puts back what was typed. */
  restore: (typed: Typed) => void;
}

interface Last<Typed> {
  typed: Typed;
  begun: Typed | undefined;
  /** Where the screen is. */
  address: string;
  /** Where it was written: another tab may have been opened since. */
  place: string;
}

/**
 * Lets what is typed in a form outlive it while a write of its screen is on its way, where the sign-in ends under
 * it, and where the worker goes to another screen, tab or record. A form that closes where it stands was given up.
 * @returns Ends that for what was typed until now: it was sent, or given up.
 */
export function useLeftTyping<Typed>(options: Options<Typed>): () => void {
  const { form, of, isForAny, typed, begun, restore } = options;
  const route = useContext(NavigationRouteContext);
  const navigation = useContext(NavigationContext);
  const row = useContext(RowOfList);
  const screen = route?.key ?? '';
  const own = [of, row, ...form];
  const key = JSON.stringify([screen, own]);
  const hasRecord = of !== undefined || row !== '';
  const address = addressOf(route);
  const place = placeOf(route, own, hasRecord);
  /** Also while it turns to another record: a late answer is for the one that it was sent for. */
  const by = useId() + key;
  const lastOf = useRef(new Map<string, Last<Typed>>());
  const putBack = useRef(restore);
  // All forms of a screen are counted before the first of them looks for its text.
  useLayoutEffect(() => enter(key), [key]);
  // With the drawing itself, or a text that was sent right after it would be noted again.
  useLayoutEffect(() => {
    putBack.current = restore;
    const before = lastOf.current.get(by);
    if (typed === undefined) lastOf.current.delete(by);
    else {
      const isOld = before && isSameText(typed, before.typed);
      lastOf.current.set(by, { typed, begun, address, place: isOld ? before.place : place });
    }
  });
  useEffect(() => {
    const isTheirs = captureSessionGuard();
    const person = typingsOfPerson();
    const texts = lastOf.current;
    const hasLeft = (from: string) =>
      navigation !== undefined &&
      addressOf(navigation.getState()?.routes.find((one) => one.key === screen)) !== from;
    return () => {
      const last = texts.get(by);
      if (!last || several.has(key)) return;
      if (!isTheirs()) {
        keepForPerson(person, last.place, last.typed);
        return;
      }
      const isBack = (hasRecord || !isForAny?.()) && hasLeft(last.address);
      leave(screen, last.place, {
        typed: last.typed,
        back: isBack ? last.begun : undefined,
        by,
        isTheirs,
      });
    };
  }, [by, key, screen, navigation, hasRecord, isForAny]);
  // After the one above, by which the form leaves its last record.
  useEffect(() => {
    if (several.has(key)) return undefined;
    const take = (text: unknown) => {
      const isBlank = !lastOf.current.has(by);
      if (isBlank) putBack.current(text as Typed);
      return isBlank;
    };
    const text = kept.get(place);
    if (text && (!text.isTheirs() || take(text.typed))) kept.delete(place);
    const stopGiving = giveBack(place, (left) => putBack.current(left as Typed));
    opened.set(place, take);
    return () => {
      stopGiving();
      if (opened.get(place) === take) opened.delete(place);
    };
  }, [by, key, place]);
  // Now, and not when it is drawn: the screen may be left in the same moment.
  return () => {
    lastOf.current.delete(by);
    for (const [left, text] of undecided) if (text.by === by) undecided.delete(left);
  };
}
