import { act, screen } from '@testing-library/react-native';
import { Share } from 'react-native';
import { expectHeld } from '../../testing/colleague';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, gone, press, pressInDialog, see, settle, type } from '../../testing/steps';
import { Compensation } from './Compensation';

const sandbox = installSandbox();
const FEES = '/operations/compensation/collection-fees';
const FINANCE = '/operations/compensation/finance';

const open = () =>
  renderDesk(<Compensation />, sandbox.signInAs('finance-officer'), { route: 'Compensation' });

/** Leaves one payment without a fee, so that its fields are the only ones. */
function leaveOneFee() {
  const [first, ...others] = sandbox.world.earnings.revenues.filter(({ fee }) => fee === null);
  for (const other of others) other.fee = 100;
  return first as NonNullable<typeof first>;
}

test('the last missing fee is recorded after a look at the statement', async () => {
  const payment = leaveOneFee();
  await open();
  await see('Collection fees not reported yet (1)');
  await type('Statement reference', ' PT-77 ');
  for (const wrong of ['', '1.234', '1234567890123', 'none', '1,250']) {
    await type('Fee (UGX)', wrong);
    expect(button('Review fee')).toBeDisabled();
  }
  await see('Enter it as 1250.');
  await type('Fee (UGX)', ' 250 ');
  const address = `${FEES}/${payment.orderId.replace('order', 'payment')}`;
  sandbox.answerOnce('POST', address, 409, { error: 'Not this one.' });
  await press('Review fee');
  await pressInDialog('Record fee');
  await see('Not this one.');
  await press('Review fee');
  await see(new RegExp(`^UGX 250 · order ${payment.orderId} · statement reference PT-77\\.`));
  await pressInDialog('Record fee');
  await see('Fee recorded. Shares on that payment are recalculated on the net base.');
  await gone('Collection fees not reported yet (1)');
  expect(payment.fee).toBe(250);
});

test('a fee that a colleague has recorded meanwhile is not recorded again', async () => {
  const payment = leaveOneFee();
  await open();
  await type('Statement reference', 'PT-77');
  await type('Fee (UGX)', '250');
  await press('Review fee');
  await expectHeld(sandbox, {
    change: () => {
      payment.fee = 300;
    },
    send: () => pressInDialog('Record fee'),
  });
  expect(payment.fee).toBe(300);
});

test('what is typed outlives a failed refresh and another period', async () => {
  leaveOneFee();
  const { queries } = await open();
  await see('Collection fees not reported yet (1)');
  await type('Fee (UGX)', '250');
  for (const _ of ['the reading', 'its second try']) {
    sandbox.answerOnce('GET', FINANCE, 500, { error: 'Not now.' });
  }
  await act(() => queries.refetchQueries({ queryKey: ['finance-compensation'] }));
  await see("Couldn't load compensation");
  expect(screen.queryByText('By kind')).not.toBeVisible();
  await press('Try again');
  await see('By kind');
  await type('From (YYYY-MM-DD)', '2026-0');
  await gone('By kind');
  await type('From (YYYY-MM-DD)', '');
  await see('By kind');
  expect(screen.getByLabelText('Fee (UGX)')).toHaveProp('value', '250');
});

test('a half typed day is not read, and the exports take it as it is', async () => {
  const shared = jest.spyOn(Share, 'share').mockResolvedValue({ action: 'sharedAction' });
  await open();
  await see('By kind');
  await press('Export per order (CSV)');
  await see('Export ready.');
  expect(shared.mock.lastCall?.[0].title).toBe('vemora-compensation-orders-month-to-today.csv');
  await type('From (YYYY-MM-DD)', '2026-1-5');
  await gone('By kind');
  await see('Enter a day as YYYY-MM-DD.');
  expect(screen.queryByText("Couldn't load compensation")).not.toBeOnTheScreen();
  await press('Export compensation rows (CSV, matches the tiles)');
  await see('Write the days as YYYY-MM-DD.');
});

test('the reconciliation runs when it is asked for', async () => {
  await open();
  await see('By kind');
  expect(screen.queryByText(/^Remaining for Vemora/)).not.toBeOnTheScreen();
  await press('Run reconciliation');
  await see('Some checks differ: see below.');
  await see(/^DIFFERS · Payments without a collection fee: expected 0, found \d+$/);
  for (const revenue of sandbox.world.earnings.revenues) revenue.fee ??= 0;
  await settle(() => undefined);
  await press('Run reconciliation');
  await see('Every check passed.');
});
