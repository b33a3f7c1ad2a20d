import { act, screen, waitFor } from '@testing-library/react-native';
import { getOfflineStorage, TextInput } from '@vemora/ui';
import { useState } from 'react';
import { Text } from 'react-native';
import { heldAnswer } from '../../../packages/ui/src/testing/heldAnswer';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { press, pressInDialog, see, type } from '../../testing/steps';
import { DecisionDialog } from '../decide/DecisionDialog';
import { useConfirmedWrite } from '../decide/useConfirmedWrite';
import { useReason } from '../decide/useReason';
import { SendForm } from '../form/SendForm';
import { useForm } from '../form/useForm';
import { RecordList } from '../layout/RecordList';
import { Outcome } from '../outcome/Outcome';
import { usePageTitle } from '../place/usePageTitle';
import { usePlace } from '../place/usePlace';
import { useWrite } from '../write/useWrite';
import { textsOfPerson } from './leftTexts';

const sandbox = installSandbox();

function Case({ onSaved }: { onSaved: () => void }) {
  const form = useForm({ days: '3', note: '' }, { once: ['note'] });
  const save = useWrite({ form, send: async () => 'saved', done: 'Saved.' });
  return (
    <SendForm
      of={save}
      label="Save"
      onSend={async () => {
        if (await save.run()) onSaved();
      }}
    >
      <TextInput label="Days" {...form.field('days')} />
      <TextInput label="Note" {...form.field('note')} />
    </SendForm>
  );
}

function Desk() {
  const { params, change } = usePlace('WorkerChats');
  const [open, setOpen] = useState(true);
  const leave = () => change({ threadId: undefined });
  return (
    <>
      <Text role="button" onPress={leave}>
        All cases
      </Text>
      <Text role="button" onPress={() => change({ threadId: 'case-1' })}>
        Open the case
      </Text>
      <Text role="button" onPress={() => setOpen(!open)}>
        Turn the form
      </Text>
      {params.threadId && open && <Case onSaved={leave} />}
    </>
  );
}

const noteIs = (text: string) => expect(screen.getByLabelText('Note')).toHaveDisplayValue(text);

test('what somebody was writing is back with its record; a stored value is the stored one again', async () => {
  await renderDesk(<Desk />, sandbox.signInAs('risk-officer'), {
    route: 'WorkerChats',
    params: { threadId: 'case-1' },
  });
  await type('Days', '7');
  await type('Note', 'ring twice');
  await press('All cases');
  expect(screen.queryByLabelText('Note')).toBeNull();
  await press('Open the case');
  noteIs('ring twice');
  expect(screen.getByLabelText('Days')).toHaveDisplayValue('3');
  // The page may still go under it.
  const onDevice = () => getOfflineStorage().getItem(textsOfPerson());
  await waitFor(async () => expect(await onDevice()).toContain('ring twice'));

  // It closes in the same moment in which it was sent.
  await press('Save');
  await see('Saved.');
  await press('Open the case');
  noteIs('');

  // Who closes a form where it stands gives it up.
  await type('Note', 'ring once');
  await press('Turn the form');
  await press('Turn the form');
  noteIs('');
});

const CASES = ['case-1', 'case-2'];

/** A queue with a note on the open record, and one reason for whichever row is decided. */
function Queue() {
  const { params, change } = usePlace('Recruitment');
  const { id, tab } = params;
  const note = useForm({ note: '' }, { of: id, once: true });
  useWrite({ form: note, send: async () => 'saved', done: 'Saved.' });
  return (
    <>
      {CASES.map((one) => (
        <Text key={one} role="button" onPress={() => change({ id: one })}>
          {one}
        </Text>
      ))}
      <Text role="button" onPress={() => change({ q: 'case', page: '2', id: undefined })}>
        Search
      </Text>
      <Text role="button" onPress={() => change({ tab: tab ? undefined : 'decide' })}>
        Turn the tab
      </Text>
      {id && <TextInput label="Note" {...note.field('note')} />}
      {tab && <Decide />}
      <RecordList plain of={CASES.filter((one) => one === id)} rowKey={String}>
        {() => tab && <RowNote />}
      </RecordList>
    </>
  );
}

function Decide() {
  const form = useForm({ reason: '' }, { once: true });
  useWrite({ form, of: (id: string) => id, send: async (_id: string) => 'done', done: 'Done.' });
  return <TextInput label="Reason" {...form.field('reason')} />;
}

function RowNote() {
  const form = useForm({ remark: '' }, { once: true });
  useWrite({ form, send: async () => 'saved', done: 'Saved.' });
  return <TextInput label="Remark" {...form.field('remark')} />;
}

test('what was written comes back to its own record only, by whatever way it is reached', async () => {
  const fieldIs = (label: string, text: string) =>
    expect(screen.getByLabelText(label)).toHaveDisplayValue(text);
  await renderDesk(<Queue />, sandbox.signInAs('risk-officer'), {
    route: 'Recruitment',
    params: { id: 'case-1', tab: 'decide' },
  });
  await type('Note', 'ring twice');
  await type('Remark', 'at the gate');
  await type('Reason', 'only for the first');
  await press('Turn the tab');
  await press('case-2');
  await press('Turn the tab');
  noteIs('');
  fieldIs('Remark', '');
  // Nobody knows for which of them it was.
  fieldIs('Reason', '');

  await press('Search');
  await press('case-1');
  noteIs('ring twice');
  fieldIs('Remark', 'at the gate');
});

let answers: Record<'note' | 'step', ReturnType<typeof heldAnswer>>;

/** A note on the open record, beside a step and a dialog of that record. */
function Steps() {
  const { params, change } = usePlace('WorkerChats');
  const { threadId } = params;
  const note = useForm({ note: '' }, { of: threadId, once: true });
  const send = useWrite({ form: note, send: () => answers.note.answer, done: 'Sent.' });
  const step = useWrite({ of: threadId, send: () => answers.step.answer, done: 'Approved.' });
  return (
    <>
      {CASES.map((one) => (
        <Text key={one} role="button" onPress={() => change({ threadId: one })}>
          {one}
        </Text>
      ))}
      <TextInput label="Note" {...note.field('note')} />
      <Text role="button" onPress={() => send.run()}>
        Send
      </Text>
      <Text role="button" onPress={() => step.run()}>
        Approve
      </Text>
      <Outcome of={step} />
      {threadId === 'case-1' && <Close />}
    </>
  );
}

function Close() {
  const reason = useReason(3);
  const close = useConfirmedWrite({ send: async () => 'closed', done: 'Closed.' });
  return (
    <>
      <Text role="button" onPress={() => close.open()}>
        Close
      </Text>
      <DecisionDialog of={close} words={{ title: 'Close?' }} reason={reason} />
    </>
  );
}

async function openSteps() {
  answers = { note: heldAnswer(), step: heldAnswer() };
  await renderDesk(<Steps />, sandbox.signInAs('risk-officer'), {
    route: 'WorkerChats',
    params: { threadId: 'case-1' },
  });
}

test.each([
  ['is back after a step that went through', ['Approve'], 'Approved.', 'ring twice'],
  ['is gone once it was sent, also when a step is refused', ['Send', 'Approve'], 'Too late.', ''],
])('a note that was left while writes ran %s', async (_, pressed, told, back) => {
  await openSteps();
  await type('Note', 'ring twice');
  for (const button of pressed) await press(button);
  await press('case-2');
  await type('Note', 'for the second');
  await act(async () => answers.note.give('sent'));
  await act(async () =>
    answers.step.give(told === 'Approved.' ? 'done' : Promise.reject(new Error(told))),
  );
  await see(told);
  await press('case-1');
  noteIs(back);
  await press('case-2');
  noteIs('for the second');
});

test('the reason of a dialog that was cancelled does not come back', async () => {
  await openSteps();
  await press('Close');
  await type(/^Reason/, 'never mind');
  await pressInDialog('Cancel');
  await press('case-2');
  await press('case-1');
  await press('Close');
  expect(screen.getByLabelText(/^Reason/)).toHaveDisplayValue('');
});

const TAB_NAMES = { rates: 'Rates', bands: 'Bands' };

/** Opens at its first tab, which the address names only once it was chosen again. */
function Tabs() {
  const { params, change } = usePlace('Recruitment');
  const tab = params.tab === 'bands' ? 'bands' : 'rates';
  usePageTitle({ tab: TAB_NAMES[tab] });
  return (
    <>
      {Object.entries(TAB_NAMES).map(([key, name]) => (
        <Text key={key} role="button" onPress={() => change({ tab: key })}>
          {name}
        </Text>
      ))}
      <Remark key={tab} />
    </>
  );
}

function Remark() {
  const form = useForm({ remark: '' }, { once: true });
  useWrite({ form, send: async () => 'saved', done: 'Saved.' });
  return <TextInput label="Remark" {...form.field('remark')} />;
}

test('what was written at the first tab is back there, and not at another one', async () => {
  const remarkIs = (text: string) =>
    expect(screen.getByLabelText('Remark')).toHaveDisplayValue(text);
  await renderDesk(<Tabs />, sandbox.signInAs('risk-officer'), { route: 'Recruitment' });
  await type('Remark', 'ring twice');
  await press('Bands');
  remarkIs('');
  await press('Rates');
  remarkIs('ring twice');
});
