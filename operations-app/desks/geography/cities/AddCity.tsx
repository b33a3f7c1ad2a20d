import { Button, Stack, TextInput } from '@vemora/ui';
import { useState } from 'react';
import { createCity } from '../../../api/geography/geography';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useActionsHeld } from '../../../desk-kit/ModuleActions';
import { useWrite } from '../../../desk-kit/write/useWrite';

interface Props {
  countryId: string;
  countryName: string;
}

/** Adds a city to a country; folded it is only a button. */
export function AddCity({ countryId, countryName }: Props) {
  const [open, setOpen] = useState(false);
  const [name, setName] = useState('');
  const held = useActionsHeld();
  const add = useWrite({
    send: () => createCity({ countryId, name: name.trim() }),
    failed: 'Could not add the city.',
    refresh: ['cities', 'geography-overview'],
  });
  const close = () => {
    setOpen(false);
    setName('');
    add.clear();
  };
  if (!open) {
    return (
      <Button variant="secondary" size="sm" icon="plus" onPress={() => setOpen(true)}>
        Add city
      </Button>
    );
  }
  return (
    <Stack gap={3} style={{ width: '100%' }}>
      <SendForm
        of={add}
        label="Add city"
        ready={name.trim() !== '' && !held}
        onSend={async () => {
          if (await add.run()) close();
        }}
        beside={
          <Button variant="secondary" disabled={add.busy} onPress={close}>
            Cancel
          </Button>
        }
      >
        <TextInput
          label={`New city in ${countryName}`}
          placeholder="Kampala"
          maxLength={60}
          value={name}
          onChangeText={setName}
        />
      </SendForm>
    </Stack>
  );
}
