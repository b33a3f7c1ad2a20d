import { act, screen, waitFor } from '@testing-library/react-native';
import type { PersonId } from '../../../../sandbox/src/data/people';
import type { AppStackParams } from '../../../desk-kit/appStackParams';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { button, choose, gone, press, see, type } from '../../../testing/steps';
import { Logistics } from '../Logistics';

const sandbox = installSandbox();
const QUEUE = '/operations/logistics/action-queue';
const REROUTE = '/operations/logistics/cases/logistics-71';
const RETURN = '/operations/logistics/cases/logistics-73';
const STATIONS = '/operations/logistics/groups/group-1005-1/reroute-stations';
const REASON = 'Reason (required)';
const SEARCH = 'Find order, parcel or case in this list';

const open = (params?: AppStackParams['Logistics'], person: PersonId = 'fulfilment-officer') =>
  renderDesk(<Logistics />, sandbox.signInAs(person), { route: 'Logistics', params });

test('a parcel that nobody took is offered at another pickup point', async () => {
  await open({ tab: 'queue', caseId: 'logistics-71' });
  await see(/case opened · SYSTEM$/);
  expect(button('Offer pickup point again')).toBeDisabled();
  await type(REASON, ' He works in Ntinda ');
  await choose('Pickup point', 'Ntinda Corner Shop (6 free)');
  await press('Offer pickup point again');
  await see('Case updated.');
  await waitFor(() => expect(screen.queryByText(/^Parcel P-1005-1/)).toBeNull());
  expect(sandbox.sentTo('POST', `${REROUTE}/resolve`)).toEqual([
    { decision: 'RETRY', reason: ' He works in Ntinda ', stationId: 'pudo-101' },
  ]);
});

test('a chosen pickup point that has filled up is not quietly replaced', async () => {
  const { queries } = await open({ caseId: 'logistics-71' });
  await see(/case opened/);
  await type(REASON, 'He works in Kololo');
  await choose('Pickup point', 'Kololo Pharmacy (1 free)');
  sandbox.answer('GET', STATIONS, 200, []);
  await act(() => queries.refetchQueries({ queryKey: ['logistics-stations'] }));
  await waitFor(() => expect(button('Offer pickup point again')).toBeDisabled());
  await choose('Pickup point', 'Keep current pickup point');
  await press('Offer pickup point again');
  expect(sandbox.sentTo('POST', `${REROUTE}/resolve`)).toEqual([
    { decision: 'RETRY', reason: 'He works in Kololo' },
  ]);
});

test('pickup points that cannot be read are not reported as full', async () => {
  sandbox.answer('GET', STATIONS, 500, { error: 'Out of order.' });
  await open({ caseId: 'logistics-71' });
  await see("Couldn't load PUDO stations");
  await type(REASON, 'He is back');
  expect(button('Offer pickup point again')).toBeEnabled();
});

test('why a return was refused stays to be read when the refusal changes the case', async () => {
  await open({ caseId: 'logistics-73' });
  await see(/case opened/);
  await type('Approval note (required)', 'The seller agrees');
  expect(button('Approve return')).toBeDisabled();
  await type('Carrier rider/agent ID', ' agent-9 ');
  await press('Approve return');
  await see(/ · blocked · OPERATOR/);
  expect(screen.getAllByText(/The owner has not decided on every rule/)).toHaveLength(3);
  // What was typed about the case as it was says nothing of the case as it is.
  expect(screen.getByLabelText('Approval note (required)')).toHaveDisplayValue('');
  expect(sandbox.sentTo('POST', `${RETURN}/approve-return`)).toEqual([
    {
      carrierAgentId: 'agent-9',
      destinationType: 'MERCHANT',
      destinationId: expect.stringMatching(/^merchant-/),
      note: 'The seller agrees',
    },
  ]);
});

test('a refusal keeps what was typed, and reads the case and the queue again', async () => {
  await open({ caseId: 'logistics-71' });
  await see(/case opened/);
  sandbox.answer('POST', `${REROUTE}/resolve`, 409, { error: 'Not now.' });
  await type(REASON, 'He is back');
  const read = sandbox.sentTo('GET', QUEUE).length;
  await press('Close case');
  await see('Not now.');
  expect(screen.getByLabelText(REASON)).toHaveDisplayValue('He is back');
  expect(sandbox.sentTo('GET', QUEUE)).toHaveLength(read + 1);
});

test('one entry is open at a time, and a search closes it', async () => {
  await open({ caseId: 'logistics-72' });
  await see('Split legs are handled one by one under Order tools.');
  await press('Rebook intercity · order 00001014');
  expect(screen.queryByText(/^Split legs are handled/)).toBeNull();
  await see('needs rebooking');
  await type(SEARCH, ' return TO seller');
  expect(screen.queryByText('needs rebooking')).toBeNull();
  expect(screen.getAllByText(/ · order /)).toHaveLength(2);
  await type(SEARCH, 'nothing like it');
  expect(screen.queryByText(/ · order /)).toBeNull();
});

test('a split leads to the tools of its parcel', async () => {
  await open();
  await press('History and actions', 1);
  await press('Parcel tools');
  await see(/^Vehicles for parcel P-1003-1/);
});

test('a case that is opened before the search has settled stays open', async () => {
  const { opened } = await open();
  await see('Return to seller · order 00001028');
  await type(SEARCH, '1028');
  await press('History and actions');
  await waitFor(() => expect(opened().params).toMatchObject({ q: '1028', caseId: 'logistics-73' }));
});

test('a booking moves to a departure that runs', async () => {
  await open({ caseId: 'booking-1' });
  await see('needs rebooking');
  await type('New schedule ID', ' trip-102 ');
  await type('Departure date (YYYY-MM-DD)', '2030-01-07');
  await type(REASON, 'Repairs');
  await press('Rebook');
  await see('This schedule does not run now.');
  await type('New schedule ID', 'trip-101');
  await press('Rebook');
  await see('Rebooked. The customer was sent the new estimate.');
  await gone('Rebook intercity · order 00001014');
});

test('the queue is empty, full or unreadable, and says which', async () => {
  sandbox.answer('GET', QUEUE, 200, { cases: [], bookings: [] });
  const { queries } = await open();
  const readAgain = () => act(() => queries.refetchQueries({ queryKey: ['logistics-queue'] }));
  await see('No logistics cases need attention.');

  const bookings = Array.from({ length: 200 }, (_, index) => ({
    booking_id: `b-${index}`,
    order_id: `order-${index}`,
    fulfillment_group_id: 'group-1',
    schedule_id: 'trip-1',
    departure_date: '2030-01-07',
  }));
  sandbox.answer('GET', QUEUE, 200, { cases: [], bookings });
  await readAgain();
  await see(/^This list may be incomplete/);

  sandbox.answer('GET', QUEUE, 500, { error: 'Out of order.' });
  await readAgain();
  await see("Couldn't load logistics queue");
  expect(screen.queryByLabelText(SEARCH)).toBeNull();
});

test('a case that cannot be read leaves the rest of the queue to work with', async () => {
  sandbox.switches.set({ fail: true }, REROUTE);
  await open({ caseId: 'logistics-71' });
  await screen.findByRole('alert');
  expect(screen.queryByLabelText(REASON)).toBeNull();
  expect(screen.getAllByRole('button', { name: 'History and actions' }).length).toBeGreaterThan(1);
});

test.each<[string, AppStackParams['Logistics']]>([
  ['Parcel tools', { groupId: 'group-1004-1' }],
  ['Needs action', { groupId: 'group-1004-1', tab: 'queue' }],
  ['Needs action', undefined],
])('it opens on "%s" with %p', async (tab, params) => {
  await open(params);
  expect(screen.getByRole('tab', { name: tab })).toBeSelected();
});
