import {
  Badge,
  Button,
  Card,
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
import type { BriefingItem, OperationsBriefing } from '../../api/chats/assistant';
import { RecordList } from '../../desk-kit/layout/RecordList';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useRead } from '../../desk-kit/read/useRead';
import { orDash, sentenceCode } from '../../desk-kit/words';
import { AskOperations } from './AskOperations';
import { briefing } from './queries';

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
  const read = useRead(briefing);
  const answer = read.data;

  return (
    <Screen
      title="Needs Attention"
      subtitle={
        answer
          ? `Generated ${formatDateTime(answer.generatedAt)}. Priority scores are shown with the reasons behind them.`
          : 'What to look at first, in priority order.'
      }
    >
      <DeskRead
        of={read}
        skeleton={<LoadingSkeleton shape="tiles" rows={6} label="Loading the briefing" />}
        errorTitle="Couldn't load the briefing"
        staleTitle="Couldn't load the briefing"
      >
        {({ openCounts, items }) => (
          <>
            <Grid even minColumnWidth={160} maxColumns={6}>
              {COUNTS.map(({ count, label }) => (
                <StatCard key={count} label={label} value={orDash(openCounts[count])} />
              ))}
            </Grid>
            <Section title="Ordered by priority">
              <RecordList
                plain
                of={items}
                rowKey={(item) => `${item.category} ${item.subjectId}`}
                empty={{ icon: 'check-circle', title: 'Nothing needs attention right now.' }}
              >
                {(item) => <Item item={item} />}
              </RecordList>
            </Section>
          </>
        )}
      </DeskRead>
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
      <ThemedText variant="subheading">{`${sentenceCode(category)} · ${orDash(subjectId)}`}</ThemedText>
      <Badge>{`Priority ${orDash(priorityScore)}`}</Badge>
    </Row>
    {reasons.map((reason) => (
      <ThemedText key={reason}>{reason}</ThemedText>
    ))}
    <ThemedText variant="bodySmall" tone="muted">
      {evidenceSummary}
    </ThemedText>
  </Card>
);
