import { Badge, Button, Card, formatDateTime, InlineAlert, Stack } from '@vemora/ui';
import type { FinanceProvider } from '../../../api/finance/financeRecords';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { joined, orDash, spacedCode } from '../../../desk-kit/words';
import { financeProviders } from '../queries';
import { Status } from '../shared/Status';
import { useFinancePlace } from '../shared/useFinancePlace';
import { useShownRead } from '../shared/useShownRead';

const whenOrNever = (at: string | null | undefined): string => (at ? formatDateTime(at) : 'never');

function linesOf({ telemetry, configuration, validation }: FinanceProvider): string[] {
  const { collections, disbursements, environment } = configuration;
  return [
    joined(
      `Failed (15 min) ${telemetry.failed_last_15_min}`,
      `resolved (15 min) ${telemetry.resolved_last_15_min}`,
      `pending ${telemetry.pending}`,
      `unresolved ${telemetry.unresolved}`,
      `payments (24 h) ${telemetry.payments_last_24h}`,
      `refund payouts failed (24 h) ${telemetry.refund_payouts_failed_24h}`,
    ),
    joined(
      `Last confirmed payment ${whenOrNever(telemetry.last_confirmed_payment_at)}`,
      `last webhook ${whenOrNever(telemetry.last_webhook_at)}`,
    ),
    `Configuration: collections ${orDash(collections)}, disbursements ${orDash(disbursements)}${environment ? ` (${environment})` : ''}`,
    ...validation.map(
      ({ product, state, note }) =>
        `Integration validation – ${product}: ${spacedCode(state)}. ${orDash(note)}`,
    ),
    'Operational telemetry is not provider validation. There is no automatic failover between providers.',
  ];
}

/** How the payment providers are doing. */
export function Providers() {
  const { go } = useFinancePlace();
  return (
    <Status of={useShownRead(financeProviders)}>
      {({ providers }) =>
        providers.map((one) => (
          <Card key={one.provider} testID={`fin-provider-${one.provider}`}>
            <Stack gap={3}>
              <RecordLine
                title={one.provider}
                mark={
                  <Badge tone={one.status === 'DEGRADED' ? 'alert' : 'neutral'}>
                    {`Telemetry: ${spacedCode(one.status)}`}
                  </Badge>
                }
                lines={linesOf(one)}
              />
              {one.status === 'DEGRADED' && (
                <>
                  <InlineAlert tone="alert">Investigate provider connectivity.</InlineAlert>
                  <Button variant="secondary" size="sm" {...go('payments')}>
                    View transactions
                  </Button>
                </>
              )}
            </Stack>
          </Card>
        ))
      }
    </Status>
  );
}
