import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { setMapboxPublicToken } from '@vemora/ui';
import type { PersonId } from '../../../sandbox/src/data/people';
import { giveParcelTo, parcelIn } from '../../../sandbox/src/world/parcels';
import type { AppStackParams } from '../../desk-kit/appStackParams';
import { expectHeld } from '../../testing/colleague';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { gone, press, pressInDialog, see } from '../../testing/steps';
import { LiveMap } from './LiveMap';
import { boxToRead } from './mapBox';

const sandbox = installSandbox();
const MAP = '/operations/network/live-map';

const open = (params?: AppStackParams['LiveMap'], person: PersonId = 'fulfilment-officer') =>
  renderDesk(<LiveMap />, sandbox.signInAs(person), { route: 'LiveMap', params });

test('a link selects its order once; then the selection is the worker’s own', async () => {
  const { queries } = await open({ focusOrderId: 'order-00001002' });
  await see('Merchant: Kololo Pork Joint');
  screen.getByText(/^Delivery Partner: Allan Mukasa · Stale · 14 min ago$/);
  await press(/^Gloria Nantongo/);
  await see('Status: ACTIVE · online');
  await act(() => queries.refetchQueries());
  screen.getByText('Status: ACTIVE · online');
});

test('a link leads on from a delivery to its partner, as often as it is pressed', async () => {
  await open();
  await press(/^Order order-00001002/);
  await press('Select delivery partner');
  await see('Active deliveries: 1');
  await press(/^Order order-00001002/);
  await press('Select delivery partner');
  await see('Active deliveries: 1');
});

test('going back from delivery partners closes the selection, and stays on the map', async () => {
  const { goBack } = await open();
  for (const order of [/^Order order-00001002/, /^Order order-00001010/]) {
    await press(order);
    await press('Select delivery partner');
    await see(/^Active deliveries: /);
  }
  await goBack();
  expect(screen.queryByRole('button', { name: 'Close selection' })).toBeNull();
});

test('an order without a delivery on the map is said, until it has one', async () => {
  const { queries } = await open({ focusOrderId: 'order-00001005' });
  const words = 'That order has no delivery in progress on the map right now.';
  await see(words);
  parcelIn(sandbox.world, 'group-1005-1').parcel.state = 'OUT_FOR_DELIVERY';
  await act(() => queries.refetchQueries());
  await gone(words);
  expect(screen.queryByRole('button', { name: 'Close selection' })).toBeNull();
});

test('an order that a link asked for is followed on once its selection is closed', async () => {
  const { queries } = await open({ focusOrderId: 'order-00001002' });
  await press('Close selection');
  parcelIn(sandbox.world, 'group-1002-1').parcel.state = 'DELIVERED';
  await act(() => queries.refetchQueries());
  await see('That order has no delivery in progress on the map right now.');
});

test('a delivery partner is released, and the outcome outlives the action', async () => {
  await open({ focusOrderId: 'order-00001002' });
  await press('Release delivery partner and re-dispatch');
  await pressInDialog('Release delivery partner');
  await see('Delivery Partner released; the parcel is back in dispatch.');
  await gone('Release delivery partner and re-dispatch');
  screen.getByText(/^Status: AWAITING_RIDER_ASSIGNMENT/);
});

test('an open release never turns to another delivery partner', async () => {
  await open({ focusOrderId: 'order-00001002' });
  await press('Release delivery partner and re-dispatch');
  await see(/^Allan Mukasa is taken off this parcel/);
  await expectHeld(sandbox, {
    change: () =>
      giveParcelTo('rider-9', parcelIn(sandbox.world, 'group-1002-1'), {
        event: 'Reassigned',
        actor: 'Amina Nakato',
      }),
    send: () => pressInDialog('Release delivery partner'),
  });
  await see(/^Allan Mukasa is taken off this parcel/);
});

test('the filters count all delivery partners and narrow their list', async () => {
  await open();
  await press('Offline (2)');
  screen.getByText('Delivery Partners (2 of 9)');
  screen.getByRole('button', { name: /^Patrick Lule/ });
  expect(screen.queryByRole('button', { name: /^Gloria Nantongo/ })).toBeNull();
  screen.getByRole('button', { name: 'All delivery partners (9)' });
});

test('an address brings back the selection and the filter', async () => {
  const { opened } = await open({ partners: 'OFFLINE', kind: 'RIDER', id: 'agent-9' });
  await see('Status: ACTIVE · online');
  screen.getByText('Delivery Partners (2 of 9)');
  await press(/^Order order-00001002/);
  expect(opened().params).toMatchObject({ kind: 'DELIVERY', orderId: 'order-00001002' });
  await press('Close selection');
  expect(opened().params).toEqual({ partners: 'OFFLINE' });
});

test('a failed reading is said above what was read before', async () => {
  const { queries } = await open();
  await see(/^Deliveries in progress/);
  sandbox.switches.set({ fail: true }, MAP);
  act(() => void queries.refetchQueries());
  await see('Could not load the live map.');
  screen.getByText(/^Deliveries in progress/);
});

const box = (height: number, width: number) => ({ north: height, south: 0, east: width, west: 0 });
test.each([
  [true, box(0.5, 0.5), true],
  [true, box(0.8, 1.2), false],
  [true, undefined, false],
  [false, box(0.5, 0.5), false],
])('only shown: %p, with %j in sight, reads a part: %p', (onlyShown, shown, reads) => {
  expect(boxToRead(onlyShown, shown)).toEqual(reads ? shown : null);
});

describe('with a map', () => {
  beforeEach(() => setMapboxPublicToken('pk.test'));
  afterEach(() => setMapboxPublicToken(''));

  test('only what it shows is read, and it stays meanwhile; a link widens it again', async () => {
    await open();
    const map = await screen.findByTestId('explore-map');
    fireEvent(map, 'layout', { nativeEvent: { layout: { width: 600, height: 360 } } });
    await press(/^Order order-00001002/);
    const onlyShown = () => screen.getByRole('checkbox', { name: 'Only what the map shows' });
    fireEvent.press(onlyShown());
    for (let times = 0; times < 4; times += 1) await press('Zoom in');
    await waitFor(() => expect(screen.queryByText(/^Order order-00001004/)).toBeNull(), {
      timeout: 5000,
    });
    expect(screen.getByTestId('explore-map')).toBe(map);
    await see(/^Not on this part of the map\. As it was at/);
    screen.getByText('Merchant: Kololo Pork Joint');
    await press('Select delivery partner');
    expect(onlyShown()).not.toBeChecked();
    await waitFor(() => screen.getByText('Active deliveries: 1'), { timeout: 5000 });
  });
});
