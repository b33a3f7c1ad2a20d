import { Card, ChoiceButtons, Section, TextInput } from '@vemora/ui';
import { createCategory } from '../../../api/categories/categories';
import { atLeast } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { returnWrite } from '../returnWrite';

const CHOICES = [
  { value: 'YES', label: 'Returns allowed' },
  { value: 'NO', label: 'No returns' },
];

/** Adds a category at the top of the list. */
export function NewCategory() {
  const form = useForm(
    { name: '', returns: 'NO' },
    { kinds: { name: atLeast(2) }, once: ['name'] },
  );
  const create = useWrite({
    done: ({ name }) => `${name} is in the list.`,
    send: () =>
      createCategory({
        name: form.toSend('name'),
        returnEligible: form.values.returns === 'YES',
      }),
    ...returnWrite,
    refresh: ['ops-categories'],
  });
  return (
    <Card>
      <Section title="New item category">
        <SendForm of={create} form={form} label="Create category" onSend={() => create.run()}>
          <TextInput label="Category name" {...form.field('name')} />
          <ChoiceButtons label="Returns" options={CHOICES} {...form.choice('returns')} />
        </SendForm>
      </Section>
    </Card>
  );
}
