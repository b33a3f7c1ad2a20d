import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { press } from '../../../testing/steps';
import { PartnerChats } from './PartnerChats';

const sandbox = installSandbox();

const CHATS = '/operations/partner-chats';
const CHAT = `${CHATS}/partner-chat-1`;

const open = (threadId?: string) =>
  renderDesk(<PartnerChats />, sandbox.signInAs('city-manager'), {
    route: 'PartnerChats',
    params: { threadId },
  });

const field = () => screen.findByLabelText('Reply');
const reply = async (text: string) => {
  fireEvent.changeText(await field(), text);
  // It waits until the reply before it can be seen.
  await waitFor(() => expect(screen.getByTestId('partner-chat-send')).toBeEnabled());
  fireEvent.press(screen.getByTestId('partner-chat-send'));
};
const sent = () =>
  sandbox.sentTo('POST', `${CHAT}/messages`) as {
    body: string;
    client_message_id: string;
    photos?: object[];
  }[];

test('a reply keeps its id until it has arrived or says something else', async () => {
  await open('partner-chat-1');
  sandbox.answer('POST', `${CHAT}/messages`, 500, { error: 'Not now.' });
  await reply('Hello');
  await screen.findByText('Not now.');
  expect((await field()).props.value).toBe('Hello');
  fireEvent.press(screen.getByTestId('partner-chat-send'));
  await waitFor(() => expect(sent()).toHaveLength(2));
  await screen.findByText('Not now.');
  sandbox.answer('POST', `${CHAT}/messages`, 200, {});
  await reply('Hello there');
  await waitFor(async () => expect((await field()).props.value).toBe(''));
  await reply('Hello there');
  await waitFor(() => expect(sent()).toHaveLength(4));

  const [first, again, edited, next] = sent();
  expect(first).toEqual({
    body: 'Hello',
    client_message_id: expect.stringMatching(/^ops-\d+-[0-9a-z]{6}$/),
  });
  expect(again).toEqual(first);
  const ids = [first, edited, next].map((one) => one?.client_message_id);
  expect(new Set(ids).size).toBe(3);
});

test('a reply whose answer is lost after its chat was left is back, and the same message', async () => {
  await open('partner-chat-1');
  sandbox.switches.set({ gone: true }, `${CHAT}/messages`);
  await reply('Like this');
  fireEvent.press(screen.getByLabelText('All partner chats'));
  await waitFor(() => expect(sent()).toHaveLength(1));
  sandbox.switches.clear();
  fireEvent.press(await screen.findByLabelText('Open chat with Mama Rose Kitchen'));
  await waitFor(async () => expect((await field()).props.value).toBe('Like this'));
  fireEvent.press(screen.getByTestId('partner-chat-send'));
  await waitFor(() => expect(sent()).toHaveLength(2));
  expect(sent()[1]).toEqual(sent()[0]);
});

test('a photo that is added after a lost answer makes it another message', async () => {
  await open('partner-chat-1');
  sandbox.switches.set({ gone: true }, `${CHAT}/messages`);
  await reply('Like this');
  await screen.findByText(/it may have arrived/);
  sandbox.switches.clear();
  fireEvent.press(screen.getByLabelText('Add a photo'));
  await screen.findByLabelText('Photo 1 to send');
  await press('Send');
  await waitFor(() => expect(screen.queryByLabelText('Photo 1 to send')).toBeNull());
  expect(screen.queryByText(/it may have arrived/)).toBeNull();
  const [lost, next] = sent();
  expect(next).toEqual({
    ...lost,
    client_message_id: expect.anything(),
    photos: [expect.anything()],
  });
  expect(next?.client_message_id).not.toBe(lost?.client_message_id);
});

test('the photos of a reply are still there after a look at the list', async () => {
  await open('partner-chat-1');
  await field();
  fireEvent.press(screen.getByLabelText('Add a photo'));
  await screen.findByLabelText('Photo 1 to send');
  fireEvent.press(screen.getByLabelText('All partner chats'));
  fireEvent.press(await screen.findByLabelText(/^Open chat with Mama Rose Kitchen/));
  await screen.findByLabelText('Photo 1 to send');
  await reply('See the receipt');
  await waitFor(() => expect(sent()[0]?.photos).toHaveLength(1));
  await waitFor(() => expect(screen.queryByLabelText('Photo 1 to send')).toBeNull());
});

test('a chat that can’t be read again leaves its reply and the way back', async () => {
  const desk = await open('partner-chat-1');
  fireEvent.changeText(await field(), 'Half a rep');
  sandbox.answer('GET', CHAT, 500, { error: 'Not now.' });
  await act(() => desk.queries.refetchQueries({ queryKey: ['partner-chat'] }));
  await screen.findByText("Couldn't load this chat");
  expect(screen.queryByLabelText('Reply')).toBeNull();

  sandbox.answer('GET', CHAT, 200, { counterpart: 'Mama Rose Kitchen', messages: [] });
  fireEvent.press(screen.getByText('Try again'));
  expect((await field()).props.value).toBe('Half a rep');

  sandbox.answer('GET', CHAT, 404, { error: 'Gone.' });
  await act(() => desk.queries.refetchQueries({ queryKey: ['partner-chat'] }));
  fireEvent.press(await screen.findByText('All partner chats'));
  await screen.findByLabelText('Open chat with Yusuf Kiggundu, 1 unread');
});

test('whatever is new marks the chat read, also when as many messages are shown', async () => {
  const answer = (id: string) =>
    sandbox.answer('GET', CHAT, 200, {
      counterpart: 'Mama Rose Kitchen',
      messages: [{ message_id: id, mine: false, body: id, created_at: '2026-03-01T08:00:00Z' }],
    });
  const marks = () => sandbox.sentTo('POST', `${CHAT}/read`).length;
  answer('one');
  const desk = await open('partner-chat-1');
  await screen.findByText('one');
  answer('two');
  await act(() => desk.queries.refetchQueries({ queryKey: ['partner-chat'] }));
  await screen.findByText('two');
  await act(() => desk.queries.refetchQueries({ queryKey: ['partner-chat'] }));
  expect(marks()).toBe(2);
});

test('the filter goes with the last partner of its kind', async () => {
  const desk = await open();
  fireEvent.press(await screen.findByRole('tab', { name: 'Customer' }));
  expect(screen.queryByText('Mama Rose Kitchen')).toBeNull();
  const left = { title: 'Kitoro Kiosk', unread_count: 0, last_activity_at: '' };
  sandbox.answer('GET', CHATS, 200, [{ id: 'k', partnerType: 'KIOSK', ...left }]);
  await act(() => desk.queries.refetchQueries({ queryKey: ['partner-chats'] }));
  await screen.findByText('Kitoro Kiosk');
  expect(screen.getByText('KIOSK')).toBeOnTheScreen();
  expect(screen.queryByRole('tab')).toBeNull();
});
