import { useQuery } from '@tanstack/react-query';
import {
  Badge,
  Button,
  Card,
  formatDateTime,
  formatNumber,
  formatUgx,
  Row,
  Section,
  Stack,
} from '@vemora/ui';
import { triggerReconciliation } from '../../../api/accounts/settlements';
import type { FinancePayment } from '../../../api/finance/financeRecords';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { Lines } from '../../../desk-kit/layout/Lines';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { exactOrderReference, joined, lastEightOrDash, orDash } from '../../../desk-kit/words';
import { showsPayments } from '../../accounts/shared/moneyReads';
import { financePayment } from '../queries';
import { unconfirmed } from '../shared/failureWords';
import { ItemReconciliationPanel } from '../shared/ItemReconciliationPanel';
import { OpenRecord } from '../shared/OpenRecord';
import { Status } from '../shared/Status';
import { useFinancePlace } from '../shared/useFinancePlace';
import { mayAskAgain, reconciliationTone } from './paymentWords';

/** One payment with all that followed from it. */
export function PaymentDetail({ id }: { id: string }) {
  const read = useQuery(financePayment(id));
  const { linkTo } = useAppNavigation();
  const { open } = useFinancePlace();
  const recheck = useDecision({
    read: financePayment(id),
    see: ({ reconciliation }) => mayAskAgain(reconciliation) || undefined,
    send: () => triggerReconciliation(id),
    done: (result) => `Provider re-check result: ${result}`,
    failed: unconfirmed('Re-check'),
    refresh: showsPayments,
  });
  const payment = read.data;
  return (
    <Stack gap={3}>
      <Status of={read}>
        {(shown) => (
          <Stack gap={3}>
            <Card>
              <Stack gap={3}>
                <RecordLine
                  title={`Payment ${lastEightOrDash(id)} · ${formatNumber(shown.amount)} ${orDash(shown.currency)}`}
                  mark={
                    <>
                      <Badge>{`Internal: ${orDash(shown.state)}`}</Badge>
                      <Badge tone={reconciliationTone(shown.reconciliation)}>
                        {`Reconciliation: ${orDash(shown.reconciliation)}`}
                      </Badge>
                      <Badge>
                        {shown.ledger_posted ? 'Ledger posted' : 'No PAYMENT_RECEIVED posting'}
                      </Badge>
                    </>
                  }
                  lines={paymentLines(shown)}
                />
                <Outcome of={recheck} />
                <Row wrap gap={2}>
                  {shown.order_id && (
                    <>
                      <Button
                        variant="secondary"
                        size="sm"
                        {...linkTo('OrderDetail', { orderId: shown.order_id })}
                      >
                        Open order
                      </Button>
                      <Button
                        variant="secondary"
                        size="sm"
                        {...open('ledger', `order:${shown.order_id}`)}
                      >
                        Ledger for order
                      </Button>
                    </>
                  )}
                  {mayAskAgain(shown.reconciliation) && (
                    <Button
                      size="sm"
                      disabled={recheck.busy || !isSettled(read)}
                      onPress={() => recheck.open()}
                    >
                      Re-check with provider
                    </Button>
                  )}
                </Row>
              </Stack>
            </Card>
            <Card>
              <Section title="Lifecycle (persisted records only)">
                <Lines
                  variant="bodySmall"
                  of={shown.timeline.map(({ at, label, actor }) =>
                    joined(formatDateTime(at), label, actor),
                  )}
                  none="None recorded."
                />
              </Section>
            </Card>
            {shown.refunds.length > 0 && (
              <Card>
                <Section title="Refunds">
                  {shown.refunds.map(({ refund_id, amount, status }) => (
                    <RecordLine
                      key={refund_id}
                      title={joined(lastEightOrDash(refund_id), formatUgx(amount), status)}
                      actions={
                        <OpenRecord
                          section="refunds"
                          id={refund_id}
                          name={`refund ${lastEightOrDash(refund_id)}`}
                        />
                      }
                    />
                  ))}
                </Section>
              </Card>
            )}
            {shown.settlements.length > 0 && (
              <Card>
                <Section title="Settlements">
                  {shown.settlements.map(({ batch_id, party_type, total_amount, status }) => (
                    <RecordLine
                      key={batch_id}
                      title={joined(
                        lastEightOrDash(batch_id),
                        party_type,
                        formatUgx(total_amount),
                        status,
                      )}
                      actions={
                        <OpenRecord
                          section="settlements"
                          id={batch_id}
                          name={`batch ${lastEightOrDash(batch_id)}`}
                        />
                      }
                    />
                  ))}
                </Section>
              </Card>
            )}
            <ItemReconciliationPanel kind="payments" id={id} />
          </Stack>
        )}
      </Status>
      {payment && (
        <DecisionDialog
          of={recheck}
          words={{
            title: 'Re-check this payment with the provider?',
            body: `Asks ${providerOf(payment)} for the current status of ${formatUgx(payment.amount)} (payment ${lastEightOrDash(id)}, now ${payment.state}). If the provider confirms, the existing confirmation posts the ledger once; nothing else changes. Recorded with your name.`,
            confirmLabel: 'Re-check',
          }}
        />
      )}
    </Stack>
  );
}

const providerOf = ({ provider, method }: FinancePayment): string => provider || method;

function paymentLines(payment: FinancePayment) {
  const { order_state, payer, paytota, card_refunds = [], provider_reference } = payment;
  const order = exactOrderReference(payment.order_number, payment.order_id);
  return [
    joined(
      `Order ${order}${order_state ? ` (${order_state})` : ''}`,
      providerOf(payment),
      payer && `payer ${payer}`,
    ),
    payment.provider_status_note,
    paytota &&
      joined(
        `Paytota purchase ${paytota.purchase_id || '(not created)'}`,
        paytota.flow === 'PAYFORM' ? 'card checkout' : 'mobile money',
        `step ${paytota.step}`,
        `status ${paytota.status || 'unknown'}`,
        paytota.card_brand_chosen && `chose ${paytota.card_brand_chosen}`,
        paytota.card_brand_paid_with && `paid with ${paytota.card_brand_paid_with}`,
        paytota.test && 'TEST',
      ),
    ...card_refunds.map(({ refund_payout_id, amount, step, status, created_at }) =>
      joined(
        `Card refund ${lastEightOrDash(refund_payout_id)}`,
        formatUgx(amount),
        step,
        status || 'unknown',
        formatDateTime(created_at),
      ),
    ),
    provider_reference && `Provider reference ${provider_reference}`,
  ];
}
