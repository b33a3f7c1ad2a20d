import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { startNetworkMonitor } from '@vemora/ui';
import type { AppStackParams } from '../../desk-kit/appStackParams';
import { expectHeld } from '../../testing/colleague';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, gone, press, pressInDialog, see, settle, type } from '../../testing/steps';
import { Finance } from './Finance';

const sandbox = installSandbox();
const UNKNOWN = 'payment-1006-0';
const TRIGGER = `/operations/reconciliation/${UNKNOWN}/trigger`;

const open = (params?: AppStackParams['Finance']) =>
  renderDesk(<Finance />, sandbox.signInAs('finance-officer'), { route: 'Finance', params });

test('the money home leads to the record behind a problem', async () => {
  const { opened } = await open();
  await see('Money needing attention');
  await see(/^The provider has not said .* · UGX 34,000 · AIRTEL · UNKNOWN · age \d+ min · order /);
  await press('Investigate', 0);
  expect(opened().params).toMatchObject({ tab: 'payments', id: UNKNOWN });
});

test('the money home rests under a record that was opened from it', async () => {
  const readings = () => sandbox.sentTo('GET', '/operations/finance/overview');
  const { queries, goBack } = await open();
  await see('Money needing attention');
  await press('Investigate', 0);
  await see('Re-check with provider');
  await act(() => queries.refetchQueries({ queryKey: ['finance-overview'], type: 'active' }));
  expect(readings()).toHaveLength(1);
  await goBack();
  await waitFor(() => expect(readings()).toHaveLength(2));
  await see('Money needing attention');
});

test('old figures are not shown after a failed reading', async () => {
  const { queries } = await open();
  await see('Money needing attention');
  for (const _ of ['the reading', 'its second try']) {
    sandbox.answerOnce('GET', '/operations/finance/overview', 403, { error: 'Ask your manager.' });
  }
  await act(() => queries.refetchQueries({ queryKey: ['finance-overview'] }));
  await see('You do not have access to this. Ask your manager.');
  expect(screen.queryByText('Money needing attention')).not.toBeOnTheScreen();
  await press('Retry');
  await see('Money needing attention');
});

test('a reading that waits for the connection goes on when somebody tries again', async () => {
  startNetworkMonitor(async () => {});
  sandbox.switches.set({ gone: true });
  await open({ tab: 'providers' });
  await see('Could not load. Check your connection.');
  sandbox.switches.clear();
  await press('Retry');
  await see('Telemetry: DEGRADED');
});

test('records are not shown as they stand while they cannot be read again', async () => {
  const { queries } = await open({ tab: 'payments' });
  await see(/^#VM-1401 /);
  sandbox.switches.set({ gone: true });
  await act(async () => void queries.refetchQueries({ queryKey: ['finance-payments'] }));
  await see('Could not load. Check your connection.');
  expect(screen.queryByText(/^#VM-1401 /)).not.toBeOnTheScreen();
  sandbox.switches.clear();
  await press('Retry');
  await see(/^#VM-1401 /);
});

test.each([
  ['settlements', 'overview', /^Mama Rose Kitchen · UGX /],
  ['ledger', 'totals', /^Page 1 of /],
  ['reconciliation', 'payments', /^Settlement batches: /],
  ['overview', 'signals', 'See more problems'],
  ['invoices', 'counts', 'MI-2041'],
])('the records of "%s" stand without their %s', async (tab, missing, record) => {
  sandbox.switches.retell = (_, answer) => ({ ...(answer as object), [missing]: undefined });
  await open({ tab });
  await see(record);
});

test.each<[string, AppStackParams['Finance'], string | RegExp]>([
  ['an order from its workspace', { tab: 'payments', orderId: 'order-00001006' }, /^All \(2\)$/],
  [
    'the postings of an order',
    { tab: 'ledger', orderId: 'order-00001001' },
    /^Debits UGX 29,000 · /,
  ],
  ['the postings of a refund', { tab: 'ledger', refundId: 'refund-00001003' }, 'Nothing here.'],
  ['a record where there are none', { tab: 'exceptions', id: 'x' }, 'Back to list'],
  [
    'what is only for the whole platform',
    { tab: 'instalments' },
    'Platform-wide Finance access is required.',
  ],
  ['a section that nobody knows', { tab: 'constructor' }, 'Money needing attention'],
])('a link opens %s', async (_, params, shown) => {
  await open(params);
  await see(shown);
  await see('Back to money home');
});

test('access that cannot be read is not called missing, and takes no open desk away', async () => {
  const me = '/operations/workforce/me';
  sandbox.answerOnce('GET', me, 500, { error: 'Not now.' });
  const { queries } = await renderDesk(<Finance />, sandbox.signInAs('admin'), {
    route: 'Finance',
    params: { tab: 'instalments' },
  });
  await see('Could not check your access.');
  expect(screen.queryByText('Platform-wide Finance access is required.')).not.toBeOnTheScreen();
  await press('Try again');
  await see('Not available for withdrawal.');
  await type('Purchase or order reference', 'order-9');
  sandbox.answerOnce('GET', me, 500, { error: 'Not now.' });
  await act(() => queries.refetchQueries({ queryKey: ['instalment-finance-access'] }));
  expect(screen.getByDisplayValue('order-9')).toBeOnTheScreen();
});

test('payments are searched only when somebody wants it', async () => {
  const { opened } = await open({ tab: 'payments' });
  await see(/^#VM-1401 /);
  await type('Search payments', ' vm-1007 ');
  expect(screen.queryByText(/^#VM-1401 /)).toBeOnTheScreen();
  await press('Search');
  await see('All (2)');
  await settle(() => fireEvent.press(screen.getByRole('tab', { name: 'Failed (1)' })));
  await see(/^#VM-1007 /);
  await press('Card (Visa / Mastercard)');
  await see('Nothing here.');
  // A reload or a copied address shows the same list.
  expect(opened().params).toEqual({
    tab: 'payments',
    q: 'vm-1007',
    list: 'FAILED',
    provider: 'CARD',
  });
  await press('Back to money home');
  expect(opened().params).toEqual({});
});

test('a record leads back to the list as it was left', async () => {
  const { opened } = await open({ tab: 'payments' });
  await see(/^#VM-1401 /);
  await type('Search payments', '#vm-1007');
  await press('Search');
  await see('All (2)');
  await press('Open', 0);
  await see('Open order');
  await press('Back to list');
  expect(opened().params).toEqual({ tab: 'payments', q: 'vm-1007' });
});

test('a provider is asked again about a payment until it is known how it ended', async () => {
  await open({ tab: 'payments', id: UNKNOWN });
  await press('Re-check with provider');
  await see(/^Asks AIRTEL for the current status of UGX 34,000 \(payment T-1006-0, now UNKNOWN\)/);
  await pressInDialog('Re-check');
  await see('Provider re-check result: RECONCILING');
  sandbox.answerOnce('POST', TRIGGER, 404, { error: 'Gone.' });
  await press('Re-check with provider');
  await pressInDialog('Re-check');
  await see('Not found, or outside your area.');
  await press('Re-check with provider');
  await pressInDialog('Re-check');
  await see('Provider re-check result: PAID');
  await see('Ledger posted');
  await gone('Re-check with provider');
});

test('a re-check waits when the payment was settled meanwhile', async () => {
  await open({ tab: 'payments', id: UNKNOWN });
  await press('Re-check with provider');
  await expectHeld(sandbox, {
    change: () => {
      for (const order of sandbox.world.orders) {
        for (const payment of order.payments) payment.state = 'PAID';
      }
    },
    send: () => pressInDialog('Re-check'),
  });
});

test('money records are compared for the days and the provider that are applied', async () => {
  await open({ tab: 'reconciliation' });
  await see('Not available');
  await see('Only MTN sends a statement');
  await press('MTN');
  await press('Apply');
  await see(/ – .* · MTN$/);
  await see('No reconciliation exceptions.');
  await see(/^Settlement batches: .*PAID \d+ \(UGX [\d,]+\)/);
});

test('a posting shows those made with it, and an order only where there is one', async () => {
  await open({ tab: 'ledger', id: 'entry-payment-1001-0-credit' });
  await see('▶ CREDIT CUSTOMER_FUNDS UGX 29,000 · PAYMENT_RECEIVED');
  await see('Balanced');
  await see('Open order');
});

test('a posting without an order offers none', async () => {
  await open({ tab: 'ledger', id: 'entry-fees-mtn-debit' });
  await see('▶ DEBIT PROVIDER_FEES UGX 18,400 · PROVIDER_FEE');
  expect(screen.queryByText('Open order')).not.toBeOnTheScreen();
});

test('a provider with problems leads to its payments', async () => {
  await open({ tab: 'providers' });
  await see('Telemetry: DEGRADED');
  await see(/ · last webhook never$/);
  await press('View transactions');
  await see(/^#VM-1401 /);
});

test('a sale is found by its request', async () => {
  const { opened } = await open({ tab: 'pos' });
  await see('No POS commission found.');
  expect(button('Find sale')).toBeDisabled();
  await type('Find a POS sale', ' request-1009 ');
  await press('Find sale');
  expect(opened().params).toMatchObject({ tab: 'pos', id: 'request-1009' });
  await see('Sale order-00001009');
  expect(screen.getAllByText('Pass')).toHaveLength(4);
});

test('the money history is narrowed by a copied id, and only by a day that can be read', async () => {
  await open({ tab: 'ledger' });
  await type('Order', 'order-00001001 ');
  await type('To', '29/12/2026');
  await see('Enter a day as YYYY-MM-DD.');
  expect(button('Apply')).toBeDisabled();
  await type('To', '');
  await press('Apply');
  await see(/^Debits UGX 29,000 · /);
});
