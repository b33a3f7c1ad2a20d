import { Button, Stack, TextInput } from '@vemora/ui';
import { useState } from 'react';
import { createCity } from '../../../api/geography/geography';
import { needed } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { useActionsHeld } from '../../../desk-kit/ModuleActions';
import { useWrite } from '../../../desk-kit/write/useWrite';

interface Props {
  countryId: string;
  countryName: string;
}

/** Adds a city to a country; folded it is only a button. */
export function AddCity(props: Props) {
  const [open, setOpen] = useState(false);
  return open ? (
    <NewCity {...props} onClose={() => setOpen(false)} />
  ) : (
    <Button variant="secondary" size="sm" icon="plus" onPress={() => setOpen(true)}>
      Add city
    </Button>
  );
}

function NewCity({ countryId, countryName, onClose }: Props & { onClose: () => void }) {
  const form = useForm({ name: '' }, { of: countryId, kinds: { name: needed() }, once: true });
  const held = useActionsHeld();
  const add = useWrite({
    form,
    done: 'The city is added.',
    send: () => createCity({ countryId, name: form.toSend('name') }),
    failed: 'Could not add the city.',
    refresh: ['cities', 'geography-overview'],
  });
  return (
    <Stack gap={3} style={{ width: '100%' }}>
      <SendForm
        of={add}
        label="Add city"
        ready={!held}
        onSend={async () => {
          const added = await add.run();
          if (added) onClose();
          return added;
        }}
        beside={
          <Button
            variant="secondary"
            disabled={add.busy}
            onPress={() => {
              add.clear();
              onClose();
            }}
          >
            Cancel
          </Button>
        }
      >
        <TextInput
          label={`New city in ${countryName}`}
          placeholder="Kampala"
          maxLength={60}
          {...form.field('name')}
        />
      </SendForm>
    </Stack>
  );
}
