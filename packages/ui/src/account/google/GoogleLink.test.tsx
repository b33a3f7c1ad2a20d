import { act, render, screen, userEvent, waitFor } from '@testing-library/react-native';
import { secureStore } from '../../platform/secureStore';
import { fakeDeepLinks } from '../../testing/fakeDeepLinks';
import { GoogleLinkPanel, useGoogleLink } from './GoogleLink';

jest.mock('../../platform/deepLinks', () => require('../../testing/fakeDeepLinks').fakeDeepLinks);
jest.mock('../../platform/browserHandOff', () => ({
  ...jest.requireActual('../../platform/browserHandOff'),
  handOffToBrowser: jest.fn(async () => {}),
}));

const UNLINKED = { available: true, linked: false };
const LINKED = { available: true, linked: true, destination: 'a***@gmail.com' };
const post = jest.fn();
const get = jest.fn();

function Panel() {
  const state = useGoogleLink('OPERATOR', post, get);
  return state.available && <GoogleLinkPanel state={state} />;
}

const comeBack = (query = '?vemora_google_code=c1') =>
  act(async () => fakeDeepLinks.arrive(`vemora-operations://google-auth${query}`));
const linkButton = () => screen.findByRole('button', { name: 'Link Google account' });

beforeEach(() => {
  jest.resetAllMocks();
  get.mockResolvedValue(UNLINKED);
});

test('a person links an account, busy until they are back', async () => {
  post
    .mockResolvedValueOnce({ finishToken: 'f1', authorizationUrl: 'https://google.example/' })
    .mockResolvedValueOnce({ status: 'LINKED', destination: LINKED.destination });
  render(<Panel />);
  await userEvent.press(await linkButton());
  expect(await linkButton()).toBeBusy();

  get.mockResolvedValue(LINKED);
  await comeBack();
  expect(post.mock.calls).toEqual([
    ['/security/google/link', { app: 'OPERATOR', returnUri: 'vemora-operations://google-auth' }],
    ['/security/google/finish', { finishToken: 'f1', returnCode: 'c1' }],
  ]);
  screen.getByText('Google account a***@gmail.com linked. You can now continue with Google.');
  screen.getByText(/^This account signs in with a\*\*\*@gmail\.com, in every Vemora app\./);
  expect(screen.queryByRole('button')).toBeNull();
});

test.each([
  [() => post.mockResolvedValue({ status: 'LINKED' }), 'Google account linked.', 0],
  [
    () => post.mockResolvedValue({ status: 'CANCELLED' }),
    'Linking was cancelled. Nothing changed.',
    1,
  ],
  [() => post.mockRejectedValue(new Error('')), 'Something went wrong. Please try again.', 1],
])('a return can end in %#', async (answer, text, offers) => {
  answer();
  render(<Panel />);
  await linkButton();
  await secureStore.set(
    'vemora.googleSignIn.OPERATOR',
    JSON.stringify({ finishToken: 'f1', purpose: 'LINK', savedAt: Date.now() }),
    'whileUnlocked',
  );
  get.mockRejectedValue(new Error('No connection'));
  await comeBack();
  await waitFor(() => screen.getByText(text));
  expect(screen.queryAllByRole('button', { busy: false })).toHaveLength(offers);
});

test('a start that fails says so and can be tried again', async () => {
  post.mockRejectedValue(new Error('No connection'));
  render(<Panel />);
  await userEvent.press(await linkButton());
  screen.getByText('No connection');
  expect(await linkButton()).toBeEnabled();
});

test('a return that brings nothing can be tried again', async () => {
  post.mockResolvedValue({ finishToken: 'f1', authorizationUrl: 'https://google.example/' });
  render(<Panel />);
  await userEvent.press(await linkButton());
  await comeBack('');
  screen.getByText('Something went wrong. Please try again.');
  expect(await linkButton()).toBeEnabled();
});
