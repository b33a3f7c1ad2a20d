import { queryOptions, useQuery } from '@tanstack/react-query';
import { screen, waitFor } from '@testing-library/react-native';
import { TextInput } from '@vemora/ui';
import { Text } from 'react-native';
import { get, post, put, type StillSo } from '../../api/request';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, press, see, settle, type } from '../../testing/steps';
import { needed, whole } from '../form/kinds';
import { SendForm } from '../form/SendForm';
import { useForm } from '../form/useForm';
import { asSeen } from './asSeen';
import { useWrite } from './useWrite';

const sandbox = installSandbox();
afterEach(() => jest.restoreAllMocks());
const RULE = '/operations/rules/r-1';
const END = '/operations/rules/r-1/end';

interface Rule {
  days: number;
  fee: number;
  read_at: string;
}
const rule = queryOptions({ queryKey: ['risk-desk'], queryFn: () => get<Rule>(RULE) });

const FEES = '/operations/fees';
const fees = queryOptions({
  queryKey: ['delivery-rates'],
  queryFn: () => get<Record<string, number>>(FEES),
});

function Rules() {
  const { data } = useQuery(rule);
  const form = useForm(
    { days: String(data?.days ?? ''), fee: String(data?.fee ?? ''), reason: '' },
    {
      of: 'r-1',
      kinds: { days: needed(whole), fee: needed(whole), reason: needed() },
      once: ['reason'],
    },
  );
  const save = useWrite({
    form,
    restsOn: asSeen(rule, ({ days, fee }) => ({ days, fee })),
    send: (_, { still }) =>
      put(
        RULE,
        { days: form.toSend('days'), fee: form.toSend('fee'), reason: form.toSend('reason') },
        still,
      ),
    done: 'Saved.',
    refresh: ['risk-desk'],
  });
  const end = useWrite<unknown, string, StillSo>({
    restsOn: (reason) => (reason ? asSeen(rule, ({ fee }) => ({ fee })) : null),
    send: () => post(END, {}),
    done: 'Ended.',
  });
  return (
    <>
      <SendForm of={save} label="Save">
        <TextInput label="Days" {...form.field('days')} />
        <TextInput label="Fee" {...form.field('fee')} />
        <TextInput label="Reason" {...form.field('reason')} />
      </SendForm>
      <SendForm of={end} label="End" onSend={() => end.run('old')} />
    </>
  );
}

const answerWith = (changes: Partial<Rule>) =>
  sandbox.answer('GET', RULE, 200, { days: 7, fee: 100, read_at: 'now', ...changes });

async function open() {
  answerWith({});
  sandbox.answer('PUT', RULE, 200, {});
  const desk = await renderDesk(<Rules />, sandbox.signInAs('risk-officer'));
  await waitFor(() => expect(screen.getByLabelText('Fee')).toHaveDisplayValue('100'));
  return desk;
}

test('what a save rests on is read once before it and once after', async () => {
  await open();
  await type('Days', '9');
  await type('Reason', 'holidays');
  const before = sandbox.sentTo('GET', RULE).length;
  const letThrough = sandbox.holdAnswer();
  await press('Save');
  expect(screen.getByLabelText('Days').props.editable).toBe(false);
  await letThrough();
  await see('Saved.');
  await waitFor(() => expect(button('Save')).toBeDisabled());
  expect(sandbox.sentTo('GET', RULE)).toHaveLength(before + 2);
});

test('without a connection its worker is told so', async () => {
  await open();
  await type('Days', '9');
  await type('Reason', 'holidays');
  globalThis.fetch = () => Promise.reject(new TypeError('Network request failed'));
  await press('Save');
  await see("No connection — cannot do this. Try again when you're back online.");
});

test('stored values go out only where they are still as they were seen', async () => {
  await open();
  await type('Days', '9');
  await type('Reason', 'holidays');
  answerWith({ fee: 250, read_at: 'later' });
  await press('Save');
  await see(
    'This has changed meanwhile, so nothing was sent. Changed: Fee is now 250. Check it and send again.',
  );
  expect(sandbox.sentTo('PUT', RULE)).toEqual([]);
  expect(screen.getByLabelText('Days')).toHaveDisplayValue('9');
  await press('Save');
  await see('Saved.');
  expect(sandbox.sentTo('PUT', RULE)).toEqual([{ days: 9, fee: 250, reason: 'holidays' }]);
});

test('a write that chooses what it rests on is held by it too', async () => {
  await open();
  answerWith({ fee: 250 });
  await press('End');
  await see(/^This has changed meanwhile.* Fee is now 250/);
  expect(sandbox.sentTo('POST', END)).toEqual([]);
  // What the worker's own write changes is no colleague's change.
  sandbox.answer('POST', END, 200, {});
  answerWith({ fee: 300 });
  sandbox.answerOnce('GET', RULE, 200, { days: 7, fee: 250, read_at: 'now' });
  await press('End');
  await see('Ended.');
  await waitFor(() => expect(screen.getByLabelText('Fee')).toHaveDisplayValue('300'));
  await press('End');
  await waitFor(() => expect(sandbox.sentTo('POST', END)).toHaveLength(2));
});

test('what was sent goes out again only after a change, and without its old reason', async () => {
  await open();
  await type('Days', '9');
  expect(button('Save')).toBeDisabled();
  await type('Reason', 'holidays');
  await press('Save');
  await see('Saved.');
  expect(screen.getByLabelText('Reason')).toHaveDisplayValue('');
  expect(button('Save')).toBeDisabled();
  expect(sandbox.sentTo('PUT', RULE)).toHaveLength(1);
  await type('Days', '10');
  await type('Reason', 'holidays again');
  expect(button('Save')).toBeEnabled();
});

test('who types on before their own last change is read again is not told of another one', async () => {
  await open();
  await type('Days', '9');
  await type('Reason', 'holidays');
  answerWith({ days: 9 });
  sandbox.answerOnce('GET', RULE, 200, { days: 7, fee: 100, read_at: 'now' });
  sandbox.switches.set({ slowMs: 200 }, RULE);
  await press('Save');
  await see('Saved.');
  await type('Days', '10');
  await type('Reason', 'more holidays');
  await waitFor(() => expect(button('Save')).toBeEnabled());
  await press('Save');
  await waitFor(() => expect(sandbox.sentTo('PUT', RULE)).toHaveLength(2));
});

test('who types on before their own last change is read again is told of a later one', async () => {
  const { queries } = await open();
  await type('Days', '9');
  await type('Reason', 'holidays');
  answerWith({ days: 9 });
  sandbox.answerOnce('GET', RULE, 200, { days: 7, fee: 100, read_at: 'now' });
  sandbox.switches.set({ slowMs: 200 }, RULE);
  await press('Save');
  await see('Saved.');
  await type('Days', '10');
  await type('Reason', 'more holidays');
  await waitFor(() => expect(button('Save')).toBeEnabled());
  answerWith({ days: 9, fee: 250 });
  await settle(() => queries.refetchQueries({ queryKey: ['risk-desk'] }));
  await waitFor(() => expect(screen.getByLabelText('Fee')).toHaveDisplayValue('250'));
  await press('Save');
  await see(/^This has changed meanwhile.* Fee is now 250/);
  expect(sandbox.sentTo('PUT', RULE)).toHaveLength(1);
});

/** One city's fee at a time, of all that are stored, and a note for whichever order is closed. */
function Fees() {
  const { data, refetch } = useQuery(fees);
  const form = useForm({ city: 'kampala', fee: '' }, { kinds: { fee: needed(whole) } });
  const note = useForm({ note: '' }, { once: true });
  const save = useWrite<unknown, void, StillSo>({
    form,
    restsOn: asSeen(fees, (now) => now[form.values.city]),
    send: (_, { still }) => put(FEES, { [form.values.city]: form.toSend('fee') }, still),
    done: 'Saved.',
  });
  const close = useWrite({
    form: note,
    of: (id: string) => ({ id, name: `Order ${id}` }),
    restsOn: asSeen(fees, ({ kampala }) => kampala),
    send: (id: string) => post(`${FEES}/${id}`, { note: note.toSend('note') }),
    done: 'Closed.',
  });
  return (
    <>
      <Text role="button" onPress={() => refetch()}>{`Jinja ${data?.jinja}`}</Text>
      <SendForm of={save} label="Save">
        <TextInput label="City" {...form.field('city')} />
        <TextInput label="Fee" {...form.field('fee')} />
      </SendForm>
      <TextInput label="Note" {...note.field('note')} />
      <SendForm of={close} label="Close 1" onSend={() => close.run('1')} />
      <Text role="button" onPress={() => close.run('2')}>
        Close 2
      </Text>
    </>
  );
}

async function openFees() {
  sandbox.answer('GET', FEES, 200, { jinja: 2000 });
  sandbox.answer('PUT', FEES, 200, {});
  await renderDesk(<Fees />, sandbox.signInAs('risk-officer'));
  await see('Jinja 2000');
}

test('what is chosen in the form rests on the reading from before the first change', async () => {
  await openFees();
  await type('City', 'jinja');
  await type('Fee', '2500');
  sandbox.answer('GET', FEES, 200, { jinja: 9000 });
  // The screen reads the colleague's change before the press.
  await press('Jinja 2000');
  await see('Jinja 9000');
  await press('Save');
  await see(/^This has changed meanwhile/);
  expect(sandbox.sentTo('PUT', FEES)).toEqual([]);
  await press('Save');
  await see('Saved.');
  expect(sandbox.sentTo('PUT', FEES)).toEqual([{ jinja: 2500 }]);
});

test('text that a success has left in the form rests on what stood there right after it', async () => {
  await openFees();
  await type('City', 'jinja');
  await type('Fee', '2500');
  await press('Save');
  await see('Saved.');
  sandbox.answer('GET', FEES, 200, { jinja: 9000 });
  await press('Jinja 2000');
  await see('Jinja 9000');
  await type('Fee', '2600');
  await press('Save');
  await see(/^This has changed meanwhile/);
  expect(sandbox.sentTo('PUT', FEES)).toHaveLength(1);
});

test.each(['after a while', 'within one millisecond'])(
  "a worker's own step is no colleague's change to what is typed beside it, %s",
  async (when) => {
    if (when.startsWith('within')) jest.spyOn(Date, 'now').mockReturnValue(Date.now());
    await openFees();
    await type('City', 'jinja');
    await type('Fee', '2500');
    await type('Note', 'paid in cash');
    sandbox.answer('POST', `${FEES}/1`, 200, {});
    sandbox.answer('GET', FEES, 200, { jinja: 2100 });
    sandbox.answerOnce('GET', FEES, 200, { jinja: 2000 });
    await press('Close 1');
    await see('Jinja 2100');
    await press('Save');
    await see('Saved.');
    expect(sandbox.sentTo('PUT', FEES)).toEqual([{ jinja: 2500 }]);
  },
);

test('what a lost answer may have changed is told before it goes out again', async () => {
  await openFees();
  await type('City', 'jinja');
  await type('Fee', '2500');
  sandbox.answer('PUT', FEES, 504, {});
  await press('Save');
  await see(/may have gone through/);
  sandbox.answer('GET', FEES, 200, { jinja: 2500 });
  await press('Save');
  await see(/^This has changed meanwhile/);
  expect(sandbox.sentTo('PUT', FEES)).toHaveLength(1);
  sandbox.answer('GET', FEES, 200, { jinja: 9000 });
  await press('Save');
  await see(/^This has changed meanwhile/);
});
