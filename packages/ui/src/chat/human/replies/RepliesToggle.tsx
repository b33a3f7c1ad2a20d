import { StyleSheet } from 'react-native';
import { accentColor } from '../../../components/accent';
import { focusRing, type Interaction } from '../../../components/interaction';
import { Pressable } from '../../../components/Pressable';
import { ThemedText } from '../../../components/Text';
import { Icon } from '../../../icons/Icon';
import { useTheme } from '../../../theme/ThemeProvider';
import { TOKENS } from '../../../theme/tokens';

interface Props {
  open: boolean;
  /** What it reads while the list is closed. */
  closedLabel: string;
  onPress: () => void;
}

export function RepliesToggle({ open, closedLabel, onPress }: Props) {
  const theme = useTheme();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={open ? 'Hide saved replies' : 'Show saved replies'}
      aria-expanded={open}
      onPress={onPress}
      testID="chat-templates-toggle"
      style={({ pressed, hovered, focused }: Interaction) => [
        styles.toggle,
        (pressed || hovered) && { backgroundColor: theme.neutralBg },
        focused && focusRing(accentColor(theme), -2),
      ]}
    >
      <ThemedText variant="label">{open ? 'Hide replies' : closedLabel}</ThemedText>
      <Icon name={open ? 'chevron-down' : 'chevron-up'} size={16} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  toggle: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 6,
    minHeight: TOKENS.touchTarget,
    paddingHorizontal: 12,
    borderRadius: TOKENS.radius.md,
  },
});
