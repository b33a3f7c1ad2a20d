/*
 * Provides one small, fixed set of choices for the onboarding forms. Two helpers fill in what
 * similar entries share, and the lists refer to each other by id: a city to its country, a ward to
 * its city, a detail to its root and parent. An id that changes must change in all lists that use
 * it.
 */
import type { OnboardingFormOptions } from '../account/onboardingRecords';

/**
 * Without a specialist activity the list is empty, not undefined: fashion gets [],
 * building-materials gets ['BUILD'].
 */
const goods = (id: string, name: string, specialist?: string) => ({
  id,
  name,
  vertical: 'GOODS',
  b2c: true,
  b2b: true,
  specialistActivities: specialist ? [specialist] : [],
  requirement: 'Nothing more is needed.',
});

/**
 * Left out, `parentId` is the root itself, so cement stands directly below building-materials.
 * White cement passes 'cement' and so stands one level deeper, while its `rootId` stays
 * building-materials.
 */
const detail = (
  id: string,
  name: string,
  rootId: string,
  specialist: string,
  parentId = rootId,
) => ({
  id,
  name,
  rootId,
  parentId,
  b2c: true,
  specialistActivities: [specialist],
});

/**
 * The same objects go into `businessCategories` and the registration catalogue, so a test that
 * changes one in place changes it in both. `categories` takes only their id and name.
 */
const roots = [
  goods('fashion', 'Clothes and shoes'),
  goods('home-kitchen', 'Home and kitchen'),
  goods('building-materials', 'Building materials', 'BUILD'),
  goods('pharmacy-health-wellness', 'Pharmacy, health and wellness', 'HEALTH'),
];

/**
 * MOTORCYCLE and VAN are also keys of `vehicleMakeModels` below and must match it. The other three
 * have no models there, which gives tests the case of a vehicle without suggestions.
 */
const VEHICLES = [
  { value: 'MOTORCYCLE', label: 'Motorcycle' },
  { value: 'TRICYCLE', label: 'Tricycle' },
  { value: 'VAN', label: 'Van' },
  { value: 'TRUCK', label: 'Truck' },
  { value: 'BUS', label: 'Bus' },
];

/** The choice lists of the onboarding forms, in small. */
export const FORM_OPTIONS: OnboardingFormOptions = {
  countries: [{ id: 'uganda', name: 'Uganda' }],
  cities: [
    { id: 'kampala', name: 'Kampala', countryId: 'uganda' },
    { id: 'mbarara', name: 'Mbarara', countryId: 'uganda' },
    { id: 'gulu', name: 'Gulu', countryId: 'uganda', merchantSupported: false },
  ],
  wards: [
    { id: 'ntinda', name: 'Ntinda', cityId: 'kampala' },
    { id: 'kololo', name: 'Kololo', cityId: 'kampala' },
    { id: 'kisenyi', name: 'Kisenyi', cityId: 'kampala' },
    { id: 'kakoba', name: 'Kakoba', cityId: 'mbarara' },
  ],
  merchantTypes: [
    { value: 'INDIVIDUAL', label: 'Individual' },
    { value: 'BUSINESS', label: 'Business' },
  ],
  businessTypes: [
    { value: 'SOLE_PROPRIETOR', label: 'Sole proprietor' },
    { value: 'LIMITED_COMPANY', label: 'Limited company' },
    { value: 'OTHER', label: 'Other' },
  ],
  vehicleTypes: VEHICLES,
  vehicleMakeModels: { MOTORCYCLE: ['Bajaj Boxer', 'TVS HLX'], VAN: ['Toyota HiAce'] },
  serviceScopes: [
    { value: 'INTRACITY', label: 'Deliveries in one city' },
    { value: 'INTERCITY', label: 'Deliveries between cities' },
  ],
  facilityTypes: [
    { value: 'PUDO', label: 'Pickup point' },
    { value: 'STATION', label: 'Station' },
  ],
  stationTypes: [
    { value: 'SHOP', label: 'Shop' },
    { value: 'FUEL_STATION', label: 'Fuel station' },
    { value: 'OTHER', label: 'Other' },
  ],
  payoutArrangements: [
    { value: 'SHARED', label: 'One account for all' },
    { value: 'PER_MERCHANT', label: 'One account for each place' },
  ],
  merchantContactModes: [
    { value: 'SAME', label: 'Same as my account' },
    { value: 'DIFFERENT', label: 'Different' },
  ],
  merchantPayoutMethods: [
    { value: 'MTN', label: 'MTN Mobile Money' },
    { value: 'AIRTEL', label: 'Airtel Money' },
  ],
  categories: roots.map(({ id, name }) => ({ id, name })),
  businessCategories: [
    ...roots,
    {
      id: 'restaurants',
      name: 'Restaurants',
      vertical: 'RESTAURANT',
      requirement: 'A food permit.',
    },
    { id: 'cars', name: 'Cars', vertical: 'MOTORS', requirement: 'A dealer’s licence.' },
  ],
  merchantRegistrationCatalogue: {
    roots,
    details: [
      detail('cement', 'Cement', 'building-materials', 'BUILD'),
      detail('white-cement', 'White cement', 'building-materials', 'BUILD', 'cement'),
      detail('paint', 'Paint', 'building-materials', 'BUILD'),
      detail('medicines', 'Medicines', 'pharmacy-health-wellness', 'HEALTH'),
    ],
  },
};
