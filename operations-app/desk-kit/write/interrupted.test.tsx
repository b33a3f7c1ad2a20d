import { setTimeout } from 'node:timers/promises';
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { queryOptions, useQuery } from '@tanstack/react-query';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { TextInput } from '@vemora/ui';
import { Text } from 'react-native';
import { heldAnswer } from '../../../packages/ui/src/testing/heldAnswer';
import { get, post } from '../../api/request';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, press, see, settle, type } from '../../testing/steps';
import { SendForm } from '../form/SendForm';
import { useForm } from '../form/useForm';
import { usePlace } from '../place/usePlace';
import { asSeen } from './asSeen';
import { useWrite } from './useWrite';

const sandbox = installSandbox();
const COUNT = '/operations/message-count';
const messagesTo = (person: number) => `/operations/people/${person}/messages`;

const messageCount = queryOptions({
  queryKey: ['worker-chats'],
  queryFn: () => get<{ messages: number }>(COUNT),
});

interface Props {
  isKeyed?: boolean;
}

/** Writes to the open person. */
function People({ isKeyed }: Props) {
  const { params, change } = usePlace('Recruitment');
  const { data, refetch } = useQuery(messageCount);
  const { id = '1', tab } = params;
  const goTo = (person: number) => change({ id: String(person) });
  return (
    <>
      <Text role="button" onPress={() => refetch()}>{`Messages: ${data?.messages}`}</Text>
      <Text role="button" onPress={() => goTo(3 - Number(id))}>
        Next person
      </Text>
      <Text role="button" onPress={() => change({ tab: tab ? undefined : 'other' })}>
        Turn the tab
      </Text>
      {!tab && <Message person={Number(id)} isKeyed={isKeyed} />}
    </>
  );
}

function Message({ person, isKeyed }: Props & { person: number }) {
  const form = useForm(
    { text: '', subject: '' },
    { of: String(person), once: true, draft: 'message', inARow: true },
  );
  const send = useWrite({
    form,
    restsOn: asSeen(messageCount, () => null),
    send: (_, { key }) =>
      post(
        messagesTo(person),
        { text: form.toSend('text'), key },
        isKeyed ? 'keyed' : 'told first',
      ),
    done: 'Sent.',
  });
  const sendSubject = useWrite({
    form: form.part(['subject']),
    send: () => post(messagesTo(person), { subject: form.toSend('subject') }, 'told first'),
    done: 'Sent.',
  });
  return (
    <SendForm of={send} label="Send">
      <TextInput label="Text" {...form.field('text')} />
      <TextInput label="Subject" {...form.field('subject')} />
      <Text role="button" onPress={() => send.run()}>
        Enter
      </Text>
      <Text role="button" onPress={() => sendSubject.run()}>
        Send the subject
      </Text>
    </SendForm>
  );
}

async function open(props: Props = {}) {
  sandbox.answer('GET', COUNT, 200, { messages: 0 });
  for (const person of [1, 2]) sandbox.answer('POST', messagesTo(person), 200, {});
  const worker = sandbox.signInAs('risk-officer');
  const at = { route: 'Recruitment', params: { id: '1' } } as const;
  const desk = await renderDesk(<People {...props} />, worker, at);
  await see('Messages: 0');
  return desk;
}

const textIs = (text: string) =>
  waitFor(() => expect(screen.getByLabelText('Text')).toHaveDisplayValue(text));
const sentTo = (person: number) =>
  sandbox.sentTo('POST', messagesTo(person)) as { text: string; key: string }[];

/** The next message to the first person is answered when the test says so. */
function holdAnswer(status: 200 | 409 | 504) {
  const { answer, give } = heldAnswer();
  sandbox.answerOnce('POST', messagesTo(1), status, answer);
  return () => act(async () => give(status === 409 ? { error: 'Refused.' } : {}));
}

/** A message went out, and nobody knows whether it has arrived. */
async function openAndLoseAnswer() {
  await open();
  sandbox.answerOnce('POST', messagesTo(1), 504, {});
  await type('Text', 'Where are you?');
  await press('Send');
  await see(/may have gone through/);
}

test.each(['another tab', 'another person', 'a reload'])(
  'what somebody was writing is back with its record after %s, until they give it up',
  async (what) => {
    await open();
    await type('Text', 'Where are you?');
    if (what === 'another tab') await press('Turn the tab');
    if (what === 'another person') {
      await press('Next person');
      await textIs('');
    }
    if (what === 'a reload') {
      await settle(() => screen.unmount());
      await open();
    } else await press(what === 'another tab' ? 'Turn the tab' : 'Next person');
    await textIs('Where are you?');
    await type('Text', '');
    await press('Turn the tab');
    await press('Turn the tab');
    await textIs('');
  },
);

test.each([
  ['was sent', 200, ''],
  ['was refused', 409, 'Where are you?'],
] as const)(
  'who opens a record again before the answer finds only what %s',
  async (_, status, left) => {
    await open();
    const answer = holdAnswer(status);
    await type('Text', 'Where are you?');
    await press('Send');
    await press('Turn the tab');
    await press('Turn the tab');
    await textIs('');
    await answer();
    await textIs(left);
    // Nor is it there later on.
    await press('Next person');
    await press('Next person');
    await textIs(left);
    expect(sentTo(1)).toHaveLength(1);
  },
);

test.each([
  ['arrives', 200, ['Hello', 'Where are you?'], 'Do not'],
  ['is refused', 409, ['Hello'], 'Hello Where are you? Do not'],
] as const)(
  'what is written and sent behind a message that %s follows it, and loses nothing',
  async (_, status, sent, left) => {
    await open();
    const answer = holdAnswer(status);
    await type('Text', 'Hello');
    await press('Send');
    await textIs('');
    await type('Text', 'Where are you?');
    await press('Send');
    await type('Text', 'Do not');
    expect(sentTo(1)).toHaveLength(1);
    await answer();
    await textIs(left);
    await waitFor(() => expect(sentTo(1).map(({ text }) => text)).toEqual(sent));
    await press('Turn the tab');
    await press('Turn the tab');
    await textIs(left);
  },
);

test('letters typed before a refusal is drawn leave the refused message alone', async () => {
  await open();
  const answer = holdAnswer(409);
  await type('Text', 'Hello');
  await press('Send');
  await textIs('');
  await act(async () => {
    await answer();
    await setTimeout(100);
    for (const text of ['W', 'Wh']) fireEvent.changeText(screen.getByLabelText('Text'), text);
  });
  await textIs('Hello Wh');
  await type('Text', 'Hello Why');
  await textIs('Hello Why');
});

test('who comes back to a chat and sends the next message finds none of them in the field', async () => {
  await open();
  const first = holdAnswer(200);
  await type('Text', 'Hello');
  await press('Send');
  await press('Turn the tab');
  await press('Turn the tab');
  const second = holdAnswer(200);
  await type('Text', 'Where are you?');
  await press('Send');
  await first();
  await textIs('');
  await second();
  await textIs('');
  expect(sentTo(1)).toHaveLength(2);
});

test('what is written to the next person while a message is on its way stays', async () => {
  await open();
  const answer = holdAnswer(200);
  await type('Text', 'Where are you?');
  await press('Send');
  await press('Next person');
  await type('Text', 'Hello');
  await answer();
  await textIs('Hello');
});

test('what may have been sent already is not sent again unasked, and its worker is told once', async () => {
  await openAndLoseAnswer();
  await press('Next person');
  await press('Next person');
  await textIs('Where are you?');
  await press('Send');
  await see(/may have gone through, so nothing was sent/);
  expect(sentTo(1)).toHaveLength(1);
  await press('Send');
  await see('Sent.');
  expect(sentTo(1)).toHaveLength(2);
});

test('a look that fails leaves the memory of a lost answer alone', async () => {
  await openAndLoseAnswer();
  sandbox.answer('GET', COUNT, 503, {});
  await press('Send');
  await see(/^Could not check/);
  sandbox.answer('GET', COUNT, 200, { messages: 0 });
  await press('Send');
  await see(/may have gone through, so nothing was sent/);
  expect(sentTo(1)).toHaveLength(1);
});

test('whoever presses twice has not read yet why nothing went out', async () => {
  await openAndLoseAnswer();
  await press('Send');
  await see(/may have gone through, so nothing was sent/);
  await settle(() => fireEvent.press(button('Enter')));
  expect(sentTo(1)).toHaveLength(1);
  await press('Enter');
  expect(sentTo(1)).toHaveLength(2);
});

test('a key that is held down does not go past the word that nothing was sent', async () => {
  await openAndLoseAnswer();
  await press('Send');
  await see(/may have gone through, so nothing was sent/);
  const told = performance.now();
  const clock = jest.spyOn(performance, 'now');
  const enterAfter = (ms: number) => {
    clock.mockReturnValue(told + ms);
    return settle(() => fireEvent.press(button('Enter')));
  };
  for (const ms of [300, 600, 900]) await enterAfter(ms);
  expect(sentTo(1)).toHaveLength(1);
  await enterAfter(1_500);
  clock.mockRestore();
  await waitFor(() => expect(sentTo(1)).toHaveLength(2));
});

test('what was written beside the part that was sent is still there, though its form closed meanwhile', async () => {
  await open();
  await type('Text', 'Still writing');
  await type('Subject', 'Your order');
  const answerNow = holdAnswer(200);
  await press('Send the subject');
  await press('Turn the tab');
  await answerNow();
  await press('Turn the tab');
  await textIs('Still writing');
  expect(screen.getByLabelText('Subject')).toHaveDisplayValue('');
});

test('a message keeps its key until it has arrived or another text stands there', async () => {
  await open({ isKeyed: true });
  const send = async (text?: string) => {
    if (text) await type('Text', text);
    await press('Send');
    await waitFor(() => expect(button('Send')).toBeEnabled());
    return sentTo(1).at(-1)?.key;
  };
  const lose = () => sandbox.answerOnce('POST', messagesTo(1), 504, {});
  lose();
  const first = await send('ok');
  lose();
  await textIs('ok');
  expect(await send()).toBe(first);
  // Who sees that it has arrived means another one.
  await textIs('ok');
  await type('Text', '');
  const second = await send('ok');
  expect(second).not.toBe(first);
  await textIs('');
  expect(await send('ok')).not.toBe(second);
});

test("what was begun and left keeps none of the service's answers in memory", async () => {
  const { queries } = await open();
  setFlagsFromString('--expose-gc');
  const collectGarbage: () => void = runInNewContext('gc');
  const answers: WeakRef<object>[] = [];
  for (let messages = 1; messages <= 20; messages += 1) {
    sandbox.answer('GET', COUNT, 200, { messages });
    await press(/^Messages/);
    await see(`Messages: ${messages}`);
    answers.push(new WeakRef(queries.getQueryData(messageCount.queryKey) ?? {}));
    await type('Text', 'Hello');
    await press('Next person');
  }
  collectGarbage();
  // The latest is still on the screen, and perhaps the one before it.
  expect(answers.filter((answer) => answer.deref()).length).toBeLessThan(4);
});
