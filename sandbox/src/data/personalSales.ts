/*
 * Seeds the sales between customers: listings, the cases that wait for moderation, returns,
 * uncollected parcels, reports and local transfers. The parts refer to each other by id, and a
 * moderation case takes its goods from `LISTINGS`. The photo findings, however, repeat the title,
 * state and price of `listing-9` and `listing-4` as text, so a change to either listing has to be
 * made there too. Times are counts of days rather than dates, and amounts are strings of digits.
 */
import type {
  C2cListing,
  C2cModerationCase,
  C2cPhotoFinding,
  C2cUncollectedCase,
} from '../../../operations-app/api/personalSales/personalSales';
import type { CollectionPointId } from './collectionPoints';
import type { CustomerId } from './marketplace';

/**
 * What differs between listings. In the data, `confirmIn` goes with `ACTIVE` only.
 */
interface ListingSeed {
  title: string;
  /**
   * Digits without separators or currency, such as '420000'.
   */
  price: string;
  /**
   * Taken from the API type, so a state that the app doesn't know fails to compile.
   */
  state: C2cListing['state'];
  /**
   * `customer-5` sells three of these, one pending, one removed and one rejected, and is also the
   * subject of a report in `CUSTOMER_REPORTS`.
   */
  seller: CustomerId;
  /** Days until the seller must confirm it again. */
  confirmIn?: number;
}

/** What customers sell to each other. */
export const LISTINGS: Readonly<Record<string, ListingSeed>> = {
  'listing-1': {
    title: 'Samsung Galaxy A14, 128 GB',
    price: '420000',
    state: 'PENDING_REVIEW',
    seller: 'customer-2',
  },
  'listing-2': {
    title: 'Kitenge dress, size M',
    price: '65000',
    state: 'PENDING_REVIEW',
    seller: 'customer-4',
  },
  'listing-3': {
    title: 'iPhone 12, nearly new',
    price: '950000',
    state: 'PENDING_REVIEW',
    seller: 'customer-5',
  },
  'listing-4': {
    title: 'Tecno Spark 10',
    price: '310000',
    state: 'ACTIVE',
    seller: 'customer-1',
    confirmIn: 5,
  },
  'listing-5': {
    title: 'School shoes, size 34',
    price: '28000',
    state: 'ACTIVE',
    seller: 'customer-4',
    confirmIn: 1,
  },
  'listing-6': {
    title: 'Bluetooth speaker',
    price: '90000',
    state: 'RESERVED',
    seller: 'customer-7',
  },
  'listing-7': {
    title: 'Office chair',
    price: '140000',
    state: 'SOLD',
    seller: 'customer-8',
  },
  'listing-8': {
    title: 'Designer handbag',
    price: '180000',
    state: 'REMOVED',
    seller: 'customer-5',
  },
  'listing-9': {
    title: 'iPhone 12 Pro, sealed',
    price: '1250000',
    state: 'REJECTED',
    seller: 'customer-5',
  },
};

/**
 * Holds only what the listing itself lacks; title, price and seller stay in `LISTINGS`. Each
 * listing in `PENDING_REVIEW` has one case, so a new pending listing needs a case as well.
 */
type CaseSeed = Pick<C2cModerationCase, 'signals'> & {
  /**
   * `LISTINGS` is annotated with `string` keys, so this type doesn't narrow to the nine ids. A
   * misspelt id compiles and would find no listing.
   */
  listing: keyof typeof LISTINGS;
  condition: string;
  description: string;
  /**
   * Partial, so that a finding can say just what matters to it: the match outside the area gives
   * no title, state or price. `listing-3` has three findings, in step with the '3 photos' of its
   * signal.
   */
  findings?: Partial<C2cPhotoFinding>[];
};

/** The listings that wait for their publication. */
export const MODERATION_CASES: CaseSeed[] = [
  {
    listing: 'listing-1',
    condition: 'USED',
    description: 'Two years old, small scratch on the back. Charger included.',
    signals: [],
  },
  {
    listing: 'listing-2',
    condition: 'NEW',
    description: 'Sewn last month, never worn.',
    signals: [{ code: 'PRICE_LOW', detail: 'Half of what others ask' }],
  },
  {
    listing: 'listing-3',
    condition: 'OPEN_BOX',
    description: 'Opened only to test it. No returns.',
    signals: [
      { code: 'KEYWORD', detail: '"no returns"' },
      { code: 'DUPLICATE_PHOTO', detail: '3 photos' },
    ],
    findings: [
      {
        same_seller: true,
        hash_kind: 'SHA256_EXACT',
        matched_listing: {
          outside_your_area: false,
          title: 'iPhone 12 Pro, sealed',
          state: 'REJECTED',
          price: '1250000',
        },
        matched_photo_ref: 'listing-9/photo-1',
      },
      {
        hash_kind: 'PERCEPTUAL',
        matched_listing: { outside_your_area: true },
      },
      {
        hash_kind: 'SHA256_EXACT',
        status: 'REVIEWED',
        review_decision: 'NO_CONCERN',
        matched_listing: {
          outside_your_area: false,
          title: 'Tecno Spark 10',
          state: 'ACTIVE',
          price: '310000',
        },
        matched_photo_ref: 'listing-4/photo-2',
      },
    ],
  },
];

/** Parcels that go back to their sellers; times are in days from now. */
export const SALE_RETURNS = [
  { state: 'IN_TRANSIT', refund: '90000', money: 'HELD', fee: null },
  {
    state: 'READY_FOR_SELLER',
    refund: '28000',
    money: 'REFUNDED',
    fee: { amount: '1400', state: 'DUE' },
    arrived: -2,
    until: 5,
  },
  { state: 'WAITING_FOR_ROUTE', refund: '310000', money: 'HELD', fee: null, noRoute: true },
  {
    state: 'UNCLAIMED',
    refund: '65000',
    money: 'REFUNDED',
    fee: { amount: '3250', state: 'DUE' },
    arrived: -16,
    until: -9,
  },
  {
    state: 'UNCLAIMED',
    refund: '140000',
    money: 'REFUNDED',
    fee: { amount: '7000', state: 'PAID' },
    arrived: -20,
    until: -13,
  },
] as const;

/**
 * `state` and the day counts are both written by hand and have to agree. With seven days to
 * collect, `arrived: 2` leaves five and `arrived: 6` leaves one, while `arrived: 9` is two days
 * over and therefore stands with `DEADLINE_PASSED`.
 */
type UncollectedSeed = Pick<C2cUncollectedCase, 'order_number' | 'state'> &
  Partial<Pick<C2cUncollectedCase, 'on_hold' | 'last_error'>> & {
    /**
     * An amount in digits, like '55000', not a description of the goods.
     */
    item: string;
    /**
     * Where the parcel set out, and where it returns if nobody collects it.
     */
    from: CollectionPointId;
    /**
     * The buyer's PUDO, from which `arrived` counts. `back` is always the smaller number, as the
     * return comes later: 14 and 3 for PS-2019.
     */
    to: CollectionPointId;
    /** Days since it reached the buyer's PUDO. */
    arrived: number;
    /** Days since it came back. */
    back?: number;
  };

/** A parcel for each state; buyers have seven days. */
export const UNCOLLECTED: UncollectedSeed[] = [
  {
    order_number: 'PS-2041',
    state: 'AWAITING_COLLECTION',
    item: '55000',
    from: 'pudo-101',
    to: 'pudo-102',
    arrived: 2,
  },
  {
    order_number: 'PS-2038',
    state: 'AWAITING_COLLECTION',
    item: '120000',
    from: 'pudo-103',
    to: 'pudo-101',
    arrived: 6,
    on_hold: true,
  },
  {
    order_number: 'PS-2029',
    state: 'DEADLINE_PASSED',
    item: '38000',
    from: 'pudo-102',
    to: 'pudo-101',
    arrived: 9,
    last_error: 'NO_RETURN_ROUTE',
  },
  {
    order_number: 'PS-2027',
    state: 'RETURN_ARRANGED',
    item: '210000',
    from: 'pudo-101',
    to: 'pudo-103',
    arrived: 10,
  },
  {
    order_number: 'PS-2022',
    state: 'RETURN_IN_PROGRESS',
    item: '74000',
    from: 'pudo-103',
    to: 'pudo-102',
    arrived: 11,
  },
  {
    order_number: 'PS-2019',
    state: 'RETURNED_TO_ORIGIN',
    item: '45000',
    from: 'pudo-101',
    to: 'pudo-102',
    arrived: 14,
    back: 3,
  },
  {
    order_number: 'PS-2011',
    state: 'SELLER_UNCLAIMED',
    item: '96000',
    from: 'pudo-102',
    to: 'pudo-103',
    arrived: 24,
    back: 12,
  },
  {
    order_number: 'PS-2008',
    state: 'SELLER_RECEIVED',
    item: '30000',
    from: 'pudo-101',
    to: 'pudo-102',
    arrived: 26,
    back: 15,
  },
  {
    order_number: 'PS-2006',
    state: 'COLLECTED',
    item: '18000',
    from: 'pudo-103',
    to: 'pudo-101',
    arrived: 27,
  },
];

/**
 * `subject_type` decides what `subject_id` refers to: a key of `LISTINGS` for `LISTING`, a
 * customer for `SELLER`. Both are plain strings here, so the compiler won't notice an id that
 * doesn't exist.
 */
export const CUSTOMER_REPORTS = [
  {
    subject_type: 'LISTING',
    subject_id: 'listing-4',
    reason: 'NOT_AS_DESCRIBED',
    details: 'The photos show another phone.',
  },
  {
    subject_type: 'SELLER',
    subject_id: 'customer-5',
    reason: 'ASKED_TO_PAY_OUTSIDE',
    details: 'He wanted mobile money before the delivery.',
  },
  { subject_type: 'LISTING', subject_id: 'listing-5', reason: 'DUPLICATE', details: null },
];

/** Ways within Kampala, before or after the journey between cities. */
export const LOCAL_TRANSFERS: {
  /**
   * Every entry has `pudo-110` at one end: two ways lead to it and two away from it.
   */
  from: CollectionPointId;
  to: CollectionPointId;
  /**
   * Numbered like the parcels in `UNCOLLECTED`, but none of these appears there.
   */
  parcel: string;
  vehicle: string;
  /**
   * The way between `pudo-101` and `pudo-110` costs 3500 in both directions.
   */
  fee: string;
  /** It is under way already. */
  carried?: true;
}[] = [
  { from: 'pudo-101', to: 'pudo-110', parcel: 'PS-2044', vehicle: 'MOTORCYCLE', fee: '3500' },
  { from: 'pudo-110', to: 'pudo-102', parcel: 'PS-2039', vehicle: 'MOTORCYCLE', fee: '3200' },
  { from: 'pudo-103', to: 'pudo-110', parcel: 'PS-2036', vehicle: 'VAN', fee: '9000' },
  {
    from: 'pudo-110',
    to: 'pudo-101',
    parcel: 'PS-2033',
    vehicle: 'MOTORCYCLE',
    fee: '3500',
    carried: true,
  },
];
