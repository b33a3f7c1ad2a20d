import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, render, screen } from '@testing-library/react-native';
import {
  deviceStorage,
  onWordFromOtherTabs,
  secureStore,
  setOnline,
  tabPerson,
  tellOtherTabs,
} from '@vemora/ui';
import { StrictMode } from 'react';
import { AppState, Text } from 'react-native';
import { openChatJournal } from '../../packages/ui/src/chat/journal/chatJournal';
import { heldAnswer } from '../../packages/ui/src/testing/heldAnswer';
import { answer, holdNextAnswer, requests, transport } from '../testing/fakeTransport';
import { storeSession } from '../testing/storeSession';
import { type AuthContextValue, AuthProvider, useAuth } from './AuthProvider';
import { apiFetch, getAuthToken, setAuthToken, setBaseUrl } from './client';
import type { OperationsSession } from './session';

jest.mock('../../packages/ui/src/platform/otherTabs', () => ({
  ...jest.requireActual('../../packages/ui/src/platform/otherTabs'),
  onWordFromOtherTabs: jest.fn(() => () => {}),
  tellOtherTabs: jest.fn(),
}));
const fromOtherTabs = jest.mocked(onWordFromOtherTabs);
const told = jest.mocked(tellOtherTabs);

/** Another tab says who is signed in now; without a person, nobody. */
const hears = (person = '') => act(() => fromOtherTabs.mock.lastCall?.[1](person));

const ENTRY = 'vemora_ops_session';
const HOUR = 3_600_000;
const ENDED = 'Your sign-in has ended. Please sign in again.';

const sessionOf = (who: string, hours = 8): OperationsSession => ({
  token: `token-${who}`,
  operatorId: who,
  expiresAt: new Date(Date.now() + hours * HOUR).toISOString(),
  actorType: 'OPERATOR',
});
const settle = (ms = 0) => act(() => jest.advanceTimersByTimeAsync(ms));

let queries: QueryClient;
let auth: AuthContextValue;

function Screen() {
  auth = useAuth();
  const state = auth.loading ? 'opening' : (auth.session?.operatorId ?? 'signed out');
  const words = [state, auth.restoreFailed && 'failed', auth.notice];
  return <Text>{words.filter(Boolean).join(': ')}</Text>;
}

const open = () =>
  render(
    <StrictMode>
      <QueryClientProvider client={queries}>
        <AuthProvider>
          <Screen />
        </AuthProvider>
      </QueryClientProvider>
    </StrictMode>,
  );

beforeEach(() => {
  jest.useFakeTimers();
  fromOtherTabs.mockClear();
  told.mockClear();
  queries = new QueryClient();
  setBaseUrl('https://service.test');
  setOnline(true);
  transport.mockResolvedValue(answer(200));
});
afterEach(() => {
  queries.clear();
  setAuthToken(null);
  jest.restoreAllMocks();
  jest.useRealTimers();
});

async function openAs(who: string, hours?: number) {
  await storeSession(sessionOf(who, hours));
  open();
  await settle();
  expect(screen.getByText(who)).toBeTruthy();
}

describe('at start', () => {
  test.each([
    ['a session', sessionOf('amina'), 'amina', 'token-amina'],
    ['nothing', undefined, 'signed out', null],
    ['an expired session', sessionOf('amina', -1), 'signed out: Please sign in again.', null],
    ['a broken text', '{', 'signed out: Please sign in again.', null],
  ])('%s on the device opens as it should', async (_what, stored, shown, token) => {
    if (stored) await storeSession(stored);
    open();
    expect(screen.getByText('opening')).toBeTruthy();
    await settle();
    expect(screen.getByText(shown)).toBeTruthy();
    expect(getAuthToken()).toBe(token);
    if (!token) await expect(secureStore.get(ENTRY)).resolves.toBeNull();
  });

  test('storage that does not answer can be tried again', async () => {
    await storeSession(sessionOf('amina'));
    const { answer, give } = heldAnswer<null>();
    const reading = jest.spyOn(secureStore, 'get').mockReturnValue(answer);
    open();
    await settle(11_999);
    expect(screen.getByText('opening')).toBeTruthy();
    await settle(1);
    expect(screen.getByText('signed out: failed')).toBeTruthy();
    give(null);
    reading.mockRestore();
    act(() => auth.retryRestore());
    expect(screen.getByText('opening')).toBeTruthy();
    await settle();
    expect(screen.getByText('amina')).toBeTruthy();
  });

  test('a stored session that cannot be read can be forgotten', async () => {
    await storeSession(sessionOf('amina'));
    jest.spyOn(secureStore, 'get').mockRejectedValue(new Error('locked'));
    const removal = jest.spyOn(secureStore, 'remove').mockRejectedValueOnce(new Error('locked'));
    open();
    await settle();
    act(() => auth.resetRestore());
    await settle();
    expect(screen.getByText('signed out: failed')).toBeTruthy();
    act(() => auth.resetRestore());
    await settle();
    expect(screen.getByText('signed out: Please sign in again.')).toBeTruthy();
    expect(removal).toHaveBeenCalledTimes(2);
  });
});

test('a fresh installation forgets the sign-in that a deleted one has left', async () => {
  await storeSession(sessionOf('amina'));
  await deviceStorage.removeItem('vemora.installed');
  open();
  await settle();
  expect(screen.getByText('signed out')).toBeTruthy();
  await expect(secureStore.get(ENTRY)).resolves.toBeNull();
  await act(() => auth.login(sessionOf('brian')));
  screen.unmount();
  open();
  await settle();
  expect(screen.getByText('brian')).toBeTruthy();
});

describe('in another tab of the browser', () => {
  test.each([
    ['the same person signs in anew: this one goes on', 'OPERATOR:amina', 'amina'],
    [
      'somebody else signs in: this one ends and says so',
      'OPERATOR:brian',
      'signed out: This browser is signed in to another account now, so this tab was signed out.',
    ],
    ['somebody signs out: this one ends too', '', 'signed out'],
  ])('%s', async (_what, person, shown) => {
    await openAs('amina');
    const newer = JSON.stringify({ ...sessionOf('brian'), token: 'newer' });
    await storeSession(newer);
    hears(person);
    await settle();
    expect(screen.getByText(shown)).toBeTruthy();
    expect(requests()).toEqual(shown === 'amina' ? [] : ['POST https://service.test/auth/logout']);
    // Whatever is stored by now isn't this tab's to remove.
    await expect(secureStore.get(ENTRY)).resolves.toBe(newer);
  });

  test('a sign-in is taken over where the same person was last', async () => {
    jest.spyOn(tabPerson, 'was').mockImplementation((person) => person === 'OPERATOR:amina');
    open();
    await settle();
    hears('OPERATOR:brian');
    await settle();
    expect(screen.getByText('signed out')).toBeTruthy();
    await storeSession(sessionOf('amina'));
    hears('OPERATOR:amina');
    await settle();
    expect(screen.getByText('amina')).toBeTruthy();
  });

  test('somebody signs out while this one opens: it ends signed out', async () => {
    await storeSession(sessionOf('amina'));
    const { answer: read, give } = heldAnswer<string | null>();
    // React begins everything twice here, and the second reading counts.
    jest.spyOn(secureStore, 'get').mockResolvedValueOnce(null).mockReturnValueOnce(read);
    open();
    await settle();
    await secureStore.remove(ENTRY);
    hears();
    give(JSON.stringify(sessionOf('amina')));
    await settle();
    expect(screen.getByText('signed out')).toBeTruthy();
  });

  test('an applicant is approved: nobody else is said to be there, and no sign-in is ended', async () => {
    await storeSession({ ...sessionOf('amina'), token: 'applicant', actorType: 'CUSTOMER' });
    open();
    await settle();
    await act(() => auth.login(sessionOf('amina')));
    await settle();
    expect(screen.getByText('amina')).toBeTruthy();
    expect(told).not.toHaveBeenCalled();
    expect(requests()).toEqual([]);
  });

  test('a sign-in is told of once it is stored, and a sign-out at once', async () => {
    open();
    await settle();
    const stored: unknown[] = [];
    told.mockImplementation(() => stored.push(secureStore.get(ENTRY)));
    await act(() => auth.login(sessionOf('amina')));
    expect(told.mock.calls).toEqual([['signed in', 'OPERATOR:amina']]);
    await expect(stored[0]).resolves.toContain('"operatorId":"amina"');
    act(() => auth.logout());
    expect(told.mock.lastCall).toEqual(['signed in', '']);
  });
});

test('what was written in a chat waits for its person, over other sign-ins', async () => {
  await openAs('amina');
  await openChatJournal('t1').draft('They cook it now.');
  const draft = async () => (await openChatJournal('t1').load()).draft;

  act(() => auth.logout());
  await act(() => auth.login(sessionOf('brian')));
  await expect(draft()).resolves.toBe('');
  // Applicants have ids of their own, which may be a worker's too.
  await act(() => auth.login({ ...sessionOf('amina'), token: 'other', actorType: 'CUSTOMER' }));
  await expect(draft()).resolves.toBe('');
  await act(() => auth.login({ ...sessionOf('amina'), token: 'new' }));
  await expect(draft()).resolves.toBe('They cook it now.');
  setBaseUrl('https://other.test');
  await expect(draft()).resolves.toBe('');
});

describe('signing in', () => {
  test('adopts and stores the session; a second sign-in from the same screen is dropped', async () => {
    open();
    await settle();
    const offered = auth;
    await act(() =>
      Promise.all([offered.login(sessionOf('amina')), offered.login(sessionOf('brian'))]),
    );
    expect(screen.getByText('amina')).toBeTruthy();
    expect(getAuthToken()).toBe('token-amina');
    await expect(secureStore.get(ENTRY)).resolves.toContain('"operatorId":"amina"');

    await act(() => auth.login(sessionOf('brian')));
    expect(screen.getByText('brian')).toBeTruthy();
  });

  test('refuses a session that is over, and changes nothing', async () => {
    open();
    await settle();
    await expect(auth.login(sessionOf('amina', -1))).rejects.toThrow(
      'Could not sign in. Continue with Google to try again.',
    );
    await act(() => auth.login(sessionOf('amina')));
    expect(screen.getByText('amina')).toBeTruthy();
  });

  test('stands even when the device cannot store it, and no older one comes back', async () => {
    open();
    await settle();
    await storeSession(sessionOf('brian'));
    jest.spyOn(secureStore, 'set').mockRejectedValue(new Error('full'));
    await act(() => auth.login(sessionOf('amina')));
    expect(
      screen.getByText(
        'amina: This device could not save your sign-in. You may need to sign in again.',
      ),
    ).toBeTruthy();
    await settle();
    await expect(secureStore.get(ENTRY)).resolves.toBeNull();
  });
});

describe('signing out', () => {
  test('ends the session here at once, and then at the service', async () => {
    await openAs('amina');
    act(() => auth.logout());
    expect(screen.getByText('signed out')).toBeTruthy();
    expect(getAuthToken()).toBeNull();
    await settle();
    expect(requests()).toEqual(['POST https://service.test/auth/logout']);
    expect(transport.mock.lastCall?.[1].headers).toMatchObject({
      Authorization: 'Bearer token-amina',
    });
    await expect(secureStore.get(ENTRY)).resolves.toBeNull();
  });

  test.each([
    ['is told to a worker who is still signed out', false],
    ['is not told to whoever signed in meanwhile', true],
  ])('a stored session that cannot be cleared %s', async (_what, signsInAgain) => {
    await openAs('amina');
    const remove = jest.spyOn(secureStore, 'remove').mockImplementation(async (entry) => {
      if (entry === ENTRY) throw new Error('locked');
    });
    act(() => auth.logout());
    if (signsInAgain) act(() => void auth.login(sessionOf('brian')));
    await settle();
    const notice =
      'Signed out here. Saved sign-in could not be cleared. Secure this device before sharing it.';
    expect(screen.getByText(signsInAgain ? 'brian' : `signed out: ${notice}`)).toBeTruthy();
    remove.mockRestore();
  });

  test('a token that the service refuses ends the session without a call to sign out', async () => {
    await openAs('amina');
    transport.mockResolvedValue(answer(401, { error: 'Sign in' }));
    await act(() => apiFetch('/operations/orders').catch(() => {}));
    await settle();
    expect(screen.getByText(`signed out: ${ENDED}`)).toBeTruthy();
    expect(requests()).toEqual(['GET https://service.test/operations/orders']);
    await expect(secureStore.get(ENTRY)).resolves.toBeNull();
  });

  test('removes a newer sign-in that another tab has stored', async () => {
    await openAs('amina');
    await storeSession({ ...sessionOf('amina'), token: 'newer' });
    act(() => auth.logout());
    await settle();
    await expect(secureStore.get(ENTRY)).resolves.toBeNull();
  });
});

describe('a refused token, where another tab has stored a sign-in since', () => {
  const refuse = async () => {
    transport.mockResolvedValue(answer(401, { error: 'Sign in' }));
    const { tellAtEnd } = auth;
    await act(() => apiFetch('/operations/orders').catch(() => {}));
    await act(async () => tellAtEnd('Not done.'));
    await settle();
  };

  test('of an applicant who was approved there: they go on as a worker', async () => {
    await storeSession({ ...sessionOf('a7'), token: 'applicant', actorType: 'CUSTOMER' });
    open();
    await settle();
    await storeSession(sessionOf('amina'));
    await refuse();
    expect(screen.getByText('amina')).toBeTruthy();
  });

  test('of the same worker: they go on with that, and are told what became of their last step', async () => {
    await openAs('amina');
    await storeSession({ ...sessionOf('amina'), token: 'newer' });
    await refuse();
    expect(screen.getByText('amina: Not done.')).toBeTruthy();
    expect(getAuthToken()).toBe('newer');
    await act(async () => auth.tellAtEnd('Maybe done.'));
    expect(screen.getByText('amina: Not done. Maybe done.')).toBeTruthy();
    await settle(10_000);
    expect(screen.getByText('amina')).toBeTruthy();
  });

  test('of another one: it stays theirs', async () => {
    await openAs('amina');
    await storeSession(sessionOf('brian'));
    await refuse();
    expect(screen.getByText(`signed out: ${ENDED} Not done.`)).toBeTruthy();
    await expect(secureStore.get(ENTRY)).resolves.toContain('"operatorId":"brian"');
    await act(() => auth.login(sessionOf('brian')));
    expect(screen.getByText('brian')).toBeTruthy();
  });
});

describe('a session that runs out', () => {
  test('is ended when its time has come, hours later', async () => {
    await openAs('amina', 3);
    await settle(3 * HOUR - 1000);
    expect(screen.getByText('amina')).toBeTruthy();
    await settle(1000);
    expect(screen.getByText(`signed out: ${ENDED}`)).toBeTruthy();
  });

  test('while the application slept is ended when it comes back', async () => {
    const listening = jest.spyOn(AppState, 'addEventListener');
    await openAs('amina', 3);
    jest.setSystemTime(Date.now() + 4 * HOUR);
    act(() => listening.mock.lastCall?.[1]('active'));
    expect(screen.getByText(`signed out: ${ENDED}`)).toBeTruthy();
  });
});

test('answers of one account, cached or on their way, never reach the next', async () => {
  await openAs('amina');
  queries.setQueryData(['order-desk'], 'orders of amina');
  const give = holdNextAnswer();
  const read = queries
    .fetchQuery({ queryKey: ['my-work'], queryFn: () => apiFetch('/operations/payroll'), retry: 1 })
    .catch(() => 'dropped');
  await act(() => auth.login(sessionOf('brian')));
  give(answer(200, { pay: 'of amina' }));
  await settle(10_000);
  await expect(read).resolves.toBe('dropped');
  expect(queries.getQueryCache().getAll()).toEqual([]);
  expect(requests().filter((request) => request.startsWith('GET'))).toHaveLength(1);
});

test('useAuth needs its provider', () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  expect(() => render(<Screen />)).toThrow('useAuth must be used within AuthProvider');
});
