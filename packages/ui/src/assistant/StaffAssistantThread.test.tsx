import { fireEvent, screen } from '@testing-library/react-native';
import { photoPicker } from '../platform/photoPicker';
import { APP_LOCK_REPLY } from '../security/appLockRequest';
import { fakeAssistant } from '../testing/fakeAssistant';
import { fakeDevice } from '../testing/fakeDevice';
import { heldAnswer } from '../testing/heldAnswer';
import { refusal } from '../testing/refusal';
import { button, press, see, settle, show } from '../testing/screenSteps';
import type { AssistantMessagePage } from './assistantThreadApi';
import { StaffAssistantThread, type StaffAssistantThreadProps } from './StaffAssistantThread';

async function open(
  assistant: ReturnType<typeof fakeAssistant>,
  props: Partial<StaffAssistantThreadProps> = {},
) {
  const view = show(
    <StaffAssistantThread api={assistant.api} newChat onProposal={() => {}} {...props} />,
  );
  await settle(() => {});
  return view;
}

const ask = (text: string) => {
  fireEvent.changeText(screen.getByTestId('assistant-input'), text);
  return press('Send');
};
const composer = () => screen.getByTestId('assistant-input');

test('the first turn finds its conversation, and a new chat begins another', async () => {
  const assistant = fakeAssistant();
  await open(assistant);
  expect(screen.getByText('What do you need help with?')).toBeOnTheScreen();
  await ask(' Which are late? ');
  await see('Re: Which are late?');
  expect(screen.getByRole('header', { name: 'Late orders' })).toBeOnTheScreen();
  await ask('And now?');

  await press('New chat');
  expect(screen.queryByText('Re: Which are late?')).toBeNull();
  expect(button('New chat')).toBeDisabled();
  await ask('Something else');
  await ask('More');
  const id = expect.stringMatching(/^ai-\d+-[0-9a-z]+-[0-9a-z]+$/);
  expect(assistant.turns).toEqual([
    { clientRequestId: id, text: 'Which are late?' },
    { clientRequestId: id, text: 'And now?', conversationId: 'c1' },
    { clientRequestId: id, text: 'Something else', newConversation: true },
    { clientRequestId: id, text: 'More', conversationId: 'c1' },
  ]);
});

test('a turn that failed holds everything back until it is sent again under its id', async () => {
  const assistant = fakeAssistant();
  await open(assistant, { suggestions: ['What is due?'] });
  assistant.asking = new Error('The assistant is resting.');
  await press('What is due?');
  expect(screen.getByTestId('assistant-pending')).toBeOnTheScreen();
  expect(screen.getByRole('alert')).toHaveTextContent('The assistant is resting.');
  expect(composer().props.editable).toBe(false);
  expect(button('New chat')).toBeDisabled();

  assistant.asking = 'fine';
  await press('Retry');
  await see('Re: What is due?');
  expect(screen.queryByTestId('assistant-pending')).toBeNull();
  const [first, second] = assistant.turns;
  expect(second).toEqual(first);
});

test('a question that is refused for good can be written otherwise', async () => {
  const assistant = fakeAssistant();
  await open(assistant);
  assistant.asking = refusal(400, 'Your question is too long.');
  await ask('Which are late, and why?');
  await see('Your question is too long.');
  await press('Edit message');
  expect(composer()).toHaveDisplayValue('Which are late, and why?');
  assistant.asking = 'fine';
  await ask('Which are late?');
  await see('Re: Which are late?');
  expect(screen.queryByTestId('assistant-pending')).toBeNull();
});

test('a question whose answer was lost is not asked twice', async () => {
  const assistant = fakeAssistant();
  assistant.say('INBOUND', 'Which are late?');
  assistant.say('OUTBOUND', 'None.');
  await open(assistant);
  assistant.asking = 'answers get lost';
  await ask('Which are late?');
  expect(screen.getByRole('alert')).toHaveTextContent(
    'Connection lost. Check your chat history before retrying.',
  );
  await press('Retry');
  await see('Re: Which are late?');
  expect(assistant.turns).toHaveLength(1);
  expect(composer().props.editable).toBe(true);
});

test('while the assistant still thinks, a retry waits with it', async () => {
  const assistant = fakeAssistant();
  await open(assistant);
  assistant.asking = 'thinks for long';
  await ask('Which are late?');
  await press('Retry');
  await see('Vemora is still working on the answer. Try again in a moment.');
  assistant.say('OUTBOUND', 'None.');
  await press('Retry');
  await see('None.');
  expect(assistant.turns).toHaveLength(1);

  await ask('And now?');
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 120_000);
  assistant.asking = 'fine';
  await press('Retry');
  await see('Re: And now?');
});

test('an answer is shown though the conversation can’t be read, which must then be refreshed', async () => {
  const assistant = fakeAssistant();
  await open(assistant);
  assistant.reading = new Error('Not now.');
  await ask('Which are late?');
  await see('Re: Which are late?');
  expect(screen.getByText('Which are late?')).toBeOnTheScreen();
  expect(composer().props.editable).toBe(false);
  await press('Refresh conversation');
  await see('Not now.');
  assistant.reading = 'fine';
  await press('Refresh conversation');
  expect(screen.queryByRole('alert')).toBeNull();
  expect(composer().props.editable).toBe(true);
});

test.each([
  ['its answer', true],
  ['its failure', false],
])(
  'a question that was left while the assistant thinks is there again with %s',
  async (_what, answers) => {
    fakeDevice();
    const assistant = fakeAssistant();
    const { answer, give } = heldAnswer();
    const { turn } = assistant.api;
    assistant.api.turn = async (request) => {
      await answer;
      return turn(request);
    };
    const markRead = jest.spyOn(assistant.api, 'markRead');
    const { unmount } = await open(assistant);
    await ask('Which are late?');
    unmount();

    const again = await open(assistant);
    await see('Which are late?');
    await see('Vemora is thinking…');
    again.unmount();
    if (!answers) assistant.asking = new Error('The assistant is resting.');
    await settle(() => give(undefined));
    expect(markRead).not.toHaveBeenCalled();

    fakeDevice().signIn('brian');
    const ofSomebodyElse = await open(fakeAssistant());
    expect(screen.queryByText('Which are late?')).toBeNull();
    ofSomebodyElse.unmount();
    fakeDevice();

    await open(assistant);
    await see('Which are late?');
    await see(answers ? 'Re: Which are late?' : 'The assistant is resting.');
    expect(markRead).toHaveBeenCalledTimes(answers ? 1 : 0);
    expect(composer().props.editable).toBe(answers);
  },
);

test('a conversation that can’t be read takes nothing until it is', async () => {
  const assistant = fakeAssistant();
  assistant.reading = new Error('Not now.');
  await open(assistant, { conversationId: 'c1' });
  expect(composer().props.editable).toBe(false);
  assistant.reading = 'fine';
  assistant.say('OUTBOUND', 'Hello');
  await press('Try loading chat again');
  await see('Hello');
  expect(composer().props.editable).toBe(true);
});

test('what speaks of a PIN never leaves the device', async () => {
  const assistant = fakeAssistant();
  await open(assistant);
  await ask('My PIN is 2468');
  expect(screen.getByText(APP_LOCK_REPLY)).toBeOnTheScreen();
  expect(screen.getByText('My PIN is 2468')).toBeOnTheScreen();
  expect(assistant.turns).toEqual([]);
});

test('a proposal that the application refuses says why', async () => {
  const assistant = fakeAssistant();
  const proposal = { kind: 'endpoint', action: 'release', label: 'Release' } as const;
  assistant.say('OUTBOUND', 'I could release it.', [proposal]);
  const onProposal = jest.fn().mockRejectedValue(new Error('Open the desk.'));
  const { rerender } = await open(assistant, { onProposal });
  await press('Release');
  expect(onProposal).toHaveBeenCalledWith(proposal);
  expect(screen.getByRole('alert')).toHaveTextContent('Open the desk.');

  rerender(<StaffAssistantThread api={assistant.api} guidanceOnly onProposal={onProposal} />);
  expect(screen.queryByRole('button', { name: 'Release' })).toBeNull();
});

describe('with safe-keeping on the device', () => {
  beforeEach(() => {
    fakeDevice();
  });
  const recoveryScope = 'staff';

  test('an unanswered turn and its photo come back, and go out only when asked for', async () => {
    const first = fakeAssistant({ recoveryScope });
    first.asking = new Error('No.');
    const { unmount } = await open(first);
    jest.spyOn(photoPicker, 'askPermission').mockResolvedValue(true);
    jest.spyOn(photoPicker, 'pick').mockResolvedValue({ base64: 'abc', mediaType: 'image/png' });
    await press('Add a photo');
    await ask('What is this?');
    unmount();

    const second = fakeAssistant({ recoveryScope });
    const reopened = await open(second);
    await see('What is this?');
    expect(second.turns).toEqual([]);
    await press('Retry');
    await see('Re: What is this?');
    expect(second.turns).toEqual(first.turns);
    expect(second.turns[0]?.image).toEqual({ image_base64: 'abc', media_type: 'image/png' });
    reopened.unmount();

    await open(fakeAssistant({ recoveryScope }));
    expect(screen.queryByTestId('assistant-pending')).toBeNull();
  });

  test('a question whose answer was lost is not asked twice after a restart either', async () => {
    const assistant = fakeAssistant({ recoveryScope });
    assistant.say('INBOUND', 'Which are late?');
    assistant.say('OUTBOUND', 'None.');
    const { unmount } = await open(assistant);
    assistant.asking = 'thinks for long';
    await ask('Which are late?');
    unmount();
    await open(assistant);
    await press('Retry');
    await see('Vemora is still working on the answer. Try again in a moment.');
    assistant.say('OUTBOUND', 'Two.');
    await press('Retry');
    await see('Two.');
    expect(assistant.turns).toHaveLength(1);
    expect(screen.queryByTestId('assistant-pending')).toBeNull();
  });

  test('an answer that comes after closing still ends the saved turn', async () => {
    const assistant = fakeAssistant({ recoveryScope });
    const { answer, give } = heldAnswer<{ conversation_id: string; text: string }>();
    assistant.api.turn = () => answer;
    const { unmount } = await open(assistant);
    await ask('Which are late?');
    unmount();
    await settle(() => give({ conversation_id: 'c1', text: 'Late' }));

    await open(fakeAssistant({ recoveryScope }));
    expect(screen.queryByTestId('assistant-pending')).toBeNull();
  });

  test('a turn that can’t be saved is not sent', async () => {
    const device = fakeDevice();
    const assistant = fakeAssistant({ recoveryScope });
    await open(assistant);
    const { setItem } = device.storage;
    device.storage.setItem = () => Promise.reject(new Error('Full'));
    await ask('Which are late?');
    await see('Could not save the AI request. Free storage and retry.');
    expect(assistant.turns).toEqual([]);
    device.storage.setItem = setItem;
    await press('Retry');
    await see('Re: Which are late?');
  });
});

test('older pages stay when a turn brings a new one', async () => {
  const assistant = fakeAssistant();
  for (const text of ['One', 'Two', 'Three', 'Four']) assistant.say('OUTBOUND', text);
  assistant.api.messagePage = async (_id, cursor): Promise<AssistantMessagePage> => {
    const end = cursor ? Number(cursor) : assistant.messages.length;
    const start = Math.max(0, end - 3);
    return {
      label: 'Long',
      messages: assistant.messages.slice(start, end),
      next_cursor: start > 0 ? String(start) : null,
    };
  };
  await open(assistant);
  expect(screen.queryByText('One')).toBeNull();
  await press('Earlier messages');
  expect(screen.getByText('One')).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: 'Earlier messages' })).toBeNull();
  await ask('Five');
  await see('Re: Five');
  expect(screen.getByText('One')).toBeOnTheScreen();
  expect(screen.getAllByText('Five')).toHaveLength(1);
  expect(screen.queryByRole('button', { name: 'Earlier messages' })).toBeNull();
});
