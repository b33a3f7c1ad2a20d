import {
  type DimensionValue,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { brandAccent } from '../components/accent';
import { ThemedText } from '../components/Text';
import { Icon } from '../icons/Icon';
import type { IconName } from '../icons/iconNames';
import { useTheme } from '../theme/ThemeProvider';
import { tintBackground, tintForeground } from '../theme/themes';
import { TOKENS } from '../theme/tokens';

export interface MediaPlaceholderProps {
  label?: string;
  icon?: IconName;
  height?: DimensionValue;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** Stands in for a missing photo. */
export function MediaPlaceholder({
  label = 'No photo yet',
  icon = 'image-off',
  height = 120,
  style,
  testID,
}: MediaPlaceholderProps) {
  const theme = useTheme();
  const accent = brandAccent(theme);
  const color = tintForeground(accent, theme, 35);
  return (
    <View
      testID={testID}
      style={[styles.box, { height, backgroundColor: tintBackground(accent, theme, 10) }, style]}
    >
      <Icon name={icon} size={24} strokeWidth={1.75} color={color} />
      <ThemedText variant="caption" style={{ color }}>
        {label}
      </ThemedText>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    width: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderRadius: TOKENS.radius.md,
  },
});
