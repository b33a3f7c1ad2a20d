import { StyleSheet, View } from 'react-native';
import { focusRing, type Interaction } from '../../components/interaction';
import { Pressable } from '../../components/Pressable';
import { Text, ThemedText } from '../../components/Text';
import { useTheme } from '../../theme/ThemeProvider';
import { tintForeground } from '../../theme/themes';
import { FONT_SIZE, spacing } from '../../theme/tokens';

interface TextLinkProps {
  children: string;
  onPress: () => void;
  testID?: string;
}

export function TextLink({ children, onPress, testID }: TextLinkProps) {
  const theme = useTheme();
  const color = tintForeground(theme.chrome, theme);
  return (
    <Pressable
      accessibilityRole="link"
      hitSlop={10}
      onPress={onPress}
      testID={testID}
      style={({ focused }: Interaction) => [styles.link, focused && focusRing(color)]}
    >
      <Text style={[styles.text, { color }]}>{children}</Text>
    </Pressable>
  );
}

interface InlineLinkRowProps {
  prompt: string;
  link: string;
  onPress: () => void;
  /** Goes to the link. */
  testID?: string;
}

export function InlineLinkRow({ prompt, link, onPress, testID }: InlineLinkRowProps) {
  return (
    <View style={styles.row}>
      <ThemedText variant="bodySmall">{prompt}</ThemedText>
      <TextLink onPress={onPress} testID={testID}>
        {link}
      </TextLink>
    </View>
  );
}

const styles = StyleSheet.create({
  link: { minHeight: 24, alignSelf: 'center', justifyContent: 'center' },
  text: { fontSize: FONT_SIZE.bodySmall, fontWeight: '600', textDecorationLine: 'underline' },
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    alignItems: 'center',
    gap: spacing(1),
  },
});
