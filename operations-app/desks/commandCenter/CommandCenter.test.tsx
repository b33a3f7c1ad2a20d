import { act, fireEvent, screen } from '@testing-library/react-native';
import type { PersonId } from '../../../sandbox/src/data/people';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, gone, press, see, type } from '../../testing/steps';
import { CommandCenter } from './CommandCenter';

const sandbox = installSandbox();
const SEARCH = 'Order number, merchant or Delivery Partner';

const open = (person: PersonId = 'city-manager') =>
  renderDesk(<CommandCenter />, sandbox.signInAs(person), { route: 'CommandCenter' });

test('what needs attention leads to the order on the live map', async () => {
  const { opened } = await open();
  await see('City: Kampala');
  await see('No delivery partner accepted: Kisenyi Hardware');
  await press('View on map', 1);
  expect(opened()).toEqual({ name: 'LiveMap', params: { focusOrderId: 'order-00001004' } });
});

test('the totals show on request, and open the desks behind them', async () => {
  const { opened } = await open();
  await press('Show business totals');
  expect(screen.queryByText('Unreconciled payments')).toBeNull();
  await press('Awaiting dispatch: open');
  expect(opened()).toEqual({ name: 'Dispatch', params: { tab: 'UNASSIGNED' } });
});

test('a search finds partners, customers and orders', async () => {
  const { opened } = await open();
  await type(SEARCH, ' N ');
  expect(button('Search')).toBeDisabled();
  fireEvent(screen.getByLabelText(SEARCH), 'submitEditing');
  await type(SEARCH, ' Nantongo ');
  await press('Search');
  await see('Results for "Nantongo"');
  screen.getByText('Delivery partner');
  await type(SEARCH, 'nothing like it');
  await press('Search');
  await see('Nothing in your cities matches.');
  await type(SEARCH, 'VM-1004');
  await press('Search');
  fireEvent.press(await see('Order VM-1004'));
  expect(opened()).toEqual({ name: 'OrderDetail', params: { orderId: 'order-00001004' } });
});

test('an emptied field ends the search', async () => {
  await open();
  await type(SEARCH, 'Nantongo');
  await press('Search');
  await see('Results for "Nantongo"');
  await press('Clear search');
  await gone('Results for "Nantongo"');
});

test('a failed reading hides what was read, and leaves the search alone', async () => {
  const { queries } = await open();
  await see(/^No delivery partner accepted/);
  sandbox.switches.set({ fail: true }, '/operations/command-center');
  act(() => void queries.refetchQueries());
  await see("Couldn't load the Command Center");
  expect(screen.queryByText(/^No delivery partner accepted/)).toBeNull();
  await type(SEARCH, 'VM-1004');
  await press('Search');
  await see('Results for "VM-1004"');
  sandbox.switches.clear();
  await press('Try again');
  await see(/^No delivery partner accepted/);
});

test('the small map is read only while it shows', async () => {
  await open();
  await press('Show delivery map');
  await see(/^9 delivery partners · \d+ deliveries in progress · updated/);
  await press('Hide delivery map');
  await gone(/^9 delivery partners/);
});

test('a notice about the worker’s access stands on top', async () => {
  await open('access-notice');
  await see(/^Your job changed from Ward Manager to City Manager/);
});
