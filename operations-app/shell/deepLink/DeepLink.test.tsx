import { useNavigation } from '@react-navigation/native';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import type { AppStackParams } from '../../desk-kit/appStackParams';
import { useAppNavigation } from '../../desk-kit/navigation';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { DeepLink } from './DeepLink';

const sandbox = installSandbox();
const THREADS = '/operations/assistant/threads/context';

const follow = (params: AppStackParams['DeepLink'], link = <DeepLink />) =>
  renderDesk(link, sandbox.signInAs('support-officer'), { route: 'DeepLink', params });

test.each([
  ['RETURN', 'detail', { name: 'OrderDetail', params: { orderId: '7' } }],
  ['LOGISTICS_CASE', 'detail', { name: 'Logistics', params: { tab: 'queue', caseId: '7' } }],
  ['CHAT_THREAD', 'conversation', { name: 'ChatsHome' }],
  ['PRODUCT', 'conversation', { name: 'Dashboard' }],
  ['order', 'detail', { name: 'Dashboard' }],
])('%s (%s) opens %j', async (type, mode, opened) => {
  const desk = await follow({ type, id: '7', mode });
  await waitFor(() => expect(desk.opened()).toEqual(opened));
  expect(sandbox.sentTo('POST', THREADS)).toEqual([]);
});

let stack = (): unknown[] => [];

/** Another way on, beside the link that is still being opened. */
function Meanwhile() {
  const navigation = useNavigation();
  const { push } = useAppNavigation();
  const read = () => {
    stack = () => navigation.getState()?.routes.map(({ name, params }) => [name, params]) ?? [];
    push('Help');
  };
  return <Text onPress={read}>Help</Text>;
}

test('a conversation takes the place of the link itself, whatever was opened meanwhile', async () => {
  sandbox.answer('POST', THREADS, 200, { conversation_id: 'c-1', label: 'Order 7' });
  sandbox.switches.set({ slowMs: 50 }, THREADS);
  await follow(
    { type: 'ORDER', id: '7', mode: 'conversation' },
    <>
      <DeepLink />
      <Meanwhile />
    </>,
  );
  fireEvent.press(screen.getByText('Help'));
  await waitFor(() =>
    expect(stack()).toEqual([
      ['ContextChat', { conversationId: 'c-1', label: 'Order 7' }],
      ['Help', undefined],
    ]),
  );
  expect(sandbox.sentTo('POST', THREADS)).toEqual([{ type: 'ORDER', id: '7' }]);
});

test('without its conversation the record itself opens', async () => {
  sandbox.answer('POST', THREADS, 403, { error: 'No.' });
  const desk = await follow({ type: 'ORDER', id: '7', mode: 'conversation' });
  await waitFor(() =>
    expect(desk.opened()).toEqual({ name: 'OrderDetail', params: { orderId: '7' } }),
  );
});
