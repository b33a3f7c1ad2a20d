import { StyleSheet, View } from 'react-native';
import { brandAccent } from '../components/accent';
import { Button } from '../components/Button';
import { IconTile } from '../components/IconTile';
import { ThemedText } from '../components/Text';
import { useTheme } from '../theme/ThemeProvider';

interface Props {
  guidanceOnly: boolean;
  suggestions: readonly string[];
  disabled: boolean;
  onChoose: (suggestion: string) => void;
}

/** Greets the worker in a conversation without messages. */
export function AssistantWelcome({ guidanceOnly, suggestions, disabled, onChoose }: Props) {
  const theme = useTheme();
  return (
    <View style={styles.block}>
      <IconTile round icon="assistant" size={64} iconSize={28} color={brandAccent(theme)} />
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
  text: { textAlign: 'center' },
  suggestions: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 8 },
});
