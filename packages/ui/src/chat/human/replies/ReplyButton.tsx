import { StyleSheet } from 'react-native';
import { accentColor } from '../../../components/accent';
import { focusRing, type Interaction } from '../../../components/interaction';
import { Pressable } from '../../../components/Pressable';
import { ThemedText } from '../../../components/Text';
import { useTheme } from '../../../theme/ThemeProvider';
import { TOKENS } from '../../../theme/tokens';
import type { ReplyTemplate } from '../chatApi';
import { lacksDetails } from './replyRules';

interface Props {
  reply: ReplyTemplate;
  onPress: () => void;
}

export function ReplyButton({ reply, onPress }: Props) {
  const theme = useTheme();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`Put the reply "${reply.label}" in the message box`}
      onPress={onPress}
      testID={`chat-template-${reply.id}`}
      style={({ pressed, hovered, focused }: Interaction) => [
        styles.pill,
        { backgroundColor: theme.elevated, borderColor: theme.border },
        (pressed || hovered) && { backgroundColor: theme.neutralBg },
        focused && focusRing(accentColor(theme), -2),
      ]}
    >
      <ThemedText variant="label">{reply.label}</ThemedText>
      {lacksDetails(reply) && (
        <ThemedText variant="caption" tone="muted">
          Fill in missing details
        </ThemedText>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  pill: {
    justifyContent: 'center',
    minHeight: TOKENS.touchTarget,
    paddingHorizontal: 16,
    paddingVertical: 6,
    borderWidth: 1,
    borderRadius: TOKENS.touchTarget / 2,
  },
});
