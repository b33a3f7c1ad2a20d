import { Badge, Card, InlineAlert, Row, Stack, ThemedText } from '@vemora/ui';
import type { PayrollOverview, PayrollReconciliation } from '../../../api/payroll/payrollRecords';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined, orDash } from '../../../desk-kit/words';
import { ExportPayments } from '../ExportPayments';
import { paymentWords, ugx } from '../payrollWords';
import { payrollReconciliation } from '../queries';
import { isManual } from '../runs/paymentSteps';

/** Whether what workers earned, were paid and are owed adds up. */
export function Reconcile({ overview: { country, role } }: { overview: PayrollOverview }) {
  const record = useRead(payrollReconciliation(country.country_id));
  return (
    <>
      {role === 'FINANCE' && (
        <Row wrap gap={2}>
          <ExportPayments label="Export all payments (CSV)" countryId={country.country_id} />
        </Row>
      )}
      <DeskRead of={record} compact errorTitle="Couldn't load the reconciliation">
        {(data) => <Checks of={data} />}
      </DeskRead>
    </>
  );
}

const Checks = ({ of: { ok, ...record } }: { of: PayrollReconciliation }) => (
  <>
    {ok ? (
      <InlineAlert>Every payroll check matches.</InlineAlert>
    ) : (
      <InlineAlert tone="alert">Some payroll checks do not match: see below.</InlineAlert>
    )}
    <Card padding="sm">
      <Stack gap={1}>
        <ThemedText variant="subheading">
          {joined(
            `Still owed to workers ${ugx(record.outstandingOwed)}`,
            `actual provider fees ${ugx(record.fees.total)} (${record.fees.count})`,
          )}
        </ThemedText>
        {record.payments.map(({ status, channel, count, amount }) => (
          <ThemedText key={`${status} ${channel}`} variant="bodySmall">
            {`${paymentWords(status)} (${isManual({ channel }) ? 'bank' : 'mobile'}): ${count} · ${ugx(amount)}`}
          </ThemedText>
        ))}
        {record.legacyNote && (
          <ThemedText variant="bodySmall" tone="muted">
            {record.legacyNote}
          </ThemedText>
        )}
      </Stack>
    </Card>
    <RecordList of={record.checks} rowKey="name">
      {(check) => (
        <ListEntry>
          <RecordLine
            title={check.name}
            mark={
              <Badge tone={check.ok ? 'healthy' : 'alert'}>
                {check.ok ? 'Matches' : 'Differs'}
              </Badge>
            }
            lines={[
              joined(
                `Expected ${orDash(check.expected)}`,
                `actual ${orDash(check.actual)}`,
                check.note,
              ),
            ]}
          />
        </ListEntry>
      )}
    </RecordList>
  </>
);
