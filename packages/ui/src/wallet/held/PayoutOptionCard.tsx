import { StyleSheet, View } from 'react-native';
import { accentColor } from '../../components/accent';
import { Badge } from '../../components/Badge';
import { focusRing, type Interaction } from '../../components/interaction';
import { Pressable } from '../../components/Pressable';
import { ThemedText } from '../../components/Text';
import { Icon } from '../../icons/Icon';
import type { IconName } from '../../icons/iconNames';
import { Row } from '../../layout/Arrange';
import { useTheme } from '../../theme/ThemeProvider';
import { tintBackground } from '../../theme/themes';
import { spacing, TOKENS } from '../../theme/tokens';

interface Props {
  title: string;
  /** Plain sentences, each drawn as a line. */
  description: string;
  chosen: boolean;
  /** In force. */
  current: boolean;
  disabled: boolean;
  onPress: () => void;
  testID: string;
}

/** How much, when, and then the rest. */
const LINE_ICONS: readonly IconName[] = ['banknote', 'clock'];

/** Only white space after a full stop ends a sentence: "UGX 1.5 million" is whole. */
const SENTENCE = /[\s\S]+?(?:\.(?=\s)|$)/g;

const sentencesOf = (text: string): string[] =>
  (text.match(SENTENCE) ?? []).map((sentence) => sentence.trim()).filter(Boolean);

export function PayoutOptionCard(props: Props) {
  const { title, description, chosen, current, disabled, onPress, testID } = props;
  const theme = useTheme();
  const accent = accentColor(theme);
  return (
    <Pressable
      role="radio"
      aria-checked={chosen}
      aria-label={title}
      disabled={disabled}
      onPress={onPress}
      testID={testID}
      style={({ focused }: Interaction) => [
        styles.card,
        { borderColor: theme.border, backgroundColor: theme.elevated },
        chosen && {
          borderColor: theme.primaryAction,
          backgroundColor: tintBackground(theme.primaryAction, theme, 10),
        },
        focused && focusRing(accent),
      ]}
    >
      <Row gap={2}>
        <View style={[styles.marker, { borderColor: chosen ? accent : theme.textMuted }]}>
          {chosen && <View style={[styles.filling, { backgroundColor: accent }]} />}
        </View>
        <ThemedText variant="subheading" style={styles.text}>
          {title}
        </ThemedText>
        {current && (
          <Badge tone="success" icon="check">
            Current
          </Badge>
        )}
        {chosen && !current && <Badge tone="info">Not saved yet</Badge>}
      </Row>
      {sentencesOf(description).map((sentence, place) => (
        <Row key={sentence} gap={2} align="flex-start">
          <View style={styles.lineIcon}>
            <Icon name={LINE_ICONS[place] ?? 'info'} size={14} color={theme.textMuted} />
          </View>
          <ThemedText variant="bodySmall" tone="muted" style={styles.text}>
            {sentence}
          </ThemedText>
        </Row>
      ))}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: {
    flexGrow: 1,
    gap: spacing(2),
    padding: spacing(3),
    borderWidth: 1,
    borderRadius: TOKENS.radius.lg,
  },
  marker: {
    width: 18,
    height: 18,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: TOKENS.radius.pill,
  },
  filling: { width: 8, height: 8, borderRadius: TOKENS.radius.pill },
  // As wide as the marker, so that all texts begin below each other.
  lineIcon: { width: 18, height: 19, alignItems: 'center', justifyContent: 'center' },
  text: { flex: 1, minWidth: 0 },
});
