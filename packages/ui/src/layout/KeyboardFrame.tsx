import { type ReactNode, useRef, useState } from 'react';
import { KeyboardAvoidingView, StyleSheet, View } from 'react-native';

/** Fills the space it is given, less what the on-screen keyboard covers of it. */
export function KeyboardFrame({ children }: { children: ReactNode }) {
  const frame = useRef<View>(null);
  // The keyboard's place is told in the window's terms, so the frame's own place there counts.
  const [top, setTop] = useState(0);
  const locate = () => frame.current?.measureInWindow((_x, y) => setTop(y));
  return (
    <View ref={frame} onLayout={locate} style={styles.fill}>
      <KeyboardAvoidingView behavior="padding" keyboardVerticalOffset={top} style={styles.fill}>
        {children}
      </KeyboardAvoidingView>
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1, minHeight: 0 } });
