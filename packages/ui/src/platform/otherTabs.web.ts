import { shortHash } from '../offline/accountTag';

interface Word {
  subject: string;
  message: string;
}

let opened: BroadcastChannel | undefined;

/** One for all: a second channel would also bring a tab its own words. */
function channel(): BroadcastChannel {
  opened ??= new BroadcastChannel('vemora');
  return opened;
}

export const tellOtherTabs = (subject: string, message: string): void =>
  channel().postMessage({ subject, message } satisfies Word);

export function onWordFromOtherTabs(
  subject: string,
  listener: (message: string) => void,
): () => void {
  const receive = ({ data }: MessageEvent<Word>) => {
    if (data.subject === subject) listener(data.message);
  };
  channel().addEventListener('message', receive);
  return () => channel().removeEventListener('message', receive);
}

/** Older browsers have no locks, and none has them at an address without https: there the tabs take their chance. */
export const oneTabAtATime = <Result>(
  name: string,
  work: () => Promise<Result>,
): Promise<Result> =>
  'locks' in navigator ? navigator.locks.request(`vemora.${name}`, work) : work();

const TAB = 'vemora.tab';

/** Stays the same when the tab leaves the page and comes back. */
export function ofThisTab(): string {
  try {
    const known = window.sessionStorage.getItem(TAB);
    if (known) return `.${known}`;
    const name = crypto.randomUUID();
    window.sessionStorage.setItem(TAB, name);
    return `.${name}`;
  } catch {
    return '';
  }
}

const PERSON = 'vemora.tabPerson';

export const tabPerson = {
  was: (person: string): boolean | undefined => {
    try {
      const last = window.sessionStorage.getItem(PERSON);
      return last === null ? undefined : last === shortHash(person);
    } catch {
      return undefined;
    }
  },
  note: (person?: string): void => {
    try {
      // Without room for the new one, no note is better than a wrong one.
      window.sessionStorage.removeItem(PERSON);
      if (person) window.sessionStorage.setItem(PERSON, shortHash(person));
      // Of an earlier release, which named the person here.
      window.sessionStorage.removeItem('vemora.tabMemory');
    } catch {}
  },
};
