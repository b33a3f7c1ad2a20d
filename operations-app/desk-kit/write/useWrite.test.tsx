import { useQuery } from '@tanstack/react-query';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { NetworkUnavailableError, RequestTimeoutError, TextInput } from '@vemora/ui';
import { useState } from 'react';
import { Text } from 'react-native';
import { heldAnswer } from '../../../packages/ui/src/testing/heldAnswer';
import { get, type KnownBy, post } from '../../api/request';
import { ApiError, setAuthToken } from '../../core/client';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { press as pressButton, see, type } from '../../testing/steps';
import { SendForm } from '../form/SendForm';
import { useForm } from '../form/useForm';
import { messageOr, orDoubt, refusalOr, refusedOr } from '../outcome/failureWords';
import { Outcome } from '../outcome/Outcome';
import { useWrite, type WriteOptions } from './useWrite';

const sandbox = installSandbox();
const RELEASE = '/operations/parcels/p-1/release';
const PARCEL = '/operations/parcels/p-1';

type Options = WriteOptions<{ by: string }, string>;

function Desk(options: Partial<Options>) {
  const [gone, setGone] = useState(false);
  const [succeeded, setSucceeded] = useState<string>();
  const parcel = useQuery({ queryKey: ['logistics-case', 'p-1'], queryFn: () => get(PARCEL) });
  const open = () => setGone(true);
  return (
    <>
      <Text>{parcel.isSuccess ? 'Parcel read' : 'No parcel'}</Text>
      <Text onPress={open}>Leave</Text>
      <Text>{succeeded}</Text>
      {!gone && <Release options={options} onDone={setSucceeded} />}
    </>
  );
}

function Release({ options, onDone }: { options: Partial<Options>; onDone: (by: string) => void }) {
  const release = useWrite({
    send: (reason: string) => post<{ by: string }>(RELEASE, { reason }),
    done: ({ by }, reason) => `Released by ${by}: ${reason}.`,
    failed: 'Could not release the parcel.',
    refresh: ['logistics-case'],
    ...options,
  });
  const press = async () => {
    const done = await release.run('late');
    if (done) onDone(`Closed after ${done.answer?.by}`);
  };
  return (
    <>
      <Text onPress={press}>{release.busy ? 'Releasing' : 'Release'}</Text>
      <Outcome of={release} />
    </>
  );
}

async function open(options: Partial<Options> = {}) {
  sandbox.answer('GET', PARCEL, 200, {});
  await renderDesk(<Desk {...options} />, sandbox.signInAs('fulfilment-officer'));
  await screen.findByText('Parcel read');
}
const press = () => fireEvent.press(screen.getByText('Release'));
const reads = () => sandbox.sentTo('GET', PARCEL).length;

test('a write is sent once, says how it ended, and refreshes what it changed', async () => {
  await open();
  sandbox.answer('POST', RELEASE, 200, { by: 'Amina' });
  const button = screen.getByText('Release');
  act(() => {
    // Both presses come before anything is drawn again.
    button.props.onPress();
    button.props.onPress();
  });
  await screen.findByText('Released by Amina: late.');
  expect(screen.getByText('Closed after Amina')).toBeOnTheScreen();
  expect(sandbox.sentTo('POST', RELEASE)).toEqual([{ reason: 'late' }]);
  await waitFor(() => expect(reads()).toBe(2));
});

test('its button waits until what it changed has been read again', async () => {
  await open();
  sandbox.answer('POST', RELEASE, 200, { by: 'Amina' });
  const reading = heldAnswer();
  sandbox.answer('GET', PARCEL, 200, reading.answer);
  press();
  await screen.findByText('Released by Amina: late.');
  fireEvent.press(screen.getByText('Releasing'));
  reading.give({});
  await screen.findByText('Release');
  expect(sandbox.sentTo('POST', RELEASE)).toHaveLength(1);
});

test('a write that waits for a second worker is not reported as done', async () => {
  await open();
  sandbox.answer('POST', RELEASE, 200, { pending_second_confirmation: true });
  press();
  await screen.findByText('Requested, not done yet. A different worker must confirm it first.');
  expect(screen.getByText(/^Closed after/)).toBeOnTheScreen();
});

const FALLBACK = 'Could not release the parcel.';
const timeOut = async () => {
  throw new RequestTimeoutError(true);
};
const lostAnswer = async () => {
  throw new NetworkUnavailableError(undefined, true);
};
const gatewayTimeOut = async () => {
  throw new ApiError(504, 'Request failed (504)');
};
const noAnswerWords = async () => {
  throw new ApiError(500, 'Request failed with status 500');
};
const noWords = async () => {
  throw new Error('');
};
test.each<[string, Partial<Options>, string, number]>([
  ['a refusal speaks for itself', {}, 'Picked up already.', 1],
  [
    'the record is read again after a refusal, if so wished',
    { refreshAlways: true },
    'Picked up already.',
    2,
  ],
  ['any other failure has the fallback', { send: noWords }, FALLBACK, 1],
  [
    'after a time-out the fallback keeps its words, and the record is read again',
    { send: timeOut },
    `${FALLBACK} It may have gone through: check the status before you try again.`,
    2,
  ],
  [
    'a fallback that knows of doubt stands alone',
    { send: timeOut, failed: refusalOr('Check it first.') },
    'Check it first.',
    2,
  ],
  [
    'every message is shown',
    { send: timeOut, failed: messageOr('No.') },
    new RequestTimeoutError(true).message,
    2,
  ],
  [
    'a connection that broke after the press leaves the same doubt',
    { send: lostAnswer, failed: undefined },
    'No connection. It may have gone through: check the status before you try again.',
    2,
  ],
  [
    "what may have gone through isn't called refused",
    { send: gatewayTimeOut, failed: refusedOr('It was refused.') },
    'No answer came. It may have gone through: check the status before you try again.',
    2,
  ],
  [
    'whoever is told to check first is not told to try again',
    { send: gatewayTimeOut, failed: messageOr('That did not work. Please try again.') },
    'That did not work. It may have gone through: check the status before you try again.',
    2,
  ],
  [
    'what the service says without a full stop ends before the doubt',
    { send: noAnswerWords, failed: orDoubt('Not placed') },
    'Request failed with status 500. It may have gone through: check the status before you try again.',
    2,
  ],
  ['… or else the fallback', { send: noWords, failed: messageOr('No.') }, 'No.', 1],
  [
    'without words of its own a write still says that it failed',
    { send: noWords, failed: undefined },
    'Something went wrong.',
    1,
  ],
])('%s', async (_rule, options, text, expectedReads) => {
  await open(options);
  sandbox.answer('POST', RELEASE, 409, { error: 'Picked up already.' });
  press();
  expect(await screen.findByRole('alert')).toHaveTextContent(text);
  await waitFor(() => expect(reads()).toBe(expectedReads));
  expect(screen.queryByText(/^Closed after/)).toBeNull();
});

/** A write that ends when the test says so. */
function held() {
  const { answer, give } = heldAnswer<{ by: string }>();
  return { send: () => answer, end: () => act(async () => give({ by: 'Amina' })) };
}

test('a screen that has gone hears nothing, but other screens see the change', async () => {
  const { send, end } = held();
  await open({ send });
  press();
  fireEvent.press(screen.getByText('Leave'));
  await end();
  await waitFor(() => expect(reads()).toBe(2));
  expect(screen.queryByText(/^Closed after/)).toBeNull();
});

test("another account doesn't learn how the last one's write ended", async () => {
  const { send, end } = held();
  await open({ send });
  press();
  setAuthToken('another account');
  await end();
  await screen.findByText('Release');
  expect(screen.queryByText(/^Released/)).toBeNull();
  expect(screen.queryByText(/^Closed after/)).toBeNull();
  expect(reads()).toBe(1);
});

function NewNote({ known = 'told first' }: { known?: KnownBy }) {
  const form = useForm({ note: '' }, { once: true });
  const add = useWrite({
    form,
    send: () => post(RELEASE, { note: form.toSend('note') }, known),
    done: 'Added.',
  });
  return (
    <SendForm of={add} label="Add">
      <TextInput label="Note" {...form.field('note')} />
    </SendForm>
  );
}

test('what may have been added already is not added again unasked', async () => {
  const sent = () => sandbox.sentTo('POST', RELEASE).length;
  const lose = () => sandbox.answerOnce('POST', RELEASE, 504, {});
  await renderDesk(<NewNote />, sandbox.signInAs('fulfilment-officer'));
  sandbox.answer('POST', RELEASE, 200, {});
  await type('Note', 'ring twice');
  lose();
  await pressButton('Add');
  await pressButton('Add');
  await see(/^The last one may have gone through, so nothing was sent/);
  expect(sent()).toBe(1);
  // Who has checked, or writes something else, sends it.
  lose();
  await pressButton('Add');
  expect(sent()).toBe(2);
  await type('Note', 'ring once');
  await pressButton('Add');
  await see('Added.');
  expect(sent()).toBe(3);
});

test('what the service knows again is sent again at once', async () => {
  await renderDesk(<NewNote known="keyed" />, sandbox.signInAs('fulfilment-officer'));
  sandbox.answer('POST', RELEASE, 200, {});
  sandbox.answerOnce('POST', RELEASE, 504, {});
  await type('Note', 'ring twice');
  await pressButton('Add');
  await pressButton('Add');
  await see('Added.');
});
