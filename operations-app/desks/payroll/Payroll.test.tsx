import { act, screen, waitFor } from '@testing-library/react-native';
import { photoPicker } from '../../../packages/ui/src/platform/photoPicker';
import type { PersonId } from '../../../sandbox/src/data/people';
import type { AppStackParams } from '../../desk-kit/appStackParams';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, choose, gone, press, pressInDialog, see, type } from '../../testing/steps';
import { Payroll } from './Payroll';

const sandbox = installSandbox();
const RUNS = '/operations/payroll/runs';
const BY_HAND = '1 reserved: make the bank transfer, then record it.';

const open = (person: PersonId, params?: AppStackParams['Payroll']) =>
  renderDesk(<Payroll />, sandbox.signInAs(person), { route: 'Payroll', params });

/** A step that a colleague takes elsewhere. */
const send = (person: PersonId, path: string) =>
  fetch(`/operations/payroll/${path}`, {
    method: 'POST',
    headers: { Authorization: `Bearer ${sandbox.signInAs(person).token}` },
    body: JSON.stringify({ reason: 'Not yet' }),
  });

test('a run is prepared, authorized by a CEO, sent, and settled by hand on proof', async () => {
  jest.spyOn(photoPicker, 'askPermission').mockResolvedValue(true);
  jest.spyOn(photoPicker, 'pick').mockResolvedValue({ base64: 'cGhvdG8=' } as never);

  const desk = await open('finance-officer', { tab: 'runs' });
  await see('Field team · UGX 2,282,500');
  await type('Name (optional)', 'December');
  await press('Create run');
  await see('December · UGX 0');
  const runId = (desk.opened().params as { runId: string }).runId;
  await see(/^Isaac Kato · up to UGX 1,858,000 · /);
  // Neither the worker themself nor somebody without verified details.
  expect(screen.queryByText(/^(Ruth Kembabazi|Moses Wanyama) · up to/)).not.toBeOnTheScreen();
  await type('Amount: Isaac Kato', ' 500000 ');
  await press('Save payments');
  await see('The payments are saved.');
  expect(sandbox.sentTo('POST', `${RUNS}/${runId}/payments`)).toEqual([
    { payments: [{ operatorId: 'risk-officer', amount: '500000' }] },
  ]);
  await press('Prepare');
  await see('The run is prepared.');
  await type('Amount: Isaac Kato', '400000');
  await press('Save payments');
  // It is a draft again.
  await gone('The run is prepared.');
  await see(/^Isaac Kato · up to UGX 1,858,000 · /);
  await type('Amount: Isaac Kato', '500000');
  await see('Save the payments first.');
  const letSaveThrough = sandbox.holdAnswer();
  await press('Save payments');
  // The payments come in where it would stand, so that a second press cancelled one.
  expect(screen.queryByText('Prepare')).not.toBeOnTheScreen();
  await letSaveThrough();
  await press('Prepare');
  await press('Send to the Country CEO');
  await see('Waiting for the Country CEO');
  screen.unmount();

  await open('country-ceo', { tab: 'runs', runId });
  await press('Authorize these exact terms');
  await see(/^December · UGX 500,000 · 1 prepared payment\(s\)\. Authorizes the reviewed terms;/);
  await pressInDialog('Authorize');
  await see('Authorized');
  expect(sandbox.sentTo('POST', `${RUNS}/${runId}/authorize`)).toEqual([
    { termsHash: expect.stringMatching(/^[0-9a-f]{64}$/) },
  ]);
  screen.unmount();

  await open('finance-officer', { tab: 'runs', runId });
  await press('Pay now');
  await pressInDialog('Pay now');
  await see(BY_HAND);
  // Nothing was sent yet.
  expect(screen.queryByText('The payments are on their way.')).toBeNull();
  await type('Reason', 'No message from the bank');
  await press('Not sure it went out');
  await see('The payment waits to be reconciled.');
  await see(BY_HAND);
  await type('Bank transfer reference', 'FT-2209');
  await press('Confirm the transfer was made');
  expect(button('Record bank transfer')).toBeDisabled();
  await press('Attach evidence');
  await see('Evidence attached: 1');
  // Its reason was that nobody knew.
  expect(button('Confirm not paid')).toBeDisabled();
  await press('Record bank transfer');
  await see('Completed');
  await see(/bank ref FT-2209/);
  // Or somebody would make the transfer again.
  expect(screen.queryByText(BY_HAND)).toBeNull();
});

test('a run asks for its bank transfers until a colleague has settled the last one too', async () => {
  await open('country-ceo', { tab: 'runs', runId: 'pay-run-3' });
  await press('Authorize these exact terms');
  await pressInDialog('Authorize');
  await see('Authorized');
  screen.unmount();

  const { queries } = await open('finance-officer', { tab: 'runs', runId: 'pay-run-3' });
  await press('Pay now');
  await pressInDialog('Pay now');
  await see(BY_HAND);
  await press('Check status');
  await see('Paid');
  await see(BY_HAND);
  await send('finance-officer', 'payments/pay-7/cancel');
  await act(() => queries.refetchQueries({ queryKey: ['payroll-run'] }));
  await gone(BY_HAND);
});

test('an authorization is held once the run has changed', async () => {
  const { queries } = await open('country-ceo', { tab: 'runs', runId: 'pay-run-3' });
  await press('Authorize these exact terms');
  await send('finance-officer', 'payments/pay-6/cancel');
  await act(() => queries.refetchQueries({ queryKey: ['payroll-run'] }));
  await see('The payment run changed. Close this review and check the run again.');
  expect(button('Authorize')).toBeDisabled();
  await pressInDialog('Cancel');
  await see(/CHANGED since preparation$/);
  expect(button('Authorize these exact terms')).toBeDisabled();
});

test('what became of the money still stands there once a later step is refused', async () => {
  const run = `${RUNS}/pay-run-3`;
  await open('country-ceo', { tab: 'runs', runId: 'pay-run-3' });
  sandbox.answerOnce('POST', `${run}/authorize`, 200, { messages: ['1 waits for its funds.'] });
  await press('Authorize these exact terms');
  await pressInDialog('Authorize');
  await type('Reason (reject or cancel)', 'Too early');
  sandbox.answerOnce('POST', `${run}/reject`, 409, { error: 'Not now.' });
  await press('Reject');
  await see('Not now.');
  await see('1 waits for its funds.');
});

test('the run waits while one of its payments is cancelled, and another payment does not', async () => {
  await open('finance-officer', { tab: 'runs', runId: 'pay-run-3' });
  await type('Amount: Isaac Kato', '500000');
  const letThrough = sandbox.holdAnswer();
  await press('Cancel payment', 0);
  expect(button('Save payments')).toBeDisabled();
  expect(button('Cancel payment', 1)).toBeEnabled();
  await letThrough();
  await waitFor(() => expect(button('Save payments')).toBeEnabled());

  // The save would put back what is cancelled beside it.
  const letSaveThrough = sandbox.holdAnswer();
  await press('Save payments');
  expect(button('Cancel payment', 0)).toBeDisabled();
  await letSaveThrough();
  await waitFor(() => expect(button('Cancel payment', 0)).toBeEnabled());
});

test('who can no longer be paid is left out by name, and a rejected run is saved again', async () => {
  const { queries } = await open('finance-officer', { tab: 'runs' });
  await see('New payment run');
  await press('Create run');
  await type('Amount: Isaac Kato', '500000');
  await type('Amount: Esther Achieng', '20000');
  await send('finance-officer', 'destinations/paid-to-risk-officer-1/suspend');
  await press('Save payments');
  await see('Isaac Kato has no verified payment details.');
  await gone(/^Isaac Kato · up to/);
  await press('Save payments');
  await see(/^The payments are saved, without .*: Isaac Kato\.$/);
  await press('Prepare');
  await press('Send to the Country CEO');
  await see('Waiting for the Country CEO');
  expect(button('Save payments')).toBeDisabled();
  await send('country-ceo', 'runs/pay-run-4/reject');
  await act(() => queries.refetchQueries({ queryKey: ['payroll-run'] }));
  await press('Save payments');
  await see('Draft');
});

test('a creation without an answer is tried again with the same key', async () => {
  await open('finance-officer', { tab: 'runs' });
  await see('New payment run');
  sandbox.answerOnce('POST', RUNS, 500, { error: 'Trouble.' });
  await type('Name (optional)', 'Weekly');
  await press('Create run');
  await see('Trouble.');
  // Whether it was made after all is looked up among the runs.
  await press(/^Open /, 0);
  await press('Back to runs');
  expect(screen.getByLabelText('Name (optional)')).toHaveDisplayValue('Weekly');
  await press('Create run');
  await press('Back to runs');
  await press('Create run');
  await see('Run · UGX 0');
  const keys = (sandbox.sentTo('POST', RUNS) as { idempotencyKey: string }[]).map(
    ({ idempotencyKey }) => idempotencyKey,
  );
  expect(keys[0]).toMatch(/^ui:\d+:[0-9a-z]+$/);
  expect(keys).toEqual([keys[0], keys[0], expect.not.stringMatching(keys[0] ?? '')]);
  expect(sandbox.sentTo('POST', RUNS)[2]).not.toHaveProperty('label');
});

test('payment details are verified, and a full number is shown for a reason', async () => {
  await open('finance-officer', { tab: 'details' });
  await see(/^Moses Wanyama · MTN mobile money •/);
  const reason = 'Reason (reject, hold, remove or see the full number)';
  expect(button('Reject')).toBeDisabled();
  await type(reason, 'abcd');
  expect(button('Reject')).toBeEnabled();
  expect(button('See full number')).toBeDisabled();
  await type(reason, 'Asked by phone');
  sandbox.loseAnswer();
  await press('See full number');
  await see(/^The number was not shown\./);
  await press('See full number');
  await see('Moses Wanyama · MTN mobile money +256772300733');
  expect(screen.getByLabelText(reason)).toHaveDisplayValue('');
  await type(reason, 'The name matches');
  await press('Verify');
  await see('Nothing here');
  expect(screen.getByLabelText(reason)).toHaveDisplayValue('');
  const decided = '/operations/payroll/destinations/paid-to-delivery-officer-1/verify';
  expect(sandbox.sentTo('POST', decided)).toEqual([{ reason: 'The name matches' }]);
});

test('who only looks is offered nothing, and another country closes the open run', async () => {
  const { opened } = await open('ceo', { tab: 'runs', runId: 'pay-run-2', status: 'CURRENT' });
  await see(/^Brian Ssemakula · /);
  expect(screen.queryByText('Attach evidence')).not.toBeOnTheScreen();
  expect(screen.queryByText('Export CSV')).not.toBeOnTheScreen();
  await choose('Country', 'Kenya');
  await see('No payment run yet');
  await see(/^Payments are switched off on this server/);
  expect(opened().params).toEqual({ tab: 'runs', countryId: 'kenya' });
});

test('a failed reading hides the desk and keeps what was typed', async () => {
  const { queries } = await open('finance-officer', { tab: 'runs' });
  await see('New payment run');
  await type('Name (optional)', 'Weekly');
  for (const _ of ['the reading', 'its second try']) {
    sandbox.answerOnce('GET', '/operations/payroll/overview', 500, { error: 'Not now.' });
  }
  await act(() => queries.refetchQueries({ queryKey: ['payroll-overview'] }));
  await see('Not now.');
  await gone('New payment run');
  await press('Try again');
  await see('New payment run');
  expect(screen.getByLabelText('Name (optional)')).toHaveDisplayValue('Weekly');
});
