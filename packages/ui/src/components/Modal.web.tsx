import { type MouseEvent, useEffect, useLayoutEffect, useRef, useState } from 'react';
import {
  type ModalProps,
  Modal as PlatformModal,
  StyleSheet,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native';
import { SPOKEN_ID } from '../platform/announce.web';

export type { ModalProps };

const keepInside = (event: MouseEvent) => event.stopPropagation();

/** The element that has the focus, and all that it stands in, from the inside out. */
function focusedPlaces(): HTMLElement[] {
  const places: HTMLElement[] = [];
  for (let at = document.activeElement; at instanceof HTMLElement; at = at.parentElement) {
    places.push(at);
  }
  return places;
}

/** What only scrolls shows no ring then: after a typed PIN it would frame the whole page. */
function focusAgain(place: HTMLElement): void {
  const onlyScrolls = place.matches('div') && getComputedStyle(place).overflowY === 'auto';
  // Browsers know the second option, the types don't.
  const options = { preventScroll: true, ...(onlyScrolls && { focusVisible: false }) };
  place.focus(options);
}

/**
 * Gives the focus back to whatever opened the window, before the toolkit does: that would also scroll the page, and
 * looks for it only once it has taken the focus. A button that has gone by then, as after a decision, leaves it to
 * the part of the page that it stood in: otherwise the tab key would begin at the top.
 */
function GivesFocusBack(props: ViewProps) {
  const [places] = useState(focusedPlaces);
  const content = useRef<View>(null);
  useLayoutEffect(() => {
    const inside = content.current as unknown as HTMLElement | null;
    // A window beneath has taken the focus from a field in here, on another of its own controls. The toolkit would
    // return it to that one in the end: often "Cancel".
    if (!inside?.contains(document.activeElement)) places[0]?.focus({ preventScroll: true });
    const giveBack = () => {
      const { activeElement: now, body } = document;
      if (now !== body && !inside?.contains(now)) return;
      for (const place of places) {
        focusAgain(place);
        if (document.activeElement === place) return;
      }
    };
    return () => {
      // Focusing measures the page. What takes the place of a gone button isn't there yet: the page would move up.
      if (places[0]?.isConnected) giveBack();
      else queueMicrotask(giveBack);
    };
  }, [places]);
  return <View ref={content} {...props} />;
}

/**
 * The platform's modal window. In a browser the toolkit passes clicks on to whatever opened the window,
 * so that a dialog inside a pressable row would also press the row: they end here. It also leaves the
 * keyboard outside until a window has faded in; so the window opens at once, and only its content fades.
 */
export function Modal({ children, animationType, onShow, ...rest }: ModalProps) {
  // Told only once a window around this one has let go of the keyboard: it would take it back.
  const [tell, setTell] = useState<() => void>();
  useEffect(() => {
    tell?.();
  }, [tell]);
  return (
    <PlatformModal
      {...rest}
      // Browsers know it of every element, the types don't.
      {...{ 'aria-owns': SPOKEN_ID }}
      onShow={onShow && ((event) => setTell(() => () => onShow(event)))}
    >
      <GivesFocusBack
        style={[styles.content, animationType === 'fade' && styles.fade]}
        // Browsers know it of every element, the types don't.
        {...{ onClick: keepInside }}
      >
        {children}
      </GivesFocusBack>
    </PlatformModal>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1 },
  fade: {
    animationDuration: '250ms',
    animationKeyframes: { '0%': { opacity: 0 }, '100%': { opacity: 1 } },
  } as ViewStyle,
});
