import { getOfflineStorage, scopedKey } from '@vemora/ui';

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

let storing = Promise.resolve();

/** In turn, and always all of them: many forms go at once. */
function store(entry: string): void {
  storing = storing.then(async () => {
    const kept = keptUnder(entry);
    await kept.reading;
    try {
      const text = JSON.stringify(kept.typings);
      if (text === '{}') await getOfflineStorage().removeItem(entry);
      else await getOfflineStorage().setItem(entry, text);
    } catch {
      // It still waits in here, until the page is left.
    }
  });
}

export function keepForPerson(entry: string, form: string, typed: unknown): void {
  keptUnder(entry).typings[form] = typed;
  store(entry);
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
    store(entry);
  };
  if (kept.reading) kept.reading.then(give);
  else give();
  return () => {
    wanted = false;
  };
}
