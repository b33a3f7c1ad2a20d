import type { PageContext } from './pageContext';

export type { PageContext } from './pageContext';

// The address is noted at load: the screens rewrite it as soon as they are drawn.
const openedWith = typeof window === 'undefined' ? '' : window.location.search;

const quietly = <T>(work: () => T, otherwise: T): T => {
  try {
    return work();
  } catch {
    return otherwise;
  }
};

/** Reading and writing never fail outward: browsers may refuse storage altogether. */
export const pageContext: PageContext | undefined = {
  parameter: (name) => new URLSearchParams(openedWith).get(name),
  read: (key) => quietly(() => window.localStorage.getItem(key), null),
  write: (key, value) => quietly(() => window.localStorage.setItem(key, value), undefined),
  remove: (key) => quietly(() => window.localStorage.removeItem(key), undefined),
};
