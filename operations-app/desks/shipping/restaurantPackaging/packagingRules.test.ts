import type { PackagingProfile } from '../../../api/shipping/restaurantPackaging';
import {
  capacityPreview,
  draftOf,
  originWords,
  type PackagingDraft,
  packagingDraftError,
  packagingPayload,
  packedWords,
  profileSignature,
} from './packagingRules';

const ESTIMATE = {
  label: 'Meal box',
  weightKg: 2,
  lengthCm: 30,
  widthCm: 20,
  heightCm: 10,
  uncertaintyPct: 20,
};
const DRAFT = { ...draftOf(ESTIMATE), reason: ' Measured ' };
const TOO_HEAVY = 'Packed weight (kg): enter a number from 0.01 to 100.';
const NO_LENGTH = 'Length (cm): enter a number from 0.01 to 300.';
const UNCERTAIN = 'Capacity uncertainty (%): enter a whole number from 0 to 500.';
const NO_REASON = 'Give a reason of 5 to 500 characters.';

test.each<[Partial<PackagingDraft>, string | null]>([
  [{}, null],
  [{ weightKg: '100' }, null],
  [{ weightKg: '007' }, null],
  [{ weightKg: '100.01' }, TOO_HEAVY],
  [{ weightKg: '1.234' }, TOO_HEAVY],
  [{ weightKg: '1.', lengthCm: '0' }, TOO_HEAVY],
  [{ weightKg: '.5' }, TOO_HEAVY],
  [{ weightKg: '1e1' }, TOO_HEAVY],
  [{ weightKg: '' }, TOO_HEAVY],
  [{ lengthCm: '0' }, NO_LENGTH],
  [{ lengthCm: ' 0.01 ' }, null],
  [{ uncertaintyPct: '0' }, null],
  [{ uncertaintyPct: '12.5' }, UNCERTAIN],
  [{ uncertaintyPct: '501' }, UNCERTAIN],
  [{ reason: '  four  ' }, NO_REASON],
  [{ reason: 'x'.repeat(501) }, NO_REASON],
  [{ evidence: 'x'.repeat(1001) }, 'Evidence must be at most 1,000 characters.'],
])('a draft with %j: %s', (changes, error) =>
  expect(packagingDraftError({ ...DRAFT, ...changes })).toBe(error),
);

test('blank texts are left out, and a draft with an error is never sent', () => {
  const values = { weightKg: 2, lengthCm: 30, widthCm: 20, heightCm: 10, uncertaintyPct: 20 };
  expect(packagingPayload(DRAFT, ' ')).toEqual({ ...values, reason: 'Measured' });
  expect(packagingPayload({ ...DRAFT, evidence: ' Photos ' }, ' gulu ')).toEqual({
    cityId: 'gulu',
    ...values,
    reason: 'Measured',
    evidence: 'Photos',
  });
  expect(() => packagingPayload({ ...DRAFT, weightKg: '0' }, '')).toThrow(TOO_HEAVY);
});

test('an uncertain estimate needs more room', () => {
  expect(packedWords(capacityPreview(ESTIMATE))).toBe('2.4 kg | 33 x 22 x 11 cm');
  expect(packedWords({ ...ESTIMATE, weightKg: 0.333, lengthCm: 1.5 })).toBe(
    '0.33 kg | 1.5 x 20 x 10 cm',
  );
});

test('a profile counts as another one once its version or its values have changed', () => {
  const profile: PackagingProfile = {
    key: 'meal-box',
    source: 'INHERITED',
    row: { target_id: 'restaurants', version: 2, measurement_id: 'm-2', reason: 'Weighed' },
    effective: ESTIMATE,
    defaults: ESTIMATE,
  };
  expect(originWords(profile)).toBe(
    'Inherited approved estimate | restaurants v2 | uncertainty 20%',
  );
  expect(originWords({ ...profile, source: 'BUILT_IN', row: null })).toBe(
    'Built-in ORVEL estimate | uncertainty 20%',
  );
  const before = profileSignature(profile);
  expect(profileSignature({ ...profile, defaults: { ...ESTIMATE, weightKg: 9 } })).toBe(before);
  for (const changed of [
    { source: 'CATEGORY' as const },
    { row: null },
    { effective: { ...ESTIMATE, uncertaintyPct: 21 } },
  ]) {
    expect(profileSignature({ ...profile, ...changed })).not.toBe(before);
  }
});
