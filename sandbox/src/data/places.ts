import type { CountryRow } from '../../../operations-app/api/geography/geography';

export const COUNTRY = { id: 'uganda', name: 'Uganda' };

/** Countries in which there is no city yet. */
export const OTHER_COUNTRIES: Omit<CountryRow, 'version'>[] = [
  {
    country_id: 'kenya',
    name: 'Kenya',
    currency: 'KES',
    timezone: 'Africa/Nairobi',
    activation_status: 'CONFIGURED',
  },
  {
    country_id: 'rwanda',
    name: 'Rwanda',
    currency: 'RWF',
    timezone: 'Africa/Kigali',
    activation_status: 'SUSPENDED',
  },
];

export const CITIES = {
  kampala: {
    name: 'Kampala',
    wards: ['Nakasero', 'Kololo', 'Ntinda', 'Kisenyi', 'Bugolobi', 'Makindye', 'Rubaga', 'Kawempe'],
  },
  entebbe: { name: 'Entebbe', wards: ['Kitoro', 'Katabi'] },
  jinja: { name: 'Jinja', wards: ['Walukuba', 'Mpumudde'] },
  mbarara: { name: 'Mbarara', wards: ['Kakoba', 'Nyamitanga'] },
  gulu: { name: 'Gulu', wards: ['Laroo', 'Pece'] },
  mbale: { name: 'Mbale', wards: ['Namakwekwe', 'Nkoma'] },
};

export type CityId = keyof typeof CITIES;

export const wardsOf = (cityId: CityId) =>
  CITIES[cityId].wards.map((name) => ({ id: `${cityId}-${name.toLowerCase()}`, name, cityId }));

/** The cities that aren't open yet; the others are. */
export const NOT_OPEN: readonly CityId[] = ['mbale'];

/** A city without wards yet. Its commission is set already: the console begins with this one. */
export const PLANNED_CITY = {
  city_id: 'city_lira',
  name: 'Lira',
  activation_status: 'CONFIGURED' as const,
};

/** The wards, by name, whose boundary nobody has drawn, and those without a fee of their own. */
export const NOT_DRAWN = ['Rubaga', 'Kawempe', 'Pece', 'Namakwekwe', 'Nkoma'];
export const WITHOUT_FEE = ['Kawempe', 'Pece', 'Nkoma'];

/** Where people may say they live, each region with its cities and districts. */
export const REGIONS = [
  { region: 'CENTRAL', name: 'Central', cities: ['Kampala'], districts: ['Wakiso', 'Mukono'] },
  { region: 'EASTERN', name: 'Eastern', cities: ['Jinja', 'Mbale'], districts: ['Iganga'] },
  { region: 'NORTHERN', name: 'Northern', cities: ['Gulu', 'Lira'], districts: ['Kitgum'] },
  { region: 'WESTERN', name: 'Western', cities: ['Mbarara'], districts: ['Kabale', 'Bushenyi'] },
];

const unitsOf = (region: string, type: 'CITY' | 'DISTRICT', names: string[]) =>
  names.map((name) => ({ unitId: `${type}-${name}`.toLowerCase(), name, type, region }));

export const ADMINISTRATIVE_UNITS = REGIONS.flatMap(({ region, cities, districts }) => [
  ...unitsOf(region, 'CITY', cities),
  ...unitsOf(region, 'DISTRICT', districts),
]);
