/*
 * Sample data for the staff tools that deal with merchants: changes of ownership, payout accounts,
 * closures, appeals, settings, categories and permissions to sell. Most of it comes from
 * functions, so each call gets new objects that can be edited without touching the next call's;
 * the category options are built once at import. Shop names come from MERCHANTS, and small
 * builders fill in the usual fields so that an entry states just what is special about it.
 */
import type {
  ApplicationAppeal,
  AssetEntitlement,
  AssetVertical,
  CategoryOption,
  ClosureRequest,
  OwnershipRequest,
  PayoutAccount,
  ProgrammeSettings,
  SellingPermission,
  UnclassifiedMerchant,
} from '../../../operations-app/api/merchants/merchantTools';
import { DAY, timeAgo } from '../ago';
import { CATEGORIES } from './categories';
import { MERCHANTS, type MerchantId } from './marketplace';

/**
 * Takes a MerchantId, so an unknown shop fails at compile time and needs no check here.
 */
const nameOf = (id: MerchantId) => ({ business_name: MERCHANTS[id].name });

/**
 * The kind decides which fields are filled in: a change of legal owner has plain names, where null
 * means that nobody was recorded, and a change of account owner has people with an e-mail address.
 * The subject is either a shop or a company.
 */
export const OWNERSHIP_REQUESTS = (): OwnershipRequest[] => [
  {
    request_id: 'ownership-1',
    kind: 'LEGAL_OWNER',
    status: 'REQUESTED',
    ageHours: 5,
    merchant: nameOf('merchant-1'),
    current_legal_owner_name: 'Rose Nakibuuka',
    proposed_legal_owner_name: 'David Nakibuuka',
    reason: 'My son has taken the kitchen over',
    evidence_note: 'The new trading licence is on file',
  },
  {
    request_id: 'ownership-2',
    kind: 'LEGAL_OWNER',
    status: 'UNDER_REVIEW',
    ageHours: 31,
    company: { trading_name: 'Kisenyi Hardware' },
    current_legal_owner_name: null,
    proposed_legal_owner_name: 'Abdul Kasozi',
    reason: 'The owner was never recorded',
  },
  {
    request_id: 'ownership-3',
    kind: 'ACCOUNT_OWNER',
    status: 'UNDER_REVIEW',
    ageHours: 52,
    merchant: nameOf('merchant-8'),
    currentOwner: { name: 'Agnes Tushabe', email: 'agnes@example.com' },
    proposedOwner: { name: 'Collins Tushabe', email: 'collins@example.com' },
    reason: 'Agnes has left the business',
  },
];

/**
 * The last three accounts are generated. Adding 4 to the place continues the ids after the three
 * written by hand, so another one of those needs a higher offset. Place 2 gives payout-account-6,
 * ending 2212, 580 hours old. Without "as const" the ids would be plain strings and could not
 * index MERCHANTS.
 */
export const PAYOUT_ACCOUNTS = (): PayoutAccount[] => [
  {
    payoutAccountId: 'payout-account-1',
    status: 'SUSPENDED',
    merchant: { name: MERCHANTS['merchant-7'].name, legalOwner: 'Hakim Balikowa' },
    account: { label: 'Bank account ending 4471' },
    accountHolderName: 'J. Mutesi',
    reason: 'The holder is not the owner',
    ageHours: 19,
  },
  {
    payoutAccountId: 'payout-account-2',
    status: 'SUSPENDED',
    merchant: { name: MERCHANTS['merchant-5'].name, legalOwner: null },
    account: { label: 'Mobile money ending 118' },
    ageHours: 44,
  },
  {
    payoutAccountId: 'payout-account-3',
    status: 'PENDING_VERIFICATION',
    merchant: { name: MERCHANTS['merchant-2'].name, legalOwner: 'Joan Nakato' },
    account: { label: 'Mobile money ending 902' },
    ageHours: 3,
  },
  ...(['merchant-1', 'merchant-3', 'merchant-4'] as const).map(
    (id, place): PayoutAccount => ({
      payoutAccountId: `payout-account-${place + 4}`,
      status: 'VERIFIED',
      merchant: { name: MERCHANTS[id].name, legalOwner: 'As registered' },
      account: { label: `Bank account ending ${2210 + place}` },
      accountHolderName: MERCHANTS[id].name,
      ageHours: 400 + 90 * place,
    }),
  ),
];

/**
 * The waiting request lists what holds it up, with a count for each blocker; the new one has no
 * live part at all.
 */
export const CLOSURES = (): ClosureRequest[] => [
  {
    request_id: 'closure-1',
    merchant: nameOf('merchant-9'),
    status: 'WAITING',
    ageHours: 26,
    live: {
      blockers: [
        { code: 'OPEN_ORDERS', count: 2, message: 'Orders are still on their way.' },
        { code: 'UNPAID_BALANCE', count: 1, message: 'Money is waiting to be paid out.' },
      ],
    },
  },
  { request_id: 'closure-2', merchant: nameOf('merchant-6'), status: 'REQUESTED', ageHours: 2 },
];

/** @param leadOf The application that somebody of this name sent in. */
export const APPEALS = (leadOf: (name: string) => string): ApplicationAppeal[] =>
  [
    {
      name: 'Kisenyi Fireworks',
      reason_code: 'PROHIBITED_GOODS',
      appeal_text: 'We sell candles and party goods now, and no fireworks any more.',
    },
    {
      name: 'Masese Grain Store',
      reason_code: 'IDENTITY_MISMATCH',
      appeal_text: 'My name changed when I married. I have the certificate.',
    },
  ].map(({ name, ...appeal }, place) => ({
    ...appeal,
    attempt_id: `attempt-${place + 1}`,
    lead: { lead_id: leadOf(name), detail: name },
  }));

/**
 * The default preparation time of 25 minutes has to stay within the maximum of 90.
 */
export const PROGRAMME_SETTINGS = (): ProgrammeSettings => ({
  onboardingFee: { enabled: false },
  subscriptionFee: { enabled: false },
  minimumSales: { enabled: false },
  verificationSla: { enabled: true, targetHours: 48 },
  reopeningPolicy: { mode: 'OPERATIONS_REVIEW' },
  restaurantOrdering: { defaultPrepMinutes: 25, riderLeadMinutes: 10, maxPrepMinutes: 90 },
});

/** Approved and live, but without a commission. */
export const UNCLASSIFIED = (): UnclassifiedMerchant[] => [
  {
    merchantId: 'merchant-5',
    businessName: MERCHANTS['merchant-5'].name,
    companyName: 'Ntinda Leather Ltd',
    ward: MERCHANTS['merchant-5'].ward,
    contractStatus: 'ACTIVE',
  },
  {
    merchantId: 'merchant-9',
    businessName: MERCHANTS['merchant-9'].name,
    contractStatus: 'ACTIVE',
  },
];

/**
 * Eligibility and its reason both come from the rate, so they cannot contradict each other:
 * fashion at 12% is eligible and its reason is null. A category that is not in CATEGORIES shows
 * its id as its name.
 */
export const CATEGORY_OPTIONS: CategoryOption[] = [
  ['food-drinks', '10%'],
  ['fashion', '12%'],
  ['electronics', '8%'],
  ['agricultural-supplies', ''],
].map(([categoryId = '', commissionRate = '']) => ({
  categoryId,
  name: CATEGORIES.find(({ id }) => id === categoryId)?.name ?? categoryId,
  commissionRate,
  deliveryCommissionRate: '15%',
  eligible: commissionRate !== '',
  ineligibleReason: commissionRate ? null : 'This category has no commission policy yet.',
}));

/**
 * The extra fields are spread last and win over the defaults. An approved category gets 12
 * listings, but food-drinks passes 34 and keeps that. The merge is shallow, so a category passed
 * in replaces the whole object.
 */
const permission = (
  categoryId: string,
  status: string,
  more: Partial<SellingPermission> = {},
): SellingPermission => ({
  category: {
    id: categoryId,
    name: CATEGORIES.find(({ id }) => id === categoryId)?.name ?? categoryId,
    vertical: null,
  },
  status,
  listings: status === 'NOT_REQUESTED' ? 0 : 12,
  version: 1,
  history: [],
  ...more,
});

/** What every merchant may sell, until somebody steps in. */
export const SELLING = (): SellingPermission[] => [
  permission('food-drinks', 'APPROVED', { main: true, listings: 34 }),
  permission('pharmacy-health-wellness', 'APPROVED', { note: 'We have a pharmacist.' }),
  permission('home-garden', 'SUSPENDED', {
    reason: 'Paint without a label',
    history: [
      {
        event_id: 'selling-event-1',
        created_at: timeAgo(9 * DAY),
        from_status: 'APPROVED',
        to_status: 'SUSPENDED',
        reason: 'Paint without a label',
      },
    ],
  }),
  permission('fashion', 'NOT_REQUESTED'),
  {
    ...permission('motors', 'APPROVED'),
    category: { id: 'motors', name: 'Vehicles', vertical: 'MOTORS' },
  },
];

/**
 * Both verticals are required; a seller without one has an entitlement with status NONE there, not
 * a gap.
 */
export interface AssetSeller {
  name: string;
  verticals: Record<AssetVertical, AssetEntitlement>;
}

/**
 * The computed key gives each vertical its own field for roles, empty at first. The version is
 * null for NONE, since nothing has been granted or requested yet.
 */
const entitlement = (vertical: AssetVertical, status: string): AssetEntitlement => ({
  vertical,
  status,
  version: status === 'NONE' ? null : 1,
  [vertical === 'MOTORS' ? 'motorsRoles' : 'propertyRoles']: [],
  listings: [],
  history: [],
});

/**
 * Seven places times five trades make 35 businesses; another entry in either list renumbers or
 * extends them.
 */
const PLACES = ['Ntinda', 'Kololo', 'Kawempe', 'Bweyogerere', 'Jinja Road', 'Mbarara', 'Entebbe'];
const TRADES = ['Car Bond', 'Motors', 'Boda Sales', 'Auto Brokers', 'Truck Yard'];
/**
 * Used by position for the first four businesses, so merchant-101 is active and merchant-104
 * revoked.
 */
const STATES = ['ACTIVE', 'SUSPENDED', 'DENIED', 'REVOKED'];

/** Vehicle businesses by merchant id: most wait, so that their list has more than one page. */
export const ASSET_SELLERS = (): Map<string, AssetSeller> =>
  new Map([
    ...TRADES.flatMap((trade, row) =>
      PLACES.map((place, column): [string, AssetSeller] => {
        // Counts from 0 to 34 without gaps. Row 2, column 3 gives 17: merchant-118, a broker with
        // 3 + 8 = 11 live listings. Ids from 101 up stay clear of the keys of MERCHANTS, which
        // would otherwise overwrite them in the map.
        const number = row * PLACES.length + column;
        // From 4 on, STATES has no entry and the remainder decides: 6 is PENDING, 7 is
        // NEEDS_REVIEW. That leaves 31 of the 35 waiting.
        const status = STATES[number] ?? (number % 3 ? 'NEEDS_REVIEW' : 'PENDING');
        return [
          `merchant-${101 + number}`,
          {
            name: `${place} ${trade}`,
            verticals: {
              MOTORS: {
                ...entitlement('MOTORS', status),
                motorsRoles: [['DEALER'], ['BROKER'], ['BROKER', 'DEALER'], []][number % 4],
                listings: [
                  { count: 3 + (number % 9), state: 'LIVE' },
                  { count: 1, state: 'UNDER_REVIEW' },
                ],
              },
              PROPERTY: entitlement('PROPERTY', number === 5 ? 'PENDING' : 'NONE'),
            },
          },
        ];
      }),
    ),
    ...Object.entries(MERCHANTS).map(([id, { name }]): [string, AssetSeller] => [
      id,
      {
        name,
        verticals: {
          MOTORS: entitlement('MOTORS', 'NONE'),
          PROPERTY: entitlement('PROPERTY', 'NONE'),
        },
      },
    ]),
  ]);
