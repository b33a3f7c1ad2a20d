import { useQuery } from '@tanstack/react-query';
import { Card, formatUgx, KeyValueList, Section, Stack, ThemedText } from '@vemora/ui';
import type { FinancePosSale } from '../../../api/finance/financeRecords';
import { Lines } from '../../../desk-kit/layout/Lines';
import { joined } from '../../../desk-kit/words';
import { financePosSale } from '../queries';
import { Status } from '../shared/Status';

const passed = (check: boolean): string => (check ? 'Pass' : 'Review');

const itemsOf = ({ order, checks, reservations, refunds }: FinancePosSale) => [
  { label: 'Order status', value: order.state },
  { label: 'Cash only', value: passed(checks.cash_only) },
  { label: 'Zero commission', value: passed(checks.zero_commission) },
  { label: 'Counter collected', value: passed(checks.counter_collected) },
  { label: 'Single sale per request', value: passed(checks.single_sale_for_request) },
  { label: 'Stock reservations', value: reservations.length },
  { label: 'Refunds', value: refunds.length },
];

/** One sale at a merchant's counter, with its checks. */
export const PosAuditSale = ({ id }: { id: string }) => (
  <Status of={useQuery(financePosSale(id))}>
    {(sale) => (
      <Card>
        <Section title={`Sale ${sale.order.order_id}`}>
          <KeyValueList items={itemsOf(sale)} />
          <Records
            title="Payments"
            of={sale.payments.map(({ method, state, amount }) =>
              joined(method, state, formatUgx(amount)),
            )}
          />
          <Records
            title="Ledger entries"
            of={sale.ledger.map(({ entry_type, account_type, debit_or_credit, amount }) =>
              joined(entry_type, account_type, debit_or_credit, formatUgx(amount)),
            )}
          />
        </Section>
      </Card>
    )}
  </Status>
);

const Records = ({ title, of: lines }: { title: string; of: readonly string[] }) => (
  <Stack gap={1}>
    <ThemedText variant="subheading">{title}</ThemedText>
    <Lines variant="bodySmall" of={lines} none="None recorded." />
  </Stack>
);
