import { useState } from 'react';

const parameters = () => new URLSearchParams(window.location.search);

/** A choice that stays in the page's address, so that a reload or a link shows the same. */
export function usePageChoice(name: string, first: string) {
  const [choice, setChoice] = useState(() => parameters().get(name) ?? first);
  const choose = (next: string) => {
    const changed = parameters();
    changed.set(name, next);
    window.history.replaceState(null, '', `?${changed}`);
    setChoice(next);
  };
  return [choice, choose] as const;
}
