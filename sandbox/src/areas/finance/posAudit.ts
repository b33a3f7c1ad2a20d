import type {
  FinancePos,
  FinancePosSale,
} from '../../../../operations-app/api/finance/financeRecords';
import type { Area } from '../../area';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';
import { postingsOf } from '../../world/ledger';

/** A sale's request is known by its order's number. */
const requestOf = (orderId: string) => orderId.replace(/^order-0*/, 'request-');

/** The sales at the merchants' own tills. */
export const posAudit: Area = (app, { orders }) => {
  const sales = () => orders.filter(({ order }) => order.origin_channel === 'POS');

  app.get('/operations/finance/pos', (c) => {
    moduleHoldersOnly(c.var.person, 'FINANCE');
    const [sale] = sales();
    return c.json<FinancePos>({
      unfinished_sales: [
        { attempt_id: 'attempt-31', merchant_id: 'merchant-2', phase: 'STOCK_RESERVED' },
        { attempt_id: 'attempt-30', merchant_id: 'merchant-5', client_request_id: 'request-1052' },
      ],
      offline_exceptions: [
        { exception_id: 'offline-7', merchant_id: 'merchant-4', status: 'PRICE_CHANGED' },
      ],
      cash_differences: [
        { session_id: 'till-session-12', merchant_id: 'merchant-1', status: 'SHORT_2000' },
      ],
      refunds_waiting: sale
        ? [
            {
              pos_refund_id: 'pos-refund-3',
              merchant_id: sale.lines[0]?.merchant.id ?? '',
              status: 'WAITING',
              order_id: sale.order.order_id,
            },
          ]
        : [],
      zero_commission_check: { ok: true, violations: [] },
    });
  });

  app.get('/operations/finance/pos/sales/:id', (c) => {
    moduleHoldersOnly(c.var.person, 'FINANCE');
    const id = c.req.param('id');
    const sale =
      sales().find(({ order }) => [order.order_id, requestOf(order.order_id)].includes(id)) ??
      refuse(404, 'This sale does not exist.');
    return c.json<FinancePosSale>({
      order: sale.order,
      checks: {
        cash_only: sale.payments.every(({ provider }) => provider === 'CASH'),
        zero_commission: true,
        counter_collected: sale.order.fulfillment_type === 'PICKUP',
        single_sale_for_request: true,
      },
      reservations: sale.lines,
      refunds: sale.lines.flatMap(({ refunds }) => refunds),
      payments: sale.payments.map(({ provider, state, amount }) => ({
        method: provider ?? 'CASH',
        state,
        amount,
      })),
      ledger: postingsOf(sale).map(({ entry_type, account_type, side, amount }) => ({
        entry_type,
        account_type,
        debit_or_credit: side,
        amount,
      })),
    });
  });
};
