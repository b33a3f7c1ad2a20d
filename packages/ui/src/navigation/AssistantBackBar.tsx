import { StyleSheet, View } from 'react-native';
import { focusRing, type Interaction } from '../components/interaction';
import { Pressable } from '../components/Pressable';
import { Text, textStyle } from '../components/Text';
import { Icon } from '../icons/Icon';
import { useTheme } from '../theme/ThemeProvider';
import { TOKENS } from '../theme/tokens';

export interface AssistantBackBarProps {
  onBack?: () => void;
  label?: string;
  testID?: string;
}

/** Leads from an assistant screen back to where it was opened. */
export function AssistantBackBar({
  onBack,
  label = 'Back',
  testID = 'assistant-back',
}: AssistantBackBarProps) {
  const theme = useTheme();
  return (
    <View style={[styles.bar, { borderBottomColor: theme.border }]}>
      <Pressable
        role="button"
        aria-label={`${label}, close Vemora AI`}
        onPress={onBack}
        testID={testID}
        style={({ pressed, focused }: Interaction) => [
          styles.button,
          pressed && styles.pressed,
          focused && focusRing(theme.text, -2),
        ]}
      >
        <Icon name="chevron-left" size={20} color={theme.text} />
        <Text style={[textStyle('label'), { color: theme.text }]}>{label}</Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', borderBottomWidth: StyleSheet.hairlineWidth },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minHeight: TOKENS.touchTarget,
    paddingHorizontal: 12,
  },
  pressed: { opacity: 0.7 },
});
