/*
 * Keeps purchases paid in parts in memory and lets workers list them, open their records by
 * section, look at the evidence, and pause, resume or extend them. purchaseFrom works out amounts,
 * dates and records from a seed once; requests then read and change that same object. The routes
 * check the person's right first. A control must name the version it saw, which goes up with each
 * change, so a worker acting on an old view is refused.
 */
import type {
  InstalmentAgreement,
  InstalmentControl,
  InstalmentDetail,
  InstalmentEvidence,
  InstalmentPurchase,
  InstalmentQueue,
  InstalmentRecord,
} from '../../../../operations-app/api/instalments/instalments';
import { DAY, timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { INSTALMENTS, type InstalmentSeed } from '../../data/instalments';
import { MERCHANTS } from '../../data/marketplace';
import { demandReason } from '../../demandReason';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { orderIdOf } from '../../orderIdOf';
import { pageAfter } from '../../pageAfter';
import { refuse } from '../../refusal';
import type { Person } from '../../world/people';

interface Kept {
  agreement: InstalmentAgreement;
  /** By section. */
  records: Record<string, InstalmentRecord[]>;
}

const PAGE_SIZE = 8;
const PAYING = ['AWAITING_INITIAL_PAYMENT', 'ACTIVE', 'GRACE_PERIOD', 'SUSPENDED'];

const needsHelp = (purchase: InstalmentPurchase): boolean =>
  purchase.stockProblem ||
  purchase.unresolvedPayments + purchase.unresolvedRefunds > 0 ||
  purchase.state === 'SUSPENDED';

/**
 * Keyed by the filter in the query; a missing one is refused. Lists may overlap: a SUSPENDED
 * purchase is under both attention and paying, and a REFUNDED one under refunds, by its prefix,
 * and finished.
 */
const FILTERS: Record<string, (purchase: InstalmentPurchase) => boolean> = {
  attention: needsHelp,
  all: () => true,
  paying: ({ state }) => PAYING.includes(state),
  paid: ({ state }) => ['FULLY_PAID', 'FULFILMENT_STARTED'].includes(state),
  refunds: ({ state }) => state.startsWith('REFUND'),
  finished: ({ state }) => ['COMPLETED', 'CANCELLED', 'REFUNDED', 'REPLACED'].includes(state),
};

/**
 * from holds the states an action may start in. An entry without to leaves the state alone and
 * moves the deadline instead, as extend does.
 */
const CONTROLS: Record<string, { from: string[]; to?: string; label: string }> = {
  suspend: { from: ['ACTIVE', 'GRACE_PERIOD'], to: 'SUSPENDED', label: 'PLAN_PAUSED' },
  resume: { from: ['SUSPENDED'], to: 'ACTIVE', label: 'PLAN_RESUMED' },
  extend: { from: ['ACTIVE', 'GRACE_PERIOD'], label: 'MORE_TIME_GIVEN' },
};

function purchaseFrom(seed: InstalmentSeed): Kept {
  const { number, state, quantity, paid, parts, active, left, unknown = 0, refund } = seed;
  const [[name = '', price = 0] = []] = Object.entries(MERCHANTS[seed.seller].sells);
  // Sums are built from the rounded part, so paid and remaining add up to the total. The total can
  // differ from the price: 100000 in 3 parts gives 33333 each and 99999 in all.
  const part = Math.round((price * quantity) / parts);
  const id = `instalment-${number}`;
  const activeAgo = (active ?? 0) * DAY;
  // Spreads the dates evenly from the activation on, then reverses them so the newest comes first.
  // With 4 parts, activation 20 days ago and a count of 3, places 0, 1 and 2 fall 20, 15 and 10
  // days ago.
  const records = (count: number, of: (place: number) => Omit<InstalmentRecord, 'date'>) =>
    Array.from({ length: count }, (_, place) => ({
      ...of(place),
      date: timeAgo(activeAgo - (activeAgo * place) / parts),
    })).reverse();
  const amount = `${part}.00`;
  return {
    agreement: {
      id,
      state,
      vertical: 'RETAIL',
      items: [{ quantity, name }],
      itemCount: number === 317 ? 3 : 1,
      paid: `${part * paid}.00`,
      remaining: `${part * (parts - paid)}.00`,
      total: `${part * parts}.00`,
      deadline: left === undefined ? null : timeAgo(-left * DAY),
      stockProblem: seed.stockProblem ?? false,
      unresolvedPayments: unknown,
      unresolvedRefunds: refund ? 1 : 0,
      heldStock: PAYING.includes(state) && active ? `${quantity} held` : 'none',
      version: 1 + paid,
      buyerId: seed.buyer,
      sellerId: seed.seller,
      orderId: seed.order ? orderIdOf(seed.order) : '',
      activatedAt: active === undefined ? null : timeAgo(activeAgo),
    },
    records: {
      payments: records(paid, (place) => ({
        id: `${id}-payment-${place + 1}`,
        label: place === 0 ? 'INITIAL_PAYMENT' : 'INSTALMENT',
        state: 'APPLIED',
        amount,
        fee: '350.00',
        receiptId: `R-${number}${place + 1}`,
        actorId: seed.buyer,
      })),
      attempts: records(unknown, (place) => ({
        id: `${id}-attempt-${place + 1}`,
        label: 'MOBILE_MONEY',
        state: 'UNKNOWN',
        amount,
        note: 'WAITING_FOR_PROVIDER',
      })),
      refunds: records(refund ? 1 : 0, () => ({
        id: `${id}-refund`,
        label: 'PURCHASE_REFUND',
        state: 'HELD',
        amount: `${part * paid}.00`,
        reason: 'SELLER_CANCELLED',
        refundState: 'SENDING',
      })),
      stock: records(active ? 1 : 0, () => ({
        id: `${id}-stock`,
        label: 'STOCK_HOLD',
        state: PAYING.includes(state) ? 'HELD' : 'RELEASED',
        quantity,
      })),
      events: records(active ? 1 : 0, () => ({
        id: `${id}-event-1`,
        label: 'PLAN_STARTED',
        state: 'ACTIVE',
        actorId: seed.buyer,
      })),
    },
  };
}

/** Purchases that are paid bit by bit. Only finance workers of the whole platform see them. */
export const instalments: Area = (app) => {
  const purchases = INSTALMENTS.map(purchaseFrom);

  const wholePlatformOnly = (person: Person) => {
    moduleHoldersOnly(person, 'FINANCE');
    if (person.profile.scope?.level !== 'PLATFORM') refuse(403, 'Only for the whole platform.');
  };
  // Rights are checked before the lookup, so a person without them gets the same refusal for any
  // id.
  const purchaseFor = (person: Person, id: string): Kept => {
    wholePlatformOnly(person);
    return (
      purchases.find(({ agreement }) => agreement.id === id) ??
      refuse(404, 'This purchase does not exist.')
    );
  };

  app.get('/operations/finance/instalments', (c) => {
    wholePlatformOnly(c.var.person);
    const { filter = '', id, after } = c.req.query();
    const belongs = FILTERS[filter] ?? refuse(400, 'No such list.');
    const all = purchases.map(({ agreement }) => agreement);
    const found = all.filter(
      (purchase) => belongs(purchase) && (!id || [purchase.id, purchase.orderId].includes(id)),
    );
    const { page, next } = pageAfter(found, after, PAGE_SIZE);
    // The amount and the review count cover all purchases, whatever the filter, id or page. paid
    // is text such as 20000.00, so it is turned into a number to be summed, and the decimals are
    // put back at the end.
    return c.json<InstalmentQueue>({
      protectedAmount: `${all
        .filter(({ state }) => PAYING.includes(state))
        .reduce((sum, { paid }) => sum + Number(paid), 0)}.00`,
      needsReview: all.filter(needsHelp).length,
      agreements: page,
      next,
    });
  });

  app.get('/operations/finance/instalments/:id', (c) => {
    const { agreement, records } = purchaseFor(c.var.person, c.req.param('id'));
    const { section = '', after } = c.req.query();
    // A missing or unknown section gives an empty page, not a refusal.
    const { page, next } = pageAfter(records[section] ?? [], after, PAGE_SIZE);
    return c.json<InstalmentDetail>({ agreement, records: page, next });
  });

  app.get('/operations/finance/instalments/:id/evidence', (c) => {
    const { agreement } = purchaseFor(c.var.person, c.req.param('id'));
    const complete = agreement.state === 'COMPLETED';
    return c.json<InstalmentEvidence>({
      evidenceComplete: complete,
      blockers: complete ? [] : ['DELIVERY_NOT_CONFIRMED', 'SELLER_RECEIPT_MISSING'],
    });
  });

  app.post('/operations/finance/instalments/:id/control/:action', async (c) => {
    const { agreement, records } = purchaseFor(c.var.person, c.req.param('id'));
    const { from, to, label } = CONTROLS[c.req.param('action')] ?? refuse(404, 'No such action.');
    const { expectedVersion, reason, deadlineAt } = await bodyOf<InstalmentControl>(c);
    demandReason(reason);
    // If two workers both saw version 4, the first change makes it 5 and the second gets the 409.
    // The body is awaited before this test and nothing is awaited after it, so no other request
    // can slip in between test and change.
    if (expectedVersion !== agreement.version || !from.includes(agreement.state)) {
      return refuse(409, 'This purchase changed. Look at it again.');
    }
    // An extension without a numeric deadline is refused here, before the version or the history
    // is touched.
    if (to) agreement.state = to;
    else if (typeof deadlineAt !== 'number') return refuse(400, 'Choose the new deadline.');
    else agreement.deadline = new Date(deadlineAt).toISOString();
    agreement.version += 1;
    // Goes in front to keep the newest first. The length is read before the insert, so the second
    // event gets an id ending in event-2. The state is the one after the change.
    records.events?.unshift({
      id: `${agreement.id}-event-${records.events.length + 1}`,
      label,
      state: agreement.state,
      date: timeAgo(0),
      reason,
      actorId: c.var.person.id,
    });
    return c.json({ version: agreement.version });
  });
};
