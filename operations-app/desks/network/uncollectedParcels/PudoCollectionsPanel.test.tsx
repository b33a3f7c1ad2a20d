import { screen } from '@testing-library/react-native';
import type { PudoCollectionDetail } from '../../../api/network/uncollectedParcels';
import { changeAnswer, expectHeld } from '../../../testing/colleague';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { button, choose, enter, gone, press, see, type } from '../../../testing/steps';
import { PudoCollectionsPanel } from './PudoCollectionsPanel';

const sandbox = installSandbox();
const CASES = '/operations/network/pudo-collections';
const LEG = '/operations/network/pudo-returns/return-collection-5';
const RETURNED = /PUDO Station pudo-103 · deadline/;

const openPanel = () =>
  renderDesk(<PudoCollectionsPanel />, sandbox.signInAs('fulfilment-officer'));

/** Opens one of the listed parcels. */
async function openCase(orderId: string) {
  const titles = await screen.findAllByText(/^Order /);
  const place = titles.findIndex(({ props }) => props.children === `Order ${orderId}`);
  await press(/^(Open|Close)$/, place);
}

test('each filter asks anew, and only for what is chosen', async () => {
  await openPanel();
  await see('PUDO Station pudo-104 · ready message not sent yet (clock not started)');
  screen.getByText('1 exception');
  screen.getByText('2 exceptions');
  expect(sandbox.sentTo('GET', CASES)).toHaveLength(1);
  await type('PUDO station ID (optional)', '  ');
  await press('Overdue only');
  await gone(/clock not started/);
  button('Overdue only ✓');
  await choose('State', 'Return arranged');
  await press('Exceptions only');
  await type('PUDO station ID (optional)', ' pudo-999 ');
  await see('No cases match.');
  expect(sandbox.sentTo('GET', `${CASES}?overdueOnly=true`)).toHaveLength(1);
  expect(
    sandbox.sentTo(
      'GET',
      `${CASES}?state=RETURN_ARRANGED&overdueOnly=true&exceptionsOnly=true&stationId=pudo-999`,
    ),
  ).toHaveLength(1);
});

test('an agent is given a return, replaced, and handed the parcel', async () => {
  await openPanel();
  await openCase('00000969');
  await see('Assigned nobody');
  expect(screen.queryByText('Record hand-over to agent')).toBeNull();
  await type('Assign to agent id', ' rider-3 ');
  await type('Reason', 'four');
  expect(button('Assign')).toBeDisabled();
  await type('Reason', ' Lives nearby ');
  await press('Assign');
  await see('Return leg assigned.');
  expect(sandbox.sentTo('POST', `${LEG}/assign`)).toEqual([
    { agentId: 'rider-3', reason: 'Lives nearby' },
  ]);

  // Its reason isn't that of the hand-over.
  await see('Record hand-over to agent');
  expect(button('Record hand-over to agent')).toBeDisabled();
  expect(screen.getByLabelText('Assign to agent id')).toHaveDisplayValue(' rider-3 ');
  await type('Reason', 'Has his own van');
  // It may be the reason of either, so Enter does neither.
  await enter('Reason');
  expect(sandbox.sentTo('POST', `${LEG}/assign`)).toHaveLength(1);
  await type('Assign to agent id', 'nobody-1');
  await press('Reassign');
  await see('There is no agent "nobody-1".');
  expect(screen.queryByText('Return leg assigned.')).toBeNull();
  await press('Record hand-over to agent');
  await see('Hand-over to the return agent recorded.');
  await see('Now with RIDER rider-3');
  expect(sandbox.sentTo('POST', `${LEG}/release`)).toEqual([
    { agentId: 'rider-3', reason: 'Has his own van' },
  ]);
});

test('a return that a colleague has given away meanwhile is not given away again', async () => {
  await openPanel();
  await openCase('00000969');
  await see('Assigned nobody');
  await type('Assign to agent id', 'rider-3');
  await type('Reason', 'Lives nearby');
  await expectHeld(sandbox, {
    change: () =>
      changeAnswer<PudoCollectionDetail>(sandbox, `${CASES}/collection-5`, ({ returnLegs }) => {
        for (const leg of returnLegs) leg.assigned_agent_id = 'rider-8';
      }),
    send: () => press('Assign'),
    says: /^This has changed meanwhile/,
  });
});

test('a parcel stays in sight when its new state takes it off the list', async () => {
  await openPanel();
  await choose('State', 'Return in progress');
  await see(RETURNED);
  await press('Open');
  await see(/^Arrived /);
  await type('Reason (at least 10 characters)', 'The seller rang');
  await type(/^Evidence of the seller/, 'Call');
  expect(button('Record seller receipt')).toBeDisabled();
  await type(/^Evidence of the seller/, 'Call 88');
  await press('Record seller receipt');
  await see('Seller receipt recorded; settlement and refund follow.');
  await see('Seller received');
  await see(/^Refund REQUESTED · UGX /);
  expect(screen.queryByLabelText('Assign to agent id')).toBeNull();

  await press('Close');
  await see('No cases match.');
});

test('a failed reading is told, and opening another parcel closes the first', async () => {
  sandbox.answer('GET', `${CASES}/collection-1`, 500, { error: 'Out of order.' });
  await openPanel();
  await openCase('00001016');
  await see('Could not load this case:');
  await see('Out of order.');
  await openCase('00001017');
  await see(/^Arrived .* · ready message not sent · item UGX/);
  await see('None yet.');
  await see(/^No return arranged/);
  await gone('Out of order.');
  expect(screen.getAllByText('Close')).toHaveLength(1);
});
