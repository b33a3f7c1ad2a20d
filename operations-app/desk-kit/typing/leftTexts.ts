import { getOfflineStorage, keyTurnsOfAllTabs, ofThisTab, scopedKey } from '@vemora/ui';
import type { RecordOf } from './recordOf';

// What was typed in forms that are no longer there, by the place of the form. It lies sealed on the device, for its
// person only: phones discard tabs, and signing in again leaves the page.

export interface LeftText {
  typed: object;
  refused?: Refused;
}

/** It was sent and didn't succeed. Any change of it ends that. */
export interface Refused {
  for?: RecordOf;
}

type Texts = Record<string, (LeftText & { at: number }) | undefined>;

/** Tabs may be closed for good. */
const KEPT_MS = 7 * 24 * 3_600_000;

interface OfPerson {
  /** Without those that still stand in their forms. */
  left: Texts;
  /** Runs until what an earlier page has left is known. */
  reading?: Promise<void>;
  /** What the device doesn't have yet. */
  unwritten: Texts;
}

const people = new Map<string, OfPerson>();

/** Forms that stand at a place: each takes the text that was left there, unless something new is typed. */
const takers = new Map<string, (text: LeftText) => boolean>();

/** Names what belongs to the person who is signed in now. */
export const textsOfPerson = (): string => scopedKey('typing', 'left');

async function stored(entry: string): Promise<Texts> {
  try {
    return JSON.parse((await getOfflineStorage().getItem(entry)) ?? '{}') as Texts;
  } catch {
    return {};
  }
}

function ofPerson(entry: string): OfPerson {
  const known = people.get(entry);
  if (known) return known;
  const person: OfPerson = { left: {}, unwritten: {} };
  person.reading = stored(entry).then((earlier) => {
    person.left = { ...earlier, ...person.left };
    person.reading = undefined;
  });
  people.set(entry, person);
  return person;
}

const inTurn = keyTurnsOfAllTabs();

/** Changes one text, or takes it out: other tabs change theirs. Whoever types on is written once for all. */
function write(entry: string, place: string, text: LeftText | undefined): void {
  const person = ofPerson(entry);
  const isWaiting = Object.keys(person.unwritten).length > 0;
  person.unwritten[place] = text && { ...text, at: Date.now() };
  if (isWaiting) return;
  inTurn(entry, async () => {
    const texts = { ...(await stored(entry)), ...person.unwritten };
    person.unwritten = {};
    const kept = Object.entries(texts).filter(([, one]) => one && Date.now() - one.at < KEPT_MS);
    if (kept.length)
      await getOfflineStorage().setItem(entry, JSON.stringify(Object.fromEntries(kept)));
    else await getOfflineStorage().removeItem(entry);
  }).catch(() => {
    // It still waits in here, until the page is left.
  });
}

/** What stands typed in a form, should the page go under it; nothing once it was sent or given up. */
export const noteText = (entry: string, place: string, text: LeftText | undefined): void =>
  write(entry, ofThisTab() + place, text);

interface Leaving {
  /** The sign-in has ended, and the next one may be in another tab. */
  inEveryTab: boolean;
  /** It is to outlive the page too. */
  onDevice: boolean;
}

/** A form has gone, and its text is to be back. */
export function leaveText(
  entry: string,
  place: string,
  text: LeftText,
  { inEveryTab, onDevice }: Leaving,
): void {
  if (!inEveryTab && takers.get(place)?.(text)) return;
  const name = inEveryTab ? place : ofThisTab() + place;
  ofPerson(entry).left[name] = { ...text, at: Date.now() };
  if (onDevice) write(entry, name, text);
}

/**
 * A form stands at this place now. `take` is given what was left there, at once or when a write has failed, and says
 * whether it took it. Gives what ends that.
 */
export function takeTextAt(
  entry: string,
  place: string,
  take: (text: LeftText) => boolean,
): () => void {
  const person = ofPerson(entry);
  const give = () => {
    if (takers.get(place) !== take) return;
    for (const name of [ofThisTab() + place, place]) {
      const text = person.left[name];
      if (!text || !take(text)) continue;
      delete person.left[name];
      write(entry, name, undefined);
      return;
    }
  };
  takers.set(place, take);
  if (person.reading) person.reading.then(give);
  else give();
  return () => {
    if (takers.get(place) === take) takers.delete(place);
  };
}
