import { Button, Card, Grid, Section, TextInput } from '@vemora/ui';
import { useState } from 'react';
import { createCountry } from '../../../api/geography/geography';
import { type Kind, needed } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { KeptWhileHidden } from '../../../desk-kit/layout/KeptWhileHidden';
import { useActionsHeld } from '../../../desk-kit/ModuleActions';
import { useWrite } from '../../../desk-kit/write/useWrite';

const currencyCode: Kind<string> = {
  read: (text) => (/^[a-z]{3}$/i.test(text) ? text.toUpperCase() : undefined),
  says: 'Enter the three letters of the currency.',
};

/** Adds a country. What was typed waits while the form is folded. */
export function AddCountry() {
  const [open, setOpen] = useState(false);
  return (
    <>
      {!open && (
        <Button variant="secondary" onPress={() => setOpen(true)}>
          Add country
        </Button>
      )}
      <KeptWhileHidden shown={open}>
        <NewCountry onClose={() => setOpen(false)} />
      </KeptWhileHidden>
    </>
  );
}

function NewCountry({ onClose }: { onClose: () => void }) {
  const held = useActionsHeld();
  const form = useForm(
    { name: '', currency: '', timezone: '', phoneFormat: '' },
    {
      kinds: { name: needed(), currency: needed(currencyCode), timezone: needed() },
      once: true,
    },
  );
  const add = useWrite({
    form,
    done: 'The country is added.',
    send: () =>
      createCountry({
        name: form.toSend('name'),
        currency: form.toSend('currency'),
        timezone: form.toSend('timezone'),
        phoneFormat: form.toSend('phoneFormat'),
        languages: ['en'],
      }),
    failed: 'Could not add the country.',
    refresh: ['countries'],
  });
  return (
    <Card>
      <Section title="Add country">
        <SendForm
          of={add}
          label="Add"
          ready={!held}
          onSend={async () => {
            const added = await add.run();
            if (added) onClose();
            return added;
          }}
          beside={
            <Button variant="secondary" disabled={add.busy} onPress={onClose}>
              Cancel
            </Button>
          }
        >
          <Grid minColumnWidth={220}>
            <TextInput label="Name" placeholder="Kenya" {...form.field('name')} />
            <TextInput
              label="Currency (ISO code)"
              placeholder="KES"
              autoCapitalize="characters"
              {...form.field('currency')}
            />
            <TextInput label="Time zone" placeholder="Africa/Nairobi" {...form.field('timezone')} />
            <TextInput
              label="Phone format (optional)"
              placeholder="+254 7XX XXX XXX"
              {...form.field('phoneFormat')}
            />
          </Grid>
        </SendForm>
      </Section>
    </Card>
  );
}
