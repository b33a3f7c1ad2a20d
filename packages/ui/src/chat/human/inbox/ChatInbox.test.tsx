import { onlineManager } from '@tanstack/react-query';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { NetworkUnavailableError, setOnline } from '../../../offline/networkMonitor';
import { fakeDevice } from '../../../testing/fakeDevice';
import { refusal } from '../../../testing/refusal';
import {
  button,
  connect,
  gone,
  passTime,
  press,
  see,
  settle,
  show,
} from '../../../testing/screenSteps';
import type { ChatApi, ChatInboxEntry } from '../chatApi';
import { ChatInbox, type ChatInboxProps } from './ChatInbox';
import type { ChatInboxAssistant } from './useInboxReads';

beforeEach(() => {
  fakeDevice();
});
afterEach(() => {
  onlineManager.setOnline(true);
  return connect(true);
});

const entry = (id: string, more: Partial<ChatInboxEntry> = {}): ChatInboxEntry => ({
  id,
  source: 'ORDER',
  kind: 'CUSTOMER',
  title: `Person ${id}`,
  last_activity_at: `2026-03-0${id}T08:00:00Z`,
  unread_count: 0,
  ...more,
});

const thread = (id: string, day: string, unread_count = 0) => ({
  conversation_id: id,
  label: `Talk ${id}`,
  context_type: null,
  preview: '',
  last_message_at: `2026-03-${day}T08:00:00Z`,
  unread_count,
});

const assistantWith = (...threads: ReturnType<typeof thread>[]): ChatInboxAssistant => ({
  threads: jest.fn(async () => threads),
  onOpen: jest.fn(),
  onNew: jest.fn(),
});

const apiWith = (more: Partial<ChatApi>): ChatApi => ({
  thread: () => Promise.reject(new Error('Not asked here')),
  send: async () => {},
  read: async () => {},
  ...more,
});

async function open(api: Partial<ChatApi>, props: Partial<ChatInboxProps> = {}) {
  const onOpen = jest.fn();
  const view = show(
    <ChatInbox
      api={apiWith({ inbox: async () => [], ...api })}
      queryKey={['human-chat-inbox']}
      kinds={['CUSTOMER', 'MERCHANT', 'SUPPORT']}
      onOpen={onOpen}
      {...props}
    />,
  );
  await waitFor(() => expect(screen.queryByRole('progressbar')).not.toBeOnTheScreen(), {
    timeout: 5000,
  });
  return { ...view, onOpen };
}
const rows = () =>
  screen.queryAllByRole('button', { name: /^Open / }).map((row) => row.props.accessibilityLabel);
const choose = (name: string) => settle(() => fireEvent.press(screen.getByRole('tab', { name })));

test('people and the assistant share one list, the latest first, each conversation once', async () => {
  const entries = [
    entry('1'),
    entry('2', { title: 'Old name' }),
    entry('3', { last_activity_at: undefined }),
    entry('2', { unread_count: 4 }),
  ];
  const assistant = assistantWith(thread('a', '02'), thread('b', '05', 1));
  await open({ inbox: async () => entries }, { assistant });
  expect(rows()).toEqual([
    'Open Vemora AI conversation: Talk b, 1 unread',
    'Open conversation with Person 2, Customer, 4 unread',
    'Open Vemora AI conversation: Talk a',
    'Open conversation with Person 1, Customer',
    'Open conversation with Person 3, Customer',
  ]);
});

test('a filter reads only what it shows', async () => {
  const inbox = jest.fn(async () => [entry('1'), entry('2', { unread_count: 1 })]);
  const assistant = assistantWith(thread('a', '02'));
  await open({ inbox }, { assistant, simple: true });
  expect(inbox).toHaveBeenLastCalledWith({ q: undefined, kind: undefined });
  await choose('Wholesale');
  expect(inbox).toHaveBeenLastCalledWith({ q: undefined, kind: 'MERCHANT' });
  expect(assistant.threads).toHaveBeenCalledTimes(1);
  await choose('New');
  expect(rows()).toEqual(['Open conversation with Person 2, Customer, 1 unread']);
  inbox.mockClear();
  await choose('Vemora AI');
  expect(rows()).toEqual(['Open Vemora AI conversation: Talk a']);
  expect(inbox).not.toHaveBeenCalled();
});

test('a search waits until nobody types, and spaces are none', async () => {
  const inbox = jest.fn(async () => []);
  await open({ inbox });
  const field = screen.getByLabelText('Search conversations');
  for (const text of ['  ', ' Na', ' Nakato ']) fireEvent.changeText(field, text);
  await see('No conversations match your search');
  expect(inbox.mock.calls).toEqual([[{ kind: undefined }], [{ q: 'Nakato', kind: undefined }]]);
});

test('further pages come on request', async () => {
  const inboxPage = jest.fn(async ({ after }: { after?: string }) => ({
    entries: [entry(after ?? '9')],
    next_cursor: after ? null : '8',
  }));
  await open({ inbox: undefined, inboxPage });
  await press('More chats');
  expect(rows()).toHaveLength(2);
  expect(screen.queryByText('More chats')).not.toBeOnTheScreen();
  await press('Refresh chats');
  expect(inboxPage.mock.calls.map(([{ after }]) => after)).toEqual([
    undefined,
    '8',
    undefined,
    '8',
  ]);
});

test('reads again every half minute while somebody looks and there is a connection', async () => {
  jest.useFakeTimers();
  const inbox = jest.fn(async () => [entry('1')]);
  await open({ inbox });
  await passTime(30_000);
  expect(inbox).toHaveBeenCalledTimes(2);
  await act(async () => setOnline(false));
  await passTime(60_000);
  expect(inbox).toHaveBeenCalledTimes(2);
  jest.useRealTimers();
});

test('a failed refresh keeps the rows', async () => {
  const inbox = jest.fn(async () => [entry('1')]);
  const { readAgain } = await open({ inbox });
  inbox.mockRejectedValueOnce(refusal(500));
  await readAgain();
  await see('Could not refresh messages.');
  expect(rows()).toHaveLength(1);
  await press('Try again');
  await gone('Could not refresh messages.');
});

test('a list that could never be read without a connection is not an empty one', async () => {
  onlineManager.setOnline(false);
  await open({ inbox: () => Promise.reject(new NetworkUnavailableError()) });
  await see('Could not refresh messages.');
  expect(screen.queryByText('No conversations yet')).not.toBeOnTheScreen();
});

test('conversations between merchants open in their own view, where there is one', async () => {
  const inbox = async () => [entry('1', { source: 'MERCHANT_PAIR', access: 'READ_ONLY' })];
  const onOpenMerchantPair = jest.fn();
  const { onOpen, unmount } = await open({ inbox }, { onOpenMerchantPair });
  expect(screen.getByText('Read-only')).toBeOnTheScreen();
  await press(/^Open conversation/);
  expect(onOpenMerchantPair).toHaveBeenCalledWith('1');
  expect(onOpen).not.toHaveBeenCalled();
  unmount();
  const plain = await open({ inbox });
  await press(/^Open conversation/);
  expect(plain.onOpen).toHaveBeenCalledWith('1');
});

describe('asking for support', () => {
  const startSupport = jest.fn(async (_subject: string, _id: string) => ({ thread_id: 't9' }));
  const ids = () => startSupport.mock.calls.map(([, id]) => id);
  const ask = async (subject: string) => {
    fireEvent.changeText(screen.getByTestId('support-subject'), subject);
    await press(/^(Start|Retry) chat$/);
  };
  beforeEach(() => startSupport.mockClear());

  test('repeats one request until it succeeds, also after a restart, and begins anew for another', async () => {
    startSupport.mockRejectedValueOnce(new Error('No answer'));
    startSupport.mockRejectedValueOnce(new Error('No answer'));
    const { unmount } = await open({ startSupport });
    await press('Vemora Support');
    await ask('Late parcel');
    await see('No answer');
    await ask('Refund');
    unmount();

    const { onOpen } = await open({ startSupport });
    await press('Vemora Support');
    await ask(' Late parcel ');
    expect(onOpen).toHaveBeenCalledWith('t9');
    await press('Vemora Support');
    await ask('Late parcel');
    const [first, other, again, next] = ids();
    expect(again).toBe(first);
    expect(new Set([first, other, next]).size).toBe(3);
  });

  test('with topics, a failed start holds on to its subject', async () => {
    startSupport.mockRejectedValueOnce(new Error('No answer'));
    await open({ startSupport }, { supportTopics: [{ label: 'Money', subject: 'PAYMENT' }] });
    await press('Vemora Support');
    expect(button('Start chat')).toBeDisabled();
    await press('Money');
    await press('Start chat');
    await see('Retry this same request to avoid creating a second case.');
    expect(screen.queryByTestId('support-subject')).not.toBeOnTheScreen();
    await press('Retry chat');
    expect(startSupport.mock.calls).toEqual([
      ['PAYMENT', ids()[0]],
      ['PAYMENT', ids()[0]],
    ]);
  });
});

test('the desk opens its chat, and says where it cannot', async () => {
  const openDesk = jest.fn(async (_to: string) => ({ thread_id: 't5' }));
  openDesk.mockRejectedValueOnce(new Error('Nobody is on duty.'));
  const { onOpen } = await open({ openDesk }, { directStart: true });
  await press('Chat with Partner Officer');
  await see('Nobody is on duty.');
  await press('Chat with Partner Officer');
  expect(openDesk).toHaveBeenLastCalledWith('OFFICER');
  expect(onOpen).toHaveBeenCalledWith('t5');
});
