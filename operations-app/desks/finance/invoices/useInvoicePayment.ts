import { formatUgx } from '@vemora/ui';
import { useState } from 'react';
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
  const [latest, setLatest] = useState<{ paid?: string; next?: string }>({});
  const form = useForm({ amount: '', reference: '' }, { once: true, isGivenBack: false });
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
    decision,
    form,
    invoice,
    /** For the list, where the latest payment is told. */
    told: { ...latest, of: decision },
    problem,
    ready: Boolean(amount) && !problem && isLongEnough(reference, LEAST_REFERENCE),
    clear: decision.clear,
    /** @param shown The list in which it stands. */
    open: (next: MerchantInvoice, shown: readonly MerchantInvoice[]) => {
      decision.clear();
      const below = shown[shown.indexOf(next) + 1];
      setLatest({ paid: next.invoiceId, next: below?.invoiceId });
      form.set({ amount: next.outstanding, reference: '' });
      decision.open(next);
    },
  };
}

export type InvoicePayment = ReturnType<typeof useInvoicePayment>;
