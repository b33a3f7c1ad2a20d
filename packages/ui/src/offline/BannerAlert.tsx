import { StyleSheet } from 'react-native';
import { InlineAlert, type InlineAlertProps } from '../components/InlineAlert';
import { spacing } from '../theme/tokens';

/** A notice from edge to edge under the top bar, its icon in line with the screen's own content. */
export const BannerAlert = (notice: Omit<InlineAlertProps, 'style'>) => (
  <InlineAlert {...notice} style={styles.strip} />
);

const styles = StyleSheet.create({
  strip: {
    paddingHorizontal: spacing(4),
    borderRadius: 0,
    borderTopWidth: 0,
    borderLeftWidth: 0,
    borderRightWidth: 0,
  },
});
