/*
 * Serves wholesaler accounts, their trading checks, their offers and their relationships with
 * buyers. The lists are derived once from products, merchants and purchase orders when the area is
 * registered, and later changes are made to those same objects. Each change first compares a
 * version or time sent by the caller with the stored one, and then renews it, so two people
 * working from the same copy cannot both succeed.
 */
import type {
  AccountDecision,
  TradeRelationship,
  TradingReadiness,
  WholesaleAccount,
  WholesaleOffer,
} from '../../../../operations-app/api/wholesale/wholesaleTraders';
import { DAY, timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { MERCHANTS, type MerchantId } from '../../data/marketplace';
import { PRODUCTS } from '../../data/products';
import { TRADING_CHECKS, WHOLESALERS } from '../../data/wholesale';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';
import { inAreaOf } from '../../world/orders';
import { createPurchaseOrders, money, wholesalePrice } from '../../world/purchaseOrders';

const ROOT = '/operations/wholesale';

/**
 * Each decision is allowed from one status only. REINSTATE on an account that is PENDING is
 * refused, and no decision leads out of REJECTED.
 */
const DECISIONS: Record<AccountDecision, { from: string; to: string }> = {
  APPROVE: { from: 'PENDING', to: 'ACTIVE' },
  REJECT: { from: 'PENDING', to: 'REJECTED' },
  SUSPEND: { from: 'ACTIVE', to: 'SUSPENDED' },
  REINSTATE: { from: 'SUSPENDED', to: 'ACTIVE' },
};

/**
 * The shared 409 for all three kinds of change: the caller acted on a copy that no longer matches.
 */
const stale = (what: string) => refuse(409, `This ${what} changed. Look at it again.`);

/** Wholesalers, what they sell, and whom they sell to. */
export const wholesaleTraders: Area = (app) => {
  const ids = Object.keys(WHOLESALERS) as MerchantId[];
  // Counts a product once, whatever pack sizes the offers further down make of it.
  const offersOf = (id: string) => PRODUCTS.filter(({ merchantId }) => merchantId === id);
  const accounts = ids.map((id) => {
    // Missing details fall back to a PENDING account with an empty contract status.
    const { status = 'PENDING', contract = '', about } = WHOLESALERS[id] ?? {};
    const record: WholesaleAccount = {
      wholesale_profile_id: `wholesale-${id}`,
      merchant_id: id,
      business_name: MERCHANTS[id].name,
      area: MERCHANTS[id].ward,
      verification: 'VERIFIED',
      contract_status: contract,
      offers: offersOf(id).length,
      business_description: about,
      status,
      version: 1,
    };
    return { record, cityId: MERCHANTS[id].city };
  });

  // The status has to be given: without it nothing matches and the list is empty.
  app.get(`${ROOT}/profiles`, (c) =>
    c.json({
      profiles: accounts
        .filter(inAreaOf(c.var.person))
        .map(({ record }) => record)
        .filter(({ status }) => status === c.req.query('status')),
    }),
  );
  app.post(`${ROOT}/profiles/:id/decision`, async (c) => {
    moduleHoldersOnly(c.var.person, 'MERCHANT_PARTNERS');
    const { record } =
      accounts.find((one) => one.record.wholesale_profile_id === c.req.param('id')) ??
      refuse(404, 'This wholesaler does not exist.');
    const sent = await bodyOf<{
      decision: AccountDecision;
      reason: string;
      expected_version: number;
    }>(c);
    const { decision = 'APPROVE', reason, expected_version } = sent;
    const { from, to } = DECISIONS[decision];
    // Both must fit. Approving a PENDING account at version 1 makes it ACTIVE at version 2, so a
    // second approval that still expects 1 gets a 409.
    if (expected_version !== record.version || record.status !== from) return stale('account');
    // Approval is the one decision that needs no reason.
    if (decision !== 'APPROVE' && !reason) return refuse(400, 'Say why.');
    record.status = to;
    record.version += 1;
    return c.json(record);
  });
  app.get(`${ROOT}/merchants/:id/readiness`, (c) => {
    const lacks = WHOLESALERS[c.req.param('id') as MerchantId]?.lacks ?? [];
    const checks = Object.entries(TRADING_CHECKS).map(([key, check]) => ({
      ...check,
      key,
      ok: !lacks.includes(key),
    }));
    // A failed check blocks trading only if it is required; an optional one is still listed as not
    // ok.
    const ready = checks.every(({ ok, required }) => ok || !required);
    return c.json<TradingReadiness>({ state: ready ? 'READY_TO_TRADE' : 'NOT_READY', checks });
  });

  // Sold by the pack, the dozen and the carton, so that there are more than one screen shows.
  const packs: [name: string, pieces: number][] = [
    ['', 1],
    [', pack of 6', 6],
    [', dozen', 12],
    [', carton', 24],
  ];
  // Walks the pack sizes first and the products within each, so size is the position in packs and
  // not the number of pieces: wholesale-offer-3-1 is a carton of the first product. A wholesale
  // price of 1000 makes that carton 24000. The product index restarts for each size and spreads
  // the variety: index 3 and 8 are disabled, 0, 3 and 6 are for approved buyers, and tiers run
  // from 0 to 3 entries that matter only by their number. Just the third product as a single piece
  // starts out hidden.
  const offers: WholesaleOffer[] = packs.flatMap(([pack, pieces], size) =>
    PRODUCTS.filter(({ merchantId }) => merchantId in WHOLESALERS).map((product, index) => ({
      wholesale_offer_id: `wholesale-offer-${size}-${index + 1}`,
      product: product.name + pack,
      wholesaler: MERCHANTS[product.merchantId].name,
      unit_price: money(wholesalePrice(product.price) * pieces),
      tiers: Array.from({ length: index % 4 }),
      enabled: index % 5 !== 3,
      visibility: index % 3 ? 'ALL_BUSINESSES' : 'APPROVED_BUYERS',
      hidden_by_operations: size === 0 && index === 2,
      version: 1,
    })),
  );
  app.get(`${ROOT}/offers`, (c) => c.json({ offers }));
  // The price conflict is made from the fifth offer by setting its retail price 1000 below the
  // wholesale price; with fewer than five offers the list is empty. It is copied on each request,
  // so the shared offer keeps its own fields.
  app.get(`${ROOT}/catalogue-isolation`, (c) =>
    c.json({
      pos_items_not_on_b2c: 14,
      wholesale_only_listings: offers.length - PRODUCTS.length,
      wholesale_offers_on_archived_or_blocked_listings: 1,
      retail_price_below_wholesale: offers.slice(4, 5).map((offer) => ({
        ...offer,
        retail_price: money(Number(offer.unit_price) - 1000),
        wholesale_price: offer.unit_price,
      })),
      rule: 'Wholesale prices are only shown to businesses, and shops never sell from wholesale stock.',
    }),
  );
  app.post(`${ROOT}/offers/:id/visibility`, async (c) => {
    moduleHoldersOnly(c.var.person, 'MERCHANT_PARTNERS', 'RISK');
    const offer =
      offers.find(({ wholesale_offer_id }) => wholesale_offer_id === c.req.param('id')) ??
      refuse(404, 'This product does not exist.');
    const {
      hidden = false,
      reason,
      expected_version,
    } = await bodyOf<{
      hidden: boolean;
      reason: string;
      expected_version: number;
    }>(c);
    if (expected_version !== offer.version) return stale('product');
    // Hiding needs a reason, showing again does not.
    if (hidden && !reason) return refuse(400, 'Say why.');
    // Leaves enabled and visibility alone, so an offer shown again has the same settings as
    // before.
    offer.hidden_by_operations = hidden;
    offer.version += 1;
    return c.json(offer);
  });

  // Built by grouping the purchase orders once. The first order between a wholesaler and a buyer
  // creates the relationship and later ones only raise its count.
  const relationships: TradeRelationship[] = [];
  for (const { row } of createPurchaseOrders()) {
    // The pair of names is the key, so a buyer with two wholesalers has two relationships.
    const known = relationships.find(
      (one) => one.wholesaler === row.wholesaler && one.buyer === row.buyer,
    );
    if (known) known.purchase_orders += 1;
    else {
      // Read before the push, so the first relationship has place 0 and the id trade-1. Places 2
      // and 5 start out suspended, but only place 2 by operations, which gives one example of each
      // kind.
      const place = relationships.length;
      relationships.push({
        relationship_id: `trade-${place + 1}`,
        wholesaler: row.wholesaler,
        buyer: row.buyer,
        status: place === 2 || place === 5 ? 'SUSPENDED' : 'ACTIVE',
        negotiated_prices: place % 3,
        purchase_orders: 1,
        suspended_by_operations: place === 2,
        updated_at: timeAgo((place + 1) * DAY),
      });
    }
  }
  app.get(`${ROOT}/relationships`, (c) => c.json({ relationships }));
  app.post(`${ROOT}/relationships/:id/suspension`, async (c) => {
    moduleHoldersOnly(c.var.person, 'MERCHANT_PARTNERS', 'RISK');
    const relationship =
      relationships.find(({ relationship_id }) => relationship_id === c.req.param('id')) ??
      refuse(404, 'This relationship does not exist.');
    const {
      suspended = false,
      reason,
      expected_updated_at,
    } = await bodyOf<{ suspended: boolean; reason: string; expected_updated_at: string }>(c);
    // Relationships have no version number, so the time of the last change takes its part.
    if (expected_updated_at !== relationship.updated_at) return stale('relationship');
    if (suspended && !reason) return refuse(400, 'Say why.');
    // Status, flag and time change together; the new time makes copies read earlier out of date.
    Object.assign(relationship, {
      status: suspended ? 'SUSPENDED' : 'ACTIVE',
      suspended_by_operations: suspended,
      updated_at: timeAgo(0),
    });
    return c.json(relationship);
  });
};
