import { act, fireEvent, screen, waitFor, within } from '@testing-library/react-native';
import type { PersonId } from '../../../sandbox/src/data/people';
import { giveParcelTo, parcelIn } from '../../../sandbox/src/world/parcels';
import type { AppStackParams } from '../../desk-kit/appStackParams';
import { expectHeld } from '../../testing/colleague';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, choose as chooseIn, press, settle, type } from '../../testing/steps';
import { Dispatch } from './Dispatch';

const sandbox = installSandbox();
const GROUP = 'group-1004-1';
const ASSIGN = `/operations/fulfillment-groups/${GROUP}/assign-rider`;
const BOARD = '/operations/dispatch/board';
const CHANGED = 'The delivery changed. Close and choose again.';

const open = (
  params: AppStackParams['Dispatch'] = { groupId: GROUP },
  person: PersonId = 'fulfilment-officer',
) => renderDesk(<Dispatch />, sandbox.signInAs(person), { route: 'Dispatch', params });

const mayPress = (name: string) => waitFor(() => expect(button(name)).toBeEnabled());

/** Chooses the first of those whom the service suggests, or of the others. */
const choose = async (name: 'Assign' | 'Reassign to this delivery partner' | 'Try to assign') =>
  await press(name, 0);

const delivery = () => parcelIn(sandbox.world, GROUP);
const colleagueAssigns = (riderId: 'rider-9' | 'rider-12') =>
  giveParcelTo(riderId, delivery(), { event: 'Assigned', actor: 'Amina Nakato', detail: '' });

test('an assignment is told with its delivery, whose panel has gone', async () => {
  await open();
  const { state_entered_at } = delivery().parcel;
  await choose('Assign');
  await type('Note (optional)', '  ');
  await press('Confirm assignment');
  await screen.findByText(/^Reassign · order 00001004/);
  const line = within(screen.getByTestId('floating-messages'));
  expect(line.getByText(/00001004/)).toBeOnTheScreen();
  expect(line.getByText(/^Gloria Nantongo is now assigned\./)).toBeOnTheScreen();
  expect(screen.queryByText('Assign this delivery partner?')).toBeNull();
  expect(sandbox.sentTo('POST', ASSIGN)).toEqual([
    {
      riderId: delivery().parcel.rider?.id,
      reasonCode: 'STANDARD_DISPATCH',
      expectedStateEnteredAt: state_entered_at,
      acknowledgeConflicts: false,
    },
  ]);
});

test('a refusal for a broken rule becomes a request to a second worker', async () => {
  await open();
  await choose('Try to assign');
  await press('Confirm assignment');
  await screen.findByText('Unusual assignment: ask for a second confirmation');
  expect(screen.getByText(/^Their first pickup is/)).toBeOnTheScreen();
  await type('Why (required)', '  ');
  expect(button('Request override')).toBeDisabled();
  await type('Why (required)', ' He is on his way there ');
  await mayPress('Request override');
  await press('Request override');
  await screen.findByText(/^Requested, not assigned yet\. Allan Mukasa is assigned only after/);
  await screen.findByRole('button', { name: 'Withdraw request' });
  expect(sandbox.sentTo('POST', ASSIGN)).toMatchObject([
    { acknowledgeConflicts: false },
    { acknowledgeConflicts: true, note: 'He is on his way there' },
  ]);
});

test('a request for a second confirmation that could not be read is not passed over', async () => {
  const override = '/operations/fulfillment-groups/group-1043-1/override';
  sandbox.answer('GET', override, 500, { error: 'Not now.' });
  await open({ groupId: 'group-1043-1' });
  await screen.findByText("Couldn't load the requests for a second confirmation");
});

test('a delivery that changed under the open dialog must be chosen again', async () => {
  const { queries } = await open();
  await choose('Assign');
  const changedAt = new Date().toISOString();
  delivery().parcel.state_entered_at = changedAt;
  await act(() => queries.refetchQueries());
  await screen.findByText(CHANGED);
  expect(button('Confirm assignment')).toBeDisabled();
  await press('Cancel');
  await choose('Assign');
  await mayPress('Confirm assignment');
  await press('Confirm assignment');
  await screen.findByText(/is now assigned/);
  expect(sandbox.sentTo('POST', ASSIGN)).toMatchObject([{ expectedStateEnteredAt: changedAt }]);
});

test('whoever comes too late reads so, though the delivery has moved on', async () => {
  await open();
  await choose('Assign');
  await expectHeld(sandbox, {
    change: () => colleagueAssigns('rider-9'),
    send: () => press('Confirm assignment'),
    says: /^Somebody else was faster/,
  });
  await screen.findByText(/^Reassign · order/);
});

test('a reassignment releases nobody but the delivery partner who was seen', async () => {
  colleagueAssigns('rider-9');
  await open();
  await choose('Reassign to this delivery partner');
  await expectHeld(sandbox, {
    change: () => colleagueAssigns('rider-12'),
    send: () => press('Confirm reassignment'),
  });
});

test('whoever releases a delivery partner for another reason says which', async () => {
  colleagueAssigns('rider-9');
  await open();
  await choose('Reassign to this delivery partner');
  await mayPress('Confirm reassignment');
  await chooseIn('Why release the current delivery partner', 'Other (say why)');
  expect(button('Confirm reassignment')).toBeDisabled();
  await type('Why (required)', 'His tyre is flat');
  await mayPress('Confirm reassignment');
});

test('each choice begins with an empty note, also after a failure', async () => {
  await open();
  await choose('Assign');
  await type('Note (optional)', 'She asked for it');
  sandbox.answerOnce('POST', ASSIGN, 500, { error: 'Not now.' });
  await press('Confirm assignment');
  await screen.findByText('Not now.');
  expect(screen.queryByText('Assign this delivery partner?')).toBeNull();
  await choose('Assign');
  expect(screen.getByLabelText('Note (optional)')).toHaveDisplayValue('');
});

test('a note is still there for who sends on after a lost answer', async () => {
  const reassign = ASSIGN.replace('assign-rider', 'reassign-rider');
  colleagueAssigns('rider-9');
  await open();
  const reassignNoted = async () => {
    await choose('Reassign to this delivery partner');
    await type('Note (optional)', 'She asked for it');
    await press('Confirm reassignment');
  };
  sandbox.answerOnce('POST', reassign, 504);
  await reassignNoted();
  await screen.findByText(/may have gone through/);
  await reassignNoted();
  await screen.findByText(/so nothing was sent/);
  await press('Confirm reassignment');
  await screen.findByText(/is now assigned/);
  expect(sandbox.sentTo('POST', reassign)).toMatchObject([
    { note: 'She asked for it' },
    { note: 'She asked for it' },
  ]);
});

test.each([
  ['fails', { fail: true }],
  ['has no connection', { gone: true }],
])('a note outlives a board that %s; nothing is assigned meanwhile', async (_how, trouble) => {
  const { queries } = await open();
  await choose('Assign');
  await type('Note (optional)', 'She asked for it');
  const readBoard = () => queries.refetchQueries({ queryKey: ['dispatch-board'] });
  sandbox.switches.set(trouble, BOARD);
  act(() => void readBoard());
  await screen.findByText(/^The board can't be read/);
  expect(screen.getByText("Couldn't load dispatch")).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: /^00001004/ })).toBeNull();
  expect(screen.getByText('Oldest wait', { exact: false })).toBeOnTheScreen();
  expect(button('Confirm assignment')).toBeDisabled();

  sandbox.switches.clear();
  await press('Try again');
  await mayPress('Confirm assignment');
  expect(screen.getByLabelText('Note (optional)')).toHaveDisplayValue('She asked for it');
});

test('a delivery from another tab follows what colleagues do with it', async () => {
  colleagueAssigns('rider-9');
  const { queries, allRead } = await open();
  await screen.findByText(/^Reassign · order/);
  await allRead();
  colleagueAssigns('rider-12');
  await settle(() => queries.refetchQueries({ queryKey: ['dispatch-candidates'] }));
  await choose('Reassign to this delivery partner');
  await mayPress('Confirm reassignment');
  expect(screen.queryByText(CHANGED)).toBeNull();
});

test('a tab chosen by hand closes the delivery, and the figures stay', async () => {
  await open({ tab: 'nonsense', groupId: GROUP });
  await screen.findByText(/^Assign a delivery partner · order/);
  sandbox.switches.set({ slowMs: 100 }, BOARD);
  fireEvent.press(screen.getByRole('tab', { name: 'At pickup' }));
  expect(screen.queryByText(/^Assign a delivery partner/)).toBeNull();
  expect(screen.getByRole('tab', { name: 'Unassigned (5)' })).toBeOnTheScreen();
  fireEvent.press(await screen.findByRole('button', { name: /^00001042/ }));
  await screen.findByText(/^The delivery partner has arrived at the merchant/);
});

test('a worker without the module reads only that', async () => {
  await open(undefined, 'finance-officer');
  await screen.findByText('Your Operations access does not include dispatch.');
  expect(screen.queryByRole('tab')).toBeNull();
});
