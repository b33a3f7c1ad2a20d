import { InlineAlert, Stack, ThemedText } from '@vemora/ui';
import type { OrderReport } from '../../../api/finance/itemReconciliation';
import { spacedCode } from '../../../desk-kit/words';
import { Entry } from './Entry';
import { LineRow } from './LineRow';
import { Page } from './Page';
import { recorded } from './reportWords';

/** How the money of one order went to its lines and items. */
export const OrderView = ({ report }: { report: OrderReport }) => (
  <Stack gap={4}>
    <ThemedText variant="heading">{`Order ${report.orderNumber ?? report.orderId}`}</ThemedText>
    {report.hasUnassigned && (
      <InlineAlert tone="warning">
        Unattributed amounts remain in the original totals. They are not zero or silently assigned.
      </InlineAlert>
    )}
    <Page title="Journal totals by currency" of={report.totals}>
      {({ currency, debit, credit, difference, unassigned }) => (
        <ThemedText variant="bodySmall">
          {`${currency} · debit ${debit} · credit ${credit} · difference ${difference} · unattributed ${unassigned}`}
        </ThemedText>
      )}
    </Page>
    <Page title="Payment receipts and collection fees" of={report.payments}>
      {({ currency, ...payment }) => (
        <Entry
          title={`Payment ${payment.paymentId} · ${payment.status} · ${recorded(payment.amount, currency)} · received ${recorded(payment.received, currency)}`}
          lines={[
            `Collection fee ${spacedCode(payment.collectionFeeStatus)} · confirmed ${recorded(payment.confirmedCollectionFee, currency)} · posted ${recorded(payment.postedCollectionFee, currency)}`,
          ]}
          issues={payment.issues}
        />
      )}
    </Page>
    <Page title="Refund provider charges" of={report.refundProviderFees}>
      {({ currency, ...charge }) => (
        <Entry
          title={`Refund ${charge.refundId} · payout ${charge.payoutId} · ${charge.status}`}
          lines={[
            `Provider reported ${recorded(charge.providerReportedFee, currency)} · posted ${recorded(charge.postedFee, currency)}`,
          ]}
          issues={charge.issues}
        />
      )}
    </Page>
    <Page title="Order lines" of={report.lines}>
      {(line) => <LineRow line={line} />}
    </Page>
  </Stack>
);
