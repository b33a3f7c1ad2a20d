import {
  Button,
  Card,
  EmptyState,
  Grid,
  InlineAlert,
  LoadingSkeleton,
  Screen,
  ThemedText,
  useTheme,
} from '@vemora/ui';
import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import type { ScorecardMetric, ScorecardWeek } from '../../api/performance/scorecard';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useRead } from '../../desk-kit/read/useRead';
import { joined } from '../../desk-kit/words';
import { formatMetric } from './formatMetric';
import { scorecard } from './queries';

/** The week's figures of operations, on request beside those of the weeks before. */
export function Scorecard() {
  const [comparing, setComparing] = useState(false);
  const read = useRead(scorecard);

  return (
    <Screen
      title="Weekly scorecard"
      subtitle={
        read.data
          ? joined(read.data.scope, 'newest week first')
          : 'Operations metrics from stored records'
      }
    >
      <DeskRead
        of={read}
        skeleton={<LoadingSkeleton rows={8} label="Computing the scorecard" />}
        errorTitle="Couldn't compute the scorecard"
      >
        {({ note, weeks }) => (
          <>
            {note && <InlineAlert>{note}</InlineAlert>}
            {weeks.length === 0 && <EmptyState compact title="No figures yet" />}
            {weeks.length > 0 && (
              <Button variant="secondary" onPress={() => setComparing(!comparing)}>
                {comparing ? 'Show latest week' : 'Compare four weeks'}
              </Button>
            )}
            <Grid even minColumnWidth={300} maxColumns={comparing ? 1 : 3}>
              {weeks[0]?.metrics.map((metric) => (
                <Metric
                  key={metric.key}
                  metric={metric}
                  weeks={comparing ? weeks : weeks.slice(0, 1)}
                />
              ))}
            </Grid>
          </>
        )}
      </DeskRead>
    </Screen>
  );
}

interface MetricProps {
  /** As the newest week describes it. */
  metric: ScorecardMetric;
  weeks: ScorecardWeek[];
}

const Metric = ({ metric: { key, label, definition }, weeks }: MetricProps) => (
  <Card style={{ gap: 4, flexGrow: 1 }}>
    <ThemedText variant="subheading">{label}</ThemedText>
    <ThemedText variant="bodySmall" tone="muted">
      {definition}
    </ThemedText>
    <ScrollView horizontal contentContainerStyle={{ gap: 12, paddingTop: 8 }}>
      {weeks.map(({ from, to, metrics }) => {
        const measured = metrics.find((one) => one.key === key);
        return measured && <Week key={from} period={{ from, to }} metric={measured} />;
      })}
    </ScrollView>
  </Card>
);

/** "2026-03-09" is "03-09". */
const monthAndDay = (date: string): string => date.slice(5, 10);

/** The same everywhere, so that the weeks of all metrics stand below one another. */
const WEEK_WIDTH = 172;

interface WeekProps {
  period: { from: string; to: string };
  metric: ScorecardMetric;
}

function Week({ period: { from, to }, metric }: WeekProps) {
  const { border } = useTheme();
  const { numerator, denominator, sample, sampled, note } = metric;
  const details = [
    denominator != null && `${numerator ?? 0} of ${denominator}`,
    sample != null && `from ${sample}${sampled ? ' (newest only)' : ''}`,
    note,
  ];
  return (
    <View
      style={{
        width: WEEK_WIDTH,
        paddingLeft: 12,
        borderLeftWidth: 2,
        borderColor: border,
      }}
    >
      <ThemedText variant="caption" tone="muted">
        {`${monthAndDay(from)} – ${monthAndDay(to)}`}
      </ThemedText>
      <ThemedText variant="metric">{formatMetric(metric)}</ThemedText>
      {details.map(
        (detail) =>
          detail && (
            <ThemedText key={detail} variant="caption" tone="muted">
              {detail}
            </ThemedText>
          ),
      )}
    </View>
  );
}
