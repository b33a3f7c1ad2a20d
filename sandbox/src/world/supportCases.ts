/*
 * Turns seeds into the support cases that the world starts with: the written ones first, then a
 * run of generated ones. Every seed goes through the same builder, which derives chat, history and
 * times from one age in minutes. Each finished case is then entered in the order it names, so the
 * orders passed in are altered. The status and priority entered there are copies, so a later
 * change to a case has to be shown on its order again.
 */
import { minutesAgo, timeAgo } from '../ago';
import { CUSTOMERS, type CustomerId } from '../data/marketplace';
import { SUPPORT_CASES, SUPPORT_TOPICS, type SupportCaseSeed } from '../data/supportCases';
import { orderIdOf } from '../orderIdOf';
import { Chat } from './chat';
import type { Order } from './orders';

/** Only staff see an internal note. */
type Note = { internal: boolean };

export type SupportCase = ReturnType<typeof caseFrom>;

interface Escalation {
  destination: string;
  at: string;
  reason?: string;
}

interface HistoryEntry {
  at: string;
  kind: string;
  actor_type: string;
  actor_id?: string;
  reason?: string;
}

function caseFrom(seed: SupportCaseSeed) {
  const { status = 'QUEUED', ago, customer, order, says, heldBy, answered, escalated } = seed;
  const openedAt = minutesAgo(ago);
  const chat = new Chat<Note>(['Thank you for the quick help!', 'Webale nyo.']);
  // The third argument is the share of the case's age that had passed when the message was sent.
  // With an age of 100 minutes, 0 gives 100 minutes ago, 0.05 gives 95 and 0.3 gives 70, so the
  // messages stay in order whatever the age.
  const say = (from: string, body: string, after: number) =>
    chat.say(from, body, { internal: false }, { at: minutesAgo(ago * (1 - after)) });
  say('CUSTOMER', says, 0);
  say('AI', 'Thank you for telling us. I have asked a colleague to look into it.', 0.05);
  if (answered) say('AGENT', answered, 0.3);
  const history: HistoryEntry[] = [
    { at: timeAgo(ago), kind: 'OPENED', actor_type: 'CUSTOMER', actor_id: customer },
  ];
  return {
    id: seed.id,
    version: 1,
    status: status as string,
    priority: seed.priority ?? 'NORMAL',
    channel: seed.channel ?? 'ASSISTANT_CHAT',
    reason: seed.reason,
    category: seed.category,
    customerId: customer,
    cityId: CUSTOMERS[customer].city,
    orderId: order ? orderIdOf(order) : undefined,
    openedAt,
    holder: (heldBy ?? null) as string | null,
    personHandling: Boolean(answered),
    escalation: (escalated ? { ...escalated, at: timeAgo(ago / 2) } : null) as Escalation | null,
    chat,
    /** What the customer and the assistant said before. */
    original: [
      { from: 'customer', text: says },
      { from: 'assistant', text: 'I am sorry to hear that. Shall I ask a colleague for help?' },
      { from: 'customer', text: 'Yes please.' },
    ],
    history,
  };
}

/**
 * Entries without a status become QUEUED in the builder, even the one that somebody already holds.
 */
const STATES: Pick<SupportCaseSeed, 'status' | 'heldBy' | 'answered' | 'escalated'>[] = [
  {},
  { status: 'ASSIGNED', heldBy: 'city-manager', answered: 'Good morning! I check that for you.' },
  { heldBy: 'support-officer' },
  {
    status: 'ESCALATED',
    escalated: { destination: 'TECHNICAL', reason: 'It happens to several customers.' },
  },
  { status: 'RESOLVED', heldBy: 'two-step', answered: 'This is done now.' },
  { status: 'REOPENED' },
  { status: 'ASSIGNED', heldBy: 'two-step', answered: 'One moment please.' },
];

const PRIORITIES = ['NORMAL', 'LOW', 'NORMAL', 'HIGH'] as const;

/**
 * With 7 states and 4 priorities taken in turn, 28 cases pair every state with every place in the
 * priority list exactly once.
 */
const ORDINARY_CASES = 28;

/**
 * Starts again at the front when the list runs out: index 9 in a list of 7 gives entry 2. The list
 * must not be empty.
 */
const inTurn = <One>(all: readonly One[], index: number) => all[index % all.length] as One;

/** Further cases about which there is nothing to tell. */
const ordinaryCases = (): SupportCaseSeed[] =>
  Array.from({ length: ORDINARY_CASES }, (_, index) => ({
    ...inTurn(SUPPORT_TOPICS, index),
    ...inTurn(STATES, index),
    id: `case-${2100 + index}`,
    customer: inTurn(Object.keys(CUSTOMERS) as CustomerId[], index),
    priority: inTurn(PRIORITIES, index),
    channel: index % 3 ? 'ASSISTANT_CHAT' : 'HELP',
    ago: 40 + index * index * 9,
  }));

/** Lets an order show its case as it stands now. */
export function showOnOrder(orders: Order[], supportCase: SupportCase) {
  const order = orders.find((one) => one.order.order_id === supportCase.orderId);
  if (!order) return;
  const { id, status, priority, openedAt, escalation } = supportCase;
  // Any earlier entry for the same case is dropped first, so repeated calls leave one entry, moved
  // to the end.
  order.support_cases = [
    ...(order.support_cases ?? []).filter(({ case_id }) => case_id !== id),
    { case_id: id, status, priority, created_at: new Date(openedAt).toISOString(), escalation },
  ];
}

/** All cases as they are before anybody has done anything. */
export function createSupportCases(orders: Order[]): SupportCase[] {
  const cases = [...SUPPORT_CASES, ...ordinaryCases()].map(caseFrom);
  for (const supportCase of cases) showOnOrder(orders, supportCase);
  return cases;
}
