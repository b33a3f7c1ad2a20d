import { type RefObject, useEffect, useRef } from 'react';
import type { View } from 'react-native';
import { isShown, nearest } from '../components/keptFocus.web';

// The page's elements are what the toolkit's references hold in a browser.
type Place = RefObject<View | null>;
const elementOf = (place: Place) => place.current as unknown as HTMLElement | null;

/** A page that was only just loaded begins at its own beginning. */
let inUse = false;
if (typeof document !== 'undefined') {
  for (const use of ['pointerdown', 'keydown']) {
    const begin = () => {
      inUse = true;
    };
    document.addEventListener(use, begin, { capture: true, once: true });
  }
}

function focus(element: HTMLElement, options?: FocusOptions): void {
  // Headings and the place itself take the focus only with it.
  if (element.tabIndex < 0) element.tabIndex = -1;
  element.focus(options);
}

/**
 * A list that is read again shows its rows only with the new answer. Until then the place has the focus, and
 * hands it on unless somebody went elsewhere.
 */
function onceShown(row: HTMLElement, place: HTMLElement): () => void {
  const watch = new MutationObserver(() => {
    if (document.activeElement !== place) return watch.disconnect();
    const next = row.isConnected ? row : nearest(row);
    if (!next || !place.contains(next) || !isShown(next)) return;
    watch.disconnect();
    focus(next);
  });
  watch.observe(place, { subtree: true, childList: true, attributeFilter: ['style', 'class'] });
  return () => watch.disconnect();
}

export function useFocusPlace(place: Place, shown: string | undefined, anew = false): void {
  const left = useRef<{ element: Element; shown?: string }>(undefined);

  useEffect(() => {
    const note = ({ target }: FocusEvent) => {
      const inside = target instanceof Element && elementOf(place)?.contains(target);
      // Also while another part is worked in: from the queue beside a record one opens the next.
      if (inside) left.current = { element: target, shown };
    };
    document.addEventListener('focusin', note);
    return () => document.removeEventListener('focusin', note);
  }, [place, shown]);

  useEffect(() => {
    const element = elementOf(place);
    if (shown === undefined || !element || !inUse) return;
    if (element !== document.activeElement && element.contains(document.activeElement)) return;
    const { element: before, shown: under = shown } = left.current ?? {};
    const last = under === shown ? before : undefined;
    // A row may have left its list meanwhile: the work goes on with the next one.
    const next = last?.isConnected === false && !anew ? nearest(last) : last;
    const remembered = next instanceof HTMLElement && element.contains(next);
    if (remembered && isShown(next)) return focus(next);
    if (!remembered) element.scrollTop = 0;
    focus(element, { preventScroll: true });
    return remembered ? onceShown(next, element) : undefined;
  }, [place, shown, anew]);
}
