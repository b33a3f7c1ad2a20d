import { screen } from '@testing-library/react-native';
import {
  itemReconciliationPath,
  type OrderReport,
  type PayoutReport,
} from '../../../api/finance/itemReconciliation';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { press, see } from '../../../testing/steps';
import { ItemReconciliationPanel } from '../shared/ItemReconciliationPanel';
import { partLabel, recorded } from './reportWords';

const sandbox = installSandbox();
const PATH = itemReconciliationPath('payments', 'payment-1003-0').replace(/\?.*/, '');

async function open(worker: 'admin' | 'finance-officer' = 'admin') {
  await renderDesk(
    <ItemReconciliationPanel kind="payments" id="payment-1003-0" />,
    sandbox.signInAs(worker),
  );
  await press('Open item reconciliation');
}

test('a report is read afresh each time, with everything folded', async () => {
  await open();
  await see('Order VM-1003');
  await press(/^View \d item\(s\), 1 refund\(s\), \d entries$/);
  await see('Purchase allocations');
  await press('View refund split');
  await see(/^Posted goods Not recorded · posted delivery Not recorded · return deduction 0$/);
  await press('Refresh allocations');
  await see('Order VM-1003');
  expect(screen.queryByText('Purchase allocations')).not.toBeOnTheScreen();
  sandbox.answerOnce('GET', PATH, 500, { error: 'The journal is being closed.' });
  await press('Hide item reconciliation');
  await press('Open item reconciliation');
  await see('The journal is being closed.');
  expect(screen.queryByText('Order VM-1003')).not.toBeOnTheScreen();
});

test('only finance workers of the whole platform see it', async () => {
  await open('finance-officer');
  await see('Expanded item reconciliation requires platform-wide Finance access.');
});

const BASE = { version: 1, sourceAmountsReconcile: false, note: '', issues: ['A_B', 'C'] };
const total = (place: number) => ({
  currency: `C${place}`,
  debit: '1',
  credit: '1',
  difference: '0',
  unassigned: '0',
});
const ORDER: OrderReport = {
  ...BASE,
  orderId: 'o-1',
  orderNumber: null,
  hasUnassigned: false,
  totals: Array.from({ length: 13 }, (_, place) => total(place + 1)),
  payments: [],
  refundProviderFees: [],
  lines: [],
};
const PAYOUT: PayoutReport = {
  ...BASE,
  batchId: null,
  status: 'PAID',
  origin: 'RECORDED_AT_REQUEST',
  currency: '',
  cash: '2500.50',
  withdrawalFeePosted: '0',
  withdrawalFeeReversed: '0',
  specialistCash: '0',
  specialistFee: '0',
  snapshot: { issues: [], cash: [], fee: [], carry: [], sourceEntries: [] },
  providerCost: null,
};

test.each([
  ['without a report', { payment: 'p1' }, 'No supported reconciliation report returned.'],
  [
    'with a newer report',
    { itemLedger: { ...ORDER, version: 2 } },
    'No supported reconciliation report returned.',
  ],
  [
    'of a payout without its id',
    { itemLedger: PAYOUT },
    'Cash 2500.50 · withdrawal charge Not recorded · linked journal net Not recorded',
  ],
  ['with problems', { itemLedger: ORDER }, 'A B · C'],
])('an answer %s', async (_, answer, shown) => {
  sandbox.answer('GET', PATH, 200, answer);
  await open();
  await see(shown);
});

test('long lists show twelve rows at a time', async () => {
  sandbox.answer('GET', PATH, 200, { itemLedger: ORDER });
  await open();
  await see('1–12 of 13');
  expect(screen.queryByText(/^C13 /)).not.toBeOnTheScreen();
  await press('Next');
  await see('13–13 of 13');
  await see(/^C13 /);
});

test('amounts and what they were allocated to keep every digit and reference', () => {
  expect([recorded('250000.50', 'UGX'), recorded(null, 'UGX')]).toEqual([
    'UGX 250000.50',
    'Not recorded',
  ]);
  expect(partLabel({ dealId: 'd', lineId: 'l', attribution: 'BY_SHARE' })).toBe(
    'Deal d · Line l · BY SHARE',
  );
  expect(partLabel({ attribution: '' })).toBe('Unattributed');
});
