import type { MeasurementAlert, PlatformMeasurement } from '../../../api/pricing/measurements';
import { alertWords, usedNowWords, versionWords } from './measurementWords';

const ALERT: MeasurementAlert = {
  alert_id: 'a',
  status: 'OPEN',
  kind: 'MISSING_PACKED_SIZE',
  product_id: 'p-1',
  product_name: 'Sandals',
  category_id: 'shoes',
  missing_fields: ['weight', 'dimensions'],
  affected_listings: 3,
  affected_orders: 0,
  city_id: 'kampala',
  assigned_to: 'w-1',
};
const UNNAMED = { ...ALERT, product_name: null, city_id: null, assigned_to: null };

test.each<[string, MeasurementAlert]>([
  [
    'missing packed size · Sandals · missing weight, dimensions · 3 listings · 0 orders · kampala · with w-1',
    ALERT,
  ],
  [
    'missing packed size · p-1 · missing - · 3 listings · 0 orders',
    { ...UNNAMED, missing_fields: [] },
  ],
  [
    'missing packed size · shoes · missing weight, dimensions · 3 listings · 0 orders',
    { ...UNNAMED, product_id: null },
  ],
])('%s', (words, alert) => expect(alertWords(alert)).toBe(words));

test('what is used now has the same decimals for whole numbers', () => {
  const used = { weightSource: 'PRODUCT', dimensionsSource: 'CATEGORY' };
  const now =
    'Now used for listings without their own values: weight from product, size from category';
  expect(usedNowWords({ ...used, actualKg: 2, volumetricKg: 3, volumeL: 15 })).toBe(
    `${now} · actual 2 kg · volumetric 3.00 kg · 15.0 L`,
  );
  expect(usedNowWords({ ...used, actualKg: null, volumetricKg: null, volumeL: null })).toBe(
    `${now} · actual - kg · volumetric - kg · - L`,
  );
});

test('a replaced version says so', () => {
  const value: PlatformMeasurement = {
    measurement_id: 'm',
    scope: 'PRODUCT',
    version: 2,
    superseded_at: '2025-01-01T00:00:00Z',
    weight_kg: 0.8,
    length_cm: 30,
    width_cm: null,
    height_cm: 0,
    reason: 'Weighed',
    set_by_operator_id: 'w-1',
  };
  expect(versionWords(value)).toBe('PRODUCT v2 (replaced): 0.8 kg · 30×-×0 cm · Weighed · by w-1');
});
