import { Button, Card, formatDateTime, formatUgx, Section } from '@vemora/ui';
import { triggerReconciliation } from '../../../api/accounts/settlements';
import type { OrderDetail } from '../../../api/orders/orders';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { codeLabels, joined, lastEight } from '../../../desk-kit/words';
import { useWorkerModules } from '../../../desk-kit/workspaceAccess';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { showsPayments } from '../../accounts/shared/moneyReads';

const OPEN = ['UNKNOWN', 'RECONCILING'];

const resultWords = codeLabels(
  {
    PAID: 'Payment recorded as received.',
    FAILED: 'Payment recorded as failed.',
    ESCALATED: 'Payment needs further investigation.',
  },
  () => 'Still waiting for confirmation.',
);

interface Props {
  payments: NonNullable<OrderDetail['payments']>;
}

/** Asks the provider again about payments of which nobody knows how they ended. */
export function PaymentCheck({ payments }: Props) {
  const check = useWrite({
    of: (id) => ({ id, name: `Payment ${lastEight(id)}` }),
    send: triggerReconciliation,
    done: resultWords,
    failed: 'Could not check payment.',
    refresh: showsPayments,
    refreshAlways: true,
  });
  const isFinance = useWorkerModules().has('FINANCE');
  const open = payments.filter(({ state }) => OPEN.includes(state));
  if (!isFinance || open.length === 0) return null;
  return (
    <Card>
      <Section
        title="Check payment with provider"
        description="Check an existing payment. This does not ask the customer to pay again."
      >
        {open.map(({ payment_intent_id: id, amount, provider, created_at }) => (
          <RecordLine
            key={id}
            title={joined(formatUgx(amount), provider, formatDateTime(created_at))}
            actions={
              <Button
                variant="secondary"
                size="sm"
                disabled={check.busy}
                onPress={() => check.run(id)}
              >
                Check this payment
              </Button>
            }
          />
        ))}
      </Section>
    </Card>
  );
}
