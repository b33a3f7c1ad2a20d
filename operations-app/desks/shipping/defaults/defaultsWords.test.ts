import type { DefaultsProposal, ShippingCoverage } from '../../../api/shipping/shippingDefaults';
import { coverageLines, gapWords, runWords } from './coverageWords';
import { batchOf, proposalWords } from './proposalRules';

const COVERAGE: ShippingCoverage = {
  seedVersion: '2026.1',
  totalCategoryRecords: 9,
  activeLeaves: 6,
  deliveryEligibleLeaves: 5,
  policyCoverage: {
    withEffectivePolicy: 7,
    ownPolicy: 3,
    inheritedPolicy: 4,
    unconfiguredFallingBackToMeasure: 2,
  },
  listingModes: { CONFIRM: 4 },
  measurementCoverage: {
    leavesWithDefaults: 4,
    evidenceBackedDefaults: 1,
    autoReady: 0,
    confirmReady: 1,
  },
  pendingApproval: 0,
  openPolicyRowsBySource: {},
  integrity: {
    invalidCategoryReferences: [],
    conflictingPolicies: [],
    invalidHandlingFlags: [],
    invalidHandlingRules: [],
  },
  needsEvidence: [],
};
const texts = (changes: Partial<ShippingCoverage>) =>
  coverageLines({ ...COVERAGE, ...changes }).map(({ text }) => text);
const named = (count: number) =>
  Array.from({ length: count }, (_, index) => ({ name: `c${index + 1}` }));

test('the coverage in lines', () => {
  expect(texts({})).toEqual([
    'Baseline 2026.1 · 9 catalogue records · 6 leaf categories · 5 delivery-eligible',
    'Policy: 7 with a policy (3 own, 4 inherited) · 2 unconfigured (merchant measures)',
    'Modes: Auto 0 · Confirm 4 · Measure 0 · Special review 0 · Not deliverable 0',
    'Measurements: 4 leaves with a weight and size default (1 with cited evidence) · Auto-ready 0 · Confirm-ready 1',
    'Waiting for approval: 0 · Rows by source: none',
  ]);
  expect(texts({ openPolicyRowsBySource: { BASELINE: 2, IMPORT: 1 } }).at(-1)).toBe(
    'Waiting for approval: 0 · Rows by source: Vemora baseline 2, IMPORT 1',
  );
});

test('categories without evidence are named up to twelve', () => {
  expect(texts({ needsEvidence: named(12) }).at(-1)).toMatch(/: c1, .*, c12$/);
  expect(texts({ needsEvidence: named(13) }).at(-1)).toMatch(/, c12 and 1 more$/);
});

test('what must be looked at is marked', () => {
  const integrity = { ...COVERAGE.integrity, invalidHandlingRules: ['r'] };
  expect(coverageLines({ ...COVERAGE, integrity }).at(-1)).toEqual({
    text: 'Check: 0 policies on retired categories, 0 with two open versions, 0 unknown flags, 1 invalid rules.',
    warns: true,
  });
});

const PROPOSAL: DefaultsProposal = {
  categoryId: 'shoes',
  name: 'Shoes',
  status: 'AUTO_ELIGIBLE',
  change: 'NEW',
  origin: 'RULE',
  listingMode: 'AUTO',
  variability: null,
  handlingFlags: [],
  requiredAttributes: ['size'],
  measurement: null,
  evidence: { citations: [], status: 'MISSING' },
  issues: ['One', 'Two'],
};

test('a proposal with and without a size', () => {
  expect(proposalWords(PROPOSAL)).toBe(
    'Shoes (new, rule): AUTO · states size · no size default (missing) · One; Two',
  );
  const measurement = { weightKg: 1, lengthCm: 30, widthCm: 20, heightCm: 10 };
  const evidence = { citations: ['12 listings', 'A maker'], status: 'FOUND' };
  expect(proposalWords({ ...PROPOSAL, measurement, evidence, issues: [] })).toBe(
    'Shoes (new, rule): AUTO · states size · 1 kg 30×20×10 cm (12 listings)',
  );
});

test('the batch leaves out what was struck out, was rejected or changes nothing', () => {
  const as = (categoryId: string, changes: Partial<DefaultsProposal> = {}) => ({
    ...PROPOSAL,
    categoryId,
    ...changes,
  });
  const all = [as('a'), as('b'), as('c', { status: 'REJECTED' }), as('d', { change: 'UNCHANGED' })];
  expect(batchOf(all, ['b'])).toEqual([all[0]]);
});

test('a gap and a run', () => {
  const gap = { categoryId: 'a', name: 'Hoes', missingWeight: true, missingSize: true };
  expect(gapWords(gap)).toBe('Hoes · missing weight and size');
  expect(
    runWords({
      run_id: 'r',
      started_at: '2026-02-03T04:05:06Z',
      kind: 'BATCH_IMPORT',
      status: 'COMPLETED',
      seed_version: null,
      actor: 'w-1',
      summary: null,
    }),
  ).toBe('2026-02-03 04:05 · batch import · completed · by w-1 · {}');
});
