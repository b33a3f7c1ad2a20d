import { StyleSheet, View } from 'react-native';
import { FullWindowOverlay } from 'react-native-screens';
import type { TopLayerProps } from './TopLayer';

export type { TopLayerProps } from './TopLayer';

/** iOS shows no second modal window beside one that is open already; this layer is no such window. */
export const TopLayer = ({ name, color, onRequestClose, children }: TopLayerProps) => (
  <FullWindowOverlay>
    <View
      role="dialog"
      aria-label={name}
      accessibilityViewIsModal
      onAccessibilityEscape={onRequestClose}
      style={[styles.fill, { backgroundColor: color }]}
    >
      {children}
    </View>
  </FullWindowOverlay>
);

const styles = StyleSheet.create({ fill: { flex: 1 } });
