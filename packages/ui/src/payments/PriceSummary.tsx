/*
 * Lays out price lines one under another, followed by an optional total and an optional note. It
 * does no arithmetic: the texts are shown as given, so the caller has to make the total agree with
 * the lines. The theme supplies the colour of savings and of the rule above the total.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TextOrElement, ThemedText } from '../components/Text';
import { useTheme } from '../theme/ThemeProvider';
import { statusColors } from '../theme/themes';
import { TYPE } from '../theme/tokens';

/** Amounts come as texts that are ready to show. */
export interface PriceLine {
  /** Also the line's identity, so unique within a summary. */
  label: string;
  hint?: string;
  /**
   * A saving brings its own minus sign, as in "-UGX 1,000"; the saving flag changes only the
   * colour.
   */
  value: string;
  /** The line lowers the price. */
  saving?: boolean;
  testID?: string;
}

export interface PriceSummaryProps {
  lines: readonly PriceLine[];
  /**
   * When left out, the rule above it goes too, as the border belongs to the total's row.
   */
  total?: Pick<PriceLine, 'label' | 'value' | 'testID'>;
  /** Under everything: a text or an element. */
  note?: ReactNode;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

export function PriceSummary({ lines, total, note, style, testID }: PriceSummaryProps) {
  const theme = useTheme();
  // Worked out once, outside the loop, for all lines that are savings.
  const savingColor = statusColors(theme, 'success').fg;
  return (
    <View testID={testID} style={[styles.summary, style]}>
      {lines.map(({ label, hint, value, saving, testID: lineTestID }) => (
        <View key={label} testID={lineTestID} style={styles.line}>
          <View style={styles.label}>
            <ThemedText>{label}</ThemedText>
            {hint && (
              <ThemedText variant="caption" tone="muted">
                {hint}
              </ThemedText>
            )}
          </View>
          <ThemedText variant="numeric" style={saving && { color: savingColor }}>
            {value}
          </ThemedText>
        </View>
      ))}
      {total && (
        <View
          testID={total.testID}
          style={[styles.line, styles.total, { borderColor: theme.border }]}
        >
          <ThemedText variant="subheading" style={styles.label}>
            {total.label}
          </ThemedText>
          <ThemedText variant="numeric" style={styles.totalValue}>
            {total.value}
          </ThemedText>
        </View>
      )}
      {note && (
        <TextOrElement variant="caption" tone="muted">
          {note}
        </TextOrElement>
      )}
    </View>
  );
}

/**
 * Labels may shrink and amounts may not, which is the default in React Native, so a long label
 * wraps and its amount keeps its width. The total's value takes the line height along with the
 * font size, to keep the larger digits from being cut off.
 */
const styles = StyleSheet.create({
  summary: { gap: 8 },
  line: { flexDirection: 'row', justifyContent: 'space-between', gap: 12 },
  label: { flexShrink: 1 },
  total: { alignItems: 'center', paddingTop: 12, borderTopWidth: 1 },
  totalValue: {
    fontSize: TYPE.title.fontSize,
    lineHeight: TYPE.title.lineHeight,
    fontWeight: '800',
  },
});
