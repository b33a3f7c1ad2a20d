import {
  HEALTH_CATEGORY_IDS,
  HEALTH_ROOT_IDS,
  healthApplication,
  healthProposal,
  knownHealthId,
  liveHealthIds,
  visibleSelection,
} from './healthCategories';

const HEALTH = 'pharmacy-health-wellness';
const ORAL_CARE = 'beauty-personal-care--oral-care';

test('the fixed list has every known category, with the id that was cut short', () => {
  expect(HEALTH_CATEGORY_IDS.size).toBe(74);
  expect(HEALTH_ROOT_IDS.every(knownHealthId)).toBe(true);
  expect(knownHealthId('medical-devices-bp-machines-thermometers--glucometers-and-test-s')).toBe(
    true,
  );
  for (const other of ['beauty-personal-care', 'workwear-and-uniforms', 'constructor', 7, null]) {
    expect([other, knownHealthId(other)]).toEqual([other, false]);
  }
});

test('a proposal counts by its category or its subcategory', () => {
  const beauty = { category_id: 'beauty-personal-care' };
  expect(healthProposal(beauty)).toBe(false);
  expect(healthProposal({ ...beauty, subcategory_id: ORAL_CARE })).toBe(true);
});

test.each<[wanted: boolean, data: Parameters<typeof healthApplication>[0]]>([
  [true, { activityCategoryIds: { RETAIL: ['fashion', HEALTH] } }],
  [true, { activityCategoryIds: { RETAIL: 'none', WHOLESALE: [HEALTH] } }],
  [false, { activityCategoryIds: { RETAIL: [`${HEALTH}--prescription-medicines`] } }],
  [false, { activityCategoryIds: { RESTAURANT: [HEALTH] } }],
  [false, { activityCategoryIds: [HEALTH] }],
  [false, { activityCategoryIds: null }],
  [false, {}],
  [false, undefined],
])('whether a business sells health goods: %s', (wanted, data) => {
  expect(healthApplication(data)).toBe(wanted);
});

test('the live tree counts from the four roots down, unless the way up is broken', () => {
  const ids = liveHealthIds([
    { id: 'beauty-personal-care', parent_id: null },
    { id: ORAL_CARE, parent_id: 'beauty-personal-care' },
    { id: 'oral-care--added-lately', parent_id: ORAL_CARE },
    { id: 'beauty-personal-care--feminine-care', parent_id: 'gone' },
    { id: HEALTH, parent_id: 'looping' },
    { id: 'looping', parent_id: HEALTH },
  ]);
  expect([...ids]).toEqual([ORAL_CARE, 'oral-care--added-lately']);
});

test('a selection keeps to what is shown, in its own order', () => {
  expect(visibleSelection(['a', 'b', 'c', 'a'], new Set(['c', 'a']))).toEqual(['a', 'c', 'a']);
});
