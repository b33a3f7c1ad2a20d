import { useContext, useEffect, useEffectEvent } from 'react';
import { ScreenInFront } from '../layout/screenInFront';

/** Browsers read out only what comes into a region that stood there before: `useAnnouncement` keeps one. */
export const LIVE_WITH_WORDS = 'off';

/** For windows, which take the region in: some browsers say nothing that stands outside an open one. */
export const SPOKEN_ID = 'spoken-words';

/** By then what has taken the focus is named, which would cut the words off. */
const WORDS_AFTER_MS = 300;
/** By then they are read: who walks through the page doesn't meet them a second time. */
const GONE_AFTER_MS = 3_000;

function makeRegion() {
  const region = document.createElement('div');
  region.id = SPOKEN_ID;
  region.setAttribute('aria-live', 'polite');
  region.style.cssText = 'position: fixed; width: 1px; height: 1px; overflow: hidden';
  document.body.append(region);
  // Closed, so that a search for the words finds them only where they are seen.
  return region.attachShadow({ mode: 'closed' });
}

const spoken = typeof document === 'undefined' ? undefined : makeRegion();

export function useAnnouncement(text: string | null | undefined, isAlert = false): void {
  const inFront = useContext(ScreenInFront);
  const say = useEffectEvent((words: Element) => {
    // Screens that lie behind go on being read from the service.
    if (inFront) spoken?.append(words);
  });
  useEffect(() => {
    // Alerts are heard by their role.
    if (!text || isAlert) return undefined;
    const words = document.createElement('p');
    words.textContent = text;
    const saying = setTimeout(() => say(words), WORDS_AFTER_MS);
    const going = setTimeout(() => words.remove(), GONE_AFTER_MS);
    return () => {
      clearTimeout(saying);
      clearTimeout(going);
      words.remove();
    };
  }, [text, isAlert]);
}
