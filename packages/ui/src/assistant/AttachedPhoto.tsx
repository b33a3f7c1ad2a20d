import { StyleSheet } from 'react-native';
import { accentColor } from '../components/accent';
import { focusRing, type Interaction } from '../components/interaction';
import { Pressable } from '../components/Pressable';
import { ThemedText } from '../components/Text';
import { Icon } from '../icons/Icon';
import { useTheme } from '../theme/ThemeProvider';
import { TOKENS } from '../theme/tokens';

/** Says that a photo goes along; a press takes it off. */
export function AttachedPhoto({ onRemove }: { onRemove: () => void }) {
  const theme = useTheme();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel="Photo attached. Remove it"
      onPress={onRemove}
      testID="assistant-photo-attached"
      style={({ pressed, hovered, focused }: Interaction) => [
        styles.chip,
        { backgroundColor: theme.elevated, borderColor: theme.border },
        (pressed || hovered) && { backgroundColor: theme.neutralBg },
        focused && focusRing(accentColor(theme)),
      ]}
    >
      <Icon name="camera" size={16} color={theme.textMuted} />
      <ThemedText variant="label">Photo attached</ThemedText>
      <Icon name="close" size={16} color={theme.textMuted} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 8,
    minHeight: TOKENS.touchTarget,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: TOKENS.radius.pill,
  },
});
