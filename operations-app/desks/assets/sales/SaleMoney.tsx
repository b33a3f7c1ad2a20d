import { Button, ListGroup, Row, Section, ThemedText } from '@vemora/ui';
import type { VehicleSale } from '../../../api/assets/assetSales';
import { ApiError } from '../../../core/client';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { FailedReadNotice } from '../../../desk-kit/read/FailedReadNotice';
import { joined } from '../../../desk-kit/words';
import { actions, saleAmount, transferLabel } from './saleRules';
import { salePayment } from './saleWords';
import type { SaleWork } from './useSaleDecision';

interface Props {
  of: SaleWork;
  sale: VehicleSale;
}

/** What was paid and sent, as the provider has told. */
export function MoneyRecords({ of: { ready, finance, check, read }, sale }: Props) {
  const { payments = [], moneyMoves = [] } = sale;
  const { checkPayments, checkMoves } = actions(sale, read.dataUpdatedAt);
  const checkButton = (label: string, asked: Parameters<typeof check>[0]) => (
    <Button variant="secondary" size="sm" disabled={!ready} onPress={() => check(asked)}>
      {label}
    </Button>
  );
  return (
    <Section title="Money records">
      <ListGroup>
        {payments.map((payment) => (
          <ListEntry key={payment.payment_id}>
            <RecordLine
              title={joined(
                saleAmount(sale, payment.amount),
                salePayment(payment.state),
                payment.is_test && 'Test payment',
              )}
              actions={
                finance &&
                checkPayments.includes(payment) &&
                checkButton('Check payment', { kind: 'payments', id: payment.payment_id })
              }
            />
          </ListEntry>
        ))}
        {moneyMoves.map((move) => (
          <ListEntry key={move.move_id}>
            <RecordLine
              title={joined(
                move.purpose === 'SELLER_PAYOUT' ? 'Seller transfer' : 'Buyer refund',
                saleAmount(sale, move.amount),
              )}
              lines={[transferLabel(move.state)]}
              alerts={[move.state === 'REQUESTED' && 'Dispatch uncertain. Do not send again.']}
              actions={
                finance &&
                checkMoves.includes(move) &&
                checkButton('Check transfer', { kind: 'moves', id: move.move_id })
              }
            />
          </ListEntry>
        ))}
      </ListGroup>
      {payments.length + moneyMoves.length === 0 && (
        <ThemedText tone="muted">No payment records yet.</ThemedText>
      )}
    </Section>
  );
}

const DECISIONS = [
  { kind: 'approve', label: 'Approve completion', variant: 'primary' },
  { kind: 'payout', label: 'Send seller money', variant: 'primary' },
  { kind: 'refund', label: 'Refund buyer', variant: 'secondary' },
] as const;

/** What can be done with the money now, for those who may. */
export const NextMoneyAction = ({ of: work, sale }: Props) => (
  <Section title="Next money action">
    {work.finance ? <MoneyButtons of={work} sale={sale} /> : <NoFinance of={work.access} />}
  </Section>
);

function MoneyButtons({ of: { ready, choose, read }, sale }: Props) {
  const open = actions(sale, read.dataUpdatedAt);
  const offered = DECISIONS.filter(({ kind }) => open[kind]);
  return offered.length ? (
    <Row wrap gap={2}>
      {offered.map(({ kind, label, variant }) => (
        <Button
          key={kind}
          variant={variant}
          size="sm"
          disabled={!ready}
          onPress={() => choose({ kind })}
        >
          {label}
        </Button>
      ))}
    </Row>
  ) : (
    <ThemedText tone="muted">
      No money action available now. Check the papers, payment and release date above.
    </ThemedText>
  );
}

function NoFinance({ of: access }: { of: SaleWork['access'] }) {
  if (access.isFetching) return <ThemedText tone="muted">Checking Finance access…</ThemedText>;
  if (access.error instanceof ApiError && access.error.status < 500) {
    return <ThemedText>Finance access is required for money decisions.</ThemedText>;
  }
  // Without an answer nobody knows whether the worker has it.
  return <FailedReadNotice of={access} compact title="Could not check Finance access." />;
}
