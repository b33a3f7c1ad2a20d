/*
 * Answers the wholesale screens for purchase orders, claims, overdue deliveries and the trade
 * report from data held in memory. Orders and claims are built once when the area is registered,
 * and each claim keeps a reference to the order it is about. List routes first narrow the orders
 * to the caller's area and then shape them, while the detail and timeline builders turn one
 * order's stage flags into the documents that would exist at that stage. Resolving a claim is the
 * one change made here, and it shows in later claim lists and timelines.
 */
import type { OverdueDelivery } from '../../../../operations-app/api/wholesale/wholesaleDelivery';
import type {
  ClaimResolution,
  PurchaseOrderDetail,
  PurchaseOrderPage,
  PurchaseOrderTimeline,
  WholesaleClaim,
} from '../../../../operations-app/api/wholesale/wholesaleOrders';
import type { WholesaleReport } from '../../../../operations-app/api/wholesale/wholesaleTerms';
import { timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { CLAIMS } from '../../data/wholesale';
import { mentions } from '../../mentions';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';
import { inAreaOf } from '../../world/orders';
import { createPurchaseOrders, money, type PurchaseOrder } from '../../world/purchaseOrders';

const ROOT = '/operations/wholesale';
const PAGE_SIZE = 12;
/**
 * A claim with one of these statuses still waits for a decision. The same list drives the
 * timeline's CLAIM_OPEN, the default claim list and the check before resolving, so a new undecided
 * status has to be added here to work in all three.
 */
const OPEN = ['OPEN', 'SUPPLIER_DISPUTED', 'ESCALATED'];

const totalOf = ({ goods, fee }: PurchaseOrder) => money(goods + fee);

/**
 * The stage flags decide which parts are filled: a locked fee and a payment entry need isPaid,
 * while the invoice and commission need isReceived. Parts that do not exist yet are null or an
 * empty list, so the shape stays the same at every stage.
 */
const detailOf = (order: PurchaseOrder): PurchaseOrderDetail => {
  const { row, stage, lines, goods, fee, warehouse, placedAt } = order;
  // The share is taken of the goods alone, without the delivery fee: goods of 400000 give an
  // amount of 1000. The rate is written twice, as number and as text, and both must change
  // together.
  const share = {
    amount: money(goods * 0.0025),
    base_after_collection_fee: money(goods),
    rate: '0.0025',
  };
  // Only the quantity picks the price source, and the unit price is not altered by it: 15 pieces
  // still count as LIST_PRICE, 16 as QUANTITY_TIER.
  return {
    lines: lines.map(({ name, quantity, price }) => ({
      product_name: name,
      quantity,
      unit_price: money(price),
      price_source: quantity > 15 ? 'QUANTITY_TIER' : 'LIST_PRICE',
    })),
    delivery: {
      mode: stage.isLate ? 'FREE_WHOLESALER_DELIVERY' : 'PARTNER_DELIVERY',
      fulfilment_party: stage.isLate ? 'WHOLESALER' : 'VEMORA',
      quoted_fee: money(fee),
      locked_fee: stage.isPaid ? money(fee) : null,
      fee_payer: 'BUYER',
      warehouse,
      overdue_flagged_at: stage.isLate ? timeAgo(600) : null,
    },
    order: row.order_number
      ? { order_number: row.order_number, payment: { state: 'PAID' }, refunds: [] }
      : null,
    invoice: stage.isReceived
      ? { invoice_number: `INV-${row.po_number}`, total: totalOf(order), credit_notes: [] }
      : null,
    ward_manager_commission: stage.isReceived
      ? [
          { side: 'SELLING_WHOLESALER', unallocated: false, status: 'EARNED', ...share },
          { side: 'BUYING_BUSINESS', unallocated: true, reason: 'no Ward Manager in this ward' },
        ]
      : [],
    history: [
      { at: placedAt, action: 'ORDER_PLACED', actor_type: 'Buyer' },
      ...(stage.isPaid
        ? [{ at: placedAt, action: 'PAYMENT_RECEIVED', actor_type: 'Vemora', note: 'Mobile money' }]
        : []),
    ],
  };
};

/**
 * The caller passes the order's claims with the refunds already added up. An order without claims
 * comes out as MATCHED, because some() on an empty list is false. Quotation, shipment and receipt
 * numbers reuse the order number without its first three characters, so an order PO-1042 would
 * give RFQ-1042, SH-1042 and GR-1042.
 */
const timelineOf = (
  { row, stage, lines, goods, ...order }: PurchaseOrder,
  claims: PurchaseOrderTimeline['claims'],
  refundsPending: number,
): PurchaseOrderTimeline => ({
  reconciliation: {
    receipt_status: stage.isReceived ? 'FULLY_RECEIVED' : 'NOT_RECEIVED',
    status: claims.some(({ status }) => OPEN.includes(status)) ? 'CLAIM_OPEN' : 'MATCHED',
    money: {
      paid: stage.isPaid ? money(goods + order.fee) : '0',
      refunded: '0',
      refunds_pending: money(refundsPending),
      credit_notes: '0',
      settlement_stage: stage.isPaid ? 'Held until receipt' : null,
    },
  },
  approval: { status: 'APPROVED', cost_centre: 'Kitchen' },
  quotation: {
    rfq_number: `RFQ-${row.po_number.slice(3)}`,
    versions: [{ version: 1, by: 'WHOLESALER', goods_total: money(goods) }],
  },
  shipments: stage.isReceived
    ? [
        {
          shipment_id: `${row.purchase_order_id}-1`,
          shipment_number: `SH-${row.po_number.slice(3)}`,
          status: 'DELIVERED',
          package_count: lines.length,
        },
      ]
    : [],
  receipts: stage.isReceived
    ? [
        {
          receipt_number: `GR-${row.po_number.slice(3)}`,
          at: order.placedAt,
          lines: lines.map(({ quantity }) => ({
            accepted: quantity,
            damaged: 0,
            rejected: 0,
            missing: 0,
            booked: true,
          })),
        },
      ]
    : [],
  claims,
});

/** What businesses buy from wholesalers, and what goes wrong with it. */
export const wholesale: Area = (app) => {
  const orders = createPurchaseOrders();
  // The order field of a claim is a position in the orders list, not an id, so reordering the
  // orders moves claims to other orders. Claim numbers count down while ids count up: the first is
  // claim-1 with CL-410, the second claim-2 with CL-409.
  const claims = CLAIMS.map(({ order, amount, outcome, ...claim }, index) => {
    const about = orders[order] ?? refuse(500, 'A claim has no order.');
    const record: WholesaleClaim = {
      ...claim,
      claim_id: `claim-${index + 1}`,
      claim_number: `CL-${410 - index}`,
      po_number: about.row.po_number,
      buyer: about.row.buyer,
      wholesaler: about.row.wholesaler,
      amount_claimed: amount,
      updated_at: timeAgo((index + 1) * 300),
    };
    // Outcome and refund stay beside the record, so the claim list does not send them; the
    // timeline adds the outcome and sums the refunds.
    return { record, about, outcome, refund: 0 };
  });
  const orderIn = (id: string) =>
    orders.find(({ row }) => row.purchase_order_id === id) ??
    refuse(404, 'This purchase order does not exist.');

  app.get(`${ROOT}/purchase-orders`, (c) => {
    const { page = '1', q = '', exception = '' } = c.req.query();
    const found = orders
      .filter(inAreaOf(c.var.person))
      .filter(({ row }) => mentions(q, row.po_number, row.buyer, row.wholesaler));
    // Page 2 ends at 24 and so shows positions 12 to 23. With 30 orders found, page 3 holds the
    // last 6 and has_more turns false.
    const end = Number(page) * PAGE_SIZE;
    // The page is cut before the exception filter runs. A page can therefore come back short or
    // empty while has_more is true, and scanned tells how many orders were looked at.
    const looked = found.slice(end - PAGE_SIZE, end);
    return c.json<PurchaseOrderPage>({
      purchase_orders: looked
        .filter(({ problem }) => !exception || problem === exception)
        .map(({ row }) => row),
      scanned: looked.length,
      has_more: found.length > end,
    });
  });
  app.get(`${ROOT}/purchase-orders/:id`, (c) => c.json(detailOf(orderIn(c.req.param('id')))));
  app.get(`${ROOT}/purchase-orders/:id/timeline`, (c) => {
    const order = orderIn(c.req.param('id'));
    // Compares object identity, which works because claims and routes share the one orders array
    // built above.
    const own = claims.filter(({ about }) => about === order);
    return c.json(
      timelineOf(
        order,
        own.map(({ record, outcome }) => ({ ...record, outcome })),
        own.reduce((sum, { refund }) => sum + refund, 0),
      ),
    );
  });

  app.get(`${ROOT}/claims`, (c) => {
    // Without a status only undecided claims are listed; resolved ones appear when RESOLVED is
    // asked for by name.
    const { status } = c.req.query();
    return c.json({
      claims: claims
        .filter(({ about }) => inAreaOf(c.var.person)(about))
        .map(({ record }) => record)
        .filter((claim) => (status ? claim.status === status : OPEN.includes(claim.status))),
    });
  });
  app.post(`${ROOT}/claims/:id/resolve`, async (c) => {
    moduleHoldersOnly(c.var.person, 'MERCHANT_PARTNERS', 'DISPUTES');
    const claim =
      claims.find(({ record }) => record.claim_id === c.req.param('id')) ??
      refuse(404, 'This problem does not exist.');
    const { outcome, note, expected_updated_at, amount } = await bodyOf<ClaimResolution>(c);
    if (!outcome || !note?.trim()) return refuse(400, 'Say what you decide, and why.');
    const { record } = claim;
    // The time of the last change serves as a version: whoever decides from an older copy gets a
    // 409. The status check also stops a second decision on a claim that is already resolved.
    if (expected_updated_at !== record.updated_at || !OPEN.includes(record.status)) {
      return refuse(409, 'This problem changed. Look at it again.');
    }
    // A refund without an amount means the whole claim, and any other outcome refunds 0. With
    // 50000 claimed, an amount of 20000 is kept and 60000 is refused.
    const refund = outcome === 'REFUND' ? Number(amount ?? record.amount_claimed) : 0;
    if (refund > Number(record.amount_claimed)) return refuse(400, 'Less was claimed.');
    // Both writes come after the last check, so a refused request leaves the claim as it was. The
    // new updated_at makes copies read earlier out of date.
    Object.assign(claim, { outcome, refund });
    Object.assign(record, { status: 'RESOLVED', resolution_note: note, updated_at: timeAgo(0) });
    return c.json(record);
  });

  // The index counts after the late and area filters, so the times depend on who asks. The first
  // row has waited 1600 minutes, shown as 27 hours, the second 3200, shown as 53. The first row
  // has no fulfilment group.
  app.get(`${ROOT}/overdue-deliveries`, (c) =>
    c.json<OverdueDelivery[]>(
      orders
        .slice(0, 20)
        .filter(({ stage }) => stage.isLate)
        .filter(inAreaOf(c.var.person))
        .map(({ row, warehouse }, index) => ({
          purchase_order_id: row.purchase_order_id,
          po_number: row.po_number,
          wholesaler: { business_name: row.wholesaler },
          buyer: { business_name: row.buyer },
          ready_for_collection_at: timeAgo((index + 1) * 1600),
          hours_since_ready: Math.round(((index + 1) * 1600) / 60),
          flagged_at: timeAgo(600),
          warehouse,
          fulfillment_group_id: index ? `group-b${row.po_number.slice(3)}` : null,
        })),
    ),
  );

  app.get(`${ROOT}/report`, (c) => {
    // The first 30 orders stand for the period; no date is compared.
    const traded = orders.slice(0, 30).filter(inAreaOf(c.var.person));
    const goodsOf = (some: PurchaseOrder[]) => some.reduce((sum, { goods }) => sum + goods, 0);
    const paid = goodsOf(traded.filter(({ stage }) => stage.isPaid));
    // Statuses come from the orders themselves, in order of first appearance, so a status that no
    // order has is left out instead of shown with 0.
    return c.json<WholesaleReport>({
      period_days: 30,
      purchase_orders: [...new Set(traded.map(({ stage }) => stage.status))].map((status) => {
        const some = traded.filter(({ stage }) => stage.status === status);
        return { status, count: some.length, goods_total: money(goodsOf(some)) };
      }),
      paid_total: money(paid),
      actual_collection_fees: money(paid * 0.01),
      vemora_wholesale_commission_recognized: money(paid * 0.03),
      ward_manager_commission_net: money(paid * 0.0025),
      note: 'Commission counts once the goods were received.',
    });
  });
};
