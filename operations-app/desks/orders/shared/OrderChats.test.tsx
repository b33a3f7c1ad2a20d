import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Button } from '@vemora/ui';
import { useState } from 'react';
import { listOrderChats, type OrderParty, startOrderChat } from '../../../api/orders/orderChats';
import { startOfflineLayer } from '../../../core/startOfflineLayer';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { gone, press } from '../../../testing/steps';
import { OrderChats } from './OrderChats';

const sandbox = installSandbox();
const CHATS = '/operations/orders/order-00001001/chats';

const open = (desk = <OrderChats orderId="order-00001001" />) =>
  renderDesk(desk, sandbox.signInAs('fulfilment-officer'));
const write = (text: string) =>
  fireEvent.changeText(screen.getByLabelText('First message to merchant Mama Rose Kitchen'), text);

test('a first message arrives once however often it is sent, and leads into the chat', async () => {
  await open();
  await screen.findByText('Merchant · Mama Rose Kitchen');
  await press('Start chat');
  write('  ');
  expect(screen.getByRole('button', { name: 'Send' })).toBeDisabled();
  write(' Hello ');
  sandbox.answerOnce('POST', CHATS, 503, { error: 'Not now.' });
  await press('Send');
  await screen.findByText('Not now.');
  sandbox.answerOnce('POST', CHATS, 504, {});
  await press('Send');
  await screen.findByText(/it may have arrived/);
  write('Hello there');
  fireEvent(screen.getByLabelText(/^First message/), 'submitEditing');
  await screen.findByText('Hello there');
  await screen.findByRole('button', { name: 'Back to Chat' });

  const sent = sandbox.sentTo('POST', CHATS) as { body: string; client_message_id: string }[];
  const [first, second, third] = sent.map(({ client_message_id }) => client_message_id);
  expect(sent.map(({ body }) => body)).toEqual(['Hello', 'Hello', 'Hello there']);
  expect(second).toBe(first);
  expect(third).not.toBe(first);
});

test('whoever writes on at once has a field until the new chat is read', async () => {
  await open();
  await press('Start chat');
  sandbox.switches.set({ fail: true }, `${CHATS}/`);
  write('Hello');
  await press('Send');
  await screen.findByRole('button', { name: 'Back to Chat' });
  write('Where are you now?');
  sandbox.switches.clear();
  await press('Send');
  await screen.findByText('Where are you now?');
  await waitFor(() => expect(screen.getByLabelText('Message')).toBeEnabled());
  expect(screen.queryByLabelText(/^First message to/)).toBeNull();
});

test('a first message outlives the colleague who begins the same chat, and joins it', async () => {
  const { queries } = await open();
  await screen.findByText('Merchant · Mama Rose Kitchen');
  await press('Start chat');
  write('Half a mess');
  const merchant = (await listOrderChats('order-00001001')).find(({ role }) => role === 'MERCHANT');
  await startOrderChat(
    'order-00001001',
    merchant?.party as OrderParty['party'],
    'Hi',
    'colleague-1',
  );
  await act(() => queries.refetchQueries({ queryKey: ['order-chats'] }));
  // What the colleague wrote shows beside it.
  await screen.findByText('Hi');
  write('Half a message');
  await press('Send');
  await screen.findByText('Half a message');
  await screen.findByRole('button', { name: 'Back to Chat' });
});

test('a first message outlives a list that lacks its party for a moment', async () => {
  const { queries } = await open();
  const readAgain = () => act(() => queries.refetchQueries({ queryKey: ['order-chats'] }));
  await press('Start chat');
  write('Half a message');
  sandbox.answerOnce('GET', CHATS, 200, []);
  await readAgain();
  await gone(/^First message to/);
  await readAgain();
  await screen.findByDisplayValue('Half a message');
});

test('an open chat stays through a failed list, and its end shows who has news', async () => {
  const { queries } = await open();
  await screen.findByText('1 new');
  expect(screen.getByText('Customer')).toBeOnTheScreen();
  await press('Open chat');
  await screen.findByText('Has the kitchen seen my order?');
  expect(screen.queryByRole('button', { name: /photo/i })).toBeNull();
  sandbox.answer('GET', CHATS, 500, { error: 'No list.' });
  await act(() => queries.refetchQueries({ queryKey: ['order-chats'] }));
  await press('Back to Chat');
  await screen.findByText('No list.');
  expect(screen.queryByRole('button', { name: 'Open chat' })).toBeNull();
});

function TwoOrders() {
  const [orderId, setOrderId] = useState('order-00001001');
  return (
    <>
      <Button onPress={() => setOrderId('order-other')}>Other order</Button>
      <Button onPress={() => setOrderId('order-00001001')}>First order</Button>
      <OrderChats orderId={orderId} />
    </>
  );
}

test('what is typed to a customer stays with its order, though their chats have one id', async () => {
  startOfflineLayer();
  const OTHER = '/operations/orders/order-other/chats';
  await open(<TwoOrders />);
  const parties = await listOrderChats('order-00001001');
  const customer = parties.find(({ role }) => role === 'CUSTOMER');
  const thread = { counterpart: 'Customer', counterpart_type: 'CUSTOMER', access: 'OPEN' };
  sandbox.answer('GET', OTHER, 200, [customer]);
  sandbox.answer('GET', `${OTHER}/${customer?.thread_id}`, 200, { ...thread, messages: [] });
  const composer = async () => {
    await press('Open chat');
    await waitFor(() => expect(screen.getByLabelText('Message')).toBeEnabled());
    return screen.getByLabelText('Message');
  };
  fireEvent.changeText(await composer(), 'Your rider is close');
  await press('Other order');
  expect(await composer()).toHaveDisplayValue('');
  expect(screen.queryByText('Has the kitchen seen my order?')).toBeNull();
  await press('First order');
  await composer();
  await screen.findByDisplayValue('Your rider is close');
});

test('somebody who left the order is named as such; a list of another shape is empty', async () => {
  const gone = { party: { type: 'MERCHANT', id: 'm' }, role: 'MERCHANT', label: 'Old Shop' };
  sandbox.answer('GET', CHATS, 200, [{ ...gone, on_order: false, unread_count: 0 }]);
  const { queries } = await open();
  await screen.findByText('Merchant · Old Shop (no longer on this order)');
  sandbox.answer('GET', CHATS, 200, { chats: [] });
  await act(() => queries.refetchQueries({ queryKey: ['order-chats'] }));
  await waitFor(() => expect(screen.queryByText(/Old Shop/)).toBeNull());
});
