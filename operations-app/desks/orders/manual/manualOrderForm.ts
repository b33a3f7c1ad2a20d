import type { ManualOrder } from '../../../api/orders/orders';
import { ApiError } from '../../../core/client';
import type { Fields } from '../../../desk-kit/form/fields';
import { amountText, count, phoneNumber } from '../../../desk-kit/form/kinds';

export const NEW_ITEM = { productId: '', quantity: '1' };
export const NEW_FEE = { merchantId: '', fee: '' };

export const NEW_ORDER = {
  phone: '',
  /** Where a new customer lives. */
  cityId: '',
  wardId: '',
  fulfilment: 'PICKUP' as ManualOrder['checkout']['fulfillmentType'],
  deliveryCityId: '',
  deliveryWardId: '',
  items: [NEW_ITEM],
  fees: [NEW_FEE],
};

export const ORDER_KINDS = {
  phone: phoneNumber,
  items: { quantity: count },
  fees: { fee: amountText },
};

type OrderFields = Fields<typeof NEW_ORDER, typeof ORDER_KINDS>;

/** There is somebody to order for, and something to order. Fees count only where they show. */
export const isOrder = ({ values, rows }: OrderFields): boolean =>
  values.phone.trim() !== '' &&
  values.items.some(({ productId }) => productId.trim() !== '') &&
  rows('items').every(({ readable }) => readable) &&
  (values.fulfilment === 'PICKUP' || rows('fees').every(({ readable }) => readable));

const deliveryOf = ({ read, rows }: OrderFields) => ({
  deliveryWardId: read('deliveryWardId'),
  deliveryFeesByMerchant: Object.fromEntries(
    rows('fees').flatMap((row) => {
      const merchantId = row.toSend('merchantId');
      const fee = row.toSend('fee');
      return merchantId && fee ? [[merchantId, fee]] : [];
    }),
  ),
});

/** What is typed for a delivery is kept, but not sent, while the customer collects the order. */
export const manualOrder = (form: OrderFields): ManualOrder => ({
  customerPhone: form.toSend('phone', ''),
  wardId: form.toSend('wardId'),
  items: form.rows('items').flatMap((row) => {
    const productId = row.toSend('productId');
    return productId
      ? [{ merchant_product_id: productId, quantity: row.toSend('quantity', 1) }]
      : [];
  }),
  checkout: {
    fulfillmentType: form.values.fulfilment,
    ...(form.values.fulfilment === 'DELIVERY' && deliveryOf(form)),
  },
});

/** The product whose price changed since the order was begun. Only the refusal's text names it. */
export const repricedProduct = (error: unknown): string | undefined =>
  error instanceof ApiError && error.status === 409
    ? /merchant product (\S+) since/.exec(error.message)?.[1]
    : undefined;
