import { useNavigation } from '@react-navigation/native';
import { act, screen } from '@testing-library/react-native';
import { TextInput } from '@vemora/ui';
import { useState } from 'react';
import { Text, View } from 'react-native';
import { heldAnswer } from '../../../packages/ui/src/testing/heldAnswer';
import type { PersonId } from '../../../sandbox/src/data/people';
import { ApiError, setAuthToken } from '../../core/client';
import { NothingSent } from '../../core/NothingSent';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { gone, press, see, type } from '../../testing/steps';
import { SendForm } from '../form/SendForm';
import { useForm } from '../form/useForm';
import { usePageTitle } from '../place/usePageTitle';
import { useWrite } from '../write/useWrite';
import { NamedRecord, OutcomePlace } from './OutcomePlace';

const sandbox = installSandbox();

let answer: ReturnType<typeof heldAnswer<string>>;
beforeEach(() => {
  answer = heldAnswer<string>();
});
const succeed = () => act(async () => answer.give('saved'));
const refuse = () =>
  act(async () => answer.give(Promise.reject(new ApiError(409, 'Decided already.'))));

function Row({ id }: { id: string }) {
  const form = useForm({ note: '' }, { of: id });
  const save = useWrite({ form, send: () => answer.answer, done: 'Saved.' });
  return (
    <SendForm of={save} label={`Save ${id}`}>
      <TextInput label={`Note ${id}`} {...form.field('note')} />
    </SendForm>
  );
}

/** Two records in a list that has a place for outcomes, and may lose the first. */
function List() {
  const [rows, setRows] = useState(['A-1', 'A-2']);
  const [open, setOpen] = useState(true);
  const { navigate } = useNavigation<{ navigate: (name: string) => void }>();
  return (
    <View>
      <Text role="button" onPress={() => setRows(rows.length > 1 ? ['A-2'] : ['A-1', 'A-2'])}>
        Turn the first
      </Text>
      <Text role="button" onPress={() => setOpen(!open)}>
        Turn the list
      </Text>
      <Text role="button" onPress={() => navigate('Refunds')}>
        Elsewhere
      </Text>
      {open && (
        <OutcomePlace testID="above the list">
          {rows.map((id) => (
            <NamedRecord key={id} name={id}>
              <Row id={id} />
            </NamedRecord>
          ))}
        </OutcomePlace>
      )}
    </View>
  );
}

const open = () => renderDesk(<List />, sandbox.signInAs('risk-officer'), { route: 'RiskDesk' });

test('an outcome stands at its button; when that goes it stands above the list, with the name', async () => {
  await open();
  await press('Save A-1');
  await succeed();
  await see('Saved.');
  expect(screen.queryByTestId('above the list')).toBeNull();
  await press('Turn the first');
  expect(await screen.findByTestId('above the list')).toHaveTextContent('A-1: Saved.');
  await press('Save A-2');
  await gone('A-1: Saved.');
});

test('a refusal after its row had gone is told, and what was typed is back with the row', async () => {
  await open();
  await type('Note A-1', 'ring twice');
  await press('Save A-1');
  await press('Turn the first');
  await refuse();
  await see('A-1: Decided already.');
  await press('Turn the first');
  expect(screen.getByLabelText('Note A-1')).toHaveDisplayValue('ring twice');
  expect(screen.getByLabelText('Note A-2')).toHaveDisplayValue('');
});

/** The service no longer takes the sign-in. */
function SignedOut({ error }: { error: Error }) {
  const form = useForm({ note: '' });
  const save = useWrite({
    send: async () => {
      setAuthToken(null);
      throw error;
    },
    done: 'Saved.',
  });
  return (
    <SendForm of={save} label="Save" onSend={() => save.run()}>
      <TextInput label="Note" {...form.field('note')} />
    </SendForm>
  );
}

test.each([
  ['risk-officer', new ApiError(401, 'Sign in again.'), 'ring twice'],
  ['risk-officer', new NothingSent('Could not check.'), 'ring twice'],
  ['support-officer', new ApiError(401, 'Sign in again.'), ''],
] as const)(
  'what a lost sign-in cut short waits for its person: %s, %s',
  async (next, error, note) => {
    const signIn = (person: PersonId) =>
      renderDesk(<SignedOut error={error} />, sandbox.signInAs(person), { route: 'RiskDesk' });
    await signIn('risk-officer');
    await type('Note', 'ring twice');
    await press('Save');
    screen.unmount();
    await signIn(next);
    expect(screen.getByLabelText('Note')).toHaveDisplayValue(note);
  },
);

test('a refusal after its whole screen was left is told above the open one, and leads back', async () => {
  const { opened } = await open();
  await type('Note A-1', 'ring twice');
  await press('Save A-1');
  await press('Elsewhere');
  await refuse();
  await see('A-1: Decided already.');
  expect(opened().name).toBe('Refunds');
  await press('Open it again');
  await gone('A-1: Decided already.');
  expect(opened().name).toBe('RiskDesk');
  expect(screen.getByLabelText('Note A-1')).toHaveDisplayValue('ring twice');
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
  await see('Order 1: Decided already.');
});

/** The write stays with the desk, while its line goes with the form. */
function Hidden() {
  const [open, setOpen] = useState(true);
  const save = useWrite({
    send: (_: string) => answer.answer,
    done: 'Saved.',
    of: (id) => ({ id, name: `Order ${id}` }),
  });
  return (
    <View>
      <Text role="button" onPress={() => setOpen(!open)}>
        Turn the form
      </Text>
      {open && <SendForm of={save} label="Save" onSend={() => save.run('7', 'ring twice')} />}
    </View>
  );
}

test('a refusal whose line alone had gone is told elsewhere until the line is back', async () => {
  await renderDesk(<Hidden />, sandbox.signInAs('risk-officer'));
  await press('Save');
  await press('Turn the form');
  await refuse();
  await see('Order 7: Decided already. You had typed: “ring twice”');
  await press('Turn the form');
  await gone(/Order 7/);
  expect(screen.getAllByText('Decided already.')).toHaveLength(1);
});

test('a success above the screens goes by itself', async () => {
  await open();
  await press('Save A-1');
  await press('Elsewhere');
  jest.useFakeTimers();
  try {
    await succeed();
    expect(screen.getByText('A-1: Saved.')).toBeOnTheScreen();
    act(() => jest.advanceTimersByTime(11_000));
    expect(screen.queryByText('A-1: Saved.')).toBeNull();
  } finally {
    jest.useRealTimers();
  }
});
