import { Card, Stack, ThemedText } from '@vemora/ui';
import { Lines } from '../../desk-kit/layout/Lines';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useRead } from '../../desk-kit/read/useRead';
import { lowerCode } from '../../desk-kit/words';
import { wholesaleReport } from './queries';
import { amountWords } from './wholesaleWords';

/** What was traded lately, and what it brought in. */
export const TradeReport = () => (
  <DeskRead of={useRead(wholesaleReport)} loading="Loading trade report…">
    {(report) => (
      <Card>
        <Stack gap={1}>
          <ThemedText variant="subheading">{`Last ${report.period_days} days`}</ThemedText>
          <Lines
            of={[
              ...report.purchase_orders.map(
                ({ status, count, goods_total }) =>
                  `${lowerCode(status)}: ${count} · goods ${amountWords(goods_total)}`,
              ),
              `Paid: ${amountWords(report.paid_total)}`,
              `Actual collection fees: ${amountWords(report.actual_collection_fees)}`,
              `Vemora wholesale commission recognised: ${amountWords(report.vemora_wholesale_commission_recognized)}`,
              `Ward Manager shares: ${amountWords(report.ward_manager_commission_net)}`,
            ]}
          />
          <ThemedText variant="bodySmall" tone="muted">
            {report.note}
          </ThemedText>
        </Stack>
      </Card>
    )}
  </DeskRead>
);
