/*
 * Builds the orders of the sandbox from short seeds. `createOrders` sends each seed through
 * `orderFrom`, which puts together its lines, payments and timeline. Whether goods are ready, a
 * parcel exists or a rider is at work follows from `progressOf`, the place of the state in
 * `JOURNEY`. Times come from the pair `ago`: the minutes since the order was placed and since it
 * entered its state. Ids are made from the order number, so no two seeds may share one.
 */
import type {
  OrderLine,
  OrderWorkspace,
  Parcel,
} from '../../../operations-app/api/orders/orderWorkspace';
import { timeAgo } from '../ago';
import {
  CUSTOMERS,
  DELIVERY_PARTNERS,
  type DeliveryPartnerId,
  MERCHANTS,
  type MerchantId,
} from '../data/marketplace';
import { ORDERS, ORDINARY_ORDERS, type OrderSeed } from '../data/orders';
import { CITIES, type CityId } from '../data/places';
import { REFUNDS } from '../data/refunds';
import { orderIdOf } from '../orderIdOf';
import { refundIdOf } from '../refundIdOf';
import { refuse } from '../refusal';
import type { Person } from './people';

/** An order with everything that the desks show of it. Every desk reads and changes this one record. */
export type Order = Omit<
  OrderWorkspace,
  'generated_at' | 'timeline_capped_at' | 'lines' | 'customer'
> & {
  /**
   * Compared with the area of a worker by `inAreaOf`.
   */
  cityId: CityId;
  /** The ids of the delivery partners who were taken off it. */
  formerRiders: string[];
  customer: OrderWorkspace['customer'] & { id: string };
  lines: (OrderLine & { merchant: { id: MerchantId; name: string } })[];
};

export const orderIn = ({ orders }: { orders: Order[] }, id: string): Order =>
  orders.find(({ order }) => order.order_id === id) ?? refuse(404, 'This order does not exist.');

/** Whether an order belongs to the area that a worker looks after. */
export const inAreaOf =
  ({ profile: { scope } }: Person) =>
  ({ cityId }: { cityId: string }): boolean =>
    !scope?.cityId || scope.cityId === cityId;

/** The states of a delivered order in their order, with what is written into its record. */
export const JOURNEY: [state: string, event: string, actor: string][] = [
  ['NEW', 'Order placed', 'Customer'],
  ['MERCHANT_NOTIFIED', 'Merchant notified', 'Vemora'],
  ['MERCHANT_ACCEPTED', 'Accepted by the merchant', 'Merchant'],
  ['PREPARING', 'Packing started', 'Merchant'],
  ['READY', 'Packed', 'Merchant'],
  ['AWAITING_RIDER_ASSIGNMENT', 'Offered to delivery partners', 'Vemora'],
  ['RIDER_ASSIGNED', 'Delivery partner assigned', 'Vemora'],
  ['PICKED_UP', 'Picked up', 'Delivery partner'],
  ['OUT_FOR_DELIVERY', 'On the way to the customer', 'Delivery partner'],
  ['MARKED_DELIVERED', 'Marked delivered', 'Delivery partner'],
  ['CUSTOMER_CONFIRMED', 'Confirmed with the delivery PIN', 'Customer'],
  ['COMPLETE', 'Completed', 'Vemora'],
];
/**
 * Gives -1 for a state that is not on the journey itself; `progressOf` and `timelineOf` both rely
 * on that.
 */
const reached = (state: string) => JOURNEY.findIndex(([passed]) => passed === state);

/** How far orders came that are no longer, or not only, on the journey. */
const CAME_TO: Record<string, string> = {
  MERCHANT_REJECTED: 'MERCHANT_NOTIFIED',
  ITEM_UNAVAILABLE: 'PREPARING',
  SUBSTITUTION_OFFERED: 'PREPARING',
  CUSTOMER_CANCELLED: 'MERCHANT_NOTIFIED',
  CANCELLED: 'MERCHANT_ACCEPTED',
  READY_FOR_PICKUP: 'READY',
  CUSTOMER_COLLECTED: 'READY',
  DELIVERY_FAILED: 'OUT_FOR_DELIVERY',
  REDELIVERY_SCHEDULED: 'OUT_FOR_DELIVERY',
  RETURNED_TO_MERCHANT: 'OUT_FOR_DELIVERY',
  CUSTOMER_CONFIRMATION_PENDING: 'MARKED_DELIVERED',
  SETTLEMENT_ELIGIBLE: 'CUSTOMER_CONFIRMED',
};

/** The place in the journey that an order has come to; all that is over went through to the end. */
const progressOf = (state: string): number => {
  // ITEM_UNAVAILABLE counts as PREPARING, place 3. A state that neither table knows, such as
  // RESOLVED_RELEASE, counts as CUSTOMER_CONFIRMED, place 10, so a new state that stops earlier
  // must be added to `CAME_TO`.
  const place = reached(CAME_TO[state] ?? state);
  return place < 0 ? reached('CUSTOMER_CONFIRMED') : place;
};

/**
 * 'ITEM_UNAVAILABLE' becomes 'Item unavailable'.
 */
export const inWords = (code: string) =>
  code.charAt(0) + code.slice(1).toLowerCase().replaceAll('_', ' ');

const PICKUP_STATES = ['READY_FOR_PICKUP', 'CUSTOMER_COLLECTED'];
/**
 * Sales at the till count as collected whatever their state, so they never get a parcel.
 */
const isCollected = ({ state, till }: OrderSeed) => till || PICKUP_STATES.includes(state);

/**
 * Spreads the steps evenly between placing the order and entering its state, newest first. For
 * READY with `ago` [100, 20] there are five steps and a pause of 80 / 4 = 20, which puts them 100,
 * 80, 60, 40 and 20 minutes back.
 */
function timelineOf({ state, ago: [placed, inState] }: OrderSeed): Order['timeline'] {
  const passed = JOURNEY.slice(0, progressOf(state) + 1);
  // A state off the journey gets a last step of its own: CANCELLED shows the three steps up to the
  // acceptance and then 'Cancelled'. `slice` has made a new array, so `JOURNEY` does not grow.
  if (reached(state) < 0) passed.push([state, inWords(state), 'Vemora']);
  // An order in NEW has a single step; without the minimum of 1 the division by zero would leave
  // it with no valid time.
  const pause = (placed - inState) / Math.max(1, passed.length - 1);
  return passed
    .map(([, event, actor], index) => ({ at: timeAgo(placed - index * pause), event, actor }))
    .reverse();
}

export function carriedBy(riderId: DeliveryPartnerId): NonNullable<Parcel['rider']> {
  const { name, location, positionMinutesAgo } = DELIVERY_PARTNERS[riderId];
  return {
    id: riderId,
    name,
    location_state: location,
    location_updated_at: timeAgo(positionMinutesAgo),
  };
}

/**
 * Makes the part of an order that one merchant supplies. `index` is the merchant's place in the
 * seed; it picks the rider from the same place in `riders` and ends the ids, as in `line-0007-1`
 * for the first line of order 7.
 */
function lineOf(seed: OrderSeed, merchantId: MerchantId, index: number): Order['lines'][number] {
  const { number, state, ago, riders = [] } = seed;
  const refund = REFUNDS[number];
  const { name, sells, ...merchant } = MERCHANTS[merchantId];
  // Varies from 1 to 3 with the order number and applies only to the first item. Order 7 has 2 of
  // it: at prices of 4000 and 1500 the subtotal is 2 × 4000 + 1500 = 9500.
  const quantity = 1 + (number % 3);
  const goods = Object.entries(sells).map(([item, price], place) => ({
    id: `item-${number}-${index}-${place}`,
    name: item,
    quantity: place === 0 ? quantity : 1,
    price,
  }));
  const subtotal = goods.reduce((sum, item) => sum + item.price * item.quantity, 0);
  // The price is needed for the subtotal above and is left out of the items that the desks get.
  const items = goods.map(({ price, ...item }) => item);
  // Having the key is enough, whatever its value.
  const food = 'food' in merchant;
  const isReady = progressOf(state) >= reached('READY');
  const rider = riders[index];
  // A parcel begins when delivery partners are first asked, not when a rider is found, so it can
  // exist without a rider.
  const hasParcel = !isCollected(seed) && progressOf(state) >= reached('AWAITING_RIDER_ASSIGNMENT');
  return {
    order_line_id: `line-${String(number).padStart(4, '0')}-${index + 1}`,
    merchant: { id: merchantId, name },
    line_subtotal: String(subtotal),
    line_state: state,
    retail_items: food ? [] : items,
    food_items: food
      ? items.map((item, place) => ({ ...item, choices: place === 0 ? ['Extra chilli'] : [] }))
      : [],
    estimated_ready_at: food ? timeAgo(ago[0] - 20) : null,
    ready_at: food && isReady ? timeAgo(ago[1]) : null,
    parcel: hasParcel
      ? {
          fulfillment_group_id: `group-${number}-${index + 1}`,
          state,
          state_entered_at: timeAgo(ago[1]),
          rider: rider && carriedBy(rider),
        }
      : null,
    refunds:
      refund && index === 0
        ? [
            {
              refund_id: refundIdOf(number),
              amount: String(refund.amount ?? subtotal),
              status: refund.status ?? 'REQUESTED',
              reason_code: refund.reason,
              created_at: timeAgo(ago[1] - 1),
            },
          ]
        : [],
  };
}

/**
 * `place` both ends the payment id and sets the time: attempt 1 is made one minute after the order
 * was placed. Each attempt is for the whole total.
 */
function paymentsOf(seed: OrderSeed, total: number): Order['payments'] {
  const { number, ago, till, payment } = seed;
  const mobileMoney = number % 2 ? 'MTN_MOMO' : 'AIRTEL_MONEY';
  const attempt = (place: number, state: string) => ({
    payment_intent_id: `payment-${number}-${place}`,
    amount: String(total),
    provider: till ? 'CASH' : payment === 'CARD' ? 'CARD' : mobileMoney,
    state,
    created_at: timeAgo(ago[0] - place),
  });
  // Neither attempt is PAID here, so `postingsOf` in the ledger finds no payment to post for such
  // an order.
  if (payment === 'UNKNOWN') return [attempt(0, 'UNKNOWN'), attempt(1, 'PROVIDER_REQUEST_SENT')];
  if (payment === 'TWICE') return [attempt(0, 'PAID'), attempt(1, 'PAID')];
  if (payment === 'FAILED_FIRST') return [attempt(0, 'FAILED'), attempt(1, 'PAID')];
  return [attempt(0, 'PAID')];
}

function orderFrom(seed: OrderSeed): Order {
  const { number, state, ago, merchants, flags = [] } = seed;
  const { name, city, ward, phone, ...customer } = CUSTOMERS[seed.customer];
  const business = 'business' in customer;
  const lines = merchants.map((merchant, index) => lineOf(seed, merchant, index));
  // The total is the sum of the line subtotals and nothing else; the lines must therefore be built
  // before the payments.
  const total = lines.reduce((sum, { line_subtotal }) => sum + Number(line_subtotal), 0);
  return {
    cityId: city,
    formerRiders: [...(seed.formerRiders ?? [])],
    order: {
      order_id: orderIdOf(number),
      order_number: `VM-${String(number).padStart(4, '0')}`,
      commerce_model: business ? 'B2B' : 'B2C',
      origin_channel: seed.till ? 'POS' : 'APP',
      state,
      fulfillment_type: isCollected(seed) ? 'PICKUP' : 'DELIVERY',
      created_at: timeAgo(ago[0]),
      state_entered_at: timeAgo(ago[1]),
    },
    customer: {
      id: seed.customer,
      display_name: name,
      business_buyer: business,
      delivery_ward: seed.till ? null : ward,
      city: CITIES[city].name,
    },
    lines,
    flags: flags.map((reason, index) => ({
      flag_id: `flag-${number}-${index + 1}`,
      reason,
      status: 'OPEN',
      created_at: timeAgo(ago[1] / 2),
    })),
    payments: paymentsOf(seed, total),
    support_cases: [],
    timeline: timelineOf(seed),
  };
}

/** Customers, merchants and delivery partners of the city take turns. */
const ordinaryOrders = (): OrderSeed[] =>
  ORDINARY_ORDERS.flatMap(({ city, from, orders }) => {
    // Gives a list of one id, or an empty one when the city has nobody. With three people, index 4
    // takes the second, since 4 % 3 = 1.
    const inTurn = <Id extends string>(people: Record<Id, { city: CityId }>, index: number) => {
      const ids = (Object.keys(people) as Id[]).filter((id) => people[id].city === city);
      return ids.slice(index % ids.length).slice(0, 1);
    };
    // Without a customer in the city the order is left out, because the empty list yields nothing.
    // Numbers run on from `from`: a group starting at 200 gives its third order 202, so groups
    // must lie far enough apart. Riders are named only once the state has reached RIDER_ASSIGNED.
    return orders.flatMap(([state, placed, inState], index) =>
      inTurn(CUSTOMERS, index).map((customer) => ({
        number: from + index,
        state,
        customer,
        merchants: inTurn(MERCHANTS, index + 1),
        ago: [placed, inState] as [number, number],
        riders:
          progressOf(state) >= reached('RIDER_ASSIGNED') ? inTurn(DELIVERY_PARTNERS, index) : [],
      })),
    );
  });

/** All orders as they are before anybody has done anything. */
export const createOrders = (): Order[] => [...ORDERS, ...ordinaryOrders()].map(orderFrom);
