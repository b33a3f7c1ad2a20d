import type { OnboardingApplication, SavedPayoutAccount } from '../../../account/onboardingRecords';
import { FORM_OPTIONS } from '../../../testing/formOptions';
import type { MerchantRegistrationDraft } from './draft';
import { PROBLEM } from './problems';
import { stepProblem } from './stepProblem';

const MTN: SavedPayoutAccount = { id: 'mtn', accountType: 'MOBILE_MONEY', provider: 'MTN' };
const proved = (value: string) => ({ email: { value, verified: true } });

const place = {
  key: 'one',
  tradeName: 'Hill',
  countryId: 'uganda',
  cityId: 'kampala',
  wardId: 'ntinda',
  latitude: '0.3',
  longitude: 32.5,
  locationConfirmed: true,
  contactMode: 'SAME',
};
const fine: MerchantRegistrationDraft = {
  sellingActivities: ['BUILD'],
  ownershipType: 'INDIVIDUAL',
  legalName: 'Grace',
  tradingName: 'Hill',
  activityCategoryIds: { BUILD: ['building-materials'] },
  activityDetailIds: { BUILD: ['white-cement', 'cement'] },
  contactMode: 'SAME',
  payoutArrangement: 'SHARED',
  merchants: [place],
};
const ready: OnboardingApplication = {
  applicationId: 'application-1',
  kind: 'MERCHANT_COMPANY',
  status: 'DRAFT',
  version: 1,
  data: {},
  accountEmail: 'grace@vemora.example',
  accountPhone: '+256701234567',
  company: { sharedPayoutAccounts: [MTN], merchants: [{ key: 'one', payoutAccounts: [] }] },
  requiredDocuments: [
    { kind: 'LICENCE', label: 'Licence' },
    { kind: 'OTHER', label: 'Other', optional: true },
  ],
  documents: [{ documentId: 'd', kind: 'LICENCE', reviewStatus: 'PENDING' }],
  agreements: [{ kind: 'A', title: 'A', version: 1, text: '', accepted: true }],
};

test('a complete registration passes every step', () => {
  const problems = [0, 1, 2, 3, 4, 5, 6].map((step) =>
    stepProblem(step, fine, ready, FORM_OPTIONS),
  );
  expect(problems).toEqual(Array(7).fill(undefined));
});

const business = {
  ownershipType: 'BUSINESS',
  registeredName: 'Hill Ltd',
  tradingSameAsRegistered: true,
  businessType: 'OTHER',
  businessTypeOther: 'Club',
};
const at = (change: object) => ({ merchants: [{ ...place, ...change }] });
const ownContacts = { contactMode: 'DIFFERENT', merchantWhatsapp: '0772000111' };

test.each<[number, object, string | undefined, Partial<OnboardingApplication>?]>([
  [1, { sellingActivities: [] }, PROBLEM.activity],
  [1, { sellingActivities: ['MOTORS'] }, PROBLEM.motorsRole],
  [1, { sellingActivities: ['PROPERTY'] }, PROBLEM.propertyRole],
  [1, { ownershipType: 'CLUB' }, PROBLEM.ownership],
  [1, { legalName: '123' }, PROBLEM.legalName],
  [1, { tradingName: ' H ' }, PROBLEM.operatingName],
  [1, { sellingActivities: ['RESTAURANT'], tradingName: '' }, PROBLEM.restaurantName],
  [1, { ...business, sellingActivities: ['RESTAURANT'], businessType: '' }, undefined],
  [1, business, undefined],
  [1, { ...business, tradingSameAsRegistered: 'true' }, PROBLEM.sameName],
  [1, { ...business, tradingSameAsRegistered: false, tradingName: '' }, PROBLEM.tradingName],
  [1, { ...business, businessType: 'GUILD' }, PROBLEM.businessType],
  [1, { ...business, businessTypeOther: '' }, PROBLEM.otherBusinessType],

  [2, { sellingActivities: ['FARM'], activityCategoryIds: null }, undefined],
  [2, { activityCategoryIds: {} }, 'Choose at least one valid Build category.'],
  [2, { activityCategoryIds: { BUILD: ['fashion'] } }, 'Choose at least one valid Build category.'],
  [2, { healthBusinessTypes: ['PHARMACY'] }, PROBLEM.healthTypes],
  [
    2,
    { activityDetailIds: { BUILD: ['white-cement'] } },
    'Review the Build subcategories; a choice is no longer available.',
  ],

  [3, {}, PROBLEM.noAccountPhone, { accountPhone: null }],
  [3, { contactMode: 'DIFFERENT', companyEmail: 'a@b' }, PROBLEM.contacts],
  [
    3,
    { contactMode: 'DIFFERENT', companyEmail: 'a@b.c', companyWhatsapp: '0772000111' },
    PROBLEM.email,
  ],
  [
    3,
    { contactMode: 'DIFFERENT', companyEmail: 'A@b.c ', companyWhatsapp: '0772000111' },
    undefined,
    { contacts: proved('a@b.c') },
  ],
  [3, { merchants: [place, place] }, PROBLEM.onePlace],
  [3, at({ tradeName: ' ' }), 'Location 1: enter a location name.'],
  [3, at({ cityId: 'gulu' }), 'Location 1: choose a supported country, city and ward.'],
  [3, at({ latitude: 0, longitude: 0 }), 'Location 1: set and confirm the map location.'],
  [3, at({ locationConfirmed: 'yes' }), 'Location 1: set and confirm the map location.'],
  // Its area is found by the point, and asked for only where that fails.
  [
    3,
    {
      sellingActivities: ['RESTAURANT'],
      ...at({ cityId: '', wardId: '', locationConfirmed: false }),
    },
    'Location 1: set and confirm the map location.',
  ],
  [
    3,
    { sellingActivities: ['RESTAURANT'], ...at({ wardId: '', locationConfirmed: false }) },
    'Location 1: choose a supported country, city and ward.',
  ],
  [3, at({ contactMode: undefined }), 'Location 1: enter valid contact details.'],
  [3, at({ ...ownContacts, merchantEmail: 'GRACE@vemora.example' }), undefined],
  // Proved for the business, which no longer uses it.
  [
    3,
    at({ ...ownContacts, merchantEmail: 'a@b.c' }),
    'Location 1: verify the email address.',
    { contacts: proved('a@b.c') },
  ],

  [4, {}, PROBLEM.sharedPayout, { company: null }],
  [
    4,
    {},
    PROBLEM.sharedPayout,
    {
      company: { sharedPayoutAccounts: [MTN], merchants: [{ key: 'one', payoutAccounts: [MTN] }] },
    },
  ],
  [4, { payoutArrangement: 'PER_MERCHANT' }, PROBLEM.placePayout],
  [
    4,
    { payoutArrangement: 'PER_MERCHANT' },
    undefined,
    { company: { sharedPayoutAccounts: [], merchants: [{ key: 'one', payoutAccounts: [MTN] }] } },
  ],
  [4, { payoutArrangement: '' }, PROBLEM.payoutArrangement],

  [
    5,
    {},
    PROBLEM.certificate,
    { documents: [{ documentId: 'd', kind: 'LICENCE', reviewStatus: 'REJECTED' }] },
  ],
  [5, {}, PROBLEM.agreement, { agreements: [] }],
])('step %i with %p: %s', (step, change, problem, more = {}) => {
  const draft = { ...fine, ...change };
  expect(stepProblem(step, draft, { ...ready, ...more }, FORM_OPTIONS)).toBe(problem);
});
