import { fireEvent, screen } from '@testing-library/react-native';
import { expectHeld } from '../../../testing/colleague';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { button, gone, press, pressInDialog, see, settle } from '../../../testing/steps';
import { FinanceRefunds } from './FinanceRefunds';
import { RefundDetail } from './RefundDetail';

const sandbox = installSandbox();

const open = (id: string) =>
  renderDesk(<RefundDetail id={id} />, sandbox.signInAs('finance-officer'), { route: 'Finance' });

test('a failed payout is tried again once, by its last attempt', async () => {
  await open('refund-00000924');
  await press('Retry payout');
  await pressInDialog('Retry payout');
  await see('A new payout attempt was created.');
  expect(
    sandbox.sentTo('POST', '/operations/refund-payouts/payout-refund-00000924-2/retry'),
  ).toEqual([undefined]);
  await see('Stage: PROCESSING');
  await gone('Retry payout');
});

test('a refund that changed meanwhile waits for another look, and an unclear end is said', async () => {
  await open('refund-00001026');
  await press('Approve');
  await expectHeld(sandbox, {
    change: () => {
      sandbox.world.refunds.find('refund-00001026').refund.amount = '1000';
    },
    send: () => pressInDialog('Approve refund'),
    says: /^This refund changed\. Cancel and open the decision again\.$/,
  });
  expect(button('Approve refund')).toBeDisabled();
  await press('Cancel');
  await press('Approve');
  sandbox.switches.set({ gone: true }, '/operations/refunds/refund-00001026/approve');
  await pressInDialog('Approve refund');
  await see('Refund approve: the result could not be confirmed. Check the record before retrying.');
});

test('a refund with an open complaint can only be rejected', async () => {
  await open('refund-00001028');
  await see(/^Approval is blocked: /);
  expect(button('Approve')).toBeDisabled();
  await press('Reject');
  await pressInDialog('Reject refund');
  await see('Refund rejected.');
  await see('Status: REJECTED');
});

test('whoever recorded a refund at a counter leaves its approval to another worker', async () => {
  await open('refund-00001009');
  await see('Approval is blocked: You recorded this refund. Another worker must approve it.');
  expect(button('Approve')).toBeDisabled();
});

test('the list follows the money', async () => {
  await renderDesk(<FinanceRefunds />, sandbox.signInAs('finance-officer'), { route: 'Finance' });
  await see(/^#VM-1003 · UGX 6,000$/);
  await settle(() => fireEvent.press(screen.getByRole('tab', { name: /^Completed/ })));
  await see(/^Page 1 of 2 · /);
});
