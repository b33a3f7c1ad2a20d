import { screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { useAuth } from '../core/AuthProvider';
import type { OperationsSession } from '../core/session';
import { installSandbox } from '../testing/installSandbox';
import { renderDesk } from '../testing/renderDesk';
import { button, press, see, type } from '../testing/steps';
import { ApplicantShell } from './ApplicantShell';

const sandbox = installSandbox();

/** Chooses between them as the console does. */
const Console = () =>
  useAuth().session?.actorType === 'OPERATOR' ? <Text>At work</Text> : <ApplicantShell />;

/** Not under "Home": it has one of its own. */
const open = (session: OperationsSession) => renderDesk(<Console />, session, { route: 'Help' });

/** A colleague decides in another window. */
async function decide(decision: 'approve' | 'reject') {
  const { token } = sandbox.signInAs('ceo');
  const send = async (path: string, body?: object) => {
    const answer = await fetch(`http://console.example/operations/workforce/applications${path}`, {
      method: body ? 'POST' : 'GET',
      headers: { Authorization: `Bearer ${token}`, 'Content-Type': 'application/json' },
      body: body && JSON.stringify(body),
    });
    expect(answer.status).toBe(200);
    return answer.json();
  };
  const waiting: { applicationId: string; applicantName: string; version: number }[] =
    await send('');
  const daniels = waiting.find(({ applicantName }) => applicantName === 'Daniel Ochieng');
  await send(`/${daniels?.applicationId}/${decision}`, {
    title: 'SUPPORT_OFFICER',
    cityId: 'kampala',
    reason: 'Spoke with him',
    reviewedVersion: daniels?.version,
  });
}

test('an applicant applies, corrects what was turned down, and is at work once approved', async () => {
  await open(sandbox.signInAs('applicant'));
  await press('Apply for Operations access');
  await press('Submit application');
  await see('Enter your full name.');
  await type('Your full name', 'Daniel Ochieng');
  await press('I have read it and I accept');
  await press('Submit application');
  await see('Waiting for review');

  await decide('reject');
  await press('Check status');
  await press('Correct and resubmit');
  await press('Submit application');
  await see('Waiting for review');
  await press('Check status');

  await decide('approve');
  await press('Check status');
  await see('At work');
});

test('an answer without a session is told and leaves the applicant where they are', async () => {
  const session = sandbox.signInAs('applicant');
  sandbox.answer('POST', '/auth/vemora/app-session', 200, { upgraded: true, token: '' });
  await open(session);
  await see('Something went wrong. Please try again.');
  expect(button('Sign out')).toBeEnabled();
});

test('the security settings lead back to the home, which looks for news and keeps what was typed', async () => {
  const { goBack } = await open(sandbox.signInAs('applicant'));
  await press('Apply for Operations access');
  await type('Your full name', 'Daniel');
  const checks = () => sandbox.sentTo('POST', '/auth/vemora/app-session').length;
  const before = checks();
  await press('Password & Security');
  await see('Sign-in & security');
  await press('Back');
  await see('Welcome to Operations');
  expect(await screen.findByLabelText('Your full name')).toHaveDisplayValue('Daniel');
  expect(checks()).toBe(before + 1);

  // The same by the browser's or the phone's own way back.
  await press('Password & Security');
  await goBack();
  await see('Welcome to Operations');
});
