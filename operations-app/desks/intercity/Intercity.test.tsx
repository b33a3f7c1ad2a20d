import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { heldAnswer } from '../../../packages/ui/src/testing/heldAnswer';
import type { PersonId } from '../../../sandbox/src/data/people';
import { reassignIntercityParcel } from '../../api/intercity/intercityRoutes';
import { saveItemClass } from '../../api/intercity/itemClasses';
import { STILL_SO } from '../../desk-kit/write/asSeen';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, choose, press, see, settle, type } from '../../testing/steps';
import { Intercity } from './Intercity';

const sandbox = installSandbox();
const ROUTES = '/operations/intercity/routes';
const CLASSES = '/operations/item-classes';
const REASON = 'Reason (recorded)';
const ROUTES_REASON = 'Reason (recorded with every change on this screen)';

async function open(tab: string, person: PersonId = 'ceo') {
  const desk = await renderDesk(<Intercity />, sandbox.signInAs(person), { route: 'Intercity' });
  await settle(() => fireEvent.press(screen.getByRole('tab', { name: tab })));
  return desk;
}

test('a route is added and paused, each with its reason', async () => {
  await open('Routes', 'intercity-officer');
  await see('Kampala to Jinja');
  await choose('From', 'Gulu');
  await choose('To', 'Gulu');
  await type(ROUTES_REASON, ' New depot ');
  expect(button('Add route')).toBeDisabled();
  await choose('To', 'Kampala');
  await press('Add route');
  await see('Route added.');
  await see('Gulu to Kampala');
  expect(sandbox.sentTo('POST', ROUTES)).toEqual([
    { originCityId: 'gulu', destinationCityId: 'kampala', reason: 'New depot' },
  ]);

  expect(button('Pause route', 0)).toBeDisabled();
  await type(ROUTES_REASON, 'Flooded road');
  await press('Pause route', 0);
  await see('Route updated.');
  expect(sandbox.sentTo('POST', `${ROUTES}/route-1/status`)).toEqual([
    { status: 'PAUSED', reason: 'Flooded road' },
  ]);
});

test('whoever works in a city sees routes, and changes none', async () => {
  await open('Routes', 'delivery-officer');
  await see(/^Routes are created and paused by a national/);
  expect(screen.queryByRole('button', { name: /route$/ })).toBeNull();
  expect(
    screen.getByText('PUDOs: Jinja Bus Park Depot (sends), Old Taxi Park Depot (receives)'),
  ).toBeOnTheScreen();
});

test('a parcel is opened to its route again', async () => {
  await open('Parcels', 'intercity-officer');
  await see('Delivery Partner: Gloria Nantongo (accepted it)');
  await press('Reassign', 2);
  fireEvent.press(screen.getByLabelText('Give it to'));
  expect(screen.queryByRole('menuitem', { name: 'Gloria Nantongo' })).toBeNull();
  fireEvent.press(screen.getByRole('menuitem', { name: /^Nobody/ }));
  await type(REASON, 'Her van broke down');
  await press('Reassign', 2);
  await see('Parcel reassigned.');
  expect(sandbox.sentTo('POST', '/operations/intercity/parcels/booking-3/reassign')).toEqual([
    { riderId: null, reason: 'Her van broke down' },
  ]);
  expect(screen.queryByLabelText(REASON)).toBeNull();
});

test('the answer for one parcel leaves alone what was begun for the next one', async () => {
  const { answer, give } = heldAnswer<object>();
  sandbox.answer('POST', '/operations/intercity/parcels/booking-3/reassign', 200, answer);
  await open('Parcels', 'intercity-officer');
  await press('Reassign', 2);
  await type(REASON, 'Her van broke down');
  await press('Reassign', 2);
  await press('Reassign', 0);
  await type(REASON, 'Nobody took it');
  await settle(() => give({}));
  await see('Parcel reassigned.');
  expect(screen.getByLabelText(REASON)).toHaveDisplayValue('Nobody took it');
});

test('a parcel that a colleague has given away meanwhile is given to another one only knowingly', async () => {
  await open('Parcels', 'intercity-officer');
  await see('Delivery Partner: Gloria Nantongo (accepted it)');
  await press('Reassign', 2);
  await type(REASON, 'Her van broke down');
  await choose('Give it to', 'Emmanuel Ssali');
  const theirs = { riderId: 'rider-8', reason: 'A colleague' };
  await reassignIntercityParcel('booking-3', theirs, STILL_SO);
  await press('Reassign', 2);
  await see(/^This has changed meanwhile/);
  expect(sandbox.sentTo('POST', '/operations/intercity/parcels/booking-3/reassign')).toEqual([
    theirs,
  ]);
  await press('Cancel');
  // The reason stays for this parcel, and says nothing of another one.
  for (const [place, reason] of [
    [2, 'Her van broke down'],
    [0, ''],
  ] as const) {
    await press('Reassign', place);
    expect(screen.getByLabelText(REASON)).toHaveDisplayValue(reason);
    await press('Cancel');
  }
});

test('a class goes out as it was touched, on top of what a colleague saved, once that was seen', async () => {
  await open('Item classes');
  await screen.findByDisplayValue('Fragile');
  const vehicle = (name: string) => press(name, 0);
  await vehicle('Motorcycle: not allowed');
  const vehicles = { VAN: true, TRUCK: false, BUS: true };
  const theirs = { name: 'Breakable', active: true, vehicles, reason: 'A colleague' };
  await saveItemClass({ classId: 'class-1', ...theirs }, STILL_SO);
  await type(REASON, 'Padded boxes', 0);
  await vehicle('Save class');
  await see(/^This has changed meanwhile, so nothing was sent\./);
  await screen.findByDisplayValue('Breakable');
  expect(sandbox.sentTo('PUT', CLASSES)).toHaveLength(1);
  await vehicle('Save class');
  await see('Saved.');
  expect(sandbox.sentTo('PUT', CLASSES).at(-1)).toEqual({
    classId: 'class-1',
    name: 'Breakable',
    active: true,
    vehicles: { MOTORCYCLE: true, TRICYCLE: false, VAN: true, TRUCK: false, BUS: true },
    reason: 'Padded boxes',
  });
});

test('a new class is added, and given to a category', async () => {
  await open('Item classes');
  await screen.findByDisplayValue('Fragile');
  await type(/^New class/, 'Liquid');
  await type(REASON, 'Paint leaks', -1);
  await press('Bus: allowed', -1);
  await press('Add class');
  await waitFor(() => expect(screen.getByLabelText(/^New class/)).toHaveDisplayValue(''));
  await screen.findByDisplayValue('Liquid');
  const [sent] = sandbox.sentTo('PUT', CLASSES);
  expect(sent).toMatchObject({ name: 'Liquid', active: true, vehicles: { BUS: false, VAN: true } });
  expect(sent).not.toHaveProperty('classId');

  await choose('Groceries', 'Liquid');
  await settle(() => undefined);
  await choose('Fresh produce', 'No class');
  await settle(() => undefined);
  expect(sandbox.sentTo('PUT', `${CLASSES}/categories/groceries`)).toMatchObject([
    { classId: 'class-4' },
  ]);
  expect(sandbox.sentTo('PUT', `${CLASSES}/categories/fresh-produce`)).toEqual([
    { classId: null, reason: 'Item class set on the Intercity screen' },
  ]);
});

test('without the right, item classes are only read', async () => {
  await open('Item classes', 'intercity-officer');
  await see(/^Item classes are set by a country-level worker/);
  expect(button('Van: allowed', 0)).toBeDisabled();
  expect(screen.queryByLabelText(REASON)).toBeNull();
});

test.each([
  ['Routes', ROUTES, "Couldn't load routes"],
  ['Parcels', '/operations/intercity/parcels', "Couldn't load intercity parcels"],
  ['Item classes', CLASSES, "Couldn't load item classes"],
])('%s that cannot be read are not reported as none', async (tab, path, words) => {
  sandbox.switches.set({ fail: true }, path);
  await open(tab);
  await see(words);
  expect(screen.queryByText(/^No /)).toBeNull();
});
