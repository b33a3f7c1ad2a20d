import { screen, waitFor } from '@testing-library/react-native';
import { expectHeld } from '../../../testing/colleague';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { button, enter, gone, press, see, type } from '../../../testing/steps';
import { Trust0152Tab } from './Trust0152Tab';

const sandbox = installSandbox();
const ROOT = '/operations/marketplace-trust';
const GRANTS = `${ROOT}/reward-grants`;
const open = (tab: string) => renderDesk(<Trust0152Tab tab={tab} />, sandbox.signInAs('ceo'));

test('a programme is drafted and started', async () => {
  await open('points');
  await see('name: Vemora Points');
  await type('Name', 'Market days');
  await type('Points earned per amount', 'two');
  expect(button('Create draft')).toBeDisabled();
  await type('Points earned per amount', '2');
  await type('Amount (UGX) that earns those points', '500');
  await type('Most points per order (blank = no limit)', '500');
  await press('Create draft');
  await see('name: Market days');
  expect(sandbox.sentTo('POST', `${ROOT}/rewards-programs`)).toEqual([
    {
      name: 'Market days',
      earnPoints: 2,
      earnPerAmount: 500,
      maxRedeemPointsPerOrder: '500',
      expiryDays: null,
    },
  ]);
  expect(button('active')).toBeDisabled();
  await type('Programme id to change', 'rewards-2');
  await press('active');
  // Beside the draft, and beside this.
  await waitFor(() => expect(screen.getAllByText('Saved.')).toHaveLength(2));
  await gone('status: DRAFT');

  await expectHeld(sandbox, {
    change: () =>
      sandbox.answer('GET', `${ROOT}/rewards-programs`, 200, {
        programs: [{ program_id: 'rewards-2', status: 'ENDED' }],
      }),
    send: () => press('active'),
    says: /^This has changed meanwhile/,
  });
});

test('a draft whose answer got lost is not made twice', async () => {
  await open('points');
  await see('name: Vemora Points');
  await type('Name', 'Market days');
  await type('Points earned per amount', '2');
  await type('Amount (UGX) that earns those points', '500');
  sandbox.loseAnswer(() => new Response('<html>', { status: 200 }));
  await press('Create draft');
  await see(/It may have gone through/);
  await press('Create draft');
  await see(/^The last one may have gone through, so nothing was sent/);
  expect(sandbox.sentTo('POST', `${ROOT}/rewards-programs`)).toHaveLength(1);
});

test('points are given once, however often their grant is tried', async () => {
  await open('points');
  const fill = async (reason: string) => {
    await type('Customer id', 'customer-1 ');
    await type('Points (minus to take away)', '-20');
    await type('Reason', reason);
  };
  await fill('Late delivery');
  // Enter can't know whether a bonus is meant.
  await enter('Reason');
  for (const error of ['Busy.', 'Still busy.']) {
    sandbox.answerOnce('POST', GRANTS, 503, { error });
    await press('Adjust');
    await see(error);
  }
  // With another reason it is the same points still.
  await type('Reason', 'Very late delivery');
  await press('Adjust');
  await see(/^The last one may have gone through, so nothing was sent/);
  await press('Adjust');
  await see('Saved.');
  await fill('Late delivery');
  await press('Adjust');
  const sent = sandbox.sentTo('POST', GRANTS) as { idempotencyKey: string }[];
  const [first, again, corrected, next] = sent.map(({ idempotencyKey }) => idempotencyKey);
  expect(again).toBe(first);
  expect(new Set([first, corrected, next]).size).toBe(3);
  expect(sent[0]).toEqual({
    customerId: 'customer-1',
    kind: 'ADJUSTMENT',
    points: -20,
    reason: 'Late delivery',
    idempotencyKey: first,
  });
});

test('gift orders show without the codes that claim them', async () => {
  await open('gifts');
  await see('message: Happy birthday, Winnie!');
  expect(screen.queryByText(/881204/)).toBeNull();
});

test('an order is found by its number or its id', async () => {
  await open('order-lookup');
  await see('none');
  const reference = 'Order number (VK-...) or order id';
  await type(reference, ' #VM-1010 ');
  await press('Find');
  await see('order id: order-00001010');
  await type(reference, 'VM-1');
  await press('Find');
  await see('No order has this number or id.');
  expect(screen.queryByText('order id: order-00001010')).toBeNull();
  await type(reference, '..');
  await press('Find');
  await see('Could not find this order.');
});

test('tabs of other modules stay empty', async () => {
  await open('ratings');
  expect(screen.getByTestId('signed-in')).toHaveTextContent('');
});
