import { QueryClient, QueryObserver } from '@tanstack/react-query';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { heldAnswer } from '../testing/heldAnswer';
import {
  discardOfflineActionsWhere,
  enqueueOfflineAction,
  flushOfflineQueue,
  type OfflineAction,
  registerOfflineReplayHandler,
} from './actionQueue';
import { setLoadFailureClient } from './LoadFailureBanner';
import { markServedFromCache, RequestTimeoutError, setOnline } from './networkMonitor';
import { OfflineBanner } from './OfflineBanner';

const DRAFT: OfflineAction = {
  kind: 'SEND_CHAT_DRAFT',
  draftId: 'd',
  text: 'On my way',
  context: null,
};
const MARK_READ: OfflineAction = { kind: 'MARK_READ', conversationId: 'secret-id' };
const NOT_LOADED = 'Some information did not load';

let client: QueryClient;

beforeEach(() => {
  client = new QueryClient({ defaultOptions: { queries: { retry: false, gcTime: 0 } } });
  setLoadFailureClient(client);
});
afterEach(async () => {
  client.clear();
  await act(async () => {
    setOnline(true);
    await discardOfflineActionsWhere(() => true);
  });
});

test('offline, it names the age of the saved data and what is still to be sent', async () => {
  render(<OfflineBanner />);
  expect(screen.toJSON()).toBeNull();

  act(() => setOnline(false));
  screen.getByText("You're offline. Payments, deliveries and confirmations need a connection.");
  await act(async () => {
    markServedFromCache(new Date().setHours(9, 5));
    await enqueueOfflineAction(DRAFT);
  });
  screen.getByText(
    "You're offline. Showing saved data from 09:05. Payments, deliveries and confirmations need a connection. 1 message will send when you're back online.",
  );
  act(() => markServedFromCache(new Date(2026, 2, 1, 9, 5).getTime()));
  screen.getByText(/Showing saved data from 1 Mar 2026, 09:05\./);

  await act(() => enqueueOfflineAction(MARK_READ));
  act(() => setOnline(true));
  screen.getByText('Sending 2 saved messages…');
});

test('failed actions can be sent again or discarded, and show no more than a message text', async () => {
  const refuse = jest.fn().mockRejectedValue(new Error('Chat closed'));
  registerOfflineReplayHandler('SEND_CHAT_DRAFT', refuse);
  registerOfflineReplayHandler('MARK_READ', refuse);
  render(<OfflineBanner />);
  await act(async () => {
    await enqueueOfflineAction(DRAFT);
    await enqueueOfflineAction(MARK_READ);
    await flushOfflineQueue();
  });
  screen.getByText('"On my way" was not sent: Chat closed');
  screen.getByText('A saved change did not sync: Chat closed');

  refuse.mockResolvedValue(undefined);
  const [retry] = screen.getAllByRole('button', { name: 'Retry' });
  if (retry) await act(async () => fireEvent.press(retry));
  await waitFor(() => expect(screen.queryByText(/On my way/)).toBeNull());
  fireEvent.press(screen.getByRole('button', { name: 'Discard' }));
  expect(screen.toJSON()).toBeNull();
});

test.each([
  { failure: Object.assign(new Error(), { status: 403 }), reported: false },
  { failure: Object.assign(new Error(), { status: 502 }), reported: true },
  { failure: new RequestTimeoutError(false), reported: true },
])(
  'a read that fails with $failure.name $failure.status: $reported',
  async ({ failure, reported }) => {
    const read = jest.fn().mockRejectedValue(failure);
    const close = new QueryObserver(client, {
      queryKey: ['human-chat-inbox'],
      queryFn: read,
    }).subscribe(() => {});
    render(<OfflineBanner />);
    await waitFor(() => expect(client.getQueryState(['human-chat-inbox'])?.status).toBe('error'));
    expect(screen.queryByText(NOT_LOADED) !== null).toBe(reported);

    if (reported) {
      act(() => setOnline(false));
      expect(screen.queryByText(NOT_LOADED)).toBeNull();
      act(() => setOnline(true));
      read.mockResolvedValue([]);
      await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Try again' })));
      await waitFor(() => expect(screen.queryByText(NOT_LOADED)).toBeNull());
      expect(read).toHaveBeenCalledTimes(2);
    }
    close();
  },
);

test('a read that never came stays reported while it tries again, but not when it is asked for anew', async () => {
  client.setDefaultOptions({ queries: { retry: false } });
  const read = jest.fn().mockRejectedValueOnce(new RequestTimeoutError(false));
  const open = () =>
    new QueryObserver(client, { queryKey: ['human-chat-inbox'], queryFn: read }).subscribe(
      () => {},
    );
  render(<OfflineBanner />);
  const close = open();
  await screen.findByText(NOT_LOADED);
  const { answer, give } = heldAnswer();
  read.mockReturnValue(answer);
  await act(async () => void client.refetchQueries());
  expect(screen.getByText(NOT_LOADED)).toBeOnTheScreen();
  await act(async () => close());
  await act(async () => void open());
  expect(screen.queryByText(NOT_LOADED)).toBeNull();
  await act(async () => give([]));
});
