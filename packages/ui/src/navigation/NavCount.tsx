import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Text } from '../components/Text';
import { useTheme } from '../theme/ThemeProvider';
import { FONT_SIZE } from '../theme/tokens';

const MOST_SHOWN = 99;

interface Props {
  count: number | undefined;
  /** Height and least width. */
  size: number;
  style?: StyleProp<ViewStyle>;
}

/** What waits at a destination, in a pill; nothing when nothing waits. */
export function NavCount({ count, size, style }: Props) {
  const theme = useTheme();
  if (!count) return null;
  return (
    <View
      style={[
        styles.pill,
        { minWidth: size, height: size, borderRadius: size / 2, backgroundColor: theme.alert },
        style,
      ]}
    >
      <Text style={[styles.number, { color: theme.onAlert }]}>
        {count > MOST_SHOWN ? `${MOST_SHOWN}+` : count}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: { alignItems: 'center', justifyContent: 'center' },
  number: { fontSize: FONT_SIZE.overline, fontWeight: '700' },
});
