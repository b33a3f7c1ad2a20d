import { measurementLine, rateLines } from './rateLines';

const NOTHING_SET = {
  b2c_city: null,
  b2c_global: null,
  b2b: null,
  c2c_personal_sale: null,
  commission_bands: [],
};

const valuesOf = (commission: object) =>
  rateLines({ ...NOTHING_SET, ...commission }).map(({ value }) => value);

test('rates say where they come from, or that there are none', () => {
  expect(valuesOf({})).toEqual([
    '—',
    'Not set (merchant classification rate applies)',
    'Not set',
    '—',
  ]);
  expect(
    valuesOf({
      b2c_city: { rate: 0.1234, source: 'FIXED_VERTICAL', vertical: 'MOTORS', scope: 'CITY' },
      b2c_global: { rate: '0.125', source: 'CATEGORY', category: 'Phones' },
      b2b: { rate: 0, effective_from: '2026-01-01T00:00:00Z' },
      c2c_personal_sale: 0.08,
      commission_bands: [{ category_id: 'b-1', name: 'Refurbished', b2c: null }],
    }),
  ).toEqual([
    '12.34% · fixed MOTORS',
    '12.5% · row on Phones',
    '0% · default from 2026-01-01',
    '8%',
    '—',
  ]);
});

test('a packed size names its profile and what is missing', () => {
  const size = { measurement_id: 'm-1', node: 'Paint', version: 2 };
  expect(measurementLine(size)).toEqual({
    label: 'Paint v2',
    value: '— kg · —×—×— cm · Operations',
  });
  expect(measurementLine({ ...size, profile_key: 'capacity:20', confidence: 'HIGH' })).toEqual({
    label: 'Paint (capacity:20) v2',
    value: '— kg · —×—×— cm · Operations · HIGH',
  });
});
