/*
 * Runs the placements that merchants pay for: their review, pausing and resuming, the rate cards
 * they are sold under and the rules on what may be placed. Placements are built once from seed
 * data and then changed in place. Each change of status goes through move, which checks the
 * current status and writes the history. Rate cards and rules are kept apart, so changing them
 * leaves existing placements as they are. The routes that change something ask for the POLICIES
 * module first.
 */
import type {
  NewPlacementRateCard,
  PaidPlacement,
  PlacementEligibility,
  PlacementRecord,
} from '../../../../operations-app/api/promotions/paidPlacements';
import { DAY, minutesAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { MERCHANTS } from '../../data/marketplace';
import {
  PAID_PLACEMENTS,
  PLACEMENT_RATE_CARDS,
  type PlacementSeed,
} from '../../data/paidPlacements';
import { CITIES } from '../../data/places';
import { PRODUCTS } from '../../data/products';
import { kampalaTime } from '../../kampalaTime';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';
import { amountOf, reasonOf } from '../advertising/adChecks';

type Status = PaidPlacement['status'];
interface Kept extends PlacementRecord {
  placement: PaidPlacement;
  /** Days until it begins. */
  from: number;
}

const APPROVED: readonly Status[] = ['LIVE', 'SCHEDULED'];
/**
 * Turns days ahead into minutes ago, hence the minus: inDays(3) is three days from now and
 * inDays(-2) two days back.
 */
const inDays = (days: number) => kampalaTime(minutesAgo(-days * DAY));

/**
 * Builds a history that agrees with the seed's status: bought two days before the start and,
 * unless still PENDING_REVIEW, decided one day before it. A seed that started five days ago was
 * thus bought seven days ago and decided six days ago. An unknown product throws, which stops the
 * area from being set up.
 */
function placementFrom(seed: PlacementSeed, index: number): Kept {
  const product = PRODUCTS.find(({ id }) => id === seed.productId);
  if (!product) throw new Error(`There is no ${seed.productId}.`);
  const { name, city } = MERCHANTS[product.merchantId];
  const [impressions, clicks, orders] = seed.seen ?? [0, 0, 0];
  const bought = { at_local: inDays(seed.from - 2), to: 'PENDING_REVIEW', by: name };
  return {
    from: seed.from,
    history: [
      bought,
      ...(seed.status === 'PENDING_REVIEW'
        ? []
        : [
            {
              at_local: inDays(seed.from - 1),
              from: 'PENDING_REVIEW',
              to: seed.status,
              by: 'Joseph Okello',
              reason: seed.reason,
            },
          ]),
    ],
    charges: seed.charges ?? [],
    placement: {
      paid_placement_id: `placement-${index + 1}`,
      merchant_id: product.merchantId,
      merchant_name: seed.nameless ? null : name,
      merchant_product_id: product.id,
      product_name: seed.nameless ? null : product.name,
      surface: seed.surface ?? 'CATALOGUE',
      city_id: city,
      city_name: seed.nameless ? null : CITIES[city].name,
      status: seed.status,
      status_reason: seed.reason,
      starts_at_local: inDays(seed.from),
      ends_at_local: inDays(seed.to),
      currency: 'UGX',
      rate: seed.rate.toFixed(2),
      pricing_model: seed.perClick ? 'PER_CLICK' : 'FIXED_DAILY',
      spent: (seed.spent ?? 0).toFixed(2),
      budget: seed.budget.toFixed(2),
      impressions,
      clicks,
      orders,
    },
  };
}

/** Products that merchants pay to have moved up. */
export const paidPlacements: Area = (app, { places }) => {
  const kept = PAID_PLACEMENTS.map(placementFrom);
  // Adding and closing cards changes this list, so it is a copy of the seed.
  const cards = PLACEMENT_RATE_CARDS.map((card) => ({ ...card }));
  const rules: PlacementEligibility = {
    excluded_category_ids: ['grilled-meat', 'pharmacy-health-wellness'],
    require_photo: true,
  };
  const find = (id: string) =>
    kept.find(({ placement }) => placement.paid_placement_id === id) ??
    refuse(404, 'This placement does not exist.');

  // Changes the placement in place, so a caller that holds it can answer with it afterwards. The
  // refusal has to throw, as nothing here returns after it.
  function move(
    { placement, history }: Kept,
    allowed: readonly Status[],
    to: Status,
    note: string,
    by: string,
  ) {
    if (!allowed.includes(placement.status)) {
      refuse(409, 'This placement has moved on. This can no longer be done.');
    }
    // Written before the status changes, because the entry needs the old one.
    history.push({ at_local: kampalaTime(), from: placement.status, to, by, reason: note });
    placement.status = to;
    placement.status_reason = note;
  }

  app.get('/operations/paid-placements', (c) => {
    const status = c.req.query('status');
    // APPROVED stands for both LIVE and SCHEDULED; another value has to equal the status itself.
    const fits = ({ placement }: Kept) =>
      status === 'APPROVED' ? APPROVED.includes(placement.status) : placement.status === status;
    return c.json(kept.filter((one) => !status || fits(one)).map(({ placement }) => placement));
  });

  app.get('/operations/paid-placements/eligibility', (c) => c.json(rules));
  app.put('/operations/paid-placements/eligibility', async (c) => {
    moduleHoldersOnly(c.var.person, 'POLICIES');
    const sent = await bodyOf<{ excludedCategoryIds: string[]; requirePhoto: boolean }>(c);
    // Both rules are replaced: a field left out turns into an empty list or false and doesn't keep
    // its former value.
    rules.excluded_category_ids = sent.excludedCategoryIds ?? [];
    rules.require_photo = sent.requirePhoto ?? false;
    return c.json(rules);
  });

  app.get('/operations/paid-placements/rate-cards', (c) => c.json(cards));
  app.post('/operations/paid-placements/rate-cards', async (c) => {
    moduleHoldersOnly(c.var.person, 'POLICIES');
    const sent = (await bodyOf(c)) as NewPlacementRateCard;
    // Without a cityId the card is for all cities, but an id that matches none is refused.
    const city = places.cities.find(({ city_id }) => city_id === sent.cityId);
    if (sent.cityId && !city) return refuse(404, `There is no city "${sent.cityId}".`);
    const card = {
      rate_card_id: `rate-card-${Date.now()}`,
      surface: sent.surface,
      city_name: city?.name ?? 'All cities',
      currency: 'UGX',
      rate: amountOf(sent.rate, 'The rate').toFixed(2),
      pricing_model: sent.pricingModel,
      max_boost_positions: sent.maxBoostPositions,
      max_sponsored_per_result: sent.maxSponsoredPerResult,
      min_budget: sent.minBudget,
    };
    const before = cards.findIndex(
      ({ surface, city_name }) => surface === card.surface && city_name === card.city_name,
    );
    // With a match at 1 this is splice(1, 1, card), which replaces the old card where it stood;
    // with none among three cards it is splice(3, 0, card), which adds the new one at the end.
    cards.splice(before < 0 ? cards.length : before, before < 0 ? 0 : 1, card);
    return c.json(card);
  });
  app.post('/operations/paid-placements/rate-cards/:id/close', (c) => {
    moduleHoldersOnly(c.var.person, 'POLICIES');
    const place = cards.findIndex(({ rate_card_id }) => rate_card_id === c.req.param('id'));
    if (place < 0) return refuse(409, 'Nothing is sold under this card any more.');
    cards.splice(place, 1);
    return c.json({});
  });

  app.get('/operations/paid-placements/:id', (c) => {
    const { history, charges } = find(c.req.param('id'));
    return c.json({ history, charges });
  });
  app.post('/operations/paid-placements/:id/review', async (c) => {
    moduleHoldersOnly(c.var.person, 'POLICIES');
    const one = find(c.req.param('id'));
    const { decision, note = '' } = await bodyOf<{ decision: string; note: string }>(c);
    const approved = decision === 'APPROVE';
    // Whatever isn't APPROVE counts as a rejection, and that needs a reason; an approval may go
    // without.
    if (!approved) reasonOf(note);
    // The start day decides: 2 gives SCHEDULED, 0 or below gives LIVE.
    const running = one.from > 0 ? 'SCHEDULED' : 'LIVE';
    move(one, ['PENDING_REVIEW'], approved ? running : 'REJECTED', note, c.var.person.name);
    return c.json(one.placement);
  });
  app.post('/operations/paid-placements/:id/pause', async (c) => {
    moduleHoldersOnly(c.var.person, 'POLICIES');
    const reason = reasonOf((await bodyOf<{ reason: string }>(c)).reason);
    move(find(c.req.param('id')), APPROVED, 'PAUSED', reason, c.var.person.name);
    return c.json({});
  });
  app.post('/operations/paid-placements/:id/resume', async (c) => {
    moduleHoldersOnly(c.var.person, 'POLICIES');
    const one = find(c.req.param('id'));
    const { reason = '' } = await bodyOf<{ reason: string }>(c);
    // The status before the pause isn't looked at: as in a review, the start day picks LIVE or
    // SCHEDULED.
    move(one, ['PAUSED'], one.from > 0 ? 'SCHEDULED' : 'LIVE', reason, c.var.person.name);
    return c.json({});
  });
};
