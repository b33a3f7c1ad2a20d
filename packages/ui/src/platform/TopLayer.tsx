import type { ReactNode } from 'react';
import { Modal, StyleSheet, View } from 'react-native';

export interface TopLayerProps {
  /** What screen readers call the layer. */
  name: string;
  /** Drawn over the whole window. */
  color: string;
  /** Comes up gently. Otherwise it covers at once. */
  fadeIn?: boolean;
  /** The platform's back request: the back button, the escape key or gesture. */
  onRequestClose: () => void;
  children: ReactNode;
}

/** Lies over everything that is open when it comes up, dialogs too. Shown for as long as it is drawn. */
export const TopLayer = ({ name, color, fadeIn, onRequestClose, children }: TopLayerProps) => (
  <Modal
    transparent
    statusBarTranslucent
    navigationBarTranslucent
    animationType={fadeIn ? 'fade' : 'none'}
    onRequestClose={onRequestClose}
  >
    <View role="dialog" aria-label={name} style={[styles.fill, { backgroundColor: color }]}>
      {children}
    </View>
  </Modal>
);

const styles = StyleSheet.create({ fill: { flex: 1 } });
