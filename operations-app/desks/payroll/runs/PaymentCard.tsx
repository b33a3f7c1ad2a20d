import { Badge } from '@vemora/ui';
import type { PayrollPayment } from '../../../api/payroll/payrollRecords';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { joined, unbroken } from '../../../desk-kit/words';
import { paymentTone, paymentWords, ugx } from '../payrollWords';
import { isManual } from './paymentSteps';
import { SettlePayment } from './SettlePayment';

interface Props {
  of: PayrollPayment;
  runId: string;
  finance: boolean;
}

/** One payment of a run, with Finance's ways to settle it. */
export function PaymentCard({ of: payment, runId, finance }: Props) {
  const { destination, allocations, fee } = payment;
  const holder = destination.method === 'MOBILE_MONEY' ? destination.network : destination.bankName;
  const months = allocations.map(
    ({ month, periodId, amount }) => `${unbroken(month ?? periodId)} ${ugx(amount)}`,
  );
  return (
    <ListEntry>
      <RecordLine
        title={joined(payment.workerName ?? 'Worker', ugx(payment.amount))}
        mark={<Badge tone={paymentTone(payment.status)}>{paymentWords(payment.status)}</Badge>}
        lines={[
          joined(
            isManual(payment) ? 'Bank transfer (manual)' : 'Paytota mobile money',
            `${holder ?? ''} ${destination.masked}`.trim(),
            destination.accountHolderName,
          ),
          joined(
            `For ${months.join(', ')}`,
            payment.providerReference && `Paytota ${payment.providerReference}`,
            payment.externalReference && `bank ref ${payment.externalReference}`,
            fee && `fee ${ugx(fee)} (Vemora expense)`,
            payment.executions > 0 && `executions ${payment.executions}/5`,
            payment.failureReason,
          ),
        ]}
      />
      {finance && <SettlePayment payment={payment} runId={runId} />}
    </ListEntry>
  );
}
