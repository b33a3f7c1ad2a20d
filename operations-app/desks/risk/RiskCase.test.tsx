import { act, screen, waitFor } from '@testing-library/react-native';
import type { PersonId } from '../../../sandbox/src/data/people';
import { expectHeld } from '../../testing/colleague';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, gone, press, pressInDialog, see, type } from '../../testing/steps';
import { RiskCaseDetail } from './RiskCaseDetail';

const sandbox = installSandbox();
const CASE = '/operations/risk-desk/flag-4001';
const sent = (action: string) => sandbox.sentTo('POST', `${CASE}/${action}`);
const theCase = () => {
  const found = sandbox.world.riskSignals.find(({ id }) => id === 'flag-4001');
  if (!found) throw new Error('The case is gone.');
  return found;
};

async function open(person: PersonId = 'risk-officer', flagId = 'flag-4001') {
  const desk = await renderDesk(<RiskCaseDetail />, sandbox.signInAs(person), {
    route: 'RiskCase',
    params: { flagId },
  });
  await see(`Risk case ${flagId.slice(-6).toUpperCase()}`);
  const readAgain = () => act(() => desk.queries.refetchQueries({ queryKey: ['risk-case'] }));
  return { ...desk, readAgain };
}

const NOTE = 'Operator note (required)';
const EVIDENCE = 'Evidence reviewed (required to confirm a violation)';

test('a violation is investigated and proposed, and the proposer can only withdraw it', async () => {
  await open();
  expect(button('Policy violation confirmed')).toBeDisabled();
  await see('Confirming a policy violation needs the case to be under investigation first.');
  await type(NOTE, ' One person, five accounts ');
  await press('Start investigation');
  await gone('Start investigation');
  expect(screen.getByLabelText(NOTE)).toHaveDisplayValue(' One person, five accounts ');

  await press('Policy violation confirmed');
  await type(EVIDENCE, 'Four');
  expect(button('Resolve case')).toBeDisabled();
  await type(EVIDENCE, 'All five accounts');
  await press('Resolve case');
  await see('Propose a policy violation?');
  await press('Send proposal');
  await see('Policy violation proposed');
  await see(/^You started this request/);
  expect(button('Withdraw request')).toBeEnabled();
  expect(screen.queryByRole('button', { name: 'Confirm violation' })).toBeNull();
  expect(button('Policy violation confirmed')).toBeDisabled();
  expect(screen.getByLabelText(NOTE)).toHaveDisplayValue('');
  expect(sent('resolve')).toEqual([
    {
      expectedVersion: 2,
      disposition: 'POLICY_VIOLATION_CONFIRMED',
      note: 'One person, five accounts',
      evidenceReviewed: 'All five accounts',
    },
  ]);
});

test('a second worker confirms what another has proposed', async () => {
  await open('risk-officer', 'flag-4002');
  await press('Confirm violation');
  await pressInDialog('Confirm violation');
  await see('Resolved - violation confirmed');
  await see(/^Resolved: Policy violation confirmed · The customers never saw/);
  await see('Confirmation history');
  expect(screen.queryByRole('button', { name: 'Resolve case' })).toBeNull();
});

test('a decision goes out only on the case that was seen', async () => {
  await open();
  await type(NOTE, 'Fine');
  await press('No issue found');
  expect(button('Resolve case')).toBeDisabled();
  await type(NOTE, 'A phone shop');
  await press('Resolve case');
  await see(/^Disposition: No issue found\. This records a decision only/);
  await expectHeld(sandbox, {
    change: () => {
      theCase().version = 7;
    },
    send: () => pressInDialog('Resolve'),
    says: /^This case changed\. Cancel and look at it again before you decide\.$/,
  });
  expect(button('Resolve')).toBeDisabled();
  await press('Cancel');

  await press('Resolve case');
  sandbox.answerOnce('POST', `${CASE}/resolve`, 409, { error: 'Stale case version.' });
  await pressInDialog('Resolve');
  await see(/^This case was updated by another operator\. Refresh .* nothing was overwritten\.$/);
  expect(screen.queryByText('Resolve this risk case?')).toBeNull();
  expect(screen.getByLabelText(NOTE)).toHaveDisplayValue('A phone shop');
  await press('Refresh');
  await press('Resolve case');
  await pressInDialog('Resolve');
  await see(/^Resolved: No issue found · A phone shop · by risk-officer/);
  expect(sent('resolve')).toHaveLength(2);
});

test('an escalation that may have arrived keeps its reason, and the case is read again', async () => {
  const { queries } = await open();
  await type('Escalation reason', ' abcd ');
  expect(button('Escalate')).toBeDisabled();
  await type('Escalation reason', 'Many accounts');
  sandbox.switches.set({ gone: true }, `${CASE}/escalate`);
  await press('Escalate');
  await see(/^Could not complete this action\. It may have gone through/);
  // Besides opening it, and looking at it before the escalation goes out.
  expect(sandbox.sentTo('GET', CASE).length).toBeGreaterThan(2);
  expect(screen.getByLabelText('Escalation reason')).toHaveDisplayValue('Many accounts');
  sandbox.switches.clear();
  // Its answer shows that there is a connection again.
  await waitFor(() => expect(queries.isFetching()).toBe(0));
  await press('Escalate');
  await see(/may have gone through, so nothing was sent/);
  await press('Escalate');
  await see(/^Escalated .*: Many accounts$/);
  expect(screen.getByLabelText('Escalation reason')).toHaveDisplayValue('');
});

test('a reason to escalate rests on the case as it was when it was typed', async () => {
  const { readAgain } = await open();
  await type('Escalation reason', 'Many accounts');
  await expectHeld(sandbox, {
    change: async () => {
      theCase().version = 7;
      await readAgain();
    },
    send: () => press('Escalate'),
    says: /^This has changed meanwhile/,
  });
  await press('Escalate');
  await see(/^Escalated .*: Many accounts$/);
  expect(sent('escalate')).toEqual([{ expectedVersion: 7, reason: 'Many accounts' }]);
});

test('what was refused is no longer told once something else was done', async () => {
  await open();
  await type(NOTE, 'A phone shop');
  await press('No issue found');
  await press('Resolve case');
  sandbox.answerOnce('POST', `${CASE}/resolve`, 409, { error: 'Not before noon.' });
  await pressInDialog('Resolve');
  await see('Not before noon.');
  await type('Escalation reason', 'Many accounts');
  await press('Escalate');
  await see(/^Escalated .*: Many accounts$/);
  expect(screen.queryByText('Not before noon.')).toBeNull();
});

test('what is typed outlives a reading that fails', async () => {
  const { readAgain } = await open();
  await type(NOTE, 'Half a note');
  sandbox.answerOnce('GET', CASE, 404, { error: 'No.' });
  await readAgain();
  await see('This risk case does not exist or is outside your cities.');
  expect(screen.queryByLabelText(NOTE)).toBeNull();
  await readAgain();
  await screen.findByDisplayValue('Half a note');
});

test('flags of messages are decided elsewhere', async () => {
  const { opened } = await open('risk-officer', 'flag-4004');
  await see('Messaging flags are decided by a Trust reviewer in Messaging moderation.');
  await see('Audit trail');
  expect(screen.queryByRole('button', { name: /Escalate|Start investigation/ })).toBeNull();
  await press('Commerce protection');
  await waitFor(() => expect(opened().name).toBe('MessagingModeration'));
});

test('another case on the same subject opens on top', async () => {
  const { opened } = await open();
  await press('Open');
  await waitFor(() => expect(opened().params).not.toEqual({ flagId: 'flag-4001' }));
  expect(opened().name).toBe('RiskCase');
});
