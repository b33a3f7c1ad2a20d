import { ApiError } from '../../../core/client';
import { reasonOptions } from './assignmentWords';
import { type Candidate, candidateLine, candidatesToOffer, distanceWords } from './candidateWords';
import { conflictsOf } from './conflictsOf';

const CANDIDATE: Candidate = {
  rider_id: 'rider-1',
  name: 'Yusuf Kiggundu',
  vehicle_type: 'MOTORCYCLE',
  road_distance_m: 1500,
  location_state: 'CURRENT',
  holds_pickups: 0,
  excluded_from_order: false,
};

test.each([
  [null, 'distance unknown'],
  [999, '999 m by road'],
  [1000, '1.0 km by road'],
  [1500, '1.5 km by road'],
])('%p metres: %s', (road_distance_m, words) => {
  expect(distanceWords({ ...CANDIDATE, road_distance_m })).toBe(words);
});

test('a line says what speaks against a candidate', () => {
  expect(candidateLine(CANDIDATE)).toBe('MOTORCYCLE · 1.5 km by road · GPS live');
  const doubtful = { ...CANDIDATE, holds_pickups: 2, excluded_from_order: true };
  expect(candidateLine(doubtful)).toMatch(/holds 2 pickup\(s\) · previously excluded from this/);
});

test('the delivery partner who has the delivery is never offered', () => {
  const other = { ...CANDIDATE, rider_id: 'rider-2' };
  const offered = candidatesToOffer({
    state: 'RIDER_ASSIGNED',
    state_entered_at: '2025-03-03T12:00:00Z',
    current_rider_id: 'rider-1',
    vehicle_load_groups: 1,
    suggested: [CANDIDATE, other],
    others: [CANDIDATE],
  });
  expect(offered).toEqual({ suggested: [other], others: [] });
});

test('the service may name the reasons, even new ones', () => {
  expect(reasonOptions(['OTHER', 'STORM'])).toEqual([
    { value: 'OTHER', label: 'Other (say why)' },
    { value: 'STORM', label: 'STORM' },
  ]);
  expect(reasonOptions()).toHaveLength(5);
});

test.each([
  [1, new ApiError(409, 'No', { conflicts: [{ code: 'BUSY', message: 'Busy' }] })],
  [0, new ApiError(409, 'No', { conflicts: 'BUSY' })],
  [0, new TypeError('Failed to fetch')],
])('%i conflicts in %s', (count, failure) => {
  expect(conflictsOf(failure)).toHaveLength(count);
});
