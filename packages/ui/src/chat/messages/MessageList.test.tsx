import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { FlatList } from 'react-native';
import { MessageList, type MessageListProps } from './MessageList';
import type { ChatListMessage } from './messageRows';

const message = (id: number, more: Partial<ChatListMessage> = {}): ChatListMessage => ({
  id: `m${id}`,
  author: 'them',
  senderLabel: 'Nakato',
  body: `Text ${id}`,
  createdAt: new Date(2026, 2, 5, 12, id).toISOString(),
  ...more,
});
const list = (props: Partial<MessageListProps>) => (
  <MessageList testID="list" messages={[message(1), message(2)]} {...props} />
);
const scrollTo = (y: number, height = 5000) => {
  const view = screen.getByTestId('list');
  fireEvent(view, 'layout', { nativeEvent: { layout: { height: 600 } } });
  fireEvent(view, 'contentSizeChange', 300, height);
  fireEvent.scroll(view, {
    nativeEvent: {
      contentOffset: { x: 0, y },
      contentSize: { width: 300, height },
      layoutMeasurement: { width: 300, height: 600 },
    },
  });
};

test('a reader who is away is told how much the others have written', () => {
  const { rerender } = render(list({}));
  expect(screen.queryByRole('button')).not.toBeOnTheScreen();
  scrollTo(500);
  expect(screen.getByRole('button', { name: 'Jump to the newest message' })).toBeOnTheScreen();
  const arrived = [message(1), message(2), message(3)];
  rerender(list({ messages: arrived }));
  expect(screen.getByText('1 new message')).toBeOnTheScreen();
  // One's own message changes its id when the service has it.
  rerender(list({ messages: [...arrived, message(4, { author: 'me' })] }));
  rerender(list({ messages: [...arrived, message(5, { author: 'me' })] }));
  expect(screen.getByText('1 new message')).toBeOnTheScreen();
  rerender(list({ messages: [...arrived, message(6)] }));
  expect(
    screen.getByRole('button', { name: '2 new messages. Jump to the newest' }),
  ).toBeOnTheScreen();
  scrollTo(100);
  expect(screen.queryByRole('button')).not.toBeOnTheScreen();
});

test('the view goes to what its reader has written, once, and to nothing else', () => {
  const goes = jest.spyOn(FlatList.prototype, 'scrollToOffset');
  const { rerender } = render(list({}));
  const show = (...more: ChatListMessage[]) =>
    rerender(list({ messages: [message(1), message(2), ...more] }));
  scrollTo(500);
  show(message(3));
  expect(goes).not.toHaveBeenCalled();
  show(message(3), message(4, { author: 'me', state: 'sending' }));
  expect(goes).toHaveBeenCalledTimes(1);
  scrollTo(500);
  show(message(3), message(4, { author: 'me', state: 'sent' }));
  show(message(3), message(5, { author: 'me', state: 'sent' }));
  expect(goes).toHaveBeenCalledTimes(1);
});

test('older messages are asked for once each time the reader comes near them', async () => {
  const onLoadOlder = jest.fn();
  const older = { hasOlder: true, onLoadOlder };
  const { rerender } = render(list(older));
  scrollTo(2000);
  expect(onLoadOlder).not.toHaveBeenCalled();
  scrollTo(4300);
  scrollTo(4350);
  expect(onLoadOlder).toHaveBeenCalledTimes(1);
  rerender(list({ ...older, loadingOlder: true }));
  expect(screen.getByText('Loading earlier messages…')).toBeOnTheScreen();
  // The load failed: no second one until the reader comes again.
  rerender(list(older));
  scrollTo(4340);
  expect(onLoadOlder).toHaveBeenCalledTimes(1);
  scrollTo(2000);
  scrollTo(4350);
  expect(onLoadOlder).toHaveBeenCalledTimes(2);
  await act(async () => {});
});

test('a message is read out whole, and a failed one can be tried again', () => {
  const onRetry = jest.fn();
  const failed = message(1, { author: 'me', state: 'failed', onRetry });
  render(list({ messages: [failed, message(2, { author: 'me', state: 'read' })] }));
  expect(screen.getByLabelText(/^You, 12:01.*: Text 1\. Not sent$/)).toBeOnTheScreen();
  fireEvent.press(screen.getByRole('button', { name: 'Retry' }));
  expect(onRetry).toHaveBeenCalledTimes(1);
});
