import { Grid, Stack } from '@vemora/ui';
import type { AdFinance } from '../../../api/advertising/advertising';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { LinesCard } from '../LinesCard';
import { adFinance } from '../queries';
import { CreditForm } from './CreditForm';
import { Reconciliation } from './Reconciliation';
import { RefundForm } from './RefundForm';

/** How the advertising business stands in money, and the two corrections that it needs. */
export function Money() {
  const finance = useRead(adFinance);
  return (
    <Stack>
      <DeskRead
        of={finance}
        compact
        errorTitle="Could not load the advertising money."
        skeletonRows={8}
      >
        {(answer) => <FinanceCards of={answer} />}
      </DeskRead>
      <Reconciliation />
      <CreditForm />
      <RefundForm />
    </Stack>
  );
}

const FinanceCards = ({ of: finance }: { of: AdFinance }) => {
  const { revenue, liabilities, expenses, netContribution, separation } = finance;
  return (
    <Grid minColumnWidth={320} maxColumns={2}>
      <LinesCard
        title="Advertising revenue"
        lines={[
          `Gross: ${revenue.grossText}`,
          `Reversed: ${revenue.reversals}`,
          `Net: ${revenue.netText}`,
          { remark: revenue.note },
        ]}
      />
      <LinesCard
        title="What advertisers have not spent yet"
        lines={[
          `Collected: ${liabilities.depositsCollectedText}`,
          `In advertiser balances: ${liabilities.walletBalancesText}`,
          `Held for live campaigns: ${liabilities.reservedForCampaigns}`,
          { remark: liabilities.note },
        ]}
      />
      <LinesCard
        title="Payment-processing cost"
        lines={[
          `${expenses.paymentProcessingPercent}% - ${expenses.paymentProcessingCostText}`,
          { remark: expenses.note },
          `Net advertising contribution: ${netContribution}`,
        ]}
      />
      <LinesCard
        title="Kept separate"
        lines={[
          { remark: separation.transactionCommission },
          { remark: separation.supplierSubscriptions },
        ]}
      />
    </Grid>
  );
};
