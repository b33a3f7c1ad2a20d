import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { useContext, useEffect, useLayoutEffect, useRef } from 'react';
import { captureSessionGuard } from '../../core/client';
import { giveBack, keepForPerson, typingsOfPerson } from './typingForPerson';
import { RowOfList } from './unsaved';

/**
 * What was typed in forms that were left: for a write that was refused afterwards, or for none yet. It is back
 * when the form is opened again, for as long as the application runs and the same person is signed in.
 */
const kept = new Map<string, { typed: unknown; isTheirs: () => boolean }>();

/** How long after a refusal a form may go that it takes away, such as with a row that was decided meanwhile. */
const GOES_WITH_REFUSAL_MS = 3_000;

interface TypingOfWrite {
  /** The write was refused, or its answer never came: what was left meanwhile is kept. */
  failed: () => void;
  /** The service no longer took the worker's sign-in: what was left waits until they have signed in again. */
  signedOut: () => void;
  succeeded: () => void;
}

interface Sending {
  screen: string;
  left: Map<string, unknown>;
  failedAt?: number;
  isTheirs: () => boolean;
}

const sendings = new Set<Sending>();

/** Forms that were opened again before the write had ended: each takes its text where nothing new is typed. */
const opened = new Map<string, (typed: unknown) => boolean>();

const keep = ({ left, isTheirs }: Sending) => {
  for (const [form, typed] of left) {
    if (isTheirs() && opened.get(form)?.(typed)) left.delete(form);
    else kept.set(form, { typed, isTheirs });
  }
};

const isOver = ({ failedAt }: Sending): boolean =>
  failedAt !== undefined && Date.now() - failedAt > GOES_WITH_REFUSAL_MS;

/** A write begins on a screen. The forms that leave that screen before its end may have been for it. */
export function typingOfWrite(screen: string): TypingOfWrite {
  for (const one of sendings) if (isOver(one)) sendings.delete(one);
  const sending: Sending = { screen, left: new Map(), isTheirs: captureSessionGuard() };
  const person = typingsOfPerson();
  sendings.add(sending);
  return {
    failed: () => {
      sending.failedAt = Date.now();
      keep(sending);
    },
    signedOut: () => {
      sendings.delete(sending);
      for (const [form, typed] of sending.left) keepForPerson(person, form, typed);
    },
    succeeded: () => sendings.delete(sending),
  };
}

/** Gives whether it may have been for a write, which then says what becomes of it. */
function leave(screen: string, form: string, typed: unknown): boolean {
  const mayBeFor = [...sendings].filter((one) => one.screen === screen && !isOver(one));
  for (const sending of mayBeFor) {
    sending.left.set(form, typed);
    if (sending.failedAt !== undefined) keep(sending);
  }
  return mayBeFor.length > 0;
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
  typed?: Typed;
  begun?: Typed;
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
  const last = useRef<Last<Typed>>({ address, place });
  const putBack = useRef(restore);
  // All forms of a screen are counted before the first of them looks for its text.
  useLayoutEffect(() => enter(key), [key]);
  useLayoutEffect(() => {
    putBack.current = restore;
  });
  useEffect(() => {
    const isSignedIn = captureSessionGuard();
    const person = typingsOfPerson();
    const hasLeft = (from: string) =>
      navigation !== undefined &&
      addressOf(navigation.getState()?.routes.find((one) => one.key === screen)) !== from;
    return () => {
      const { typed: left, begun: written, address: from, place: there } = last.current;
      if (left === undefined || several.has(key)) return;
      if (!isSignedIn()) {
        keepForPerson(person, there, left);
        return;
      }
      const isSomeones = hasRecord || !isForAny?.();
      if (!leave(screen, there, left) && written !== undefined && isSomeones && hasLeft(from)) {
        kept.set(there, { typed: written, isTheirs: isSignedIn });
      }
    };
  }, [key, screen, navigation, hasRecord, isForAny]);
  // After the effect above, so that a form which turns to another record leaves the texts of the last one.
  useEffect(() => {
    const { typed: before, place: there } = last.current;
    const isOld = typed !== undefined && before !== undefined && isSameText(typed, before);
    last.current = { typed, begun, address, place: isOld ? there : place };
  });
  // And after that one, which knows whether anything is typed for the record that is open now.
  useEffect(() => {
    if (several.has(key)) return undefined;
    const take = (text: unknown) => {
      const isBlank = last.current.typed === undefined;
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
  }, [key, place]);
  // Now, and not when it is drawn: the screen may be left in the same moment.
  return () => {
    last.current = { address, place };
  };
}
