import { queryOptions, useQuery } from '@tanstack/react-query';
import { screen, waitFor } from '@testing-library/react-native';
import { TextInput } from '@vemora/ui';
import { get, post, put, type StillSo } from '../../api/request';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, press, see, type } from '../../testing/steps';
import { needed, whole } from '../form/kinds';
import { SendForm } from '../form/SendForm';
import { useForm } from '../form/useForm';
import { asSeen } from './asSeen';
import { useWrite } from './useWrite';

const sandbox = installSandbox();
const RULE = '/operations/rules/r-1';
const END = '/operations/rules/r-1/end';
const PUBLISH = '/operations/rules/r-1/publish';

interface Rule {
  days: number;
  fee: number;
  read_at: string;
}
const rule = queryOptions({ queryKey: ['risk-desk'], queryFn: () => get<Rule>(RULE) });

function Rules() {
  const { data } = useQuery(rule);
  const form = useForm(
    { days: String(data?.days ?? ''), fee: String(data?.fee ?? ''), reason: '' },
    {
      of: 'r-1',
      kinds: { days: needed(whole), fee: needed(whole), reason: needed() },
      once: ['reason'],
      holdsSteps: true,
    },
  );
  const save = useWrite({
    restsOn: asSeen(rule, ({ days, fee }) => ({ days, fee }), form),
    send: (_, { still }) =>
      put(
        RULE,
        { days: form.toSend('days'), fee: form.toSend('fee'), reason: form.toSend('reason') },
        still,
      ),
    done: 'Saved.',
  });
  const publish = useWrite({
    stepOf: 'r-1',
    send: (_, { keyFor }) => keyFor('publish', data?.days).then((key) => post(PUBLISH, { key })),
    done: 'Published.',
  });
  const end = useWrite<unknown, string, StillSo>({
    restsOn: (reason) => (reason ? asSeen(rule, ({ fee }) => ({ fee })) : undefined),
    send: () => post(END, {}),
    done: 'Ended.',
  });
  return (
    <>
      <SendForm of={save} form={form} label="Save" onSend={() => save.run()}>
        <TextInput label="Days" {...form.field('days')} />
        <TextInput label="Fee" {...form.field('fee')} />
        <TextInput label="Reason" {...form.field('reason')} />
      </SendForm>
      <SendForm of={publish} label="Publish" onSend={() => publish.run()} />
      <SendForm of={end} label="End" onSend={() => end.run('old')} />
    </>
  );
}

const answerWith = (changes: Partial<Rule>) =>
  sandbox.answer('GET', RULE, 200, { days: 7, fee: 100, read_at: 'now', ...changes });

async function open() {
  answerWith({});
  sandbox.answer('PUT', RULE, 200, {});
  sandbox.answer('POST', PUBLISH, 200, {});
  await renderDesk(<Rules />, sandbox.signInAs('risk-officer'));
  await waitFor(() => expect(screen.getByLabelText('Fee')).toHaveDisplayValue('100'));
}

test('stored values go out only where they are still as they were seen', async () => {
  await open();
  await type('Days', '9');
  await type('Reason', 'holidays');
  answerWith({ fee: 250, read_at: 'later' });
  await press('Save');
  await see(
    'Somebody has changed this meanwhile, so nothing was sent. Changed: Fee is now 250. Check it and send again.',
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
  await see(/^Somebody has changed this meanwhile.* Fee is now 250/);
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

test('a step waits for what stands typed and unsaved beside it', async () => {
  await open();
  await type('Days', '9');
  await press('Publish');
  await see('Save or undo your changes first.');
  expect(sandbox.sentTo('POST', PUBLISH)).toEqual([]);
  await type('Days', '7');
  await press('Publish');
  await see('Published.');
});

test('after a lost answer the same content goes out with the same key, and after a success with a new one', async () => {
  await open();
  const keys = () => sandbox.sentTo('POST', PUBLISH).map((sent) => (sent as { key: string }).key);
  sandbox.answer('POST', PUBLISH, 504, {});
  await press('Publish');
  await see(/may have gone through/);
  sandbox.answer('POST', PUBLISH, 200, {});
  await press('Publish');
  await see('Published.');
  await press('Publish');
  await waitFor(() => expect(keys()).toHaveLength(3));
  const [first, again, next] = keys();
  expect(again).toBe(first);
  expect(next).not.toBe(first);
});
