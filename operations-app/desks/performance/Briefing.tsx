import { useQuery } from '@tanstack/react-query';
import {
  Badge,
  Button,
  Card,
  EmptyState,
  formatDateTime,
  Grid,
  LoadingSkeleton,
  Row,
  Screen,
  Section,
  StatCard,
  ThemedText,
} from '@vemora/ui';
import { useState } from 'react';
import { type BriefingItem, getBriefing, type OperationsBriefing } from '../../api/assistant';
import { FailedRead } from '../../desk-kit/read/FailedRead';
import { sentenceWords } from '../../desk-kit/words';
import { AskOperations } from './AskOperations';

const COUNTS: readonly { count: keyof OperationsBriefing['openCounts']; label: string }[] = [
  { count: 'orderAnomalies', label: 'Order anomalies' },
  { count: 'settlementQueue', label: 'Settlement queue' },
  { count: 'riskFlags', label: 'Risk flags' },
  { count: 'supportEscalations', label: 'Support escalations' },
  { count: 'underCapacityWards', label: 'Under-capacity wards' },
  { count: 'slaRiskFindings', label: 'SLA risk findings' },
];

/** What needs attention first, with the reasons; and a way to ask about the queues. */
export function Briefing() {
  const [asking, setAsking] = useState(false);
  const read = useQuery({
    queryKey: ['briefing'],
    queryFn: getBriefing,
    refetchInterval: 30_000,
  });
  const briefing = read.data;

  return (
    <Screen
      title="Needs Attention"
      subtitle={
        briefing
          ? `Generated ${formatDateTime(briefing.generatedAt)}. Priority scores are shown with the reasons behind them.`
          : 'What to look at first, in priority order.'
      }
    >
      {read.isLoading && <LoadingSkeleton shape="tiles" rows={6} label="Loading the briefing" />}
      <FailedRead of={read} title="Couldn't load the briefing" />
      {briefing && (
        <>
          <Grid minColumnWidth={160} maxColumns={6}>
            {COUNTS.map(({ count, label }) => (
              <StatCard key={count} label={label} value={String(briefing.openCounts[count])} />
            ))}
          </Grid>
          <Section title="Ordered by priority">
            {briefing.items.length === 0 && (
              <EmptyState compact icon="check-circle" title="Nothing needs attention right now." />
            )}
            {briefing.items.map((item) => (
              <Item key={`${item.category} ${item.subjectId}`} item={item} />
            ))}
          </Section>
        </>
      )}
      <Button variant="secondary" icon="search" onPress={() => setAsking(!asking)}>
        {asking ? 'Hide queue search' : 'Search operational queues'}
      </Button>
      {asking && <AskOperations />}
    </Screen>
  );
}

const Item = ({
  item: { category, subjectId, priorityScore, reasons, evidenceSummary },
}: {
  item: BriefingItem;
}) => (
  <Card style={{ gap: 4 }}>
    <Row wrap gap={2} justify="space-between">
      <ThemedText variant="subheading">{`${sentenceWords(category)} · ${subjectId}`}</ThemedText>
      <Badge>{`Priority ${priorityScore}`}</Badge>
    </Row>
    {reasons.map((reason) => (
      <ThemedText key={reason}>{reason}</ThemedText>
    ))}
    <ThemedText variant="bodySmall" tone="muted">
      {evidenceSummary}
    </ThemedText>
  </Card>
);
