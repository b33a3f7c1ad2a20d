import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { PersonId } from '../../../sandbox/src/data/people';
import { giveParcelTo, parcelIn } from '../../../sandbox/src/world/parcels';
import { type FulfilmentRecord, getFulfilmentWorkspace } from '../../api/fulfilment/fulfilment';
import type { AppStackParams } from '../../desk-kit/appStackParams';
import { changeAnswer, expectHeld } from '../../testing/colleague';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, choose, gone, press, see, type } from '../../testing/steps';
import { FulfilmentDesk } from './FulfilmentDesk';

const sandbox = installSandbox();
const DESK = '/operations/fulfilment-desk';
const WORK = '/operations/orders/order-00001002/fulfilment';
const UNOWNED = '/operations/orders/order-00001001/fulfilment';

/** Stands in every open order. */
const ORDER = 'Internal notes (workers only)';

const open = (params?: AppStackParams['FulfilmentDesk'], person: PersonId = 'fulfilment-officer') =>
  renderDesk(<FulfilmentDesk />, sandbox.signInAs(person), { route: 'FulfilmentDesk', params });

const row = (number: string) => screen.findByRole('button', { name: new RegExp(`^VM-${number}`) });
const field = (label: string) => screen.getByLabelText(label);
const tab = (name: RegExp) => screen.getByRole('tab', { name });

test('an officer takes an order that nobody looks after', async () => {
  await open();
  fireEvent.press(await row('1001'));
  await see('No Fulfilment Officer yet.');
  const taken = Number.parseInt(String((await see(/ active orders$/)).props.children), 10);
  await press('Take this order');
  await see('You now own this order.');
  await see(new RegExp(`^${taken + 1} of .* active orders$`));
  await see(/^Fulfilment Officer: you since .* \(claimed\)\. Customers and partners see "Vemora/);
  expect(screen.queryByText('Take this order')).toBeNull();
  expect(screen.queryByText('Reassign')).toBeNull();
});

/** What a colleague does with the order that nobody looks after. */
const giveToEsther = () =>
  changeAnswer<{ fulfilment: FulfilmentRecord }>(sandbox, UNOWNED, ({ fulfilment }) => {
    fulfilment.i_own_it = false;
    fulfilment.ownership.owner = { name: 'Esther Achieng', since: '2026-01-02', reason: 'CLAIMED' };
  });

test('whoever comes too late reads who was faster, where they pressed', async () => {
  await open({ orderId: 'order-00001001' });
  await see('No Fulfilment Officer yet.');
  await giveToEsther();
  sandbox.answerOnce('POST', `${UNOWNED}/claim`, 409, {
    error: 'Esther Achieng has taken this order.',
  });
  await press('Take this order');
  await see(/^Fulfilment Officer: Esther Achieng/);
  await see('Esther Achieng has taken this order.');
  expect(screen.queryByTestId('floating-messages')).toBeNull();
});

test('nobody is told that they own an order which somebody else has by now', async () => {
  const { queries } = await open({ orderId: 'order-00001001' });
  await press('Take this order');
  await see('You now own this order.');
  await see(/^Fulfilment Officer: you/);
  // Long enough to have read it.
  const reading = jest.spyOn(performance, 'now').mockReturnValue(performance.now() + 5_000);
  await giveToEsther();
  await act(() => queries.refetchQueries({ queryKey: ['fulfilment-workspace'] }));
  await see(/^Fulfilment Officer: Esther Achieng/);
  expect(screen.queryByText('You now own this order.')).toBeNull();
  reading.mockRestore();
});

test('at the end of a shift the next officer gets the order with all that is open', async () => {
  await open({ orderId: 'order-00001002' });
  await press('Shift handover');
  await type("Unresolved issues (write 'none' if none)", ' none ');
  await type('Next action for the new officer', 'Call him');
  await screen.findByText('Choose…');
  expect(button('Hand over')).toBeDisabled();
  await choose('To officer', 'Esther Achieng');
  await press('Hand over');
  await see('Done.');
  await see(/^Shift handover from Sarah Nansubuga to Esther Achieng/);
  expect(screen.queryByText(/^Contacts tried/)).toBeNull();
  expect(screen.queryByText('Shift handover')).toBeNull();
  expect(sandbox.sentTo('POST', `${WORK}/shift-handover`)).toEqual([
    {
      toOperatorId: 'support-officer',
      unresolvedIssues: ' none ',
      contactsAttempted: '',
      decisions: '',
      deadlines: '',
      nextAction: 'Call him',
    },
  ]);
  await press('Acknowledge');
  await see('Only Esther Achieng can acknowledge this.');
});

test('a supervisor gives the order to somebody else', async () => {
  await open({ orderId: 'order-00001002' }, 'city-manager');
  await press('Reassign');
  // The maximum above the queue has a reason of its own.
  const giveReason = (text: string) => type('Reason', text, -1);
  await giveReason('Off ');
  await screen.findByText('Choose…');
  await choose('To officer', 'Samuel Lubega (off duty)');
  expect(button('Reassign')).toBeDisabled();
  await giveReason('He is ill');
  await press('Reassign');
  await see('Samuel Lubega is off duty.');
  await choose('To officer', 'Esther Achieng');
  await press('Reassign');
  await see(/^Fulfilment Officer: Esther Achieng/);
  await see('Done.');
  expect(field('To officer')).toHaveTextContent('Esther Achieng');
  expect(button('Reassign')).toBeDisabled();
  await press('Cancel');
  await press('Shift handover');
  // The next officer isn't told why the last one lost the order.
  expect(field('Next action for the new officer')).toHaveDisplayValue('');
});

test('a handover that is half written holds up no note about the order', async () => {
  await open({ orderId: 'order-00001002' }, 'city-manager');
  await press('Shift handover');
  await type(/^Unresolved issues/, 'The customer is away');
  await type('Add a note', 'Behind the school');
  await press('Save note');
  await see('Note saved (workers only).');
  expect(screen.getByLabelText(/^Unresolved issues/)).toHaveDisplayValue('The customer is away');
});

test('an order is not taken from an officer whom the supervisor has not seen', async () => {
  await open({ orderId: 'order-00001002' }, 'city-manager');
  await press('Reassign');
  await type('Reason', 'He is ill', -1);
  await screen.findByText('Choose…');
  await choose('To officer', 'Esther Achieng');
  const record = await getFulfilmentWorkspace('order-00001002');
  const owner = { name: 'Grace Atim', since: new Date().toISOString(), reason: 'CLAIMED' };
  record.fulfilment.ownership.owner = owner;
  await expectHeld(sandbox, {
    change: () => sandbox.answer('GET', WORK, 200, record),
    send: () => press('Reassign'),
    says: /Officer is now Grace Atim/,
  });
});

test.each<[PersonId, string, string[]]>([
  ['fulfilment-officer', 'order-00001002', ['Shift handover']],
  ['fulfilment-officer', 'order-00001003', []],
  ['city-manager', 'order-00001003', ['Shift handover', 'Reassign']],
  ['ceo', 'order-00001003', ['Shift handover', 'Reassign', 'Open Finance desk']],
  ['ceo', 'order-00001018', ['Open Finance desk']],
])('%s may do with %s: %p', async (person, orderId, offered) => {
  await open({ orderId }, person);
  await see(ORDER);
  // The chats show once the worker's modules are known.
  await see('Chat with people on this order');
  const all = ['Take this order', 'Shift handover', 'Reassign', 'Open Finance desk'];
  expect(all.filter((name) => screen.queryByRole('button', { name }))).toEqual(offered);
});

test('a late pickup gets more time', async () => {
  await open({ orderId: 'order-00001002' });
  await press('Defer pickup');
  await type('Reason', 'Heavy rain');
  await type('Next action', 'Call him');
  await type('New deadline in minutes (1-60)', 'ten');
  expect(button('Defer')).toBeDisabled();
  await type('New deadline in minutes (1-60)', '90');
  await press('Defer');
  await see('Give between 1 and 60 minutes.');
  await type('New deadline in minutes (1-60)', '15');
  await press('Defer');
  await see('Pickup updated.');
  await see(/^Deferred .*: Heavy rain\. Next: Call him$/);
  expect(sandbox.sentTo('POST', `${WORK}/parcels/group-1002-1/defer-pickup`)).toEqual([
    { reason: 'Heavy rain', nextAction: 'Call him', minutes: 90 },
    { reason: 'Heavy rain', nextAction: 'Call him', minutes: 15 },
  ]);
  // What was said of this one doesn't go out with the next.
  expect(field('Reason')).toHaveDisplayValue('');
});

test('nobody is released but the delivery partner whom the officer had in mind', async () => {
  const { queries } = await open({ orderId: 'order-00001002' });
  await press('Redispatch now');
  await type('Reason', 'He does not answer');
  const byItself = { event: 'Assigned', actor: 'Vemora', detail: '' };
  const giveTo = (rider: 'rider-9' | 'rider-12') =>
    giveParcelTo(rider, parcelIn(sandbox.world, 'group-1002-1'), byItself);
  const release = { send: () => press('Release rider and redispatch'), says: /partner is now/ };
  await expectHeld(sandbox, { change: () => giveTo('rider-9'), ...release });
  // Also where the screen has read it by itself.
  await press('Cancel');
  await press('Redispatch now');
  giveTo('rider-12');
  await act(() => queries.refetchQueries());
  await expectHeld(sandbox, { change: () => {}, ...release });
  expect(field('Reason')).toHaveDisplayValue('He does not answer');
  await press('Release rider and redispatch');
  await see('Pickup updated.');
  await gone(/^Pickup timer from/);
  expect(sandbox.sentTo('POST', `${WORK}/parcels/group-1002-1/redispatch`)).toEqual([
    { reasonCode: 'RIDER_UNRESPONSIVE', note: 'He does not answer' },
  ]);
});

test.each([
  ['fails', { fail: true }],
  ['has no connection', { gone: true }],
])('a note outlives an order that %s', async (_how, trouble) => {
  const { queries } = await open({ orderId: 'order-00001002' });
  await see(ORDER);
  await type('Add a note', 'Behind the school');
  sandbox.switches.set(trouble, WORK);
  act(() => void queries.refetchQueries({ queryKey: ['fulfilment-workspace'] }));
  await see("Couldn't load this order");
  expect(screen.queryByText('Finance')).toBeNull();
  sandbox.switches.clear();
  await press('Try again');
  await see('Finance');
  expect(field('Add a note')).toHaveDisplayValue('Behind the school');
  await press('Save note');
  await see('Note saved (workers only).');
  await see(/· Sarah Nansubuga: Behind the school$/);
  expect(field('Add a note')).toHaveDisplayValue('');
});

test('a note whose answer never came goes out again only by who was told', async () => {
  await open({ orderId: 'order-00001002' });
  await see(ORDER);
  await type('Add a note', 'Behind the school');
  sandbox.answerOnce('POST', `${WORK}/notes`, 504);
  await press('Save note');
  await see(/It may have gone through/);
  await press('Save note');
  await see(/Check that first/);
  expect(sandbox.sentTo('POST', `${WORK}/notes`)).toHaveLength(1);
  await press('Save note');
  await see('Note saved (workers only).');
});

test('whoever goes on looking has done with the open order', async () => {
  const { opened } = await open({ section: 'ACTIVE', orderId: 'order-00001002' });
  await see(ORDER);
  await row('1001');
  expect(tab(/^All active \(\d+\)$/)).toBeSelected();
  await type('Search order number or customer', 'x');
  expect(screen.queryByText(ORDER)).toBeNull();
  await type('Search order number or customer', '  ');
  await waitFor(() =>
    expect(sandbox.sentTo('GET', `${DESK}?section=ACTIVE&q=%20%20`)).toHaveLength(1),
  );
  // As it is copied from a list.
  await type('Search order number or customer', 'Order VM-1002');
  await waitFor(() =>
    expect(sandbox.sentTo('GET', `${DESK}?section=ACTIVE&q=VM-1002`)).toHaveLength(1),
  );
  await type('Search order number or customer', '');
  await choose('Stage', 'Awaiting pickup');
  fireEvent.press(await row('1002'));
  await see(ORDER);
  fireEvent.press(tab(/^Completed/));
  expect(screen.queryByText(ORDER)).toBeNull();
  await see('Nothing here');
  expect(opened().params).toEqual({ section: 'HISTORY', stage: 'AWAITING_PICKUP' });
});

test.each([
  ['fails', { fail: true }, "Couldn't load the queue"],
  ['has no connection', { gone: true }, 'Connect to check live orders.'],
])('a queue that %s takes its rows and counts away', async (_how, trouble, said) => {
  const { queries } = await open();
  await row('1001');
  sandbox.switches.set(trouble, DESK);
  act(() => void queries.refetchQueries({ queryKey: ['fulfilment-desk'] }));
  await see(said);
  expect(screen.queryByText(/^Updated/)).toBeNull();
  expect(tab(/^Needs attention$/)).toBeSelected();
});

test('an officer goes off duty, and a supervisor sets how much one may have', async () => {
  const { queries } = await open(undefined, 'city-manager');
  await see('1 of 6 active orders');
  sandbox.answerOnce('PUT', `${DESK}/availability`, 409, { error: 'Hand your order over first.' });
  await press('On duty');
  await see('Hand your order over first.');
  await press('On duty');
  await screen.findByRole('button', { name: 'Off duty' });

  await see('Maximum active orders per officer · Kampala: 6');
  await type('Reason', 'Busy');
  for (const typed of ['', '0', '2.5']) {
    await type('New maximum', typed);
    expect(button('Save maximum')).toBeDisabled();
  }
  await type('New maximum', '99');
  await press('Save maximum');
  await see('Nobody can look after more than 50 orders.');
  await type('New maximum', '8');
  await press('Save maximum');
  await see('Maximum is now 8 active orders per officer in Kampala.');
  await see('1 of 8 active orders');
  expect(field('New maximum')).toHaveDisplayValue('');

  await see('Maximum active orders per officer · Kampala: 8');
  await type('New maximum', '12');
  await type('Reason', 'Holidays');
  await expectHeld(sandbox, {
    change: async () => {
      await changeAnswer<{ maxActiveOrders: number }>(sandbox, `${DESK}/capacity`, (now) => {
        now.maxActiveOrders = 20;
      });
      await act(() => queries.refetchQueries({ queryKey: ['fd-capacity'] }));
    },
    send: () => press('Save maximum'),
    says: /^This has changed meanwhile/,
  });
});
