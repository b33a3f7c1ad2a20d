import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { AskAssistantButton } from '../shared/AskAssistantButton';
import { AssistantHome } from './AssistantHome';
import { ContextChat } from './ContextChat';

const sandbox = installSandbox();

const ask = (text: string) => {
  fireEvent.changeText(screen.getByTestId('assistant-input'), text);
  fireEvent.press(screen.getByTestId('assistant-send'));
};

async function openHome() {
  const desk = await renderDesk(<AssistantHome />, sandbox.signInAs('city-manager'));
  await screen.findByText('What do you need help with?');
  return desk;
}

test('a proposal opens its screen, and one that would change something is refused', async () => {
  const desk = await openHome();
  ask('Which orders are late?');
  fireEvent.press(await screen.findByText('Release the delivery partner'));
  await screen.findByText(
    'Open the appropriate Operations workspace to review and confirm this action.',
  );
  expect(sandbox.sentTo('POST', '/operations/assistant/turn')).toEqual([
    { text: 'Which orders are late?' },
  ]);
  fireEvent.press(screen.getByText('Open VM-1001'));
  expect(desk.opened()).toEqual({ name: 'FulfilmentDesk', params: { orderId: 'order-00001001' } });
});

test('a screen that this version doesn’t have is named', async () => {
  const desk = await openHome();
  ask('Where are the drones?');
  fireEvent.press(await screen.findByText('Open drones'));
  await screen.findByText('This app has no screen "DroneDesk".');
  expect(desk.opened().name).toBe('Home');
});

test('the button opens the record’s own conversation, with its role', async () => {
  const record = { type: 'ORDER', id: 'order-00001001', role: 'guide' };
  const desk = await renderDesk(
    <AskAssistantButton {...record} />,
    sandbox.signInAs('city-manager'),
  );
  sandbox.answerOnce('POST', '/operations/assistant/threads/context', 403, { error: 'Not yours.' });
  fireEvent.press(screen.getByRole('button'));
  await screen.findByText('Not yours.');
  fireEvent.press(screen.getByRole('button'));
  const params = {
    conversationId: 'ORDER-order-00001001',
    label: 'Order order-00001001',
    role: 'guide',
  };
  await waitFor(() => expect(desk.opened()).toEqual({ name: 'ContextChat', params }));
});

function Leaving() {
  const { goTo } = useAppNavigation();
  return (
    <>
      <AskAssistantButton type="ORDER" id="order-00001001" />
      <Text onPress={() => goTo('Refunds')}>Refunds</Text>
    </>
  );
}

test('who goes elsewhere before the conversation opens stays there', async () => {
  const desk = await renderDesk(<Leaving />, sandbox.signInAs('city-manager'));
  const letThrough = sandbox.holdAnswer();
  fireEvent.press(screen.getByRole('button'));
  fireEvent.press(screen.getByText('Refunds'));
  await letThrough();
  expect(desk.opened().name).toBe('Refunds');
});

test('a conversation without a label takes its own, and every call carries the role', async () => {
  await renderDesk(<ContextChat />, sandbox.signInAs('city-manager'), {
    route: 'ContextChat',
    params: { conversationId: 'ORDER-order/7', role: 'guide' },
  });
  await screen.findByRole('header', { name: 'Order order/7' });
  ask('Why?');
  await screen.findByText(/^In the sandbox/);
  const thread = '/operations/assistant/threads/ORDER-order%2F7';
  expect(sandbox.sentTo('GET', `${thread}/messages?role=guide`)).toHaveLength(2);
  expect(sandbox.sentTo('POST', `${thread}/read?role=guide`)[0]).toEqual({ role: 'guide' });
  expect(sandbox.sentTo('POST', '/operations/assistant/turn')).toEqual([
    { text: 'Why?', conversation_id: 'ORDER-order/7', role: 'guide' },
  ]);
});

test.each<[status: 403 | 500, words: string]>([
  [500, "Couldn't load what Vemora AI may see for you."],
  [403, 'That information is outside your current Operations access.'],
])('a scope that is answered with %i says why it is missing', async (status, words) => {
  sandbox.answer('GET', '/operations/assistant/scope', status, { error: 'Not now.' });
  await openHome();
  await screen.findByText(words);
});
