import { type RefObject, useEffect, useRef } from 'react';
import type { View } from 'react-native';

// The page's elements are what the toolkit's references hold in a browser.
type Place = RefObject<View | null>;
const elementOf = (place: Place) => place.current as unknown as HTMLElement | null;

/** A page that was only just loaded begins at its own beginning. */
let inUse = false;
if (typeof document !== 'undefined') {
  const begin = () => {
    inUse = true;
  };
  document.addEventListener('focusin', begin, { once: true });
}

export function useFocusPlace(place: Place, shown: string | undefined, name = ''): void {
  const last = useRef<{ element: HTMLElement; shown?: string }>(undefined);

  useEffect(() => {
    const note = ({ target }: FocusEvent) => {
      const isInside = target instanceof HTMLElement && elementOf(place)?.contains(target);
      // Also while another part is worked in: from the queue beside a record one opens the next.
      if (isInside) last.current = { element: target, shown };
    };
    document.addEventListener('focusin', note);
    return () => document.removeEventListener('focusin', note);
  }, [place, shown]);

  useEffect(() => {
    const frame = elementOf(place);
    if (shown === undefined || !frame || !inUse) return;
    if (frame !== document.activeElement && frame.contains(document.activeElement)) return;
    const { element, shown: under = shown } = last.current ?? {};
    if (under !== shown) frame.scrollTop = 0;
    else if (element && frame.contains(element)) {
      element.focus({ preventScroll: true });
      if (document.activeElement === element) return;
    }
    // It takes the focus only with it.
    if (frame.tabIndex < 0) frame.tabIndex = -1;
    // Screen readers would call it by everything that stands in it.
    frame.setAttribute('role', 'group');
    frame.setAttribute('aria-label', frame.querySelector('h1, h2')?.textContent || name);
    frame.addEventListener('blur', () => frame.removeAttribute('aria-label'), { once: true });
    frame.focus({ preventScroll: true });
  }, [place, shown, name]);
}
