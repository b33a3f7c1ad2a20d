import type {
  ItemReturnCase,
  ItemReturnPage,
  ReturnDecision,
  ReturnLeg,
} from '../../../../operations-app/api/returns/itemReturns';
import { DAY, timeAgo } from '../../ago';
import { type Area, type Asking, bodyOf } from '../../area';
import { RETURNS, type ReturnSeed } from '../../data/itemReturns';
import { DELIVERY_PARTNERS } from '../../data/marketplace';
import { PAYERS } from '../../data/returnRules';
import { demandReason } from '../../demandReason';
import { deskPage } from '../../deskPage';
import { mentions } from '../../mentions';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';
import { inAreaOf, type Order } from '../../world/orders';

const PAGE_SIZE = 5;
const MOST = 18;

const WAITS = 'AWAITING_OPERATIONS_DECISION';
const ENDED = ['PAID_BACK', 'RETURNED_TO_CUSTOMER'];

interface KeptReturn {
  id: string;
  order: Order;
  line: Order['lines'][number];
  requestedAt: string;
  record: ItemReturnCase;
}

const TABS: Record<string, (record: ItemReturnCase) => boolean> = {
  DECISION: ({ state }) => state === WAITS,
  OPEN: ({ state }) => state !== WAITS && !ENDED.includes(state),
  CLOSED: ({ state }) => ENDED.includes(state),
};

const legOf =
  (id: string, direction: string) =>
  (leg: ReturnSeed['legs'][number], place: number): ReturnLeg => ({
    ...leg,
    leg_id: `${id}-${direction.toLowerCase()}-${place + 1}`,
    direction,
    sequence_number: place + 1,
    vehicle_class: 'MOTORCYCLE',
    carrier_rider_id: leg.status === 'PENDING' ? null : 'rider-3',
  });

function returnOf(order: Order, line: KeptReturn['line'], place: number): KeptReturn {
  const {
    refused = null,
    evidence,
    legs,
    ...facts
  } = RETURNS[place % RETURNS.length] as ReturnSeed;
  const id = `return-${Number(order.order.order_id.replace('order-', ''))}`;
  const requestedAt = timeAgo((place + 1) * 0.4 * DAY);
  order.timeline.unshift({ at: requestedAt, event: 'Return requested', actor: 'Customer' });
  return {
    id,
    order,
    line,
    requestedAt,
    record: {
      ...facts,
      order_ref: order.order.order_number ?? order.order.order_id,
      product_name: line.retail_items?.[0]?.name ?? '',
      quantity: line.retail_items?.[0]?.quantity ?? 1,
      refund_amount: line.line_subtotal,
      merchant_name: line.merchant.name,
      customer_name: order.customer.display_name,
      merchant_decision: refused ? 'REFUSED' : null,
      merchant_decision_reason: refused,
      operations_decision: null,
      operations_decision_reason: null,
      seller_return_history: { RETURNS_ACCEPTED: 9, RETURNS_REFUSED: 2 },
      evidence: evidence.map((kind, index) => ({ evidence_id: `${id}-file-${index + 1}`, kind })),
      legs: legs.map(legOf(id, 'TO_MERCHANT')),
      can_decide: facts.state === WAITS,
      version: 1,
      history: [
        { occurred_at: requestedAt, event_type: 'ItemReturnRequested', actor_type: 'CUSTOMER' },
      ],
    },
  };
}

/** The merchants have a quick look at what comes back, and like none of it. */
const REFUSED = {
  state: WAITS,
  item_location: 'AT_MERCHANT',
  merchant_decision: 'REFUSED',
  merchant_decision_reason: 'The packaging was opened.',
  can_decide: true,
};
const BACK_WITH_CUSTOMER = { state: 'RETURNED_TO_CUSTOMER', item_location: 'WITH_CUSTOMER' };

/** What customers send back after delivery. */
export const itemReturns: Area = (app, { orders }) => {
  const kept = orders
    .filter(({ order }) => order.state === 'COMPLETE' && order.fulfillment_type === 'DELIVERY')
    .flatMap((order) => {
      const line = order.lines.find(({ retail_items }) => retail_items?.length);
      return line ? [{ order, line }] : [];
    })
    .slice(0, MOST)
    .map(({ order, line }, place) => returnOf(order, line, place));

  const found = (c: { var: Asking['Variables'] }, id: string): KeptReturn => {
    moduleHoldersOnly(c.var.person, 'DISPUTES');
    return kept.find((one) => one.id === id) ?? refuse(404, 'This return does not exist.');
  };
  const change = ({ record }: KeptReturn, event: string, changes: Partial<ItemReturnCase> = {}) => {
    Object.assign(record, changes, { version: record.version + 1 });
    record.history.push({
      occurred_at: timeAgo(0),
      event_type: `ItemReturn${event}`,
      actor_type: 'OPERATOR',
    });
  };
  const legIn = ({ record }: KeptReturn, id: string, status: string): ReturnLeg => {
    const leg = record.legs.find(({ leg_id }) => leg_id === id);
    if (leg?.status !== status) return refuse(409, 'This part of the way has changed.');
    return leg;
  };

  app.get('/operations/item-returns', (c) => {
    moduleHoldersOnly(c.var.person, 'DISPUTES');
    const { tab = 'DECISION', page = '1', q = '' } = c.req.query();
    const matching = kept
      .filter(({ order }) => inAreaOf(c.var.person)(order))
      .filter(({ id, record }) => mentions(q, id, record.order_ref));
    const rowsIn = (key: string) => matching.filter(({ record }) => TABS[key]?.(record));
    const rows = rowsIn(tab).map(({ id, requestedAt, record }) => ({
      return_case_id: id,
      order_ref: record.order_ref,
      product_name: record.product_name,
      quantity: record.quantity,
      state: record.state,
      merchant_name: record.merchant_name,
      refund_amount: record.refund_amount,
      requested_at: requestedAt,
    }));
    return c.json<ItemReturnPage>({
      ...deskPage(rows, page, PAGE_SIZE),
      counts: { DECISION: rowsIn('DECISION').length, OPEN: rowsIn('OPEN').length },
    });
  });

  app.get('/operations/item-returns/:id', (c) => c.json(found(c, c.req.param('id')).record));

  app.get('/operations/item-returns/:id/evidence/:evidence/open', (c) => {
    found(c, c.req.param('id'));
    return c.json({ url: `/sandbox/parcels/${c.req.param('evidence')}.svg` });
  });

  app.post('/operations/item-returns/:id/legs/:leg/carrier', async (c) => {
    const one = found(c, c.req.param('id'));
    const leg = legIn(one, c.req.param('leg'), 'PENDING');
    const { riderId = '' } = await bodyOf<{ riderId: string }>(c);
    if (!(riderId in DELIVERY_PARTNERS)) return refuse(404, 'No delivery partner has this ID.');
    leg.carrier_rider_id = riderId;
    change(one, 'CarrierAssigned');
    return c.json({});
  });

  app.post('/operations/item-returns/:id/legs/:leg/release', (c) => {
    const one = found(c, c.req.param('id'));
    const leg = legIn(one, c.req.param('leg'), 'PENDING');
    if (!leg.carrier_rider_id) return refuse(409, 'Assign a carrier first.');
    leg.status = 'IN_TRANSIT';
    change(one, 'HandedToCarrier', { item_location: 'IN_TRANSIT' });
    return c.json({});
  });

  app.post('/operations/item-returns/:id/legs/:leg/receive', (c) => {
    const one = found(c, c.req.param('id'));
    const leg = legIn(one, c.req.param('leg'), 'IN_TRANSIT');
    leg.status = 'RECEIVED';
    const onItsWay = one.record.legs.some(({ status }) => status !== 'RECEIVED');
    const arrived = leg.direction === 'TO_CUSTOMER' ? BACK_WITH_CUSTOMER : REFUSED;
    change(one, 'Received', onItsWay ? { item_location: `AT_${leg.destination_type}` } : arrived);
    return c.json({});
  });

  app.post('/operations/item-returns/:id/return-cost', async (c) => {
    const one = found(c, c.req.param('id'));
    const { responsibility = '', reason = '' } = await bodyOf<Record<string, string>>(c);
    if (!PAYERS.includes(responsibility)) return refuse(400, `Say ${PAYERS.join(', ')}.`);
    demandReason(reason, 5);
    change(one, 'CostChanged');
    return c.json({});
  });

  app.post('/operations/item-returns/:id/decision', async (c) => {
    const one = found(c, c.req.param('id'));
    const sent = await bodyOf<ReturnDecision>(c);
    const { decision, reason = '', expectedVersion, evidenceConsidered = [] } = sent;
    const { record, line, order } = one;
    const onFile = record.evidence.map(({ evidence_id }) => evidence_id);
    if (expectedVersion !== record.version || onFile.join() !== evidenceConsidered.join()) {
      return refuse(409, 'This return has changed. Review it again.');
    }
    if (!record.can_decide) return refuse(409, 'This return has been decided already.');
    demandReason(reason, 5);
    const decided = {
      operations_decision: decision,
      operations_decision_reason: reason,
      can_decide: false,
    };
    if (decision === 'PAY_BACK') {
      line.refunds.push({
        refund_id: `refund-${one.id}`,
        amount: record.refund_amount,
        status: 'APPROVED',
        reason_code: 'ITEM_RETURNED',
        created_at: timeAgo(0),
      });
      change(one, 'Decided', {
        ...decided,
        state: 'PAID_BACK',
        money_state: 'AVAILABLE_TO_CUSTOMER',
      });
    } else {
      const way = { origin_type: 'MERCHANT', destination_type: 'CUSTOMER', status: 'PENDING' };
      record.legs.push(legOf(one.id, 'TO_CUSTOMER')(way, 0));
      change(one, 'Decided', {
        ...decided,
        state: 'RETURNING_TO_CUSTOMER',
        money_state: 'PAID_TO_MERCHANT',
      });
    }
    const event = decision === 'PAY_BACK' ? 'Return paid back' : 'Return not paid back';
    order.timeline.unshift({ at: timeAgo(0), event, actor: c.var.person.name, detail: reason });
    return c.json({});
  });
};
