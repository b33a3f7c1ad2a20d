import { formatDate, formatUgx, KeyValueList, TextInput, ThemedText } from '@vemora/ui';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import type { InvoicePayment } from './useInvoicePayment';

export const PaymentDialog = ({
  of: { decision, form, invoice, problem, ready },
}: {
  of: InvoicePayment;
}) => (
  <DecisionDialog
    of={decision}
    words={{
      title: 'Record a payment',
      body: "Use this only when the merchant has paid Vemora directly. The merchant's balance rises by the amount you record.",
      confirmLabel: 'Save payment',
    }}
    confirmDisabled={!ready}
    changed="What is owed on this invoice has changed. Cancel and start again from the list."
  >
    {invoice && (
      <KeyValueList
        columns={2}
        items={[
          { label: 'Invoice', value: invoice.invoiceNumber },
          { label: 'Merchant', value: invoice.merchantName ?? 'Merchant' },
          { label: 'Still owed', value: formatUgx(invoice.outstanding) },
          { label: 'Due', value: formatDate(invoice.dueAt) },
        ]}
      />
    )}
    <TextInput
      label="Amount received (UGX)"
      keyboardType="number-pad"
      maxLength={12}
      testID="fin-invoice-amount"
      {...form.field('amount')}
      error={problem}
    />
    <TextInput
      label="Payment reference"
      maxLength={80}
      testID="fin-invoice-reference"
      {...form.field('reference')}
    />
    <ThemedText variant="caption" tone="muted">
      The reference from the bank or mobile-money message, at least 4 characters. The same reference
      cannot be recorded twice.
    </ThemedText>
  </DecisionDialog>
);
