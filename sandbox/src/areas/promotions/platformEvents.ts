/*
 * Runs the platform's own promotions, from draft to closing, and the offers stores make in them.
 * Events and offers are built from seed data at setup and changed in place afterwards. One POST
 * route takes the actions: create, publish and review have functions of their own, while close,
 * reopen and cancel follow the MOVES table. Publishing sets the subsidy budget, and each approved
 * offer then takes its commitment from it.
 */
import type {
  EventOffer,
  NewPlatformEvent,
  PlatformEvent,
  PlatformEventAction,
} from '../../../../operations-app/api/promotions/platformEvents';
import { DAY, timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { MERCHANTS } from '../../data/marketplace';
import { type EventSeed, PLATFORM_EVENTS } from '../../data/platformEvents';
import { PRODUCTS } from '../../data/products';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';
import { amountOf, reasonOf } from '../advertising/adChecks';

const PAGE = 50;
const SIZES = ['', ', gift box', ', pack of two', ', family pack'];
/**
 * Checks the form only. Its fixed width is what lets create compare two times as text.
 */
const TIME = /^\d{4}-\d{2}-\d{2}T\d{2}:\d{2}$/;

/** From which states an event can be moved, and where to. */
const MOVES = {
  close: { from: ['OPEN'], to: 'CLOSED' },
  reopen: { from: ['CLOSED'], to: 'OPEN' },
  cancel: { from: ['DRAFT', 'OPEN', 'CLOSED'], to: 'CANCELLED' },
};

/**
 * Spread first, so a seed's own values win. Events without their own category_ids share this one
 * array, so it has to be replaced, as publish does, and not added to.
 */
const PLAIN = {
  funding: 'MERCHANT',
  minimum_discount_percent: null,
  vemora_share_percent: '0',
  subsidy_budget: '0.00',
  subsidy_committed: '0.00',
  category_ids: [],
};

const eventFrom = ({ from, to, offers: _, ...seed }: EventSeed, index: number): PlatformEvent => ({
  ...PLAIN,
  campaign_id: `event-${index + 1}`,
  starts_at: timeAgo(-from * DAY),
  ends_at: timeAgo(-to * DAY),
  ...seed,
});

/** What stores offered: the first ones wait, one has been decided. */
const offersIn = (event: PlatformEvent, count: number): EventOffer[] =>
  SIZES.flatMap((size) => PRODUCTS.map((product) => ({ ...product, size })))
    .slice(0, count)
    .map(({ id, name, size, merchantId, price }, place) => {
      // At a price of 10000 and a share of 50 the discount is 2000 and the subsidy 1000 per unit.
      // The first offer is limited to 20 units and so commits 20000; every fifth has no limit and
      // is counted as 100 units, which commits 100000.
      const discount = price * 0.2;
      const subsidy = (discount * Number(event.vemora_share_percent)) / 100;
      const limit = place % 5 === 4 ? null : 20 + place;
      const decided = place === 2;
      return {
        enrollment_id: `${event.campaign_id}-${id}-${place}`,
        store_name: MERCHANTS[merchantId].name,
        product_name: name + size,
        state: decided ? 'REJECTED' : 'PENDING',
        campaign_price: (price - discount).toFixed(2),
        regular_price: price.toFixed(2),
        vemora_unit_subsidy: subsidy.toFixed(2),
        subsidy_commitment: (subsidy * (limit ?? 100)).toFixed(2),
        quantity_limit: limit,
        issued_units: 0,
        committed_units: 0,
        review_reason: decided ? 'The regular price was raised last week.' : null,
      };
    });

/** The platform's own promotions, with what stores offer in them. */
export const platformEvents: Area = (app) => {
  const events = PLATFORM_EVENTS.map(eventFrom);
  // Seeds and events are matched by position, so this must run before create puts a new event in
  // front.
  const offers = new Map(
    events.map((event, index) => [
      event.campaign_id,
      offersIn(event, PLATFORM_EVENTS[index]?.offers ?? 0),
    ]),
  );
  const eventWith = (id?: string) =>
    events.find((event) => event.campaign_id === id) ?? refuse(404, 'This event does not exist.');
  const movedOn = () => refuse(409, 'This has moved on. It can no longer be done.');

  function create({ name = '', startsAt = '', endsAt = '' }: Partial<NewPlatformEvent>) {
    if (!TIME.test(startsAt) || !TIME.test(endsAt)) {
      return refuse(400, 'Give both times as YYYY-MM-DDTHH:mm, in Uganda time.');
    }
    if (endsAt <= startsAt) return refuse(400, 'An event ends after it has started.');
    // Times are read as UTC+3, so 09:00 is stored as 06:00Z. Events are never removed, so the
    // count used for the id keeps rising.
    const event = {
      ...PLAIN,
      campaign_id: `event-${events.length + 1}`,
      name: name.trim(),
      state: 'DRAFT',
      starts_at: new Date(`${startsAt}:00+03:00`).toISOString(),
      ends_at: new Date(`${endsAt}:00+03:00`).toISOString(),
    };
    events.unshift(event);
    return event;
  }

  function publish(sent: Extract<PlatformEventAction, { action: 'publish' }>) {
    const event = eventWith(sent.campaignId);
    if (event.state !== 'DRAFT') movedOn();
    const minimum = amountOf(sent.minimumDiscountPercent, 'The minimum discount');
    if (minimum > 90) refuse(400, 'Nobody gives a discount above 90%.');
    // The checks in this object run before Object.assign changes anything, so a refused amount or
    // reason leaves the draft as it was.
    return Object.assign(event, {
      state: 'OPEN',
      funding: sent.funding,
      minimum_discount_percent: String(minimum),
      vemora_share_percent: String(amountOf(sent.vemoraSharePercent, 'The share')),
      subsidy_budget: amountOf(sent.subsidyBudget, 'The budget').toFixed(2),
      category_ids: sent.categoryIds,
      budget_authorization_reason: reasonOf(sent.reason),
    });
  }

  function review(sent: Extract<PlatformEventAction, { action: 'review' }>) {
    const event = eventWith(sent.campaignId);
    const offer = offers
      .get(event.campaign_id)
      ?.find(({ enrollment_id }) => enrollment_id === sent.enrollmentId);
    if (offer?.state !== 'PENDING') return movedOn();
    const reason = reasonOf(sent.reason);
    if (sent.decision === 'approve') {
      // Checked before the offer changes: with 90000 of 100000 committed, an offer of 20000 is
      // refused and stays PENDING, while one of 10000 just fits.
      const committed = Number(event.subsidy_committed) + Number(offer.subsidy_commitment);
      if (committed > Number(event.subsidy_budget)) {
        return refuse(409, "The event's budget can't cover this commitment.");
      }
      event.subsidy_committed = committed.toFixed(2);
    }
    offer.state = sent.decision === 'approve' ? 'APPROVED' : 'REJECTED';
    offer.review_reason = reason;
    return offer;
  }

  app.get('/operations/campaigns', (c) => {
    const { campaignId, offset = '0' } = c.req.query();
    if (!campaignId) return c.json(events);
    // An event made by create has no entry in offers and so answers with no rows.
    const all = offers.get(eventWith(campaignId).campaign_id) ?? [];
    // With 120 offers, offset 0 gives rows 0 to 49 and nextOffset 50; at offset 100 the end is
    // 150, past the last row, so nextOffset is null.
    const end = Number(offset) + PAGE;
    return c.json({
      rows: all.slice(Number(offset), end),
      nextOffset: end < all.length ? end : null,
    });
  });

  app.post('/operations/campaigns', async (c) => {
    moduleHoldersOnly(c.var.person, 'POLICIES');
    const sent = (await bodyOf(c)) as
      | PlatformEventAction
      | ({ action: 'create' } & NewPlatformEvent);
    if (sent.action === 'create') return c.json(create(sent));
    if (sent.action === 'publish') return c.json(publish(sent));
    if (sent.action === 'review') return c.json(review(sent));
    // Looks at the table's own keys, so that an inherited name such as toString doesn't pass as an
    // action.
    if (!Object.hasOwn(MOVES, sent.action)) return refuse(400, 'There is no such action.');
    const event = eventWith(sent.campaignId);
    const { from, to } = MOVES[sent.action];
    if (!from.includes(event.state)) return movedOn();
    if (sent.action === 'cancel') reasonOf(sent.reason);
    event.state = to;
    return c.json(event);
  });
};
