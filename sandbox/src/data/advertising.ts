/*
 * Holds the starting data of the advertising area: labels, switches, places for adverts, products,
 * prices, ranking settings, enquiry rules, campaigns, findings and charges. Small builders fill in
 * the usual values, and each entry states only what differs. The lists refer to each other by
 * plain codes and ids, which the types don't check, so a renamed code has to be changed wherever
 * it occurs. They are built once on import and shared by all importers, so a change made to an
 * entry is visible to everyone who reads it.
 */
import type {
  AdAuctionConfig,
  AdContentRevision,
  AdFinding,
  AdLeadRule,
  AdPlacement,
  AdPrice,
  AdSwitch,
} from '../../../operations-app/api/advertising/advertising';

/**
 * Keyed by any string, so a missing code gives no type error; placement and price then show the
 * bare code instead of a label.
 */
export const AD_VERTICAL_LABELS: Readonly<Record<string, string>> = {
  B2C: 'Retail (B2C)',
  B2B: 'Wholesale (B2B)',
  C2C: 'Used items (C2C)',
  MOTORS: 'Vemora Motors',
  PROPERTY: 'Vemora Property',
  EATS: 'Vemora Eats',
};

/**
 * The keys are the billing codes used by placements, products, prices and campaigns. Only price
 * turns them into labels here.
 */
export const AD_BILLING_LABELS: Readonly<Record<string, string>> = {
  CPC: 'Pay per tap',
  CPM: 'Pay per 1,000 views',
  FIXED_DURATION: 'Fixed-price boost',
  NEGOTIATED_FIXED: 'Agreed price',
  QUALIFIED_LEAD: 'Pay per enquiry',
  CPA: 'Pay per result',
  CPS: 'Share of the sale',
};

/**
 * The value of set is separate from enabled: USED_ITEM_BOOST is off although it was set, while
 * PROPERTY_FEATURED and ASSISTANT_SPONSORED are off and not set. The notes agree with the other
 * lists, so keep them in step: AD_PRICES has no PROPERTY entry, and the only C2C price is
 * disabled.
 */
export const AD_SWITCHES: AdSwitch[] = [
  { key: 'GLOBAL', enabled: true, set: true, note: 'Everything below needs this one.' },
  {
    key: 'SPONSORED_PRODUCTS',
    enabled: true,
    set: true,
    note: 'Adverts in shop search and lists.',
  },
  { key: 'EATS_BOOST', enabled: true, set: true, note: 'Restaurants moved up in Vemora Eats.' },
  { key: 'USED_ITEM_BOOST', enabled: false, set: true, note: 'Off since 12 May, for new prices.' },
  { key: 'MOTORS_FEATURED', enabled: true, set: true },
  { key: 'PROPERTY_FEATURED', enabled: false, set: false, note: 'Waits for its first price.' },
  { key: 'WHOLESALE_ENQUIRIES', enabled: true, set: true, note: 'Charged by the enquiry rules.' },
  { key: 'ASSISTANT_SPONSORED', enabled: false, set: false, note: 'Suggestions of Vemora AI.' },
];

/**
 * Shared by all placements below, since none of them gives its own way of measuring.
 */
const VIEW = 'At least half of the card is on the screen for one second.';
const TAP = 'The first tap of a person within 30 minutes.';

/**
 * Builds a placement from four required values and a set of defaults. As rest is spread last it
 * wins, and a list given there replaces the default instead of adding to it: SHOP_SEARCH has to
 * name CPC again to have both CPC and CPM. The label and the default product code come from the
 * vertical argument, so B2C gives Retail (B2C) and B2C_SPONSORED.
 */
const placement = (
  placementCode: string,
  vertical: string,
  where: string,
  component: string,
  rest: Partial<AdPlacement> = {},
): AdPlacement => ({
  placementCode,
  active: true,
  vertical,
  verticalLabel: AD_VERTICAL_LABELS[vertical] ?? vertical,
  placementType: 'SPONSORED_CARD',
  where,
  component,
  productCodes: [`${vertical}_SPONSORED`],
  maxAds: 2,
  maxBoostPositions: 5,
  frequencyCapPerDay: null,
  billingModels: ['CPC'],
  impressionMeasurement: VIEW,
  clickMeasurement: TAP,
  ...rest,
});

/**
 * SHOP_CATEGORY shows the plain defaults: two adverts, five boost positions, no daily cap, pay per
 * tap. An inactive placement stays in the list with active set to false.
 */
export const AD_PLACEMENTS: AdPlacement[] = [
  placement('HOME_RECOMMENDATION_SHOP', 'B2C', 'Vemora, Home', 'Shop picks for you', {
    maxAds: 3,
    frequencyCapPerDay: 2,
  }),
  placement('HOME_RECOMMENDATION_EATS', 'EATS', 'Vemora, Home', 'Food near you', { maxAds: 3 }),
  placement('HOME_RECOMMENDATION_MOTORS', 'MOTORS', 'Vemora, Home', 'Cars you may like', {
    active: false,
    productCodes: [],
  }),
  placement('SHOP_SEARCH', 'B2C', 'Vemora, Shop search', 'Search results', {
    frequencyCapPerDay: 20,
    billingModels: ['CPC', 'CPM'],
  }),
  placement('SHOP_CATEGORY', 'B2C', 'Vemora, Category page', 'Category list'),
  placement('EATS_LIST', 'EATS', 'Vemora, Restaurants', 'Restaurant list', {
    placementType: 'BOOST',
    billingModels: ['CPC', 'FIXED_DURATION'],
  }),
  placement('WHOLESALE_SUPPLIERS', 'B2B', 'Vemora Business, Suppliers', 'Supplier list', {
    billingModels: ['CPC', 'QUALIFIED_LEAD'],
  }),
  placement('USED_ITEMS_LIST', 'C2C', 'Vemora, Used items', 'Used items', {
    active: false,
    placementType: 'BOOST',
    billingModels: ['FIXED_DURATION'],
  }),
  placement('MOTORS_FEATURED', 'MOTORS', 'Vemora Motors, Results', 'Featured vehicles', {
    placementType: 'FEATURED',
    billingModels: ['FIXED_DURATION', 'QUALIFIED_LEAD'],
  }),
  placement('PROPERTY_FEATURED', 'PROPERTY', 'Vemora Property, Results', 'Featured homes', {
    active: false,
    placementType: 'FEATURED',
    billingModels: ['FIXED_DURATION'],
  }),
];

/**
 * Ties one product code to exactly one vertical and one billing model; selling the same vertical
 * in another way takes a second product, as B2C_REACH does beside B2C_SPONSORED.
 */
export interface AdProduct {
  productCode: string;
  vertical: string;
  billingModel: string;
  name: string;
}

/**
 * Prices refer to these by productCode, as price-4 does to B2B_SPONSORED. C2C has no product, and
 * its price leaves the code null.
 */
export const AD_PRODUCTS: AdProduct[] = [
  { productCode: 'B2C_SPONSORED', vertical: 'B2C', billingModel: 'CPC', name: 'Sponsored product' },
  { productCode: 'B2C_REACH', vertical: 'B2C', billingModel: 'CPM', name: 'Shop reach' },
  { productCode: 'EATS_SPONSORED', vertical: 'EATS', billingModel: 'CPC', name: 'Sponsored dish' },
  {
    productCode: 'B2B_SPONSORED',
    vertical: 'B2B',
    billingModel: 'QUALIFIED_LEAD',
    name: 'Supplier enquiries',
  },
  {
    productCode: 'MOTORS_FEATURED',
    vertical: 'MOTORS',
    billingModel: 'FIXED_DURATION',
    name: 'Featured vehicle',
  },
  {
    productCode: 'PROPERTY_FEATURED',
    vertical: 'PROPERTY',
    billingModel: 'FIXED_DURATION',
    name: 'Featured home',
  },
];

/** What the service keeps of a price beside what it answers. */
export type KeptAdPrice = AdPrice & { vertical: string; billingModel: string };

/**
 * Builds a price in shillings, with the amounts as strings. Without overrides it is version 1,
 * enabled, without an end, and bound to no single product or placement. Both the raw codes and
 * their labels are stored, and the labels follow the arguments, so a vertical or billing model
 * changed through rest would keep the old label.
 */
const price = (
  policyId: string,
  vertical: string,
  billingModel: string,
  unit: string,
  [minPrice, maxPrice]: [string, string],
  rest: Partial<KeptAdPrice> = {},
): KeptAdPrice => ({
  policyId,
  version: 1,
  vertical,
  billingModel,
  verticalLabel: AD_VERTICAL_LABELS[vertical] ?? vertical,
  billingModelLabel: AD_BILLING_LABELS[billingModel] ?? billingModel,
  productCode: null,
  placementCode: null,
  unit,
  currency: 'UGX',
  minPrice,
  maxPrice,
  defaultPrice: null,
  durationDays: null,
  packageCode: null,
  enabled: true,
  effectiveTo: null,
  createdBy: 'country-ceo',
  reason: 'First price list',
  ...rest,
});

/**
 * A new version is a new entry and the old one remains with an end date: price-2 follows price-1
 * for taps in B2C. A package has the same lowest and highest price, which makes it fixed: price-5
 * costs 45,000 for 14 days, exactly the budget of campaign-3. Where a default is given it lies
 * within the range, such as 200 between 150 and 2,500.
 */
export const AD_PRICES: KeptAdPrice[] = [
  price('price-2', 'B2C', 'CPC', 'CLICK', ['150', '2500'], {
    version: 2,
    defaultPrice: '200',
    createdBy: 'ceo',
    reason: 'More bids than places since April',
  }),
  price('price-1', 'B2C', 'CPC', 'CLICK', ['100', '2000'], { effectiveTo: '2026-04-20T06:00:00Z' }),
  price('price-3', 'EATS', 'CPC', 'CLICK', ['80', '1200'], { defaultPrice: '100' }),
  price('price-4', 'B2B', 'QUALIFIED_LEAD', 'LEAD', ['3000', '25000'], {
    productCode: 'B2B_SPONSORED',
  }),
  price('price-5', 'MOTORS', 'FIXED_DURATION', 'PACKAGE', ['45000', '45000'], {
    productCode: 'MOTORS_FEATURED',
    placementCode: 'MOTORS_FEATURED',
    durationDays: 14,
    packageCode: 'MOTORS_14',
  }),
  price('price-6', 'C2C', 'FIXED_DURATION', 'PACKAGE', ['5000', '5000'], {
    durationDays: 7,
    packageCode: 'USED_7',
    enabled: false,
    reason: 'Too dear for used items',
  }),
];

/**
 * Spread first in each ranking below, so that a weight named after it replaces the common one. Put
 * last, it would undo the 1.5 of ranking-2 and the 0.7 of ranking-3.
 */
const WEIGHTS = { bidWeight: '1', relevanceWeight: '1', qualityWeight: '1', minRelevance: '0.5' };

/**
 * Versions count separately for each vertical, and of those with the same vertical one is in
 * force: ranking-2 has replaced ranking-1 where the vertical is null, while EATS has its own
 * version 1.
 */
export const AD_AUCTION_CONFIGS: AdAuctionConfig[] = [
  {
    ...WEIGHTS,
    configId: 'ranking-2',
    vertical: null,
    version: 2,
    inForce: true,
    method: 'SECOND_PRICE',
    relevanceWeight: '1.5',
  },
  {
    ...WEIGHTS,
    configId: 'ranking-1',
    vertical: null,
    version: 1,
    inForce: false,
    method: 'FIRST_PRICE',
  },
  {
    ...WEIGHTS,
    configId: 'ranking-3',
    vertical: 'EATS',
    version: 1,
    inForce: true,
    method: 'SECOND_PRICE',
    minRelevance: '0.7',
  },
];

/**
 * The enabled B2B rule goes with campaign-2, which pays per enquiry. The rule for vehicles is off,
 * and campaign-3 in that vertical pays a fixed price instead.
 */
export const AD_LEAD_RULES: AdLeadRule[] = [
  {
    ruleCode: 'SUPPLIER_ENQUIRY',
    vertical: 'B2B',
    name: 'Enquiry to a supplier',
    description: 'A business asks the supplier for a price or for contact.',
    qualifyingEvents: ['SUPPLIER_CONTACT', 'RFQ'],
    enabled: true,
    note: 'One charge per business and supplier within 30 days.',
  },
  {
    ruleCode: 'VIEWING_REQUEST',
    vertical: 'MOTORS',
    name: 'Viewing of a vehicle',
    description: 'Somebody asks for a time to see the vehicle.',
    qualifyingEvents: ['VIEWING_REQUESTED'],
    enabled: false,
    note: 'No enquiry is charged while this rule is off.',
  },
];

/** A campaign with its money in shillings; the answers put it in words. */
export interface AdCampaignSeed {
  id: string;
  name: string;
  state: string;
  vertical: string;
  billingModel: string;
  /**
   * Given only where the advertiser is of another kind, as for the private seller of campaign-3.
   */
  advertiserType?: string;
  advertiserId: string;
  budget: number;
  /**
   * Left out, like seen, for campaigns that have not run yet.
   */
  spent?: number;
  /**
   * The order matters, as these are bare numbers. For campaigns paid per tap, spent follows from
   * the second one: campaign-4 has 846 taps at 100 shillings, which makes 84,600, and campaign-6
   * has 607 at 200, which makes 121,400. Change the two together.
   */
  seen?: [impressions: number, clicks: number, conversions: number];
  /**
   * The revision number is required here, so each campaign states which content is meant.
   */
  content: AdContentRevision & { contentRevision: number };
  /**
   * Stands apart from state: campaign-4 and campaign-5 are ACTIVE while newer content waits.
   * Campaigns in PENDING_REVIEW leave it out.
   */
  contentReviewState?: 'PENDING';
  /** The advertiser changes the content again while the first worker decides on it. */
  changesAgain?: true;
}

/**
 * Builds the usual content: one enabled product, shown in Kampala, at revision 1. Without a
 * headline the list of creatives is empty. Each call makes new arrays, so no two campaigns share
 * them.
 */
const content = (
  subjectId: string,
  headline?: string,
  contentRevision = 1,
): AdCampaignSeed['content'] => ({
  contentRevision,
  subjects: [{ subjectType: 'PRODUCT', subjectId, enabled: true }],
  targeting: [{ kind: 'CITY', operator: 'IS', value: 'kampala' }],
  creatives: headline ? [{ headline }] : [],
});

/**
 * Covers the states a campaign can be met in, with figures that fit: campaign-8 is EXHAUSTED
 * because 60,000 of 60,000 is spent. campaign-4 takes only the revision number 5 from the builder
 * and replaces its subjects, targeting and creatives, to show several subjects and a distance.
 */
export const AD_CAMPAIGNS: AdCampaignSeed[] = [
  {
    id: 'campaign-1',
    name: 'School shoes before term',
    state: 'PENDING_REVIEW',
    vertical: 'B2C',
    billingModel: 'CPC',
    advertiserId: 'merchant-5',
    budget: 300_000,
    content: content('product-11', 'Ready for term? School shoes from Ntinda'),
  },
  {
    id: 'campaign-2',
    name: 'Cement for builders',
    state: 'PENDING_REVIEW',
    vertical: 'B2B',
    billingModel: 'QUALIFIED_LEAD',
    advertiserId: 'merchant-3',
    budget: 500_000,
    content: content('product-6'),
  },
  {
    id: 'campaign-3',
    name: 'Toyota Noah, 2012',
    state: 'PENDING_REVIEW',
    vertical: 'MOTORS',
    billingModel: 'FIXED_DURATION',
    advertiserType: 'ASSET_SELLER',
    advertiserId: 'customer-5',
    budget: 45_000,
    content: content('vehicle-7'),
  },
  {
    id: 'campaign-4',
    name: 'Rolex for breakfast',
    state: 'ACTIVE',
    vertical: 'EATS',
    billingModel: 'CPC',
    advertiserId: 'merchant-1',
    budget: 200_000,
    spent: 84_600,
    seen: [18_420, 846, 131],
    contentReviewState: 'PENDING',
    content: {
      ...content('product-1', 'Two eggs, one chapati, ten minutes', 5),
      subjects: [
        { subjectType: 'PRODUCT', subjectId: 'product-1', enabled: true },
        { subjectType: 'PRODUCT', subjectId: 'product-2', enabled: false },
      ],
      targeting: [
        { kind: 'CITY', operator: 'IS', value: 'kampala' },
        { kind: 'DISTANCE', operator: 'WITHIN', value: 'km', number: 4 },
      ],
      creatives: [
        {
          headline: 'Two eggs, one chapati, ten minutes',
          body: 'Hot from Ntinda until noon.',
          imageUrl: 'https://images.vemora.example/rolex.jpg',
        },
      ],
    },
  },
  {
    id: 'campaign-5',
    name: 'Pork on Friday',
    state: 'ACTIVE',
    vertical: 'EATS',
    billingModel: 'CPC',
    advertiserId: 'merchant-4',
    budget: 150_000,
    spent: 31_200,
    seen: [6_105, 260, 44],
    contentReviewState: 'PENDING',
    content: content('product-8', 'Half a kilo, ready at six', 2),
    changesAgain: true,
  },
  {
    id: 'campaign-6',
    name: 'Fresh fruit every morning',
    state: 'ACTIVE',
    vertical: 'B2C',
    billingModel: 'CPC',
    advertiserId: 'merchant-2',
    budget: 250_000,
    spent: 121_400,
    seen: [24_910, 607, 88],
    content: content('product-3'),
  },
  {
    id: 'campaign-7',
    name: 'Phone chargers in Jinja',
    state: 'PAUSED',
    vertical: 'B2C',
    billingModel: 'CPC',
    advertiserId: 'merchant-7',
    budget: 80_000,
    spent: 12_000,
    seen: [2_300, 60, 7],
    content: content('product-14'),
  },
  {
    id: 'campaign-8',
    name: 'Yoghurt week',
    state: 'EXHAUSTED',
    vertical: 'B2C',
    billingModel: 'CPC',
    advertiserId: 'merchant-8',
    budget: 60_000,
    spent: 60_000,
    seen: [9_870, 300, 52],
    content: content('product-16'),
  },
  {
    id: 'campaign-9',
    name: 'Rice for the holidays',
    state: 'SCHEDULED',
    vertical: 'B2C',
    billingModel: 'CPC',
    advertiserId: 'merchant-9',
    budget: 120_000,
    content: content('product-18'),
  },
  {
    id: 'campaign-10',
    name: 'Sandals in March',
    state: 'COMPLETED',
    vertical: 'B2C',
    billingModel: 'CPC',
    advertiserId: 'merchant-5',
    budget: 90_000,
    spent: 88_200,
    seen: [15_020, 441, 63],
    content: content('product-10'),
  },
];

/**
 * The advertiser of each finding is the one who owns the campaign named beside it; keep both in
 * step when moving a finding. Two are open and one is already confirmed.
 */
export const AD_FINDINGS: AdFinding[] = [
  {
    findingId: 'finding-1',
    kind: 'REPEATED_CLICKS',
    state: 'OPEN',
    eventsRejected: 214,
    advertiserType: 'MERCHANT',
    advertiserId: 'merchant-2',
    campaignId: 'campaign-6',
    note: 'One device tapped the same advert 214 times within an hour.',
  },
  {
    findingId: 'finding-2',
    kind: 'SELF_CLICKS',
    state: 'OPEN',
    eventsRejected: 12,
    advertiserType: 'MERCHANT',
    advertiserId: 'merchant-1',
    campaignId: 'campaign-4',
    note: 'Taps from the advertiser’s own phones.',
  },
  {
    findingId: 'finding-3',
    kind: 'HIDDEN_VIEWS',
    state: 'CONFIRMED',
    eventsRejected: 1_900,
    advertiserType: 'MERCHANT',
    advertiserId: 'merchant-8',
    campaignId: 'campaign-8',
    note: 'Views counted while the application lay in the background.',
  },
];

export interface AdCharge {
  id: string;
  advertiserId: string;
  /** In shillings. */
  amount: number;
  /**
   * Can only be true or absent, so a charge that was not refunded lacks the field. None of the
   * charges below starts with it.
   */
  refunded?: true;
}

/**
 * `charge-1` and on; what the campaigns have spent before isn't listed singly. Each fixed-price campaign
 * that is approved adds the next one.
 */
export const AD_CHARGES: AdCharge[] = [
  { id: 'charge-1', advertiserId: 'merchant-1', amount: 600 },
  { id: 'charge-2', advertiserId: 'merchant-2', amount: 450 },
  { id: 'charge-3', advertiserId: 'merchant-8', amount: 9_000 },
];
