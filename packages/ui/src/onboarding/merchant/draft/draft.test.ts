import type { OnboardingApplication, SavedPayoutAccount } from '../../../account/onboardingRecords';
import { ACTIVITIES, rootsFor } from './activities';
import {
  activitiesOf,
  FARM_DEFAULT_NAME,
  locationsOf,
  type MerchantRegistrationDraft,
  selectionOf,
} from './draft';
import { HEALTH_REGISTRATION_ROOT as HEALTH_ROOT, validHealthBusinessTypes } from './health';
import { initialDraft } from './initialDraft';
import { registrationDraft } from './registrationDraft';
import { stepOf, stepsFor } from './steps';
import { withSelection } from './withSelection';

const application = (
  data: MerchantRegistrationDraft,
  more: Partial<OnboardingApplication> = {},
): OnboardingApplication => ({
  applicationId: 'application-1',
  kind: 'MERCHANT_COMPANY',
  status: 'DRAFT',
  version: 1,
  data,
  accountEmail: 'grace@vemora.example',
  accountPhone: '+256701234567',
  ...more,
});

const MTN: SavedPayoutAccount = { id: 'mtn', accountType: 'MOBILE_MONEY', provider: 'MTN' };
const shop = { key: 'shop-1', tradeName: '' };
const only = (activity: string): MerchantRegistrationDraft => ({
  ownershipType: 'INDIVIDUAL',
  sellingActivities: [activity],
  restaurantRegistration: activity === 'RESTAURANT',
  merchants: [shop],
});
const restaurant = only('RESTAURANT');
const farm = only('FARM');
const retail = only('RETAIL');

test('each activity chooses from its own top categories', () => {
  const root = (id: string, vertical: string, b2c: boolean, b2b: boolean, specialist?: string) => ({
    id,
    name: id,
    vertical,
    b2c,
    b2b,
    specialistActivities: specialist ? [specialist] : undefined,
  });
  const roots = [
    root('shoes', 'GOODS', true, false),
    root('cement', 'GOODS', true, true, 'BUILD'),
    root('pills', 'GOODS', false, true, 'HEALTH'),
    root('cars', 'MOTORS', true, true),
  ];
  const offered = ACTIVITIES.map((activity) => [
    activity,
    rootsFor({ roots }, activity).map(({ id }) => id),
  ]);
  expect(Object.fromEntries(offered)).toEqual({
    RETAIL: ['shoes', 'cement'],
    WHOLESALE: ['cement', 'pills'],
    RESTAURANT: [],
    MOTORS: ['cars'],
    PROPERTY: [],
    FARM: [],
    HEALTH: [],
    BUILD: ['cement'],
  });
});

test('stored values of any type can be read', () => {
  const draft = { sellingActivities: 'RETAIL', merchants: 'none', activityCategoryIds: ['a'] };
  expect(activitiesOf(draft)).toEqual([]);
  expect(locationsOf(draft)).toEqual([]);
  expect(selectionOf(draft, 'activityCategoryIds').RETAIL).toBeUndefined();
  expect(
    selectionOf({ activityCategoryIds: { RETAIL: ['a', 7], BUILD: 'b' } }, 'activityCategoryIds'),
  ).toMatchObject({ RETAIL: ['a'], BUILD: [], HEALTH: [] });
  expect([0, 6, 2.5, '3', 4].map((registrationStep) => stepOf({ registrationStep }))).toEqual([
    1, 1, 1, 1, 4,
  ]);
});

test.each([
  [[], 5],
  [['FARM', 'WHOLESALE'], 4],
  [['FARM', 'BUILD'], 5],
])('%p goes through %i steps', (sellingActivities, count) => {
  expect(stepsFor({ sellingActivities })).toHaveLength(count);
});

describe('a change of what the business sells', () => {
  test('keeps what belongs to the activities, and drops the rest', () => {
    const draft = withSelection(
      { motorsRoles: ['BROKER', 'X', 'DEALER'], propertyRoles: ['AGENT'], companyId: 'kept' },
      ['MOTORS', 'BUILD', 'RETAIL'],
      { BUILD: ['tools', 'paint'], RETAIL: ['paint', 'shoes'], HEALTH: ['pills'] },
      { RETAIL: ['boots'] },
    );
    expect(draft).toEqual({
      companyId: 'kept',
      sellingActivities: ['MOTORS', 'BUILD', 'RETAIL'],
      restaurantRegistration: false,
      motorsRoles: ['DEALER', 'BROKER'],
      propertyRoles: [],
      activityCategoryIds: { BUILD: ['tools', 'paint'], RETAIL: ['paint', 'shoes'] },
      activityDetailIds: { BUILD: [], RETAIL: ['boots'] },
      businessCategoryIds: ['tools', 'paint', 'shoes'],
    });
  });

  test('asks wholesalers about health products alone', () => {
    const chosen = { WHOLESALE: ['shoes', HEALTH_ROOT] };
    const draft = withSelection({}, ['WHOLESALE'], chosen, chosen);
    expect(draft).toMatchObject({
      activityCategoryIds: { WHOLESALE: [HEALTH_ROOT] },
      activityDetailIds: {},
      businessCategoryIds: [],
      healthBusinessTypes: [],
    });
    const described = { ...draft, healthBusinessTypes: ['HEALTH_PRODUCTS', 'PHARMACY'] };
    expect(withSelection(described, ['WHOLESALE'], chosen, {}).healthBusinessTypes).toEqual([
      'PHARMACY',
      'HEALTH_PRODUCTS',
    ]);
    expect(withSelection(described, ['FARM'], chosen, {}).healthBusinessTypes).toEqual([]);
  });

  test.each([
    [['FARM', 'RETAIL'], '', 'Hill'],
    [['FARM'], FARM_DEFAULT_NAME, 'Hill'],
  ] as const)('to %p leaves a farm with the name "%s"', (activities, name, typed) => {
    const draft = {
      ...farm,
      tradingName: FARM_DEFAULT_NAME,
      merchants: [{ tradeName: FARM_DEFAULT_NAME }, { tradeName: typed }],
    };
    expect(withSelection(draft, activities, {}, {})).toMatchObject({
      tradingName: name,
      merchants: [{ tradeName: name }, { tradeName: typed }],
    });
  });
});

describe('what the shape of the business tells', () => {
  test('a farmer needs no shop name, and keeps a legal name', () => {
    const saved = application({ legalName: 'Grace Namuli' });
    const draft = { ...farm, contactMode: 'DIFFERENT' };
    expect(registrationDraft(draft, saved)).toMatchObject({
      tradingName: FARM_DEFAULT_NAME,
      tradingSameAsRegistered: false,
      legalName: 'Grace Namuli',
      companyEmail: 'grace@vemora.example',
      payoutArrangement: 'SHARED',
      merchants: [{ key: 'shop-1', tradeName: FARM_DEFAULT_NAME, contactMode: 'SAME' }],
    });
    // Emptied, to be typed anew.
    expect(registrationDraft({ ...draft, legalName: '' }, saved).legalName).toBe('');
  });

  test.each([
    ['0701 234 567', '+256701234567'],
    ['0701 234', '0701 234'],
  ])('a restaurant’s phone number %s becomes %s', (companyWhatsapp, kept) => {
    const draft = { ...restaurant, tradingName: 'Mama’s', companyWhatsapp };
    expect(registrationDraft(draft, application({}, { accountPhone: null }))).toMatchObject({
      companyWhatsapp: kept,
      companyEmail: 'grace@vemora.example',
      contactMode: 'DIFFERENT',
      merchants: [{ tradeName: 'Mama’s', contactMode: 'SAME' }],
    });
  });

  test('a single shop follows the name of its business until it has its own', () => {
    const saved = application({ ...retail, tradingName: 'Hill', merchants: [shop] });
    const named = registrationDraft({ ...retail, tradingName: 'Hill Shop' }, saved);
    expect(named).toMatchObject({
      retailReuseName: true,
      payoutArrangement: 'SHARED',
      merchants: [{ tradeName: 'Hill Shop', contactMode: 'SAME' }],
    });
    expect(registrationDraft({ ...named, tradingName: 'Hilltop' }, saved)).toMatchObject({
      merchants: [{ tradeName: 'Hilltop' }],
    });

    const own = [{ ...shop, tradeName: 'Market stall' }];
    const different = application({ ...retail, tradingName: 'Hill', merchants: own });
    const keeps = registrationDraft({ ...different.data, tradingName: 'Market stall' }, different);
    expect(keeps.retailReuseName).toBe(false);
    expect(registrationDraft({ ...keeps, tradingName: 'Hill' }, different).merchants).toEqual([
      { ...own[0], contactMode: 'SAME' },
    ]);

    const same = application({ ...retail, tradingName: 'Market stall', merchants: own });
    expect(registrationDraft(same.data, same).retailReuseName).toBe(true);
  });

  test('any other draft stays the very same', () => {
    const draft = { ...retail, merchants: [shop, shop] };
    expect(registrationDraft(draft, application({}))).toBe(draft);
  });
});

describe('opening a stored registration', () => {
  test('puts its activities and places in order', () => {
    const stored = {
      sellingActivities: ['FARM', 'FARM', 'RETAIL', 'SPACE'],
      merchants: [shop, { ...shop, key: 'shop-2', contactMode: 'DIFFERENT' }],
      workerInvite: 'WABCDEFGHJK',
    };
    expect(initialDraft(application(stored))).toMatchObject({
      registrationVersion: 2,
      registrationStep: 1,
      sellingActivities: ['RETAIL', 'FARM'],
      contactMode: 'SAME',
      payoutArrangement: '',
      merchants: [{ contactMode: 'SAME' }, { contactMode: 'DIFFERENT' }],
      workerInvite: 'WABCDEFGHJK',
    });
  });

  const withAccount = {
    company: { sharedPayoutAccounts: [], merchants: [{ key: 'shop-1', payoutAccounts: [MTN] }] },
  };
  test.each<[string, MerchantRegistrationDraft, number, number, Partial<OnboardingApplication>?]>([
    ['vehicles without a role', { sellingActivities: ['MOTORS'] }, 4, 1],
    ['property with a role', { sellingActivities: ['PROPERTY'], propertyRoles: ['AGENT'] }, 4, 4],
    ['an older restaurant', { ...restaurant, restaurantRegistration: undefined }, 4, 1],
    ['a restaurant without categories', restaurant, 2, 3],
    ['a restaurant without an account', restaurant, 5, 4],
    ['a restaurant', restaurant, 5, 5, withAccount],
  ])('goes on with %s', (_shape, data, left, reopened, more = {}) => {
    const stored = application({ ...data, registrationStep: left }, more);
    expect(initialDraft(stored).registrationStep).toBe(reopened);
  });

  test('names an older restaurant after what is known', () => {
    const older = { ...restaurant, restaurantRegistration: false, tradingName: '' };
    const nameOf = (more: MerchantRegistrationDraft) =>
      initialDraft(application({ ...older, ...more })).tradingName;
    const registered = {
      registeredName: 'Namuli Ltd',
      merchants: [{ ...shop, tradeName: 'Oven' }],
    };
    expect(nameOf({ ...registered, tradingSameAsRegistered: true })).toBe('Namuli Ltd');
    expect(nameOf(registered)).toBe('Oven');
  });
});

test.each([
  [undefined, {}, true],
  [[], {}, true],
  [['PHARMACY'], { HEALTH: ['pills'] }, true],
  [['PHARMACY'], { RETAIL: [HEALTH_ROOT] }, true],
  [['PHARMACY'], { RETAIL: ['shoes'], HEALTH: [] }, false],
  [['PHARMACY', 'PHARMACY'], { HEALTH: ['pills'] }, false],
  [['CLINIC'], { HEALTH: ['pills'] }, false],
  [null, { HEALTH: ['pills'] }, false],
])('the description %p of a health business with %p: %p', (types, selection, valid) => {
  expect(validHealthBusinessTypes(types, selection)).toBe(valid);
});
