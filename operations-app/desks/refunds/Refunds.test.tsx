import { act, fireEvent, screen } from '@testing-library/react-native';
import { heldAnswer } from '../../../packages/ui/src/testing/heldAnswer';
import type { PersonId } from '../../../sandbox/src/data/people';
import type { RefundFeeBand, RefundQueueItem } from '../../api/refunds/refunds';
import { changeAnswer, expectHeld } from '../../testing/colleague';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import {
  button,
  buttonInDialog,
  gone,
  press,
  pressInDialog,
  see,
  settle,
  type,
} from '../../testing/steps';
import { Refunds } from './Refunds';

const sandbox = installSandbox();
const QUEUE = '/operations/refund-queue';
const WHY = 'Reason (at least 5 characters)';

const open = (who: PersonId = 'finance-officer', tab?: string) =>
  renderDesk(<Refunds />, sandbox.signInAs(who), { route: 'Refunds', params: { tab } });

const refund = (id: string) => sandbox.world.refunds.find(id).refund;

test('a refund is approved by the row that was seen, and a changed amount holds it', async () => {
  await open();
  await press('Approve: VM-1003');
  await see(/^UGX 6,000 goes back to the customer, less the UGX 500 transaction fee\./);
  await expectHeld(sandbox, {
    change: () => {
      refund('refund-00001003').amount = '7000';
    },
    send: () => pressInDialog('Approve refund'),
    says: /^Changed: Amount is now 7,000/,
  });
  expect(button('Approve refund')).toBeDisabled();
  await press('Cancel');
  await press('Approve: VM-1003');
  await pressInDialog('Approve refund');
  await see(/Refund 001003 approved \(money not yet confirmed as returned\)\.$/);
  expect(sandbox.sentTo('POST', '/operations/refunds/refund-00001003/approve')).toEqual([
    undefined,
  ]);
  await gone(/^Order VM-1003 /);
});

test('an outcome is told while the list is still read again, and no row shows until then', async () => {
  await open();
  await press('Reject: VM-1003');
  const { answer, give } = heldAnswer<void>();
  const real = globalThis.fetch;
  globalThis.fetch = (async (address: string, request) => {
    const isDecided = sandbox.writes().length > 0;
    if (isDecided && address.endsWith(QUEUE)) await answer;
    return real(address, request);
  }) as typeof fetch;
  await pressInDialog('Reject refund');
  await see(/^Refund 001003 rejected\.$/);
  expect(screen.queryByRole('button', { name: /^Reject: / })).toBeNull();
  await act(async () => give());
  await screen.findByRole('button', { name: 'Reject: VM-1009' });
  expect(screen.queryByRole('button', { name: 'Reject: VM-1003' })).toBeNull();
});

test('a large refund is asked for by one worker and approved by another', async () => {
  await open();
  await press('Ask a second person: VM-1027');
  await type(WHY, '  four ');
  expect(button('Send request')).toBeDisabled();
  await type(WHY, ' Never packed ');
  await pressInDialog('Send request');
  await see(/^Refund 001027 sent to a second Finance worker\.$/);
  expect(sandbox.sentTo('POST', '/operations/refunds/refund-00001027/request-full')).toEqual([
    { note: ' Never packed ', expectedVersion: 1 },
  ]);
  await see(/^Above UGX 60,000: .* Asked .* by you: " Never packed "\.$/);
  expect(button('Withdraw request: VM-1027')).toBeEnabled();
  screen.unmount();

  await open('country-ceo');
  await press('Give second approval: VM-1027');
  await pressInDialog('Approve refund');
  await see(/Refund 001027 approved with your second approval/);
  expect(refund('refund-00001027').status).toBe('APPROVED');
});

test('a refusal stands beside its refund, and each decision asks for a reason of its own', async () => {
  await open('country-ceo');
  const address = '/operations/refunds/refund-00001028/reject-full';
  sandbox.answerOnce('POST', address, 503, { error: 'Try later.' });
  await press('Withdraw request: VM-1028');
  await type(WHY, 'Asked too early');
  await pressInDialog('Close request');
  await see(/^Try later\. It may have gone through/);
  expect(screen.queryByTestId('floating-messages')).toBeNull();
  await press('Withdraw request: VM-1028');
  expect(screen.getByLabelText(WHY)).toHaveDisplayValue('');
  await type(WHY, 'Asked too early');
  await press('Cancel');
  await press('Withdraw request: VM-1028');
  expect(screen.getByLabelText(WHY)).toHaveDisplayValue('');
  await type(WHY, 'Asked too early');
  await pressInDialog('Close request');
  await see('Refund 001028 second-approval request closed.');
});

test('what blocks an approval is said, and only that waits', async () => {
  await open();
  await see('You recorded this refund. Another worker must approve it.');
  expect(button('Approve: VM-1009')).toBeDisabled();
  expect(button('Reject: VM-1009')).toBeEnabled();
  await see(/^Approval is blocked: No AIRTEL fee band covers/);
  expect(button('Ask a second person: VM-1022')).toBeDisabled();
  expect(button('Reject: VM-1022')).toBeEnabled();
  await type('Find order or customer in this list', ' vm-1022 ');
  await gone(/^Order VM-1009 /);
});

test('an approval that is being carried out offers nothing, and a full list says so', async () => {
  const row: RefundQueueItem = {
    refund_id: 'refund-1',
    version: 2,
    amount: '90000',
    kind: 'OTHER',
    order_number: null,
    order_id: 'order-12345678',
    order_line_id: 'line-1',
    order_state: 'CANCELLED',
    line_state: 'CANCELLED',
    cancellation_reason: null,
    counter_reason: null,
    reason_code: 'OTHER',
    requester_name: null,
    requested_by: 'CUSTOMER',
    created_at: '2026-01-05T08:00:00Z',
    fee: { status: 'NONE' },
    full_refund_second_approval: {
      required: true,
      reason: 'NO_THRESHOLD_SET',
      pending: {
        approval_id: 'a-1',
        status: 'CONFIRMED',
        mine: false,
        initiated_at: '2026-01-05T08:00:00Z',
        reason: 'All of it',
      },
    },
    requires_second_approval: false,
    recorded_by_me: false,
  };
  const rows = Array.from({ length: 200 }, (_, place) => ({
    ...row,
    refund_id: `refund-${place}`,
  }));
  sandbox.answer('GET', QUEUE, 200, rows);
  await open();
  await see(/^Showing up to 200 waiting refunds\./);
  expect(screen.getAllByText('Approval is being carried out. Do not decide again.')).not.toEqual(
    [],
  );
  expect(screen.queryByRole('button', { name: /^(Approve|Reject|Give|Refuse)/ })).toBeNull();
});

test('a queue that can not be read is no empty queue', async () => {
  sandbox.answer('GET', QUEUE, 500, { error: 'Not now.' });
  await open();
  await see('Could not load refund requests');
  expect(screen.queryByText('No refund requests are waiting.')).toBeNull();
  sandbox.answer('GET', QUEUE, 200, []);
  await press('Try again');
  await see('No refund requests are waiting.');
});

test('a fee schedule is replaced for the provider that is named', async () => {
  await open('finance-officer', 'fees');
  await see('UGX 60,000.01 – and above: fee UGX 1,000');
  expect(button('Review and replace')).toBeDisabled();
  await type('Band 1 from (UGX)', '0');
  await type('Band 1 up to (UGX)', '5,000');
  await see('Enter it as 5000.');
  await type('Band 1 up to (UGX)', '500');
  await type('Band 1 fee (UGX)', '10');
  await see(/^The last band has an upper limit/);
  await press('Add band');
  await type('Band 2 from (UGX)', '501');
  await see('Band 2 fee must be a non-negative amount with at most 2 decimals');
  await press('Remove band 2');
  await type('Band 1 up to (UGX)', '');
  await settle(() => fireEvent.press(screen.getByRole('tab', { name: 'Airtel' })));
  await press('Review and replace');
  await see('Replace the Airtel refund fee schedule?');
  await see(/^0–∞: 10\. The current schedule is closed now/);
  await pressInDialog('Replace schedule');
  await see('UGX 0 – and above: fee UGX 10');
  expect(sandbox.sentTo('PUT', '/operations/refund-transaction-fees')).toEqual([
    { provider: 'AIRTEL', bands: [{ minAmount: 0, fee: 10 }] },
  ]);
  expect(screen.getByLabelText('Band 1 from (UGX)')).toHaveDisplayValue('');
  expect(screen.getAllByText(/ · 1 band\(s\) · set by finance-officer$/)).toHaveLength(1);
});

test('a schedule that a colleague has replaced since is not replaced unseen', async () => {
  const { queries } = await open('finance-officer', 'fees');
  await see('UGX 60,000.01 – and above: fee UGX 1,000');
  await type('Band 1 from (UGX)', '0');
  await type('Band 1 fee (UGX)', '10');
  await expectHeld(sandbox, {
    change: async () => {
      await changeAnswer<RefundFeeBand[]>(
        sandbox,
        '/operations/refund-transaction-fees',
        (bands) => {
          for (const band of bands) band.fee = '777';
        },
      );
      await settle(() => queries.refetchQueries());
    },
    send: () => press('Review and replace'),
    says: /^This changed meanwhile/,
  });
  expect(buttonInDialog('Replace schedule')).toBeDisabled();
});

test('fees that can not be read are not missing fees, and nothing replaces them unseen', async () => {
  const FEES = '/operations/refund-transaction-fees';
  sandbox.answer('GET', FEES, 500, { error: 'Not now.' });
  await open('finance-officer', 'fees');
  await see('Could not load the fee schedule');
  expect(screen.queryByText(/^No MTN schedule/)).toBeNull();
  await type('Band 1 from (UGX)', '0');
  await type('Band 1 fee (UGX)', '10');
  await press('Review and replace');
  await see('Could not check whether this has changed. Cancel and try again.');
  expect(button('Replace schedule')).toBeDisabled();
  await press('Cancel');

  const answerWith = (fee: string) =>
    sandbox.answer('GET', FEES, 200, [{ provider: 'MTN', band_id: 'b-1', min_amount: '0', fee }]);
  answerWith('500');
  await press('Try again');
  await see('UGX 0 – and above: fee UGX 500');
  answerWith('777');
  await press('Review and replace');
  await see(/^This changed meanwhile/);
});
