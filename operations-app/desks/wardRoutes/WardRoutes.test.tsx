import { act, fireEvent, screen, waitFor, within } from '@testing-library/react-native';
import type { PersonId } from '../../../sandbox/src/data/people';
import {
  createWardRoute,
  listWardRoutes,
  setVehicleWardRoutes,
  setWardRouteWards,
} from '../../api/wardRoutes/wardRoutes';
import { STILL_SO } from '../../desk-kit/write/asSeen';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, choose, gone, nth, press, see, settle, type } from '../../testing/steps';
import { WardRoutes } from './WardRoutes';

const sandbox = installSandbox();
const ROUTES = '/operations/ward-routes';
const REASON = /^Reason \(recorded with/;

async function open(person: PersonId = 'ceo', reason = 'New road') {
  const desk = await renderDesk(<WardRoutes />, sandbox.signInAs(person), { route: 'WardRoutes' });
  await type(REASON, reason);
  return desk;
}
const openTab = (name: string) => settle(() => fireEvent.press(screen.getByRole('tab', { name })));

/** A route's card, with the buttons and fields that others have too. */
async function card(routeId: string) {
  const found = within(await screen.findByTestId(`ward-route-${routeId}`));
  const button = (name: string, place = 0) => nth(found.getAllByRole('button', { name }), place);
  return {
    ...found,
    button,
    press: (name: string, place?: number) => settle(() => fireEvent.press(button(name, place))),
  };
}

test('a route is added by an officer, and approved by a second worker', async () => {
  await open('delivery-officer', ' ab ');
  await see('Add an intracity route');
  await choose('City', 'Jinja');
  await choose('Add an area', 'Mpumudde');
  await choose('Add an area', 'Walukuba');
  await press('1. Mpumudde (remove)');
  await choose('Add an area', 'Mpumudde');
  await type(/^Route name/, ' Station loop ');
  expect(button('Add route')).toBeDisabled();
  await type(REASON, ' Many parcels ');
  await press('Add route');
  await see('Route sent for approval.');
  expect(sandbox.sentTo('POST', ROUTES)).toEqual([
    {
      cityId: 'jinja',
      name: 'Station loop',
      wardIds: ['jinja-walukuba', 'jinja-mpumudde'],
      reason: 'Many parcels',
    },
  ]);
  expect(screen.getByLabelText(/^Route name/)).toHaveDisplayValue('');
  const added = await card('ward-route-7');
  expect(added.getByText('Jinja · Wards in order: Walukuba, Mpumudde')).toBeOnTheScreen();
  expect(added.queryByRole('button', { name: 'Approve' })).toBeNull();
  screen.unmount();

  await open('country-ceo');
  const waiting = await card('ward-route-7');
  await waiting.press('Approve');
  await see('Decision recorded.');
  await waiting.findByText('Active');
  expect(waiting.queryByRole('button', { name: 'Approve' })).toBeNull();
});

test('a route whose answer was lost is not added twice', async () => {
  await open();
  await choose('City', 'Jinja');
  await choose('Add an area', 'Walukuba');
  await type(/^Route name/, 'Station loop');
  sandbox.answerOnce('POST', ROUTES, 504, {});
  await press('Add route');
  await see(/may have gone through/);
  await press('Add route');
  await see(/may have gone through, so nothing was sent/);
  expect(sandbox.sentTo('POST', ROUTES)).toHaveLength(1);
});

test('a request that is no longer the one on the screen is not decided', async () => {
  await open();
  const route = await card('ward-route-3');
  await setWardRouteWards(
    'ward-route-3',
    { name: 'Airport road', wardIds: ['entebbe-kitoro'], reason: 'A colleague' },
    STILL_SO,
  );
  await route.press('Approve');
  await see(/^This has changed meanwhile, so nothing was sent\./);
  expect(sandbox.sentTo('POST', `${ROUTES}/ward-route-3/decision`)).toEqual([]);
  await see('Kampala · Wards in order: Kitoro');
});

test('vehicles are registered, decided and removed', async () => {
  await open('city-manager');
  const route = await card('ward-route-1');
  expect(route.getByText('Tricycle UDT 556R · Emmanuel Ssali · Waiting for approval')).toBeTruthy();
  await route.press('Approve');
  await route.findByText('Tricycle UDT 556R · Emmanuel Ssali');

  expect(route.button('Register')).toBeDisabled();
  fireEvent.press(route.getByLabelText('Register a vehicle'));
  expect(screen.queryByRole('menuitem', { name: /Yusuf Kiggundu|Joel Waiswa/ })).toBeNull();
  // Entebbe and Kampala are one delivery city.
  fireEvent.press(screen.getByRole('menuitem', { name: 'Motorcycle UFA 645E · Isma Kasule' }));
  await route.press('Register');
  await see('Vehicle registered.');
  await route.findByText('Motorcycle UFA 645E · Isma Kasule');
  await route.press('Remove', -1);
  await see('Saved.');
  await gone('Motorcycle UFA 645E · Isma Kasule');
});

test('an edit goes on from what was sent for approval, unless a colleague was faster', async () => {
  await open('delivery-officer');
  const route = await card('ward-route-4');
  const wards = ['jinja-mpumudde', 'jinja-walukuba'];
  await route.press('Edit route');
  fireEvent.changeText(route.getByLabelText('Route name'), 'Lake road');
  await route.press('Move up', 1);
  await route.press('Save route');
  await see('Change sent for approval.');
  await route.findByText(
    'Waiting for approval: change to "Lake road" with wards Mpumudde, Walukuba',
  );

  await route.press('Edit route');
  expect(route.getByLabelText('Route name')).toHaveDisplayValue('Lake road');
  expect(route.getByText('1. Mpumudde')).toBeOnTheScreen();
  fireEvent.changeText(route.getByLabelText('Route name'), 'Mine');
  const theirs = { name: 'Theirs', wardIds: wards, reason: 'A colleague' };
  await setWardRouteWards('ward-route-4', theirs, STILL_SO);
  await route.press('Save route');
  await see(/^This has changed meanwhile/);
  expect(route.getByLabelText('Route name')).toHaveDisplayValue('Mine');
  expect(sandbox.sentTo('PUT', `${ROUTES}/ward-route-4/wards`)).toEqual([
    { name: 'Lake road', wardIds: wards, reason: 'New road' },
    theirs,
  ]);
  await route.press('Cancel');
  expect(route.queryByLabelText('Route name')).toBeNull();
});

test('a change of a waiting route is held when the route was approved meanwhile', async () => {
  const { queries } = await open('delivery-officer');
  await see('Add an intracity route');
  const wardIds = ['jinja-walukuba'];
  await createWardRoute({ cityId: 'jinja', name: 'Station loop', wardIds, reason: 'Many parcels' });
  const waiting = await listWardRoutes();
  await act(() => queries.refetchQueries({ queryKey: ['ward-routes'] }));
  const route = await card('ward-route-7');
  await route.press('Edit route');
  fireEvent.changeText(route.getByLabelText('Route name'), 'Lake loop');
  const routes = waiting.routes.map((one) => ({ ...one, status: 'ACTIVE' }));
  sandbox.answerOnce('GET', ROUTES, 200, { ...waiting, routes });
  await route.press('Save route');
  await see(/^This has changed meanwhile/);
  expect(sandbox.sentTo('PUT', `${ROUTES}/ward-route-7/wards`)).toEqual([]);
});

test('minutes are digits; none mean no wait, and no alert', async () => {
  await open('city-manager');
  await see('Kampala: when a delivery to PUDO is offered');
  const widen = nth(screen.getAllByLabelText(/^Minutes before nearby/), 0);
  const overdue = nth(screen.getAllByLabelText(/^Minutes after pickup/), 0);
  expect(overdue).toHaveDisplayValue('90');
  fireEvent.changeText(widen, '1o');
  fireEvent.changeText(overdue, '9 0');
  expect(button('Save times', 0)).toBeDisabled();
  expect(button('Save overdue time', 0)).toBeDisabled();
  fireEvent.changeText(widen, '');
  fireEvent.changeText(overdue, ' ');
  await press('Save times', 0);
  await see('Times saved.');
  await waitFor(() => expect(widen).toHaveDisplayValue('0'));
  await press('Save overdue time', 0);
  await see('Overdue time saved.');
  expect(sandbox.sentTo('PUT', `${ROUTES}/settings/kampala`)).toEqual([
    { widenAfterMinutes: 0, reason: 'New road' },
  ]);
  expect(sandbox.sentTo('PUT', `${ROUTES}/station-overdue/kampala`)).toEqual([
    { minutes: null, reason: 'New road' },
  ]);
});

test('minutes that were typed outlive a closed section', async () => {
  await open('city-manager');
  const title = 'Kampala: when a delivery to PUDO is offered';
  await see(title);
  const minutes = () => nth(screen.getAllByLabelText(/^Minutes before nearby/), 0);
  fireEvent.changeText(minutes(), '47');
  await press(title);
  await press(title);
  expect(minutes()).toHaveDisplayValue('47');
});

const VEHICLE = 'Vehicle or Delivery Partner';

test('a vehicle’s routes are set, and those that a colleague has set meanwhile stay', async () => {
  await open();
  await see('Entebbe Road');
  await openTab('Vehicles');
  await choose(VEHICLE, 'Allan Mukasa · Motorcycle UEX 731P');
  expect(button('Kisenyi - Nakasero: not on this route')).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: /^Walukuba/ })).toBeNull();
  await press('Entebbe Road: not on this route');
  await press("Save this vehicle's routes");
  await see('Vehicle routes saved.');
  await press('Ntinda - Kololo - Nakasero: not on this route');
  const path = '/operations/vehicles/vehicle-2/ward-routes';
  await setVehicleWardRoutes(
    'vehicle-2',
    { routeIds: ['ward-route-2'], reason: 'A colleague' },
    STILL_SO,
  );
  await press("Save this vehicle's routes");
  await see(/^This has changed meanwhile/);
  expect(sandbox.sentTo('PUT', path)).toHaveLength(2);
  await choose(VEHICLE, 'Joel Waiswa · Motorcycle UFC 318J');
  await choose(VEHICLE, 'Allan Mukasa · Motorcycle UEX 731P');
  expect(button('Kisenyi - Nakasero: on this route')).toBeOnTheScreen();
  expect(button('Entebbe Road: not on this route')).toBeOnTheScreen();
});

test('an officer puts a vehicle on routes, which waits for approval', async () => {
  await open('delivery-officer');
  await see('Walukuba - Mpumudde');
  await openTab('Vehicles');
  await choose(VEHICLE, 'Joel Waiswa · Motorcycle UFC 318J');
  await press('Walukuba - Mpumudde: on this route');
  await press("Save this vehicle's routes");
  await see('Saved. The changes wait for approval.');
  expect(button('Walukuba - Mpumudde: not on this route')).toBeOnTheScreen();
});

test('a delivery city is changed, and a new one leaves an empty form', async () => {
  await open();
  await see('Entebbe Road');
  await openTab('Delivery cities');
  await see('Kampala, Entebbe');
  await see('No cities');
  const CHOICE = 'Change a delivery city, or add a new one';
  const NAME = /^Name \(for example/;
  await choose(CHOICE, 'Busoga');
  await press('Jinja: not included');
  await press('Save delivery city');
  await see('Delivery city saved.');
  expect(screen.getByLabelText(NAME)).toHaveDisplayValue('Busoga');

  await choose(CHOICE, 'New delivery city');
  await type(NAME, ' Elgon ');
  await press('Mbale: not included');
  await press('Save delivery city');
  await see('Elgon');
  expect(screen.getByLabelText(NAME)).toHaveDisplayValue('');
  expect(button('Mbale: not included')).toBeOnTheScreen();
  expect(sandbox.sentTo('PUT', '/operations/delivery-cities')).toEqual([
    { groupId: 'delivery-city-2', name: 'Busoga', cityIds: ['jinja'], reason: 'New road' },
    { name: 'Elgon', cityIds: ['mbale'], reason: 'New road' },
  ]);
});

test('how a change ended is still told on the next tab', async () => {
  await open('delivery-officer');
  const route = await card('ward-route-4');
  sandbox.answerOnce('POST', `${ROUTES}/ward-route-4/status`, 409, { error: 'Not today.' });
  await route.press('Pause route');
  await openTab('Vehicles');
  await see('Not today.');
  await see('Walukuba - Mpumudde');
  await openTab('Routes');
  await (await card('ward-route-4')).press('Pause route');
  await see('Sent for approval.');
  await see('Waiting for approval: pause this route');
});

test('whoever may not change routes only sees them', async () => {
  await open('intercity-officer');
  await see('Intracity routes are created by the city Delivery Partner Officer.');
  expect(screen.queryByRole('button', { name: /^(Approve|Remove|Edit|Pause|Save)/ })).toBeNull();
  await openTab('Vehicles');
  await choose(VEHICLE, 'Yusuf Kiggundu · Motorcycle UFA 214K');
  expect(button('Ntinda - Kololo - Nakasero: on this route')).toBeDisabled();
  expect(screen.queryByRole('button', { name: /^Save/ })).toBeNull();
  await openTab('Delivery cities');
  await see(/^Delivery cities are set by the Country CEO/);
});

test('routes that cannot be read are not reported as none', async () => {
  const { queries } = await open();
  await see('Entebbe Road');
  await type(/^Route name/, 'Half typed');
  sandbox.switches.set({ fail: true }, ROUTES);
  await act(() => queries.refetchQueries({ queryKey: ['ward-routes'] }));
  await see("Couldn't load routes");
  expect(screen.getByLabelText(REASON)).toHaveDisplayValue('New road');
  sandbox.switches.set({}, ROUTES);
  await press('Try again');
  expect(await screen.findByLabelText(/^Route name/)).toHaveDisplayValue('Half typed');
});
