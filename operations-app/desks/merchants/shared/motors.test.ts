import { decisionReady, motorRoleLabel, safeRoles, toggleRole } from './motors';

test('roles are the known ones, each once and in their order', () => {
  expect(safeRoles(['BROKER', 'DEALER', 'BROKER', 'PILOT'])).toEqual(['DEALER', 'BROKER']);
  for (const nothing of [null, undefined, 'DEALER', { 0: 'DEALER' }]) {
    expect(safeRoles(nothing)).toEqual([]);
  }
  expect(toggleRole(['BROKER'], 'DEALER')).toEqual(['DEALER', 'BROKER']);
  expect(toggleRole(['BROKER'], 'BROKER')).toEqual([]);
  expect(toggleRole(['PILOT', 'BROKER'], 'PILOT')).toEqual(['BROKER']);
  expect(motorRoleLabel('OWNER')).toBe('OWNER');
});

test.each<[boolean, Parameters<typeof decisionReady>]>([
  [true, ['x'.repeat(500), true, true, false]],
  [false, ['x'.repeat(501), true, true, false]],
  [true, [` \n${'x'.repeat(500)}\n`, true, true, false]],
  [false, [' \n ', true, true, false]],
  [false, ['Checked', false, true, false]],
  [false, ['Checked', true, false, false]],
  [false, ['Checked', true, true, true]],
  [false, ['Checked', true, true, false, true]],
  [true, ['Checked', true, true, false, true, ['DEALER']]],
])('a decision is ready: %s', (ready, given) => {
  expect(decisionReady(...given)).toBe(ready);
});
