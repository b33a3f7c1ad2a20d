/*
 * Puts a heading, with an optional badge for the step, above whatever content it is given.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ThemedText } from '../components/Text';
import { useTheme } from '../theme/ThemeProvider';
import { TOKENS } from '../theme/tokens';

/**
 * The badge is left out only when step is undefined. The number 0 still gets one, which a plain
 * truth test would have dropped.
 */
export interface StepSectionProps {
  /** The step's number or a short text. */
  step?: number | string;
  title: string;
  children?: ReactNode;
  testID?: string;
}

/** One part of something that is done step by step. */
export function StepSection({ step, title, children, testID }: StepSectionProps) {
  // The badge swaps the two colours, with the text colour as its background and the surface colour
  // for the number, so it follows the theme.
  const { text, surface } = useTheme();
  return (
    <View testID={testID} style={styles.section}>
      <View style={styles.head}>
        {step !== undefined && (
          <View style={[styles.badge, { backgroundColor: text }]}>
            <ThemedText variant="caption" style={[styles.step, { color: surface }]}>
              {step}
            </ThemedText>
          </View>
        )}
        <ThemedText variant="subheading" accessibilityRole="header" style={styles.title}>
          {title}
        </ThemedText>
      </View>
      {children}
    </View>
  );
}

/**
 * The title may shrink, so a long one wraps beside the badge instead of running out of the row.
 */
const styles = StyleSheet.create({
  section: { gap: 12 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  badge: {
    width: 26,
    height: 26,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: TOKENS.radius.pill,
  },
  step: { fontWeight: '700' },
  title: { flexShrink: 1 },
});
