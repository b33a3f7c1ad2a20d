import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { useContext, useEffect, useLayoutEffect, useRef } from 'react';
import { captureSessionGuard } from '../../core/client';
import { giveBack, keepForPerson, typingsOfPerson } from './typingForPerson';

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

/** A screen that was opened without parameters is the same one when its first tab is chosen again. */
const addressOf = (route?: { name: string; params?: object }) =>
  JSON.stringify([route?.name, route?.params ?? {}]);

interface Options<Typed> {
  /** What tells the form from others on its screen. */
  form: readonly unknown[];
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

/**
 * Lets what is typed in a form outlive it while a write of its screen is on its way, where the sign-in ends under
 * it, and where the worker goes to another screen, tab or record. A form that closes where it stands was given up.
 * @returns Ends that for what was typed until now: it was sent, or given up.
 */
export function useLeftTyping<Typed>({ form, typed, begun, restore }: Options<Typed>): () => void {
  const route = useContext(NavigationRouteContext);
  const navigation = useContext(NavigationContext);
  const screen = route?.key ?? '';
  const key = JSON.stringify([screen, form]);
  const address = addressOf(route);
  // The same form at the same address, also on a screen that was opened anew.
  const place = `${address} ${JSON.stringify(form)}`;
  const last = useRef<{ typed?: Typed; begun?: Typed; address: string; place: string }>({
    address,
    place,
  });
  const opening = useRef({ restore, place });
  // All forms of a screen are counted before the first of them looks for its text.
  useLayoutEffect(() => enter(key), [key]);
  useLayoutEffect(() => {
    opening.current = { restore, place };
  });
  useEffect(() => {
    const { place: here, restore: putBack } = opening.current;
    const text = kept.get(here);
    if (text && !several.has(key)) {
      kept.delete(here);
      if (text.isTheirs()) putBack(text.typed as Typed);
    }
    const isSignedIn = captureSessionGuard();
    const person = typingsOfPerson();
    const stopGiving = several.has(key)
      ? undefined
      : giveBack(here, (typed) => opening.current.restore(typed as Typed));
    const take = (typed: unknown) => {
      const isBlank = last.current.typed === undefined && !several.has(key);
      if (isBlank) opening.current.restore(typed as Typed);
      return isBlank;
    };
    opened.set(here, take);
    const hasLeft = (from: string) => {
      const now = navigation?.getState()?.routes.find((one) => one.key === screen);
      return navigation !== undefined && addressOf(now) !== from;
    };
    return () => {
      stopGiving?.();
      if (opened.get(here) === take) opened.delete(here);
      const { typed: left, begun: written, address: from, place: there } = last.current;
      if (left === undefined || several.has(key)) return;
      if (!isSignedIn()) keepForPerson(person, there, left);
      else if (!leave(screen, there, left) && written !== undefined && hasLeft(from)) {
        kept.set(there, { typed: written, isTheirs: isSignedIn });
      }
    };
  }, [key, screen, navigation]);
  // After the effect above, so that a form which turns to another record leaves the texts of the last one.
  useEffect(() => {
    last.current = { typed, begun, address, place };
  });
  // Now, and not when it is drawn: the screen may be left in the same moment.
  return () => {
    last.current = { address, place };
  };
}
