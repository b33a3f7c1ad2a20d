import { Badge, formatDateTime, InlineAlert, Section, Stack, ThemedText } from '@vemora/ui';
import type {
  MyPayrollPayment,
  MyPayrollPeriod,
  MyPayrollSummary,
} from '../../../api/payroll/payrollRecords';
import { Figures } from '../../../desk-kit/layout/Figures';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined, unbroken } from '../../../desk-kit/words';
import { accountWords, paymentTone, paymentWords, ugx } from '../payrollWords';
import { myPayments } from '../queries';

export function MyPayments() {
  const summary = useRead(myPayments);
  return (
    <Section title="My payments">
      <DeskRead of={summary} compact errorTitle="Couldn't load your payments">
        {(data) => <Summary of={data} />}
      </DeskRead>
    </Section>
  );
}

const Summary = ({ of: { balance, payments } }: { of: MyPayrollSummary }) => (
  <Stack gap={3}>
    <Figures
      minColumnWidth={150}
      of={[
        { label: 'Earned, month still open', value: ugx(balance.accruedOpenMonth) },
        { label: 'Finalized (closed months)', value: ugx(balance.finalized) },
        { label: 'Paid to you', value: ugx(balance.paid) },
        { label: 'Payments on their way', value: ugx(balance.pending) },
        { label: 'Being checked', value: ugx(balance.awaitingReconciliation) },
        { label: 'Still owed to you', value: ugx(balance.outstanding) },
      ]}
    />
    <ThemedText variant="caption" tone="muted">
      Still owed = finalized earnings (after adjustments) minus payments confirmed as paid. A
      payment on its way or being checked is not counted as paid until it is confirmed, and a
      payment that did not go through is never counted. You can be paid several times a month, in
      parts or for several months at once.
    </ThemedText>
    {Number(balance.legacyRecordedAsPaid) > 0 && (
      <InlineAlert>
        {`${ugx(balance.legacyRecordedAsPaid)} of earlier months was recorded as paid with your salary before payments were made in Vemora.`}
      </InlineAlert>
    )}
    <RecordList
      of={balance.periods.filter(({ status }) => status !== 'NOTHING_DUE')}
      rowKey="periodId"
    >
      {(period) => (
        <ListEntry>
          <Month of={period} />
        </ListEntry>
      )}
    </RecordList>
    <RecordList
      of={payments}
      rowKey="paymentId"
      empty={{
        icon: 'wallet',
        title: 'No payment yet',
        description: 'Payments to you appear here as soon as Finance prepares them.',
      }}
    >
      {(payment) => (
        <ListEntry>
          <Payment of={payment} />
        </ListEntry>
      )}
    </RecordList>
  </Stack>
);

function monthWords({ status, legacyRecord }: MyPayrollPeriod): string {
  if (status === 'PAID') return legacyRecord ? 'Recorded as paid' : 'Paid';
  if (status === 'PAYING') return 'Partly paid';
  return status === 'CLOSED' ? 'Waiting for payment' : status;
}

const Month = ({ of: month }: { of: MyPayrollPeriod }) => (
  <RecordLine
    title={month.month}
    mark={<Badge tone={month.status === 'PAID' ? 'healthy' : 'neutral'}>{monthWords(month)}</Badge>}
    lines={[
      joined(
        `Finalized ${ugx(month.total)}`,
        `paid ${ugx(month.paid)}`,
        `still owed ${ugx(month.owed)}`,
        Number(month.inFlight) !== 0 && `on its way ${ugx(month.inFlight)}`,
        Number(month.awaitingReconciliation) !== 0 &&
          `being checked ${ugx(month.awaitingReconciliation)}`,
      ),
    ]}
  />
);

function Payment({ of: payment }: { of: MyPayrollPayment }) {
  const { status, paidAt, createdAt, reference } = payment;
  const months = payment.allocations.map(
    ({ month, amount }) => `${unbroken(month ?? '?')} (${ugx(amount)})`,
  );
  return (
    <RecordLine
      title={ugx(payment.amount)}
      mark={<Badge tone={paymentTone(status)}>{paymentWords(status)}</Badge>}
      lines={[
        accountWords(payment),
        joined(
          `For ${months.join(', ')}`,
          paidAt ? `paid ${formatDateTime(paidAt)}` : formatDateTime(createdAt),
          reference && `reference ${reference}`,
        ),
      ]}
    />
  );
}
