import type { WorkforceProfile } from '../../api/workforceProfile';
import { placementOf } from './layoutRules';

const worker: WorkforceProfile = {
  operatorId: 'op-1',
  status: 'ACTIVE',
  scope: { level: 'CITY', cityName: 'Kampala' },
  modules: ['COMMAND_CENTER', 'ORDERS'],
};

test.each([
  ['Home', 'Home', 'Home', undefined],
  ['OrderDetail', 'TradeHome', 'Order Desk', undefined],
  ['Orders', 'TradeHome', 'All orders', 2],
  ['Dashboard', 'ManageHome', 'Dashboard', 5],
  ['MyWork', 'TasksHome', 'My work', undefined],
  ['MoneyHome', 'MoneyHome', 'Money', undefined],
  ['PasswordSecurity', 'PasswordSecurity', 'Operations', undefined],
  [undefined, undefined, 'Operations', undefined],
])('%s marks %s, is called "%s" and offers %s views', (route, activeKey, title, views) => {
  const placement = placementOf(route, worker);
  expect(placement).toMatchObject({ activeKey, title });
  expect(placement.tabs?.views.length).toBe(views);
  if (placement.tabs) expect(placement.tabs.current).toBe(route);
});
