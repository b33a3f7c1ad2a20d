/*
 * Answers three order requests from the shared world: a page of the orders in one state, one full
 * order, and a repeated question about a payment. Records are read afresh at each request, so a
 * payment state changed by the trigger shows in the next full record. The full order also carries
 * its build cargo, which materialsIn gathers from the hardware shop's lines and cargoOf measures.
 */
import type {
  BuildCargo,
  OrderDetail,
  OrdersInState,
} from '../../../../operations-app/api/orders/orders';
import type { Area } from '../../area';
import { MATERIALS_UNKNOWN, UNMEASURED } from '../../data/buildingMaterials';
import { deskPage } from '../../deskPage';
import { refuse } from '../../refusal';
import { inAreaOf, type Order, orderIn } from '../../world/orders';

const MOST_ROWS = 25;
const HARDWARE = 'merchant-3';
/** What the hardware shop sells, by the first word of its name. */
const SIZES: Record<string, { kg: number; cm: number }> = {
  Cement: { kg: 50, cm: 60 },
  Paint: { kg: 5.6, cm: 20 },
};

function cargoOf({ retail_items }: Order['lines'][number]): BuildCargo['cargo'] {
  const items = (retail_items ?? []).flatMap(({ name, quantity }) => {
    // The key is the text before the first comma, so "Cement, grey" finds Cement. An item without
    // an entry in SIZES adds nothing to the cargo.
    const size = SIZES[name.split(',')[0] ?? ''];
    return size ? [{ ...size, quantity }] : [];
  });
  // The weight counts quantities, while the other two figures look at single pieces: 2 Cement and
  // 5 Paint give 100 + 28 = 128 kg, heaviest 50 and longest 60.
  return {
    measured: true,
    weightKg: items.reduce((sum, { kg, quantity }) => sum + kg * quantity, 0),
    heaviestKg: Math.max(...items.map(({ kg }) => kg)),
    longestCm: Math.max(...items.map(({ cm }) => cm)),
  };
}

/** Left out where an order holds no building materials. */
function materialsIn({ order, lines }: Order): BuildCargo[] | null | undefined {
  const parcels = lines.flatMap((line) =>
    line.merchant.id === HARDWARE && line.parcel
      ? [{ group_id: line.parcel.fulfillment_group_id, line }]
      : [],
  );
  // In JSON undefined drops build_cargo altogether, while null keeps the key without a value, so
  // the two results must stay distinct.
  if (!parcels.length) return undefined;
  if (order.order_id === MATERIALS_UNKNOWN) return null;
  return parcels.map(({ group_id, line }) => ({
    group_id,
    cargo: UNMEASURED.includes(group_id) ? null : cargoOf(line),
  }));
}

/** What a provider says of a payment at each further question. */
const ASKED_AGAIN: Record<string, string> = { UNKNOWN: 'RECONCILING', RECONCILING: 'PAID' };

/** The orders by their state, their full records, and the payments that are asked for again. */
export const orderRegister: Area = (app, world) => {
  app.get('/operations/orders', (c) => {
    const { state, page = '1', pageSize = '25' } = c.req.query();
    // A request for 100 rows gets 25, and one for 10 gets 10.
    const size = Math.min(MOST_ROWS, Number(pageSize));
    // The filters build a new array, so sorting does not reorder world.orders.
    const found = world.orders
      .filter(inAreaOf(c.var.person))
      .map(({ order }) => order)
      .filter((order) => order.state === state)
      .sort((one, other) => other.created_at.localeCompare(one.created_at));
    return c.json<OrdersInState>({
      ...deskPage(found, page, size),
      total_is_lower_bound: false,
      sort: 'newest first',
    });
  });

  app.get('/operations/orders/:id', (c) => {
    const found = orderIn(world, c.req.param('id'));
    return c.json<OrderDetail>({
      order: found.order,
      payments: found.payments,
      lines: found.lines.map(({ merchant, parcel, order_line_id, line_state, line_subtotal }) => ({
        order_line_id,
        line_state,
        line_subtotal,
        merchant_id: merchant.id,
        fulfillment_group_id: parcel?.fulfillment_group_id,
      })),
      build_cargo: materialsIn(found),
    });
  });

  app.post('/operations/reconciliation/:id/trigger', (c) => {
    if (!c.var.person.profile.modules?.includes('FINANCE')) {
      return refuse(403, 'Only finance staff may ask a provider again.');
    }
    const payment = world.orders
      .flatMap(({ payments }) => payments)
      .find(({ payment_intent_id }) => payment_intent_id === c.req.param('id'));
    if (!payment) return refuse(404, 'This payment does not exist.');
    // This writes to the shared payment. UNKNOWN needs two calls to reach PAID, and a state
    // without an entry stays as it is.
    payment.state = ASKED_AGAIN[payment.state] ?? payment.state;
    return c.json(payment.state);
  });
};
