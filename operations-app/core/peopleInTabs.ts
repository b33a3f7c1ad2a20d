import { onWordFromOtherTabs, tellOtherTabs } from '@vemora/ui';
import { type OperationsSession, parsedSession, personOf } from './session';

// The device stores one sign-in, that of whoever signed in last. Somebody else may go on working in the
// tabs that they have open, and opens more of them.

const WANTED = 'sign-in wanted';
const GIVEN = 'sign-in given';
const LONGEST_WAIT_MS = 1_000;

/** Somebody who may be sitting at this tab. */
export interface LikelyPerson {
  person: string;
  knownFrom: 'this tab' | 'the last sign-in' | 'another tab';
}

/** Everybody who may be at a tab, each once. */
export function likelyPeople(
  here: string | null,
  last: string,
  inTabs: readonly string[],
): LikelyPerson[] {
  const people: LikelyPerson[] = [
    { person: last, knownFrom: 'the last sign-in' },
    ...inTabs.map((person): LikelyPerson => ({ person, knownFrom: 'another tab' })),
  ];
  if (here) people.unshift({ person: here, knownFrom: 'this tab' });
  return people.filter(
    ({ person }, place) => people.findIndex((other) => other.person === person) === place,
  );
}

/** Has the other tabs of the same person work with this one's sign-in. Gives back the way to stop. */
export const lendSignIn = (lent: () => OperationsSession | null) =>
  onWordFromOtherTabs(WANTED, (person) => {
    const session = lent();
    if (session && personOf(session) === person) tellOtherTabs(GIVEN, JSON.stringify(session));
  });

/** The sign-in with which a person works in another tab; nothing when that tab doesn't answer. */
function borrowSignIn(person: string): Promise<OperationsSession | undefined> {
  return new Promise((resolve) => {
    const finish = (session?: OperationsSession) => {
      clearTimeout(timer);
      stopListening();
      resolve(session);
    };
    const stopListening = onWordFromOtherTabs(GIVEN, (text) => {
      const session = parsedSession(text);
      if (session && personOf(session) === person) finish(session);
    });
    const timer = setTimeout(finish, LONGEST_WAIT_MS);
    tellOtherTabs(WANTED, person);
  });
}

/**
 * With which sign-in a tab begins; where nobody can tell, who may be sitting at it.
 * @param last The stored sign-in, that of whoever signed in last.
 * @param here Who worked in this tab, or in the one that opened it.
 * @param inTabs Who works in any tab.
 */
export async function whoseTab(
  last: OperationsSession | undefined,
  here: string | null,
  inTabs: readonly string[],
): Promise<{ session?: OperationsSession; people?: LikelyPerson[] }> {
  const lastPerson = last && personOf(last);
  if (here && here === lastPerson) return { session: last };
  if (here && inTabs.includes(here)) {
    const session = await borrowSignIn(here);
    if (session) return { session };
  }
  if (!lastPerson) return {};
  const people = likelyPeople(here, lastPerson, inTabs);
  return people.length > 1 ? { people } : { session: last };
}
