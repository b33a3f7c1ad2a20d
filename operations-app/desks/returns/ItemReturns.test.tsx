import { fireEvent, screen, waitFor, within } from '@testing-library/react-native';
import { heldAnswer } from '../../../packages/ui/src/testing/heldAnswer';
import type { ItemReturnCase } from '../../api/returns/itemReturns';
import type { AppStackParams } from '../../desk-kit/appStackParams';
import { expectHeld } from '../../testing/colleague';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, press, pressInDialog, see, settle, type } from '../../testing/steps';
import { ItemReturns } from './ItemReturns';

const sandbox = installSandbox();
const RETURNS = '/operations/item-returns';
const REASON = 'Reason for the decision';

const open = (params?: AppStackParams['ItemReturns']) =>
  renderDesk(<ItemReturns />, sandbox.signInAs('ceo'), { route: 'ItemReturns', params });

/** Opens the first return that waits for a decision, and gives its id. */
async function openFirst() {
  const desk = await open();
  await press(/awaiting operations decision/, 0);
  await see('Final decision');
  const caseId = (desk.opened().params as { caseId: string }).caseId;
  return { ...desk, caseId, address: `${RETURNS}/${caseId}` };
}

test('a return goes to its final pay back', async () => {
  const { address, caseId } = await openFirst();
  for (const name of ['Photo 1', 'Video 2', 'Photo 3']) expect(button(name)).toBeEnabled();
  await type(REASON, ' four ');
  expect(button('Pay Back')).toBeDisabled();
  await type(REASON, ' The zip is a known fault ');
  await press('Pay Back');
  await see(/Makes the refund available to the customer\. Reason: The zip is a known fault$/);
  sandbox.answerOnce('POST', `${address}/decision`, 503, { error: 'The service rests.' });
  await pressInDialog('Confirm decision');
  await see('The service rests.');
  await waitFor(() => expect(button('Confirm decision')).toBeEnabled());
  await pressInDialog('Confirm decision');
  await see(/^Operations: pay back\. The zip is a known fault$/);
  expect(screen.queryByText('Approve pay back?')).toBeNull();
  expect(sandbox.sentTo('POST', `${address}/decision`).at(-1)).toEqual({
    decision: 'PAY_BACK',
    reason: 'The zip is a known fault',
    expectedVersion: 1,
    evidenceConsidered: [1, 2, 3].map((place) => `${caseId}-file-${place}`),
  });
});

test('a return that changed meanwhile can not be decided', async () => {
  const { queries, address, caseId } = await openFirst();
  await type(REASON, 'Known fault');
  await press('No Pay Back');
  const record = queries.getQueryData(['ops-item-return', caseId]) as ItemReturnCase;
  await expectHeld(sandbox, {
    change: () => sandbox.answer('GET', address, 200, { ...record, version: 2 }),
    send: () => pressInDialog('Confirm decision'),
    says: /The return changed\. Close and review again\. Reason: Known fault$/,
  });
  expect(button('Confirm decision')).toBeDisabled();
});

test('what a colleague has recorded of a leg is not recorded again', async () => {
  const { queries, opened } = await open({ tab: 'OPEN' });
  await press(/returning to merchant/, 0);
  await screen.findByRole('button', { name: 'Record received' });
  const { caseId } = opened().params as { caseId: string };
  const record = queries.getQueryData(['ops-item-return', caseId]) as ItemReturnCase;
  const legs = record.legs.map((leg) => ({ ...leg, status: 'RECEIVED' }));
  await expectHeld(sandbox, {
    change: () => sandbox.answer('GET', `${RETURNS}/${caseId}`, 200, { ...record, legs }),
    send: () => press('Record received'),
  });
});

test('what is typed of a leg rests on how it stood', async () => {
  const { queries, opened } = await open({ tab: 'OPEN' });
  await press(/returning to merchant/, 0);
  const { caseId } = opened().params as { caseId: string };
  await screen.findByRole('button', { name: 'Record received' });
  const record = queries.getQueryData(['ops-item-return', caseId]) as ItemReturnCase;
  const answerWith = async (leg: object) => {
    const legs = record.legs.map((one) => ({ ...one, status: 'PENDING', ...leg }));
    sandbox.answer('GET', `${RETURNS}/${caseId}`, 200, { ...record, legs });
    await settle(() => queries.refetchQueries());
  };
  await answerWith({});
  await type('Delivery Partner ID', 'rider-1');
  expect(button('Record handed to carrier')).toBeEnabled();
  await expectHeld(sandbox, {
    change: () => answerWith({ carrier_rider_id: 'rider-2' }),
    send: () => press('Assign carrier'),
    says: /^This has changed meanwhile/,
  });
});

test('an item travels back to its merchant, leg by leg', async () => {
  await open({ tab: 'OPEN' });
  await press(/returning to merchant/, 0);
  await press('Record received');
  await see(/^Merchant \(.+\): refused\. The packaging was opened\.$/);
  await type(REASON, 'It was sealed');
  await press('No Pay Back');
  await pressInDialog('Confirm decision');
  await see('to customer 1: merchant to customer by motorcycle · pending');
  await type('Delivery Partner ID', 'nobody');
  await press('Assign carrier');
  await see('No delivery partner has this ID.');
  await type('Delivery Partner ID', ' rider-1 ');
  fireEvent(screen.getByLabelText('Delivery Partner ID'), 'submitEditing');
  await see(/pending · carrier assigned$/);
  await press('Record handed to carrier');
  await press('Record received');
  await see(/^returned to customer · item with customer/);
});

test('what was refused is told also to who has gone on', async () => {
  const { answer, give } = heldAnswer<object>();
  sandbox.answer('POST', '/operations/categories', 409, answer);
  await open({ tab: 'CATEGORIES' });
  await type('Category name', 'Shoes');
  await press('Create category');
  await settle(() => fireEvent.press(screen.getByRole('tab', { name: 'Open' })));
  await settle(() => give({ error: 'This name is taken.' }));
  const line = within(await screen.findByTestId('floating-messages'));
  await line.findByText('Shoes');
  line.getByText('This name is taken.');
});

test('returns are found by what was typed when the button or Enter is pressed', async () => {
  await open({ tab: 'OPEN', page: '2' });
  await see('Page 2 of 2');
  const find = 'Order number or return tracking number';
  await type(find, ' nothing & nobody ');
  await press('Find returns');
  await see('No returns here');
  const asked = (q: string) => sandbox.sentTo('GET', `${RETURNS}?tab=OPEN&page=1&q=${q}`);
  expect(asked('nothing%20%26%20nobody')).toHaveLength(1);
  // As the list shows it.
  await type(find, 'Order VM-0987');
  fireEvent(screen.getByLabelText(find), 'submitEditing');
  await waitFor(() => expect(asked('VM-0987')).toHaveLength(1));
});

test('a half-typed search outlives an opened return and other tabs', async () => {
  await open();
  const find = 'Order number or return tracking number';
  await see(/^Needs decision \(/);
  await type(find, 'VM-10');
  await press(/awaiting operations decision/, 0);
  await press('Back to returns');
  expect(screen.getByLabelText(find)).toHaveDisplayValue('VM-10');
  for (const name of ['Item categories', /^Open/]) {
    await settle(() => fireEvent.press(screen.getByRole('tab', { name })));
  }
  expect(screen.getByLabelText(find)).toHaveDisplayValue('VM-10');
});

test('a category allows returns, and those below follow it', async () => {
  await open({ tab: 'CATEGORIES' });
  await type('Category name', ' Umbrellas ');
  await press('Create category');
  await see('Umbrellas');
  expect(sandbox.sentTo('POST', '/operations/categories')).toEqual([
    { name: 'Umbrellas', returnEligible: false },
  ]);
  const before = screen.getAllByText('No returns (from parent)').length;
  await press('Allow returns', 0);
  await waitFor(() => {
    expect(screen.queryAllByText('No returns (from parent)').length).toBeLessThan(before);
    expect(screen.getAllByRole('button', { name: 'Stop returns' })[0]).toBeEnabled();
  });
});
