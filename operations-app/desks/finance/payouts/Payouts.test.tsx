import { screen } from '@testing-library/react-native';
import type { AppStackParams } from '../../../desk-kit/appStackParams';
import { expectHeld } from '../../../testing/colleague';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import {
  button,
  buttonInDialog,
  gone,
  press,
  pressInDialog,
  see,
  type,
} from '../../../testing/steps';
import { Finance } from '../Finance';

const sandbox = installSandbox();
const UNKNOWN = 'batch-merchant-1-1020';
const RESOLVE = `/operations/reconciliation/settlement-batches/${UNKNOWN}/resolve`;
const REASON = 'Reason (provider evidence)';

const open = (params: AppStackParams['Finance']) =>
  renderDesk(<Finance />, sandbox.signInAs('finance-officer'), {
    route: 'Finance',
    params: { tab: 'settlements', ...params },
  });

const payout = () => sandbox.world.payouts.find(({ batchId }) => batchId === UNKNOWN);

test('payouts that need investigation come first, and any is found by its full id', async () => {
  await open({});
  await see('Outcome unknown (3)');
  await see(/^Mama Rose Kitchen · UGX /);
  await type('Find payout', ' rider-2 ');
  await press('Search');
  await see('Outcome unknown (1)');
  await see('Completed (0)');
  await see(/^Allan Mukasa · UGX /);
});

test('a link limits the payouts to one partner', async () => {
  await open({ partyId: 'merchant-5' });
  await see('Showing batches of partner RCHANT-5');
  await see(/^Ntinda Shoe House · UGX /);
  expect(screen.queryByText(/^Mama Rose Kitchen/)).not.toBeOnTheScreen();
});

test('a payout of unknown outcome is settled once, although the first answer was a failure', async () => {
  await open({ id: UNKNOWN });
  await see('Resolve the unknown payout');
  await type(REASON, ' four ');
  expect(button('Record as paid')).toBeDisabled();
  await type(REASON, ' Seen on the MTN statement ');
  sandbox.answerOnce('POST', RESOLVE, 500, { error: 'Try later.' });
  await press('Record as failed');
  await see(
    / · UNKNOWN → FAILED\. The amount returns to the partner's unsettled balance\. Reason: /,
  );
  await pressInDialog('Record as failed');
  await see(/^Try later\. Resolution: the result could not be confirmed\./);

  // It had reached the service all the same.
  const settled = payout();
  if (settled) settled.status = 'PAID';
  await press('Record as paid');
  await see(/Status is now Paid/);
  expect(buttonInDialog('Record as paid')).toBeDisabled();
  await gone('Resolve the unknown payout');
  expect(sandbox.sentTo('POST', RESOLVE)).toEqual([
    { outcome: 'FAILED', reason: 'Seen on the MTN statement' },
  ]);
});

test('a payout that changed meanwhile is not resolved on what was seen before', async () => {
  await open({ id: UNKNOWN });
  await see('Resolve the unknown payout');
  await type(REASON, 'Seen on the statement');
  await press('Record as paid');
  await expectHeld(sandbox, {
    change: () => {
      const changed = payout();
      if (changed) changed.sentAmount = '1';
    },
    send: () => pressInDialog('Record as paid'),
  });
  await pressInDialog('Cancel');
  await press('Record as paid');
  await see(/ · UGX 1 · UNKNOWN → PAID\./);
  await pressInDialog('Record as paid');
  await see('Batch recorded as PAID.');
  await see('Completed');
});
