import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { OrderChats } from './OrderChats';

const sandbox = installSandbox();
const CHATS = '/operations/orders/order-1001/chats';

const open = () =>
  renderDesk(<OrderChats orderId="order-1001" />, sandbox.signInAs('fulfilment-officer'));
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const write = (text: string) =>
  fireEvent.changeText(screen.getByLabelText('First message to merchant Mama Rose Kitchen'), text);

test('a first message arrives once however often it is sent, and leads into the chat', async () => {
  await open();
  await screen.findByText('Merchant · Mama Rose Kitchen');
  press('Start chat');
  write('  ');
  expect(screen.getByRole('button', { name: 'Send' })).toBeDisabled();
  write(' Hello ');
  sandbox.answerOnce('POST', CHATS, 503, { error: 'Not now.' });
  press('Send');
  await screen.findByText('Not now.');
  sandbox.answerOnce('POST', CHATS, 503, { error: 'Still not.' });
  press('Send');
  await screen.findByText('Still not.');
  write('Hello there');
  press('Send');
  await screen.findByText('Hello there');
  await screen.findByRole('button', { name: 'Back to Chat' });

  const sent = sandbox.sentTo('POST', CHATS) as { body: string; client_message_id: string }[];
  const [first, second, third] = sent.map(({ client_message_id }) => client_message_id);
  expect(sent.map(({ body }) => body)).toEqual(['Hello', 'Hello', 'Hello there']);
  expect(second).toBe(first);
  expect(third).not.toBe(first);
});

test('an open chat stays through a failed list, and its end shows who has news', async () => {
  const { queries } = await open();
  await screen.findByText('1 new');
  expect(screen.getByText('Customer')).toBeOnTheScreen();
  press('Open chat');
  await screen.findByText('Has the kitchen seen my order?');
  expect(screen.queryByRole('button', { name: /photo/i })).toBeNull();
  sandbox.answer('GET', CHATS, 500, { error: 'No list.' });
  await act(() => queries.refetchQueries({ queryKey: ['order-chats'] }));
  press('Back to Chat');
  await screen.findByText('No list.');
  expect(screen.queryByRole('button', { name: 'Open chat' })).toBeNull();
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
