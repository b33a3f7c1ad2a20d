import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { deviceLock } from '../../platform/deviceLock';
import { secureStore } from '../../platform/secureStore';
import { isAppLockEnabled, setAppLockEnabled } from '../../security/appLock';
import { fakeAccountService } from '../../testing/fakeAccountService';
import { fakeDeepLinks } from '../../testing/fakeDeepLinks';
import { heldAnswer } from '../../testing/heldAnswer';
import { refusal } from '../../testing/refusal';
import { button } from '../../testing/screenSteps';
import type { SecurityOverview } from '../securitySettingsApi';
import { PasswordSecurity } from './PasswordSecurity';

jest.mock('../../platform/deviceLock');
jest.mock('../../platform/deepLinks', () => require('../../testing/fakeDeepLinks').fakeDeepLinks);
const device = jest.mocked(deviceLock);

const session = (id: string) => ({ id, current: id === 'this', deviceLabel: id, platform: 'Web' });
const OVERVIEW: SecurityOverview = {
  signIn: { linked: true, destination: 's•••@vemora.example' },
  twoStep: { enabled: false, availableChannels: ['EMAIL', 'WHATSAPP'] },
  sessions: ['this', 'Tablet', 'Old phone'].map(session),
  contacts: {
    email: { destination: 'sarah@vemora.example', verified: true },
    whatsapp: { destination: '+256701000009', verified: false },
  },
  recentActivity: [],
};
const SENT = { resendAfterSeconds: 30 };

let cache: QueryClient;

async function open(overview: unknown = {}, more: Record<string, unknown> = {}) {
  const service = fakeAccountService('OPERATOR', {
    '/security':
      overview instanceof Error ? overview : { ...OVERVIEW, ...(overview as typeof OVERVIEW) },
    ...more,
  });
  cache = new QueryClient({
    defaultOptions: { queries: { retry: false, gcTime: Number.POSITIVE_INFINITY } },
  });
  render(
    <QueryClientProvider client={cache}>
      <PasswordSecurity />
    </QueryClientProvider>,
  );
  await settle();
  return service;
}

/** The cache tells its readers of an answer some turns later. */
const settle = () =>
  act(async () => {
    for (let turn = 0; turn < 5; turn += 1) await new Promise((resolve) => setTimeout(resolve));
  });
async function readAgain() {
  cache.refetchQueries();
  await settle();
}

async function press(name: string | RegExp) {
  fireEvent.press(button(name));
  await settle();
}
async function type(label: string, text: string) {
  fireEvent.changeText(screen.getByLabelText(label), text);
  await settle();
}
const twoStep = () => screen.getByRole('switch', { name: 'Two-step verification' });
const biometrics = () => screen.getByRole('switch', { name: 'Use biometrics to unlock Vemora' });
async function flip(control: ReturnType<typeof twoStep>) {
  fireEvent.press(control);
  await settle();
}

beforeEach(() => setAppLockEnabled(false));
afterEach(() => cache.clear());

test.each([
  [refusal(503, 'Closed for the night.'), 'Closed for the night.'],
  [
    { contacts: undefined },
    'Your sign-in and security settings could not be loaded. Please try again.',
  ],
])(
  'without a usable overview there is only its alert, until it can be read',
  async (overview, text) => {
    const { answers } = await open(overview);
    expect(screen.getByText(text)).toBeOnTheScreen();
    expect(screen.getAllByRole('header')).toHaveLength(1);

    answers['/security'] = OVERVIEW;
    await press('Try again');
    expect(screen.queryByText(text)).toBeNull();
    expect(screen.getByRole('header', { name: 'Your devices' })).toBeOnTheScreen();
  },
);

test('what somebody has typed outlives a refresh that fails', async () => {
  const { answers } = await open();
  await press(/^Email\./);
  await type('New email address', 'new@vemora.example');

  const working = answers['/security'];
  answers['/security'] = refusal(503, 'Closed for the night.');
  await readAgain();
  expect(screen.getByText('Closed for the night.')).toBeOnTheScreen();
  expect(screen.queryByRole('header', { name: 'Contact details' })).toBeNull();

  answers['/security'] = working;
  await readAgain();
  expect(screen.getByLabelText('New email address')).toHaveProp('value', 'new@vemora.example');
});

describe('devices', () => {
  test('two show until the list is opened, and each can be signed out', async () => {
    const { answers, sentTo } = await open({}, { '/security/sessions/Tablet': null });
    expect(screen.queryByText('Old phone · Web')).toBeNull();
    await press(/^Manage devices/);
    expect(screen.getByText('Old phone · Web')).toBeOnTheScreen();

    answers['/security'] = { ...OVERVIEW, sessions: ['this', 'Old phone'].map(session) };
    fireEvent.press(screen.getAllByRole('button', { name: 'Sign out' })[0]);
    await settle();
    expect(sentTo('/security/sessions/Tablet')).toHaveLength(1);
    expect(screen.getByText('That device was signed out.')).toBeOnTheScreen();
    expect(screen.queryByText('Tablet · Web')).toBeNull();
  });

  test('all others are signed out after a question, once', async () => {
    const { answer, give } = heldAnswer();
    const { answers, sentTo } = await open(
      {},
      { '/security/sessions/sign-out-others': () => answer },
    );
    await press(/^Manage devices/);
    await press('Sign out of all other devices');
    expect(screen.getByText(/^2 other devices will be signed out/)).toBeOnTheScreen();

    await press('Sign out other devices');
    expect(button('Saving…')).toBeBusy();
    answers['/security'] = { ...OVERVIEW, sessions: [session('this')] };
    give({ signedOut: 1 });
    await settle();
    expect(sentTo('/security/sessions/sign-out-others')).toHaveLength(1);
    expect(screen.getByText('1 other device was signed out.')).toBeOnTheScreen();
    expect(screen.getByText("You're only signed in on this device.")).toBeOnTheScreen();
    expect(screen.queryByRole('button', { name: 'Sign out of all other devices' })).toBeNull();
  });
});

describe('two-step verification', () => {
  test('is turned on by a code to the chosen contact', async () => {
    const { answers, sentTo } = await open(
      {},
      { '/security/two-step/send-code': SENT, '/security/two-step/enable': {} },
    );
    await flip(twoStep());
    expect(twoStep()).toBeChecked();
    await press('Send a test code by Email');
    expect(screen.getByText('Code sent by Email')).toBeOnTheScreen();

    await press('Send codes by Phone number');
    expect(screen.queryByText('Code sent by Email')).toBeNull();
    await press('Send a test code by Phone number');
    answers['/security'] = { ...OVERVIEW, twoStep: { ...OVERVIEW.twoStep, enabled: true } };
    await type('Enter the code to turn it on', '123456');
    expect(sentTo('/security/two-step/enable')).toEqual([{ channel: 'WHATSAPP', code: '123456' }]);
    expect(screen.getByText('On — codes go to your verified contact')).toBeOnTheScreen();
    expect(screen.queryByText('Enter the code to turn it on')).toBeNull();
  });

  test('needs a verified contact, and its panel closes by the switch', async () => {
    await open({ twoStep: { enabled: false, availableChannels: [] } });
    await flip(twoStep());
    expect(screen.getByText('Verify your email address first.')).toBeOnTheScreen();
    expect(screen.queryByRole('button', { name: /^Send/ })).toBeNull();
    await flip(twoStep());
    expect(screen.queryByText('Verify your email address first.')).toBeNull();
    expect(twoStep()).not.toBeChecked();
  });

  test('is turned off only after a question, and a refusal is heard', async () => {
    const enabled = { ...OVERVIEW.twoStep, enabled: true };
    const { answers, sentTo } = await open(
      { twoStep: enabled },
      { '/security/two-step/disable': refusal(403, 'Confirm it is you first.') },
    );
    await flip(twoStep());
    await press('Cancel');
    expect(sentTo('/security/two-step/disable')).toHaveLength(0);

    await flip(twoStep());
    await press('Turn off');
    expect(screen.getByText('Confirm it is you first.')).toBeOnTheScreen();
    expect(twoStep()).toBeChecked();

    answers['/security/two-step/disable'] = {};
    answers['/security'] = OVERVIEW;
    await flip(twoStep());
    await press('Turn off');
    expect(twoStep()).not.toBeChecked();
  });
});

test('a change whose answer got lost shows as it was made', async () => {
  const { answers } = await open(
    { twoStep: { ...OVERVIEW.twoStep, enabled: true } },
    { '/security/two-step/disable': new Error('Network request failed') },
  );
  answers['/security'] = OVERVIEW;
  await flip(twoStep());
  await press('Turn off');
  expect(screen.getByText(/^You seem to be offline/)).toBeOnTheScreen();
  expect(twoStep()).not.toBeChecked();
});

describe('contacts', () => {
  test('an address is changed by the code that was sent there', async () => {
    const { answers, sentTo } = await open(
      {},
      {
        '/security/contact/send-code': SENT,
        '/security/contact/confirm': refusal(400, 'That code is wrong.'),
      },
    );
    await press(/^Email\./);
    await type('New email address', ' a@b ');
    expect(button('Send code')).toBeDisabled();
    await type('New email address', ' new@vemora.example ');
    await press('Send code');
    expect(screen.getByLabelText('New email address')).toHaveProp('editable', false);

    // A code that was sent waits while its panel is closed.
    await press(/^Email\./);
    await press(/^Email\./);
    await type('Code sent to the new address', '111111');
    expect(screen.getByText('That code is wrong.')).toBeOnTheScreen();

    answers['/security/contact/confirm'] = {};
    await type('Code sent to the new address', '123456');
    expect(sentTo('/security/contact/confirm')[1]).toEqual({
      channel: 'EMAIL',
      value: 'new@vemora.example',
      code: '123456',
    });
    expect(screen.getByText('Email updated and verified.')).toBeOnTheScreen();
    expect(screen.getByLabelText('New email address')).toHaveProp('value', '');
  });

  test('another address is added, and removed', async () => {
    const other = { id: 'c1', channel: 'EMAIL', destination: 'other@vemora.example' };
    const { answers, sentTo } = await open(
      {},
      {
        '/security/contacts/send-code': SENT,
        '/security/contacts': {},
        '/security/contacts/c1': null,
      },
    );
    await press(/^Add another email address/);
    await type('Email address to add', other.destination);
    await press('Send code');
    answers['/security'] = { ...OVERVIEW, extraContacts: [other] };
    await type('Code sent to the new address', '123456');
    expect(sentTo('/security/contacts')).toHaveLength(1);
    expect(screen.getByText('Email added and verified.')).toBeOnTheScreen();

    answers['/security'] = OVERVIEW;
    await press('Remove');
    expect(sentTo('/security/contacts/c1')).toHaveLength(1);
    expect(screen.queryByText('Other email address')).toBeNull();
  });

  test('a phone number is saved as typed and removed by an empty field, without a code', async () => {
    const { answers, sentTo } = await open({}, { '/security/contact/confirm': {} });
    await press(/^Phone number/);
    await press('Remove number');
    expect(screen.getByText('Phone number removed.')).toBeOnTheScreen();

    answers['/security'] = {
      ...OVERVIEW,
      contacts: { ...OVERVIEW.contacts, whatsapp: { verified: false } },
    };
    await readAgain();
    expect(button('Save number')).toBeDisabled();
    await type('Phone number', ' 0701 234 567 ');
    await press('Save number');
    expect(screen.getByText('Phone number saved.')).toBeOnTheScreen();
    expect(sentTo('/security/contact/confirm')).toEqual([
      { channel: 'WHATSAPP', value: '', code: '' },
      { channel: 'WHATSAPP', value: '0701 234 567', code: '' },
    ]);
  });
});

describe('biometrics', () => {
  test('lock the application once the device knows its owner', async () => {
    await open();
    device.confirm.mockResolvedValueOnce(false);
    await flip(biometrics());
    expect(screen.getByText(/^Biometric unlock was not turned on/)).toBeOnTheScreen();
    expect(await isAppLockEnabled()).toBe(false);

    await flip(biometrics());
    expect(biometrics()).toBeChecked();
    expect(screen.queryByText(/^Biometric unlock was not turned on/)).toBeNull();
    expect(await isAppLockEnabled()).toBe(true);

    device.confirm.mockClear();
    await flip(biometrics());
    expect(await isAppLockEnabled()).toBe(false);
    expect(device.confirm).not.toHaveBeenCalled();
  });

  test('are set up in the settings of the device', async () => {
    device.isSetUp.mockResolvedValueOnce(false);
    await open();
    await press('Set up');
    expect(device.openSettings).toHaveBeenCalledTimes(1);
    expect(biometrics()).not.toBeChecked();
  });

  test('are not offered where the device has none', async () => {
    device.hasBiometricHardware.mockRejectedValueOnce(new Error());
    await open();
    expect(screen.getByText(/^This device has no fingerprint/)).toBeOnTheScreen();
    expect(screen.queryByRole('switch', { name: /biometrics/ })).toBeNull();
  });
});

test('a return from Google that waits opens its panel, is finished there, and shows as linked', async () => {
  await secureStore.set(
    'vemora.googleSignIn.OPERATOR',
    JSON.stringify({ finishToken: 'f1', purpose: 'LINK', savedAt: Date.now() }),
    'whileUnlocked',
  );
  act(() => fakeDeepLinks.arrive('vemora-operations://google-auth?vemora_google_code=c1'));
  const linked = { available: true, linked: true, destination: 's•••@vemora.example' };
  let finished = false;
  await open(
    {},
    {
      '/security': () => ({ ...OVERVIEW, signIn: { linked: finished } }),
      '/security/google': () => (finished ? linked : { available: true, linked: false }),
      '/security/google/finish': () => {
        finished = true;
        return { status: 'LINKED' };
      },
    },
  );
  await settle();
  expect(screen.getByText('Google account linked.')).toBeOnTheScreen();
  expect(screen.getByText('Linked')).toBeOnTheScreen();
});

test('the Google panel names no cause before it knows whether a link is offered', async () => {
  const { answer, give } = heldAnswer();
  await open({}, { '/security/google': () => answer });
  await press(/^Google\./);
  expect(screen.queryByText(/is not available on this device/)).toBeNull();
  give({ available: false, linked: false });
  await settle();
  expect(screen.getByText(/is not available on this device/)).toBeOnTheScreen();
});

test('activity is read when it is opened; until it can be, the recent part shows', async () => {
  const failed = { id: 'e1', type: 'SIGN_IN_FAILED', at: '2026-06-15T09:00:00Z' };
  const odd = { id: 'e2', type: 'toString', at: '2026-06-15T09:00:00Z' };
  const { answers, sentTo } = await open(
    { recentActivity: [failed] },
    { '/security/activity': refusal(503, 'Not now.') },
  );
  expect(sentTo('/security/activity')).toHaveLength(0);
  await press(/^1 failed sign-in attempt recently/);
  expect(screen.getByText('Failed sign-in attempt')).toBeOnTheScreen();
  expect(screen.getByText('Not now.')).toBeOnTheScreen();

  answers['/security/activity'] = [failed, odd];
  await readAgain();
  expect(screen.getByText('Security change')).toBeOnTheScreen();
  expect(screen.queryByText('Not now.')).toBeNull();
});
