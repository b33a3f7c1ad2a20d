import { useNavigation } from '@react-navigation/native';
import { waitFor } from '@testing-library/react-native';
import { useEffect, useEffectEvent } from 'react';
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

/** Leads on at once, before the link that stands beside it can have been opened. */
function Meanwhile() {
  const navigation = useNavigation();
  const { push } = useAppNavigation();
  const lead = useEffectEvent(() => {
    stack = () => navigation.getState()?.routes.map(({ name, params }) => [name, params]) ?? [];
    push('Help');
  });
  useEffect(() => lead(), []);
  return null;
}

test('a conversation takes the place of the link itself, whatever was opened meanwhile', async () => {
  sandbox.answer('POST', THREADS, 200, { conversation_id: 'c-1', label: 'Order 7' });
  await follow(
    { type: 'ORDER', id: '7', mode: 'conversation' },
    <>
      <DeepLink />
      <Meanwhile />
    </>,
  );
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
