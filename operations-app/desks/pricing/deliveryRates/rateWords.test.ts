import type { DeliveryRate } from '../../../api/pricing/deliveryRates';
import { rateWords, rolesWords } from './rateWords';

const RATE: DeliveryRate = {
  delivery_rate_id: 'rate-1',
  scope: 'CITY',
  channel: 'B2C',
  city_id: 'kampala',
  leg_kind: 'MERCHANT_TO_CUSTOMER',
  route_kind: 'INTRA_CITY',
  vehicle_type: 'VAN',
  base_fee: '2000.00',
  distance_rate: '7.00',
  distance_pricing: 'PER_KM',
  included_km: null,
  night_charge: '1000.00',
  night_start_minute: 1170,
  night_end_minute: 390,
};

test.each<[Partial<DeliveryRate>, string]>([
  [
    {},
    'kampala · MERCHANT_TO_CUSTOMER · Van · base 2000.00 · includes 1 km · distance 7.00 (PER_KM) · night 1000.00 (19:30 to 06:30)',
  ],
  [
    { route_kind: 'INTER_CITY', night_start_minute: null },
    'kampala · MERCHANT_TO_CUSTOMER · Van · base 2000.00 · includes 0 km · distance 7.00 (PER_KM) · night 1000.00',
  ],
  [
    { distance_pricing: 'NONE', night_charge: '0.00', vehicle_type: 'HANDCART' },
    'kampala · MERCHANT_TO_CUSTOMER · HANDCART · base 2000.00',
  ],
  [
    {
      city_id: null,
      country_id: 'uganda',
      leg_kind: 'DELIVERY_COMMISSION',
      vehicle_type: null,
      value_percentage: '12.50',
    },
    'uganda · DELIVERY_COMMISSION · 12.5%',
  ],
])('a rate with %p reads "%s"', (fields, words) => {
  expect(rateWords({ ...RATE, ...fields })).toBe(words);
});

test('roles are named with their area', () => {
  const roles = [
    { role: 'NATIONAL_DELIVERY_OPERATIONS_MANAGER', countryId: 'uganda' },
    { role: 'CITY_DELIVERY_OPERATIONS_MANAGER', cityId: 'jinja' },
  ];
  expect(rolesWords(roles)).toBe('Your role: National manager (uganda), City manager (jinja)');
});
