import { type RefObject, useEffect, useRef } from 'react';
import type { View } from 'react-native';
import { nearest } from '../components/keptFocus.web';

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

export function useFocusPlace(place: Place, shown: string | undefined, anew = false): void {
  const left = useRef<{ element: Element; shown?: string }>(undefined);

  useEffect(() => {
    const note = ({ target }: FocusEvent) => {
      const inside = target instanceof Element && elementOf(place)?.contains(target);
      if (shown !== undefined && inside) left.current = { element: target, shown };
    };
    document.addEventListener('focusin', note);
    return () => document.removeEventListener('focusin', note);
  }, [place, shown]);

  useEffect(() => {
    const element = elementOf(place);
    if (shown === undefined || !element || !inUse) return;
    if (element !== document.activeElement && element.contains(document.activeElement)) return;
    const last = left.current?.shown === shown ? left.current.element : undefined;
    // A row may have left its list meanwhile: the work goes on with the next one.
    const before = last?.isConnected === false && !anew ? nearest(last) : last;
    if (before instanceof HTMLElement && element.contains(before)) {
      // A heading takes the focus only with it.
      if (before.tabIndex < 0) before.tabIndex = -1;
      before.focus();
    } else {
      element.scrollTop = 0;
      if (!element.hasAttribute('tabindex')) element.tabIndex = -1;
      element.focus({ preventScroll: true });
    }
  }, [place, shown, anew]);
}
