import { Button, Card, Grid, Section, TextInput } from '@vemora/ui';
import { useState } from 'react';
import { createCountry } from '../../../api/geography/geography';
import type { Kind } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { useActionsHeld } from '../../../desk-kit/ModuleActions';
import { useWrite } from '../../../desk-kit/write/useWrite';

const currencyCode: Kind<string> = {
  read: (text) => (/^[a-z]{3}$/i.test(text) ? text.toUpperCase() : undefined),
  says: 'Enter the three letters of the currency.',
};

/** Adds a country. What was typed waits while the form is folded. */
export function AddCountry() {
  const [open, setOpen] = useState(false);
  const held = useActionsHeld();
  const form = useForm(
    { name: '', currency: '', timezone: '', phoneFormat: '' },
    { kinds: { currency: currencyCode } },
  );
  const add = useWrite({
    send: () =>
      createCountry({
        name: form.read('name', ''),
        currency: form.read('currency', ''),
        timezone: form.read('timezone', ''),
        phoneFormat: form.read('phoneFormat'),
        languages: ['en'],
      }),
    failed: 'Could not add the country.',
    refresh: ['countries'],
  });
  if (!open) {
    return (
      <Button variant="secondary" onPress={() => setOpen(true)}>
        Add country
      </Button>
    );
  }
  const { name, currency, timezone } = form.values;
  const isComplete = [name, currency, timezone].every((text) => text.trim());
  return (
    <Card>
      <Section title="Add country">
        <SendForm
          of={add}
          label="Add"
          ready={isComplete && form.readable && !held}
          onSend={async () => {
            if (!(await add.run())) return;
            form.reset();
            setOpen(false);
          }}
          beside={
            <Button variant="secondary" disabled={add.busy} onPress={() => setOpen(false)}>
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
