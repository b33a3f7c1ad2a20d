import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { type AuthChallenge, resolveAuthChallenge } from '../account/authChallenges';
import { deviceLock } from '../platform/deviceLock';
import { fakeDevice } from '../testing/fakeDevice';
import { comeBack, goToBackground } from '../testing/goToBackground';
import { heldAnswer } from '../testing/heldAnswer';
import { press, type } from '../testing/screenSteps';
import { SecurityProvider } from './SecurityProvider';
import type { SecurityApi } from './securityApi';
import { rememberedMethod, rememberMethod } from './securityMethods';

jest.mock('../platform/deviceLock');
const device = jest.mocked(deviceLock);

const api: jest.Mocked<SecurityApi> = {
  get: jest.fn(),
  setMethod: jest.fn(),
  setSecret: jest.fn(),
  requestCode: jest.fn(async () => '+256 ••• 16'),
  stepUp: jest.fn(),
};

const onSignOut = jest.fn();

/** Starts the signed-in screens of an account, for which the device may remember another method. */
async function open(ownMethod: string | Error, remembered?: string) {
  if (remembered) await rememberMethod(remembered);
  if (ownMethod instanceof Error) api.get.mockRejectedValue(ownMethod);
  else api.get.mockResolvedValue(ownMethod);
  render(
    <SecurityProvider api={api} onSignOut={onSignOut}>
      <Text>Orders</Text>
    </SecurityProvider>,
  );
  // Not before it is known whether they are locked.
  expect(screen.queryByText('Orders')).toBeNull();
  await act(async () => {});
}

const demand = (methods = ['APP_PIN', 'CODE'], action = 'refund an order') =>
  askFor({ kind: 'STEP_UP', action, methods });
/** Puts a demand to the person, and gives the answer as soon as there is one. */
async function askFor(challenge: AuthChallenge) {
  const answer = jest.fn<void, [boolean]>();
  await act(async () => {
    resolveAuthChallenge(challenge).then(answer);
  });
  return answer;
}

const sheetShown = () => screen.queryByText("Confirm it's you") !== null;

beforeEach(() => {
  jest.clearAllMocks();
  fakeDevice();
  api.stepUp.mockResolvedValue(null);
});

describe('a demand', () => {
  test('is met by the PIN, after a wrong one', async () => {
    await open('APP_PIN');
    const answer = await demand();
    expect(screen.getByText('To refund an order.')).toBeTruthy();

    api.stepUp.mockRejectedValueOnce(new Error('That is not right.'));
    await type('Your app PIN', '1a23-45 678');
    await press('Confirm');
    expect(screen.getByText('That is not right.')).toBeTruthy();
    expect(screen.getByRole('button', { name: 'Confirm' })).toBeDisabled();
    expect(answer).not.toHaveBeenCalled();

    await type('Your app PIN', '2468');
    await act(async () => fireEvent(screen.getByLabelText('Your app PIN'), 'submitEditing'));
    expect(api.stepUp.mock.calls).toEqual([[{ secret: '123456' }], [{ secret: '2468' }]]);
    expect(answer).toHaveBeenCalledWith(true);
    expect(sheetShown()).toBe(false);
  });

  test('asks for the first secret among its methods, each dot once', async () => {
    await open('NONE');
    await demand(['DEVICE_FACE', 'APP_PATTERN', 'APP_PIN']);
    for (const dot of [1, 5, 5, 9]) fireEvent.press(screen.getByLabelText(`dot ${dot}`));
    expect(screen.getByRole('button', { name: 'Confirm' })).toBeDisabled();
    fireEvent.press(screen.getByLabelText('dot 2'));
    await press('Confirm');
    expect(api.stepUp).toHaveBeenCalledWith({ secret: '1-5-9-2' });
  });

  test('without a secret sends one code', async () => {
    await open('NONE');
    api.requestCode.mockRejectedValueOnce(new Error(''));
    await demand(['DEVICE_FACE']);
    expect(screen.getByText('Could not send a code.')).toBeTruthy();
    expect(screen.getByText('Sending you a code…')).toBeTruthy();
    await press('Cancel');

    const answer = await demand();
    await press('Send me a code instead');
    expect(screen.getByText('We sent a code to +256 ••• 16.')).toBeTruthy();
    await type('Code', '123456');
    await press('Confirm');
    expect(api.stepUp).toHaveBeenCalledWith({ code: '123456' });
    expect(answer).toHaveBeenCalledWith(true);
    expect(api.requestCode).toHaveBeenCalledTimes(2);
  });

  test('gives way to a newer one, and ends with the provider', async () => {
    await open('NONE');
    const first = await demand();
    const second = await askFor({ kind: 'AREA', message: 'Choose your city first.' });
    expect(first).toHaveBeenCalledWith(false);
    await press('OK');
    expect(second).toHaveBeenCalledWith(false);

    const last = await demand();
    await act(async () => screen.unmount());
    expect(last).toHaveBeenCalledWith(false);
    expect(await resolveAuthChallenge({ kind: 'AREA', message: '' })).toBe(false);
  });

  test('that refuses the very confirmation leaves the sheet as it is', async () => {
    await open('NONE');
    const answer = await demand();
    api.stepUp.mockImplementationOnce(async () => {
      const met = await resolveAuthChallenge({ kind: 'STEP_UP', action: '', methods: ['CODE'] });
      if (!met) throw new Error('Confirm it is you first.');
    });
    await type('Your app PIN', '2468');
    await press('Confirm');
    expect(screen.getByText('Confirm it is you first.')).toBeTruthy();
    expect(answer).not.toHaveBeenCalled();
    expect(api.requestCode).not.toHaveBeenCalled();
  });
});

describe('the lock', () => {
  test('hides the screens at start and whenever the application leaves, until the PIN opens it', async () => {
    await open('APP_PIN', 'APP_PIN');
    expect(screen.queryByText('Orders')).toBeNull();
    await type('Your app PIN', '2468');
    await press('Confirm');
    expect(screen.getByText('Orders')).toBeTruthy();
    await goToBackground();
    expect(screen.queryByText('Orders')).toBeNull();
    expect(await rememberedMethod()).toBe('APP_PIN');
  });

  test('asks anew when the screens were left before the service had answered', async () => {
    await open('APP_PIN', 'APP_PIN');
    const { answer, give } = heldAnswer<null>();
    api.stepUp.mockReturnValueOnce(answer);
    await type('Your app PIN', '2468');
    await press('Confirm');
    await goToBackground();
    await comeBack();
    await act(async () => give(null));
    expect(screen.queryByText('Orders')).toBeNull();
    expect(screen.getByLabelText('Your app PIN')).toHaveDisplayValue('');
    await type('Your app PIN', '2468');
    await press('Confirm');
    expect(screen.getByText('Orders')).toBeTruthy();
  });

  test('is its owner’s alone: the next worker is not asked for it, and can sign them out', async () => {
    const device = fakeDevice();
    await open('APP_PIN', 'APP_PIN');
    await press('Sign out');
    expect(onSignOut).toHaveBeenCalled();
    screen.unmount();
    device.signIn('brian');
    await open(new Error('No connection'));
    expect(screen.getByText('Orders')).toBeTruthy();
  });

  test.each([
    ['set', 'NONE', 'APP_PIN', 'Your app PIN'],
    ['changed', 'APP_PIN', 'APP_PATTERN', 'dot 1'],
    ['removed', 'APP_PIN', 'NONE', 'Orders'],
  ])('that was %s in another tab is so here too', async (_how, before, after, shown) => {
    await open(before, before);
    await goToBackground();
    await rememberMethod(after);
    await comeBack();
    expect(screen.queryByText(shown) ?? screen.queryByLabelText(shown)).toBeTruthy();
    expect(sheetShown()).toBe(after !== 'NONE');
  });

  test('that is new comes up once the screens have been left', async () => {
    await open('APP_PIN');
    await comeBack();
    expect(screen.getByText('Orders')).toBeTruthy();
    await goToBackground();
    expect(screen.queryByText('Orders')).toBeNull();
  });

  test.each([
    ['NONE', 'is open', 'Orders'],
    ['DEVICE_FACE', 'is open', 'Orders'],
    ['APP_PATTERN', 'asks for the pattern', 'dot 1'],
    [new Error('No connection'), 'stays', 'Your app PIN'],
  ])('that the service may know better: with %s it %s', async (own, _outcome, shown) => {
    await open(own, 'APP_PIN');
    const found = screen.queryByText(shown) ?? screen.queryByLabelText(shown);
    expect(found).toBeTruthy();
    expect(sheetShown()).toBe(shown !== 'Orders');
  });

  test('opens by the device where it has a lock; otherwise the PIN can be typed again', async () => {
    await open('APP_PIN', 'APP_PIN');
    await press('Send me a code instead');
    device.isSetUp.mockResolvedValueOnce(false);
    await press('Cancel');
    expect(device.confirm).not.toHaveBeenCalled();
    expect(screen.getByLabelText('Your app PIN')).toBeTruthy();
    await press('Cancel');
    expect(device.confirm).toHaveBeenCalledWith('Unlock Vemora');
    expect(screen.getByText('Orders')).toBeTruthy();
  });
});
