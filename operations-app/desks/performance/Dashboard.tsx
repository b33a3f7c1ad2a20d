import { useQuery } from '@tanstack/react-query';
import {
  Badge,
  EmptyState,
  Grid,
  type IconName,
  InlineAlert,
  Screen,
  Section,
  StatCard,
} from '@vemora/ui';
import { type DashboardCard, getDashboardSummary } from '../../api/dashboard';
import { FailedRead } from '../../desk-kit/read/FailedRead';

const CARD_ICONS = new Map<string, IconName>([
  ['disputed', 'scale'],
  ['held', 'shield'],
  ['open_refunds', 'receipt'],
  ['open_support', 'support'],
  ['new', 'inbox'],
  ['awaiting_merchant', 'store'],
  ['ready_for_pickup', 'package'],
  ['out_for_delivery', 'truck'],
  ['completed', 'check-circle'],
]);

/** Seconds included: the counts are renewed twice a minute. */
function timeOfDay(time: string): string {
  const date = new Date(time);
  return Number.isNaN(date.getTime()) ? '—' : date.toLocaleTimeString();
}

/** The order and delivery counts of the worker's own area. */
export function Dashboard() {
  const read = useQuery({
    queryKey: ['dashboard-summary'],
    queryFn: getDashboardSummary,
    refetchInterval: 30_000,
  });
  const summary = read.data;
  const area = summary?.scope ?? 'your cities';

  return (
    <Screen
      title="Dashboard"
      subtitle={`Order and delivery counts for ${area} · refreshes every 30s`}
    >
      <FailedRead of={read} title="Couldn't load the dashboard counts" compact />
      {read.isLoading && <InlineAlert>Loading counts…</InlineAlert>}
      {read.isSuccess && !summary && <EmptyState title="No counts yet" />}
      {summary && (
        <>
          <Section title="Exceptions">
            <Grid minColumnWidth={200} maxColumns={4}>
              {summary.exceptions.map((card) => (
                <Count key={card.key} card={card} needsAttention={card.value > 0} />
              ))}
            </Grid>
          </Section>
          <Section
            title="Order pipeline"
            description="Order cards count orders; Ready for pickup and Out for delivery count deliveries (one per merchant part)."
          >
            <Grid minColumnWidth={180} maxColumns={5}>
              {summary.pipeline.map((card) => (
                <Count key={card.key} card={card} />
              ))}
            </Grid>
          </Section>
          <InlineAlert>{`Updated ${timeOfDay(summary.generated_at)}.`}</InlineAlert>
        </>
      )}
    </Screen>
  );
}

interface CountProps {
  card: DashboardCard;
  needsAttention?: boolean;
}

const Count = ({
  card: { key, label, unit, value, definition },
  needsAttention = false,
}: CountProps) => (
  <StatCard
    label={`${label} (${unit})`}
    icon={CARD_ICONS.get(key) ?? 'activity'}
    value={value}
    caption={definition}
    tone={needsAttention ? 'alert' : 'default'}
    aside={needsAttention && <Badge tone="alert">needs attention</Badge>}
  />
);
