import { act, fireEvent, render, screen, userEvent, waitFor } from '@testing-library/react-native';
import { handOffToBrowser } from '../../platform/browserHandOff';
import { secureStore } from '../../platform/secureStore';
import { fakeDeepLinks } from '../../testing/fakeDeepLinks';
import { heldAnswer } from '../../testing/heldAnswer';
import { refusal } from '../../testing/refusal';
import { ContinueWithGoogle } from './ContinueWithGoogle';

jest.mock('../../platform/deepLinks', () => require('../../testing/fakeDeepLinks').fakeDeepLinks);
jest.mock('../../platform/browserHandOff', () => ({
  ...jest.requireActual('../../platform/browserHandOff'),
  handOffToBrowser: jest.fn(async () => {}),
}));

const PENDING_KEY = 'vemora.googleSignIn.OPERATOR';
const DEVICE = { label: 'Operations app', platform: 'Android' };
const START = { finishToken: 'f1', authorizationUrl: 'https://google.example/choose' };
const SIGNED_IN = { status: 'SIGNED_IN', result: { token: 't' } };
const LOST = 'Google sign-in could not be completed. Tap Continue with Google to start again.';
const FINISH_FAILED =
  'Could not complete sign-in. Check your connection and tap Continue with Google to start again.';

const post = jest.fn();
const onResult = jest.fn();
const onError = jest.fn();

const comeBack = (query = '?vemora_google_code=c%2B1&x=1#top') =>
  act(async () => fakeDeepLinks.arrive(`vemora-operations://google-auth${query}`));
const leave = (savedAt = Date.now(), purpose = 'LOGIN') =>
  secureStore.set(
    PENDING_KEY,
    JSON.stringify({ finishToken: 'f1', purpose, savedAt }),
    'whileUnlocked',
  );
const show = () =>
  render(
    <ContinueWithGoogle
      app="OPERATOR"
      post={post}
      device={() => DEVICE}
      onResult={onResult}
      onError={onError}
    />,
  );
const button = () => screen.getByRole('button', { name: 'Continue with Google' });

beforeEach(() => {
  jest.resetAllMocks();
  fakeDeepLinks.startingLink.mockResolvedValue(null);
});

test('a person goes to Google, comes back and is signed in', async () => {
  post.mockResolvedValueOnce(START).mockResolvedValueOnce(SIGNED_IN);
  show();
  await userEvent.press(button());
  expect(post).toHaveBeenCalledWith('/google/start', {
    app: 'OPERATOR',
    returnUri: 'vemora-operations://google-auth',
  });
  expect(handOffToBrowser).toHaveBeenCalledWith(START.authorizationUrl);

  await comeBack();
  expect(post).toHaveBeenLastCalledWith('/google/finish', {
    finishToken: 'f1',
    returnCode: 'c+1',
    device: DEVICE,
  });
  expect(onResult).toHaveBeenCalledWith(SIGNED_IN);
  expect(await secureStore.get(PENDING_KEY)).toBeNull();
  expect(onError.mock.calls).toEqual([[undefined], [undefined]]);
});

test('a return that came before the button is finished once it shows', async () => {
  post.mockResolvedValue(SIGNED_IN);
  await leave();
  await comeBack();
  show();
  await waitFor(() => expect(onResult).toHaveBeenCalledWith(SIGNED_IN));
});

test('the browser stays closed when the device cannot keep the record', async () => {
  post.mockResolvedValue(START);
  const get = jest.spyOn(secureStore, 'get').mockRejectedValue(new Error('locked'));
  show();
  await userEvent.press(button());
  get.mockRestore();
  expect(onError).toHaveBeenLastCalledWith(
    'Could not prepare Google sign-in on this device. Try again.',
  );
  expect(handOffToBrowser).not.toHaveBeenCalled();
});

test.each([
  ['without a code', '', 0],
  ['ten minutes late', undefined, 600_000],
])('a return %s is lost', async (_case, query, age) => {
  await leave(Date.now() - age);
  show();
  await comeBack(query);
  expect(onError.mock.calls).toEqual([[LOST]]);
  expect(post).not.toHaveBeenCalled();
  expect(await secureStore.get(PENDING_KEY)).toBeNull();
});

test('a return that belongs to linking an account is left alone', async () => {
  await leave(Date.now(), 'LINK');
  show();
  await comeBack();
  expect(onError).not.toHaveBeenCalled();
  expect(await secureStore.get(PENDING_KEY)).not.toBeNull();
});

test('one hand-off runs at a time, and a return during it is finished right after', async () => {
  const opened = heldAnswer<void>();
  const finished = heldAnswer<unknown>();
  post.mockResolvedValueOnce(START).mockReturnValueOnce(finished.answer);
  jest.mocked(handOffToBrowser).mockReturnValue(opened.answer);
  show();
  await act(async () => {
    fireEvent.press(button());
    fireEvent.press(button());
  });
  await comeBack();
  expect(post).toHaveBeenCalledTimes(1);
  expect(button()).toBeBusy();

  await act(async () => opened.give());
  expect(post).toHaveBeenCalledTimes(2);
  expect(button()).toBeBusy();
  await act(async () => finished.give(SIGNED_IN));
  expect(onResult).toHaveBeenCalledWith(SIGNED_IN);
  expect(button()).not.toBeBusy();
});

test.each([
  [refusal(409, 'Refused'), 'Refused'],
  [refusal(503), FINISH_FAILED],
  [new Error('No connection'), FINISH_FAILED],
])('a finish that fails with %p says "%s"', async (error, text) => {
  post.mockRejectedValue(error);
  await leave();
  show();
  await comeBack();
  expect(onError).toHaveBeenLastCalledWith(text);
});

test('an answer that the application refuses is a failed sign-in', async () => {
  post.mockResolvedValue(SIGNED_IN);
  onResult.mockRejectedValue(new Error('Could not sign in.'));
  await leave();
  show();
  await comeBack();
  expect(onError).toHaveBeenLastCalledWith(FINISH_FAILED);
});

test.each([
  ['No connection — cannot do this.', 'No connection — cannot do this.'],
  ['', 'Could not reach Vemora. Check your connection and try again.'],
])('a start that fails with "%s" says "%s"', async (message, text) => {
  post.mockRejectedValue(new Error(message));
  show();
  await userEvent.press(button());
  expect(onError).toHaveBeenLastCalledWith(text);
});
