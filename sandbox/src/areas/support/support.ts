import type {
  SupportCaseAction,
  SupportCaseChange,
  SupportCaseContext,
  SupportCaseRecord,
  SupportCaseRow,
  SupportDeskPage,
} from '../../../../operations-app/api/support/support';
import { type Area, bodyOf } from '../../area';
import { CUSTOMERS } from '../../data/marketplace';
import { deskPage } from '../../deskPage';
import { masked } from '../../masked';
import { mentions } from '../../mentions';
import { refuse } from '../../refusal';
import { tabCounts } from '../../tabCounts';
import { inAreaOf, orderIn } from '../../world/orders';
import type { Person } from '../../world/people';
import { type SupportCase, showOnOrder } from '../../world/supportCases';

const PAGE_SIZE = 12;
const LEADS = ['CEO', 'COUNTRY_CEO', 'CITY_MANAGER'];
const PRIORITIES = ['URGENT', 'HIGH', 'NORMAL', 'LOW'];
/** How replies reach their customers; the others have their notices on. */
const PUSH: Record<string, string> = { 'customer-4': 'MUTED', 'customer-5': 'NO_DEVICE' };

const isOpen = ({ status }: SupportCase) => status !== 'RESOLVED';
const isUrgent = ({ priority }: SupportCase) => PRIORITIES.indexOf(priority) < 2;
const isWaiting = ({ status }: SupportCase) => status === 'QUEUED' || status === 'REOPENED';

const TABS: Record<string, (one: SupportCase) => boolean> = {
  ALL: isOpen,
  URGENT: (one) => isOpen(one) && isUrgent(one),
  WAITING: isWaiting,
  ASSIGNED: ({ status }) => status === 'ASSIGNED',
  ESCALATED: ({ status }) => status === 'ESCALATED',
  RESOLVED: (one) => !isOpen(one),
};

const isLead = ({ profile }: Person) => profile.admin || LEADS.includes(profile.title ?? '');
const isAgent = ({ profile }: Person) => profile.modules?.includes('SUPPORT') ?? false;
const mayOpen = (person: Person, { holder }: SupportCase) => holder === person.id || isLead(person);

/** What the queue and the case itself both tell. */
const summaryOf = (one: SupportCase) => ({
  case_id: one.id,
  version: one.version,
  status: one.status,
  priority: one.priority,
  channel: one.channel,
  category: one.category,
  reason: one.reason,
  customer: CUSTOMERS[one.customerId].name,
  age_ms: Date.now() - one.openedAt,
  order_id: one.orderId,
  assigned_operator_id: one.holder,
  person_handling: one.personHandling,
  escalation: one.escalation,
});

const firstResponse = ({ chat, openedAt }: SupportCase): number[] =>
  chat.messages
    .filter(({ from, internal }) => from === 'AGENT' && !internal)
    .slice(0, 1)
    .map(({ at }) => at - openedAt);

function metricsOf(cases: SupportCase[]): SupportDeskPage['metrics'] {
  const open = cases.filter(isOpen);
  const responses = cases.flatMap(firstResponse).sort((one, other) => one - other);
  const midnight = new Date().setHours(0, 0, 0, 0);
  return {
    open: open.length,
    urgent: open.filter(isUrgent).length,
    waiting_for_support: cases.filter(isWaiting).length,
    median_first_response_ms: responses[Math.floor(responses.length / 2)] ?? null,
    first_response_sample: responses.length,
    oldest_open_ms: open.length
      ? Date.now() - Math.min(...open.map(({ openedAt }) => openedAt))
      : null,
    escalated_today: cases.filter(
      ({ escalation }) => escalation && Date.parse(escalation.at) >= midnight,
    ).length,
  };
}

/** What each action does to a case; it refuses what can't be done. */
const ACTIONS: Record<
  SupportCaseAction,
  (one: SupportCase, change: SupportCaseChange, by: Person, agents: Person[]) => void
> = {
  accept: (one, _change, by) => {
    if (one.holder && one.holder !== by.id && !isLead(by)) {
      refuse(409, 'Another agent helps this customer already.');
    }
    Object.assign(one, { holder: by.id, personHandling: true, status: 'ASSIGNED' });
  },
  reply: (one, { text = '' }) => {
    one.chat.say('AGENT', text, { internal: false });
    one.chat.answer('CUSTOMER', { internal: false });
  },
  notes: (one, { text = '' }) => {
    one.chat.say('AGENT', text, { internal: true });
  },
  assign: (one, { operatorId }, _by, agents) => {
    if (!agents.some(({ id }) => id === operatorId)) {
      refuse(400, 'There is no support agent with this operator id.');
    }
    Object.assign(one, { holder: operatorId, status: 'ASSIGNED' });
  },
  escalate: (one, { destination = '', reason }) => {
    one.status = 'ESCALATED';
    one.escalation = { destination, reason, at: new Date().toISOString() };
  },
  resolve: (one) => Object.assign(one, { status: 'RESOLVED', escalation: null }),
  reopen: (one) => Object.assign(one, { status: 'REOPENED', personHandling: false }),
  'return-to-ai': (one) => {
    one.personHandling = false;
  },
};

const NEEDS_REASON = ['escalate', 'resolve', 'reopen'];
const NEEDS_TEXT = ['reply', 'notes'];

/** What a customer's case is worked on with. */
export const support: Area = (app, world) => {
  const caseFor = (person: Person, id: string) => {
    const found = world.supportCases.find((one) => one.id === id);
    return found && isAgent(person) ? found : refuse(404, 'This support case does not exist.');
  };

  const recordFor = (person: Person, one: SupportCase): SupportCaseRecord => ({
    ...summaryOf(one),
    ai_summary: one.category && `${one.reason}. The customer has been told that we look into it.`,
    messages: one.chat.messages.map(({ id, from, body, at, internal }) => ({
      message_id: id,
      author: from as SupportCaseRecord['messages'][number]['author'],
      internal,
      body,
      created_at: new Date(at).toISOString(),
    })),
    original_conversation: one.original,
    viewer_is_lead: isLead(person),
    history: one.history,
  });

  const note = (one: SupportCase, kind: string, by: Person, reason?: string) =>
    one.history.push({
      at: new Date().toISOString(),
      kind,
      actor_type: 'OPERATOR',
      actor_id: by.id,
      reason,
    });

  app.get('/operations/support/desk', (c) => {
    const me = c.var.person;
    if (!isAgent(me)) return refuse(403, 'You are no support agent.');
    const { tab = 'ALL', page = '1', customerId, q = '', priority, assigned } = c.req.query();
    const mine = world.supportCases.filter(inAreaOf(me));
    const rows = mine
      .map(
        (one): SupportCaseRow => ({
          ...summaryOf(one),
          created_at: new Date(one.openedAt).toISOString(),
          order_number: one.orderId && orderIn(world, one.orderId).order.order_number,
          assigned_to_me: one.holder === me.id,
          can_open: mayOpen(me, one),
        }),
      )
      .filter((row, index) => {
        const one = mine[index] as SupportCase;
        const texts = [row.case_id, row.customer, row.order_number ?? ''];
        return (
          (TABS[tab] ?? isOpen)(one) &&
          (!customerId || one.customerId === customerId) &&
          (!priority || one.priority === priority) &&
          (!assigned || (assigned === 'me' ? row.assigned_to_me : !one.holder)) &&
          mentions(q, ...texts)
        );
      })
      .sort(
        (one, other) =>
          PRIORITIES.indexOf(one.priority) - PRIORITIES.indexOf(other.priority) ||
          other.age_ms - one.age_ms,
      );
    return c.json<SupportDeskPage>({
      ...deskPage(rows, page, PAGE_SIZE),
      tabs: tabCounts(TABS, mine),
      metrics: metricsOf(mine),
      sort: 'priority, then the oldest first',
      generated_at: new Date().toISOString(),
    });
  });

  app.get('/operations/support/cases/:id', (c) => {
    const me = c.var.person;
    const one = caseFor(me, c.req.param('id'));
    if (!mayOpen(me, one)) return refuse(403, 'Another agent holds this case.');
    return c.json(recordFor(me, one));
  });

  for (const [action, change] of Object.entries(ACTIONS)) {
    app.post(`/operations/support/cases/:id/${action}`, async (c) => {
      const me = c.var.person;
      const one = caseFor(me, c.req.param('id'));
      const sent = await bodyOf<SupportCaseChange>(c);
      if (action !== 'accept' && !mayOpen(me, one)) return refuse(403, 'Another agent holds it.');
      if (sent.expectedVersion !== one.version) return refuse(409, 'Stale case version.');
      if (!isOpen(one) && action !== 'reopen' && action !== 'notes') {
        return refuse(409, 'This case is resolved. Reopen it first.');
      }
      if (NEEDS_REASON.includes(action) && !sent.reason) return refuse(400, 'Say why.');
      if (NEEDS_TEXT.includes(action) && !sent.text) return refuse(400, 'Write something first.');
      change(one, sent, me, Object.values(world.people).filter(isAgent));
      one.version += 1;
      note(one, action.toUpperCase().replaceAll('-', '_'), me, sent.reason);
      showOnOrder(world.orders, one);
      return c.json<SupportCaseRecord>({
        ...recordFor(me, one),
        ...(action === 'reply' && { last_reply: { push: PUSH[one.customerId] ?? 'SENT' } }),
      });
    });
  }

  app.get('/operations/support/cases/:id/context', (c) => {
    const me = c.var.person;
    const one = caseFor(me, c.req.param('id'));
    if (!mayOpen(me, one)) return refuse(403, 'Another agent holds this case.');
    note(one, 'CONTEXT_VIEWED', me, c.req.query('reason'));
    const { name } = CUSTOMERS[one.customerId];
    const email = `${name.toLowerCase().replaceAll(' ', '.')}@example.com`;
    return c.json<SupportCaseContext>({
      customer: { name, phone: masked('+256772123456'), email: masked(email) },
      order: one.orderId ? contextOf(orderIn(world, one.orderId)) : null,
      never_exposed: ['full phone number', 'exact address', 'card and PIN details'],
    });
  });
};

function contextOf({
  order,
  lines,
  payments,
  timeline,
}: ReturnType<typeof orderIn>): SupportCaseContext['order'] {
  return {
    order_id: order.order_id,
    state: order.state,
    fulfillment_type: order.fulfillment_type,
    lines: lines.map((line) => ({
      order_line_id: line.order_line_id,
      merchant: line.merchant.name,
      items: [...(line.retail_items ?? []), ...(line.food_items ?? [])],
      line_state: line.line_state,
      fulfilment: line.parcel && { type: order.fulfillment_type, state: line.parcel.state },
    })),
    payments: payments.map(({ payment_intent_id, amount, provider, state }) => ({
      state,
      amount,
      currency: 'UGX',
      provider,
      method: 'MOBILE_MONEY',
      payer: masked('+256772123456'),
      reference: payment_intent_id,
    })),
    refunds: lines.flatMap(({ refunds }) => refunds),
    events: timeline.map(({ at, event }) => ({ at, type: event })),
    order_chat: [],
    merchant_messages: [],
  };
}
