import type { OperationsModule } from '../../api/vocabulary';
import type { WorkScope } from '../../api/workforceProfile';
import {
  canReviewRelationship,
  matchesWholesale,
  validWholesaleHours,
  wholesaleAccess,
} from './wholesaleAccess';

const rights = (
  modules: OperationsModule[] | 'admin',
  level: WorkScope['level'],
  more: { wardOnly?: boolean; status?: string } = {},
) => {
  const access = wholesaleAccess({
    status: more.status ?? 'ACTIVE',
    admin: modules === 'admin',
    scope: { level, wardOnly: more.wardOnly },
    modules: modules === 'admin' ? undefined : modules,
  } as Parameters<typeof wholesaleAccess>[0]);
  return Object.entries(access).flatMap(([right, held]) => (held ? [right] : []));
};

test('an administrator may do everything that the area reaches', () => {
  expect(rights('admin', 'PLATFORM')).toHaveLength(19);
  const country = rights('admin', 'COUNTRY');
  expect(country).toHaveLength(17);
  expect(country).not.toContain('saveSettings');
  expect(rights('admin', 'CITY')).toHaveLength(13);
  expect(rights('admin', 'PLATFORM', { wardOnly: true })).toEqual([]);
  expect(rights('admin', 'PLATFORM', { status: 'SUSPENDED' })).toEqual([]);
  expect(Object.values(wholesaleAccess(undefined)).some(Boolean)).toBe(false);
});

test.each<[OperationsModule, WorkScope['level'], string[]]>([
  ['PUDO_PARTNERS', 'COUNTRY', ['health']],
  ['PUDO_PARTNERS', 'CITY', []],
  ['RISK', 'CITY', ['readiness', 'catalogue', 'decideRelationships']],
  ['DELIVERY_PARTNERS', 'CITY', ['vehicles', 'decideVehicles']],
  ['DISPATCH', 'CITY', ['orders', 'overdue', 'vehicles']],
  ['POLICIES', 'COUNTRY', ['commission', 'settings', 'health']],
  ['POLICIES', 'PLATFORM', ['commission', 'settings', 'saveSettings', 'health']],
])('%s in a %s may %j', (module, level, expected) => {
  expect(rights([module], level)).toEqual(expected);
});

test('a search looks at texts only', () => {
  expect(matchesWholesale('  HARD ', 'Kisenyi hardware')).toBe(true);
  expect(matchesWholesale('1', 1, null, undefined)).toBe(false);
  expect(matchesWholesale(' ', null)).toBe(true);
});

test.each([
  ['ACTIVE', false, true],
  ['SUSPENDED', true, true],
  ['SUSPENDED', false, false],
  ['ACTIVE', true, false],
  ['ENDED', false, false],
])('a relationship that is %s, by operations %s, can be reviewed: %s', (status, ours, expected) => {
  expect(canReviewRelationship(status, ours)).toBe(expected);
});

test('hours are blank or whole ones up to 60 days', () => {
  expect(['', '1', '1440', '0048'].filter((text) => !validWholesaleHours(text))).toEqual([]);
  expect(['0', '1441', '1.5', '-3', ' 48'].filter(validWholesaleHours)).toEqual([]);
});
