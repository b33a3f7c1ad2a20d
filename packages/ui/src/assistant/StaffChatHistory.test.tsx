import { fireEvent, screen } from '@testing-library/react-native';
import { ScreenInFront } from '../layout/screenInFront';
import { fakeAssistant } from '../testing/fakeAssistant';
import { press, settle, show } from '../testing/screenSteps';
import type { AssistantThreadEntry } from './assistantThreadApi';
import { StaffChatHistory } from './StaffChatHistory';

const entry = (id: string, label: string): AssistantThreadEntry => ({
  conversation_id: id,
  label,
  context_type: 'ORDER',
  preview: '',
  last_message_at: '2026-03-01T08:00:00Z',
  unread_count: 0,
});

const labels = () =>
  screen.getAllByTestId(/^chat-thread-\d$/).map((row) => row.props.accessibilityLabel);

test('further pages join the list, and a search waits for a pause', async () => {
  const asked: unknown[][] = [];
  let failing = false;
  const { api } = fakeAssistant({
    threadPage: async (...question) => {
      asked.push(question);
      if (failing) throw new Error('Not now.');
      return question[1]
        ? { entries: [entry('3', 'Third'), entry('1', 'First, renamed')], next_cursor: null }
        : { entries: [entry('1', 'First'), entry('2', 'Second')], next_cursor: 'more' };
    },
  });
  const onOpen = jest.fn();
  show(<StaffChatHistory api={api} onOpen={onOpen} />);
  await settle(() => {});
  failing = true;
  await press('More conversations');
  expect(screen.getByText("Couldn't load your conversations")).toBeOnTheScreen();
  failing = false;
  await press('More conversations');
  expect(labels()).toEqual(['First, renamed', 'Second', 'Third']);
  expect(screen.queryByRole('button', { name: 'More conversations' })).toBeNull();
  await press('Third');
  expect(onOpen).toHaveBeenCalledWith(entry('3', 'Third'));

  asked.length = 0;
  for (const typed of ['r', 're', 'ref']) {
    fireEvent.changeText(screen.getByLabelText('Search chats'), typed);
  }
  await screen.findByText('First');
  expect(asked).toEqual([['ref', undefined]]);
});

test('who comes back from a conversation finds the list as it is by now', async () => {
  const entries = [entry('1', 'First')];
  const { api } = fakeAssistant({ threads: async () => [...entries] });
  const list = (inFront: boolean) => (
    <ScreenInFront value={inFront}>
      <StaffChatHistory api={api} onOpen={() => {}} />
    </ScreenInFront>
  );
  const { rerender } = show(list(true));
  await screen.findByText('First');
  rerender(list(false));
  entries.unshift(entry('2', 'Begun meanwhile'));
  rerender(list(true));
  expect(labels()).toEqual(['First']);
  await screen.findByText('Begun meanwhile');
});
