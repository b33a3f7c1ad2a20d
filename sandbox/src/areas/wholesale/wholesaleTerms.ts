/*
 * Manages the commission rates on wholesale sales through proposals that a second person confirms,
 * and holds the rules of the trade. A proposal waits in a list until it is confirmed or rejected.
 * A confirmed rate that already holds replaces the current one, moves the old one to the history
 * and is written into the world's shared rates; one with a later date is put on the scheduled
 * list. Rates are percentages here but fractions in the shared rates, so they are converted on the
 * way in and out.
 */
import type {
  NewRateProposal,
  PastWholesaleRate,
  RateProposal,
  WholesaleCommission,
  WholesaleTradeRules,
} from '../../../../operations-app/api/wholesale/wholesaleTerms';
import { DAY, timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { PEOPLE } from '../../data/people';
import { demandReason } from '../../demandReason';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';
import { inAreaOf } from '../../world/orders';
import type { Person } from '../../world/people';
import { createPurchaseOrders, money } from '../../world/purchaseOrders';

const ROOT = '/operations/wholesale';
/**
 * Stands in for a null category_id, so that the general rate can be looked up and named in a URL
 * like that of a category. It is turned back into null before the shared rates are touched.
 */
const ALL = 'all-wholesale';
/**
 * Turns '0.035' into '3.5'. Fixing two decimals removes floating-point remains, and the outer
 * Number drops trailing zeros; anything finer than two decimals is rounded.
 */
const percentOf = (rate: string | number) => String(Number((Number(rate) * 100).toFixed(2)));

/**
 * The proposer's id is needed to stop people from confirming their own proposal. It is taken out
 * before a proposal is sent.
 */
type Proposal = Omit<RateProposal, 'can_confirm'> & { by: string };
type StoredRate = PastWholesaleRate & { entityId: string };

/** What the marketplace takes of wholesale sales, and the rules of that trade. */
export const wholesaleTerms: Area = (app, world) => {
  const { categories, wholesaleRates } = world;
  const nameOf = (entityId: string) =>
    entityId === ALL ? 'All wholesale sales' : categories.with(entityId).name;
  let current: StoredRate[] = wholesaleRates.map(({ category_id, rate }, index) => ({
    rate_id: `wholesale-rate-${index + 1}`,
    entityId: category_id ?? ALL,
    applies_to: nameOf(category_id ?? ALL),
    rate_percent: percentOf(rate),
    effective_from: timeAgo((index + 1) * 60 * DAY),
    set_by: PEOPLE['country-ceo'].name,
    confirmed_by: PEOPLE.ceo.name,
    reason: 'Rates for 2026',
  }));
  const scheduled: StoredRate[] = [];
  const history: StoredRate[] = [];
  let proposals: Proposal[] = [];

  // Used both for the starting proposals and for requests, so both keep the rule of one waiting
  // proposal per category or for all sales.
  const propose = (
    by: string,
    { category_id, rate_percent = '', ...sent }: Partial<NewRateProposal>,
  ) => {
    const entityId = category_id ?? ALL;
    if (proposals.some(({ entity_id }) => entity_id === entityId)) {
      return refuse(409, 'A new rate for this waits already.');
    }
    // Stays undefined when the category has no rate of its own yet.
    const before = current.find((rate) => rate.entityId === entityId)?.rate_percent;
    // The id holds the time as well as the category, so a decision made on an old screen does not
    // hit a later proposal for the same category.
    const proposal: Proposal = {
      approval_id: `rate-approval-${Date.now()}-${entityId}`,
      entity_id: entityId,
      applies_to: nameOf(entityId),
      proposed: {
        previous_rate_percent: before,
        new_rate_percent: rate_percent,
        effective_from: sent.effective_from,
      },
      reason: sent.reason ?? '',
      by,
    };
    proposals = [...proposals, proposal];
    return proposal;
  };
  propose('admin', { category_id: 'electronics', rate_percent: '2.25', reason: 'Thin margins' });
  propose('ceo', { rate_percent: '3.5', reason: 'Collection became dearer' });

  // Two things are needed together: platform-wide scope, and either admin or the POLICIES module.
  // A POLICIES worker with a narrower scope may read but not change.
  const mayChange = ({ profile: { admin, modules, scope } }: Person) =>
    scope?.level === 'PLATFORM' && Boolean(admin || modules?.includes('POLICIES'));
  // The result of refuse is not returned, so the routes rely on it throwing to stop them.
  const changersOnly = (person: Person) => {
    if (!mayChange(person)) refuse(403, 'Only platform-wide Policies workers can do this.');
  };
  // Only finds the proposal and leaves it in the list. The callers remove it after their own
  // checks, so a refused decision keeps it waiting.
  const take = (entityId: string, approvalId?: string) => {
    const proposal =
      proposals.find((one) => one.entity_id === entityId && one.approval_id === approvalId) ??
      refuse(409, 'This proposal was decided already.');
    return proposal;
  };

  app.get(`${ROOT}/commission-rates`, (c) => {
    const { person } = c.var;
    const traded = createPurchaseOrders().slice(0, 30).filter(inAreaOf(person));
    // can_confirm is worked out for the person asking, so the proposer sees false where another
    // permitted worker sees true.
    return c.json<WholesaleCommission>({
      current,
      scheduled,
      history,
      pending_changes: proposals.map(({ by, ...proposal }) => ({
        ...proposal,
        can_confirm: mayChange(person) && by !== person.id,
      })),
      categories: categories.rows.map(({ id, name }) => ({ id, label: name })),
      selection_rule:
        'The rate of the nearest category holds, else the one for all wholesale sales.',
      impact_basis: {
        wholesale_goods_last_30_days: money(traded.reduce((sum, { goods }) => sum + goods, 0)),
      },
      can_change: mayChange(person),
    });
  });
  app.post(`${ROOT}/commission-rates`, async (c) => {
    changersOnly(c.var.person);
    const sent = await bodyOf<NewRateProposal>(c);
    // The date may be left out; the rate then holds from the moment it is confirmed.
    if (sent.effective_from && Number.isNaN(Date.parse(sent.effective_from))) {
      return refuse(400, 'Say from when the rate holds, as 2027-01-01T00:00+03:00.');
    }
    const { by: _, ...proposal } = propose(c.var.person.id, sent);
    return c.json(proposal);
  });
  app.post(`${ROOT}/commission-rates/:entity/confirm`, async (c) => {
    changersOnly(c.var.person);
    const { approval_id } = await bodyOf<{ approval_id: string }>(c);
    const proposal = take(c.req.param('entity'), approval_id);
    if (proposal.by === c.var.person.id) return refuse(403, 'Another worker must confirm this.');
    proposals = proposals.filter((one) => one !== proposal);
    const { entity_id: entityId, applies_to, proposed, reason } = proposal;
    const rate: StoredRate = {
      rate_id: `wholesale-rate-${approval_id}`,
      entityId,
      applies_to,
      rate_percent: proposed.new_rate_percent,
      effective_from: proposed.effective_from ?? timeAgo(0),
      reason,
      set_by: world.person(proposal.by)?.name,
      confirmed_by: c.var.person.name,
    };
    // A future date ends the work here: the current rate and the shared rates stay untouched.
    if (Date.parse(rate.effective_from) > Date.now()) {
      scheduled.push(rate);
      return c.json({});
    }
    // The old rate must reach the history before the next line drops it from the current list.
    // Together they leave one current rate per category.
    history.unshift(...current.filter((one) => one.entityId === entityId));
    current = [...current.filter((one) => one.entityId !== entityId), rate];
    const category_id = entityId === ALL ? null : entityId;
    // Changes the shared list in place, so that others who hold the same list see the new rate.
    // '3.5' is stored as '0.035', and a category without an entry gets one.
    const kept = wholesaleRates.find((one) => one.category_id === category_id);
    const part = String(Number(rate.rate_percent) / 100);
    if (kept) kept.rate = part;
    else wholesaleRates.push({ category_id, rate: part });
    return c.json({});
  });
  app.post(`${ROOT}/commission-rates/:entity/reject`, async (c) => {
    changersOnly(c.var.person);
    const { approval_id, note } = await bodyOf<{ approval_id: string; note: string }>(c);
    const proposal = take(c.req.param('entity'), approval_id);
    // Comes before the removal, so that a refused note leaves the proposal waiting.
    demandReason(note);
    proposals = proposals.filter((one) => one !== proposal);
    return c.json({});
  });

  let settings: WholesaleTradeRules = {
    review_window_hours: 48,
    payment_hold_hours: null,
    require_verified_buyers: true,
  };
  app.get(`${ROOT}/settings`, (c) => c.json({ settings }));
  app.put(`${ROOT}/settings`, async (c) => {
    moduleHoldersOnly(c.var.person, 'POLICIES');
    // The body replaces all the rules and is not merged, so a caller has to send the unchanged
    // fields too.
    settings = await bodyOf<WholesaleTradeRules>(c);
    return c.json({ settings });
  });
};
