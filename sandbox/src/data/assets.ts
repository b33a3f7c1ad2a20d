/*
 * Supplies sample data for a market with two verticals, MOTORS and PROPERTY: listings, cases,
 * deals, steps, commissions, paid products and professionals. One table, VEHICLES, feeds both the
 * vehicle listings and the finished vehicle deals, so a changed row shows up in both. Many values
 * are worked out from a row's position in that table, which makes its order part of the data. The
 * tables typed by AssetVertical must have an entry for each vertical or they don't compile. The
 * arrays are built once, when the module loads, and importers share them; MARKET_SETTINGS builds a
 * new object on each call.
 */
import type {
  CommissionPolicy,
  MarketSettings,
} from '../../../operations-app/api/assets/assetDesk';
import type { PaidProduct } from '../../../operations-app/api/assets/assetPartners';
import type { AssetVertical } from '../../../operations-app/api/merchants/merchantTools';
import { CITIES, type CityId } from './places';

/** A vehicle or a property that somebody sells. */
export interface AssetSeed {
  title: string;
  /**
   * Null means that no price is given, as for the tenth vehicle and the farm. It isn't the same as
   * 0.
   */
  price: number | null;
  city: CityId;
  /** C2C is a person, B2C a business. */
  channel: 'C2C' | 'B2C';
  /**
   * A plain string, so a misspelt type still compiles. Those used here are OWNER, BROKER, DEALER,
   * AGENCY, DEVELOPER and FAMILY.
   */
  sellerType: string;
  description?: string;
  /**
   * Vehicles get a number each; of the properties just the plot has one, so readers must cope
   * without it.
   */
  risk?: number;
  signals?: string[];
  vehicle?: Record<string, unknown>;
  /** Papers by their category, and whether a worker has accepted them. */
  papers: Record<string, 'SUBMITTED' | 'ACCEPTED'>;
}

/**
 * Object.keys returns plain strings, hence the cast. The order of CITIES decides which city a
 * vehicle gets, so reordering that table moves listings.
 */
const CITY_IDS = Object.keys(CITIES) as CityId[];

/** The newest last; the risky ones are looked at first. */
const VEHICLES: readonly [make: string, model: string, year: number, price: number][] = [
  ['Toyota', 'Noah', 2009, 27_500_000],
  ['Toyota', 'Premio', 2007, 24_800_000],
  ['Subaru', 'Forester', 2010, 31_000_000],
  ['Nissan', 'X-Trail', 2008, 26_200_000],
  ['Toyota', 'Hiace', 2006, 38_500_000],
  ['Honda', 'Fit', 2011, 17_900_000],
  ['Mitsubishi', 'Pajero', 2005, 33_400_000],
  ['Toyota', 'Harrier', 2012, 52_000_000],
  ['Isuzu', 'Elf', 2004, 45_000_000],
  ['Mazda', 'Demio', 2010, 15_600_000],
  ['Toyota', 'Land Cruiser Prado', 2013, 98_000_000],
  ['Suzuki', 'Swift', 2012, 18_300_000],
];

/**
 * The position picks the special cases. Place 0 is a B2C dealer's with risk 72, two signals,
 * diesel, 90,000 km and a replaced bumper; place 1 is a C2C owner's with risk 18, NEW_SELLER,
 * petrol and 97,000 km. From place 3 on the risk falls back to 3, and from place 2 on signals is
 * undefined. Place 9 loses its price although its row has one. A row inserted at the top shifts
 * all of this.
 */
export const VEHICLE_LISTINGS: AssetSeed[] = VEHICLES.map(
  ([make, model, year, price], place): AssetSeed => {
    // True at places 1, 4, 7 and 10. It sets the channel and the seller type together, so that a
    // C2C listing is an owner's and a B2C one a broker's or a dealer's.
    const isPrivate = place % 3 === 1;
    return {
      title: `${make} ${model} ${year}`,
      price: place === 9 ? null : price,
      city: CITY_IDS[place % CITY_IDS.length] ?? 'kampala',
      channel: isPrivate ? 'C2C' : 'B2C',
      sellerType: isPrivate ? 'OWNER' : place % 2 ? 'BROKER' : 'DEALER',
      description: `${model} in daily use, serviced every 5,000 km.`,
      risk: [72, 18, 5][place] ?? 3,
      signals: [['DUPLICATE_IDENTITY', 'PRICE_TOO_LOW'], ['NEW_SELLER']][place],
      vehicle: {
        make,
        model,
        model_year: year,
        fuel_type: place % 4 ? 'Petrol' : 'Diesel',
        transmission: 'Automatic',
        mileage: `${90 + place * 7},000 km`,
        condition: 'Used',
        logbook_available: true,
        outstanding_finance: false,
        accident_history: place % 5 ? 'None' : 'Rear bumper replaced',
      },
      papers:
        place % 2 ? { LOGBOOK: 'SUBMITTED' } : { LOGBOOK: 'SUBMITTED', SELLER_ID: 'ACCEPTED' },
    };
  },
);

/**
 * Written out by hand, since these rows share no pattern. The plot alone carries a risk and a
 * signal, and the farm alone has no price.
 */
export const PROPERTY_LISTINGS: AssetSeed[] = [
  {
    title: 'Three-bedroom house in Ntinda',
    price: 420_000_000,
    city: 'kampala',
    channel: 'B2C',
    sellerType: 'AGENCY',
    description: 'On 15 decimals, with a boundary wall and a borehole.',
    papers: { LAND_TITLE: 'SUBMITTED', AGENCY_MANDATE: 'ACCEPTED' },
  },
  {
    title: 'Plot of 50 by 100 feet in Mpumudde',
    price: 35_000_000,
    city: 'jinja',
    channel: 'C2C',
    sellerType: 'OWNER',
    risk: 44,
    signals: ['BOUNDARY_OVERLAP'],
    papers: { LAND_TITLE: 'SUBMITTED' },
  },
  {
    title: 'Shop with two rooms in Kakoba',
    price: 160_000_000,
    city: 'mbarara',
    channel: 'B2C',
    sellerType: 'DEVELOPER',
    papers: { LAND_TITLE: 'ACCEPTED', OCCUPATION_PERMIT: 'ACCEPTED' },
  },
  {
    title: 'Farm of 12 acres near Laroo',
    price: null,
    city: 'gulu',
    channel: 'C2C',
    sellerType: 'FAMILY',
    papers: { LAND_TITLE: 'SUBMITTED', FAMILY_CONSENT: 'SUBMITTED' },
  },
];

/** What a paper can show, once it was accepted. */
export const PAPER_SHOWS: Readonly<Record<string, string[]>> = {
  LOGBOOK: ['ASSET_DOCUMENTS', 'OFFICIAL_SEARCH'],
  SELLER_ID: ['IDENTITY', 'SELLER_AUTHORITY'],
  LAND_TITLE: ['ASSET_DOCUMENTS', 'OFFICIAL_SEARCH'],
  AGENCY_MANDATE: ['SELLER_AUTHORITY'],
};

interface CaseSeed {
  kind: string;
  /**
   * Required here, unlike on a listing.
   */
  risk: number;
  description?: string;
  /** Concerns the first deal. */
  ofDeal?: true;
}

/**
 * In each vertical one case is marked as belonging to a deal; the others say nothing of one.
 */
export const ASSET_CASES: Readonly<Record<AssetVertical, CaseSeed[]>> = {
  MOTORS: [
    { kind: 'STOLEN_VEHICLE', risk: 90, description: 'The number plate belongs to another car.' },
    { kind: 'HIDDEN_DAMAGE', risk: 55, description: 'The gearbox slips.', ofDeal: true },
    { kind: 'WRONG_PRICE', risk: 12 },
  ],
  PROPERTY: [
    { kind: 'FALSE_OWNER', risk: 81, description: 'A neighbour says that the owner has died.' },
    { kind: 'BOUNDARY_DISPUTE', risk: 40, ofDeal: true },
  ],
};

/** A deal in each state in which something can be done, or waits. */
export interface DealSeed {
  title: string;
  /**
   * A decimal string, not a number as on a listing, so that cents such as 21500000.50 are kept as
   * written.
   */
  price: string;
  channel: 'C2C' | 'B2C' | 'B2B';
  at:
    | 'papers'
    | 'complete'
    | 'approved'
    | 'released later'
    | 'payout sent'
    | 'payout failed'
    | 'not dispatched'
    | 'unpaid'
    | 'disputed'
    | 'done';
  /**
   * Given just for the B2B deal, which is in KES.
   */
  currency?: string;
}

/**
 * The ten deals written by hand cover each state but 'done', with 'papers' twice. The rest are
 * generated: 12 vehicles, each one, two and three years older, make 36 finished deals. Each year
 * takes off 1,200,000 and each place 50,000, so place 5 at 17,900,000, three years older, costs
 * 17,900,000 - 3,600,000 - 250,000 = 14050000.00. C2C falls on places 0, 3, 6 and 9 here, not on
 * those of the listings.
 */
export const VEHICLE_DEALS: DealSeed[] = [
  { title: 'Toyota Wish 2008', price: '21500000.50', channel: 'B2C', at: 'papers' },
  { title: 'Toyota Ipsum 2006', price: '18250000.75', channel: 'C2C', at: 'complete' },
  { title: 'Subaru Legacy 2009', price: '23900000.00', channel: 'B2C', at: 'approved' },
  { title: 'Nissan Note 2011', price: '16400000.00', channel: 'B2C', at: 'released later' },
  { title: 'Mazda Bongo 2005', price: '19800000.00', channel: 'C2C', at: 'payout sent' },
  { title: 'Toyota Raum 2004', price: '12700000.00', channel: 'C2C', at: 'payout failed' },
  { title: 'Honda CR-V 2007', price: '25100000.00', channel: 'B2C', at: 'not dispatched' },
  { title: 'Toyota Vitz 2010', price: '15900000.00', channel: 'B2C', at: 'unpaid' },
  { title: 'Mercedes C180 2006', price: '28800000.00', channel: 'B2C', at: 'disputed' },
  {
    title: 'Isuzu Forward 2003',
    price: '1950000.00',
    channel: 'B2B',
    at: 'papers',
    currency: 'KES',
  },
  ...VEHICLES.flatMap(([make, model, year, price], place): DealSeed[] =>
    [1, 2, 3].map((older) => ({
      title: `${make} ${model} ${year - older}`,
      price: `${price - older * 1_200_000 - place * 50_000}.00`,
      channel: place % 3 ? 'B2C' : 'C2C',
      at: 'done',
    })),
  ),
];

export const PROPERTY_DEALS: DealSeed[] = [
  { title: 'Plot in Katabi', price: '48000000.00', channel: 'B2C', at: 'papers' },
  { title: 'Two-bedroom flat in Bugolobi', price: '310000000.00', channel: 'B2C', at: 'disputed' },
  { title: 'House in Kitoro', price: '205000000.00', channel: 'C2C', at: 'approved' },
];

/**
 * The flag tells whether a step is required: the test drive and the site visit may be left out.
 */
export const DEAL_STEPS: Readonly<Record<AssetVertical, [code: string, required: boolean][]>> = {
  MOTORS: [
    ['DOCUMENT_CHECK', true],
    ['TEST_DRIVE', false],
    ['INSPECTION_REPORT', true],
    ['HANDOVER', true],
    ['OWNERSHIP_TRANSFER_EVIDENCE', true],
  ],
  PROPERTY: [
    ['OFFICIAL_SEARCH', true],
    ['SITE_VISIT', false],
    ['TRANSFER_SIGNED', true],
  ],
};

export const MARKET_SETTINGS = (vertical: AssetVertical): MarketSettings => ({
  vertical,
  c2c_enabled: true,
  b2c_enabled: true,
  review_before_publish: true,
  availability_interval_days: vertical === 'MOTORS' ? 14 : 30,
  payments_enabled: true,
});

/**
 * Rates are in basis points, hundredths of a percent: 250 is 2.5 %, which on 20,000,000 comes to
 * 500,000. A row without a channel names none in particular, as the third for MOTORS and the one
 * for PROPERTY.
 */
export const COMMISSIONS: CommissionPolicy[] = [
  {
    vertical: 'MOTORS',
    channel: 'C2C',
    commission_bps: 100,
    effective_from: '2025-01-01T00:00:00.000Z',
    fixed: true,
  },
  {
    vertical: 'MOTORS',
    channel: 'B2C',
    commission_bps: 250,
    effective_from: '2025-06-01T00:00:00.000Z',
    previous_bps: 300,
    created_by: 'Grace Namuli',
    reason: 'Dealers asked for less',
  },
  { vertical: 'MOTORS', commission_bps: 200, effective_from: '2025-01-01T00:00:00.000Z' },
  {
    vertical: 'PROPERTY',
    commission_bps: 150,
    effective_from: '2025-01-01T00:00:00.000Z',
    fixed: true,
  },
];

/**
 * The type leaves out product_id, so whoever loads these has to give them one. Price is null where
 * no fixed price is set, and lead_quantity goes with the lead package.
 */
export const PAID_PRODUCTS: Omit<PaidProduct, 'product_id'>[] = [
  {
    name: 'Top of the list for a week',
    kind: 'FEATURED_LISTING',
    price: '50000',
    billing_period: '7_DAYS',
    eligibility: 'BOTH',
    active: true,
    effective_from: '2025-03-01T00:00:00.000Z',
  },
  {
    name: '20 buyers’ enquiries',
    kind: 'LEAD_PACKAGE',
    price: '120000',
    billing_period: '1_MONTH',
    eligibility: 'B2C',
    active: false,
    lead_quantity: 20,
  },
  {
    name: 'Inspection at the seller’s',
    kind: 'INSPECTION_SERVICE',
    price: null,
    eligibility: 'BOTH',
    active: false,
  },
];

interface ProfessionalSeed {
  name: string;
  profession: string;
  state: string;
  city: CityId;
  credentials: string[];
  complaint?: string;
  /**
   * Can be true or absent, never false. Here just the approved professionals have it.
   */
  rated?: true;
}

export const PROFESSIONALS: Readonly<Record<AssetVertical, ProfessionalSeed[]>> = {
  MOTORS: [
    {
      name: 'Kisenyi Auto Inspectors',
      profession: 'Vehicle inspector',
      state: 'SUBMITTED',
      city: 'kampala',
      credentials: ['Certificate in motor mechanics', 'Trading licence'],
    },
    {
      name: 'Jinja Car Check',
      profession: 'Vehicle inspector',
      state: 'SUBMITTED',
      city: 'jinja',
      credentials: ['Diploma in automotive engineering'],
    },
    {
      name: 'Pearl Valuers',
      profession: 'Vehicle valuer',
      state: 'APPROVED',
      city: 'kampala',
      credentials: ['Valuation licence'],
      complaint: 'Came two days late.',
      rated: true,
    },
  ],
  PROPERTY: [
    {
      name: 'Nile Land Surveyors',
      profession: 'Land surveyor',
      state: 'SUBMITTED',
      city: 'jinja',
      credentials: ['Practising certificate'],
    },
    {
      name: 'Okello & Partners',
      profession: 'Conveyancing lawyer',
      state: 'APPROVED',
      city: 'kampala',
      credentials: ['Practising certificate'],
      rated: true,
    },
  ],
};
