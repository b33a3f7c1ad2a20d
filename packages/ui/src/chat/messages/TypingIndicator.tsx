import { useEffect, useState } from 'react';
import { Animated, Platform, StyleSheet, View } from 'react-native';
import { ThemedText } from '../../components/Text';
import { useReducedMotion } from '../../platform/reducedMotion';
import { useTheme } from '../../theme/ThemeProvider';

export interface TypingIndicatorProps {
  /** Who is at work, as "… is thinking…". */
  label: string;
  testID?: string;
}

const DOTS = [0, 1, 2] as const;
const STAGGER = 160;
const FADE = 360;
const DIM = 0.35;

const fade = (opacity: Animated.Value, toValue: number) =>
  Animated.timing(opacity, { toValue, duration: FADE, useNativeDriver: Platform.OS !== 'web' });

export function TypingIndicator({ label, testID }: TypingIndicatorProps) {
  const theme = useTheme();
  const still = useReducedMotion();
  return (
    <View aria-live="polite" style={styles.row}>
      <View aria-hidden style={styles.dots}>
        {DOTS.map((dot) => {
          const look = [styles.dot, { backgroundColor: theme.textMuted }];
          return still ? (
            <View key={dot} style={[look, styles.still]} />
          ) : (
            <PulsingDot key={dot} place={dot} look={look} />
          );
        })}
      </View>
      <ThemedText variant="bodySmall" tone="muted" testID={testID}>
        {label}
      </ThemedText>
    </View>
  );
}

interface PulsingDotProps {
  place: (typeof DOTS)[number];
  look: object;
}

function PulsingDot({ place, look }: PulsingDotProps) {
  const [opacity] = useState(() => new Animated.Value(DIM));
  useEffect(() => {
    const pulse = Animated.loop(
      Animated.sequence([
        Animated.delay(place * STAGGER),
        fade(opacity, 1),
        fade(opacity, DIM),
        Animated.delay((2 - place) * STAGGER),
      ]),
    );
    pulse.start();
    return () => pulse.stop();
  }, [opacity, place]);
  return <Animated.View style={[look, { opacity }]} />;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  dots: { flexDirection: 'row', gap: 4 },
  dot: { width: 7, height: 7, borderRadius: 4 },
  still: { opacity: 0.6 },
});
