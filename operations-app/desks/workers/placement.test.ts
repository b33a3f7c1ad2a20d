import type { PlacementLevel } from '../../api/workers/workforce';
import type { WorkforceProfile } from '../../api/workforceProfile';
import { grantableModules, placementLevel } from './placement';
import { validWorkerPlacement, workerMatches } from './workerRules';

const manager: WorkforceProfile = {
  operatorId: 'manager',
  status: 'ACTIVE',
  title: 'CITY_MANAGER',
  modules: ['ORDERS', 'POLICIES', 'WORKERS'],
  canAdministerWorkers: true,
};
const officer: WorkforceProfile = { ...manager, title: 'SUPPORT_OFFICER' };
const admin: WorkforceProfile = { ...manager, title: null, modules: [], admin: true };

const EXTRA = ['CHAT', 'WARD_DESK', 'CUSTOMER_GROWTH', 'BUSINESS_DEVELOPMENT_PARTNER'];

test.each([
  [manager, 'CITY', 'SUPPORT_OFFICER', ['ORDERS', ...EXTRA]],
  [manager, 'COUNTRY', 'SUPPORT_OFFICER', ['ORDERS', 'POLICIES', ...EXTRA]],
  [manager, 'CITY', 'CITY_MANAGER', ['ORDERS', 'WORKERS', ...EXTRA]],
  [manager, 'WARD', 'WARD_MANAGER', ['WARD_DESK']],
  [officer, 'WARD', 'WARD_MANAGER', []],
  [officer, 'CITY', null, ['ORDERS']],
] as const)('what somebody may give, case %#', (me, level, title, modules) => {
  expect(grantableModules(me, level, title)).toEqual(modules);
});

test('only an administrator lets somebody without a leading title administer workers', () => {
  expect(grantableModules(admin, 'PLATFORM', 'RISK_OFFICER')).toContain('WORKERS');
  expect(grantableModules(admin, 'COUNTRY', 'RISK_OFFICER')).not.toContain('WORKERS');
});

test('a post is complete with the place of its own level', () => {
  const valid = (title: string, level: PlacementLevel, ...ids: [string, string, string]) =>
    validWorkerPlacement(title, level, ...ids);
  expect(valid('', 'PLATFORM', '', '', '')).toBe(false);
  expect(valid('CEO', 'PLATFORM', '', '', '')).toBe(true);
  expect(valid('RISK_OFFICER', 'COUNTRY', 'kampala', '', '')).toBe(false);
  expect(valid('RISK_OFFICER', 'CITY', 'kampala', '', '')).toBe(true);
  expect(valid('WARD_MANAGER', 'WARD', 'kampala', '', '')).toBe(false);
  expect(placementLevel('WARD_MANAGER', 'COUNTRY')).toBe('WARD');
  expect(placementLevel('RISK_OFFICER', 'COUNTRY')).toBe('COUNTRY');
});

test('the search knows names, titles and places, not the labels of titles', () => {
  const worker = {
    name: 'Ronald Tumusiime',
    title: 'CUSTOMER_GROWTH_OFFICER',
    status: 'ACTIVE',
    cityName: 'Mbarara',
  } as const;
  const found = (text: string, status = 'all') => workerMatches(worker, text, status);
  expect([found(''), found(' ronald '), found('customer growth officer'), found('MBA')]).toEqual(
    Array(4).fill(true),
  );
  expect(found('city customer growth')).toBe(false);
  expect(found('ronald', 'REMOVED')).toBe(false);
});
