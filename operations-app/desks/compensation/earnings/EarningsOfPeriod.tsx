import { formatDateTime, formatUgx, Section, Stack, ThemedText } from '@vemora/ui';
import type { MyCompensation } from '../../../api/compensation/compensation';
import { type Figure, Figures } from '../../../desk-kit/layout/Figures';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { orDash } from '../../../desk-kit/words';
import { CategoryEarnings } from './CategoryEarnings';
import { EarningEntry } from './EarningEntry';
import { PositionResults } from './PositionResults';

const totals = ({ summary }: MyCompensation): Figure[] => [
  { label: 'Earned this period', value: formatUgx(summary.earned), testID: 'earn-total' },
  { label: 'Pending (month open)', value: formatUgx(summary.pending) },
  { label: 'Payable (month closed)', value: formatUgx(summary.payable) },
  { label: 'Paid', value: formatUgx(summary.paid) },
  { label: 'Reversed', value: formatUgx(summary.reversed) },
  ...known(
    'Outstanding adjustments (all months)',
    summary.outstandingAdjustments,
    'earn-outstanding',
  ),
  ...known('Waiting for payroll (closed months)', summary.availableForPayroll),
];

/** A figure that not every answer has; zero is one too. */
const known = (label: string, amount: string | null | undefined, testID?: string): Figure[] =>
  amount === undefined || amount === null ? [] : [{ label, value: formatUgx(amount), testID }];

const invitedPeople = ({ invited }: MyCompensation): Figure[] => [
  { label: 'Customers', value: orDash(invited?.customers) },
  { label: 'Merchants', value: orDash(invited?.merchants) },
  { label: 'Delivery Partners', value: orDash(invited?.deliveryPartners) },
  { label: 'PUDO Partners', value: orDash(invited?.pudoPartners) },
];

/** A worker's earnings of one period, down to the single share. */
export function EarningsOfPeriod({ of: earnings }: { of: MyCompensation }) {
  const { asOf, period, byCategory, records = [], recordsTruncated } = earnings;
  return (
    <Stack>
      <ThemedText variant="caption" tone="muted" testID="earn-asof">
        {`Updated ${formatDateTime(asOf)} · this period from ${formatDateTime(period.from)}`}
      </ThemedText>
      <Figures of={totals(earnings)} minColumnWidth={150} />
      <ThemedText variant="caption" tone="muted">
        Earned = pending + payable + paid. Each share is calculated on what Vemora earned after the
        actual payment collection fee, at the rate in force when Vemora earned it. A refund after
        payment becomes a negative adjustment taken from your next earnings; a month that nets to
        zero or less is never paid and moves on.
      </ThemedText>
      <Section title="By kind of earning">
        <RecordList
          of={byCategory}
          rowKey="category"
          empty={{
            title: 'Nothing earned in this period yet',
            description: 'Shares appear here as soon as Vemora earns revenue you are part of.',
          }}
        >
          {(category) => <CategoryEarnings of={category} />}
        </RecordList>
      </Section>
      {records.length > 0 && (
        <Section
          title={`Every earning in this period${recordsTruncated ? ' (latest 500)' : ''}`}
          testID="earn-records"
        >
          <RecordList of={records} rowKey="commissionId">
            {(record) => <EarningEntry of={record} />}
          </RecordList>
        </Section>
      )}
      <Section title="People you invited">
        <Figures of={invitedPeople(earnings)} />
      </Section>
      <PositionResults of={earnings} />
    </Stack>
  );
}
