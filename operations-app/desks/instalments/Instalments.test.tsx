import { act, screen } from '@testing-library/react-native';
import { setOnline } from '@vemora/ui';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, gone, press, pressInDialog, see, type } from '../../testing/steps';
import { InstalmentsPanel } from './shared/InstalmentsPanel';

const sandbox = installSandbox();
const LIST = '/operations/finance/instalments';
const FIRST = 'instalment-318';
const control = (action: string) => `${LIST}/${FIRST}/control/${action}`;
const openOrder = jest.fn();

const open = (worker: 'admin' | 'finance-officer' = 'admin') =>
  renderDesk(<InstalmentsPanel openOrder={openOrder} />, sandbox.signInAs(worker));

async function openPurchase(id: string) {
  await press('All purchases');
  await press(`Open purchase ${id}`);
  await see('Back to purchases');
}

test('a purchase is found by its reference until the search is cleared', async () => {
  await open();
  await see('2 × Leather sandals');
  await see('1 payment(s) need checking');
  await type('Purchase or order reference', ' order-00000942 ');
  await press('Find purchase');
  await see('10 × Cement, 50 kg');
  await press('Refunds');
  await see('No purchases found.');
  await press('Clear');
  await see('2 × Leather sandals');
});

test('long lists go on from where they ended, and back to the first page', async () => {
  await open();
  await press('All purchases');
  await press('More purchases');
  await see('3 × Rice, 10 kg');
  await gone('2 × Leather sandals');
  await press('All purchases');
  await see('2 × Leather sandals');
  await gone('First page');
});

test('a plan is paused and resumed, each on what was seen', async () => {
  await open();
  await openPurchase(FIRST);
  await press('Pause payments');
  expect(button('Confirm')).toBeDisabled();
  await press('Dispute');
  await pressInDialog('Confirm');
  await see('Change confirmed.');
  await see('Resume payments');
  expect(sandbox.sentTo('POST', control('suspend'))).toEqual([
    { expectedVersion: 4, reason: 'DISPUTE' },
  ]);
  await press('Refresh');
  await see('Resume payments');
  await see('Change confirmed.');
  await press('History');
  await gone('Change confirmed.');
  await see(/^plan paused · Payments paused$/);

  sandbox.switches.set({ gone: true });
  await press('Resume payments');
  await press('Other review');
  await pressInDialog('Confirm');
  await see('Change not confirmed. Refresh before trying again.');
  await see('Could not load. Check your connection.');

  sandbox.switches.clear();
  act(() => setOnline(false));
  act(() => setOnline(true));
  await see('Resume payments');
});

test('more time is given only within the longest plan', async () => {
  await open();
  await openPurchase(FIRST);
  await press('Give more time');
  await press('Customer request');
  await see(/^New deadline: /);
  await type('Extra days', '365');
  await see('Choose a deadline within the agreed maximum.');
  expect(button('Confirm')).toBeDisabled();
  await type('Extra days', '10');
  await pressInDialog('Confirm');
  await see('Change confirmed.');
  expect(sandbox.sentTo('POST', control('extend'))).toEqual([
    { expectedVersion: 4, reason: 'CUSTOMER_REQUEST', deadlineAt: expect.any(Number) },
  ]);
});

test('complete evidence still pays nobody', async () => {
  await open();
  await openPurchase('instalment-313');
  await press('Check settlement evidence');
  await see(
    'Needs review.\ndelivery not confirmed\nseller receipt missing\nSettlement remains blocked.',
  );
  sandbox.answerOnce('GET', `${LIST}/instalment-313/evidence`, 500, { error: 'Not now.' });
  await press('Check settlement evidence');
  await see('Not now.');
  await press('Open order');
  expect(openOrder).toHaveBeenCalledWith('order-00000942');
});

test('an answer for what the worker has left is dropped', async () => {
  await open();
  await see('2 × Leather sandals');
  sandbox.switches.set({ slowMs: 300 }, `${LIST}/${FIRST}`);
  await press(`Open purchase ${FIRST}`);
  await press('Back to purchases');
  await see('Not available for withdrawal.');
  await act(() => new Promise((over) => setTimeout(over, 400)));
  expect(screen.queryByText('Confirmed money')).not.toBeOnTheScreen();
});

test('workers of a part of the platform are told so', async () => {
  await open('finance-officer');
  await see('Only platform-wide Finance staff can open these purchases.');
});
