/*
 * Generates a fixed series of wholesale orders from the sample data. Everything about an order
 * follows from its place in the list: seller, buyer and stage are picked by remainder, so they
 * repeat in cycles, and the amounts are worked out from the seller's products.
 */
import type { PurchaseOrderRow } from '../../../operations-app/api/wholesale/wholesaleOrders';
import { DAY, timeAgo } from '../ago';
import { CUSTOMERS, MERCHANTS, type MerchantId } from '../data/marketplace';
import { PRODUCTS } from '../data/products';
import { OLD_PROBLEMS, ORDER_STAGES, TRADE_BUYERS, WHOLESALERS } from '../data/wholesale';

const ORDERS = 38;
const FEE = 18000;
const NEWEST = 2238;

/** What businesses pay in place of the price in the shop. */
export const wholesalePrice = (price: number): number => Math.round((price * 0.85) / 100) * 100;

export const money = (amount: number): string => amount.toFixed(2);

/**
 * A buyer may be a merchant or a customer, so names are looked up in both; for an id found in
 * both, the customer wins.
 */
const TRADERS = { ...MERCHANTS, ...CUSTOMERS };

/**
 * At least one seller must be active, or the remainder below finds none.
 */
const ACTIVE = (Object.keys(WHOLESALERS) as MerchantId[]).filter(
  (id) => WHOLESALERS[id]?.status === 'ACTIVE',
);

/** A purchase order with what all its readings are made of. */
export type PurchaseOrder = ReturnType<typeof purchaseOrderAt>;

function purchaseOrderAt(place: number) {
  const sellerId = ACTIVE[place % ACTIVE.length] as MerchantId;
  const buyerId = TRADE_BUYERS[place % TRADE_BUYERS.length] as (typeof TRADE_BUYERS)[number];
  const stage = ORDER_STAGES[place % ORDER_STAGES.length] as (typeof ORDER_STAGES)[number];
  // Quantities run through 10, 15, 20 and 25: place 2 and index 3 give 5 % 4 = 1, so 15.
  const lines = PRODUCTS.filter(({ merchantId }) => merchantId === sellerId).map(
    ({ name, price }, index) => ({
      name,
      quantity: 10 + ((place + index) % 4) * 5,
      price: wholesalePrice(price),
    }),
  );
  const goods = lines.reduce((sum, { quantity, price }) => sum + quantity * price, 0);
  // Places 0 to 37 give the numbers 2238 down to 2201.
  const number = NEWEST - place;
  const row: PurchaseOrderRow = {
    purchase_order_id: `purchase-${number}`,
    po_number: `PO-${number}`,
    buyer: TRADERS[buyerId].name,
    wholesaler: MERCHANTS[sellerId].name,
    lifecycle_label: stage.label,
    goods_total: money(goods),
    total: stage.isPaid ? money(goods + FEE) : null,
    order_number: stage.isPaid ? `VM-B${number}` : null,
    item_names: lines.map(({ name }) => name),
  };
  return {
    row,
    stage,
    lines,
    goods,
    fee: FEE,
    cityId: MERCHANTS[sellerId].city,
    warehouse: WHOLESALERS[sellerId]?.warehouse,
    problem: OLD_PROBLEMS[place] ?? (place < 12 ? stage.problem : undefined),
    placedAt: timeAgo((place + 1) * DAY),
  };
}

/** What businesses have ordered from wholesalers, the newest first. */
export const createPurchaseOrders = (): PurchaseOrder[] =>
  Array.from({ length: ORDERS }, (_, place) => purchaseOrderAt(place));
