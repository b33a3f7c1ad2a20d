import { screen } from '@testing-library/react-native';
import type { PersonId } from '../../../sandbox/src/data/people';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { gone, press, see } from '../../testing/steps';
import { OrderDetail } from './OrderDetail';

const sandbox = installSandbox();
const CHECK = '/operations/reconciliation/payment-1006-0/trigger';

const open = (orderId: string, person: PersonId = 'ceo') =>
  renderDesk(<OrderDetail />, sandbox.signInAs(person), {
    route: 'OrderDetail',
    params: { orderId },
  });

test('an order is read whole, and its parcel leads to Logistics', async () => {
  const { opened } = await open('order-00001041');
  await screen.findAllByText('Order VM-1041');
  await see('merchant-2');
  await see('Order record and timeline');
  expect(screen.queryByText('Open full order')).toBeNull();
  await press('Open logistics');
  expect(opened()).toEqual({ name: 'Logistics', params: { groupId: 'group-1041-2' } });
});

test('a payment is asked for again until its result is known, which then stays', async () => {
  await open('order-00001006');
  await press('Check this payment');
  await see('Still waiting for confirmation.');
  await press('Check this payment');
  await see('Payment recorded as received.');
  await see('Payment T-1006-0');
  await gone('Check this payment');
  expect(screen.getByText('Payment recorded as received.')).toBeOnTheScreen();
  await see('Paid');
});

test('a check that failed reads the order again all the same', async () => {
  sandbox.answer('POST', CHECK, 409, { error: 'The provider is closed.' });
  await open('order-00001006');
  await press('Check this payment');
  await see('The provider is closed.');
  expect(sandbox.sentTo('GET', '/operations/orders/order-00001006')).toHaveLength(2);
});

test('only finance staff may ask for a payment again', async () => {
  await open('order-00001006', 'fulfilment-officer');
  await see('Order record and timeline');
  await see('Payments');
  expect(screen.queryByText('Check payment with provider')).toBeNull();
});

const CARGO_FAILED = 'Current building cargo information could not be checked.';
const NOT_MEASURED = 'Weight or size is not confirmed. Check before arranging transport.';

test.each([
  ['order-00000988', CARGO_FAILED],
  ['order-00001041', NOT_MEASURED],
  ['order-00001004', /^\d+(\.\d+)? kg total · 50 kg heaviest item · 60 cm longest item$/],
  ['order-00001001', undefined],
])('the building materials of %s', async (orderId, text) => {
  await open(orderId);
  await see('Order record and timeline');
  if (text) await see(text);
  else expect(screen.queryByText(/building/i)).toBeNull();
});

test.each([
  [200, null, 'Order not found.'],
  [500, { error: 'Down.' }, "Couldn't load this order"],
] as const)('an answer %d without an order', async (status, body, words) => {
  sandbox.answer('GET', '/operations/orders/order-00001001', status, body);
  const { opened } = await open('order-00001001');
  await see(words);
  const back = screen.getByRole('link', { name: 'Orders' });
  expect(back).toBeOnTheScreen();
  expect(opened().name).toBe('OrderDetail');
});
