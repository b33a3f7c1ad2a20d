/*
 * Drives the account flow through its screens against a scripted service. A test opens the flow,
 * sets in `answers` what a path replies, acts on the screen and reads what is shown, sent or
 * handed to the host. Answers can change midway, so each has to be set before the step that asks
 * for it. A page reload is played by unmounting and opening again: React state is gone by then,
 * and a step that returns must have been stored elsewhere.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import {
  continueWithGoogle,
  createAccount,
  fillInRegistration,
  returnFromGoogle,
  settle,
  typeCode,
} from '../testing/accountSteps';
import {
  fakeAccountService,
  GOOGLE_ACCOUNT,
  LOCATIONS,
  SESSION,
} from '../testing/fakeAccountService';
import { heldAnswer } from '../testing/heldAnswer';
import { refusal } from '../testing/refusal';
import { VemoraAccountFlow } from './AccountFlow';
import type { AppCode } from './accountKit';
import { savePendingSignIn } from './google/pendingSignIn';

/**
 * Comes where a session is expected, as the result of a sign-in or as the reply to a linking code,
 * and asks for one more code.
 */
const DEMAND = {
  twoStepRequired: true,
  challengeToken: 'challenge',
  channel: 'EMAIL',
  destination: 's•••@vemora.example',
  resendAfterSeconds: 30,
};
/**
 * Google's account is known but must be confirmed by a mailed code first. Later tests spread this
 * and spoil one field at a time.
 */
const LINK = {
  status: 'LINK_REQUIRED',
  linkToken: 'link',
  destination: 'sarah@vemora.example',
  resendAfterSeconds: 30,
};

/**
 * Each call makes a new service and a new mock, so after a reload a test has to use what the
 * latest call returned.
 */
function open(app: AppCode = 'OPERATOR') {
  const service = fakeAccountService(app, {
    '/administrative-units': LOCATIONS,
  });
  const onSignedIn = jest.fn();
  render(
    <VemoraAccountFlow
      onSignedIn={onSignedIn}
      intro={<Text>Introduction</Text>}
      loginFooter={<Text>Please sign in again.</Text>}
    />,
  );
  return { ...service, onSignedIn };
}

test('a finished sign-in goes to the host, with its notice on the screen until then', async () => {
  const { answers, onSignedIn } = open();
  expect(screen.getByRole('header', { name: 'Sign in to Operations' })).toBeOnTheScreen();
  expect(screen.getByText('Introduction')).toBeOnTheScreen();
  expect(screen.getByText('Please sign in again.')).toBeOnTheScreen();
  await continueWithGoogle(answers, { status: 'SIGNED_IN', result: SESSION });
  expect(onSignedIn).toHaveBeenCalledWith(SESSION);
});

test('a cancelled sign-in says so until the next attempt', async () => {
  const { answers } = open();
  await continueWithGoogle(answers, { status: 'CANCELLED' });
  expect(screen.getByText(/^Sign-in was cancelled/)).toBeOnTheScreen();
  // The new attempt is made to fail, which shows that the old notice goes with the attempt itself
  // and not with its success.
  answers['/google/start'] = refusal(503, 'Google is unavailable.');
  fireEvent.press(screen.getByRole('button', { name: 'Continue with Google' }));
  await settle();
  expect(screen.queryByText(/^Sign-in was cancelled/)).toBeNull();
  expect(screen.getByText('Google is unavailable.')).toBeOnTheScreen();
});

test('a sign-in that needs a second step is no session until its code is right', async () => {
  const { answers, onSignedIn, sentTo } = open();
  // The status says SIGNED_IN although the result is a demand, so the flow has to look into the
  // result before it calls the host.
  await continueWithGoogle(answers, { status: 'SIGNED_IN', result: DEMAND });
  expect(onSignedIn).not.toHaveBeenCalled();
  expect(screen.getByText('Enter the code sent to s•••@vemora.example.')).toBeOnTheScreen();

  // A 400 leaves the step open for another code, unlike the 410 in the tests of expiry.
  answers['/login/two-step'] = refusal(400, 'That code is wrong.');
  await typeCode('111111');
  expect(screen.getByText('That code is wrong.')).toBeOnTheScreen();

  // A held answer keeps the request under way, so the screen can be examined while the code is
  // being checked.
  const { answer, give } = heldAnswer();
  answers['/login/two-step'] = () => answer;
  await typeCode('222222');
  // There is no way to start again during the check, when the answer may still bring a session.
  expect(screen.queryByRole('link', { name: 'Start again' })).toBeNull();
  // Inside `act`, so that React has applied the updates before the next line looks.
  await act(async () => give(SESSION));
  expect(onSignedIn).toHaveBeenCalledWith(SESSION);
  // Index 1 is the second request; the wrong code 111111 was index 0.
  expect(sentTo('/login/two-step')[1]).toMatchObject({
    challengeToken: 'challenge',
    code: '222222',
  });
});

test('a host that refuses the session is heard under the code', async () => {
  const { answers, onSignedIn } = open();
  // The host's handler returns a rejected promise, so the flow has to wait for it to learn of the
  // failure. The screen is expected to show a general sentence instead of the host's own message.
  onSignedIn.mockRejectedValue(new Error('Incomplete session'));
  await continueWithGoogle(answers, { status: 'SIGNED_IN', result: DEMAND });
  answers['/login/two-step'] = SESSION;
  await typeCode('222222');
  expect(screen.getByText('Something went wrong. Please try again.')).toBeOnTheScreen();
});

test('a code is still asked for after the page was loaded anew, until somebody starts again', async () => {
  const { answers, onSignedIn } = open();
  await continueWithGoogle(answers, { status: 'SIGNED_IN', result: DEMAND });
  // Settling after the new mount gives the flow time to read what was stored before the test looks
  // at the screen.
  const reload = async () => {
    screen.unmount();
    const flow = open();
    await settle();
    return flow;
  };
  await reload();
  expect(screen.getByText('Enter the code sent to s•••@vemora.example.')).toBeOnTheScreen();
  // Has to clear the stored step as well as the screen, or the next reload would ask for the old
  // code again.
  fireEvent.press(screen.getByRole('link', { name: 'Start again' }));
  await settle();

  // The second half repeats this with a linking code. After two reloads the code is accepted, and
  // a third reload must offer the plain sign-in, since a used step is forgotten.
  const flow = await reload();
  await continueWithGoogle(flow.answers, LINK);
  const { answers: last } = await reload();
  // Set on the flow opened last, as that is the one on the screen.
  last['/google/link/verify'] = SESSION;
  await typeCode('111111');
  await reload();
  expect(screen.getByRole('button', { name: 'Continue with Google' })).toBeOnTheScreen();
  expect(onSignedIn).not.toHaveBeenCalled();
});

test('an earlier code is not asked of whoever has chosen another account at Google since', async () => {
  const { answers } = open();
  // Leaves a linking step stored, which the later return from Google has to override.
  await continueWithGoogle(answers, LINK);
  screen.unmount();
  // A browser's Back may lead past that screen.
  await savePendingSignIn('OPERATOR', 'finish', 'LOGIN');
  // Together with the saved sign-in this looks like a fresh return from Google, so the next open
  // has both an old step and a new answer to deal with.
  returnFromGoogle();
  const next = open();
  // Set before settling, while the finish request has yet to be answered. The session arrives
  // without any code being typed.
  next.answers['/google/finish'] = { status: 'SIGNED_IN', result: SESSION };
  await settle();
  expect(next.onSignedIn).toHaveBeenCalledWith(SESSION);
});

test('a registration that has expired says so at the sign-in', async () => {
  const { answers } = open();
  await continueWithGoogle(answers, { status: 'SIGNUP_REQUIRED', ...GOOGLE_ACCOUNT });
  await fillInRegistration();
  // A 410 ends the registration and leads back to the sign-in; the 503 further down leaves its
  // outcome open.
  answers['/google/signup'] = refusal(410, 'Gone.');
  await createAccount();
  expect(screen.getByText(/^Your registration has expired/)).toBeOnTheScreen();
  expect(screen.getByRole('header', { name: 'Sign in to Operations' })).toBeOnTheScreen();
});

test('an expired second step leads back to the sign-in', async () => {
  const { answers } = open();
  await continueWithGoogle(answers, { status: 'SIGNED_IN', result: DEMAND });
  answers['/login/two-step'] = refusal(410, 'Gone.');
  await typeCode('222222');
  expect(screen.getByText(/^This sign-in code has expired/)).toBeOnTheScreen();
  // On the expired screen this is a link, while the sign-in itself has a button of the same name.
  fireEvent.press(screen.getByRole('link', { name: 'Continue with Google' }));
  expect(screen.getByRole('header', { name: 'Sign in to Operations' })).toBeOnTheScreen();
});

// Both kinds of code step follow one rule; each row pairs the path that checks the code with the
// Google answer that leads to it.
test.each([
  ['/login/two-step', { status: 'SIGNED_IN', result: DEMAND }],
  ['/google/link/verify', LINK],
])('a code that %s calls expired is not asked for after a reload', async (path, answer) => {
  const { answers } = open();
  await continueWithGoogle(answers, answer);
  // The refusal must also remove the stored step, which the unmount and second open then bear out.
  answers[path] = refusal(410, 'Gone.');
  await typeCode('222222');
  screen.unmount();
  open();
  await settle();
  expect(screen.getByRole('header', { name: 'Sign in to Operations' })).toBeOnTheScreen();
});

test('a Google account is linked by the code sent to its address, then by the second step', async () => {
  const { answers, onSignedIn, sentTo } = open();
  await continueWithGoogle(answers, LINK);
  expect(screen.getByText(/sent to sarah@vemora.example to link/)).toBeOnTheScreen();

  // Linking can itself be answered by a demand, so two codes follow each other, each going to its
  // own path: 111111 to the link, 222222 to the second step.
  answers['/google/link/verify'] = DEMAND;
  await typeCode('111111');
  expect(sentTo('/google/link/verify')[0]).toMatchObject({ linkToken: 'link', code: '111111' });
  answers['/login/two-step'] = SESSION;
  await typeCode('222222');
  expect(onSignedIn).toHaveBeenCalledWith(SESSION);
});

// Each row breaks one field of an otherwise good link. The flow is expected not to ask for a code
// on such an answer, but to offer a restart.
test.each([
  ['that names no address', { ...LINK, destination: '' }],
  ['with an impossible wait', { ...LINK, resendAfterSeconds: -1 }],
])('a link %s can only be started again', async (_what, link) => {
  const { answers } = open();
  await continueWithGoogle(answers, link);
  fireEvent.press(screen.getByTestId('confirm-google-link-restart'));
  expect(screen.getByRole('header', { name: 'Sign in to Operations' })).toBeOnTheScreen();
});

test('leaving the link confirmation starts the sign-in afresh', async () => {
  const { answers } = open();
  await continueWithGoogle(answers, LINK);
  fireEvent.press(screen.getByRole('link', { name: 'Cancel' }));
  expect(screen.getByRole('header', { name: 'Sign in to Operations' })).toBeOnTheScreen();
});

// A 503 on signing up does not tell whether the account was made. The flow therefore sends the
// customer through Google once more, and the answer there settles it.
describe('a customer whose registration may have gone through', () => {
  const NEW_ACCOUNT = { status: 'SIGNUP_REQUIRED', ...GOOGLE_ACCOUNT };

  // Brings a customer to that point and returns the flow, so each test can give its own Google
  // answer next.
  async function returnFromRegistration() {
    const flow = open('CUSTOMER');
    await continueWithGoogle(flow.answers, NEW_ACCOUNT);
    await fillInRegistration();
    flow.answers['/google/signup'] = refusal(503, 'Down.');
    await createAccount();
    fireEvent.press(screen.getByRole('button', { name: 'Continue with Google' }));
    expect(screen.getByText(/^Continue with the same Google account/)).toBeOnTheScreen();
    return flow;
  }

  test('finds the details again when there is no account', async () => {
    const { answers } = await returnFromRegistration();
    // Being asked to sign up again means that no account was made, so the form comes back with the
    // details, the chosen place included.
    await continueWithGoogle(answers, NEW_ACCOUNT);
    expect(screen.getByTestId('registration-restored')).toBeOnTheScreen();
    expect(screen.getByText('Mbale City')).toBeOnTheScreen();
  });

  test('signs in when there is one, with a second step if need be', async () => {
    const { answers, onSignedIn } = await returnFromRegistration();
    await continueWithGoogle(answers, { status: 'SIGNED_IN', result: DEMAND });
    // Starting again here also drops the reminder about the same Google account, since that answer
    // has shown that the account exists.
    fireEvent.press(screen.getByRole('link', { name: 'Start again' }));
    expect(screen.queryByText(/^Continue with the same Google account/)).toBeNull();

    // Signing in still works after that, from the beginning and with a new code.
    await continueWithGoogle(answers, { status: 'SIGNED_IN', result: DEMAND });
    answers['/login/two-step'] = SESSION;
    await typeCode('222222');
    expect(onSignedIn).toHaveBeenCalledWith(SESSION);
  });
});
