import { type MouseEvent, type ReactNode, useEffect, useState } from 'react';
import {
  type ModalProps,
  Modal as PlatformModal,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

export type { ModalProps };

const keepInside = (event: MouseEvent) => event.stopPropagation();

/** Gives the focus back to whatever opened the window: the toolkit looks for that only once it has taken it. */
function GivesFocusBack({ children }: { children: ReactNode }) {
  const [opener] = useState(() => document.activeElement);
  useEffect(
    () => () => {
      const isNowhere = document.activeElement === document.body;
      if (isNowhere && opener instanceof HTMLElement) opener.focus({ preventScroll: true });
    },
    [opener],
  );
  return children;
}

/**
 * The platform's modal window. In a browser the toolkit passes clicks on to whatever opened the window,
 * so that a dialog inside a pressable row would also press the row: they end here. It also leaves the
 * keyboard outside until a window has faded in; so the window opens at once, and only its content fades.
 */
export function Modal({ children, animationType, ...rest }: ModalProps) {
  return (
    <PlatformModal {...rest}>
      <View
        style={[styles.content, animationType === 'fade' && styles.fade]}
        // Browsers know it of every element, the types don't.
        {...{ onClick: keepInside }}
      >
        <GivesFocusBack>{children}</GivesFocusBack>
      </View>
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
