import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { PersonId } from '../../../../sandbox/src/data/people';
import { carriedBy, orderIn } from '../../../../sandbox/src/world/orders';
import { expectHeld } from '../../../testing/colleague';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { button, press, type } from '../../../testing/steps';
import { OrderWorkspacePanel } from './OrderWorkspacePanel';

const sandbox = installSandbox();
const RELEASE = '/operations/fulfillment-groups/group-1002-1/release-rider';
const RELEASE_BUTTON = 'Release delivery partner and re-dispatch';

async function open(orderId: string, person: PersonId = 'fulfilment-officer') {
  const desk = await renderDesk(
    <OrderWorkspacePanel orderId={orderId} navigate={jest.fn()} />,
    sandbox.signInAs(person),
  );
  await screen.findByText('Timeline');
  return {
    ...desk,
    readAgain: () => act(() => desk.queries.refetchQueries({ queryKey: ['order-workspace'] })),
  };
}

test('a released delivery partner leaves the parcel', async () => {
  await open('order-00001002');
  fireEvent.press(await screen.findByText(RELEASE_BUTTON));
  screen.getByText(/^Allan Mukasa is taken off this parcel/);
  await press('Reason');
  fireEvent.press(screen.getByRole('menuitem', { name: 'Other (say why)' }));
  fireEvent.press(button('Release delivery partner'));
  expect(sandbox.sentTo('POST', RELEASE)).toEqual([]);
  fireEvent.changeText(screen.getByLabelText('Why (required)'), ' Flat tyre ');
  await press('Release delivery partner');
  await screen.findByText('No delivery partner assigned.');
  expect(sandbox.sentTo('POST', RELEASE)).toEqual([{ reasonCode: 'OTHER', note: 'Flat tyre' }]);
  expect(screen.queryByRole('button', { name: RELEASE_BUTTON })).toBeNull();
  screen.getByText('Delivery Partner released; the parcel is back in dispatch.');
  // Nor is he written to about it any more.
  await waitFor(() => expect(screen.queryByText('Delivery Partner · Allan Mukasa')).toBeNull());
});

test('while the access of a worker cannot be read, what they typed waits', async () => {
  const { queries } = await open('order-00001002');
  const readAccess = () => act(() => queries.refetchQueries({ queryKey: ['workforce-me'] }));
  await press('Start chat', 0);
  fireEvent.changeText(screen.getByLabelText(/^First message to/), 'Are you');
  fireEvent.press(screen.getByText(RELEASE_BUTTON));
  fireEvent.changeText(screen.getByLabelText('Note (optional)'), 'Flat tyre');
  const confirm = () => button('Release delivery partner');

  sandbox.switches.set({ fail: true }, '/operations/workforce/me');
  await readAccess();
  await screen.findByText(/^Your access can't be checked right now/);
  expect(confirm()).toBeDisabled();
  expect(screen.queryByText(RELEASE_BUTTON)).toBeNull();

  sandbox.switches.clear();
  await readAccess();
  await waitFor(() => expect(confirm()).toBeEnabled());
  expect(screen.getByLabelText('Note (optional)')).toHaveDisplayValue('Flat tyre');
  expect(screen.getByLabelText(/^First message to/)).toHaveDisplayValue('Are you');
});

test('a refused release says so where it can be read, and keeps what was chosen', async () => {
  await open('order-00001002');
  sandbox.answer('POST', RELEASE, 409, { error: 'Picked up a minute ago.' });
  fireEvent.press(await screen.findByText(RELEASE_BUTTON));
  fireEvent.changeText(screen.getByLabelText('Note (optional)'), 'Flat tyre');
  await press('Release delivery partner');
  await screen.findByText('Picked up a minute ago.');
  expect(screen.getByLabelText('Note (optional)')).toHaveDisplayValue('Flat tyre');
});

test('nobody is released but the delivery partner whom the dialog names', async () => {
  await open('order-00001002');
  fireEvent.press(await screen.findByText(RELEASE_BUTTON));
  await type('Note (optional)', 'Flat tyre');
  const parcel = orderIn(sandbox.world, 'order-00001002').lines[0]?.parcel;
  await expectHeld(sandbox, {
    change: () => Object.assign(parcel ?? {}, { rider: carriedBy('rider-3') }),
    send: () => press('Release delivery partner'),
    says: /^Changed: Delivery partner is now Doreen Apio/,
  });
  screen.getByText(/^Allan Mukasa is taken off this parcel/);
  expect(button('Release delivery partner')).toBeDisabled();
  expect(screen.getByLabelText('Note (optional)')).toHaveDisplayValue('Flat tyre');
});

test('without the Dispatch module nobody is released', async () => {
  await open('order-00001002', 'support-officer');
  await screen.findByText('Chat with people on this order');
  expect(screen.queryByRole('button', { name: RELEASE_BUTTON })).toBeNull();
  expect(screen.queryByRole('button', { name: 'View on map' })).toBeNull();
});

test('a failed refresh hides the order, but not what somebody was writing', async () => {
  const { readAgain } = await open('order-00001003');
  await press('Parcel lost after pickup…', 0);
  const field = () => screen.queryByLabelText(/^What was confirmed/);
  await type(/^What was confirmed/, 'At the taxi park');
  sandbox.switches.set({ fail: true }, '/operations/orders/order-00001003/workspace');
  await readAgain();
  await screen.findByText("Couldn't load this order");
  expect(field()).toBeNull();
  sandbox.switches.clear();
  await press('Try again');
  await waitFor(() => expect(field()).toHaveDisplayValue('At the taxi park'));
});

test('a lost parcel is recorded, and what the merchant gets stays to be read', async () => {
  await open('order-00001005');
  await press('Parcel lost after pickup…');
  expect(screen.getByRole('button', { name: 'Record lost in transit' })).toBeDisabled();
  fireEvent.changeText(screen.getByLabelText(/^What was confirmed/), ' Taken from the bike ');
  await press('Record lost in transit');
  await screen.findByText(/^Parcel LOST_IN_TRANSIT/);
  screen.getByText(/^Recorded\. Merchant paid UGX \d+\.00\. The customer gets/);
  expect(screen.queryByText('Parcel lost after pickup…')).toBeNull();
  expect(sandbox.sentTo('POST', '/operations/order-lines/line-1005-1/lost-in-transit')).toEqual([
    { reason: 'Taken from the bike' },
  ]);
});

const HELD = '/operations/orders/order-00000988';
test('payment attempts and tracking show what is proper, and nothing else', async () => {
  sandbox.answer('GET', `${HELD}/tracking`, 200, { parcels: 'none' });
  const { queries } = await open('order-00000988');
  await screen.findByText(/^Possible double payment/);
  expect(screen.queryByText('Tracking')).toBeNull();
  sandbox.answer('GET', `${HELD}/payments`, 403, { error: 'Not for you.' });
  await act(() => queries.refetchQueries({ queryKey: ['ops-order-payments'] }));
  await waitFor(() => expect(screen.queryByText(/^Payment attempts/)).toBeNull());
  expect(screen.queryByText('Not for you.')).toBeNull();
  expect(sandbox.sentTo('GET', `${HELD}/payments`)).toHaveLength(2);
});

test('the payment attempts follow a payment that comes in', async () => {
  const { readAgain } = await open('order-00001006');
  await screen.findByText(/^1 payment\(s\) still waiting/);
  for (const payment of orderIn(sandbox.world, 'order-00001006').payments) payment.state = 'PAID';
  await readAgain();
  await waitFor(() => expect(screen.queryByText(/still waiting/)).toBeNull());
});
