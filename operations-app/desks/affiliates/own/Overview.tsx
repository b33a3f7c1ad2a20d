import { formatUgx, InlineAlert, Section, Stack, ThemedText } from '@vemora/ui';
import type { AffiliateSummary } from '../../../api/affiliates/affiliates';
import { type Figure, Figures } from '../../../desk-kit/layout/Figures';
import { Lines } from '../../../desk-kit/layout/Lines';
import { groupText } from '../affiliateWords';
import { PeriodLine } from './PeriodLine';

const counts = ({ summary }: AffiliateSummary): Figure[] => [
  { label: 'Customers onboarded', value: summary.customers },
  { label: 'Merchants onboarded', value: summary.merchants },
  { label: 'Delivery Partners onboarded', value: summary.deliveryPartners },
  { label: 'PUDO Partners onboarded', value: summary.pudoPartners },
  { label: 'Total affiliates', value: summary.totalAffiliates, testID: 'affiliates-total' },
];

const amounts = ({ month, summary, outstandingAdjustments }: AffiliateSummary): Figure[] => [
  {
    label: `Vemora revenue from your affiliates, ${month}`,
    value: formatUgx(summary.currentMonthRevenue),
  },
  {
    label: `Commission, ${month}`,
    value: formatUgx(summary.currentMonthCommission),
    testID: 'affiliates-month-commission',
  },
  { label: 'Pending (month still open)', value: formatUgx(summary.pendingCommission) },
  { label: 'Finalized (waiting for payroll)', value: formatUgx(summary.finalizedCommission) },
  { label: 'Reversed', value: formatUgx(summary.reversedCommission) },
  { label: 'Invitation shares paid with salary', value: formatUgx(summary.paidCommission) },
  { label: 'Lifetime invitation commission', value: formatUgx(summary.lifetimeCommission) },
  // Zero also comes as "0.00", or not at all.
  ...(Number(outstandingAdjustments ?? 0) === 0
    ? []
    : [
        {
          label: 'Outstanding adjustments (taken from later earnings)',
          value: formatUgx(outstandingAdjustments),
        },
      ]),
];

/** What a worker's affiliates came to. */
export function Overview({ data }: { data: AffiliateSummary }) {
  const { compensationGroups, previousMonths = [], months } = data;
  return (
    <Stack>
      <Figures of={counts(data)} minColumnWidth={130} />
      <Figures of={amounts(data)} minColumnWidth={150} />
      <InlineAlert>
        These tiles are invitation shares only: a percentage set by the CEO (see Rates) of what
        Vemora earns from each person you invited, after the actual payment collection fee, not of
        what the customer pays. They are paid with your salary after the month closes. Your other
        compensation is listed below separately and in full on My earnings.
      </InlineAlert>
      {compensationGroups && (
        <Section
          title="All your compensation, by kind (not added into the tiles above)"
          testID="affiliates-groups"
        >
          <Lines
            none="Nothing earned yet."
            of={compensationGroups.map(
              ({ group, currentMonth, pending, finalized, paid, lifetime }) =>
                `${groupText(group)}: this month ${formatUgx(currentMonth)} · pending ${formatUgx(pending)} · finalized ${formatUgx(finalized)} · paid ${formatUgx(paid)} · lifetime ${formatUgx(lifetime)}`,
            )}
          />
        </Section>
      )}
      {previousMonths.length > 0 && (
        <Section title="Invitation commission, previous months">
          <Lines
            of={previousMonths.map(({ month, commission }) => `${month}: ${formatUgx(commission)}`)}
          />
        </Section>
      )}
      <Section title="Months">
        {months.length === 0 && <ThemedText tone="muted">No month has closed yet.</ThemedText>}
        <Stack gap={2}>
          {months.map((period) => (
            <PeriodLine key={period.periodId} period={period} />
          ))}
        </Stack>
      </Section>
    </Stack>
  );
}
