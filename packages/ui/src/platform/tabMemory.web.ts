import type { TabMemory } from './tabMemory';

export type { TabMemory } from './tabMemory';

type Remembered = Record<string, string>;

interface PressedLink {
  address: string;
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
  const { href } = window.location;
  return pressedLinks().findLast(({ address }) => address === href)?.remembered;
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
    const others = pressedLinks().filter(({ address }) => address !== link.href);
    const pressed = [...others, { address: link.href, remembered: remembered() }];
    window.localStorage.setItem(PRESSED, JSON.stringify(pressed.slice(-MOST_PRESSED)));
  });
}

if (typeof document !== 'undefined') {
  for (const press of ['pointerdown', 'keydown']) document.addEventListener(press, notePress, true);
}

export const tabMemory: TabMemory = {
  read: (key) => remembered()[key] ?? null,
  write(key, value) {
    const next = JSON.stringify({ ...remembered(), [key]: value });
    // Where there is no room, nothing is better than what no longer holds.
    quietly(() => window.sessionStorage.removeItem(MEMORY));
    quietly(() => window.sessionStorage.setItem(MEMORY, next));
  },
};
