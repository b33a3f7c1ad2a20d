import { useNavigation } from '@react-navigation/native';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { ScreenContainer, TextInput } from '@vemora/ui';
import { useState } from 'react';
import { Text } from 'react-native';
import { drawnAt } from '../../../packages/ui/src/testing/drawnAt';
import { heldAnswer } from '../../../packages/ui/src/testing/heldAnswer';
import { ApiError } from '../../core/client';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, gone, press, see, settle, type } from '../../testing/steps';
import { DecisionDialog } from '../decide/DecisionDialog';
import { useConfirmedWrite } from '../decide/useConfirmedWrite';
import { SendForm } from '../form/SendForm';
import { useForm } from '../form/useForm';
import { RecordList } from '../layout/RecordList';
import { usePageTitle } from '../place/usePageTitle';
import { useWrite } from '../write/useWrite';
import { Outcome } from './Outcome';

const sandbox = installSandbox();

let answer: ReturnType<typeof heldAnswer<string>>;
beforeEach(() => {
  answer = heldAnswer<string>();
});
afterEach(() => jest.useRealTimers());
const succeed = () => act(async () => answer.give('saved'));
const refuse = () =>
  act(async () => answer.give(Promise.reject(new ApiError(409, 'Decided already.'))));

interface ListProps {
  /** What the screen does with an answer. */
  onDone?: 'read again' | 'leave';
}

/** Records in a list that share a write, and may leave it with the answer. */
function List({ onDone }: ListProps) {
  const [rows, setRows] = useState(['A-1', 'A-2', 'A-3']);
  const { navigate } = useNavigation<{ navigate: (name: string) => void }>();
  const save = useWrite({
    of: (id: string) => ({ id, name: `Order ${id}` }),
    send: (id: string) =>
      answer.answer.then((text) => {
        if (onDone === 'read again') setRows((now) => now.filter((one) => one !== id));
        return text;
      }),
    done: 'Saved.',
  });
  return (
    <>
      <Text role="button" onPress={() => navigate('Refunds')}>
        Elsewhere
      </Text>
      <RecordList of={rows} rowKey={(id: string) => id}>
        {(id: string) => (
          <>
            <Text role="button" onPress={() => save.run(id)}>{`Save ${id}`}</Text>
            <Text testID={id}>
              <Outcome of={save} about={id} />
            </Text>
          </>
        )}
      </RecordList>
    </>
  );
}

const open = (props: ListProps = {}) =>
  renderDesk(<List {...props} />, sandbox.signInAs('risk-officer'), { route: 'RiskDesk' });
const elsewhere = () => screen.queryByTestId('floating-messages');

test('rows that share a write tell only of their own, until the next answer', async () => {
  await open();
  await press('Save A-1');
  await succeed();
  expect(screen.getByTestId('A-1')).toHaveTextContent('Saved.');
  answer = heldAnswer();
  await press('Save A-2');
  // Nothing moves under the finger.
  expect(screen.getByTestId('A-1')).toHaveTextContent('Saved.');
  await refuse();
  expect(screen.getByTestId('A-2')).toHaveTextContent('Decided already.');
  expect(screen.getAllByText(/Saved|Decided/)).toHaveLength(1);
  expect(elsewhere()).toBeNull();
  // It goes as soon as the same begins again.
  answer = heldAnswer();
  await press('Save A-2');
  await gone('Decided already.');
});

test('a refusal that makes room before anybody could read it is told elsewhere', async () => {
  await open();
  await press('Save A-1');
  await refuse();
  answer = heldAnswer();
  await settle(() => {
    fireEvent.press(button('Save A-2'));
  });
  await succeed();
  expect(screen.getByTestId('A-2')).toHaveTextContent('Saved.');
  expect(elsewhere()).toHaveTextContent(/^Order A-1 Decided already\.$/);
});

test('what leaves with the answer is told elsewhere, with its name, and once', async () => {
  await open({ onDone: 'read again' });
  await press('Save A-1');
  jest.useFakeTimers();
  await succeed();
  expect(screen.queryByText('Save A-1')).toBeNull();
  expect(elsewhere()).toHaveTextContent(/^Order A-1 Saved\.$/);
  act(() => jest.advanceTimersByTime(6_000));
  expect(screen.queryByText('Saved.')).toBeNull();
});

test('a refusal after its screen was left stays until it is touched, and what comes later stands below', async () => {
  await open();
  await press('Save A-1');
  await press('Elsewhere');
  jest.useFakeTimers();
  await refuse();
  act(() => jest.advanceTimersByTime(60_000));
  expect(elsewhere()).toHaveTextContent(/^Order A-1 Decided already\.$/);
  fireEvent.press(screen.getByText('Decided already.'));
  expect(elsewhere()).toBeNull();
});

/** An editor that closes: by itself with the answer, or by its worker later. */
function Editor({ closes }: { closes?: boolean }) {
  const [isOpen, setOpen] = useState(true);
  return (
    <>
      {isOpen && <Fields onDone={() => closes && setOpen(false)} />}
      <Text role="button" onPress={() => setOpen(false)}>
        Close
      </Text>
      <Text role="button" onPress={() => setOpen(true)}>
        Open
      </Text>
    </>
  );
}

function Fields({ onDone }: { onDone: () => void }) {
  usePageTitle({ record: 'Order 1' });
  const save = useWrite({ send: () => answer.answer, done: 'Saved.' });
  return <SendForm of={save} label="Save" onSend={() => save.run().then(onDone)} />;
}

test('an editor that closes with the answer has it told elsewhere', async () => {
  await renderDesk(<Editor closes />, sandbox.signInAs('risk-officer'), { route: 'OrderDesk' });
  await press('Save');
  await succeed();
  expect(elsewhere()).toHaveTextContent(/^Order 1 Saved\.$/);
});

test('what was told and closed is not told again', async () => {
  await renderDesk(<Editor />, sandbox.signInAs('risk-officer'), { route: 'OrderDesk' });
  await press('Save');
  await refuse();
  await see('Decided already.');
  await press('Close');
  await press('Open');
  expect(screen.queryByText('Decided already.')).toBeNull();
});

test('a place that is scrolled away has it told elsewhere too, until the same begins again', async () => {
  drawnAt(-80, 2000);
  await open();
  await press('Save A-1');
  await refuse();
  expect(elsewhere()).toHaveTextContent(/^Order A-1 Decided already\.$/);
  expect(screen.getByTestId('A-1')).toHaveTextContent('Decided already.');
  answer = heldAnswer();
  await press('Save A-1');
  await gone('Decided already.');
});

test('a refusal that is scrolled away before anybody could read it is told elsewhere too', async () => {
  drawnAt(300, 2000);
  const page = (
    <ScreenContainer>
      <List />
    </ScreenContainer>
  );
  await renderDesk(page, sandbox.signInAs('risk-officer'));
  await press('Save A-1');
  jest.useFakeTimers();
  await refuse();
  expect(elsewhere()).toBeNull();
  drawnAt(-80, 2000);
  act(() => jest.advanceTimersByTime(1_000));
  expect(elsewhere()).toHaveTextContent(/^Order A-1 Decided already\.$/);
});

interface CardProps {
  id: string;
  /** What came of a press stands here. */
  told?: boolean;
}

/** A record's own card, with a note beside its decision. */
function Card({ id, told }: CardProps) {
  const decide = useConfirmedWrite({
    of: { id, name: `Order ${id}` },
    send: () => answer.answer,
    done: 'Decided.',
    closes: 'succeeded',
  });
  const note = useWrite({ of: id, send: async () => 'noted', done: 'Noted.' });
  return (
    <>
      <Text role="button" onPress={() => decide.open()}>{`Decide ${id}`}</Text>
      <Text role="button" onPress={() => note.run()}>{`Note ${id}`}</Text>
      {told && <Outcome of={[decide, note]} />}
      <DecisionDialog of={decide} words={{ title: 'Sure?' }} />
    </>
  );
}

test('what came of two cards at once is told of both, and goes when its own button is pressed again', async () => {
  await renderDesk(
    <>
      <Card id="A-1" />
      <Card id="A-2" />
    </>,
    sandbox.signInAs('risk-officer'),
  );
  const decide = async (id: string) => {
    await press(`Decide ${id}`);
    await press('Confirm');
  };
  await decide('A-1');
  await succeed();
  answer = heldAnswer();
  await decide('A-2');
  await succeed();
  expect(elsewhere()).toHaveTextContent(/^Order A-1 Decided\.Order A-2 Decided\.$/);
  answer = heldAnswer();
  await decide('A-1');
  expect(elsewhere()).toHaveTextContent(/^Order A-2 Decided\.$/);
});

/** A record that is left and opened again. */
function Leaving() {
  const [isOpen, setOpen] = useState(true);
  return (
    <>
      {isOpen && <Card id="A-1" />}
      <Text role="button" onPress={() => setOpen(!isOpen)}>
        Turn
      </Text>
    </>
  );
}

test('what was refused after its record was left goes once that is decided anew', async () => {
  await renderDesk(<Leaving />, sandbox.signInAs('risk-officer'));
  await press('Decide A-1');
  await press('Confirm');
  await press('Turn');
  await refuse();
  expect(elsewhere()).toHaveTextContent(/^Order A-1 Decided already\.$/);
  await press('Turn');
  answer = heldAnswer();
  await press('Decide A-1');
  await press('Confirm');
  await succeed();
  expect(elsewhere()).toHaveTextContent(/^Order A-1 Decided\.$/);
});

test('"Cancel" after a refusal brings back nothing older in its place', async () => {
  await renderDesk(<Card id="A-1" told />, sandbox.signInAs('risk-officer'));
  await press('Note A-1');
  await see('Noted.');
  await press('Decide A-1');
  await press('Confirm');
  await refuse();
  await see('Decided already.');
  await press('Cancel');
  expect(screen.queryByText(/Noted|Decided/)).toBeNull();
});

/** A figure that is asked for once more before it goes out. */
function Limit() {
  const form = useForm({ percent: '95' });
  const save = useConfirmedWrite({
    form,
    send: () => answer.answer,
    done: 'Saved.',
    closes: 'succeeded',
  });
  return (
    <>
      <SendForm of={save} label="Save" onSend={save.open}>
        <TextInput label="Percent" {...form.field('percent')} />
      </SendForm>
      <DecisionDialog of={save} words={{ title: 'Sure?' }} />
    </>
  );
}

test('a refusal stays by its form while that is corrected, a success only until then', async () => {
  await renderDesk(<Limit />, sandbox.signInAs('risk-officer'));
  await press('Save');
  await press('Confirm');
  await refuse();
  await press('Cancel');
  await type('Percent', '80');
  await see('Decided already.');
  answer = heldAnswer();
  await press('Save');
  await press('Confirm');
  await succeed();
  await see('Saved.');
  await type('Percent', '70');
  expect(screen.queryByText(/Saved|Decided/)).toBeNull();
});

/** A form that turns to another record, as commission rates do. */
function Turning() {
  const [id, setId] = useState('A-1');
  const form = useForm({ text: '' }, { of: { id, name: `Order ${id}` } });
  const write = useWrite({ send: () => answer.answer, done: 'Saved.' });
  const save = write.with({ form });
  return (
    <>
      <Text role="button" onPress={() => setId('A-2')}>
        Next
      </Text>
      <SendForm of={save} label="Save" onSend={() => save.run()} />
    </>
  );
}

test('what one record was refused is not said beside the next', async () => {
  await renderDesk(<Turning />, sandbox.signInAs('risk-officer'));
  await press('Save');
  await press('Next');
  await refuse();
  expect(elsewhere()).toHaveTextContent(/^Order A-1 Decided already\.$/);
  expect(screen.getAllByText('Decided already.')).toHaveLength(1);
});
