/*
 * Turns an order that a worker takes by phone into a full order record, then plays the other
 * parties to it. orderPlaced looks up the customer and the ward, splits the items into one line
 * per merchant and leaves the payment open. moveOn takes that same object one step further at each
 * call, changing it in place, along JOURNEY for a delivery or COLLECTED for a pickup.
 */
import { CUSTOMERS, MERCHANTS, type MerchantId } from '../data/marketplace';
import { CITIES, type CityId, wardsOf } from '../data/places';
import type { Product } from '../data/products';
import { masked } from '../masked';
import { orderIdOf } from '../orderIdOf';
import { JOURNEY, type Order } from './orders';

export interface PlacedOrder {
  phone: string;
  /** Where the order goes, or the customer lives. */
  wardId?: string;
  items: { product: Product; quantity: number }[];
  delivery: boolean;
  /** The worker who placed it. */
  by: string;
}

/**
 * Compares the number character by character, so the same number written another way finds nobody.
 * The result is the pair of id and customer, or undefined.
 */
export const customerWith = (phone: string) =>
  Object.entries(CUSTOMERS).find(([, customer]) => customer.phone === phone);

export const wardWith = (id: string) =>
  (Object.keys(CITIES) as CityId[]).flatMap(wardsOf).find((ward) => ward.id === id);

function lineOf(merchantId: MerchantId, items: PlacedOrder['items'], id: string) {
  const goods = items.map(({ product, quantity }) => ({
    id: product.id,
    name: product.name,
    quantity,
  }));
  const subtotal = items.reduce((sum, { product, quantity }) => sum + product.price * quantity, 0);
  // The presence of the key decides, not its value. All of a merchant's goods go into either
  // food_items or retail_items, and the other list stays empty.
  const food = 'food' in MERCHANTS[merchantId];
  return {
    order_line_id: id,
    merchant: { id: merchantId, name: MERCHANTS[merchantId].name },
    line_subtotal: String(subtotal),
    line_state: 'NEW',
    retail_items: food ? [] : goods,
    food_items: food ? goods.map((item) => ({ ...item, choices: [] })) : [],
    estimated_ready_at: null,
    ready_at: null,
    parcel: null,
    refunds: [],
  };
}

/** A new order, for which the customer still has to pay. */
export function orderPlaced(number: number, placed: PlacedOrder): Order {
  const { phone, wardId = '', items, delivery, by } = placed;
  const at = new Date().toISOString();
  // An unknown phone number gives a one-element array, which leaves customer undefined; the
  // fallbacks below rely on that.
  const [customerId, customer] = customerWith(phone) ?? [`customer-${number}`];
  const ward = wardWith(wardId);
  // A Set keeps the order of first appearance, so the merchant of the first item gets the line
  // ending in -1.
  const merchants = [...new Set(items.map(({ product }) => product.merchantId))];
  // The ward decides the city, then the customer's own city, and Kampala serves when neither is
  // known.
  const cityId = ward?.cityId ?? customer?.city ?? 'kampala';
  const lines = merchants.map((merchantId, index) =>
    lineOf(
      merchantId,
      items.filter(({ product }) => product.merchantId === merchantId),
      `line-${number}-${index + 1}`,
    ),
  );
  return {
    cityId,
    formerRiders: [],
    order: {
      order_id: orderIdOf(number),
      order_number: `VM-${number}`,
      commerce_model: customer && 'business' in customer ? 'B2B' : 'B2C',
      origin_channel: 'OPERATIONS',
      state: 'NEW',
      fulfillment_type: delivery ? 'DELIVERY' : 'PICKUP',
      created_at: at,
      state_entered_at: at,
    },
    customer: {
      id: customerId,
      display_name: customer?.name ?? `New customer ${masked(phone)}`,
      business_buyer: Boolean(customer && 'business' in customer),
      delivery_ward: ward?.name ?? customer?.ward ?? null,
      city: CITIES[cityId].name,
    },
    lines,
    flags: [],
    payments: [
      {
        payment_intent_id: `payment-${number}-0`,
        amount: String(lines.reduce((sum, { line_subtotal }) => sum + Number(line_subtotal), 0)),
        provider: 'MTN_MOMO',
        state: 'PROVIDER_REQUEST_SENT',
        created_at: at,
      },
    ],
    support_cases: [],
    timeline: [{ at, event: 'Order placed', actor: by, detail: 'For a customer on the phone' }],
  };
}

const READY = JOURNEY.findIndex(([state]) => state === 'READY');
/**
 * Shares the steps up to and including READY with a delivery, then ends with the customer fetching
 * the goods.
 */
const COLLECTED: typeof JOURNEY = [
  ...JOURNEY.slice(0, READY + 1),
  ['READY_FOR_PICKUP', 'Ready for pickup', 'Merchant'],
  ['CUSTOMER_COLLECTED', 'Collected', 'Customer'],
  ['COMPLETE', 'Completed', 'Vemora'],
];

/**
 * Does what the customer, the merchant or the delivery partner does next. Nobody but Dispatch gives a parcel
 * to a delivery partner, and an order off its journey waits for staff.
 */
export function moveOn(order: Order): void {
  const { order: record, lines, payments, timeline } = order;
  const delivery = record.fulfillment_type === 'DELIVERY';
  const journey = delivery ? JOURNEY : COLLECTED;
  const place = journey.findIndex(([state]) => state === record.state);
  // Both a state that is not on the journey and the last step of it end up with an empty array
  // here, so the check below returns before anything has changed.
  const [state, event, actor] = (place >= 0 && journey[place + 1]) || [];
  if (!state || !event || record.state === 'AWAITING_RIDER_ASSIGNMENT') return;
  const at = new Date().toISOString();
  // The first move thus also counts as the customer having paid.
  for (const payment of payments) payment.state = 'PAID';
  for (const [index, line] of lines.entries()) {
    line.line_state = state;
    if (state === 'READY') line.ready_at = at;
    if (state === 'AWAITING_RIDER_ASSIGNMENT') {
      // Drops the prefix and leading zeros: an id of order-0042 gives group-42-1 for the first
      // line.
      const fulfillment_group_id = `${record.order_id.replace(/^order-0*/, 'group-')}-${index + 1}`;
      line.parcel = { fulfillment_group_id, state, state_entered_at: at };
    } else if (line.parcel) {
      // Merges into the parcel, so it keeps the group id it was given when it began to wait for a
      // rider.
      Object.assign(line.parcel, { state, state_entered_at: at });
    }
  }
  Object.assign(record, { state, state_entered_at: at });
  timeline.unshift({ at, event, actor });
}
