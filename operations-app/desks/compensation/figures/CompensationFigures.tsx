import { formatUgx, Grid, InlineAlert, Section, Stack } from '@vemora/ui';
import type { ReactNode } from 'react';
import type { FinanceCompensationReport } from '../../../api/compensation/compensation';
import { type Figure, Figures } from '../../../desk-kit/layout/Figures';
import { isMissing } from '../../../desk-kit/words';
import { Breakdown } from './Breakdown';
import { breakdowns } from './breakdowns';

type Amounts = readonly [label: string, amount: string][];

const asFigures = (amounts: Amounts): Figure[] =>
  amounts.map(([label, amount]) => ({ label, value: formatUgx(amount) }));

const percent = (share: number | null | undefined): string =>
  isMissing(share) ? '-' : `${share}%`;

interface Block {
  title: string;
  description?: string;
  figures: Amounts;
}

const blocks = (report: FinanceCompensationReport): Block[] => {
  const { revenue, customerSpending, paymentFees, basis, compensation } = report;
  const { outstandingRecoveries } = compensation;
  return [
    {
      title: `Vemora's revenue (${report.orders} orders)`,
      figures: [
        ['Merchant commission', revenue.merchantCommission],
        ['Delivery commission', revenue.deliveryCommission],
        ['PUDO commission', revenue.pudoCommission],
        ['Advertising', revenue.advertising],
        ['Total revenue', revenue.total],
      ],
    },
    {
      title: 'What customers paid',
      figures: [
        ['Items', customerSpending.items],
        ['Delivery', customerSpending.delivery],
        ['PUDO', customerSpending.pudo],
        ['Total spending', customerSpending.total],
      ],
    },
    {
      title:
        'Payment collection fees (the actual fee is taken off worker bases once per source; the estimate never is)',
      figures: [
        ['Estimate on item price', paymentFees.estimate],
        ['Actually charged by providers', paymentFees.actualReported],
      ],
    },
    {
      title: 'Worker compensation',
      description: basis ? `${basis.compensation} Revenue above: ${basis.revenue}` : undefined,
      figures: [
        ['Total (= pending + payable + paid)', compensation.total],
        ['Pending', compensation.pending],
        ['Payable', compensation.payable],
        ['Paid', compensation.paid],
        ['Reversed / adjusted', compensation.reversed],
        ['Customer Growth (on spending)', compensation.customerGrowthShare],
        ...(outstandingRecoveries === undefined || outstandingRecoveries === null
          ? []
          : [['Outstanding recoveries (all months)', outstandingRecoveries] as [string, string]]),
      ],
    },
  ];
};

interface Props {
  of: FinanceCompensationReport;
  /** The payments whose fees are still to be recorded. */
  fees: ReactNode;
}

/** The money of one period, from what came in to what is left. */
export function CompensationFigures({ of: report, fees }: Props) {
  const { liability } = report.compensation;
  return (
    <Stack>
      {blocks(report).map(({ title, description, figures }) => (
        <Section key={title} title={title} description={description}>
          <Figures of={asFigures(figures)} minColumnWidth={150} />
        </Section>
      ))}
      {liability && (
        <Figures
          minColumnWidth={150}
          of={asFigures([
            ['Liability: accrued (month open)', liability.accrued],
            ['Liability: payroll payable', liability.payrollPayable],
            ['Total outstanding liability', liability.outstanding],
            ['Recorded as paid (bank outside Vemora)', liability.payrollRecorded],
          ])}
        />
      )}
      {fees}
      <Grid minColumnWidth={280} maxColumns={3}>
        {breakdowns(report).map((one) => (
          <Breakdown key={one.title} {...one} />
        ))}
      </Grid>
      <Figures
        minColumnWidth={150}
        of={[
          {
            label: 'Balance after payment fees and compensation',
            value: formatUgx(report.platformBalance),
          },
          {
            label: 'Compensation as % of revenue',
            value: percent(report.compensationPercentOfRevenue),
          },
          {
            label: 'Compensation as % of customer spending',
            value: percent(report.compensationPercentOfCustomerSpending),
          },
        ]}
      />
      <InlineAlert>{report.note}</InlineAlert>
    </Stack>
  );
}
