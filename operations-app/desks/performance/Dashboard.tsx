import { Badge, Grid, type IconName, InlineAlert, Screen, Section, StatCard } from '@vemora/ui';
import type { DashboardCard } from '../../api/performance/dashboard';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useRead } from '../../desk-kit/read/useRead';
import { dashboardSummary } from './queries';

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
  const read = useRead(dashboardSummary);
  const area = read.data?.scope ?? 'your cities';

  return (
    <Screen
      title="Dashboard"
      subtitle={`Order and delivery counts for ${area} · refreshes every 30s`}
    >
      <DeskRead
        of={read}
        compact
        skeleton={<InlineAlert>Loading counts…</InlineAlert>}
        isEmpty={(counts) => !counts?.exceptions.length && !counts?.pipeline.length}
        empty={{ compact: false, title: 'No counts yet' }}
        errorTitle="Couldn't load the dashboard counts"
        staleTitle="Couldn't load the dashboard counts"
      >
        {({ exceptions, pipeline, generated_at }) => (
          <>
            <Section title="Exceptions">
              <Grid even minColumnWidth={200} maxColumns={4}>
                {exceptions.map((card) => (
                  <Count key={card.key} card={card} needsAttention={card.value > 0} />
                ))}
              </Grid>
            </Section>
            <Section
              title="Order pipeline"
              description="Order cards count orders; Ready for pickup and Out for delivery count deliveries (one per merchant part)."
            >
              <Grid even minColumnWidth={180} maxColumns={5}>
                {pipeline.map((card) => (
                  <Count key={card.key} card={card} />
                ))}
              </Grid>
            </Section>
            <InlineAlert>{`Updated ${timeOfDay(generated_at)}.`}</InlineAlert>
          </>
        )}
      </DeskRead>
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
    label={unit ? `${label} (${unit})` : label}
    icon={CARD_ICONS.get(key) ?? 'activity'}
    value={value}
    caption={definition}
    tone={needsAttention ? 'alert' : 'default'}
    aside={needsAttention && <Badge tone="alert">needs attention</Badge>}
  />
);
