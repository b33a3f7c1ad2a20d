import { StyleSheet, View } from 'react-native';
import { chatAccent } from '../chat/chatAccent';
import { Button } from '../components/Button';
import { ThemedText } from '../components/Text';
import { Icon } from '../icons/Icon';
import { useTheme } from '../theme/ThemeProvider';
import { tintBackground, tintForeground } from '../theme/themes';

interface Props {
  guidanceOnly: boolean;
  suggestions: readonly string[];
  disabled: boolean;
  onChoose: (suggestion: string) => void;
}

/** Greets the worker in a conversation without messages. */
export function AssistantWelcome({ guidanceOnly, suggestions, disabled, onChoose }: Props) {
  const theme = useTheme();
  const accent = chatAccent(theme);
  return (
    <View style={styles.block}>
      <View style={[styles.badge, { backgroundColor: tintBackground(accent, theme, 14) }]}>
        <Icon name="assistant" size={28} color={tintForeground(accent, theme)} />
      </View>
      <ThemedText variant="heading" style={styles.text}>
        What do you need help with?
      </ThemedText>
      <ThemedText tone="muted" style={styles.text}>
        {guidanceOnly
          ? 'Ask about your food, orders or money. I can explain what to do.'
          : 'Ask about your work. I can explain and suggest; you decide and tap.'}
      </ThemedText>
      {suggestions.length > 0 && (
        <View testID="assistant-suggestions" style={styles.suggestions}>
          {suggestions.map((suggestion) => (
            <Button
              key={suggestion}
              variant="secondary"
              size="sm"
              disabled={disabled}
              onPress={() => onChoose(suggestion)}
            >
              {suggestion}
            </Button>
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { alignItems: 'center', gap: 12, paddingVertical: 32 },
  badge: {
    width: 64,
    height: 64,
    borderRadius: 32,
    alignItems: 'center',
    justifyContent: 'center',
  },
  text: { textAlign: 'center' },
  suggestions: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 8 },
});
