import { formatUgx } from '@vemora/ui';
import { recordMerchantInvoicePayment } from '../../../api/finance/finance';
import type { InvoiceList, MerchantInvoice } from '../../../api/finance/financeRecords';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { useForm } from '../../../desk-kit/form/useForm';
import { isLongEnough } from '../../../desk-kit/typedValues';
import { merchantInvoices } from '../queries';
import { unconfirmed } from '../shared/failureWords';
import { amountProblem } from './paymentRules';

const LEAST_REFERENCE = 4;

/** Records what a merchant has paid to the platform directly, on an invoice of the shown list. */
export function useInvoicePayment(list: InvoiceList) {
  const form = useForm({ amount: '', reference: '' }, { once: true });
  const amount = form.read('amount') ?? '';
  const reference = form.read('reference') ?? '';
  const decision = useDecision({
    form,
    read: merchantInvoices(list),
    // More may have been recovered meanwhile, or this very payment recorded.
    see: ({ rows }, { invoiceId }: MerchantInvoice) =>
      rows
        .filter((row) => row.invoiceId === invoiceId)
        .map(({ outstanding }) => ({ outstanding }))[0],
    send: ({ choice }, { still }) =>
      recordMerchantInvoicePayment(choice.invoiceId, { amount, reference }, still),
    done: (_, { choice }) =>
      `Payment of ${formatUgx(amount)} recorded for ${choice.invoiceNumber || 'the invoice'} (reference ${reference}).`,
    failed: unconfirmed('Recording the payment'),
    closes: 'succeeded',
    refresh: ['finance-merchant-invoices'],
    of: ({ choice }) => ({ id: choice.invoiceId, name: choice.invoiceNumber }),
  });
  const invoice = decision.opened?.choice;
  const problem = invoice && amountProblem(amount, invoice.outstanding);
  return {
    decision: {
      ...decision,
      // Whoever cancels gives up what they typed.
      close: () => {
        form.reset();
        decision.close();
      },
    },
    form,
    invoice,
    problem,
    ready: Boolean(amount) && !problem && isLongEnough(reference, LEAST_REFERENCE),
    open: (paid: MerchantInvoice) => {
      decision.clear();
      form.fill({ amount: paid.outstanding });
      decision.open(paid);
    },
  };
}

export type InvoicePayment = ReturnType<typeof useInvoicePayment>;
