import { Card, Grid, Skeleton, Stack, ThemedText, tintForeground, useTheme } from '@vemora/ui';
import { StyleSheet, View } from 'react-native';
import { orDash } from '../words';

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
  /** While they are still being read: how many there will be, so that they find their room. */
  of: readonly Figure[] | number;
  /** For values that are longer than a number. */
  minColumnWidth?: number;
}

const PLAIN_WIDTH = 96;

/** The figures above a desk, in as little room as they can be read in. */
export function Figures({ of: figures, minColumnWidth }: Props) {
  const theme = useTheme();
  // The alert colour itself is too light to be read.
  const alertText = { color: tintForeground(theme.alert, theme) };
  if (typeof figures === 'number')
    return <Awaited count={figures} minColumnWidth={minColumnWidth} />;
  const haveHints = figures.some(({ hint }) => hint);
  return (
    <Card padding="sm">
      <Grid
        even
        wholeWords
        minColumnWidth={minColumnWidth ?? (haveHints ? 150 : PLAIN_WIDTH)}
        maxColumns={9}
        gap={2}
      >
        {figures.map(({ label, value, alert, hint, testID }) => (
          // Values stand in one line, also where a label before them needs two. Hints would push them up.
          <View key={label} style={!haveHints && styles.valueLast}>
            <ThemedText variant="caption" tone="muted">
              {label}
            </ThemedText>
            <View>
              <ThemedText variant="heading" style={alert && alertText} testID={testID}>
                {orDash(value)}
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

const Awaited = ({
  count,
  minColumnWidth = PLAIN_WIDTH,
}: {
  count: number;
  minColumnWidth?: number;
}) => (
  <Card padding="sm">
    <Grid even minColumnWidth={minColumnWidth} maxColumns={9} gap={2}>
      {Array.from({ length: count }, (_, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: they are all alike
        <Stack key={place} gap={1}>
          <Skeleton width="80%" height={32} />
          <Skeleton width="40%" height={26} />
        </Stack>
      ))}
    </Grid>
  </Card>
);

const styles = StyleSheet.create({
  valueLast: { flexGrow: 1, justifyContent: 'space-between' },
});
