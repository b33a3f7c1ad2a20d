/*
 * Runs the points programmes and the ledger of points, and answers look-ups about gifts,
 * unavailable items and single orders. Programmes and ledger entries are copied from the data at
 * set-up and then live in memory, while orders are read from the shared world at each request.
 * Balances are never stored: they are added up from the ledger whenever they are asked for, so a
 * grant only has to add an entry.
 */
import type {
  NewRewardsProgram,
  RewardGrant,
} from '../../../../operations-app/api/customers/rewards';
import { type Area, bodyOf } from '../../area';
import { CUSTOMERS } from '../../data/marketplace';
import { PRODUCTS } from '../../data/products';
import { GIFTS, POINTS, REWARDS_PROGRAMS } from '../../data/rewards';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { orderIdOf } from '../../orderIdOf';
import { refuse } from '../../refusal';

const ROOT = '/operations/marketplace-trust';

/** Points that customers earn, with the looks at gifts, availability and single orders. */
export const rewards: Area = (app, { orders }) => {
  // Each programme is copied because its status is changed in place later on.
  const programs = REWARDS_PROGRAMS.map((program) => ({ ...program }));
  // Copying the list is enough here, as entries are added but never edited.
  const entries: { customer: string; kind: string; points: number; reason: string }[] = [...POINTS];
  // Keys of grants already made, so that a request sent twice counts once.
  const grantedKeys = new Set<string>();

  app.get(`${ROOT}/rewards-programs`, (c) => c.json({ programs }));

  app.post(`${ROOT}/rewards-programs`, async (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    const sent = await bodyOf<NewRewardsProgram>(c);
    if (!sent.name?.trim()) return refuse(400, 'Name the programme.');
    // Zero is refused just like a missing value, so a programme cannot earn nothing or earn for an
    // amount of nothing.
    if (!sent.earnPoints || !sent.earnPerAmount) {
      return refuse(400, 'Say how many points are earned, and for which amount.');
    }
    // Numbering by length gives no duplicates among added programmes, as they are never removed. A
    // new programme starts as a draft. The fallbacks apply only to values left out, so a 0 that
    // was sent is kept.
    programs.push({
      program_id: `rewards-${programs.length + 1}`,
      name: sent.name,
      status: 'DRAFT',
      earn_points: sent.earnPoints,
      earn_per_amount: sent.earnPerAmount,
      review_points: sent.reviewPoints ?? 0,
      redeem_value_per_point: sent.redeemValuePerPoint ?? 1,
      min_redeem_points: sent.minRedeemPoints ?? 0,
      max_redeem_points_per_order: sent.maxRedeemPointsPerOrder ?? null,
      max_redeem_percent: sent.maxRedeemPercent ?? 100,
      expiry_days: sent.expiryDays ?? null,
    });
    return c.json({});
  });

  app.post(`${ROOT}/rewards-programs/:id/status`, async (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    const { status = '' } = await bodyOf<{ status: string }>(c);
    const program =
      programs.find(({ program_id }) => program_id === c.req.param('id')) ??
      refuse(404, 'This programme does not exist.');
    // ENDED is final: a programme can be moved to this status but not out of it.
    if (program.status === 'ENDED') return refuse(409, 'This programme has ended.');
    program.status = status;
    return c.json({});
  });

  app.get(`${ROOT}/reward-checks`, (c) => {
    const balances = new Map<string, number>();
    // Entries of one customer add up, starting from 0: 100 and then -120 give -20, which also puts
    // the customer among the negative balances.
    for (const { customer, points } of entries) {
      balances.set(customer, (balances.get(customer) ?? 0) + points);
    }
    return c.json({
      entries: entries.length,
      balances: [...balances].map(([customer_id, points]) => ({ customer_id, points })),
      negative_balances: [...balances].filter(([, points]) => points < 0).map(([id]) => id),
    });
  });

  app.post(`${ROOT}/reward-grants`, async (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    const sent = await bodyOf<RewardGrant & { idempotencyKey: string }>(c);
    const { customerId = '', kind = '', points = 0, reason = '', idempotencyKey = '' } = sent;
    // Looks at own keys only, so that an inherited name such as "toString" is not taken for a
    // customer.
    if (!Object.hasOwn(CUSTOMERS, customerId)) return refuse(404, 'This customer does not exist.');
    // Zero points are refused, but negative ones pass and lower the balance.
    if (!points || !reason.trim()) return refuse(400, 'Give the points and the reason.');
    // A repeated key gets the same answer as the first time but adds no second entry. Keys are
    // remembered only after the checks above, so a refused grant can be corrected and sent again
    // under its key.
    if (!grantedKeys.has(idempotencyKey))
      entries.push({ customer: customerId, kind, points, reason });
    grantedKeys.add(idempotencyKey);
    return c.json({});
  });

  app.get(`${ROOT}/availability-overview`, (c) => {
    const missing = orders.filter(({ order }) => order.state === 'ITEM_UNAVAILABLE');
    return c.json({
      products: PRODUCTS.length,
      reported_unavailable: missing.map(({ order, lines }) => ({
        order_number: order.order_number,
        merchants: lines.map(({ merchant }) => merchant.name),
      })),
    });
  });

  // Starts from the gifts and finds the order of each by its id. A gift without a matching order
  // adds no row.
  app.get(`${ROOT}/gift-orders`, (c) =>
    c.json(
      GIFTS.flatMap(({ order: number, message, recipient, code }) =>
        orders
          .filter(({ order }) => order.order_id === orderIdOf(number))
          .map(({ order, customer }) => ({
            order_number: order.order_number,
            state: order.state,
            from: customer.display_name,
            to: CUSTOMERS[recipient].name,
            message,
            claim_code: code,
          })),
      ),
    ),
  );

  app.get(`${ROOT}/order-references/:reference`, (c) => {
    const reference = c.req.param('reference');
    // Accepts either the id or the number of an order, and it must match in full.
    const { order, customer, lines } =
      orders.find(({ order: { order_id, order_number } }) =>
        [order_id, order_number].includes(reference),
      ) ?? refuse(404, 'No order has this number or id.');
    return c.json({
      order_id: order.order_id,
      order_number: order.order_number,
      state: order.state,
      created_at: order.created_at,
      customer_id: customer.id,
      merchants: lines.map(({ merchant }) => merchant.name),
    });
  });
};
