import { act, fireEvent, screen, waitFor, within } from '@testing-library/react-native';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { WorkerChats } from './WorkerChats';

const sandbox = installSandbox();

const CHATS = '/operations/worker-chats';
const THREAD = `${CHATS}/city-manager~risk-officer`;

const open = () => renderDesk(<WorkerChats />, sandbox.signInAs('city-manager'));
const type = (id: string, text: string) => fireEvent.changeText(screen.getByTestId(id), text);

test('two letters find a colleague, who can then be written to', async () => {
  const desk = await open();
  await screen.findByText('You: Thank you. Call me if more get stuck.');
  for (const text of [' i ', ' is', 'isa']) type('wc-search', text);
  fireEvent.press(await screen.findByText('Isaac Kato · Risk Officer'));
  await screen.findByTestId('wc-text');
  await screen.findByText('Isaac Kato · Risk Officer');
  expect(sandbox.sentTo('GET', `${CHATS}/directory?q=%20is`)).toHaveLength(1);
  expect(sandbox.sentTo('GET', `${CHATS}/directory?q=%20i%20`)).toEqual([]);

  sandbox.answerOnce('POST', `${THREAD}/messages`, 500, { error: 'Broken.' });
  type('wc-text', '  ');
  expect(screen.getByTestId('wc-send')).toBeDisabled();
  type('wc-text', 'Hello ');
  fireEvent.press(screen.getByTestId('wc-send'));
  await screen.findByText('The message was not sent.');
  sandbox.switches.set({ gone: true }, `${THREAD}/messages`);
  fireEvent.press(screen.getByTestId('wc-send'));
  await screen.findByText(/it may have arrived/);
  sandbox.switches.clear();

  // A failed poll must not cost what was typed.
  sandbox.answer('GET', THREAD, 500, { error: 'Not now.' });
  await act(() => desk.queries.refetchQueries({ queryKey: ['worker-chat'] }));
  await screen.findByText("Couldn't open the chat");
  const thread = { with: { name: 'Isaac Kato' }, messages: [] };
  sandbox.answer('GET', THREAD, 200, thread);
  fireEvent.press(screen.getByText('Try again'));
  expect((await screen.findByTestId('wc-text')).props.value).toBe('Hello ');

  fireEvent.press(screen.getByTestId('wc-send'));
  await waitFor(() => expect(screen.getByTestId('wc-text').props.value).toBe(''));
  const [first, ...again] = sandbox.sentTo('POST', `${THREAD}/messages`);
  expect(first).toEqual({
    body: 'Hello',
    clientMessageId: expect.stringMatching(/^\d+-[0-9a-z]{6}$/),
  });
  expect(again).toEqual([first, first]);

  fireEvent.press(screen.getByText('All chats'));
  await screen.findByText('You: Hello');
  expect(screen.getByTestId('wc-search').props.value).toBe('');
  type('wc-search', 'Isak');
  await screen.findByText('No matching workers.');
});

test('the same word goes out again after one whose answer was lost', async () => {
  await renderDesk(<WorkerChats />, sandbox.signInAs('city-manager'), {
    route: 'WorkerChats',
    params: { threadId: 'city-manager~risk-officer' },
  });
  await screen.findByTestId('wc-text');
  sandbox.switches.set({ gone: true }, `${THREAD}/messages`);
  type('wc-text', 'ok');
  fireEvent.press(screen.getByTestId('wc-send'));
  await screen.findByText(/it may have arrived/);
  sandbox.switches.clear();
  type('wc-text', '');
  type('wc-text', 'ok');
  fireEvent.press(screen.getByTestId('wc-send'));
  await waitFor(() => expect(sandbox.sentTo('POST', `${THREAD}/messages`)).toHaveLength(2));
  const [lost, next] = sandbox.sentTo('POST', `${THREAD}/messages`) as {
    clientMessageId: string;
  }[];
  expect(next?.clientMessageId).not.toBe(lost?.clientMessageId);
});

test('a chat that was read is no longer marked in the list', async () => {
  await renderDesk(<WorkerChats />, sandbox.signInAs('fulfilment-officer'));
  const row = () => screen.findByTestId('wc-chat-fulfilment-officer~support-officer');
  within(await row()).getByText('1');
  fireEvent.press(await row());
  await waitFor(() => expect(sandbox.sentTo('GET', CHATS)).toHaveLength(2));
  fireEvent.press(screen.getByText('All chats'));
  expect(within(await row()).queryByText('1')).toBeNull();
});
