/*
 * Runs the risk desk: a paged and filtered list of signals, the full record of one case, and the
 * actions that move a case on. The cases are the signals in the world, changed in place.
 * Dismissing a case takes one step, but a policy violation takes two: resolving with that
 * disposition merely proposes it, and a separate confirm or reject settles the proposal. Each
 * change goes through note, which raises the version, and the action routes refuse a request that
 * names another version.
 */
import type { Context } from 'hono';
import type {
  RiskCaseChange,
  RiskCaseRecord,
  RiskDeskPage,
  RiskSignalRow,
  RiskSubject,
} from '../../../../operations-app/api/risk/risk';
import { type Area, type Asking, bodyOf } from '../../area';
import { DELIVERY_PARTNERS, type DeliveryPartnerId } from '../../data/marketplace';
import { CITIES } from '../../data/places';
import { RISK_SIGNALS } from '../../data/riskSignals';
import { demandReason } from '../../demandReason';
import { deskPage } from '../../deskPage';
import { mentions } from '../../mentions';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';
import { tabCounts } from '../../tabCounts';
import { agentIdOf } from '../../world/fleet';
import { inAreaOf, type Order } from '../../world/orders';
import type { Person } from '../../world/people';
import { isClosed, type RiskSignal } from '../../world/riskSignals';
import type { World } from '../../world/world';

const PAGE_SIZE = 12;
/**
 * The order is the rank: sorting goes by position, so HIGH comes first.
 */
const SEVERITIES = ['HIGH', 'MEDIUM', 'LOW'];
/**
 * Sent to resolve like the other dispositions, but it opens a proposal instead of closing the
 * case.
 */
const VIOLATION = 'POLICY_VIOLATION_CONFIRMED';
const DISPOSITIONS = ['FALSE_POSITIVE', 'NO_ISSUE_FOUND', 'PARTY_CONTACTED'];
/**
 * Related orders are cut to this number before subjectOf counts them, so its facts go no higher
 * than 8 either.
 */
const MOST_ORDERS = 8;

const TABS: Record<string, (one: RiskSignal) => boolean> = {
  OPEN: ({ status }) => status === 'OPEN',
  // Wider than the metric of the same name: a HIGH case under investigation is in this tab, while
  // the metric counts OPEN ones alone.
  HIGH: (one) => !isClosed(one) && one.severity === 'HIGH',
  INVESTIGATING: ({ status }) => status === 'REVIEWED',
  RESOLVED: isClosed,
};

const SORTS: Record<string, (one: RiskSignal, other: RiskSignal) => number> = {
  oldest: (one, other) => one.raisedAt - other.raisedAt,
  newest: (one, other) => other.raisedAt - one.raisedAt,
  // Equal severities give 0, which lets the age decide. HIGH against LOW is 0 - 2 = -2, so HIGH
  // goes first; of two MEDIUM cases the older one does.
  severity: (one, other) =>
    SEVERITIES.indexOf(one.severity) - SEVERITIES.indexOf(other.severity) ||
    one.raisedAt - other.raisedAt,
};

const isoTime = (at: number) => new Date(at).toISOString();

const signalOf = (one: RiskSignal) => ({
  flag_id: one.id,
  subject_type: one.subject.kind,
  label: one.label,
  severity: one.severity,
  status: one.status,
  category: one.category,
  age_ms: Date.now() - one.raisedAt,
});

const rowOf = (one: RiskSignal): RiskSignalRow => ({
  ...signalOf(one),
  escalated: one.escalation !== null,
  evidence_summary: one.evidence,
});

function metricsOf(signals: RiskSignal[]): RiskDeskPage['metrics'] {
  // Midnight in the server's own time zone, as a number of milliseconds.
  const midnight = new Date().setHours(0, 0, 0, 0);
  const count = (belongs: (one: RiskSignal) => boolean) => signals.filter(belongs).length;
  const unresolved = signals.filter((one) => !isClosed(one)).map(({ raisedAt }) => raisedAt);
  // A case without a resolution is read as resolved in 1970, which keeps it out of today's count.
  // With nothing unresolved the oldest age is null, because the minimum of an empty list would be
  // Infinity.
  return {
    OPEN: count(({ status }) => status === 'OPEN'),
    HIGH: count(({ status, severity }) => status === 'OPEN' && severity === 'HIGH'),
    INVESTIGATING: count(({ status }) => status === 'REVIEWED'),
    created_today: count(({ raisedAt }) => raisedAt >= midnight),
    resolved_today: count(
      ({ resolution }) => Date.parse(resolution?.at ?? '1970-01-01') >= midnight,
    ),
    oldest_open_ms: unresolved.length ? Date.now() - Math.min(...unresolved) : null,
  };
}

/** The part of an order that a customer, merchant or delivery partner has to do with. */
const partOf = (order: Order, id: string) =>
  order.customer.id === id
    ? order.lines[0]
    : order.lines.find(({ merchant, parcel }) => merchant.id === id || parcel?.rider?.id === id);

function relatedOrders({ orders }: World, id: string): RiskSubject['related_orders'] {
  return orders
    .flatMap((order) => {
      // An order gives one entry at most: a customer's is shown by its first line, a merchant's or
      // delivery partner's by the first line that concerns them.
      const line = partOf(order, id);
      // An empty list makes flatMap leave the order out.
      if (!line) return [];
      const { order_id, state, created_at } = order.order;
      return {
        order_id,
        state,
        parcel_state: line.parcel?.state,
        line_state: line.line_state,
        created_at,
        in_dispute: state === 'DISPUTED' || state === 'HELD_FOR_INVESTIGATION',
      };
    })
    .slice(0, MOST_ORDERS);
}

function deliveryOf(id: DeliveryPartnerId): RiskSubject['delivery'] {
  const { at, positionMinutesAgo, ...rider } = DELIVERY_PARTNERS[id];
  const age = positionMinutesAgo * 60_000;
  // Being on shift hangs on whether the offShift key exists, not on its value. Without a known
  // position, both the time and the age of the location stay empty.
  return {
    on_shift: !('offShift' in rider),
    location_updated_at: at && isoTime(Date.now() - age),
    location_age_ms: at && age,
    agent_id: agentIdOf(id),
  };
}

/**
 * Delivery details are looked up for riders alone, since the id of a customer or merchant is no
 * key of the delivery partners and taking the entry apart would throw.
 */
function subjectOf(world: World, one: RiskSignal): RiskSubject {
  const { id, kind, name, ward } = one.subject;
  const city = CITIES[one.cityId].name;
  const orders = relatedOrders(world, id);
  return {
    kind,
    name,
    location: ward ? `${ward}, ${city}` : city,
    since: kind === 'CUSTOMER' ? '2024-03-11T08:00:00.000Z' : null,
    facts: {
      recent_orders: orders.length,
      in_dispute: orders.filter(({ in_dispute }) => in_dispute).length,
    },
    delivery: kind === 'RIDER' ? deliveryOf(id as DeliveryPartnerId) : null,
    related_orders: orders,
    support_cases: world.supportCases
      .filter(({ customerId }) => customerId === id)
      .map((supportCase) => ({
        case_id: supportCase.id,
        status: supportCase.status,
        priority: supportCase.priority,
        created_at: isoTime(supportCase.openedAt),
      })),
  };
}

/**
 * The whole case as staff see it, and also the answer to each change, so the caller gets the new
 * version for the next request. A Messaging case is shown as not actionable here, which matches
 * the 403 in the action routes. Referral to partners is not offered for customers.
 */
const recordOf = (world: World, one: RiskSignal): RiskCaseRecord => ({
  ...signalOf(one),
  version: one.version,
  actionable_here: one.category !== 'Messaging',
  subject: subjectOf(world, one),
  why_flagged: {
    evidence: one.evidence,
    observes: one.observes,
    caveat: one.caveat,
    source: one.supportCase ? 'Support case' : 'Risk scan',
    generated_at: isoTime(one.raisedAt),
    score: one.score,
    severity_rule: 'high from 0.80, medium from 0.60',
  },
  source_support_case_id: one.supportCase,
  other_signals: world.riskSignals
    .filter(({ id, subject }) => id !== one.id && subject.id === one.subject.id)
    .map(({ id, label, severity, status, raisedAt }) => ({
      flag_id: id,
      label,
      severity,
      status,
      created_at: isoTime(raisedAt),
    })),
  escalation: one.escalation,
  resolution: one.resolution,
  violation_confirmation: one.violation.trail(),
  dispositions: [
    ...DISPOSITIONS,
    ...(one.subject.kind === 'CUSTOMER' ? [] : ['REFERRED_TO_PARTNERS']),
    VIOLATION,
  ],
  audit_trail: one.audit,
});

/**
 * Raises the version together with the audit entry, so a request based on the earlier version is
 * refused as stale. Call it once for each change.
 */
function note(one: RiskSignal, action: string, by: Person, outcome?: string) {
  one.version += 1;
  one.audit.push({ at: new Date().toISOString(), action, actor: by.name, outcome });
}

/**
 * Gives the decision and the resolution the same time. It leaves the version alone, so the callers
 * follow it with note.
 */
function close(one: RiskSignal, status: string, resolution: NonNullable<RiskSignal['resolution']>) {
  const at = new Date().toISOString();
  Object.assign(one, { status, decidedAt: at, resolution: { ...resolution, at } });
}

/**
 * Puts a violation forward for approval and leaves the case in REVIEWED. The sent note is renamed
 * to reason because the function note is called at the end.
 */
function propose(one: RiskSignal, by: Person, { note: reason = '', evidenceReviewed }: Sent) {
  if (one.status !== 'REVIEWED') refuse(409, 'Investigate this case first.');
  if ((evidenceReviewed ?? '').trim().length < 5) refuse(400, 'Say which evidence you reviewed.');
  one.violation.ask(by, {
    kind: 'RISK_VIOLATION',
    reason,
    details: { evidence_reviewed: evidenceReviewed },
  });
  note(one, 'VIOLATION_PROPOSED', by);
}

type Sent = Partial<RiskCaseChange>;

/** What each action does to a case; it refuses what can't be done. */
const ACTIONS: Record<string, (one: RiskSignal, sent: Sent, by: Person) => void> = {
  investigate: (one, _sent, by) => {
    if (one.status !== 'OPEN') refuse(409, 'This case is under investigation already.');
    // The time is set although the case stays open; the flag list shows it as the time of review.
    Object.assign(one, { status: 'REVIEWED', decidedAt: new Date().toISOString() });
    note(one, 'INVESTIGATION_STARTED', by);
  },
  escalate: (one, { reason = '' }, by) => {
    demandReason(reason, 5);
    // The status stays as it is. A second escalation replaces this one, but the audit trail keeps
    // both.
    one.escalation = { at: new Date().toISOString(), reason };
    note(one, 'ESCALATED', by, reason);
  },
  resolve: (one, sent, by) => {
    const { disposition = '', note: why = '' } = sent;
    if (!disposition || why.trim().length < 5) refuse(400, 'Say why.');
    if (disposition === VIOLATION) {
      propose(one, by, sent);
      // Leaves before close: the case must stay open until the proposal is confirmed or rejected.
      return;
    }
    // Without this, a case could be dismissed while its proposal still waited, and the confirm
    // route, which does not check for closed cases, could turn it into a confirmed one.
    if (one.violation.trail().pending) {
      refuse(409, 'Decide the proposed violation first.');
    }
    close(one, 'DISMISSED', { disposition, note: why, by: by.id });
    note(one, 'RESOLVED', by, disposition);
  },
};

/** What the marketplace has noticed about people, and what staff make of it. */
export const risk: Area = (app, world) => {
  // Replays the proposals in the seed through the same checks as a request. A signal seeded with a
  // proposal must therefore be in REVIEWED and name at least 5 characters of evidence, or setting
  // up the area fails.
  for (const { id, proposed } of RISK_SIGNALS) {
    const one = world.riskSignals.find((signal) => signal.id === id);
    if (!one || !proposed) continue;
    propose(one, world.people[proposed.by], {
      note: proposed.note,
      evidenceReviewed: proposed.evidence,
    });
  }

  // Finds the case for the routes below. One outside the person's area gets the same 404 as one
  // that does not exist.
  const caseOf = (c: Context<Asking, '/:id'>): RiskSignal => {
    moduleHoldersOnly(c.var.person, 'RISK');
    const one = world.riskSignals.find(({ id }) => id === c.req.param('id'));
    const isTheirs = one && inAreaOf(c.var.person)(one);
    return isTheirs ? one : refuse(404, 'This risk case does not exist.');
  };

  app.get('/operations/risk-desk', (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    const {
      tab = 'OPEN',
      page = '1',
      q = '',
      subject,
      severity,
      sort = 'severity',
    } = c.req.query();
    // Tabs and metrics are counted over this list, so searching or filtering does not change them.
    const mine = world.riskSignals.filter(inAreaOf(c.var.person));
    // The filter makes a new array, so sorting it leaves the order of the world's signals alone.
    // An unknown tab finds nothing.
    const found = mine
      .filter(
        (one) =>
          TABS[tab]?.(one) &&
          (!subject || one.subject.kind === subject) &&
          (!severity || one.severity === severity) &&
          mentions(q, one.id, one.subject.id, one.evidence),
      )
      .sort(SORTS[sort]);
    return c.json<RiskDeskPage>({
      ...deskPage(found.map(rowOf), page, PAGE_SIZE),
      tabs: tabCounts(TABS, mine),
      metrics: metricsOf(mine),
      generated_at: new Date().toISOString(),
    });
  });

  app.get('/operations/risk-desk/:id', (c) => c.json(recordOf(world, caseOf(c))));

  // Gives each action its own route. The guards run first, so an action can count on a case that
  // is current and not closed.
  for (const [action, change] of Object.entries(ACTIONS)) {
    app.post(`/operations/risk-desk/:id/${action}`, async (c) => {
      const one = caseOf(c);
      const sent = await bodyOf<RiskCaseChange>(c);
      // A request without a version is refused too. Nothing is awaited between this check and the
      // change, so no other request can slip in between.
      if (sent.expectedVersion !== one.version) return refuse(409, 'Stale case version.');
      if (isClosed(one)) return refuse(409, 'This case is resolved.');
      if (one.category === 'Messaging') return refuse(403, 'Trust reviewers decide this.');
      change(one, sent, c.var.person);
      return c.json(recordOf(world, one));
    });
  }

  app.post('/operations/risk-desk/:id/confirm-violation', async (c) => {
    const one = caseOf(c);
    const { expectedApprovalId } = await bodyOf<{ expectedApprovalId: string }>(c);
    // Goes by the id of the approval instead of the case version. It runs before close, so if it
    // throws, the case stays as it was.
    const { reason } = one.violation.confirm(c.var.person, expectedApprovalId);
    close(one, 'CONFIRMED', { disposition: VIOLATION, note: reason, by: c.var.person.id });
    note(one, 'VIOLATION_CONFIRMED', c.var.person);
    return c.json(recordOf(world, one));
  });

  app.post('/operations/risk-desk/:id/reject-violation', async (c) => {
    const one = caseOf(c);
    const sent = await bodyOf<{ note: string; expectedApprovalId: string }>(c);
    // The route itself leaves the status alone, so a case in REVIEWED can still be resolved in
    // another way.
    one.violation.reject(c.var.person, sent.note, sent.expectedApprovalId);
    note(one, 'VIOLATION_REJECTED', c.var.person, sent.note);
    return c.json(recordOf(world, one));
  });
};
