/*
 * Serves the desk on which staff work through disputed orders: a filtered queue, the full case,
 * its evidence, and the decisions to escalate, release or refund. No complaint is stored by
 * itself; claim and evidence are derived from the order number on each request, and the order's
 * state says which tab it is in. Decisions change the shared order objects in place, so the other
 * areas of the sandbox see them as well. Every endpoint checks for the module first, and each
 * decision is checked against what the worker saw before anything is written.
 */
import type {
  DisputeCase,
  DisputeDecision,
  DisputeDeskPage,
  DisputeEvidence,
  DisputeQueueRow,
  DisputeResolution,
  DisputeTab,
} from '../../../../operations-app/api/disputes/disputes';
import { timeAgo } from '../../ago';
import { type Area, type Asking, bodyOf } from '../../area';
import { COMPLAINTS, type ComplaintSeed, ORDINARY_COMPLAINTS } from '../../data/disputes';
import { deskPage } from '../../deskPage';
import { mentions } from '../../mentions';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refundIdOf } from '../../refundIdOf';
import { refuse } from '../../refusal';
import { inAreaOf, inWords, type Order, orderIn } from '../../world/orders';
import type { Person } from '../../world/people';

const PAGE_SIZE = 5;
const EXCERPT = 90;

/**
 * The one mapping from tabs to order states. It also decides what counts as resolved and which
 * orders count as disputed in a customer's history, so a state missing here drops out of all
 * three.
 */
const STATES: Record<DisputeTab, string[]> = {
  OPEN: ['DISPUTED'],
  INVESTIGATING: ['HELD_FOR_INVESTIGATION'],
  RESOLVED: ['RESOLVED_RELEASE', 'RESOLVED_REFUND'],
};

const REASONS: Record<DisputeDecision, string[]> = {
  ESCALATE: [
    'NEEDS_INVESTIGATION',
    'AWAITING_MERCHANT_RESPONSE',
    'FINANCIAL_COMPLEXITY',
    'POSSIBLE_FRAUD',
    'OTHER',
  ],
  RELEASE: ['CLAIM_NOT_SUPPORTED', 'INSUFFICIENT_EVIDENCE', 'RESOLVED_WITH_CUSTOMER', 'OTHER'],
  REFUND: [
    'MISSING_ITEM_CONFIRMED',
    'WRONG_ITEM_CONFIRMED',
    'DAMAGED_ITEM_CONFIRMED',
    'DELIVERY_FAILURE',
    'MERCHANT_RESPONSIBILITY',
    'RIDER_RESPONSIBILITY',
    'OTHER',
  ],
};

const isIn =
  (tab: DisputeTab) =>
  ({ order }: Order) =>
    STATES[tab].includes(order.state);

const numberOf = ({ order }: Order) => Number(order.order_id.replace('order-', ''));
/**
 * Orders without a complaint of their own share the ordinary ones by remainder: with five of them,
 * order-00001004 would get the one at index 1004 % 5 = 4. The same order gets the same complaint
 * each time, which keeps the evidence ids stable.
 */
const seedOf = (order: Order): ComplaintSeed =>
  COMPLAINTS[numberOf(order)] ??
  (ORDINARY_COMPLAINTS[numberOf(order) % ORDINARY_COMPLAINTS.length] as ComplaintSeed);

/**
 * Ids count from 1 and times are spaced an hour apart after the order: for an order of 10:00, the
 * first item is dated 11:00 and the second 12:00. A link counts as an attachment but cannot be
 * opened here; just a file can.
 */
const evidenceOf = (order: Order): DisputeEvidence[] =>
  seedOf(order).evidence.map(({ from, type, text = null, attached, inChat = false }, place) => ({
    evidence_id: `evidence-${numberOf(order)}-${place + 1}`,
    text,
    has_attachment: attached !== undefined,
    can_open: attached === 'file',
    ...(attached === 'file' && { file: { content_type: 'image/jpeg' } }),
    external_link_only: attached === 'link',
    submitted_by: from,
    evidence_type: type,
    submitted_at: new Date(
      Date.parse(order.order.created_at) + (place + 1) * 3_600_000,
    ).toISOString(),
    via_message: inChat,
  }));

const requested = ({ lines }: Order) =>
  lines.flatMap(({ refunds }) => refunds.filter(({ status }) => status === 'REQUESTED'));
/**
 * One name per line with a rider, so a rider who carries two lines appears twice. Lines without a
 * parcel or rider add nothing.
 */
const ridersOf = ({ lines }: Order) => lines.flatMap(({ parcel }) => parcel?.rider?.name ?? []);

function rowOf(order: Order): DisputeQueueRow {
  const evidence = evidenceOf(order);
  const from = (side: string) => evidence.filter((item) => item.submitted_by === side).length;
  const refunds = requested(order);
  return {
    order_id: order.order.order_id,
    order_number: order.order.order_number ?? null,
    state: order.order.state,
    customer_name: order.customer.display_name,
    merchants: order.lines.map(({ merchant }) => merchant.name),
    riders: ridersOf(order),
    city: order.customer.city ?? null,
    in_state_since: order.order.state_entered_at,
    claim_excerpt: seedOf(order).says?.slice(0, EXCERPT) ?? null,
    evidence: { customer: from('CUSTOMER'), merchant: from('MERCHANT') },
    refunds: {
      requested: refunds.length > 0,
      requested_amount: String(refunds.reduce((sum, { amount }) => sum + Number(amount), 0)),
    },
  };
}

const matches = (search: string) => (row: DisputeQueueRow) =>
  mentions(search, row.order_number, row.customer_name, ...row.merchants);

function caseOf(order: Order, orders: Order[]): DisputeCase {
  const { says, suspicion } = seedOf(order);
  const evidence = evidenceOf(order);
  // Includes the order at hand, so the history shows at least one order. Resolved disputes count
  // as disputed there too.
  const own = orders.filter(({ customer }) => customer.id === order.customer.id);
  const open = !isIn('RESOLVED')(order);
  const status = (there: boolean) => (there ? 'AVAILABLE' : 'UNAVAILABLE');
  return {
    order_id: order.order.order_id,
    state: order.order.state,
    in_state_since: order.order.state_entered_at,
    workspace: { order: order.order, customer: order.customer, lines: order.lines },
    claim: says ? { text: says, submitted_at: order.order.state_entered_at } : null,
    checklist: [
      { key: 'claim', label: "Customer's statement", status: status(says !== undefined) },
      {
        key: 'merchant',
        label: "Merchant's answer",
        status: evidence.some((item) => item.submitted_by === 'MERCHANT') ? 'AVAILABLE' : 'PENDING',
      },
      { key: 'pin', label: 'Delivery PIN', status: status(ridersOf(order).length > 0) },
      { key: 'station', label: 'Pickup point record', status: 'NOT_APPLICABLE' },
    ],
    pin_confirmations: ridersOf(order).map((name) => ({
      at: order.timeline.find(({ event }) => event.includes('PIN'))?.at ?? order.order.created_at,
      rider_name: name,
    })),
    evidence,
    risk: {
      note: 'For context only: a suspicion proves nothing.',
      customer_history: {
        orders: own.length,
        disputed_orders: own.filter((one) => Object.values(STATES).flat().includes(one.order.state))
          .length,
      },
      open_flags: suspicion
        ? [
            {
              flag_id: `flag-${order.order.order_id}`,
              subject_type: 'CUSTOMER',
              pattern_type: suspicion.pattern,
              evidence_summary: suspicion.summary ?? null,
            },
          ]
        : [],
    },
    actions: { can_escalate: isIn('OPEN')(order), can_resolve: open },
    reasons: REASONS,
  };
}

/**
 * Uses one time for the state and the timeline entry, so the two agree. The entry goes to the
 * front, as the timeline is kept newest first. The new time also changes the order's place in the
 * queue, which sorts by it.
 */
function moveTo(order: Order, state: string, person: Person, detail: string) {
  const at = timeAgo(0);
  Object.assign(order.order, { state, state_entered_at: at });
  order.timeline.unshift({ at, event: inWords(state), actor: person.name, detail });
}

/** Asks Finance for the money, unless the customer has done so already. */
function requestRefund(order: Order, reason: string) {
  // Asks for the subtotal of the first line alone. An open request on any line is enough to add
  // none, so a refund decision does not ask for the money twice.
  const [line] = order.lines;
  if (!line || requested(order).length) return;
  line.refunds.push({
    refund_id: refundIdOf(numberOf(order)),
    amount: line.line_subtotal,
    status: 'REQUESTED',
    reason_code: reason,
    created_at: timeAgo(0),
  });
}

/** What customers complain about in their orders, and what the staff decide. */
export const disputes: Area = (app, { orders }) => {
  // The result is not used, so the check can stop a request only by throwing. It therefore has to
  // be the first call in each handler.
  const holdersOnly = (c: { var: Asking['Variables'] }) =>
    moduleHoldersOnly(c.var.person, 'DISPUTES');
  /** The complaint, as long as it is the one that the worker saw. */
  const reviewed = (
    id: string,
    { reasonCode, note, expectedState }: Partial<DisputeResolution>,
  ) => {
    const order = orderIn({ orders }, id);
    // A resolved complaint is refused even if the worker saw it as resolved, so a decision cannot
    // be overturned here. The callers take the result apart at once, so they rely on refuse
    // throwing.
    if (order.order.state !== expectedState || isIn('RESOLVED')(order)) {
      return refuse(409, 'This complaint has changed. Review it again.');
    }
    if (!reasonCode || (reasonCode === 'OTHER' && !note?.trim())) return refuse(400, 'Say why.');
    return { order, reason: note ? `${inWords(reasonCode)}: ${note}` : inWords(reasonCode) };
  };

  app.get('/operations/dispute-desk', (c) => {
    holdersOnly(c);
    const { tab = 'OPEN', page = '1', q = '', refund, evidence } = c.req.query();
    // Runs all filters for one tab. The counts below use it too, so they follow the same search
    // and filters as the rows.
    const rowsIn = (key: DisputeTab) =>
      orders
        .filter(inAreaOf(c.var.person))
        .filter(isIn(key))
        .map(rowOf)
        .filter(matches(q))
        .filter((row) => !refund || row.refunds.requested)
        .filter((row) => {
          // WITH keeps rows that have evidence from customer or merchant; any other value that is
          // not empty keeps those without. A missing value switches the filter off.
          const some = row.evidence.customer + row.evidence.merchant > 0;
          return !evidence || some === (evidence === 'WITH');
        });
    // Longest waiting first; timestamps in one ISO format sort by time when compared as text.
    const rows = rowsIn(tab as DisputeTab).sort((one, other) =>
      one.in_state_since.localeCompare(other.in_state_since),
    );
    return c.json<DisputeDeskPage>({
      ...deskPage(rows, page, PAGE_SIZE),
      counts: {
        OPEN: rowsIn('OPEN').length,
        INVESTIGATING: rowsIn('INVESTIGATING').length,
        RESOLVED: rowsIn('RESOLVED').length,
      },
    });
  });

  app.get('/operations/disputes/:id/case', (c) => {
    holdersOnly(c);
    return c.json(caseOf(orderIn({ orders }, c.req.param('id')), orders));
  });

  app.get('/operations/disputes/:id/evidence/:evidence/open', (c) => {
    holdersOnly(c);
    const item = evidenceOf(orderIn({ orders }, c.req.param('id'))).find(
      ({ evidence_id }) => evidence_id === c.req.param('evidence'),
    );
    if (!item?.can_open) return refuse(404, 'This file is no longer kept.');
    // The handover area serves this path without a sign-in and draws the same parcel whatever the
    // name.
    return c.json({ url: `/sandbox/parcels/${item.evidence_id}.svg` });
  });

  app.post('/operations/disputes/:id/escalate', async (c) => {
    holdersOnly(c);
    const { order, reason } = reviewed(c.req.param('id'), await bodyOf<DisputeResolution>(c));
    moveTo(order, 'HELD_FOR_INVESTIGATION', c.var.person, reason);
    return c.json({});
  });

  app.post('/operations/disputes/:id/resolve', async (c) => {
    holdersOnly(c);
    const sent = await bodyOf<DisputeResolution & { resolution: 'RELEASE' | 'REFUND' }>(c);
    const { order, reason } = reviewed(c.req.param('id'), sent);
    // Compares ids and their order: if two items are on file and the worker sent just the first,
    // the decision is refused. Without evidence an empty list must be sent, because a missing one
    // does not equal the empty text.
    const onFile = evidenceOf(order).map(({ evidence_id }) => evidence_id);
    if (onFile.join() !== sent.evidenceConsidered?.join()) {
      return refuse(409, 'There is new evidence. Review it first.');
    }
    // The refund is requested only once all checks have passed, and the state moves last. The
    // fallback for the code just satisfies the type, since a missing code was refused above.
    if (sent.resolution === 'REFUND') requestRefund(order, sent.reasonCode ?? '');
    moveTo(order, `RESOLVED_${sent.resolution}`, c.var.person, reason);
    return c.json({});
  });
};
