import { queryOptions, useQuery } from '@tanstack/react-query';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { TextInput } from '@vemora/ui';
import { useState } from 'react';
import { Text } from 'react-native';
import { get, post } from '../../api/request';
import { ApiError } from '../../core/client';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { press, see, type } from '../../testing/steps';
import { SendForm } from '../form/SendForm';
import { useForm } from '../form/useForm';
import { PartOfScreen } from '../layout/inSight';
import { Outcome } from '../outcome/Outcome';
import { asSeen } from '../write/asSeen';
import { useWrite } from '../write/useWrite';
import { DecisionDialog } from './DecisionDialog';
import type { ConfirmedWriteOptions } from './useConfirmedWrite';
import { useDecision } from './useDecision';
import { useReason } from './useReason';

const sandbox = installSandbox();
const CASE = '/operations/cases/c-1';
const DECIDE = '/operations/cases/c-1/decide';
const OFFERS = '/operations/cases/c-1/offers';

interface Case {
  version: number;
  amount: string;
  viewers: number;
}
type Action = 'approve' | 'reject';
type Closes = ConfirmedWriteOptions<unknown, unknown>['closes'];

const theCase = queryOptions({ queryKey: ['dispute-case'], queryFn: () => get<Case>(CASE) });

interface DeskProps {
  closes?: Closes;
  /** What the case is after a decision, from that moment on. */
  becomes?: Partial<Case>;
}

function Desk({ closes, becomes }: DeskProps) {
  const read = useQuery(theCase);
  const reason = useReason(5);
  const decision = useDecision({
    read: theCase,
    see: ({ version, amount }, _action: Action) => ({ version, amount }),
    send: async ({ choice, seen }) => {
      const body = { action: choice, reason: reason.trimmed, expectedVersion: seen.version };
      await post(DECIDE, body);
      if (becomes) answerWith(becomes);
    },
    done: (_answer, { choice }) => `Done: ${choice}.`,
    failed: 'Could not decide.',
    closes,
  });
  return (
    <>
      <Text>{read.data ? `Version ${read.data.version}` : 'No case'}</Text>
      <Text onPress={() => decision.open('approve')}>Approve</Text>
      <Text onPress={() => read.refetch()}>Refresh</Text>
      <Outcome of={decision} />
      <DecisionDialog
        of={decision}
        words={(action) => ({ title: `Really ${action}?`, body: 'It is final.' })}
        reason={reason}
        onDone={reason.clear}
      />
    </>
  );
}

const CHANGED = 'This changed meanwhile. Cancel and open it again.';
const UNREADABLE = 'Could not check whether this has changed. Cancel and try again.';
const REASON = 'Reason (at least 5 characters)';
const SEEN: Case = { version: 3, amount: '5000', viewers: 1 };
const answerWith = (changes: Partial<Case>) =>
  sandbox.answer('GET', CASE, 200, { ...SEEN, ...changes });
const confirm = () => screen.getByRole('button', { name: 'Confirm' });
const sent = () => sandbox.sentTo('POST', DECIDE);
const openDialog = (reason = ' because ') => {
  fireEvent.press(screen.getByText('Approve'));
  fireEvent.changeText(screen.getByLabelText(REASON), reason);
};

async function open(closes?: Closes) {
  answerWith({});
  sandbox.answer('POST', DECIDE, 200, {});
  await renderDesk(<Desk closes={closes} />, sandbox.signInAs('risk-officer'));
  await screen.findByText('Version 3');
}

test('the version that was seen is sent, whatever else of the record has moved', async () => {
  await open();
  openDialog();
  expect(screen.getByText('Really approve?')).toBeOnTheScreen();
  answerWith({ viewers: 2 });
  const { onClick } = confirm().props;
  act(() => {
    // Both presses come before anything is drawn again.
    onClick();
    onClick();
  });
  expect(screen.getByText('Really approve?')).toBeOnTheScreen();
  await screen.findByText('Done: approve.');
  expect(sent()).toEqual([{ action: 'approve', reason: 'because', expectedVersion: 3 }]);
  expect(screen.queryByText('Really approve?')).toBeNull();
});

test.each(['before the dialog opened', 'while it was open'])(
  'a change that the screen has not read, made %s, lets nothing out and is told',
  async (when) => {
    await open();
    const change = () => answerWith({ version: 4, amount: '60000' });
    if (when.startsWith('before')) change();
    openDialog('because');
    if (when.startsWith('while')) {
      await waitFor(() => expect(sandbox.sentTo('GET', CASE)).toHaveLength(2));
      change();
      fireEvent.press(confirm());
    }
    await screen.findByText(CHANGED);
    expect(screen.getByText('Changed: Amount is now 60,000.')).toBeOnTheScreen();
    expect(confirm()).toBeDisabled();
    expect(sent()).toEqual([]);
    fireEvent.press(screen.getByRole('button', { name: 'Cancel' }));
    fireEvent.press(screen.getByText('Approve'));
    expect(screen.getByLabelText(REASON)).toHaveDisplayValue('because');
    await press('Confirm');
    await waitFor(() => expect(sent()).toMatchObject([{ expectedVersion: 4 }]));
  },
);

test('nothing is decided after a failed read, nor without enough of a reason', async () => {
  await open();
  openDialog('four  ');
  expect(confirm()).toBeDisabled();
  openDialog();
  expect(confirm()).toBeEnabled();
  sandbox.answer('GET', CASE, 500, { error: 'No.' });
  fireEvent.press(screen.getByText('Refresh'));
  await screen.findByText(UNREADABLE);
  expect(confirm()).toBeDisabled();
});

test.each<[how: string, closes: Closes, stays: boolean]>([
  ['pressed', 'pressed', false],
  ['answered', 'answered', false],
  ['succeeded', 'succeeded', true],
  ['anything but a refusal comes', (failure) => !(failure instanceof ApiError), true],
  ['a refusal comes', (failure) => failure instanceof ApiError, false],
])(
  'a failure keeps what was typed, in a dialog that closes when %s',
  async (_how, closes, stays) => {
    await open(closes);
    sandbox.answer('POST', DECIDE, 409, { error: 'Too late.' });
    openDialog('because');
    fireEvent.press(confirm());
    await screen.findByText('Too late.');
    expect(Boolean(screen.queryByText('Really approve?'))).toBe(stays);

    if (!stays) fireEvent.press(screen.getByText('Approve'));
    expect(screen.getByLabelText(REASON)).toHaveDisplayValue('because');
    sandbox.answer('POST', DECIDE, 200, {});
    fireEvent.press(confirm());
    await screen.findByText('Done: approve.');
    fireEvent.press(screen.getByText('Approve'));
    expect(screen.getByLabelText(REASON)).toHaveDisplayValue('');
  },
);

/** A row of a list, whose record is read when its dialog opens. */
function Row() {
  const decision = useDecision({
    read: theCase,
    shownBefore: SEEN,
    see: ({ version }) => ({ version }),
    send: ({ seen }) => post(DECIDE, { expectedVersion: seen.version }),
    done: 'Decided.',
    failed: 'Could not decide.',
  });
  useQuery({ ...theCase, enabled: Boolean(decision.opened) });
  return (
    <>
      <Text onPress={() => decision.open()}>Decide</Text>
      <DecisionDialog of={decision} words={{ title: 'Really?' }} />
    </>
  );
}

test.each([
  [3, true],
  [4, false],
])('a row of version 3 whose record turns out as version %d', async (version, same) => {
  answerWith({ version });
  sandbox.answer('POST', DECIDE, 200, {});
  await renderDesk(<Row />, sandbox.signInAs('risk-officer'));
  fireEvent.press(screen.getByText('Decide'));
  expect(screen.queryByText(UNREADABLE)).toBeNull();
  if (same) {
    // A press that comes before the reading waits for it.
    fireEvent.press(confirm());
    await waitFor(() => expect(sent()).toEqual([{ expectedVersion: 3 }]));
  } else {
    await screen.findByText(CHANGED);
    expect(confirm()).toBeDisabled();
  }
});

/** Shows its decision only while the record waits for one. */
function Waiting() {
  const { data } = useQuery(theCase);
  return data?.version === 3 ? <Desk closes="succeeded" /> : <Text>Nothing waits.</Text>;
}

test.each([
  ['a colleague decided', /^Somebody else was faster/],
  ['the own decision lost its answer', /^Could not decide. It may have gone through/],
])('a dialog that goes since %s says so', async (why, told) => {
  answerWith({});
  await renderDesk(<Waiting />, sandbox.signInAs('risk-officer'));
  await screen.findByText('Version 3');
  openDialog('because');
  if (why.startsWith('the own')) {
    sandbox.answer('POST', DECIDE, 504, {});
    fireEvent.press(confirm());
    await waitFor(() => expect(sent()).toHaveLength(1));
  }
  answerWith({ version: 4 });
  fireEvent.press(screen.getByText('Refresh'));
  await screen.findByText('Nothing waits.');
  expect(await screen.findByText(told)).toBeOnTheScreen();
});

/** Something new for the case, whose amount it counts on, beside the decision on the case itself. */
function Offer() {
  const form = useForm({ offer: '' }, { once: true });
  const make = useWrite({
    form,
    restsOn: asSeen(theCase, ({ amount }) => amount),
    send: () => post(OFFERS, { offer: form.toSend('offer') }),
    done: 'Offered.',
  });
  return (
    <SendForm of={make} label="Offer">
      <TextInput label="Offer" {...form.field('offer')} />
    </SendForm>
  );
}

test("a worker's own decision is no colleague's change to what is typed beside it", async () => {
  answerWith({});
  sandbox.answer('POST', DECIDE, 200, {});
  sandbox.answer('POST', OFFERS, 200, {});
  await renderDesk(
    <>
      <Desk becomes={{ version: 4, amount: '4000' }} />
      <Offer />
    </>,
    sandbox.signInAs('risk-officer'),
  );
  await screen.findByText('Version 3');
  await type('Offer', '100');
  openDialog();
  await waitFor(() => expect(confirm()).toBeEnabled());
  await act(async () => {
    fireEvent.press(confirm());
  });
  await see('Done: approve.');
  fireEvent.press(screen.getByText('Refresh'));
  await see('Version 4');
  await press('Offer');
  await see('Offered.');
});

function Covered() {
  const [shown, setShown] = useState(true);
  return (
    <>
      <Text role="button" onPress={() => setShown(!shown)}>
        Turn the screen
      </Text>
      <PartOfScreen shown={shown}>
        <Desk />
      </PartOfScreen>
    </>
  );
}

test('a reason that arrived while another screen was in front is not asked for once more', async () => {
  answerWith({});
  sandbox.answer('POST', DECIDE, 200, {});
  await renderDesk(<Covered />, sandbox.signInAs('risk-officer'));
  await screen.findByText('Version 3');
  openDialog();
  fireEvent.press(confirm());
  fireEvent.press(screen.getByText('Turn the screen'));
  await waitFor(() => expect(screen.queryByText('Really approve?')).toBeNull());
  fireEvent.press(screen.getByText('Turn the screen'));
  fireEvent.press(screen.getByText('Approve'));
  expect(screen.getByLabelText(REASON)).toHaveDisplayValue('');
});
