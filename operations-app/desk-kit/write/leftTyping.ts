import { NavigationRouteContext } from '@react-navigation/native';
import { useContext, useEffect, useLayoutEffect, useRef } from 'react';
import { captureSessionGuard } from '../../core/client';
import { giveBack, keepForPerson, typingsOfPerson } from './typingForPerson';

/**
 * What was typed for a write that was refused after its form had been left. It is back when the form is
 * opened again, for as long as the application runs and the same person is signed in.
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

const keep = ({ left, isTheirs }: Sending) => {
  for (const [form, typed] of left) kept.set(form, { typed, isTheirs });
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

function leave(screen: string, form: string, typed: unknown): void {
  for (const sending of sendings) {
    if (sending.screen !== screen || isOver(sending)) continue;
    sending.left.set(form, typed);
    if (sending.failedAt !== undefined) keep(sending);
  }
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

interface Options<Typed> {
  /** What tells the form from others on its screen. */
  form: readonly unknown[];
  /** Nothing while nothing is typed. */
  typed: Typed | undefined;
  /** Puts back what was typed. */
  restore: (typed: Typed) => void;
}

/**
 * Lets what is typed in a form outlive it while a write of its screen is on its way, and where the sign-in ends
 * under it.
 */
export function useLeftTyping<Typed>({ form, typed, restore }: Options<Typed>): void {
  const route = useContext(NavigationRouteContext);
  const screen = route?.key ?? '';
  const key = JSON.stringify([screen, form]);
  // The same form at the same address, also on a screen that was opened anew.
  const place = JSON.stringify([route?.name, route?.params, form]);
  const last = useRef({ typed, place });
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
    return () => {
      stopGiving?.();
      const { typed: left, place: there } = last.current;
      if (left === undefined || several.has(key)) return;
      if (isSignedIn()) leave(screen, there, left);
      else keepForPerson(person, there, left);
    };
  }, [key, screen]);
  // After the effect above, so that a form which turns to another record leaves the texts of the last one.
  useEffect(() => {
    last.current = { typed, place };
  });
}
