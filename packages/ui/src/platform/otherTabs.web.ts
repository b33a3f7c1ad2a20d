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
const hasLocks = () => 'locks' in navigator;

export const oneTabAtATime = <Result>(
  name: string,
  work: () => Promise<Result>,
): Promise<Result> => (hasLocks() ? navigator.locks.request(`vemora.${name}`, work) : work());

const SIGN = 'vemora.shown.';

/** As a lock that many can hold: it falls with its tab, and is seen without asking the others. */
export function showOtherTabs(sign: string): () => void {
  let end = () => {};
  if (!hasLocks()) return end;
  const ended = new Promise<void>((resolve) => {
    end = resolve;
  });
  navigator.locks.request(SIGN + sign, { mode: 'shared' }, () => ended).catch(() => {});
  return end;
}

export async function shownInTabs(): Promise<string[]> {
  if (!hasLocks()) return [];
  const { held = [] } = await navigator.locks.query();
  const names = new Set(held.map(({ name = '' }) => name));
  return [...names].flatMap((name) => (name.startsWith(SIGN) ? name.slice(SIGN.length) : []));
}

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
