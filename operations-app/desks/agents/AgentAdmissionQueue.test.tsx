import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { PersonId } from '../../../sandbox/src/data/people';
import { get } from '../../api/request';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, choose, press, pressInDialog, see, settle, type } from '../../testing/steps';
import { AgentAdmissionQueue } from './AgentAdmissionQueue';

const sandbox = installSandbox();
const ROOT = '/operations/agent-admission';
const NOTE = 'Reason to return or reject';
/** Her row: what became of her is told with her name too. */
const SCOVIA = /^Scovia Ninsiima/;

const open = (section?: string, person: PersonId = 'agents-officer') =>
  renderDesk(<AgentAdmissionQueue />, sandbox.signInAs(person), {
    route: 'Agents',
    params: { section },
  });
const openRow = async (name: RegExp | string) => fireEvent.press(await screen.findByText(name));

test('an Agent is admitted, assigned to the business that invited them, and suspended', async () => {
  await open();
  await openRow(/Approve new Agents/);
  await press(SCOVIA);
  await see(/Agent invitation: ANKOLE-24/);
  await press('Approve Agent');
  await see('This grants Agent access for the requested wards.');
  await pressInDialog('Approve');
  await see('The application is approved.');
  await press(/^Close this message: /);
  await waitFor(() => expect(screen.queryByRole('button', { name: SCOVIA })).toBeNull());

  await press('Back to Agents');
  fireEvent.press(await screen.findByRole('link', { name: 'Agents' }));
  await press(SCOVIA);
  await see('Master Agent: Not assigned');
  await press('Assign to Ankole Traders Ltd');
  await pressInDialog('Confirm');
  // Behind the message with the same name.
  await press(SCOVIA, -1);
  await see('Master Agent: Ankole Traders Ltd');
  await press('Suspend access');
  await pressInDialog('Confirm');
  // Behind the message with the same name.
  await press(SCOVIA, -1);
  await see('Agent · Suspended');
  expect(button('Reinstate access')).toBeEnabled();
  expect(sandbox.sentTo('PATCH', `${ROOT}/commerce-members/admitted-agent-application-1`)).toEqual([
    { businessId: 'business-1', expectedBusinessId: null, expectedStatus: 'ACTIVE' },
    { status: 'SUSPENDED', expectedStatus: 'ACTIVE' },
  ]);
});

test('a Master Agent needs every check, and a refusal shows the application anew', async () => {
  await open('applications');
  await choose('Application type', 'Master Agents');
  await openRow(/Rwizi Distribution Ltd/);
  await see(/Representative: Beatrice Tushabe/);
  for (const check of ['Registered business', 'Representative identity']) {
    fireEvent.press(await screen.findByText(check));
  }
  expect(button('Approve Master Agent')).toBeDisabled();
  fireEvent.press(screen.getByText('Signed agreement'));
  const path = `${ROOT}/applications/agent-application-11/review`;
  sandbox.answerOnce('POST', path, 409, { error: 'Somebody was faster.' });
  await press('Approve Master Agent');
  await pressInDialog('Approve');
  await see('Somebody was faster.');
  // What was checked and typed is still there.
  await press('Approve Master Agent');
  await pressInDialog('Approve');
  await see('No applications match these filters.');
  expect(sandbox.sentTo('POST', path).at(-1)).toEqual({
    action: 'APPROVED',
    version: 1,
    note: '',
    businessVerified: true,
    representativeVerified: true,
    agreementVerified: true,
  });
});

test('a note outlives a newer version of its application', async () => {
  const { queries } = await open('applications');
  await openRow('Scovia Ninsiima');
  await see(/Agent invitation: ANKOLE-24/);
  await type(NOTE, 'The photo is blurred');
  const shown = `${ROOT}/applications?status=SUBMITTED&workspace=COMMERCE`;
  const { applications } = await get<{ applications: { version: number }[] }>(shown);
  const newer = applications.map((one) => ({ ...one, version: one.version + 1 }));
  sandbox.answer('GET', `${ROOT}/applications`, 200, { applications: newer });
  await settle(() => queries.refetchQueries({ queryKey: ['agent-admission'] }));
  await press('Request more information');
  await pressInDialog('Return to applicant');
  const path = `${ROOT}/applications/agent-application-1/review`;
  await waitFor(() =>
    expect(sandbox.sentTo('POST', path)).toEqual([
      { action: 'RETURNED', version: 2, note: 'The photo is blurred' },
    ]),
  );
});

test('the list goes page by page, and a note survives a reading that fails', async () => {
  const { queries } = await open('applications');
  await see('Scovia Ninsiima');
  await press('Next page');
  await openRow(/Prossy Atuhaire/);
  await type(NOTE, ' Send the card again ');
  const page = `${ROOT}/applications?status=SUBMITTED&workspace=COMMERCE&after=agent-application-4`;
  sandbox.answerOnce('GET', page, 500, { error: 'Not now.' });
  queries.refetchQueries({ queryKey: ['agent-admission'] });
  await see('Could not load applications.');
  await press('Try again');
  await press('Request more information');
  await see('Send the card again');
  await pressInDialog('Return to applicant');
  await press('First page');
  await see('Scovia Ninsiima');
});

test('only who has the authority approves money matters, and confirms the evidence last', async () => {
  await open('approvals', 'ceo');
  await press('Do not stack with referral rewards');
  await type('Master Agent percentage', '2.5');
  const evidence = 'I have independently checked the required evidence';
  await press(evidence);
  await type('Effective date and time (ISO 8601, with timezone)', '2026-02-01T00:00:00+03:00');
  expect(button('Save approval')).toBeDisabled();
  await press(evidence);
  await type('Master Agent percentage', '25');
  await type('Master Agent percentage', '2.5');
  expect(button('Save approval')).toBeDisabled();
  await press(evidence);
  await press('Save approval');
  await see('Saved. settlement-policy-2 SCHEDULED');
  expect(sandbox.sentTo('POST', `${ROOT}/settlement-policy`)).toEqual([
    {
      effectiveFrom: '2026-02-01T00:00:00+03:00',
      masterBps: 250,
      overlap: 'EXCLUSIVE',
      approvalReference: '',
      confirmOwnerApproval: true,
    },
  ]);
  await press(evidence);
  await press('Save approval');
  await see('Enter the approved rate and overlap rule.');
  // What was confirmed there says nothing of another approval.
  await press('Confirm receiving account');
  expect(button(evidence)).toBeOnTheScreen();
});

test('an account whose answer was lost is recorded again only by who was told to check', async () => {
  const accounts = `${ROOT}/receiving-accounts`;
  await open('approvals', 'ceo');
  await press('Check receiving account');
  await press('Personal seller');
  await press('MTN');
  await type('Owner reference', 'customer-3');
  await type('Verified receiving number', '+256 772 100 003');
  await press('I have independently checked the required evidence');
  sandbox.answerOnce('POST', accounts, 504, {});
  await press('Save approval');
  await see(/may have gone through/);
  await press('Save approval');
  await see(/so nothing was sent\. Check that first/);
  expect(sandbox.sentTo('POST', accounts)).toHaveLength(1);
  await press('Save approval');
  await see('Saved. receiving-1 PENDING');
  // A second worker needs this reference, so it stays where it is.
  expect(screen.queryByTestId('floating-messages')).toBeNull();
});

test('without that authority the approvals are not offered', async () => {
  await open('approvals');
  await see('Master Agents');
  expect(screen.queryByText('Commercial approvals')).not.toBeOnTheScreen();
});

test('an authority that could not be read is not taken for none', async () => {
  sandbox.answerOnce('GET', `${ROOT}/commercial-authority`, 500, { error: 'Not now.' });
  await open(undefined, 'ceo');
  await see('Could not check whether you may give commercial approvals.');
  expect(screen.queryByText('Commercial approvals')).not.toBeOnTheScreen();
  await press('Try again');
  await see('Commercial approvals');
});
