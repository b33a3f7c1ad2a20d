import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { OfflineAuthoritativeActionError } from '../offline/networkMonitor';
import { createAccount, fillInRegistration, settle } from '../testing/accountSteps';
import {
  fakeAccountService,
  GOOGLE_ACCOUNT,
  LOCATIONS,
  SESSION,
} from '../testing/fakeAccountService';
import { heldAnswer } from '../testing/heldAnswer';
import { refusal } from '../testing/refusal';
import { choose } from '../testing/screenSteps';
import type { AppCode } from './accountKit';
import { AccountNavProvider, type AccountParams } from './accountNav';
import { CompleteRegistration } from './CompleteRegistration';
import type { RegistrationDraft } from './registrationDraft';

const DETAILS = {
  fullName: 'Sarah Namukasa',
  dateOfBirth: '1990-03-07',
  phoneNumber: '+256701234567',
  region: 'E',
  administrativeUnitId: 'mbale',
};
const CUSTOMER_SESSION = { ...SESSION, actor: { id: 'customer-1', type: 'CUSTOMER' } };
const draft = (difference: Partial<RegistrationDraft> = {}): AccountParams => ({
  registrationDraft: {
    identity: GOOGLE_ACCOUNT.registrationIdentity,
    email: GOOGLE_ACCOUNT.email,
    savedAt: Date.now(),
    details: DETAILS,
    ...difference,
  },
});
const NOT_LOADED = 'Could not load locations. Check your internet connection and try again.';

async function open(app: AppCode, params: AccountParams = {}, locations: unknown = LOCATIONS) {
  const service = fakeAccountService(app, { '/administrative-units': locations });
  const nav = { navigate: jest.fn(), replace: jest.fn(), goBack: jest.fn() };
  const login = jest.fn();
  render(
    <AccountNavProvider value={{ nav, login, params: { google: GOOGLE_ACCOUNT, ...params } }}>
      <CompleteRegistration />
    </AccountNavProvider>,
  );
  await settle();
  return { ...service, nav, login };
}

describe.each<AppCode>(['OPERATOR', 'RIDER', 'CUSTOMER'])('every form (%s)', (app) => {
  test('names what is missing, then makes the account once', async () => {
    const { answers, sentTo, login } = await open(app);
    await createAccount();
    expect(screen.getByText('Choose your day, month and year of birth.')).toBeOnTheScreen();
    expect(screen.getByText('Choose your district or city.')).toBeOnTheScreen();
    expect(sentTo('/google/signup')).toEqual([]);

    await fillInRegistration();
    const { answer, give } = heldAnswer();
    answers['/google/signup'] = () => answer;
    const button = screen.getByRole('button', { name: 'Create account' });
    fireEvent.press(button);
    fireEvent.press(button);
    expect(screen.getByLabelText('Full name').props.editable).toBe(false);
    await act(async () => give(CUSTOMER_SESSION));

    expect(sentTo('/google/signup')).toEqual([
      expect.objectContaining({ googleSignupToken: 'signup', ...DETAILS }),
    ]);
    expect(login).toHaveBeenCalledWith(CUSTOMER_SESSION);
  });

  test('shows a refusal of one field under that field', async () => {
    const { answers } = await open(app);
    await fillInRegistration();
    answers['/google/signup'] = refusal(409, 'This number is taken.', { field: 'phoneNumber' });
    await createAccount();
    expect(screen.getByLabelText('Phone number').props.accessibilityHint).toBe(
      'This number is taken.',
    );
    expect(screen.getByRole('button', { name: 'Create account' })).toBeEnabled();
  });
});

test('without a Google account there is nothing to register', async () => {
  const { nav } = await open('OPERATOR', { google: undefined });
  fireEvent.press(screen.getByTestId('complete-registration-restart'));
  expect(nav.replace).toHaveBeenCalledWith('SignIn');
});

describe('the plain form', () => {
  test('goes back to the sign-in, which says why, when the registration has expired', async () => {
    const { answers, nav } = await open('OPERATOR');
    await fillInRegistration();
    answers['/google/signup'] = refusal(410, 'Expired.');
    await createAccount();
    expect(nav.replace).toHaveBeenCalledWith('SignIn', { ended: expect.any(String) });
  });

  test('says in the words of the service why there are no locations, and loads them again', async () => {
    const { answers } = await open('OPERATOR', {}, refusal(503, 'Locations are being updated.'));
    expect(screen.getByText('Locations are being updated.')).toBeOnTheScreen();
    expect(screen.getByText('Locations not loaded')).toBeOnTheScreen();
    fireEvent.changeText(screen.getByLabelText('Full name'), 'Sarah Auma');

    answers['/administrative-units'] = LOCATIONS;
    fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
    await settle();
    expect(screen.queryByTestId('complete-registration-geo-error')).toBeNull();
    await choose('Region', 'Eastern');
    expect(screen.getByLabelText('Full name')).toHaveProp('value', 'Sarah Auma');
  });

  test('choosing the same region again empties the district, unlike in the guided form', async () => {
    await open('OPERATOR');
    await fillInRegistration();
    await choose('Region', 'Eastern');
    expect(screen.getByText('Search your district or city')).toBeOnTheScreen();
  });
});

describe('the guided form', () => {
  test('keeps the district when its region is chosen again', async () => {
    await open('RIDER');
    await fillInRegistration();
    await choose('Region', 'Eastern');
    expect(screen.getByText('Mbale City')).toBeOnTheScreen();
  });

  test('gives up on slow locations, ignores their late answer and loads them again', async () => {
    jest.useFakeTimers();
    const { answer, give } = heldAnswer();
    const { answers } = await open('RIDER', {}, () => answer);
    act(() => jest.advanceTimersByTime(25_000));
    expect(screen.getByText(NOT_LOADED)).toBeOnTheScreen();
    await act(async () => give(LOCATIONS));
    expect(screen.getByText('Locations not loaded')).toBeOnTheScreen();
    jest.useRealTimers();

    answers['/administrative-units'] = LOCATIONS;
    fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
    await settle();
    expect(screen.queryByText(NOT_LOADED)).toBeNull();
    await choose('Region', 'Northern');
    expect(screen.getByText(/^No locations are available in this region/)).toBeOnTheScreen();
  });

  test('takes an incomplete answer for a failure', async () => {
    await open('RIDER', {}, { ...LOCATIONS, units: [] });
    expect(screen.getByText(NOT_LOADED)).toBeOnTheScreen();
  });
});

describe('the customers’ form', () => {
  test('stays usable when nothing was sent', async () => {
    const { answers } = await open('CUSTOMER', draft());
    answers['/google/signup'] = new OfflineAuthoritativeActionError('do this');
    await createAccount();
    expect(
      screen.getByText(/^No internet connection. Your details are still here/),
    ).toBeOnTheScreen();
    expect(screen.getByRole('button', { name: 'Create account' })).toBeEnabled();
  });

  test.each([
    ['a lost answer', new Error('No connection')],
    ['a breakdown', refusal(503, 'Down.')],
    ['a session that has ended', { ...CUSTOMER_SESSION, expiresAt: '2020-01-01T00:00:00Z' }],
    ["another application's session", SESSION],
  ])('settles %s by another sign-in with Google', async (_what, answer) => {
    const { answers, nav, login } = await open('CUSTOMER', draft());
    answers['/google/signup'] = answer;
    await createAccount();
    expect(login).not.toHaveBeenCalled();
    expect(screen.getByLabelText('Full name').props.editable).toBe(false);

    fireEvent.press(screen.getByRole('button', { name: 'Continue with Google' }));
    expect(nav.replace).toHaveBeenCalledWith('SignIn', {
      registrationRecovery: true,
      registrationDraft: {
        identity: GOOGLE_ACCOUNT.registrationIdentity,
        email: GOOGLE_ACCOUNT.email,
        savedAt: expect.any(Number),
        details: DETAILS,
      },
    });
  });

  test.each([
    ['its own', {}, true],
    ["another account's", { email: 'john@vemora.example' }, false],
    ['an old', { savedAt: Date.now() - 15 * 60_000 }, false],
  ])('opened with %s draft', async (_whose, difference, restored) => {
    const { answers, sentTo } = await open('CUSTOMER', draft(difference));
    expect(screen.queryByTestId('registration-restored') !== null).toBe(restored);
    answers['/google/signup'] = CUSTOMER_SESSION;
    await createAccount();
    expect(sentTo('/google/signup')).toHaveLength(restored ? 1 : 0);
  });
});
