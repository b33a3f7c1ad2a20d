import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { useContext, useEffect, useId, useLayoutEffect, useRef, useState } from 'react';
import { captureSessionGuard } from '../../core/client';
import { openTabOn } from '../place/openRecords';
import { isSame } from './began';
import {
  type LeftText,
  leaveText,
  noteText,
  type Refused,
  takeTextAt,
  textsOfPerson,
} from './leftTexts';
import { RowOfList } from './unsaved';

/** How many of a form stand on the screens. */
const standing = new Map<string, number>();
/** Those that have stood there together: nobody knows whose text such a one has left. */
const several = new Set<string>();

function enter(form: string): () => void {
  const others = standing.get(form) ?? 0;
  if (others) several.add(form);
  standing.set(form, others + 1);
  return () => standing.set(form, (standing.get(form) ?? 1) - 1);
}

/** Parameters that only narrow a list: what is open in it is the same record without them. */
const NARROWING = new Set(['page', 'offset', 'q', 'sort', 'status', 'priority', 'assigned']);

/** A screen that was opened without parameters is the same one when its first tab is chosen again. */
const addressOf = (route: { name: string; params?: object } | undefined): string =>
  JSON.stringify([route?.name, route?.params ?? {}]);

/** Parameters that say which tab is open; the first one mostly opens without. */
const TABS = new Set(['tab', 'section', 'view', 'queue', 'tool']);

/** The same form at the same address, also on a screen that was opened anew. */
function placeOf(
  route: { key?: string; name: string; params?: object } | undefined,
  form: readonly unknown[],
  hasRecord: boolean,
): string {
  const tab = openTabOn(route?.key ?? '');
  const isElsewhere = (name: string) =>
    (hasRecord && NARROWING.has(name)) || (tab && TABS.has(name));
  const params = Object.entries(route?.params ?? {})
    .filter(([name, value]) => value !== undefined && !isElsewhere(name))
    .sort(([one], [other]) => (one < other ? -1 : 1));
  return JSON.stringify([route?.name, tab, params, form]);
}

const hasText = (text: object | undefined) => Object.keys(text ?? {}).length > 0;

/** Value by value: photos are too long to be compared as texts each time. */
const areSame = (one: object, other: object | undefined = {}) =>
  Object.keys(one).length === Object.keys(other).length &&
  Object.entries(one).every(([name, text]) => isSame(text, (other as typeof one)[name as never]));

interface Options {
  /** What tells the form from others on its screen. */
  form: readonly unknown[];
  /** The record that it belongs to. In the row of a list it is known without. */
  of?: string;
  /** It belongs to the whole screen, whatever is open there. */
  isOfScreen?: boolean;
  /** It may be for one record or another. Without a record of its own, nobody knows then for whom it was begun. */
  isForAny?: () => boolean;
  /** What only narrows a list isn't worth it. */
  isSent?: () => boolean;
  /** Whatever was changed and isn't saved. */
  typed: object;
  /**
   * Which of that is back also where nothing of it was sent: what somebody was writing. A stored value that was only
   * changed there would pass for the one that is stored.
   */
  isBegun?: (name: string) => boolean;
  refused?: Refused;
  /** False for what is too large to be kept on the device while it stands there. */
  outlivesPage?: boolean;
  /** Puts back what was typed. */
  restore: (text: LeftText) => void;
}

interface Last extends LeftText {
  isBegun: (name: string) => boolean;
  /** What of it lies on the device, and where; nothing yet of a text that has just come back. */
  noted?: { text: object; place: string };
  /** For whom it is. */
  isKnown: boolean;
  /** Where the screen is. */
  address: string;
  /** Where it was written: another tab may have been opened since. */
  place: string;
  /** Writes that are on their way with it. */
  going: number;
  /** For a form that has gone: decides what becomes of its text. */
  settle?: () => void;
}

const begunOf = ({ typed, isBegun }: Last): object =>
  Object.fromEntries(Object.entries(typed).filter(([name]) => isBegun(name)));

/**
 * Lets what is typed in a form outlive it: all of it where it was refused or the sign-in ends, otherwise what somebody
 * was writing when they went to another screen, tab or record, or the page was loaded again. A form that closes where
 * it stands was given up.
 */
export function useLeftText(options: Options) {
  const {
    form,
    of,
    isOfScreen,
    isForAny,
    isSent,
    typed,
    isBegun = () => true,
    refused,
    outlivesPage = true,
    restore,
  } = options;
  const route = useContext(NavigationRouteContext);
  const navigation = useContext(NavigationContext);
  const row = useContext(RowOfList);
  const [person] = useState(textsOfPerson);
  const screen = route?.key ?? '';
  const own = [of, row, ...form];
  const key = JSON.stringify([screen, own]);
  const hasRecord = of !== undefined || row !== '';
  const address = addressOf(route);
  const place = placeOf(isOfScreen ? route && { name: route.name } : route, own, hasRecord);
  /** Also while it turns to another record: a late answer is for the one that it was sent for. */
  const by = useId() + key;
  const lastOf = useRef(new Map<string, Last>());
  /** Left while a write was on its way with it. */
  const goneOf = useRef(new Map<string, Last>());
  const putBack = useRef(restore);
  /** For whom it is. */
  const isKnown = () => (hasRecord || !isForAny?.()) && isSent?.() !== false;
  const note = (last: Last) => {
    const isKept = outlivesPage && last.isKnown && !several.has(key);
    const text = isKept ? begunOf(last) : {};
    const { text: before, place: at = last.place } = last.noted ?? {};
    if (at === last.place && areSame(text, before)) return;
    if (at !== last.place) noteText(person, at, undefined);
    noteText(person, last.place, hasText(text) ? { typed: text } : undefined);
    last.noted = { text, place: last.place };
  };
  // All forms of a screen are counted before the first of them looks for its text.
  useLayoutEffect(() => enter(key), [key]);
  // With the drawing itself, or a text that was sent right after it would be noted again.
  useLayoutEffect(() => {
    putBack.current = restore;
    const before = lastOf.current.get(by);
    if (!before && !hasText(typed)) return;
    const at = before && areSame(typed, before.typed) ? before.place : place;
    const known = { typed, isBegun, refused, isKnown: isKnown(), address, place: at };
    const last = Object.assign(before ?? { going: 0 }, known);
    lastOf.current.set(by, last);
    note(last);
  });
  // Before the next one, so that a form that leaves doesn't take its own text.
  useEffect(() => {
    if (several.has(key)) return undefined;
    return takeTextAt(person, place, (text) => {
      const isBlank = !hasText(lastOf.current.get(by)?.typed);
      if (!isBlank) return false;
      // The screen may be left again before it is drawn.
      const known = { isBegun: () => true, isKnown: true, address, place, going: 0 };
      lastOf.current.set(by, { ...text, ...known });
      putBack.current(text);
      return true;
    });
  }, [by, key, address, place, person]);
  useEffect(() => {
    const isTheirs = captureSessionGuard();
    const lasts = lastOf.current;
    const gone = goneOf.current;
    const addressNow = () =>
      navigation && addressOf(navigation.getState()?.routes.find((one) => one.key === screen));
    return () => {
      const last = lasts.get(by);
      if (!last || several.has(key)) return;
      const now = addressNow();
      const hasLeft = now !== undefined && now !== last.address && last.isKnown;
      lasts.delete(by);
      last.settle = () => {
        noteText(person, last.place, undefined);
        const isOver = !isTheirs();
        const back = isOver || last.refused ? last.typed : hasLeft ? begunOf(last) : {};
        if (!hasText(back)) return;
        leaveText(
          person,
          last.place,
          { typed: back, refused: last.refused },
          { inEveryTab: isOver, onDevice: outlivesPage || isOver },
        );
      };
      if (last.going) gone.set(by, last);
      else last.settle();
    };
  }, [by, key, screen, navigation, person, outlivesPage]);
  return {
    /**
     * It was sent, or given up: `rest` gives what stays of each text. Now, and not when it is drawn: the screen may be
     * left in the same moment.
     */
    forget: (rest: (text: unknown, name: string) => unknown) => {
      for (const last of [lastOf.current.get(by), goneOf.current.get(by)]) {
        if (!last) continue;
        const left = Object.entries(last.typed).map(([name, text]) => [name, rest(text, name)]);
        last.typed = Object.fromEntries(left.filter(([, text]) => text !== undefined));
        if (!last.settle) note(last);
      }
    },
    /** A write takes it along: who leaves the form meanwhile hasn't given it up. Gives what ends that. */
    goesOut: () => {
      const last = lastOf.current.get(by);
      if (last) last.going += 1;
      return (refusedNow?: Refused) => {
        if (!last) return;
        last.going -= 1;
        last.refused = refusedNow;
        if (!last.settle || last.going) return;
        if (goneOf.current.get(by) === last) goneOf.current.delete(by);
        last.settle();
      };
    },
  };
}
