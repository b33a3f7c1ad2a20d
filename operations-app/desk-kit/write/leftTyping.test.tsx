import { screen } from '@testing-library/react-native';
import { TextInput } from '@vemora/ui';
import { useState } from 'react';
import { Text } from 'react-native';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { press, see, type } from '../../testing/steps';
import { SendForm } from '../form/SendForm';
import { useForm } from '../form/useForm';
import { usePlace } from '../place/usePlace';
import { useWrite } from './useWrite';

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
