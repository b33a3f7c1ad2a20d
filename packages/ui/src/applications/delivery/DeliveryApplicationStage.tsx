import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { spacing } from '../../theme/tokens';

interface Props {
  visible: boolean;
  children: ReactNode;
}

/** One step of a form. While another shows, what is half typed in it stays. */
export const DeliveryApplicationStage = ({ visible, children }: Props) => (
  <View aria-hidden={!visible || undefined} style={[styles.step, !visible && styles.hidden]}>
    {children}
  </View>
);

const styles = StyleSheet.create({
  step: { gap: spacing(3) },
  hidden: { display: 'none' },
});
