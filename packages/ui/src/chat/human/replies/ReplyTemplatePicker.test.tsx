import { screen } from '@testing-library/react-native';
import { fakeChat } from '../../../testing/fakeChat';
import { button, press, see, show } from '../../../testing/screenSteps';
import type { ChatThreadData, ReplyTemplate } from '../chatApi';
import { ReplyTemplatePicker } from './ReplyTemplatePicker';

const THREAD: ChatThreadData = {
  thread_id: 't1',
  counterpart: 'Nakato',
  counterpart_type: 'CUSTOMER',
  access: 'OPEN',
  messages: [],
};
const reply = (label: string): ReplyTemplate => ({ id: label, label, text: label, missing: [] });
const pickable = (label: string) => `Put the reply "${label}" in the message box`;

test('saved replies are read when wanted, and a refused pick keeps them open', async () => {
  const { api } = fakeChat();
  const replyTemplates = jest.fn(async () => ({ templates: [reply('Hello')] }));
  replyTemplates.mockRejectedValueOnce(new Error('No answer'));
  api.replyTemplates = replyTemplates;
  const onPick = jest.fn((_text: string) => false);
  show(<ReplyTemplatePicker api={api} thread={THREAD} onPick={onPick} />);
  expect(replyTemplates).not.toHaveBeenCalled();
  await press('Show saved replies');
  await see('Saved replies could not be loaded.');
  await press('Try again');
  await press(pickable('Hello'));
  expect(button('Hide saved replies')).toBeExpanded();
  onPick.mockReturnValueOnce(true);
  await press(pickable('Hello'));
  expect(button('Show saved replies')).toBeCollapsed();
});

test('in simple mode three quick replies are at hand and the rest in the list', async () => {
  const { api } = fakeChat();
  api.replyTemplates = async () => ({ templates: [] });
  api.quickReplies = () => ['One', 'Two', 'Three', 'Four'].map(reply);
  show(<ReplyTemplatePicker api={api} thread={THREAD} onPick={() => true} simple />);
  expect(screen.getAllByRole('button', { name: /^Put/ })).toHaveLength(3);
  await press('Show saved replies');
  expect(button(pickable('Four'))).toBeOnTheScreen();
  expect(screen.queryByText('No more replies.')).not.toBeOnTheScreen();
});
