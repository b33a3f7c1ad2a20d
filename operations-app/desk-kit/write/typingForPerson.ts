import { getOfflineStorage, keyTurnsOfAllTabs, scopedKey } from '@vemora/ui';

// What stood typed in forms when a sign-in ended. It lies sealed on the device, since signing in again leaves
// the page, and nobody else's forms find it.

type Typings = Record<string, unknown>;

interface Kept {
  typings: Typings;
  /** Runs until what an earlier page has left is known. */
  reading?: Promise<void>;
}

const people = new Map<string, Kept>();

/** Names what belongs to the person who is signed in now. */
export const typingsOfPerson = (): string => scopedKey('typing', 'left');

async function stored(entry: string): Promise<Typings> {
  try {
    return JSON.parse((await getOfflineStorage().getItem(entry)) ?? '{}') as Typings;
  } catch {
    return {};
  }
}

function keptUnder(entry: string): Kept {
  const held = people.get(entry);
  if (held) return held;
  const kept: Kept = { typings: {} };
  kept.reading = stored(entry).then((earlier) => {
    kept.typings = { ...earlier, ...kept.typings };
    kept.reading = undefined;
  });
  people.set(entry, kept);
  return kept;
}

const inTurn = keyTurnsOfAllTabs();

/** Changes one form's entry, or takes it out: a sign-in ends in all tabs at once, and each has left something. */
function store(entry: string, form: string, typed?: unknown): void {
  inTurn(entry, async () => {
    const typings = await stored(entry);
    typings[form] = typed;
    const text = JSON.stringify(typings);
    if (text === '{}') await getOfflineStorage().removeItem(entry);
    else await getOfflineStorage().setItem(entry, text);
  }).catch(() => {
    // It still waits in here, until the page is left.
  });
}

export function keepForPerson(entry: string, form: string, typed: unknown): void {
  keptUnder(entry).typings[form] = typed;
  store(entry, form, typed);
}

/** Gives back, once, what the signed-in person has left in a form. Gives the way to want it no longer. */
export function giveBack(form: string, restore: (typed: unknown) => void): () => void {
  const entry = typingsOfPerson();
  const kept = keptUnder(entry);
  let wanted = true;
  const give = () => {
    if (!wanted || !(form in kept.typings)) return;
    restore(kept.typings[form]);
    delete kept.typings[form];
    store(entry, form);
  };
  if (kept.reading) kept.reading.then(give);
  else give();
  return () => {
    wanted = false;
  };
}
