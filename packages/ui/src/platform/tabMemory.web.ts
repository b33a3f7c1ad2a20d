import { shortHash } from '../offline/accountTag';
import type { TabMemory } from './tabMemory';

export type { TabMemory } from './tabMemory';

type Remembered = Record<string, string>;

interface PressedLink {
  /** The address itself may hold what somebody has searched for. */
  hash: string;
  remembered: Remembered;
}

const MEMORY = 'vemora.tabMemory';
const PRESSED = 'vemora.pressedLinks';
/** More than anybody opens at once. */
const MOST_PRESSED = 20;

/** Browsers may refuse storage altogether. */
const quietly = <T>(work: () => T): T | undefined => {
  try {
    return work();
  } catch {
    return undefined;
  }
};

const pressedLinks = (): PressedLink[] =>
  JSON.parse(window.localStorage.getItem(PRESSED) ?? '[]') as PressedLink[];

/** Browsers give a new tab no memory, only the address that it came from. */
function fromOpeningTab(): Remembered | undefined {
  if (!document.referrer.startsWith(`${window.location.origin}/`)) return undefined;
  const opened = shortHash(window.location.href);
  return pressedLinks().findLast(({ hash }) => hash === opened)?.remembered;
}

// Noted at load: the screens rewrite the address as soon as they are drawn.
const atFirst = typeof window === 'undefined' ? undefined : quietly(fromOpeningTab);

function remembered(): Remembered {
  const text = quietly(() => window.sessionStorage.getItem(MEMORY));
  return (text ? quietly(() => JSON.parse(text) as Remembered) : atFirst) ?? {};
}

/** A link may be opened in a new tab in many ways, and each begins with a press on it. */
function notePress({ target }: Event): void {
  const link = target instanceof Element ? target.closest<HTMLAnchorElement>('a[href]') : null;
  if (!link) return;
  quietly(() => {
    const hash = shortHash(link.href);
    const others = pressedLinks().filter((other) => other.hash !== hash);
    const pressed = [...others, { hash, remembered: remembered() }];
    window.localStorage.setItem(PRESSED, JSON.stringify(pressed.slice(-MOST_PRESSED)));
  });
}

if (typeof document !== 'undefined') {
  for (const press of ['pointerdown', 'keydown']) document.addEventListener(press, notePress, true);
}

function remember(next: Remembered): void {
  // Where there is no room, nothing is better than what no longer holds.
  quietly(() => window.sessionStorage.removeItem(MEMORY));
  quietly(() => window.sessionStorage.setItem(MEMORY, JSON.stringify(next)));
}

export const tabMemory: TabMemory = {
  read: (key) => remembered()[key] ?? null,
  write: (key, value) => remember({ ...remembered(), [key]: value }),
  clear() {
    remember({});
    quietly(() => window.localStorage.removeItem(PRESSED));
  },
};
