import { act, screen } from '@testing-library/react-native';
import { heldAnswer } from '../testing/heldAnswer';
import { button, passTime, press, see, show, type } from '../testing/screenSteps';
import { EnterHandoverPin } from './EnterHandoverPin';
import {
  captureHandoverPlace,
  type HandoverLocationSource,
  setHandoverLocationSource,
} from './handoverPlace';
import { ShowHandoverPin } from './ShowHandoverPin';

const NTINDA = { latitude: 0.354, longitude: 32.612 };
const NOW = '2026-03-02T09:00:00.000Z';

beforeEach(() => {
  jest.useFakeTimers({ now: Date.parse(NOW), advanceTimers: true });
  setHandoverLocationSource(async () => NTINDA);
});
afterEach(() => jest.useRealTimers());

test.each<[string, HandoverLocationSource, object]>([
  ['a position', async () => NTINDA, NTINDA],
  [
    'its accuracy',
    async () => ({ ...NTINDA, accuracyMeters: 12 }),
    { ...NTINDA, accuracyMeters: 12 },
  ],
  ['no position', async () => null, {}],
  ['half a position', async () => ({ latitude: 0.3, longitude: Number.NaN }), {}],
  ['a failure', () => Promise.reject(new Error('Switched off')), {}],
  ['silence', () => new Promise(() => {}), {}],
])('the place of a handover, with %s', async (_name, source, found) => {
  setHandoverLocationSource(source);
  jest.setSystemTime(Date.parse(NOW));
  const place = captureHandoverPlace();
  await jest.advanceTimersByTimeAsync(10_000);
  expect(await place).toEqual({ capturedAt: NOW, ...found });
});

describe('showing a PIN', () => {
  const generate = jest.fn();
  const onShown = jest.fn();
  beforeEach(() => jest.resetAllMocks());
  const open = () =>
    show(<ShowHandoverPin title="Order VM-1042" generate={generate} onShown={onShown} />);

  test('it can be read until its end, and a new one takes its place', async () => {
    generate.mockResolvedValue({ pin: '0482', expires_at: '2026-03-02T09:01:00Z' });
    open();
    await press('Show PIN');
    expect(screen.getByLabelText('PIN 0 4 8 2')).toBeOnTheScreen();
    expect(generate).toHaveBeenCalledWith(expect.objectContaining(NTINDA));
    expect(onShown).toHaveBeenCalledTimes(1);
    await passTime(60_000);
    await see('This PIN expired. Tap for a new one.');
    expect(screen.queryByLabelText('PIN 0 4 8 2')).toBeNull();
    generate.mockRejectedValue(new Error('Collected already.'));
    await press('New PIN');
    await see('Collected already.');
  });

  test.each([{ pin: '482' }, { pin: 4821 }, { pin: '4821', expires_at: NOW }, null])(
    'nothing that is no good PIN shows: %j',
    async (grant) => {
      generate.mockResolvedValue(grant);
      open();
      await press('Show PIN');
      await see('Could not get a valid PIN. Check again.');
      expect(screen.queryByLabelText(/^PIN/)).toBeNull();
      expect(onShown).not.toHaveBeenCalled();
    },
  );

  test('a card that was closed asks for nothing, and answers no more', async () => {
    const place = heldAnswer<null>();
    setHandoverLocationSource(() => place.answer);
    const closedEarly = open();
    await press('Show PIN');
    closedEarly.unmount();
    await act(async () => place.give(null));
    expect(generate).not.toHaveBeenCalled();

    const grant = heldAnswer();
    generate.mockReturnValue(grant.answer);
    const closedLate = open();
    await press('Show PIN');
    closedLate.unmount();
    await act(async () => grant.give({ pin: '4821' }));
    expect(generate).toHaveBeenCalledTimes(1);
    expect(onShown).not.toHaveBeenCalled();
  });
});

test('a PIN is typed afresh after a refusal, and confirmed once', async () => {
  const confirm = jest.fn().mockRejectedValueOnce(new Error('That PIN is not right.'));
  const onDone = jest.fn();
  show(<EnterHandoverPin title="Order VM-1042" confirm={confirm} onDone={onDone} />);
  await type("Receiver's PIN", '482x');
  expect(button('Confirm handover')).toBeDisabled();
  await type("Receiver's PIN", '48215');
  await press('Confirm handover');
  await see('That PIN is not right.');
  expect(screen.getByLabelText("Receiver's PIN")).toHaveDisplayValue('');

  const answer = heldAnswer();
  confirm.mockReturnValue(answer.answer);
  await type("Receiver's PIN", '4822');
  await press('Confirm handover');
  await see('Checking PIN. Handover is not confirmed yet.');
  await type("Receiver's PIN", '1111');
  await act(async () => answer.give('done'));
  await see('Handover recorded.');
  expect(confirm).toHaveBeenLastCalledWith('4822', expect.objectContaining(NTINDA));
  expect(onDone).toHaveBeenCalledWith('done');
  expect(button('Confirm handover')).toBeDisabled();
});
