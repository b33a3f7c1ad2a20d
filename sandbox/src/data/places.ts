export const COUNTRY = { id: 'uganda', name: 'Uganda' };

export const CITIES = {
  kampala: { name: 'Kampala', wards: ['Nakasero', 'Kololo', 'Ntinda', 'Kisenyi'] },
  entebbe: { name: 'Entebbe', wards: ['Kitoro', 'Katabi'] },
  jinja: { name: 'Jinja', wards: ['Walukuba', 'Mpumudde'] },
  mbarara: { name: 'Mbarara', wards: ['Kakoba', 'Nyamitanga'] },
  gulu: { name: 'Gulu', wards: ['Laroo', 'Pece'] },
  mbale: { name: 'Mbale', wards: ['Namakwekwe', 'Nkoma'] },
};

export type CityId = keyof typeof CITIES;

export const wardsOf = (cityId: CityId) =>
  CITIES[cityId].wards.map((name) => ({ id: `${cityId}-${name.toLowerCase()}`, name, cityId }));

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
