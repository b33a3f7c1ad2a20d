import { formatDateTime } from '@vemora/ui';
import type { SupportCaseContext } from '../../../api/support/support';
import { joined } from '../../../desk-kit/words';

type Order = NonNullable<SupportCaseContext['order']>;

const orNone = (value: string | null | undefined): string => value || '-';

const lineWords = ({ merchant, items, line_state, fulfilment }: Order['lines'][number]): string =>
  joined(
    `${merchant}: ${items.map(({ quantity, name }) => `${quantity} × ${name}`).join(', ')}`,
    line_state,
    fulfilment && `${fulfilment.type} ${fulfilment.state}`,
  );

const paymentWords = (payment: Order['payments'][number]): string =>
  joined(
    `Payment: ${payment.state}`,
    `${payment.amount} ${payment.currency}`,
    payment.provider || payment.method,
    `payer ${orNone(payment.payer)}`,
    `ref ${orNone(payment.reference)}`,
  );

const orderLines = (order: Order): string[] => [
  `Order ${order.order_id}: ${order.state} (${order.fulfillment_type})`,
  ...order.lines.map(lineWords),
  ...order.payments.map(paymentWords),
  ...order.refunds.map(({ refund_id, status, amount, reason_code }) =>
    joined(`Refund ${refund_id}: ${status}`, amount, reason_code),
  ),
  ...order.events.map(({ at, type }) => joined(formatDateTime(at), type)),
  ...order.order_chat.map(({ from, text }) => `Order chat · ${from}: ${text}`),
  ...order.merchant_messages.map(({ sender, body }) => `Merchant chat · ${sender}: ${body}`),
];

/** Everything that an agent may know of the customer and the order, a line each. */
export const contextLines = ({ customer, order, never_exposed }: SupportCaseContext): string[] => [
  joined(
    `Customer: ${customer.name}`,
    `phone ${orNone(customer.phone)}`,
    `email ${orNone(customer.email)}`,
  ),
  ...(order ? orderLines(order) : ['No order is linked to this case.']),
  `Never shown here: ${never_exposed.join(', ')}.`,
];
