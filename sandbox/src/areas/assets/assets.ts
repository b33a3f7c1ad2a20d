/*
 * Runs the vehicle and property markets of the console: listings, papers, cases, deals, settings
 * and paid products. The same function sets up both markets, each with its own guard, base path
 * and in-memory records, while one AssetDeals object is shared between them and the money routes.
 * Seeds become records at the start, handlers change those records in place, and the queues are
 * worked out from them at each request. Approving a priced listing starts a deal, which then goes
 * on through its steps and the money routes.
 */
import type { Hono } from 'hono';
import type {
  AssetCase,
  AssetListing,
  AssetListingDetail,
  AssetPaper,
  AssetQueuePage,
  CaseDecision,
  CommissionChange,
} from '../../../../operations-app/api/assets/assetDesk';
import type {
  PaidProduct,
  PaidProductChange,
} from '../../../../operations-app/api/assets/assetPartners';
import type { SaleDecision } from '../../../../operations-app/api/assets/assetSales';
import type { AssetVertical } from '../../../../operations-app/api/merchants/merchantTools';
import { timeAgo } from '../../ago';
import { type Area, type Asking, bodyOf } from '../../area';
import {
  ASSET_CASES,
  type AssetSeed,
  COMMISSIONS,
  DEAL_STEPS,
  MARKET_SETTINGS,
  PAID_PRODUCTS,
  PAPER_SHOWS,
  PROPERTY_LISTINGS,
  VEHICLE_LISTINGS,
} from '../../data/assets';
import { CITIES } from '../../data/places';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';
import { AssetDeals } from '../../world/assetDeals';
import { assetMoney } from './assetMoney';
import { assetProfessionals } from './assetProfessionals';

/**
 * The four queues share this size, and the answer carries it as queuePageSize.
 */
const PAGE_SIZE = 10;

/**
 * The seed stays as it was given; version, state and papers are what the routes change.
 */
interface Kept {
  seed: AssetSeed;
  id: string;
  version: number;
  state: string;
  papers: AssetPaper[];
}

const keptOf = (vertical: AssetVertical, seeds: readonly AssetSeed[]): Kept[] =>
  seeds.map((seed, place) => {
    const id = `${vertical === 'MOTORS' ? 'vehicle' : 'property'}-${place + 1}`;
    // A category that PAPER_SHOWS does not know gets no verification options. The list is copied,
    // so that the papers do not share one array with the data.
    const papers = Object.entries(seed.papers).map(([category, review_state]) => ({
      document_id: `${id}-${category.toLowerCase()}`,
      category,
      version: 1,
      listing_id: id,
      asset_id: `asset-${id}`,
      review_state,
      verificationOptions: [...(PAPER_SHOWS[category] ?? [])],
    }));
    return { seed, id, version: 1, state: 'PENDING_REVIEW', papers };
  });

/**
 * For vehicles requiredPapers is undefined, so the field is missing from the JSON. A seed without
 * a risk counts as 0.
 */
const rowOf = (vertical: AssetVertical, { seed, id, papers }: Kept): AssetListing => ({
  listing_id: id,
  title: seed.title,
  channel: seed.channel,
  seller_type: seed.sellerType,
  relationship_to_owner: seed.channel === 'C2C' ? 'OWNER' : 'AUTHORISED_SELLER',
  risk_score: seed.risk ?? 0,
  risk_signals: (seed.signals ?? []).map((code) => ({ code })),
  requiredPapers:
    vertical === 'PROPERTY'
      ? papers.map(({ category, review_state }) => ({
          category,
          accepted: review_state === 'ACCEPTED',
        }))
      : undefined,
});

/**
 * The documents are the kept papers themselves, so a review shows here at the next read. The
 * pictures get addresses such as /files/vehicle-1-front.svg, which the route for files answers.
 */
const detailOf = ({ seed, id, version, state, papers }: Kept): AssetListingDetail => ({
  listing: {
    listing_id: id,
    version,
    state,
    title: seed.title,
    asking_price: seed.price,
    district: CITIES[seed.city].name,
    town: CITIES[seed.city].wards[0],
    description: seed.description,
    channel: seed.channel,
    seller_type: seed.sellerType,
    media: ['FRONT', 'INSIDE'].map((slot) => ({
      media_id: `${id}-${slot}`,
      kind: 'PHOTO',
      storage_key: `/files/${id}-${slot.toLowerCase()}.svg`,
      slot,
      moderation_state: 'APPROVED',
    })),
    asset: { vehicle: seed.vehicle, documents: papers },
  },
  sameIdentityAssets: seed.signals?.includes('DUPLICATE_IDENTITY') ? ['asset-4711'] : [],
});

function market(app: Hono<Asking>, deals: AssetDeals, vertical: AssetVertical) {
  const base = `/operations/${vertical.toLowerCase()}`;
  // This has to come before the routes below and before assetProfessionals, which adds its own
  // under the same base. A route registered earlier would answer without the check.
  app.use(`${base}/*`, async (c, next) => {
    moduleHoldersOnly(c.var.person, vertical);
    await next();
  });
  const listings = keptOf(vertical, vertical === 'MOTORS' ? VEHICLE_LISTINGS : PROPERTY_LISTINGS);
  // Read anew at each call, because approving a listing adds to the shared deals after the setup.
  const ownDeals = () => deals.all.filter((deal) => deal.vertical === vertical);
  const professionals = assetProfessionals(app, vertical, base);
  const settings = MARKET_SETTINGS(vertical);
  // Each market gets its own copies, so a new rate in one market does not show up in the other.
  const policies = COMMISSIONS.map((policy) => ({ ...policy }));
  const products: PaidProduct[] = PAID_PRODUCTS.map((product, place) => ({
    ...product,
    product_id: `${vertical.toLowerCase()}-product-${place + 1}`,
  }));
  // A case marked ofDeal is tied to the first deal this market has at setup, or to none if there
  // is no deal yet.
  const cases: AssetCase[] = ASSET_CASES[vertical].map(
    ({ kind, risk, description, ofDeal }, place) => ({
      case_id: `${vertical.toLowerCase()}-case-${place + 1}`,
      kind,
      risk_score: risk,
      state: 'OPEN',
      description,
      deal_id: ofDeal ? ownDeals()[0]?.deal_id : null,
    }),
  );

  // Callers use the result as a listing without looking, so refuse has to end the request here.
  const listingWith = (id: string) =>
    listings.find((one) => one.id === id) ?? refuse(404, 'This listing does not exist.');
  // Searches the papers of the whole market and leaves a missing one to the caller: a review
  // refuses it, a verification skips it.
  const paperWith = (id: string) =>
    listings.flatMap(({ papers }) => papers).find(({ document_id }) => document_id === id);

  app.get(`${base}/queues`, (c) => {
    const { offset = '0', papers = 'submitted' } = c.req.query();
    // One offset moves the four queues together. With offset 10 each shows its rows 11 to 20, and
    // a shorter queue comes out empty, while queueTotals still counts it in full.
    const page = <Row>(rows: Row[]) => rows.slice(Number(offset), Number(offset) + PAGE_SIZE);
    const pending = listings.filter(({ state }) => state === 'PENDING_REVIEW');
    // The query has the state in small letters, so submitted finds the papers that are SUBMITTED.
    const documents = listings
      .flatMap((one) => one.papers)
      .filter(({ review_state }) => review_state === papers.toUpperCase());
    // A case under investigation still needs a decision, so it stays in the queue until it is
    // closed.
    const openCases = cases.filter(({ state }) => ['OPEN', 'INVESTIGATING'].includes(state));
    const openDeals = ownDeals().filter(({ closed_at }) => !closed_at);
    return c.json({
      queueTotals: {
        REVIEW: pending.length,
        DOCUMENTS: documents.length,
        CASES: openCases.length,
        DEALS: openDeals.length,
      },
      queuePageSize: PAGE_SIZE,
      partnerApplications: professionals.waiting(),
      reconciliationExceptions: 1,
      pendingListings: page(pending).map((one) => rowOf(vertical, one)),
      documents: page(documents),
      cases: page(openCases),
      openDeals: page(openDeals),
    } satisfies AssetQueuePage);
  });

  app.get(`${base}/listings/:id`, (c) => c.json(detailOf(listingWith(c.req.param('id')))));
  app.post(`${base}/listings/:id/moderate`, async (c) => {
    const sent = await bodyOf<{ action: string; reason: string; expectedVersion: number }>(c);
    const listing = listingWith(c.req.param('id'));
    // The operator sends the version they looked at. The first decision on version 1 raises it to
    // 2, so a second one that still says 1 gets a 409.
    if (sent.expectedVersion !== listing.version) {
      refuse(409, 'The seller has changed this listing. Look at it again.');
    }
    listing.version += 1;
    // APPROVE has a state of its own; the others are formed from the word, so REJECT becomes
    // REJECTED.
    listing.state = sent.action === 'APPROVE' ? 'LIVE' : `${sent.action}ED`;
    // A listing without a price goes LIVE too, but starts no deal. For one with a price, 500 is
    // passed on as 500.00.
    if (sent.action === 'APPROVE' && listing.seed.price) {
      // A buyer was waiting for just this one.
      const { title, price, channel } = listing.seed;
      deals.begin(vertical, { title, price: `${price}.00`, channel, at: 'papers' });
    }
    return c.json({});
  });

  app.get(`${base}/documents/:id/open`, (c) => c.json({ url: `/files/${c.req.param('id')}.svg` }));
  app.post(`${base}/documents/:id/review`, async (c) => {
    const { decision } = await bodyOf<{ decision: string }>(c);
    const paper = paperWith(c.req.param('id')) ?? refuse(404, 'This paper does not exist.');
    // Whatever is not ACCEPT rejects the paper. It then leaves the queue of submitted papers,
    // which is filtered by this state.
    paper.review_state = decision === 'ACCEPT' ? 'ACCEPTED' : 'REJECTED';
    return c.json({});
  });
  app.post(`${base}/verifications`, async (c) => {
    const sent = await bodyOf<{ dimension: string; evidence_document_ids: string[] }>(c);
    for (const id of sent.evidence_document_ids ?? []) {
      const paper = paperWith(id);
      if (!paper) continue;
      // A dimension that was confirmed from this paper is no longer offered for it; its other
      // options stay.
      paper.verificationOptions = paper.verificationOptions?.filter(
        (one) => one !== sent.dimension,
      );
    }
    return c.json({});
  });

  app.post(`${base}/cases/:id`, async (c) => {
    const { action } = await bodyOf<CaseDecision>(c);
    const found = cases.find(({ case_id }) => case_id === c.req.param('id'));
    if (!found) return refuse(404, 'This case does not exist.');
    // Whatever is not INVESTIGATE closes the case, which takes it out of the queue but not out of
    // the count in the analytics.
    found.state = action === 'INVESTIGATE' ? 'INVESTIGATING' : 'CLOSED';
    return c.json({});
  });

  app.get(`${base}/deals/:id`, (c) => {
    // The console gets the events beside the deal and not within it.
    const { events, ...deal } = deals.with(c.req.param('id'));
    return c.json({ deal, events });
  });
  app.post(`${base}/deals/:id/milestones/:code`, async (c) => {
    const sent = await bodyOf<SaleDecision & { decision: string }>(c);
    // The step is decided on the deal that deals.seen returns for the sent body, as in the money
    // routes.
    const deal = deals.seen(c.req.param('id'), sent);
    deals.decideStep(deal, c.req.param('code'), sent.decision);
    return c.json({});
  });

  // The completion rules are built from DEAL_STEPS at each read, with positions that start at 1.
  // The settings and policies are the kept ones, so changes made below show here.
  app.get(`${base}/settings`, (c) =>
    c.json({
      settings: [settings],
      paymentsSwitch: true,
      commissionPolicies: policies,
      completionRules: DEAL_STEPS[vertical].map(([code, required], place) => ({
        rule_id: `${vertical}-${code}`,
        vertical,
        position: place + 1,
        code,
        required,
        active: true,
      })),
    }),
  );
  app.put(`${base}/settings`, async (c) => {
    // Fields that were not sent keep their value.
    Object.assign(settings, await bodyOf(c));
    return c.json({});
  });
  app.post(`${base}/commission`, async (c) => {
    const sent = await bodyOf<CommissionChange>(c);
    const { channel, commission_bps = 0, reason } = sent;
    // Policies are added and not replaced, so the last one of a channel is the current one. It
    // must be read before the push: after 300, a change to 250 is stored with previous_bps 300.
    // The first policy of a channel has no previous rate.
    const before = policies.filter((policy) => policy.channel === channel).at(-1);
    policies.push({
      vertical,
      channel,
      commission_bps,
      reason,
      effective_from: timeAgo(0),
      previous_bps: before?.commission_bps,
      created_by: c.var.person.name,
    });
    return c.json({});
  });

  app.get(`${base}/products`, (c) => c.json({ products }));
  app.post(`${base}/products`, async (c) => {
    const sent = await bodyOf<PaidProductChange>(c);
    if (!sent.name?.trim()) refuse(400, 'Give the product a name.');
    // A product without a price can be stored as long as it is not active.
    if (sent.active && !sent.price) refuse(400, 'Set a price before you activate this.');
    const stored = products.find(({ product_id }) => product_id === sent.product_id);
    if (stored) Object.assign(stored, sent);
    else {
      const product_id = `${vertical.toLowerCase()}-product-${products.length + 1}`;
      // The order of the spread matters: a sent price replaces null, and the new product_id
      // replaces a sent one that matched nothing. As products are not removed here, the length
      // plus one is a free number.
      products.push({ price: null, ...sent, product_id } as PaidProduct);
    }
    return c.json({});
  });

  // The pending listings and the cases are counted from the records; the other numbers are fixed.
  app.get(`${base}/analytics`, (c) => {
    const inventory = {
      availableListings: 48,
      pendingReview: listings.filter(({ state }) => state === 'PENDING_REVIEW').length,
      unconfirmed: 6,
    };
    const funnel = { inquiries: 312, appointments: 87, offers: 41, completions: 18 };
    return c.json({
      vertical,
      since: timeAgo(0),
      inventory,
      funnel,
      safety: { cases: cases.length },
    });
  });
}

const PICTURE = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 320 200"><rect width="320" height="200" fill="#dfe5ee"/><path d="M40 150h240M80 150l30-60h100l30 60" fill="none" stroke="#5b6b83" stroke-width="8"/></svg>`;

/** The markets for whole vehicles and for property. */
export const assets: Area = (app) => {
  // Both markets and the money routes must get this same object, or a deal begun by an approval
  // would be unknown to finance.
  const deals = new AssetDeals();
  market(app, deals, 'PROPERTY');
  // Its list of sales stands beside what both markets have.
  market(app, deals, 'MOTORS');
  // This comes after the vehicle market because its list under /operations/motors relies on the
  // guard set there.
  assetMoney(app, deals);
  // The name is not looked at, so photos, papers and credentials show the same picture.
  app.get('/files/:name', (c) =>
    c.body(PICTURE, 200, {
      'Content-Type': 'image/svg+xml',
      // It shows in the console, but never opens beside it as a page that could use its sign-in.
      'Content-Disposition': 'attachment',
    }),
  );
};
