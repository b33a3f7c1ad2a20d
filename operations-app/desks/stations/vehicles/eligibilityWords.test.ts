import { changeLine, classLine, legLabel, legLine } from './eligibilityWords';

const van = { vehicleClass: 'VAN', enabled: true, offerDelayMinutes: 0, scope: 'NATIONAL' };

test.each([
  [van, '', 'Van: on'],
  [van, 'kampala', 'Van: on (national)'],
  [{ ...van, scope: 'CITY', offerDelayMinutes: 5 }, 'kampala', 'Van: on, waits 5 min'],
  [{ ...van, enabled: false, offerDelayMinutes: 5 }, '', 'Van: off'],
  [{ ...van, enabled: null, offerDelayMinutes: null, scope: null }, 'kampala', 'Van: not set'],
])('a vehicle class: %#', (one, cityId, line) => {
  expect(classLine(one, cityId)).toBe(line);
});

test.each([
  [null, true, 'No restriction set: the delivery rules for this leg apply.'],
  [['VAN', 'CARGO_BIKE'], true, 'Enabled: Van, cargo bike'],
  [[], true, 'No vehicle enabled: this delivery is not offered.'],
  [[], false, 'No vehicle enabled.'],
])('a leg with %p', (allowed, required, line) => {
  expect(legLine({ allowed, required })).toBe(line);
});

test('a change says where it held and whether it ended; an unknown leg keeps its code', () => {
  const change = {
    policy_id: 'policy-1',
    effective_from: '2025-03-03T10:15:30.500Z',
    effective_to: null,
    leg_kind: 'LINEHAUL',
    vehicle_class: 'BUS',
    enabled: true,
    city_id: null,
    reason: 'Coaches run',
  };
  expect(changeLine(change)).toBe(
    '2025-03-03 10:15 · Between cities · Bus on (national) · Coaches run',
  );
  expect(
    changeLine({
      ...change,
      effective_to: '2025-04-01T00:00:00Z',
      city_id: 'jinja',
      enabled: false,
    }),
  ).toBe('2025-03-03 10:15 · Between cities · Bus off · ended · Coaches run');
  expect(legLabel('BY_BOAT')).toBe('BY_BOAT');
});
