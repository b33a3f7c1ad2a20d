/*
 * Drives the handover panel through its screen, against a service that keeps its records in a
 * `world` object shared by both parties. A handover is begun as one party and checked as the
 * other, either through the panel or straight through the service, and the tests then look at the
 * screen, the calls made and who holds each parcel. The world is made anew for each test, which is
 * why ids such as `handover-1` can be written out. Several tests replace single answers of the
 * adapter to bring about timeouts, refusals and late replies.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { RequestTimeoutError, setOnline } from '../offline/networkMonitor';
import { goToBackground } from '../testing/goToBackground';
import { handoverService, newHandoverWorld, type PartyId } from '../testing/handoverService';
import { heldAnswer } from '../testing/heldAnswer';
import { refusal } from '../testing/refusal';
import { button, connect, gone, passTime, press, see, show, type } from '../testing/screenSteps';
import { HandoverPanel, type HandoverPanelProps } from './HandoverPanel';
import type { HandoverApi } from './handoverApi';

let world: ReturnType<typeof newHandoverWorld>;
let service: ReturnType<typeof handoverService>;
beforeEach(() => {
  world = newHandoverWorld();
  // The service reads the world through a function, so it follows the reassignment above. PINs
  // last 60 seconds, which is why the tests below let 61 pass.
  service = handoverService({ read: () => world, pinLifeMs: 60_000 });
});
// Fake timers and the offline state outlive a test, and a test that fails halfway would otherwise
// hand them on to the next.
afterEach(() => {
  jest.useRealTimers();
  setOnline(true);
});

type Props = Omit<HandoverPanelProps, 'api' | 'queryKey'>;
const GUIDED: Props = { guided: true };
const TAKES_IN: Props = { counterMode: 'receive' };

/** One side's device, with the adapter to spy on. */
function openPanel(party: PartyId, props: Props = {}) {
  const api = service.apiFor(party);
  // The `-?` makes optional methods such as `addPhoto` required here, so tests can use each spy
  // without checking for it. The spies still call the real method until a test replaces its
  // answer.
  const spied = {} as { [Name in keyof HandoverApi]-?: jest.SpyInstance };
  for (const name of Object.keys(api) as (keyof HandoverApi)[]) spied[name] = jest.spyOn(api, name);
  return {
    api: spied,
    ...show(<HandoverPanel api={api} queryKey={['parcel-handovers', party]} {...props} />),
  };
}

/** The delivery agent has begun to hand both of their parcels over. */
const startBoth = () =>
  service.apiFor('rider').start({
    receiverType: 'PUDO',
    receiverId: 'point',
    legIds: ['leg-1', 'leg-2'],
    clientRequestId: 'ho-1',
  });
/**
 * Holds for the first handover of a world: `leg-2` gives `handover-1-leg-2`.
 */
const item = (leg: string) => `handover-1-${leg}`;
const decide = (leg: string, decision: string) =>
  fireEvent.press(screen.getByTestId(`decide-${item(leg)}-${decision}`));
const shownPin = () => screen.queryByLabelText(/^Handover PIN/);

test('parcels move only once the sender has entered what the receiver reads to them', async () => {
  const sender = openPanel('rider');
  await press('Start handover (2)');
  await see(/^Handover started\. Waiting for Ntinda collection point to accept/);
  // Going offline must both warn and lock the sender's actions, as nothing can be recorded then.
  await connect(false);
  await see(/^Offline: handovers are not recorded/);
  expect(button('Cancel handover')).toBeDisabled();
  // One screen is mounted at a time, so the sender's goes before the receiver's opens. What passes
  // between them lives in the world alone.
  sender.unmount();
  await connect(true);

  const receiver = openPanel('point');
  await see('To accept (1)');
  await press('Mark all received');
  decide('leg-2', 'DAMAGED');
  // Both parcels have a decision, but a damaged one needs a note as well, so confirming stays
  // locked until the next line writes it.
  expect(button('Confirm check and show PIN')).toBeDisabled();
  await type('What is wrong? (required)', 'Wet through');
  await press('Add photo');
  await see(/^1 of 3 photos added/);
  await press('Confirm check and show PIN');
  const pin = world.handovers[0]?.pin?.digits ?? '';
  expect(shownPin()).toHaveTextContent(pin);
  // The first argument is the handover's id, the second the body. The received parcel carries no
  // `note` key at all, rather than an empty one.
  expect(receiver.api.decide.mock.calls[0]?.[1]).toEqual({
    version: 1,
    decisions: [
      { itemId: item('leg-1'), decision: 'RECEIVED' },
      { itemId: item('leg-2'), decision: 'DAMAGED', note: 'Wet through' },
    ],
  });
  await press('Done');
  expect(shownPin()).toBeNull();
  receiver.unmount();
  // The receiver has decided and seen the PIN, yet custody must not have moved.
  expect(world.parcels[0]?.holder).toBe('rider');

  openPanel('rider');
  await see('2 parcel(s) · 1 received · 1 damaged');
  // Picks a PIN that is sure to be wrong, even should the right one be 0000.
  await type("Receiver's 4-digit PIN", pin === '0000' ? '1111' : '0000');
  await press('Confirm with PIN');
  await see('Not recorded: That PIN is not right. Ask for it again.');
  expect(screen.getByLabelText("Receiver's 4-digit PIN")).toHaveDisplayValue('');
  await type("Receiver's 4-digit PIN", pin);
  await press('Confirm with PIN');
  await see(
    'Partially accepted. Received parcels are now with Ntinda collection point; the rest stay with you and Vemora Operations was told.',
  );
  // Only the received parcel has moved: leg-1 is with the point, while the damaged leg-2 stays
  // with the rider.
  expect(world.parcels.slice(0, 2).map(({ holder }) => holder)).toEqual(['point', 'rider']);
});

describe('a PIN that no longer counts', () => {
  test.each([
    ['plain', {}, true],
    ['guided', GUIDED, true],
    ['at a counter', TAKES_IN, false],
  ])('is gone from the screen, %s', async (_mode, props, offersNew) => {
    await startBoth();
    openPanel('point', props);
    await see(/^2× Crate of mangoes/);
    decide('leg-1', 'RECEIVED');
    decide('leg-2', 'RECEIVED');
    // The clock is faked before the PIN is issued, so that its expiry is measured on the clock
    // that `passTime` moves.
    jest.useFakeTimers({ advanceTimers: true });
    await press('Confirm check and show PIN');
    expect(shownPin()).toBeOnTheScreen();
    await passTime(61_000);
    expect(shownPin()).toBeNull();
    const expired = screen.queryByRole('button', { name: /^PIN expired/ });
    // A counter takes an expired PIN away altogether, so it has no button that says so; the other
    // modes offer a way to a new one.
    expect(expired !== null).toBe(offersNew);
    if (!offersNew) return;
    await press(/^PIN expired/);
    await press('Show a new PIN');
    expect(shownPin()).toBeOnTheScreen();
  });

  test('never shows when it comes after a counter lost its connection', async () => {
    await startBoth();
    const { api } = openPanel('point', TAKES_IN);
    await see('To accept (1)');
    decide('leg-1', 'RECEIVED');
    decide('leg-2', 'RECEIVED');
    // Keeps the answer back, so the connection can drop and return while the decision is still on
    // its way.
    const late = heldAnswer();
    api.decide.mockReturnValue(late.answer);
    await press('Confirm check and show PIN');
    await connect(false);
    expect(screen.queryByText('From David Okello')).toBeNull();
    await connect(true);
    // The device is online again by now. Looking at the connection alone would let this PIN
    // through; the card has to remember the interruption in between.
    late.give({ status: 'AWAITING_ACCEPTANCE', handover_pin: '4821' });
    await see('Awaiting receiver check and PIN.');
    expect(shownPin()).toBeNull();
    // What was checked is still there.
    expect(button('Confirm check and show PIN')).toBeEnabled();
  });
});

test('a counter in the background reads nothing and shows no parcels', async () => {
  await startBoth();
  jest.useFakeTimers({ advanceTimers: true });
  const { api } = openPanel('point', TAKES_IN);
  await see('From David Okello');
  await passTime(3_000);
  // One reading on opening and one more within the three seconds.
  expect(api.list).toHaveBeenCalledTimes(2);
  await goToBackground();
  await gone('From David Okello');
  await passTime(9_000);
  // Nine seconds would have brought further readings, had they gone on in the background.
  expect(api.list).toHaveBeenCalledTimes(2);
  // A counter that only takes parcels in has nothing to start, so it must not ask what could be
  // handed over.
  expect(api.candidates).not.toHaveBeenCalled();
});

test('guided, a sender enters a PIN only while the receiver has one', async () => {
  await startBoth();
  jest.useFakeTimers({ advanceTimers: true });
  openPanel('rider', GUIDED);
  await see(/^Waiting for Ntinda collection point to check each parcel/);
  expect(screen.queryByLabelText("Receiver's 4-digit PIN")).toBeNull();
  // Decided straight through the service, which gives the receiver a PIN without mounting their
  // screen.
  await service.apiFor('point').decide('handover-1', { version: 1, decisions: [] });
  await press('Check handovers');
  await see(/has checked the parcels/);
  // The letter is dropped and the rest cut to four digits: 48x219 becomes 4821.
  await type("Receiver's 4-digit PIN", '48x219');
  expect(screen.getByLabelText("Receiver's 4-digit PIN")).toHaveDisplayValue('4821');
  expect(button('Confirm with PIN')).toBeEnabled();
  await passTime(61_000);
  await see('Ask the receiver for a new PIN.');
  // Four digits are still typed, so it is the PIN's expiry that locks the button.
  expect(button('Confirm with PIN')).toBeDisabled();
});

describe('starting', () => {
  // Reduces each start to its parcels, in the order chosen, and its request id.
  const sent = (api: ReturnType<typeof openPanel>['api']) =>
    api.start.mock.calls.map(([body]) => [body.legIds.join(), body.clientRequestId]);

  test('a start that is sent again is known by its id, another choice is not', async () => {
    const { api, readAgain } = openPanel('rider');
    // After a timeout nobody knows whether the start was recorded, so the message must say to
    // check first; the 409 further down is a plain refusal.
    api.start.mockRejectedValue(new RequestTimeoutError(true));
    await press('Start handover (2)');
    await see(/^Check the handover before trying again: No answer from Vemora/);
    api.start.mockRejectedValue(refusal(409, 'The point is full.'));
    await press('Start handover (2)');
    await see('Not recorded: The point is full.');
    // Unpicking and picking leg-1 again leaves the same two parcels, but now in the order leg-2,
    // leg-1. That counts as a new choice.
    fireEvent.press(screen.getByTestId('pick-leg-1'));
    fireEvent.press(screen.getByTestId('pick-leg-1'));
    await press('Start handover (2)');
    // One of them was handed over elsewhere.
    Object.assign(world.parcels[0] as object, { holder: 'point', next: undefined });
    await readAgain();
    await press('Start handover (1)');

    const [first, again, chosenAnew, fewer] = sent(api);
    // Same parcels and same id, by which the service can tell a repeat from a second handover.
    expect(again).toEqual(first);
    expect(chosenAnew?.[0]).toBe('leg-2,leg-1');
    expect(fewer?.[0]).toBe('leg-2');
    // Three distinct ids for three choices; the repeated start is left out because it shares the
    // first one.
    expect(new Set([first, chosenAnew, fewer].map((start) => start?.[1])).size).toBe(3);
  });

  test('what was done is not offered again while the lists are being read', async () => {
    const { api } = openPanel('rider');
    await see('Start handover (2)');
    // An answer that is never given, so the reading after each action stays open and the panel has
    // to go by what it did itself.
    const unread = heldAnswer().answer;
    api.candidates.mockReturnValueOnce(unread);
    await press('Start handover (2)');
    await see(/^Handover started/);
    expect(button('Start handover (0)')).toBeDisabled();
    api.list.mockReturnValueOnce(unread);
    await press('Cancel handover');
    await see('Handover cancelled. The parcels stay with you.');
    // The record on screen still says the handover is awaited, and only the card's own memory of
    // the cancelling locks this button.
    expect(button('Cancel handover')).toBeDisabled();
  });

  test('guided, the person chooses every parcel, and starts nothing after a failed reading', async () => {
    const { api, readAgain } = openPanel('rider', GUIDED);
    expect(await screen.findByRole('button', { name: 'Start handover (0)' })).toBeDisabled();
    fireEvent.press(screen.getByTestId('pick-leg-2'));
    expect(button('Start handover (1)')).toBeEnabled();
    api.candidates.mockRejectedValueOnce(new Error('No answer'));
    await readAgain();
    await see('Could not load handovers.');
    // The choice of leg-2 is kept, but a list that failed to load may be out of date. Once it has
    // been read again, the same choice can be sent without picking anew.
    expect(button('Start handover (1)')).toBeDisabled();
    await press('Try again');
    await press('Start handover (1)');
    expect(sent(api)[0]?.[0]).toBe('leg-2');
  });
});

test('what must not be taken cannot be received, also when that turns out later', async () => {
  await service.apiFor('point').start({
    receiverType: 'RIDER',
    receiverId: 'rider',
    legIds: ['leg-4'],
    clientRequestId: 'ho-1',
  });
  const { readAgain } = openPanel('rider');
  await see('Weight: Unknown · Longest item: 180 cm');
  await see(/^Check each parcel\. If it cannot fit here/);
  decide('leg-4', 'RECEIVED');
  await press('Confirm check and show PIN');
  const cement = world.parcels.find(({ leg_id }) => leg_id === 'leg-4');
  // The refusal arises after the parcel was marked received and a PIN was given, and the panel
  // learns of it with the next reading.
  if (cement?.build_intake) cement.build_intake.refusal = 'Too heavy for a motorcycle.';
  await readAgain();
  expect(shownPin()).toBeNull();
  await press('Close old PIN and review again');
  // The old decision is still RECEIVED, which the refusal no longer allows. Another decision frees
  // the button.
  expect(button('Show a new PIN')).toBeDisabled();
  expect(screen.getByTestId(`decide-${item('leg-4')}-RECEIVED`)).toBeDisabled();
  decide('leg-4', 'MISSING');
  expect(button('Show a new PIN')).toBeEnabled();
});
