import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { PersonId } from '../../../sandbox/src/data/people';
import type { AppStackParams } from '../../desk-kit/appStackParams';
import { expectHeld } from '../../testing/colleague';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, choose, gone, press, pressInDialog, see, settle, type } from '../../testing/steps';
import { Partners } from './Partners';

const sandbox = installSandbox();
const REASON = 'Reason (at least 10 characters)';
const SCOPE = '/operations/partners/riders/rider-5/service-scope';
const RECORDED = 'Reason (recorded)';

const open = (person: PersonId = 'ceo', params?: AppStackParams['Partners']) =>
  renderDesk(<Partners />, sandbox.signInAs(person), { route: 'Partners', params });

test.each<[PersonId, title: string, kinds: string[]]>([
  ['merchant-officer', 'Partners', ['Merchants']],
  ['pudo-officer', 'PUDO Partners', ['PUDO Partners']],
  ['intercity-officer', 'Delivery Partners', ['Delivery Partners', 'PUDO Partners']],
  ['finance-officer', 'Partners', []],
])('%s finds the partners of their modules', async (person, title, kinds) => {
  await open(person);
  await see(/^Your role/);
  await screen.findByRole('header', { name: title });
  const all = ['Merchants', 'Delivery Partners', 'PUDO Partners'];
  expect(all.filter((name) => screen.queryByRole('button', { name }))).toEqual(kinds);
});

test('a partner is searched, filtered and opened, and the list is as it was afterwards', async () => {
  await open();
  await press('Delivery Partners');
  await see('Yusuf Kiggundu');
  await see('Page 1 of 2');
  await choose('Show', 'Suspended');
  // At once, not only with the answer: somebody could open the wrong one.
  expect(screen.queryByText('Yusuf Kiggundu')).toBeNull();
  await see('Ronald Kizza');
  await choose('Show', 'Everyone');
  await settle(() => type('Find a Delivery Partner', '+256 782 000 005'));
  await gone('Yusuf Kiggundu');
  await see('Joel Waiswa');
  await settle(() => type('Find a Delivery Partner', 'x'));
  // One letter asks for everybody.
  await see('Yusuf Kiggundu');
  await settle(() => type('Find a Delivery Partner', ' joel '));
  await gone('Yusuf Kiggundu');
  await press('Open Joel Waiswa');
  await see('Vehicle: Motorcycle');
  expect(screen.queryByLabelText('Find a Delivery Partner')).toBeNull();
  await press('Back to list');
  expect(screen.getByLabelText('Find a Delivery Partner')).toHaveDisplayValue(' joel ');
});

test('the merchants below an open one show what has changed once it is closed', async () => {
  await open('merchant-officer');
  await press('Open Mama Rose Kitchen');
  await see('Area: Ntinda · Kampala');
  for (const merchant of sandbox.world.partnerAccounts.merchants)
    merchant.business_name += ' & Sons';
  await press('Back to list');
  await see('Ntinda Shoe House & Sons');
});

test('a merchant is suspended with a reason and reactivated', async () => {
  await open('merchant-officer');
  await press('Open Mama Rose Kitchen');
  await see('Area: Ntinda · Kampala');
  await type(REASON, ' too short ');
  expect(button('Suspend')).toBeDisabled();
  await type(REASON, ' Sold spoiled food ');
  expect(sandbox.sentTo('GET', '/operations/partners/merchants/merchant-1')).toHaveLength(1);
  await press('Suspend');
  await see(
    /^The shop disappears .* Reason: Sold spoiled food This is recorded in the audit log\.$/,
  );
  await pressInDialog('Confirm suspension');
  await screen.findByRole('button', { name: 'Reactivate' });
  await type(REASON, 'The kitchen was cleaned');
  await press('Reactivate');
  await pressInDialog('Confirm reactivation');
  await screen.findByRole('button', { name: 'Suspend' });
  const sent = (action: string) =>
    sandbox.sentTo('POST', `/operations/partners/merchants/merchant-1/${action}`);
  expect([...sent('suspend'), ...sent('reactivate')]).toEqual([
    { reason: 'Sold spoiled food', expectedVersion: 1, confirm: true },
    { reason: 'The kitchen was cleaned', expectedVersion: 2, confirm: true },
  ]);
});

test('Enter in the reason asks for the confirmation, as the only button does', async () => {
  await open('merchant-officer', { partner: 'merchants/merchant-1' });
  await see('Area: Ntinda · Kampala');
  const enter = () => fireEvent(screen.getByLabelText(REASON), 'submitEditing');
  await type(REASON, 'too short');
  enter();
  expect(screen.queryByText('Suspend Mama Rose Kitchen?')).toBeNull();
  await type(REASON, 'Sold spoiled food');
  await waitFor(() => expect(button('Suspend')).toBeEnabled());
  enter();
  await see('Suspend Mama Rose Kitchen?');
});

test('a suspension is held back once a colleague has changed the account', async () => {
  const { queries } = await open('merchant-officer', { partner: 'merchants/merchant-1' });
  await see('Area: Ntinda · Kampala');
  await type(REASON, 'Sold spoiled food');
  await press('Suspend');
  const [account] = sandbox.world.partnerAccounts.merchants;
  // Opening the dialog reads it once more.
  await waitFor(() => expect(queries.isFetching()).toBe(0));
  await expectHeld(sandbox, {
    change: () => Object.assign(account ?? {}, { version: 7 }),
    send: () => pressInDialog('Confirm suspension'),
    says: /^This changed meanwhile/,
  });
  expect(button('Confirm suspension')).toBeDisabled();
});

test('what was read while somebody typed the reason holds nothing back', async () => {
  const { queries } = await open('merchant-officer', { partner: 'merchants/merchant-1' });
  await see('Area: Ntinda · Kampala');
  await type(REASON, 'Sold spoiled food');
  Object.assign(sandbox.world.partnerAccounts.merchants[0] ?? {}, { version: 7 });
  await settle(() => queries.refetchQueries({ type: 'active' }));
  await press('Suspend');
  await pressInDialog('Confirm suspension');
  await waitFor(() => expect(sandbox.writes()).toHaveLength(1));
});

test('a PUDO is never suspended here, and only transfer points have routes', async () => {
  await open('ceo', { partner: 'nodes/PUDO_STATION/pudo-101', tab: 'account' });
  await see('Monday: 08:00 – 20:00');
  expect(screen.queryByLabelText(REASON)).toBeNull();
  expect(screen.queryByRole('tab', { name: 'Routes' })).toBeNull();
  await press('Back to list');
  await choose('Kind of PUDO', 'Transfer points');
  await press('Open Old Taxi Park Depot');
  await screen.findByRole('tab', { name: 'Routes' });
});

test('a profile of somebody else is not shown, and leaves a way back', async () => {
  sandbox.answer('GET', '/operations/partners/riders/rider-1', 200, { kind: 'merchant', id: 'x' });
  await open('ceo', { partner: 'riders/rider-1' });
  await see('Could not open this partner (it may be outside your cities).');
  await press('Back to list');
  await see('Yusuf Kiggundu');
});

test('a delivery partner gets a capacity, routes between cities and a route to PUDOs', async () => {
  await open('ceo', { partner: 'riders/rider-5', tab: 'routes' });
  await see('Jinja to Kampala');
  await type('Reason for confirming capacity', 'Measured it');
  await press('Confirm vehicle capacity');
  await see('Vehicle capacity confirmed.');
  await see(/ · confirmed$/);

  await choose('Choose a supported route', 'Kampala to Jinja');
  await press('Add route');
  expect(button('Save designation')).toBeDisabled();
  await type(RECORDED, 'Goes both ways', 0);
  await press('Save designation');
  await see('Designation saved.');
  await choose('Designated for', 'Intracity (inside one city)');
  await type(RECORDED, 'Only here', 0);
  await press('Save designation');
  await see('Designation saved.');
  await gone('Jinja to Kampala');
  expect(sandbox.sentTo('PUT', SCOPE)).toEqual([
    {
      serviceScope: 'INTERCITY',
      routes: [
        { originCityId: 'jinja', destinationCityId: 'kampala' },
        { originCityId: 'kampala', destinationCityId: 'jinja' },
      ],
      reason: 'Goes both ways',
    },
    { serviceScope: 'INTRACITY', routes: [], reason: 'Only here' },
  ]);

  await press('Walukuba - Mpumudde: On this route');
  await type(RECORDED, 'On leave', 1);
  await press('Save vehicle routes');
  await see('Vehicle routes saved.');
  expect(sandbox.sentTo('PUT', '/operations/vehicles/vehicle-5/ward-routes')).toEqual([
    { routeIds: [], reason: 'On leave' },
  ]);
});

test('a delivery partner without a designation works inside one city', async () => {
  sandbox.answer('GET', SCOPE, 200, { serviceScope: null, routes: [], capacityVerified: false });
  await open('ceo', { partner: 'riders/rider-5', tab: 'routes' });
  await see('Intracity (inside one city)');
  expect(screen.queryByRole('button', { name: 'Add route' })).toBeNull();
});

test('a designation that a colleague changed meanwhile is shown again, not replaced', async () => {
  const { queries } = await open('ceo', { partner: 'riders/rider-5', tab: 'routes' });
  await press('Remove Jinja to Kampala');
  const route = sandbox.world.intercityRoutes.find(({ id }) => id === 'route-1');
  route?.partners.push('rider-5');
  // The screen has read it before the press.
  await settle(() => queries.refetchQueries({ queryKey: ['rider-service-scope'] }));
  await type(RECORDED, 'Too far', 0);
  await press('Save designation');
  await see(/^This has changed meanwhile/);
  await see('Kampala to Jinja');
  expect(screen.getAllByLabelText(RECORDED)[0]).toHaveDisplayValue('Too far');
  expect(sandbox.sentTo('PUT', SCOPE)).toEqual([]);
});

test('the request of a transfer point is answered by its designation, which waits for approval', async () => {
  await open('intercity-officer', { partner: 'nodes/PUDO/pudo-210', tab: 'routes' });
  await see(/^The partner asks to be Within and between cities: We have a second store room now\./);
  await type(RECORDED, 'Nothing changes');
  await press('Submit designation');
  await see('Sent to the City Manager. Nothing changes until approved.');
});
