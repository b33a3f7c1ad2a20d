import { useNavigation } from '@react-navigation/native';
import { act, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Text } from 'react-native';
import { drawnAt } from '../../../packages/ui/src/testing/drawnAt';
import { heldAnswer } from '../../../packages/ui/src/testing/heldAnswer';
import { ApiError } from '../../core/client';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { gone, press, see } from '../../testing/steps';
import { SendForm } from '../form/SendForm';
import { RecordList } from '../layout/RecordList';
import { usePageTitle } from '../place/usePageTitle';
import { useWrite } from '../write/useWrite';

const sandbox = installSandbox();

let answer: ReturnType<typeof heldAnswer<string>>;
beforeEach(() => {
  answer = heldAnswer<string>();
});
afterEach(() => jest.useRealTimers());
const succeed = () => act(async () => answer.give('saved'));
const refuse = () =>
  act(async () => answer.give(Promise.reject(new ApiError(409, 'Decided already.'))));

function Row({ id }: { id: string }) {
  const save = useWrite({ send: () => answer.answer, done: 'Saved.' });
  return <SendForm of={save} label={`Save ${id}`} />;
}

/** Records in a list, which may lose the first. */
function List() {
  const [rows, setRows] = useState(['A-1', 'A-2']);
  const { navigate } = useNavigation<{ navigate: (name: string) => void }>();
  return (
    <>
      <Text role="button" onPress={() => setRows(['A-2'])}>
        Read again
      </Text>
      <Text role="button" onPress={() => navigate('Refunds')}>
        Elsewhere
      </Text>
      <RecordList of={rows} rowKey={(id: string) => id} nameOf={(id: string) => id}>
        {(id: string) => <Row id={id} />}
      </RecordList>
    </>
  );
}

const open = () => renderDesk(<List />, sandbox.signInAs('risk-officer'), { route: 'RiskDesk' });
const line = () => screen.queryByTestId('outcome-line');

test('an outcome stands at its button, and goes on in the line with its name when that has gone', async () => {
  await open();
  await press('Save A-1');
  await succeed();
  await see('Saved.');
  expect(line()).toBeNull();
  await press('Read again');
  expect(screen.getAllByText(/Saved/)).toHaveLength(1);
  expect(line()).toHaveTextContent(/^A-1Saved\./);
  // The next write begins.
  await press('Save A-2');
  expect(line()).toBeNull();
});

/** The write stays, while its button's card goes. */
function Closing() {
  const [open, setOpen] = useState(true);
  const save = useWrite({ send: () => answer.answer, done: 'Saved.' });
  return (
    <>
      <Text role="button" onPress={() => setOpen(false)}>
        Close the card
      </Text>
      {open && <SendForm of={save} label="Save" />}
    </>
  );
}

test('the line goes on where only the button has gone', async () => {
  await renderDesk(<Closing />, sandbox.signInAs('risk-officer'));
  await press('Save');
  await succeed();
  await press('Close the card');
  expect(line()).toHaveTextContent('Saved.');
});

test.each<[where: string, top: number, width: number]>([
  ['is scrolled away', -80, 2000],
  ['lies below the edge', 5000, 2000],
  ['has no room', 100, 90],
])('the line says it where the place at the button %s', async (_, top, width) => {
  drawnAt(top, width);
  await open();
  await press('Save A-1');
  await refuse();
  await see('Decided already.');
  expect(line()).toHaveTextContent(/^A-1Decided already\./);
  await press('Close this message');
  await gone('Decided already.');
});

test('a refusal after its screen was left stays in the line, and a success goes by itself', async () => {
  await open();
  await press('Save A-1');
  await press('Elsewhere');
  jest.useFakeTimers();
  await refuse();
  act(() => jest.advanceTimersByTime(60_000));
  expect(line()).toHaveTextContent(/^A-1Decided already\./);
  jest.useRealTimers();
});

test('a success goes by itself, at its button too', async () => {
  await open();
  await press('Save A-1');
  jest.useFakeTimers();
  await succeed();
  expect(screen.getByText('Saved.')).toBeOnTheScreen();
  act(() => jest.advanceTimersByTime(11_000));
  expect(screen.queryByText('Saved.')).toBeNull();
});

function Order({ id }: { id: string }) {
  usePageTitle({ record: `Order ${id}` });
  return <Row key={id} id={id} />;
}

function Desk() {
  const [id, setId] = useState('1');
  return (
    <>
      <Text role="button" onPress={() => setId('2')}>
        Next order
      </Text>
      <Order id={id} />
    </>
  );
}

test('the record that was open on the screen is named once another one is', async () => {
  await renderDesk(<Desk />, sandbox.signInAs('risk-officer'), { route: 'OrderDesk' });
  await press('Save 1');
  await press('Next order');
  await refuse();
  await see('Order 1');
  await see('Decided already.');
});
