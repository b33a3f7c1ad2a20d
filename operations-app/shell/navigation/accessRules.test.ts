import type { WorkforceProfile } from '../../api/workforceProfile';
import { deskFamily, inSidebar, navAllowed, visibleWorkspaces, workspaceFor } from './accessRules';
import { allNavItems, navItemFor } from './navGroups';

const profile = (changes: Partial<WorkforceProfile> = {}): WorkforceProfile => ({
  operatorId: 'op-1',
  status: 'ACTIVE',
  scope: { level: 'CITY', cityName: 'Kampala' },
  modules: [],
  ...changes,
});
const open = (who: WorkforceProfile | undefined) =>
  allNavItems()
    .filter((item) => navAllowed(item, who))
    .map((item) => item.to);
const may = (route: string, who: WorkforceProfile) => open(who).some((name) => name === route);

const FOR_EVERYBODY = allNavItems()
  .filter((item) => !item.module && !item.right)
  .map((item) => item.to);

test('without a profile only what every worker may open is open', () => {
  expect(open(undefined)).toEqual(FOR_EVERYBODY);
  expect(visibleWorkspaces(undefined).map((group) => group.title)).toEqual([
    'Tasks',
    'Chats',
    'My account',
  ]);
});

test('one module opens its desks and those of its alternatives', () => {
  const opened = open(profile({ modules: ['DELIVERY_PARTNERS'] }));
  expect(opened.filter((route) => !FOR_EVERYBODY.includes(route))).toEqual([
    'Applications',
    'Leads',
    'Wholesale',
    'Intercity',
    'WardRoutes',
    'StationDelivery',
    'Accounts',
    'Partners',
    'RiderIdentity',
    'PartnerChats',
  ]);
});

test('without a work area modules, treasury and payroll stay closed, other rights count', () => {
  const worker = profile({
    scope: null,
    modules: ['ORDERS'],
    treasury: {},
    payroll: {},
    cityPricing: { cityId: 'c', cityName: 'Kampala' },
    recruitment: { permissions: ['VIEW'] },
  });
  expect(open(worker).filter((route) => !FOR_EVERYBODY.includes(route))).toEqual([
    'Recruitment',
    'CityPricing',
  ]);
});

test('rights open their desk by what they say, not by being there', () => {
  expect(may('Recruitment', profile({ recruitment: { permissions: [] } }))).toBe(false);
  expect(may('Recruitment', profile({ recruitment: { assigned: true } }))).toBe(true);
  expect(may('Treasury', profile({ treasury: null, modules: ['FINANCE'] }))).toBe(false);
  expect(may('Treasury', profile({ treasury: { role: 'view' } }))).toBe(true);
});

test('a screen switched off is closed; customer accounts must be switched on', () => {
  const risk = profile({ modules: ['RISK'] });
  expect(may('CustomerAccounts', risk)).toBe(false);
  expect(may('CustomerAccounts', { ...risk, screens: { CustomerAccounts: true } })).toBe(true);

  const orders = profile({ modules: ['ORDERS'], screens: { OrderDesk: false } });
  const allOrders = navItemFor('Orders');
  expect(deskFamily('Orders', orders)).toEqual({
    root: navItemFor('OrderDesk'),
    views: [allOrders],
  });
  expect(allOrders && inSidebar(allOrders, orders)).toBe(true);
});

test('a desk gathers its views; a detail screen belongs to no workspace', () => {
  const family = deskFamily('Dashboard', profile({ modules: ['COMMAND_CENTER'] }));
  expect(family?.views.map((view) => view.label)).toEqual([
    'Command Center',
    'Needs Attention',
    'Dashboard',
    'Overview',
    'Weekly scorecard',
  ]);
  expect(workspaceFor('OrderDesk')?.title).toBe('Trade');
  expect(workspaceFor('OrderDetail')).toBeUndefined();
});
