/*
 * Takes orders that staff enter for a caller and then moves them along as time passes. A request
 * is checked in full, made into an order, and put both into the world, where other areas find it,
 * and into a private list of placed orders. There is no timer: a middleware looks at that list
 * whenever a request under /operations passes through it.
 */
import type { ManualOrder } from '../../../../operations-app/api/orders/orders';
import { type Area, bodyOf } from '../../area';
import { MERCHANTS } from '../../data/marketplace';
import { PRODUCTS } from '../../data/products';
import { refuse } from '../../refusal';
import type { Order } from '../../world/orders';
import { customerWith, moveOn, orderPlaced, wardWith } from '../../world/placedOrders';

/** How long everybody takes for their part. */
const STEP_MS = 20_000;
/**
 * The number of orders placed so far is added to this, so they become 1500, 1501 and so on.
 */
const FIRST_NUMBER = 1500;

/** Its price changes while the first order for it is being written. */
const REPRICED = 'product-10';

function itemsOf({ items = [] }: Partial<ManualOrder>) {
  if (!items.length) return refuse(400, 'Say what is ordered.');
  // One unknown product refuses the whole order; no shorter order is placed.
  return items.map(({ merchant_product_id: id, quantity }) => {
    const product = PRODUCTS.find((one) => one.id === id);
    if (!product) return refuse(400, `There is no merchant product ${id}.`);
    return { product, quantity };
  });
}

function demandDelivery({ checkout }: Partial<ManualOrder>, items: ReturnType<typeof itemsOf>) {
  if (!wardWith(checkout?.deliveryWardId ?? '')) refuse(400, 'Choose the delivery area.');
  // Each merchant among the items needs a fee of its own. "5000" and "5000.50" pass, while a
  // missing fee, "-5" and "5,000" are refused.
  for (const { merchantId } of items.map(({ product }) => product)) {
    const fee = checkout?.deliveryFeesByMerchant?.[merchantId] ?? '';
    if (!/^\d+(\.\d+)?$/.test(fee)) {
      refuse(400, `Give the delivery fee of ${MERCHANTS[merchantId].name} (${merchantId}).`);
    }
  }
}

/** Orders that staff place for customers who call. The people whom they need then do their part. */
export const manualOrders: Area = (app, world) => {
  const placed: Order[] = [];
  const oldPrices = new Set([REPRICED]);

  app.use('/operations/*', async (_, next) => {
    for (const order of placed) {
      // An order moves at most one step per request, however long it has waited. After a minute
      // without requests it is one step further, not three.
      if (Date.now() - Date.parse(order.order.state_entered_at) >= STEP_MS) moveOn(order);
    }
    await next();
  });

  app.post('/operations/orders/manual', async (c) => {
    const sent = await bodyOf<ManualOrder>(c);
    const { customerPhone: phone = '', wardId, checkout } = sent;
    if (!/^\+256\d{9}$/.test(phone)) {
      return refuse(400, 'Enter the phone number with its country code: +2567…');
    }
    // A known customer has an area already, so it is demanded only for a new phone number.
    if (!customerWith(phone) && !wardWith(wardId ?? '')) {
      return refuse(400, 'This customer is new. Choose their area.');
    }
    const items = itemsOf(sent);
    const delivery = checkout?.fulfillmentType === 'DELIVERY';
    if (delivery) demandDelivery(sent, items);
    // Set.delete answers true only while the id is still in the set, so this finds the product and
    // uses up its price change in one go. The first order with it gets a 409 and the next attempt
    // goes through. It has to follow the other checks, or an invalid order would use up the
    // change.
    const repriced = items.find(({ product }) => oldPrices.delete(product.id));
    if (repriced) {
      const { id } = repriced.product;
      return refuse(409, `The price changed for merchant product ${id} since the order was begun.`);
    }
    const order = orderPlaced(FIRST_NUMBER + placed.length, {
      phone,
      wardId: delivery ? checkout.deliveryWardId : wardId,
      items,
      delivery,
      by: c.var.person.name,
    });
    // Both lists hold the same object, so a step made by the middleware is what the rest of the
    // world sees.
    placed.push(order);
    world.orders.unshift(order);
    return c.json({ order_id: order.order.order_id });
  });
};
