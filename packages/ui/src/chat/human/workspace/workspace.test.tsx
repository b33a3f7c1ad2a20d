import { fireEvent, screen } from '@testing-library/react-native';
import { Dimensions, Text } from 'react-native';
import { fakeChat } from '../../../testing/fakeChat';
import { fakeDevice } from '../../../testing/fakeDevice';
import { heldAnswer } from '../../../testing/heldAnswer';
import { button, press, see, settle, show } from '../../../testing/screenSteps';
import type { ServiceRequest } from '../../serviceRequest';
import type { ChatInboxEntry } from '../chatApi';
import { ChatWithButtons } from './ChatWithButtons';
import { ChatWorkspace } from './ChatWorkspace';
import { makeHumanChatApi } from './humanChatApi';

beforeEach(() => {
  fakeDevice();
});

const inWindow = (width: number) =>
  settle(() => {
    const window = { width, height: 800, scale: 1, fontScale: 1 };
    Dimensions.set({ window, screen: window });
  });

test('beside the inbox the open conversation has room from 1280 points on', async () => {
  const entry = (source: string, title: string): ChatInboxEntry => ({
    id: 't1',
    source,
    title,
    kind: 'MERCHANT',
    unread_count: 0,
  });
  const api = fakeChat(['From the shop']).api;
  api.inbox = async () => [entry('ORDER', 'Shop'), entry('MERCHANT_PAIR', 'Partner shop')];
  const pairApi = fakeChat(['From the partner']).api;
  const onOpen = jest.fn();
  await inWindow(1279);
  show(
    <ChatWorkspace
      api={api}
      pairApi={pairApi}
      queryKey={['human-chat-inbox']}
      kinds={['MERCHANT']}
      onOpen={onOpen}
      renderThreadContext={(_thread, pair) => pair && <Text>Between merchants</Text>}
    />,
  );
  await see('Shop');
  await press(/with Shop/);
  expect(onOpen).toHaveBeenCalledWith('t1');
  expect(screen.queryByText('Choose a conversation')).not.toBeOnTheScreen();

  await inWindow(1280);
  await see('Choose a conversation');
  await press(/with Shop/);
  await see('From the shop');
  await press(/with Partner shop/);
  await see('From the partner');
  expect(screen.getByText('Between merchants')).toBeOnTheScreen();
  expect(screen.queryByText('From the shop')).not.toBeOnTheScreen();
  expect(onOpen).toHaveBeenCalledTimes(1);
});

test('one chat is opened at a time', async () => {
  const { answer, give } = heldAnswer<{ thread_id: string }>();
  const open = jest.fn(() => answer);
  const onOpened = jest.fn();
  show(
    <ChatWithButtons
      client={{ open }}
      fulfillmentGroupId="g1"
      options={[
        { label: 'Rider', with: 'RIDER' },
        { label: 'Point', with: 'FACILITY', facility: 'f1' },
      ]}
      onOpened={onOpened}
    />,
  );
  const point = button('Point');
  await settle(() => {
    fireEvent.press(point);
    fireEvent.press(point);
  });
  expect(button('Rider')).toBeDisabled();
  await settle(() => give({ thread_id: 't7' }));
  expect(open.mock.calls).toEqual([
    [{ fulfillmentGroupId: 'g1', with: 'FACILITY', facility: 'f1' }],
  ]);
  expect(onOpened).toHaveBeenCalledWith('t7');
  open.mockRejectedValueOnce(new Error(''));
  await press('Rider');
  await see('Chat is not available for this delivery.');
});

describe('the chat endpoints', () => {
  const request = jest.fn<Promise<unknown>, Parameters<ServiceRequest>>(async () => ({}));
  const node = { type: 'STATION', id: 'n/1' };
  const api = makeHumanChatApi(request, '/pudo', () => node);
  const plain = makeHumanChatApi(request, '/consumer');
  const post = (body?: object) => ({ method: 'POST', ...(body && { body }) });

  test.each<[string, () => unknown, string, object?]>([
    ['an unfiltered inbox', () => plain.inbox?.({}), '/consumer/chat/inbox?'],
    [
      'a search',
      () => api.inbox?.({ q: 'a&b', kind: 'RIDER' }),
      '/pudo/chat/inbox?node=STATION%3An%2F1&q=a%26b&kind=RIDER',
    ],
    [
      'an older page',
      () => api.thread('a/b', { before: 'x=1' }),
      '/pudo/chat/threads/a%2Fb?before=x%3D1',
    ],
    [
      'a text',
      () => api.send('t', 'Hi', 'm-1', []),
      '/pudo/chat/threads/t/messages',
      post({ body: 'Hi', client_message_id: 'm-1' }),
    ],
    [
      'a photo',
      () => api.send('t', '', 'm-1', [{ dataBase64: 'x' }]),
      '/pudo/chat/threads/t/messages',
      post({ body: '', client_message_id: 'm-1', photos: [{ dataBase64: 'x' }] }),
    ],
    ['a mark without a time', () => api.read('t', ''), '/pudo/chat/threads/t/read', post()],
    [
      'a photo report',
      () => api.reportPhoto?.('t', 'p/1', ''),
      '/pudo/chat/threads/t/photos/p%2F1/report',
      post({ reason: '' }),
    ],
    [
      'support',
      () => plain.startSupport?.('Refund', 'sup-1'),
      '/consumer/chat/support',
      post({ subject: 'Refund', clientRequestId: 'sup-1' }),
    ],
    ['the desk', () => api.openDesk?.('OFFICER'), '/pudo/chat/desk', post({ to: 'OFFICER', node })],
    [
      'a party of a delivery',
      () => api.open?.({ with: 'RIDER', node: { type: 'HUB', id: '2' } }),
      '/pudo/chat/open',
      post({ with: 'RIDER', node: { type: 'HUB', id: '2' } }),
    ],
  ])('%s', async (_name, call, ...expected) => {
    await call();
    expect(request).toHaveBeenLastCalledWith(...expected);
  });

  test('customers have no desk, and no thread leads to another address', async () => {
    expect(plain.openDesk).toBeUndefined();
    request.mockClear();
    await expect(api.thread('..')).rejects.toThrow('This link is not valid.');
    expect(request).not.toHaveBeenCalled();
  });
});
