import { Button, Card, formatUgx, InlineAlert, Section, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import type { CompensationReconciliationReport } from '../../api/compensation/compensation';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useRead } from '../../desk-kit/read/useRead';
import { joined, orDash } from '../../desk-kit/words';
import { compensationReconciliation } from './queries';
import type { TypedPeriod } from './typedPeriod';

/** Compares every sum of a period with what it must come to, when somebody wants it. */
export function Reconciliation({ from, to }: TypedPeriod) {
  const [run, setRun] = useState(0);
  return (
    <Card>
      <Section
        title="Reconciliation"
        description="Revenue by source, collection fees, referral and worker allocations, what remains, the worker liability and payroll, partner earnings, withdrawals and Transaction Fees. Platform scope."
        actions={
          <Button variant="secondary" size="sm" onPress={() => setRun(run + 1)}>
            Run reconciliation
          </Button>
        }
      >
        <DeskRead
          of={useRead(compensationReconciliation({ from, to }, run))}
          compact
          errorTitle="Couldn't run the reconciliation"
        >
          {(report) => <Result of={report} />}
        </DeskRead>
      </Section>
    </Card>
  );
}

const Result = ({ of: report }: { of: CompensationReconciliationReport }) => (
  <Stack gap={2}>
    <InlineAlert tone={report.ok ? 'success' : 'alert'}>
      {report.ok ? 'Every check passed.' : 'Some checks differ: see below.'}
    </InlineAlert>
    {report.revenue.bySource.map(({ source, gross, reversed, net }) => (
      <ThemedText key={source} variant="bodySmall">
        {`${source}: gross ${formatUgx(gross)} · reversed ${formatUgx(reversed)} · net ${formatUgx(net)}`}
      </ThemedText>
    ))}
    <ThemedText variant="bodySmall">{allocationWords(report)}</ThemedText>
    <ThemedText style={{ fontWeight: '700' }}>
      {`Remaining for Vemora ${formatUgx(report.remainingPlatformRevenue)} · payout (disbursement) fees, a separate expense: ${formatUgx(report.costs.payoutDisbursementFees)}`}
    </ThemedText>
    <ThemedText variant="bodySmall">{liabilityWords(report)}</ThemedText>
    <ThemedText variant="bodySmall">{partnerWords(report)}</ThemedText>
    <ThemedText variant="bodySmall">
      {`Shares calculated before 31 Oct 2026 above the net basis (not adjusted): ${formatUgx(report.historicalGrossFeeExposure.total)}`}
    </ThemedText>
    {report.checks.map(({ name, ok, expected, actual }) => (
      <ThemedText key={name} variant="bodySmall" tone={ok ? 'default' : 'alert'}>
        {`${ok ? 'OK' : 'DIFFERS'} · ${name}: expected ${orDash(expected)}, found ${orDash(actual)}`}
      </ThemedText>
    ))}
  </Stack>
);

const allocationWords = ({ revenue, costs, allocations }: CompensationReconciliationReport) =>
  joined(
    `Eligible revenue ${formatUgx(revenue.eligibleRevenue)}`,
    `advertising ${formatUgx(revenue.advertising)}`,
    `actual collection fees ${formatUgx(costs.actualCollectionFees)}`,
    `partner referral ${formatUgx(allocations.partnerReferral)}`,
    `worker compensation ${formatUgx(allocations.employeeCompensation)}`,
  );

const liabilityWords = ({ workerLiability }: CompensationReconciliationReport) =>
  joined(
    `Worker liability: accrued ${formatUgx(workerLiability.accrued)}`,
    `payroll payable ${formatUgx(workerLiability.payrollPayable)}`,
    `recorded as paid ${formatUgx(workerLiability.payrollRecorded)}`,
  );

function partnerWords({ partners }: CompensationReconciliationReport): string {
  const { operationalEarnings, withdrawalsPaid, transactionFees } = partners;
  const accounts = operationalEarnings.map(
    ({ account, operationalEarnings: earned }) => `${account} ${formatUgx(earned)}`,
  );
  return `Partner earnings: ${joined(
    ...accounts,
    `withdrawals paid ${withdrawalsPaid.count} (${formatUgx(withdrawalsPaid.amount)})`,
    `Transaction Fees ${formatUgx(transactionFees.net)}`,
  )}`;
}
