import {
  type Interaction,
  linkProps,
  Pressable,
  Text,
  TOKENS,
  textStyle,
  useTheme,
} from '@vemora/ui';
import { Platform, StyleSheet } from 'react-native';

/** The element id of what isn't the menu. */
export const CONTENT = 'content';

/** The first stop of a browser's keyboard, seen only then: leads past the menu. */
export function SkipLink({ onPress }: { onPress: () => void }) {
  const theme = useTheme();
  if (Platform.OS !== 'web') return null;
  return (
    <Pressable
      {...linkProps({ href: `#${CONTENT}`, onPress })}
      accessibilityRole="link"
      style={({ focused }: Interaction) => [
        styles.link,
        { backgroundColor: theme.elevated, borderColor: theme.text },
        !focused && styles.away,
      ]}
    >
      <Text style={[textStyle('label'), { color: theme.text }]}>Skip to content</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  link: {
    position: 'absolute',
    top: TOKENS.space[2],
    left: TOKENS.space[2],
    zIndex: 1,
    justifyContent: 'center',
    minHeight: TOKENS.touchTarget,
    paddingHorizontal: TOKENS.space[4],
    borderWidth: 2,
    borderRadius: TOKENS.radius.md,
  },
  away: { top: -2 * TOKENS.touchTarget },
});
