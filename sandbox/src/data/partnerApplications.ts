/*
 * Sample applications of merchants, riders, delivery companies and PUDOs, as seeds for the list
 * and the review of applications. A seed joins three things: what the applicant filled in
 * (application_data), what the service found out, and what reviewers and field workers added.
 * Small helpers fill in the usual values, so that a seed spells out just what is special about it.
 * The parts refer to each other by keys such as 'landing', which no type checks.
 * PARTNER_APPLICATIONS is a function, so its times are worked out on each call, while the
 * constants above it are built once and shared by all calls.
 */
import type {
  ApplicationReviewDetail,
  ChecklistItem,
  DocumentSlot,
  ListedApplication,
  ReviewedEntry,
  VisitFindings,
} from '../../../operations-app/api/applications/applications';
import { DAY, timeAgo } from '../ago';

/** What the service found out itself; the counts over it are made when it is read. */
type Findings = Pick<
  ApplicationReviewDetail,
  | 'business_contacts'
  | 'payout_accounts'
  | 'merchant_registration'
  | 'company'
  | 'facility_company'
  | 'delivery_company'
  | 'agreement_acceptances'
>;

/**
 * Fields of the listed application are optional here, so a seed can be as short as a kind, a name
 * and a few details. The two that are omitted, lead_id and documents, are not for a seed to state;
 * uploads are described through slots and unclassified instead. An application_status is written
 * only where the application has moved on, for example to UNDER_REVIEW or REJECTED.
 */
export interface ApplicationSeed
  extends Partial<Omit<ListedApplication, 'lead_id' | 'documents'>>,
    Findings {
  /**
   * Goes together with the findings: MERCHANT_COMPANY seeds carry company, the DELIVERY_COMPANY
   * one delivery_company and the PUDO_COMPANY one facility_company. The type doesn't enforce the
   * pairing.
   */
  kind: string;
  /**
   * Also the key by which APPLICANT_WARDS finds where the applicant wants to work. Renaming a seed
   * without changing it there makes it one that needs no visit, and two seeds of the same name
   * would share a ward.
   */
  name: string;
  /**
   * A slot without documents is still listed, as with the trading licence, which is optional and
   * wasn't uploaded.
   */
  slots?: DocumentSlot[];
  /**
   * Uploads that belong to no slot, as plain strings rather than documents with a status.
   */
  unclassified?: string[];
  /**
   * Written by hand and not derived from the slots, so both must tell the same story: the empty
   * slot for the trading licence goes with an item whose provided is false. An item with an
   * entryKey concerns that one entry.
   */
  checklist?: ChecklistItem[];
  /**
   * One for each shop of the company that is reviewed by itself. The keys repeat those of
   * application_data.merchants.
   */
  entries?: ReviewedEntry[];
  /**
   * A recommendation is only advice and leaves application_status alone: one seed is UNDER_REVIEW
   * although its visit ended in DO_NOT_RECOMMEND.
   */
  visits?: VisitFindings[];
}

/**
 * Every upload is two days old, whatever the age of the application. It has to be called while the
 * seeds are being built, as it is now; kept in a constant, its time would stay that of loading the
 * module. To give a reason, the status must be given too, since the arguments go by position.
 */
const upload = (
  documentId: string,
  status = 'PENDING',
  reason?: string,
): DocumentSlot['documents'][number] => ({
  documentId,
  status,
  uploadedAt: timeAgo(2 * DAY),
  reason,
});

/**
 * Documents are gathered from the remaining arguments, so a call without them yields an empty list
 * and never undefined.
 */
const slot = (
  kind: string,
  label: string,
  required: boolean,
  ...documents: DocumentSlot['documents']
): DocumentSlot => ({ kind, label, required, documents });

/**
 * The extras are spread last and therefore win, even over NOT_REVIEWED. A provided of null means
 * neither yes nor no, as for cold storage, where the question depends on the circumstances; don't
 * treat it as false.
 */
const item = (
  key: string,
  title: string,
  classification: string,
  provided: boolean | null,
  more: Partial<ChecklistItem> = {},
): ChecklistItem => ({ key, title, classification, provided, status: 'NOT_REVIEWED', ...more });

/**
 * The key has to be one that the application data uses for the same shop, because the label is
 * only text to show.
 */
const entry = (entryKey: string, label: string): ReviewedEntry => ({
  entryKey,
  label,
  status: 'NOT_REVIEWED',
});

/**
 * Yields a list with a single acceptance, always of version 3. Days are turned into the unit of
 * timeAgo by DAY: agreed('MERCHANT_TERMS', 2) was accepted 2 * DAY ago. An empty list in a seed
 * stands for terms not yet accepted.
 */
const agreed = (kind: string, days: number) => [
  { kind, version: 3, acceptedAt: timeAgo(days * DAY) },
];

/**
 * Any contact with its verified mark, not just an email: the WhatsApp number is made with it as
 * well. Contacts count as verified unless false is passed.
 */
const email = (value: string, verified = true) => ({ value, verified });

/**
 * The same object stands in several seeds, and within one seed both in payout_accounts and under
 * its company. Changing it in place would change it everywhere and for later calls, so copy it
 * first.
 */
const MTN = { accountType: 'MOBILE_MONEY', provider: 'MTN', msisdnMasked: '••••418' };
/**
 * Shared like the one above, but with other fields: accountType tells whether to read bankName and
 * accountNumberMasked or provider and msisdnMasked.
 */
const BANK = { accountType: 'BANK', bankName: 'Pearl Bank', accountNumberMasked: '••••7712' };

/**
 * A company with many shops, to fill long lists. Place counts from 0 and names from 1, so the keys
 * run from branch-1 to branch-27 and the plots from 12 to 12 + 26 * 3 = 90. The location is
 * unconfirmed where place % 9 is 4, that is at places 4, 13 and 22, or branches 5, 14 and 23. The
 * small steps in latitude and longitude give each branch its own point. The review entries are
 * mapped from this list, so their keys always match.
 */
const BRANCHES = Array.from({ length: 27 }, (_, place) => ({
  key: `branch-${place + 1}`,
  tradeName: `Pearl Supermarket ${place + 1}`,
  address: `Plot ${12 + place * 3}, Jinja Road`,
  locationConfirmed: place % 9 !== 4,
  contactMode: 'SAME',
  latitude: 0.32 + place / 2000,
  longitude: 32.6 + place / 1500,
}));

/** Partners who applied, newest first. */
export const PARTNER_APPLICATIONS = (): ApplicationSeed[] => [
  {
    kind: 'MERCHANT_COMPANY',
    name: 'Ggaba Fresh Foods',
    city_id: 'kampala',
    ownership_type: 'BUSINESS',
    phone_masked: '+25677••••21',
    application_data: {
      ownershipType: 'BUSINESS',
      registeredName: 'Ggaba Fresh Foods Ltd',
      registrationNumber: '80020003418',
      sellingActivities: ['RETAIL'],
      activityCategoryIds: { RETAIL: ['food-groceries'] },
      payoutArrangement: 'SHARED',
      contactMode: 'DIFFERENT',
      merchants: [
        {
          key: 'landing',
          tradeName: 'Ggaba Fresh, landing site',
          address: 'Ggaba Landing Site, Makindye',
          locationConfirmed: true,
          contactMode: 'SAME',
          latitude: 0.2581,
          longitude: 32.6379,
        },
        {
          key: 'nakasero',
          tradeName: 'Ggaba Fresh, Nakasero',
          address: 'Market Street 14, Nakasero',
          locationConfirmed: false,
          contactMode: 'DIFFERENT',
          latitude: '',
          longitude: '',
        },
      ],
    },
    slots: [
      slot('CERTIFICATE_OF_INCORPORATION', 'Certificate of Incorporation', true, upload('doc-101')),
      slot('NATIONAL_ID_FRONT', 'National ID of a director, front', true, upload('doc-102')),
      slot('TRADING_LICENCE', 'Trading licence', false),
    ],
    unclassified: ['SCAN_0012'],
    checklist: [
      item('certificate', 'Certificate of Incorporation', 'REQUIRED', true),
      item('director-id', 'Identity of a director', 'REQUIRED', true),
      item('trading-licence', 'Trading licence', 'RECOMMENDED', false),
      item('cold-storage', 'Cold storage', 'CONTEXTUAL', null, {
        entryKey: 'landing',
        entryLabel: 'Landing site',
      }),
    ],
    entries: [
      entry('landing', 'Ggaba Fresh, landing site'),
      entry('nakasero', 'Ggaba Fresh, Nakasero'),
    ],
    business_contacts: {
      email: email('orders@ggabafresh.example'),
      whatsapp: email('+256772300521', false),
    },
    payout_accounts: [BANK],
    merchant_registration: [
      {
        activity: 'RETAIL',
        categories: ['Food & groceries'],
        subcategories: ['Fish', 'Vegetables'],
      },
    ],
    company: {
      sharedPayoutAccounts: [BANK],
      merchants: [
        { key: 'landing' },
        { key: 'nakasero', contacts: { email: email('nakasero@ggabafresh.example', false) } },
      ],
    },
    agreement_acceptances: agreed('MERCHANT_TERMS', 2),
    visits: [
      {
        recommendationId: 'visit-1',
        recommendation: 'RECOMMEND',
        workerName: 'Christine Akello',
        wardName: 'Makindye',
        notes: 'Busy stall, clean tables, the owner knows the application.',
        visitedAt: timeAgo(DAY),
        locationConfirmed: true,
        photosConfirmed: true,
        trainedOnApp: false,
      },
    ],
  },
  {
    kind: 'MERCHANT_COMPANY',
    name: 'Wandegeya Rolex Point',
    city_id: 'kampala',
    ownership_type: 'INDIVIDUAL',
    phone_masked: '+25670••••34',
    application_data: {
      ownershipType: 'INDIVIDUAL',
      legalName: 'Ibrahim Mawanda',
      restaurantRegistration: true,
      sellingActivities: ['RESTAURANT'],
      contactMode: 'SAME',
      merchants: [
        {
          key: 'stand',
          tradeName: 'Wandegeya Rolex Point',
          address: 'Bombo Road, Wandegeya',
          locationConfirmed: true,
          contactMode: 'SAME',
          latitude: '0.3312',
          longitude: '32.5741',
        },
      ],
    },
    business_contacts: {},
    payout_accounts: [],
    merchant_registration: [{ activity: 'RESTAURANT' }],
    company: { merchants: [{ key: 'stand' }] },
    agreement_acceptances: agreed('MERCHANT_TERMS', 1),
  },
  {
    kind: 'MERCHANT_COMPANY',
    name: 'Kamwokya Care Pharmacy',
    application_status: 'UNDER_REVIEW',
    city_id: 'kampala',
    ownership_type: 'BUSINESS',
    phone_masked: '+25678••••90',
    application_data: {
      ownershipType: 'BUSINESS',
      registeredName: 'Kamwokya Care Ltd',
      sellingActivities: ['RETAIL', 'MOTORS'],
      activityCategoryIds: { RETAIL: ['pharmacy-health-wellness'] },
      payoutArrangement: 'PER_MERCHANT',
      merchants: [
        {
          key: 'shop',
          tradeName: 'Kamwokya Care Pharmacy',
          address: 'Old Kira Road 41',
          locationConfirmed: true,
          latitude: 0.3461,
          longitude: 32.5897,
        },
      ],
    },
    slots: [
      slot('PHARMACY_LICENCE', 'Pharmacy licence', true, upload('doc-301', 'APPROVED')),
      slot(
        'NATIONAL_ID_FRONT',
        'National ID of the pharmacist, front',
        true,
        upload('doc-302', 'APPROVED'),
      ),
    ],
    payout_accounts: [MTN],
    merchant_registration: [
      {
        activity: 'RETAIL',
        categories: ['Pharmacy, health & wellness'],
        healthBusinessTypes: ['Retail pharmacy'],
      },
      { activity: 'MOTORS', roles: ['DEALER', 'BROKER'] },
    ],
    company: { merchants: [{ key: 'shop', payoutAccounts: [MTN] }] },
    agreement_acceptances: agreed('MERCHANT_TERMS', 4),
    visits: [
      {
        recommendationId: 'visit-2',
        recommendation: 'DO_NOT_RECOMMEND',
        workerName: 'Christine Akello',
        notes: 'The shop was closed on both visits.',
        visitedAt: timeAgo(3 * DAY),
        locationConfirmed: true,
        photosConfirmed: false,
        trainedOnApp: false,
      },
    ],
  },
  {
    kind: 'MERCHANT_COMPANY',
    name: 'Pearl Supermarkets',
    city_id: 'kampala',
    ownership_type: 'BUSINESS',
    phone_masked: '+25631••••07',
    application_data: {
      ownershipType: 'BUSINESS',
      registeredName: 'Pearl Supermarkets (U) Ltd',
      sellingActivities: ['RETAIL', 'WHOLESALE'],
      payoutArrangement: 'SHARED',
      merchants: BRANCHES,
    },
    entries: BRANCHES.map(({ key, tradeName }) => entry(key, tradeName)),
    payout_accounts: [BANK],
    merchant_registration: [
      { activity: 'RETAIL', categories: ['Food & groceries', 'Home & kitchen'] },
      { activity: 'WHOLESALE' },
    ],
    company: { sharedPayoutAccounts: [BANK], merchants: [] },
    agreement_acceptances: agreed('MERCHANT_TERMS', 6),
  },
  {
    kind: 'MERCHANT',
    name: 'Bugolobi Crafts',
    city_id: 'kampala',
    phone_masked: '+25675••••66',
    ownership_type: 'SOLE',
    application_data: { tradeName: 'Bugolobi Crafts', contactMode: 'SAME', employees: 2 },
    missing_fields: ['Owner’s full name', 'Street'],
    business_contacts: {},
    payout_accounts: [MTN],
    agreement_acceptances: [],
  },
  {
    kind: 'RIDER',
    name: 'Hakim Ssebunya',
    city_id: 'jinja',
    phone_masked: '+25670••••18',
    application_data: { fullName: 'Hakim Ssebunya', vehicleType: 'MOTORCYCLE', plateNumber: '' },
    missing_fields: ['Number plate'],
    slots: [
      slot('DRIVING_PERMIT', 'Driving permit', true, upload('doc-601', 'APPROVED')),
      slot('NATIONAL_ID_FRONT', 'National ID, front', true, upload('doc-602', 'APPROVED')),
    ],
    payout_accounts: [MTN],
    agreement_acceptances: agreed('DELIVERY_TERMS', 1),
  },
  {
    kind: 'DELIVERY_COMPANY',
    name: 'Nile Boda Fleet',
    city_id: 'jinja',
    ownership_type: 'BUSINESS',
    phone_masked: '+25677••••52',
    application_data: {
      ownershipType: 'BUSINESS',
      registeredName: 'Nile Boda Fleet Ltd',
      vehicles: [
        { key: 'v1', vehicleType: 'MOTORCYCLE', plateNumber: 'UFK 214C', makeModel: 'Bajaj Boxer' },
        {
          key: 'v2',
          vehicleType: 'VAN',
          plateNumber: 'UBJ 660D',
          makeModel: 'OTHER',
          makeModelOther: 'Toyota Hiace',
        },
        { key: 'v3', vehicleType: 'TRICYCLE', plateNumber: 'UFM 018A', makeModel: 'TVS King' },
      ],
    },
    payout_accounts: [BANK],
    delivery_company: {
      vehicles: [
        {
          key: 'v1',
          plateAlsoOnIndividualRider: true,
          area: { country: 'Uganda', city: 'Jinja', wards: ['Walukuba', 'Mpumudde'] },
        },
        {
          key: 'v2',
          changesVehicleId: 'vehicle-88',
          area: { country: 'Uganda', city: 'Jinja', wards: ['Walukuba'] },
        },
        { key: 'v3' },
      ],
    },
    agreement_acceptances: agreed('DELIVERY_TERMS', 5),
  },
  {
    kind: 'PUDO_COMPANY',
    name: 'Kitoro Parcel Corner',
    city_id: 'entebbe',
    ownership_type: 'BUSINESS',
    phone_masked: '+25675••••29',
    application_data: {
      ownershipType: 'BUSINESS',
      registeredName: 'Kitoro Stationers Ltd',
      payoutArrangement: 'SHARED',
      facilities: [
        {
          key: 'shop',
          facilityName: 'Kitoro Parcel Corner',
          facilityType: 'PUDO_STATION',
          stationType: 'OTHER',
          stationTypeOther: 'Bookshop',
          address: 'Kitoro Road 8, Entebbe',
          locationConfirmed: true,
          capacity: 60,
          latitude: 0.0553,
          longitude: 32.4701,
        },
      ],
    },
    payout_accounts: [MTN],
    facility_company: { sharedPayoutAccounts: [MTN], facilities: [{ key: 'shop' }] },
    agreement_acceptances: agreed('PUDO_TERMS', 3),
  },
  {
    kind: 'PUDO_OPERATOR',
    name: 'Lucy Namara',
    city_id: 'entebbe',
    phone_masked: '+25678••••13',
    application_data: { fullName: 'Lucy Namara', station: 'Kitoro Parcel Corner' },
    agreement_acceptances: agreed('PUDO_TERMS', 2),
  },
  {
    kind: 'PARTNER_ORGANIZATION',
    name: 'Lake Traders Union',
    phone_masked: '+25641••••80',
    application_data: { organisation: 'Lake Traders Union', members: 46 },
  },
  {
    kind: 'MERCHANT',
    name: 'Ntinda Shoe House',
    application_status: 'APPROVED',
    city_id: 'kampala',
    phone_masked: '+25677••••05',
    application_data: { tradeName: 'Ntinda Shoe House' },
    approved_entity_type: 'MERCHANT',
    approved_entity_id: 'merchant-5',
    review_note: 'Visited and photographed.',
  },
  {
    kind: 'MERCHANT',
    name: 'Kisenyi Fireworks',
    application_status: 'REJECTED',
    city_id: 'kampala',
    phone_masked: '+25670••••71',
    application_data: { tradeName: 'Kisenyi Fireworks' },
    review_note: 'Sells goods that are not allowed',
  },
  {
    kind: 'RIDER',
    name: 'Sylvia Nakato',
    application_status: 'MORE_INFORMATION_REQUIRED',
    city_id: 'kampala',
    phone_masked: '+25675••••44',
    application_data: { fullName: 'Sylvia Nakato', vehicleType: 'MOTORCYCLE' },
    review_note: 'Please send a photo of both sides of the permit.',
  },
  {
    kind: 'MERCHANT',
    name: 'Acholi Craft Corner',
    city_id: 'gulu',
    phone_masked: '+25678••••90',
    ownership_type: 'SOLE',
    application_data: { tradeName: 'Acholi Craft Corner', employees: 3 },
    payout_accounts: [MTN],
    agreement_acceptances: agreed('MERCHANT_TERMS', 2),
  },
  {
    kind: 'PUDO_OPERATOR',
    name: 'Christine Akello',
    city_id: 'gulu',
    phone_masked: '+25670••••07',
    application_data: { fullName: 'Christine Akello' },
    agreement_acceptances: agreed('PUDO_TERMS', 1),
  },
];
