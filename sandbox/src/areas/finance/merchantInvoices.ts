import type {
  InvoiceList,
  MerchantInvoice,
  MerchantInvoices,
} from '../../../../operations-app/api/finance/financeRecords';
import { DAY, timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { MERCHANTS } from '../../data/marketplace';
import { type InvoiceSeed, MERCHANT_INVOICES } from '../../data/merchantInvoices';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';

const DUE_AFTER = 14;

const invoiceFrom = (seed: InvoiceSeed): MerchantInvoice => ({
  invoiceId: `invoice-${seed.number}`,
  invoiceNumber: `MI-${seed.number}`,
  reason: seed.reason,
  orderRef: `VM-${String(seed.order).padStart(4, '0')}`,
  merchantName: MERCHANTS[seed.merchant].name,
  paidAsCompany: seed.company ?? false,
  amount: String(seed.amount),
  outstanding: String(seed.outstanding),
  status: seed.settled ? 'SETTLED' : 'OPEN',
  overdue: !seed.settled && seed.age > DUE_AFTER,
  issuedAt: timeAgo(seed.age * DAY),
  dueAt: timeAgo((seed.age - DUE_AFTER) * DAY),
  settledAt: seed.settled ? timeAgo(seed.settled[0] * DAY) : null,
  settledHow: seed.settled?.[1] ?? null,
});

const LISTS: Record<InvoiceList, (invoice: MerchantInvoice) => boolean> = {
  OPEN: ({ status }) => status === 'OPEN',
  OVERDUE: ({ overdue }) => overdue,
  SETTLED: ({ status }) => status === 'SETTLED',
};

/** What merchants owe after refunds, and what they pay of it. */
export const merchantInvoices: Area = (app) => {
  const invoices = MERCHANT_INVOICES.map(invoiceFrom);
  const references = new Set<string>();

  app.get('/operations/finance/merchant-invoices', (c) => {
    moduleHoldersOnly(c.var.person, 'FINANCE');
    const belongs = LISTS[c.req.query('status') as InvoiceList] ?? refuse(400, 'No such list.');
    return c.json<MerchantInvoices>({
      rows: invoices.filter(belongs),
      counts: {
        OPEN: invoices.filter(LISTS.OPEN).length,
        OVERDUE: invoices.filter(LISTS.OVERDUE).length,
      },
      totalOutstanding: String(
        invoices.reduce((total, { outstanding }) => total + Number(outstanding), 0),
      ),
    });
  });

  app.post('/operations/finance/merchant-invoices/:id/payment', async (c) => {
    moduleHoldersOnly(c.var.person, 'FINANCE');
    const invoice =
      invoices.find(({ invoiceId }) => invoiceId === c.req.param('id')) ??
      refuse(404, 'This invoice does not exist.');
    const { amount = '', reference = '' } = await bodyOf<{ amount: string; reference: string }>(c);
    const left = Number(invoice.outstanding) - Number(amount);
    if (!(Number(amount) > 0) || left < 0) return refuse(400, 'This is more than is owed.');
    if (references.has(reference)) return refuse(409, 'This reference was recorded before.');
    references.add(reference);
    invoice.outstanding = String(left);
    if (left === 0) {
      Object.assign(invoice, {
        status: 'SETTLED',
        overdue: false,
        settledAt: timeAgo(0),
        settledHow: 'PAID_TO_VEMORA',
      });
    }
    return c.json(invoice);
  });
};
