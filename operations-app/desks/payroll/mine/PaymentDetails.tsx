import { Badge, Button, Card, formatDateTime, Row, Section, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import type { MyPayrollDestination } from '../../../api/payroll/payrollRecords';
import { KeptWhileHidden } from '../../../desk-kit/layout/KeptWhileHidden';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined } from '../../../desk-kit/words';
import { accountWords, destinationWords } from '../payrollWords';
import { myPayrollDestination } from '../queries';
import { PaymentDetailsForm } from './PaymentDetailsForm';

/** Where the worker is paid. New details are confirmed by an e-mailed code and verified by Finance. */
export function PaymentDetails() {
  const details = useRead(myPayrollDestination);
  const [open, setOpen] = useState(false);
  return (
    <Section title="Payment details">
      <DeskRead
        of={details}
        compact
        errorTitle="Couldn't load your payment details"
        isEmpty={({ current }) => !current}
        empty={{
          icon: 'wallet',
          title: 'No payment details yet',
          description:
            'Add the mobile money number or bank account Vemora should pay you to. Finance checks it before your first payment.',
        }}
      >
        {({ current }) => current && <Current of={current} />}
      </DeskRead>
      {!open && !details.isLoading && (
        <Row>
          <Button variant="secondary" onPress={() => setOpen(true)}>
            {details.data?.current ? 'Change payment details' : 'Add payment details'}
          </Button>
        </Row>
      )}
      <KeptWhileHidden shown={open}>
        <PaymentDetailsForm onClose={() => setOpen(false)} />
      </KeptWhileHidden>
      {details.data && <Earlier of={details.data.history} />}
    </Section>
  );
}

function toneOf(status: string) {
  if (status === 'ACTIVE') return 'healthy';
  return status === 'PENDING_VERIFICATION' ? 'neutral' : 'alert';
}

const Current = ({ of: current }: { of: NonNullable<MyPayrollDestination['current']> }) => (
  <Card padding="sm">
    <RecordLine
      title={accountWords(current)}
      mark={<Badge tone={toneOf(current.status)}>{destinationWords(current.status)}</Badge>}
      lines={[
        current.accountHolderName,
        current.rejectReason || current.suspendReason || current.revokeReason,
      ]}
    />
  </Card>
);

const Earlier = ({ of: history }: { of: MyPayrollDestination['history'] }) =>
  history.length > 1 && (
    <Stack gap={1}>
      <ThemedText variant="caption" tone="muted">
        Earlier details
      </ThemedText>
      {history
        .filter(({ isCurrent }) => !isCurrent)
        .map(({ destinationId, version, method, network, bankName, masked, ...one }) => (
          <ThemedText key={destinationId} variant="caption">
            {joined(
              `v${version}`,
              `${(method === 'MOBILE_MONEY' ? network : bankName) ?? ''} ${masked}`.trim(),
              destinationWords(one.status),
              `until ${one.effectiveTo ? formatDateTime(one.effectiveTo) : '-'}`,
            )}
          </ThemedText>
        ))}
    </Stack>
  );
