import { Badge, Card, Section, Stack, ThemedText } from '@vemora/ui';
import type {
  PayrollFunding,
  PayrollOverview,
  PayrollWorker,
} from '../../../api/payroll/payrollRecords';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { joined, unbroken } from '../../../desk-kit/words';
import { accountWords, destinationWords, ugx } from '../payrollWords';

/** Who is owed pay, and what it can be paid from. */
export const Workers = ({ overview: { funding, workers } }: { overview: PayrollOverview }) => (
  <>
    <Funding of={funding} />
    <RecordList
      of={workers}
      rowKey="operatorId"
      empty={{
        icon: 'wallet',
        title: 'Nobody is owed anything yet',
        description: 'Workers appear here once one of their months has closed with earnings.',
        compact: false,
      }}
    >
      {(worker) => (
        <ListEntry>
          <Worker of={worker} />
        </ListEntry>
      )}
    </RecordList>
  </>
);

const Funding = ({ of: funding }: { of: PayrollFunding }) => (
  <Card padding="sm">
    <Section title="Funding (Vemora revenue held in Paytota)">
      <Stack gap={1}>
        <ThemedText variant="bodySmall">
          {joined(
            `Eligible Vemora revenue ${ugx(funding.eligibleVemoraRevenue)}`,
            `reserved for payroll ${ugx(funding.payrollReservedLive)}`,
            `reserved for treasury ${ugx(funding.treasuryReserved)}`,
          )}
        </ThemedText>
        <ThemedText variant="bodySmall">
          {joined(
            `Paytota available payout balance ${ugx(funding.paytotaAvailablePayoutBalance)}`,
            `payouts not yet executed ${ugx(funding.paytotaPayoutsNotYetExecuted)}`,
            `treasury draws ${ugx(funding.treasuryDrawsNotExecuted)}`,
            `payroll draws ${ugx(funding.payrollDrawsNotExecuted)}`,
          )}
        </ThemedText>
        <ThemedText variant="subheading">
          {joined(
            `Payable now: mobile money ${ugx(funding.payableNowMobileMoney)}`,
            `bank transfer ${ugx(funding.payableNowManual)}`,
          )}
        </ThemedText>
        {funding.notes.map((note) => (
          <ThemedText key={note} variant="caption" tone="muted">
            {note}
          </ThemedText>
        ))}
      </Stack>
    </Section>
  </Card>
);

function Worker({ of: worker }: { of: PayrollWorker }) {
  const { destination, periods } = worker;
  return (
    <RecordLine
      title={worker.name}
      mark={
        <Badge tone={destination?.status === 'ACTIVE' ? 'healthy' : 'neutral'}>
          {destination ? destinationWords(destination.status) : 'No payment details'}
        </Badge>
      }
      lines={[
        joined(
          `Owed ${ugx(worker.owed)}`,
          `can be put in a run ${ugx(worker.allocatable)}`,
          `on its way ${ugx(worker.inFlight)}`,
          `being checked ${ugx(worker.awaitingReconciliation)}`,
        ),
        joined(
          ...periods.map(
            ({ month, total, paid }) => `${unbroken(month)}: ${ugx(total)} (paid ${ugx(paid)})`,
          ),
        ),
        destination && accountWords(destination),
      ]}
    />
  );
}
