import { Button, formatUgx, Row, Section } from '@vemora/ui';
import type { FinanceOverview } from '../../../api/finance/financeRecords';
import { type Figure, Figures } from '../../../desk-kit/layout/Figures';
import { Unfold } from '../../../desk-kit/layout/Unfold';
import { spacedCode } from '../../../desk-kit/words';
import { financeOverview } from '../queries';
import { Status } from '../shared/Status';
import { useFinancePlace } from '../shared/useFinancePlace';
import { useShownRead } from '../shared/useShownRead';
import { Exceptions } from './Exceptions';

const found = (count: number) => `${count} found`;

const signalFigures = (signals: NonNullable<FinanceOverview['signals']>): Figure[] => [
  { label: 'Payment failures (range)', value: signals.payment_failures },
  {
    label: 'Refunds awaiting approval',
    value: `${signals.pending_refunds.count} · ${formatUgx(signals.pending_refunds.amount)}`,
  },
  { label: 'Payments that need matching', value: found(signals.reconciliation_exceptions) },
  { label: 'Withdrawals that need checking', value: found(signals.settlement_exceptions) },
  { label: 'Refund transfers that need checking', value: found(signals.refund_payout_exceptions) },
  {
    label: 'Payment providers with problems',
    value: signals.providers_degraded.join(', ') || 'None',
    alert: signals.providers_degraded.length > 0,
  },
];

const summaryFigures = ({ metrics }: FinanceOverview): Figure[] =>
  Object.entries(metrics).map(([name, { amount, source }]) => ({
    label: spacedCode(name),
    value: formatUgx(amount),
    hint: source,
  }));

/** What needs somebody's attention, before anything else. */
export function Overview() {
  const { go } = useFinancePlace();
  return (
    <Status of={useShownRead(financeOverview)}>
      {(overview) => (
        <Section
          title="Money needing attention"
          description="Showing up to 10 problems. Problem counts below come from queues capped at 50 records per type, not necessarily all outstanding problems."
        >
          <Exceptions of={overview.top_exceptions} />
          <Row wrap gap={2}>
            <Button variant="secondary" size="sm" {...go('exceptions')}>
              See more problems
            </Button>
            <Unfold words={{ show: 'View money summary', hide: 'Hide money summary' }}>
              <Figures of={summaryFigures(overview)} minColumnWidth={160} />
            </Unfold>
          </Row>
          {overview.signals && (
            <Figures of={signalFigures(overview.signals)} minColumnWidth={140} />
          )}
        </Section>
      )}
    </Status>
  );
}
