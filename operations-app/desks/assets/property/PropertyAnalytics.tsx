import { Card, Grid, Section, Stack, ThemedText } from '@vemora/ui';
import { Lines } from '../../../desk-kit/layout/Lines';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { codeWords } from '../assetWords';
import { propertyAnalytics } from '../queries';

/** What the figures are about, and no figures themselves. */
const ABOUT = ['vertical', 'since'];

function valueText(value: unknown): string {
  if (value === null || value === undefined) return '—';
  return typeof value === 'object' ? JSON.stringify(value) : String(value);
}

const figureLines = (group: unknown): string[] =>
  group && typeof group === 'object'
    ? Object.entries(group).map(([name, value]) => `${codeWords(name)}: ${valueText(value)}`)
    : [];

export function PropertyAnalytics() {
  const read = useRead(propertyAnalytics);
  return (
    <Section
      title="Analytics (last 90 days)"
      description="Property only — never blended with the other marketplace."
    >
      <DeskRead of={read} compact>
        {(answer) => (
          <Grid minColumnWidth={260}>
            {Object.entries(answer)
              .filter(([name]) => !ABOUT.includes(name))
              .map(([name, group]) => (
                <Card key={name}>
                  <Stack gap={2}>
                    <ThemedText variant="subheading">{codeWords(name)}</ThemedText>
                    <Lines of={figureLines(group)} />
                  </Stack>
                </Card>
              ))}
          </Grid>
        )}
      </DeskRead>
    </Section>
  );
}
