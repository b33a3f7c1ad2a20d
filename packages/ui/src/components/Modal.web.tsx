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

/**
 * Gives the focus back to whatever opened the window, before the toolkit does: that would also scroll the page, and
 * looks for it only once it has taken the focus.
 */
function GivesFocusBack(props: ViewProps) {
  const [opener] = useState(() => document.activeElement);
  const content = useRef<View>(null);
  useLayoutEffect(() => {
    const inside = content.current as unknown as HTMLElement | null;
    return () => {
      const { activeElement: now, body } = document;
      const isLeft = now === body || inside?.contains(now);
      if (isLeft && opener instanceof HTMLElement) opener.focus({ preventScroll: true });
    };
  }, [opener]);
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
