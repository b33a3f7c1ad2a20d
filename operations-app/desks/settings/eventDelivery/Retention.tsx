import { Button, Card, formatDateTime, InlineAlert, Row, Stack, ThemedText } from '@vemora/ui';
import type { EventRetention } from '../../../api/settings/eventDelivery';
import { joined } from '../../../desk-kit/words';

interface Props {
  retention: EventRetention;
  /** A retention run is being sent. */
  running: boolean;
  onDryRun: () => void;
  /** Asks for a real run, which is still to be confirmed. */
  onApply: () => void;
}

const period = (days: number | null | undefined) =>
  days === undefined || days === null ? 'kept (no period set)' : `${days} days`;

/** How long events are kept, and the runs that delete older ones. */
export function Retention({ retention, running, onDryRun, onApply }: Props) {
  const { settings, settingsError, neverPurged, recentRuns } = retention;
  const periods = [settings?.securityDays, settings?.operationalDays, settings?.attemptDays];
  const mayApply = periods.some((days) => typeof days === 'number');
  return (
    <Card>
      <Stack gap={3}>
        <ThemedText variant="heading">Retention</ThemedText>
        {settingsError && <InlineAlert tone="alert">{settingsError}</InlineAlert>}
        <ThemedText>{`Never purged: ${neverPurged.join(', ').toLowerCase()} events.`}</ThemedText>
        {settings && (
          <ThemedText>
            {joined(
              `Security events: ${period(settings.securityDays)}`,
              `Operational events: ${period(settings.operationalDays)}`,
              `Delivery history: ${period(settings.attemptDays)}`,
              `Scheduled runs: ${settings.mode === 'apply' ? 'apply' : 'dry run only'}`,
            )}
          </ThemedText>
        )}
        <ThemedText tone="muted">
          Periods are set by the platform settings (EVENT_RETENTION_*). An event is archived to
          private storage before it is purged; an aggregate's latest event is always kept.
        </ThemedText>
        <Row wrap gap={2}>
          <Button variant="secondary" disabled={running} onPress={onDryRun}>
            Dry run now
          </Button>
          <Button variant="danger" disabled={running || !mayApply} onPress={onApply}>
            Apply now
          </Button>
        </Row>
        {recentRuns.map((run) => (
          <ThemedText key={run.run_id} variant="bodySmall" tone="muted">
            {joined(
              formatDateTime(run.started_at),
              run.mode,
              run.actor_type.toLowerCase(),
              resultOf(run),
            )}
          </ThemedText>
        ))}
      </Stack>
    </Card>
  );
}

function resultOf({ error, results }: EventRetention['recentRuns'][number]): string {
  if (error) return `failed: ${error}`;
  const classes = results?.classes?.map(
    ({ retentionClass, eligible, purged }) =>
      `${retentionClass.toLowerCase()} ${eligible} eligible / ${purged} purged`,
  );
  return classes?.join(', ') || 'nothing configured';
}
