import { Button, Card, formatDateTime, formatUgx, InlineAlert, Section } from '@vemora/ui';
import { useState } from 'react';
import { triggerReconciliation } from '../../../api/accounts/settlements';
import type { OrderDetail } from '../../../api/orders/orders';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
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
  const [checked, setChecked] = useState<{ id: string; result: string }>();
  const check = useWrite({
    of: (id) => ({ id, name: `Payment ${lastEight(id)}` }),
    send: triggerReconciliation,
    done: null,
    failed: 'Could not check payment.',
    refresh: showsPayments,
    refreshAlways: true,
  });
  const ask = async (id: string) => {
    setChecked(undefined);
    const asked = await check.run(id);
    if (asked) setChecked({ id, result: asked.answer });
  };
  const isFinance = useWorkerModules().has('FINANCE');
  const open = payments.filter(({ state }) => OPEN.includes(state));
  // What came of it stays when its payment is no longer open.
  if (!isFinance || !(open.length || check.outcome)) return null;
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
              <Button variant="secondary" size="sm" disabled={check.busy} onPress={() => ask(id)}>
                Check this payment
              </Button>
            }
          />
        ))}
        {checked && (
          <InlineAlert title={`Payment ${lastEight(checked.id)}`}>
            {resultWords(checked.result)}
          </InlineAlert>
        )}
        <Outcome of={check} />
      </Section>
    </Card>
  );
}
