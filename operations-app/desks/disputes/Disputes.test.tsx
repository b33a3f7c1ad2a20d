import { act, fireEvent, screen, waitFor, within } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { heldAnswer } from '../../../packages/ui/src/testing/heldAnswer';
import type { PersonId } from '../../../sandbox/src/data/people';
import type { DisputeCase } from '../../api/disputes/disputes';
import type { AppStackParams } from '../../desk-kit/appStackParams';
import { expectHeld } from '../../testing/colleague';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, choose, gone, press, pressInDialog, see, type } from '../../testing/steps';
import { Disputes } from './Disputes';

const sandbox = installSandbox();
const DESK = '/operations/dispute-desk';
const CASE = '/operations/disputes/order-00000987/case';
const RESOLVE = '/operations/disputes/order-00000987/resolve';
const NOTE = 'Resolution note (required to enable resolving)';
const FILES = ['evidence-987-1', 'evidence-987-2', 'evidence-987-3'];

const open = (params?: AppStackParams['Disputes'], person: PersonId = 'ceo') =>
  renderDesk(<Disputes />, sandbox.signInAs(person), { route: 'Disputes', params });
const asked = (query: string) => sandbox.sentTo('GET', `${DESK}?${query}`).length;

test('a complaint is escalated, settled for the customer, and a second worker lowers the refund', async () => {
  await open({ orderId: 'order-00000987' });
  await see('Complaint · order VM-0987');
  await press('Escalate to investigation');
  await choose('Reason', 'Other (say why)');
  expect(button('Escalate')).toBeDisabled();
  await type('Why (required)', ' The sizes must be measured ');
  await pressInDialog('Escalate');
  await see('Escalated to investigation.');
  expect(sandbox.sentTo('POST', '/operations/disputes/order-00000987/escalate')).toEqual([
    { reasonCode: 'OTHER', note: 'The sizes must be measured', expectedState: 'DISPUTED' },
  ]);

  await type(NOTE, '   ');
  expect(button('Resolve — refund')).toBeDisabled();
  await type(NOTE, 'Size 37 in a box for 40');
  await press('Resolve — refund');
  await see(/are recorded \(3 evidence item\(s\) on file\)\.$/);
  await pressInDialog('Resolve');
  await see(/^Resolved as refund\. Money moves only/);
  expect(sandbox.sentTo('POST', RESOLVE)).toEqual([
    {
      resolution: 'REFUND',
      reasonCode: 'MISSING_ITEM_CONFIRMED',
      note: 'Size 37 in a box for 40',
      expectedState: 'HELD_FOR_INVESTIGATION',
      evidenceConsidered: FILES,
    },
  ]);
  await see('This case is RESOLVED_REFUND; no further dispute decision applies.');
  // Also what the order's tracking says, which is read only once.
  await see(/\d · Resolved refund · /);

  await type('Partial amount (lower only)', ' 40000 ');
  await type('Why partial (required)', 'One strap can be mended');
  fireEvent(screen.getByLabelText('Why partial (required)'), 'submitEditing');
  await pressInDialog('Send request');
  await see('Partial refund of 40000 instead of 65000 UGX');
  expect(sandbox.sentTo('POST', '/operations/refunds/refund-00000987/amount')).toEqual([
    { amount: '40000', note: 'One strap can be mended', expectedVersion: 1 },
  ]);
  await press('Withdraw request');
  expect(screen.queryByRole('button', { name: 'Confirm partial refund' })).toBeNull();
  screen.unmount();

  await open({ orderId: 'order-00000987', tab: 'RESOLVED' }, 'admin');
  await press('Confirm partial refund');
  await pressInDialog('Confirm partial refund');
  await see(/^Requested UGX 40000/);
  await see(/^Confirmed and done/);
  expect(screen.queryByRole('button', { name: 'Approve refund' })).toBeNull();
});

test.each<[string, (record: DisputeCase) => Partial<DisputeCase>]>([
  ['another state', () => ({ state: 'HELD_FOR_INVESTIGATION' })],
  ['new evidence', ({ evidence }) => ({ evidence: evidence.slice(1) })],
])('%s since the dialog opened holds the decision', async (_what, changes) => {
  const { queries } = await open({ orderId: 'order-00000987' });
  await see('Complaint · order VM-0987');
  await type(NOTE, 'Wrong size');
  await press('Resolve — release');
  const record = queries.getQueryData<DisputeCase>([
    'dispute-case',
    'order-00000987',
  ]) as DisputeCase;
  await expectHeld(sandbox, {
    change: () => sandbox.answer('GET', CASE, 200, { ...record, ...changes(record) }),
    send: () => pressInDialog('Resolve'),
    says: /^This complaint changed\. Close and review it again\.$/,
  });
  expect(button('Resolve')).toBeDisabled();
  await pressInDialog('Cancel');
  expect(screen.getByLabelText(NOTE)).toHaveDisplayValue('Wrong size');
});

test('a refund of another amount than was seen is not decided', async () => {
  await open({ orderId: 'order-00000987' });
  await press('Reject refund');
  await expectHeld(sandbox, {
    change: () => {
      for (const { lines } of sandbox.world.orders) {
        for (const refund of lines.flatMap(({ refunds }) => refunds)) refund.amount = '60000';
      }
    },
    send: () => pressInDialog('Reject'),
    says: /Requested amount is now 60,000/,
  });
});

test('a refused decision says why, and a refund that can not be paid yet only waits', async () => {
  await open({ orderId: 'order-00000987' });
  await see('The complaint must be decided first.');
  expect(button('Approve refund')).toBeDisabled();
  expect(button('Reject refund')).toBeEnabled();
  await type(NOTE, 'Wrong size');
  sandbox.answerOnce('POST', RESOLVE, 409, { error: 'Somebody was faster.' });
  await press('Resolve — release');
  await pressInDialog('Resolve');
  await see('Somebody was faster.');
  expect(screen.queryByText('Resolve as release?')).toBeNull();
  // Opened, looked at again twice for the decision, and read anew after the refusal.
  expect(sandbox.sentTo('GET', CASE)).toHaveLength(4);
  expect(screen.getByLabelText(NOTE)).toHaveDisplayValue('Wrong size');
});

test('a decision that is refused after its complaint was left is told, with its note on the way back', async () => {
  await open({ orderId: 'order-00000987' });
  await type(NOTE, 'Wrong size');
  await press('Resolve — release');
  const { answer, give } = heldAnswer<void>();
  const real = globalThis.fetch;
  globalThis.fetch = (async (address: string, request) => {
    if (address.endsWith(RESOLVE)) await answer;
    return real(address, request);
  }) as typeof fetch;
  sandbox.answerOnce('POST', RESOLVE, 409, { error: 'Somebody was faster.' });
  await pressInDialog('Resolve');
  fireEvent.press(screen.getByText('VM-0921'));
  await gone('Complaint · order VM-0987');
  await act(async () => give());
  const line = within(await screen.findByTestId('floating-messages'));
  await line.findByText('Somebody was faster.');
  line.getByText(/VM-0987/);
  await press('Next');
  fireEvent.press(await screen.findByText('VM-0987'));
  await screen.findByDisplayValue('Wrong size');
});

test('workers see what their modules allow, and open the stored files', async () => {
  const opened = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  await open({ orderId: 'order-00000987' }, 'risk-officer');
  await see('00000987 · 65000 · REQUESTED — approval needs Finance access.');
  expect(screen.queryByRole('link', { name: 'Live Map' })).toBeNull();
  // The attachment of the merchant's own is never opened.
  expect(screen.getAllByRole('button', { name: 'Open file' })).toHaveLength(1);
  await see(/has an attachment link supplied by the submitter/);
  const file = '/operations/disputes/order-00000987/evidence/evidence-987-1/open';
  sandbox.answerOnce('GET', file, 200, { url: 'https://files.test/1' });
  await press('Open file');
  await waitFor(() => expect(opened).toHaveBeenCalledWith('https://files.test/1'));
  sandbox.answerOnce('GET', file, 404, { error: 'This file is gone.' });
  await press('Open file');
  await see('This file is gone.');
  opened.mockRestore();
});

test('the queue is narrowed by tab, filters and search, always from its first page', async () => {
  await open({ page: '2', orderId: 'order-00000987' });
  await see('Page 2 of 2');
  await see('Complaint · order VM-0987');
  await type('Search order, customer or merchant', 'k');
  await gone('Complaint · order VM-0987');
  await see('Page 1 of 2');
  await type('Search order, customer or merchant', ' shoe ');
  await waitFor(() => expect(asked('tab=OPEN&page=1&q=shoe')).toBe(1));
  expect(asked('tab=OPEN&page=1&q=k')).toBe(0);
  await choose('Refund', 'Refund requested');
  await choose('Evidence', 'No evidence');
  await see('No disputed orders right now.');
  expect(asked('tab=OPEN&page=1&q=shoe&refund=REQUESTED&evidence=WITHOUT')).toBe(1);
});

test.each([
  ['fail', { fail: true }, "Couldn't load disputes"],
  ['have no connection', { gone: true }, 'Connect to check live complaints.'],
])('a queue and a case that %s give way to what is wrong', async (_how, trouble, said) => {
  const { queries, allRead } = await open({ orderId: 'order-00000987' });
  await see('Complaint · order VM-0987');
  await screen.findByRole('tab', { name: /^Open \(\d+\)$/ });
  await allRead();
  sandbox.switches.set(trouble);
  act(() => void queries.refetchQueries());
  await see(said);
  await see("Couldn't load this dispute");
  expect(screen.getByRole('tab', { name: 'Open' })).toBeOnTheScreen();
  expect(screen.queryByText('Complaint · order VM-0987')).toBeNull();
});
