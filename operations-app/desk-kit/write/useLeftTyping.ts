import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { useContext, useEffect, useId, useLayoutEffect, useRef } from 'react';
import { captureSessionGuard } from '../../core/client';
import { forgetText, leaveText, takeTextsAt } from './leftTexts';
import { giveBack, keepForPerson, typingsOfPerson } from './typingForPerson';
import { RowOfList } from './unsaved';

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
      leaveText(screen, last.place, {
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
    const close = takeTextsAt(place, take);
    const stopGiving = giveBack(place, (left) => putBack.current(left as Typed));
    return () => {
      stopGiving();
      close();
    };
  }, [by, key, place]);
  // Now, and not when it is drawn: the screen may be left in the same moment.
  return () => {
    lastOf.current.delete(by);
    forgetText(by);
  };
}
