import { formatDateTime, formatNumber, formatUgx, ThemedText } from '@vemora/ui';
import type { CustomerGrowthDesk } from '../../api/customerGrowth/customerGrowth';
import { Figures } from '../../desk-kit/layout/Figures';
import { orDash } from '../../desk-kit/words';

/** All wards together. */
export const GrowthFigures = ({ of: { asOf, period, totals } }: { of: CustomerGrowthDesk }) => (
  <>
    <ThemedText variant="caption" tone="muted">
      {`Updated ${formatDateTime(asOf)} · period from ${formatDateTime(period.from)}`}
    </ThemedText>
    <Figures
      minColumnWidth={140}
      of={[
        { label: 'Wards', value: formatNumber(totals.wards) },
        { label: 'Customers', value: formatNumber(totals.customers) },
        { label: 'New customers', value: formatNumber(totals.newCustomers) },
        { label: 'Customers who ordered', value: formatNumber(totals.orderingCustomers) },
        { label: 'Orders', value: formatNumber(totals.orders) },
        { label: 'Customer spending', value: formatUgx(totals.spending) },
      ]}
    />
    <ThemedText variant="bodySmall" tone="muted">
      {`Average per ward: ${orDash(totals.averageNewCustomersPerWard)} new customers, ${orDash(totals.averageOrderingCustomersPerWard)} customers who ordered.`}
    </ThemedText>
  </>
);
