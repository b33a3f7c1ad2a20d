import { getOfflineStorage, onWordFromOtherTabs, tellOtherTabs } from '@vemora/ui';
import { useEffect, useState } from 'react';

const entryOf = (person: string) => `vemora.name.${person}`;
const NAMED = 'named';

/** Notes, for all tabs, what somebody is called who is signed in. */
export async function noteName(person: string, name: string): Promise<void> {
  try {
    await getOfflineStorage().setItem(entryOf(person), name);
    tellOtherTabs(NAMED, person);
  } catch {
    // They are then offered without their name.
  }
}

const noteOf = (person: string) =>
  getOfflineStorage()
    .getItem(entryOf(person))
    .catch(() => null);

/** The noted names of people, in their order; one may become known only after they have signed in. */
export function useNotedNames(people: readonly string[]): (string | null | undefined)[] {
  const [names, setNames] = useState<Record<string, string | null>>({});
  const list = people.join('\n');

  useEffect(() => {
    let current = true;
    const read = async (person: string) => {
      const name = await noteOf(person);
      if (current) setNames((known) => ({ ...known, [person]: name }));
    };
    for (const person of list.split('\n')) read(person);
    const stop = onWordFromOtherTabs(NAMED, read);
    return () => {
      current = false;
      stop();
    };
  }, [list]);

  return people.map((person) => names[person]);
}
