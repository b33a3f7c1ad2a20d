import type { SecondPickupRule } from '../../../api/dispatch/dispatch';
import { pickupRuleChange, pickupRuleHistory } from './pickupRuleChange';

const distances = { firstPickupRadiusM: 150, routeCorridorM: 50 };
const RULE: SecondPickupRule = {
  rule: distances,
  defaults: distances,
  maxMeters: 5000,
  history: [],
};

test.each([
  [true, '151', '50', 'Heavy traffic'],
  [true, '5000', '1', ' five5 '],
  [false, '0150', '50', 'Heavy traffic'],
  [false, '0', '50', 'Heavy traffic'],
  [false, '5001', '50', 'Heavy traffic'],
  [false, '12.5', '50', 'Heavy traffic'],
  [false, '-5', '50', 'Heavy traffic'],
  [false, '', '50', 'Heavy traffic'],
  [false, '151', '50', '  four  '],
])('may be saved: %s, with %s, %s and "%s"', (allowed, radius, corridor, reason) => {
  const change = pickupRuleChange({ radius, corridor, reason }, RULE);
  expect(change !== undefined).toBe(allowed);
});

test('what is sent is a number and a trimmed reason', () => {
  const typed = { radius: '0200', corridor: '50', reason: ' Heavy traffic ' };
  expect(pickupRuleChange(typed, RULE)).toEqual({
    firstPickupRadiusM: 200,
    routeCorridorM: 50,
    reason: 'Heavy traffic',
  });
  expect(pickupRuleHistory(RULE)).toEqual([
    'Never changed: 150 m from the first pickup, 50 m from the route.',
  ]);
});
