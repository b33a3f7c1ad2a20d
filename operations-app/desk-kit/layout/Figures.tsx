import { Card, Grid, ThemedText, useTheme } from '@vemora/ui';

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
export function Figures({
  of: figures,
  minColumnWidth = figures.some(({ hint }) => hint) ? 150 : 96,
}: Props) {
  const theme = useTheme();
  return (
    <Card padding="sm">
      <Grid minColumnWidth={minColumnWidth} maxColumns={9} gap={2}>
        {figures.map(({ label, value, alert, hint, testID }) => (
          <ThemedText key={label} variant="caption" tone="muted">
            <ThemedText variant="heading" style={alert && { color: theme.alert }} testID={testID}>
              {value}
            </ThemedText>
            {`\n${label}`}
            {hint && `\n${hint}`}
          </ThemedText>
        ))}
      </Grid>
    </Card>
  );
}
