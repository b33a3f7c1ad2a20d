import type { CategoryMeasurement } from '../../../api/shipping/categoryMeasurements';
import { keyFault, originWords, sizeWords } from './profileRules';

const VALUE: CategoryMeasurement = {
  measurement_id: 'm',
  profile_key: 'size:small',
  label: null,
  weight_kg: 1,
  length_cm: null,
  width_cm: 20,
  height_cm: 10,
  isEstimate: true,
  source_type: 'AVERAGE',
  confidence: null,
  uncertainty_pct: null,
  version: 2,
  archetype: 'box',
  variability: null,
  selector: null,
  assumptions: null,
};
const BY_SCREEN = { attribute: ['screen', 'size'], min: null, max: 5.5, equals: null, unit: null };

test('a value says what it is for, how large, and how far to trust it', () => {
  expect(sizeWords(VALUE)).toBe('Profile: size:small · 1 kg · ? × 20 × 10 cm');
  expect(sizeWords({ ...VALUE, profile_key: null })).toBe('Category-wide · 1 kg · ? × 20 × 10 cm');
  expect(originWords({ ...VALUE, selector: BY_SCREEN })).toBe(
    'Estimate (AVERAGE, LOW confidence, ±100% for vehicle checks) · v2 · box · when screen/size …-5.5',
  );
  expect(
    originWords({ ...VALUE, isEstimate: false, selector: { ...BY_SCREEN, equals: ['S', 'M'] } }),
  ).toBe('Approved by Operations · v2 · box · when screen/size is S, M');
});

test.each<[string, string | null, string | undefined]>([
  ['size:new', null, undefined],
  ['size:small', 'size:small', undefined],
  [' size:small ', null, 'Another profile has this key.'],
  [' ', 'size:small', 'Enter a key.'],
  [' restaurant-packaging:x', null, 'Restaurant packaging has an editor of its own.'],
])('the key "%s" of a profile opened as %s', (typed, edited, fault) =>
  expect(keyFault(typed, edited, [VALUE])).toBe(fault),
);
