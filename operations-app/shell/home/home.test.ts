import type { MyWorkItem } from '../../api/myWork';
import type { WorkforceProfile } from '../../api/workforceProfile';
import { homeArea } from './homeEntry';
import { nextHomeTask } from './homeTasks';
import { roleShortcuts } from './roleShortcuts';
import { specialistActions } from './specialists';
import { approvalWorkAreas, taskWorkAreas } from './workAreas';

const profile = (changes: Partial<WorkforceProfile> = {}): WorkforceProfile => ({
  operatorId: 'op-1',
  status: 'ACTIVE',
  scope: { level: 'CITY', cityName: 'Kampala' },
  modules: [],
  ...changes,
});
const labels = (items: { label: string }[]) => items.map((item) => item.label);

test('shortcuts follow the title, at most four', () => {
  const manager = profile({
    title: 'CITY_MANAGER',
    modules: ['COMMAND_CENTER', 'WARD_DESK', 'WORKERS'],
    cityPricing: { cityId: 'kla', cityName: 'Kampala' },
  });
  expect(labels(roleShortcuts(manager))).toEqual([
    'Problems to fix',
    'Watch business activity',
    'My wards',
    'Manage workers',
  ]);
  expect(labels(roleShortcuts(profile({ modules: ['ORDERS'] })))).toEqual([
    'Help orders move',
    'Find orders',
    'All orders',
    'Wholesale',
  ]);
});

test('a worker who is not active has no work of any kind', () => {
  const away = profile({ status: 'SUSPENDED', modules: ['ORDERS', 'DISPUTES'] });
  expect([roleShortcuts(away), taskWorkAreas(away), approvalWorkAreas(away)]).toEqual([[], [], []]);
  expect(nextHomeTask([supportCase()], away)).toBeUndefined();
});

const supportCase = (changes: Partial<MyWorkItem> = {}): MyWorkItem => ({
  desk: 'SUPPORT',
  id: 'case-1',
  due_at: '2026-01-01T10:00:00Z',
  link: { screen: 'SupportCaseDetail', params: { caseId: 'case-1' } },
  ...changes,
});

test('the next task is the first whose link says exactly what its desk opens', () => {
  const worker = profile({ modules: ['SUPPORT'], recruitment: { assigned: true } });
  const now = Date.parse('2026-01-01T10:00:00Z');
  const unusable: MyWorkItem[] = [
    supportCase({ desk: 'FULFILMENT' }),
    supportCase({ desk: 'toString' }),
    supportCase({ link: undefined }),
    supportCase({ link: { screen: 'SupportQueue', params: { caseId: 'case-1' } } }),
    supportCase({ link: { screen: 'SupportCaseDetail', params: { caseId: 'CASE-1' } } }),
    { desk: 'RECRUITMENT', id: 'a', link: { screen: 'Recruitment', params: { id: 'a' } } },
  ];
  expect(nextHomeTask(unusable, worker, now)).toBeUndefined();
  expect(nextHomeTask([...unusable, supportCase()], worker, now)).toEqual({
    screen: 'SupportCaseDetail',
    params: { caseId: 'case-1' },
    label: 'Help a customer',
    overdue: true,
  });
  expect(nextHomeTask([supportCase({ due_at: 'soon' })], worker, now)?.overdue).toBe(false);
  const application = {
    desk: 'RECRUITMENT',
    id: 'a',
    link: { screen: 'Recruitment', params: { id: 'a', tab: 'applications' } },
  };
  expect(nextHomeTask([application], worker, now)?.params).toEqual({
    id: 'a',
    tab: 'applications',
  });
});

test.each([
  [null, 'Work area not set'],
  [{ level: 'PLATFORM' }, 'All countries'],
  [{ level: 'COUNTRY' }, 'Assigned country'],
  [
    { level: 'CITY', wardOnly: true, wards: [{ name: 'Nakawa' }, { name: 'Bugolobi' }] },
    'Nakawa, Bugolobi',
  ],
  [{ level: 'CITY', wardOnly: true, wards: [] }, 'Assigned wards'],
  [{ level: 'CITY' }, 'Assigned city'],
] as const)('the work area %j reads "%s"', (scope, area) => {
  expect(homeArea(profile({ scope: scope as WorkforceProfile['scope'] }))).toBe(area);
});

test('specialist areas keep only what the worker may open', () => {
  const areas = specialistActions(
    (route) => route === 'OrderDesk' || route === 'Applications',
    false,
  );
  expect(areas.map((area) => [area.key, labels([...area.actions])])).toEqual([
    ['EATS', ['Food orders']],
  ]);
});
