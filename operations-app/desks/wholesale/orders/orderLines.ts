import { formatDate } from '@vemora/ui';
import type { PurchaseOrderDetail } from '../../../api/wholesale/wholesaleOrders';
import { isMissing, joined, lowerCode, percentOf } from '../../../desk-kit/words';
import { amountWords, warehouseWords } from '../wholesaleWords';

const NAMED = 3;

/** The first goods of an order, and how many more there are. */
export const itemWords = (names: readonly string[] | null | undefined): string =>
  joined(
    ...(names ?? []).slice(0, NAMED),
    names && names.length > NAMED && `+${names.length - NAMED} more`,
  );

export const goodsWords = (line: PurchaseOrderDetail['lines'][number]): string =>
  `${line.product_name}: ${line.quantity} x ${amountWords(line.unit_price)} (${lowerCode(line.price_source)})`;

export const deliveryWords = ({
  mode,
  fulfilment_party: party,
  locked_fee,
  quoted_fee,
  fee_payer: payer,
}: PurchaseOrderDetail['delivery']): string =>
  joined(
    `Delivery: ${lowerCode(mode || '-')}`,
    lowerCode(party || '-'),
    `fee ${amountWords(locked_fee ?? quoted_fee)}`,
    payer && `paid by ${lowerCode(payer)}`,
  );

export const pickupWords = ({
  warehouse,
  overdue_flagged_at: overdue,
}: PurchaseOrderDetail['delivery']): string =>
  joined(`Pickup: ${warehouseWords(warehouse)}`, overdue && `OVERDUE since ${formatDate(overdue)}`);

export const moneyWords = ({ order, invoice }: PurchaseOrderDetail): string[] => [
  ...(order
    ? [
        joined(
          `Order ${order.order_number}`,
          `payment ${lowerCode(order.payment?.state ?? 'none')}`,
          `refunds ${order.refunds.length}`,
        ),
      ]
    : []),
  ...(invoice
    ? [
        joined(
          `Invoice ${invoice.invoice_number}`,
          `total ${amountWords(invoice.total)}`,
          `credit notes ${invoice.credit_notes.length}`,
        ),
      ]
    : []),
];

/** What the Ward Manager of one side earns with the order. */
export function shareWords(share: PurchaseOrderDetail['ward_manager_commission'][number]): string {
  const {
    side,
    unallocated,
    reason,
    amount,
    base_after_collection_fee: base,
    rate,
    status,
  } = share;
  const who = side === 'SELLING_WHOLESALER' ? 'seller side' : 'buyer side';
  const paid = unallocated
    ? `not paid (${reason ?? '-'})`
    : joined(
        `${amountWords(amount)} on ${amountWords(base)} at ${isMissing(rate) ? '-' : percentOf(rate)}%`,
        status && lowerCode(status),
      );
  return `Ward Manager share (${who}): ${paid}`;
}

export const historyWords = ({
  at,
  action,
  actor_type,
  note,
}: PurchaseOrderDetail['history'][number]): string =>
  joined(formatDate(at), lowerCode(action), actor_type, note);
