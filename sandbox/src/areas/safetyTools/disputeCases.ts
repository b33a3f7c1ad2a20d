/*
 * Handles disputes as cases that staff look through by view, examine and move on by named actions.
 * The cases are built from the seed when the area is set up and live in memory, while the order,
 * customer and refunds in an answer are read from the world each time. An action passes the
 * version check, changes the case through ACTIONS, and then adds its note and raises the version.
 * The rules for resolution times form a list of their own, outside the path of the cases.
 */
import type { DisputeCaseEntry } from '../../../../operations-app/api/safetyTools/disputeCases';
import { HOUR, timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { DISPUTE_CASES, type DisputeCaseSeed } from '../../data/disputeCases';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { orderIdOf } from '../../orderIdOf';
import { refuse } from '../../refusal';
import { orderIn } from '../../world/orders';

const RESOLUTIONS = [
  'REFUND_APPROVED',
  'RETURN_APPROVED',
  'REPLACEMENT',
  'DELIVERY_REATTEMPT',
  'MERCHANT_RESPONSE_ACCEPTED',
  'CLAIM_REJECTED',
];

interface Change {
  /**
   * May be left out, and then the version is not checked.
   */
  expectedVersion: number;
  note: string;
  /**
   * For whom the case waits; the team is used where this is missing.
   */
  party: string;
  team: string;
  owner: string;
  resolution: string;
  from: string;
  to: string;
}

/**
 * Taken from caseFrom, so a field added there belongs to the type. The casts on the null fields
 * and empty lists are what lets later actions fill them.
 */
type Case = ReturnType<typeof caseFrom>;

/**
 * The two hours count in opposite directions: [50, 4] means opened 50 hours ago and due 4 hours
 * from now. If still open, such a case is in both the aging view (over 48) and the
 * approaching_deadline view (under 8).
 */
const caseFrom = ({ id, order, type, status, says, hours: [opened, due] }: DisputeCaseSeed) => ({
  dispute_id: id,
  case_number: `DC-${id.slice(-4)}`,
  order_id: orderIdOf(order),
  dispute_type: type,
  status,
  description: says,
  version: 1,
  opened_at: timeAgo(opened * HOUR),
  due_at: timeAgo(-due * HOUR),
  team: null as string | null,
  owner: null as string | null,
  resolution: null as string | null,
  estimate: null as { from?: string; to?: string } | null,
  notes: [] as string[],
  evidence: [
    {
      evidence_id: `evidence-${order}-1`,
      submitted_by: 'CUSTOMER',
      evidence_type: 'PHOTO',
      status: 'SUBMITTED',
    },
  ],
  opened_by: [] as { evidence_id: string; worker: string; at: string }[],
});

const isOpen = ({ status }: Case) => !['RESOLVED', 'CLOSED'].includes(status);
/**
 * Negative once the deadline has passed.
 */
const hoursLeft = ({ due_at }: Case) => (Date.parse(due_at) - Date.now()) / 3_600_000;
const waitsFor = (whom: string) => (one: Case) => one.status === `WAITING_FOR_${whom}`;

/**
 * A case can be in several views at once. The waiting_ keys have a second use: the wait action
 * checks its party against them, so renaming one changes what that action accepts.
 */
const VIEWS: Record<string, (one: Case) => boolean> = {
  new: ({ status }) => status === 'OPENED',
  aging: (one) => isOpen(one) && Date.now() - Date.parse(one.opened_at) > 48 * 3_600_000,
  waiting_customer: waitsFor('CUSTOMER'),
  waiting_merchant: waitsFor('MERCHANT'),
  waiting_partner: waitsFor('PARTNER'),
  waiting_logistics: waitsFor('LOGISTICS'),
  waiting_payment: waitsFor('PAYMENT_PROVIDER'),
  escalated: ({ status }) => status === 'ESCALATED',
  approaching_deadline: (one) => isOpen(one) && hoursLeft(one) > 0 && hoursLeft(one) < 8,
  overdue: (one) => isOpen(one) && hoursLeft(one) < 0,
  resolved: (one) => !isOpen(one),
};

/**
 * Returns nothing, so it protects the steps after it only because refuse throws.
 */
const needNote = ({ note }: Partial<Change>) => {
  if (!note) refuse(400, 'Write a note.');
};

/** What each action changes. */
const ACTIONS: Record<string, (one: Case, sent: Partial<Change>) => void> = {
  assign: (one, { team, owner }) => {
    if (!team && !owner) refuse(400, 'Name a team or an owner.');
    // Whichever of the two is not sent keeps its present value.
    Object.assign(one, { team: team ?? one.team, owner: owner ?? one.owner });
  },
  review: (one) => {
    one.status = 'UNDER_REVIEW';
  },
  wait: (one, sent) => {
    needNote(sent);
    const whom = sent.party ?? sent.team;
    // The first word of the party must have a view: PAYMENT_PROVIDER gives "payment", and
    // waiting_payment exists. The status then takes the party in full,
    // WAITING_FOR_PAYMENT_PROVIDER, which is what that view compares with.
    if (!whom || !VIEWS[`waiting_${whom.split('_')[0]?.toLowerCase()}`]) {
      refuse(400, 'Say for whom the case waits.');
    }
    one.status = `WAITING_FOR_${whom}`;
  },
  'decision-pending': (one) => {
    one.status = 'DECISION_PENDING';
  },
  escalate: (one, sent) => {
    needNote(sent);
    one.status = 'ESCALATED';
  },
  estimate: (one, { from, to }) => {
    if (!from || !to) refuse(400, 'Say from when until when.');
    one.estimate = { from, to };
  },
  resolve: (one, sent) => {
    needNote(sent);
    const { resolution = '' } = sent;
    if (!RESOLUTIONS.includes(resolution)) refuse(400, 'This resolution is not known.');
    Object.assign(one, { status: 'RESOLVED', resolution });
  },
  close: (one) => {
    one.status = 'CLOSED';
  },
  reopen: (one, sent) => {
    needNote(sent);
    // Just RESOLVED and CLOSED cases can be reopened; they go back to OPENED and so into the "new"
    // view.
    if (isOpen(one)) refuse(409, 'This case is open.');
    one.status = 'OPENED';
  },
};

/** Complaints as cases of their own, with the times in which they must be settled. */
export const disputeCases: Area = (app, { orders }) => {
  const root = '/operations/dispute-cases';
  const cases = DISPUTE_CASES.map(caseFrom);
  const windows = [
    { dispute_type: 'FOOD_QUALITY', min_hours: 1, max_hours: 6, merchant_response_hours: 2 },
    { dispute_type: 'WRONG_ITEM', min_hours: 24, max_hours: 48, merchant_response_hours: null },
  ];
  const found = (id: string): Case =>
    cases.find(({ dispute_id }) => dispute_id === id) ?? refuse(404, 'This case does not exist.');
  // Takes the evidence out of the case to show it beside it, and leaves out who opened it, which
  // has its own route. Refunds of all the order's lines come as one list.
  const answer = ({ evidence, opened_by, ...one }: Case) => {
    const { order, customer, lines } = orderIn({ orders }, one.order_id);
    return {
      case: one,
      evidence,
      linked: {
        order_number: order.order_number,
        order_state: order.state,
        customer: customer.display_name,
        refunds: lines.flatMap(({ refunds }) => refunds),
      },
    };
  };

  // Covers the list as well as the paths below it, and must be registered before them to run
  // first. The rules lie outside this path, so their PUT checks the module itself.
  app.use(`${root}/*`, async (c, next) => {
    moduleHoldersOnly(c.var.person, 'DISPUTES');
    await next();
  });

  app.get(root, (c) => {
    const { view = 'new', orderId } = c.req.query();
    // An unknown view gives an empty list. An order id narrows the chosen view and does not search
    // beyond it.
    return c.json<{ cases: DisputeCaseEntry[] }>({
      cases: cases
        .filter(VIEWS[view] ?? (() => false))
        .filter(({ order_id }) => !orderId || order_id === orderId),
    });
  });

  app.get(`${root}/:id`, (c) => c.json(answer(found(c.req.param('id')))));

  app.get(`${root}/:id/evidence-access`, (c) =>
    c.json({ access: found(c.req.param('id')).opened_by }),
  );

  const evidenceOf = (one: Case, id: string) =>
    one.evidence.find(({ evidence_id }) => evidence_id === id) ??
    refuse(404, 'This evidence does not exist.');

  app.get(`${root}/:id/evidence/:evidence/open`, (c) => {
    const one = found(c.req.param('id'));
    const { evidence_id } = evidenceOf(one, c.req.param('evidence'));
    // Opening evidence is a GET that writes: it records who looked and when before giving out the
    // address. The evidence-access route reads this record.
    one.opened_by.push({ evidence_id, worker: c.var.person.name, at: timeAgo(0) });
    return c.json({ url: `/sandbox/parcels/${evidence_id}.svg` });
  });

  app.post(`${root}/:id/evidence/:evidence/review`, async (c) => {
    const one = found(c.req.param('id'));
    const evidence = evidenceOf(one, c.req.param('evidence'));
    const { status = '' } = await bodyOf<{ status: string }>(c);
    if (!['ACCEPTED', 'NOT_SUFFICIENT'].includes(status)) {
      return refuse(400, 'Say ACCEPTED or NOT_SUFFICIENT.');
    }
    evidence.status = status;
    return c.json(evidence);
  });

  app.post(`${root}/:id/:action`, async (c) => {
    const one = found(c.req.param('id'));
    const act = ACTIONS[c.req.param('action')] ?? refuse(404, 'This action is not known.');
    const sent = await bodyOf<Change>(c);
    if (sent.expectedVersion !== undefined && sent.expectedVersion !== one.version) {
      return refuse(409, 'This case has changed. Open it again.');
    }
    // Runs before the note and the version, so a refused action leaves no note and the version
    // stays the same. With no await since the version check, no other request can come in between.
    act(one, sent);
    if (sent.note) one.notes.push(`${c.var.person.name}: ${sent.note}`);
    one.version += 1;
    return c.json(answer(one));
  });

  app.get('/operations/dispute-resolution-rules', (c) => c.json({ windows }));

  app.put('/operations/dispute-resolution-rules', async (c) => {
    moduleHoldersOnly(c.var.person, 'DISPUTES');
    const sent = await bodyOf<{
      disputeType: string;
      minHours: number;
      maxHours: number;
      merchantResponseHours: number | null;
    }>(c);
    const { disputeType = '', minHours = 0, maxHours = 0, merchantResponseHours = null } = sent;
    // Equal times pass; 24 to 6 hours is refused.
    if (maxHours < minHours) return refuse(400, 'The longest time is below the shortest.');
    const window = {
      dispute_type: disputeType,
      min_hours: minHours,
      max_hours: maxHours,
      merchant_response_hours: merchantResponseHours,
    };
    // There is one window for each dispute type: a known type is overwritten in place, a new one
    // is added at the end.
    const known = windows.find(({ dispute_type }) => dispute_type === disputeType);
    if (known) Object.assign(known, window);
    else windows.push(window);
    return c.json(window);
  });
};
