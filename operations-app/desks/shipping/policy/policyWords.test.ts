import type {
  EffectivePolicy,
  PolicyLevel,
  PolicyPathEntry,
  PolicyVersion,
} from '../../../api/shipping/shippingPolicy';
import { effectiveWords, globalWords, ignoredWords, pathWords, versionWords } from './policyWords';

const LEVEL: PolicyLevel = {
  version: 2,
  source: 'BASELINE',
  listing_mode: 'CONFIRM',
  handling_flags: ['FOOD', 'LIQUID'],
  active: true,
};
const BARE: PolicyLevel = { version: 1, listing_mode: null, handling_flags: [], active: false };
const SIZE = { weight_kg: 1.2, length_cm: 25, width_cm: null, height_cm: 0 };

test('the global policy', () => {
  expect(globalWords(LEVEL)).toBe('Global v2: CONFIRM · FOOD, LIQUID');
  expect(globalWords(BARE)).toBe('Global v1: inherit · no flags');
});

test.each<[string, Partial<PolicyPathEntry>]>([
  [
    'Food: v2 (Vemora baseline) CONFIRM · +FOOD, LIQUID · default 1.2 kg, 25×-×0 cm',
    { policy: LEVEL, measurementDefault: SIZE },
  ],
  ['Food: v1 (Operations) inherit (off) · default none', { policy: BARE }],
  ['Food: v1 (IMPORT) inherit (off) · default none', { policy: { ...BARE, source: 'IMPORT' } }],
  ['Food: no policy · default none', {}],
])('%s', (words, entry) =>
  expect(
    pathWords({ categoryId: 'f', name: 'Food', policy: null, measurementDefault: null, ...entry }),
  ).toBe(words),
);

test('what is in force names its defaults, and what was set in vain', () => {
  const policy: EffectivePolicy = {
    listingMode: 'AUTO',
    shippingClass: null,
    variability: null,
    requiredAttributes: [],
    defaultConfidence: null,
    handlingFlags: [],
    maxAutoWeightKg: 30,
    maxAutoLongestCm: null,
    trace: [
      { categoryId: null, version: 1, ignored: ['listingMode', 'maxAutoWeightKg'] },
      { categoryId: 'food', version: 3, ignored: [] },
    ],
  };
  expect(effectiveWords(policy)).toBe(
    'In force here: class Standard · variability not stated · merchant states nothing extra · confidence medium (default) · handling none · estimate limits 30 kg / - cm',
  );
  expect(ignoredWords(policy)).toEqual([
    'Not applied (would loosen an inherited rule): listingMode, maxAutoWeightKg at global v1',
  ]);
});

test('a version of the history', () => {
  const version: PolicyVersion = {
    ...LEVEL,
    policy_id: 'p',
    superseded_at: '2026-01-01T00:00:00Z',
    seed_version: '2026.1',
    variability: 'STANDARDIZED',
    required_attributes: ['size', 'model'],
    allow_relaxation: true,
    active: false,
    reason: 'First',
    set_by_operator_id: 'w-1',
  };
  expect(versionWords(version)).toBe(
    'v2 (replaced) [Vemora baseline 2026.1]: CONFIRM · STANDARDIZED · states size, model · FOOD, LIQUID · relaxes · off · First · by w-1',
  );
});
