import { Card, Grid, ThemedText, useTheme } from '@vemora/ui';
import { StyleSheet, View } from 'react-native';

export interface Figure {
  label: string;
  value: string | number;
  /** It needs somebody's attention. */
  alert?: boolean;
  /** What exactly is counted. */
  hint?: string;
  /** Of the value. */
  testID?: string;
}

interface Props {
  of: readonly Figure[];
  /** For values that are longer than a number. */
  minColumnWidth?: number;
}

/** The figures above a desk, in as little room as they can be read in. */
export function Figures({ of: figures, minColumnWidth }: Props) {
  const theme = useTheme();
  const haveHints = figures.some(({ hint }) => hint);
  return (
    <Card padding="sm">
      <Grid even minColumnWidth={minColumnWidth ?? (haveHints ? 150 : 96)} maxColumns={9} gap={2}>
        {figures.map(({ label, value, alert, hint, testID }) => (
          // Values stand in one line, also where a label before them needs two. Hints would push them up.
          <View key={label} style={!haveHints && styles.valueLast}>
            <ThemedText variant="caption" tone="muted">
              {label}
            </ThemedText>
            <View>
              <ThemedText variant="heading" style={alert && { color: theme.alert }} testID={testID}>
                {value}
              </ThemedText>
              {hint && (
                <ThemedText variant="caption" tone="muted">
                  {hint}
                </ThemedText>
              )}
            </View>
          </View>
        ))}
      </Grid>
    </Card>
  );
}

const styles = StyleSheet.create({
  valueLast: { flexGrow: 1, justifyContent: 'space-between' },
});
