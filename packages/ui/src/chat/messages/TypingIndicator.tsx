import { StyleSheet, View } from 'react-native';
import { ThemedText } from '../../components/Text';
import { Moving } from '../../platform/Moving';
import type { Motion } from '../../platform/motion';
import { useReducedMotion } from '../../platform/reducedMotion';
import { useTheme } from '../../theme/ThemeProvider';

export interface TypingIndicatorProps {
  /** Who is at work, as "… is thinking…". */
  label: string;
  testID?: string;
}

const DIM = 0.35;
const FADE = 360;
const LAST_WAIT = 320;

/** Each dot lights up once a round, after its own wait. */
const lightAfter = (wait: number): Motion => [
  { at: 0, opacity: DIM },
  { at: wait, opacity: DIM },
  { at: wait + FADE, opacity: 1 },
  { at: wait + 2 * FADE, opacity: DIM },
  { at: LAST_WAIT + 2 * FADE, opacity: DIM },
];
const DOTS = { first: lightAfter(0), second: lightAfter(160), third: lightAfter(LAST_WAIT) };

export function TypingIndicator({ label, testID }: TypingIndicatorProps) {
  const theme = useTheme();
  const still = useReducedMotion();
  const look = [styles.dot, { backgroundColor: theme.textMuted }];
  return (
    <View aria-live="polite" style={styles.row}>
      <View aria-hidden style={styles.dots}>
        {Object.entries(DOTS).map(([dot, motion]) =>
          still ? (
            <View key={dot} style={[look, styles.still]} />
          ) : (
            <Moving key={dot} motion={motion} endless style={look} />
          ),
        )}
      </View>
      <ThemedText variant="bodySmall" tone="muted" testID={testID}>
        {label}
      </ThemedText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  dots: { flexDirection: 'row', gap: 4 },
  dot: { width: 7, height: 7, borderRadius: 4 },
  still: { opacity: 0.6 },
});
