import { KeyboardAvoidingView, StyleSheet } from 'react-native';
import { TopLayer, type TopLayerProps } from '../platform/TopLayer';

/** A layer over the whole application with its content in the middle, clear of the keyboard. */
export const FullScreenLayer = ({ children, ...layer }: TopLayerProps) => (
  <TopLayer {...layer}>
    <KeyboardAvoidingView behavior="padding" style={styles.middle}>
      {children}
    </KeyboardAvoidingView>
  </TopLayer>
);

const styles = StyleSheet.create({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
