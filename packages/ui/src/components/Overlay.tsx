import { type ReactNode, useContext } from 'react';
import { KeyboardAvoidingView, Platform, StyleSheet, View } from 'react-native';
import { PageScrollContext } from '../layout/pageScroll';
import { ScreenInFront } from '../layout/screenInFront';
import { Modal } from './Modal';
import { Pressable } from './Pressable';
import { SendOnEnter } from './SendOnEnter';

interface Props {
  /** What screen readers call the window. */
  name: string;
  /** The id of the words that browsers read out with its name. */
  describedBy?: string;
  /** The colour laid over the page. */
  backdrop: string;
  /** Names the backdrop for screen readers, which reach it only then. */
  backdropLabel?: string;
  /** Without it a tap beside the content does nothing. */
  onBackdropPress?: () => void;
  /** The platform's back request: the back button, the escape key or gesture. */
  onRequestClose: () => void;
  /** Once the window has faded in. */
  onShow?: () => void;
  children: ReactNode;
}

// The value that leaves an element out of a browser's tab order altogether, which the types don't know.
const NO_TAB_STOP = null as unknown as undefined;

/**
 * A modal window over the page, with its content in the middle. Shown for as long as it is drawn, and
 * hidden while another screen is in front.
 */
export function Overlay({
  name,
  describedBy,
  backdrop,
  backdropLabel,
  onBackdropPress,
  onRequestClose,
  onShow,
  children,
}: Props) {
  // In a browser the modal window is a dialog by itself; two inside each other would be read twice.
  const dialog = Platform.OS !== 'web' && {
    role: 'dialog' as const,
    accessibilityLabel: name,
    accessibilityViewIsModal: true,
  };
  return (
    <Modal
      visible={useContext(ScreenInFront)}
      aria-label={name}
      {...{ 'aria-describedby': describedBy }}
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType="fade"
      onRequestClose={onRequestClose}
      onShow={onShow}
    >
      <View
        {...dialog}
        onAccessibilityEscape={onRequestClose}
        style={[styles.fill, { backgroundColor: backdrop }]}
      >
        <KeyboardAvoidingView behavior="padding" style={[styles.fill, styles.centred]}>
          {onBackdropPress && <Backdrop label={backdropLabel} onPress={onBackdropPress} />}
          {/* Enter in this window must not send the form from which it was opened. */}
          <SendOnEnter>
            {/* Nor does anything in it lie on the page that scrolls behind. */}
            <PageScrollContext value={undefined}>{children}</PageScrollContext>
          </SendOnEnter>
        </KeyboardAvoidingView>
      </View>
    </Modal>
  );
}

/** Catches the taps that land beside its siblings. It is no button: it would hold them all. */
export function Backdrop({ label, onPress }: { label?: string; onPress: () => void }) {
  return (
    <Pressable
      accessible={label !== undefined}
      accessibilityLabel={label}
      // Android stops at all that can be pressed, named or not.
      importantForAccessibility={label === undefined ? 'no' : 'auto'}
      tabIndex={NO_TAB_STOP}
      onPress={onPress}
      style={[StyleSheet.absoluteFill, styles.backdrop]}
    />
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  centred: { alignItems: 'center', justifyContent: 'center' },
  // Under its siblings, which in a browser doesn't follow from coming first.
  backdrop: { zIndex: -1, cursor: 'auto' },
});
