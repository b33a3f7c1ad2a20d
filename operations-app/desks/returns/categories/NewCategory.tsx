import { Card, ChoiceButtons, Section, TextInput } from '@vemora/ui';
import { createCategory } from '../../../api/categories/categories';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { isLongEnough } from '../../../desk-kit/typedValues';
import { type OutcomePlace, useWrite } from '../../../desk-kit/write/useWrite';
import { returnWrite } from '../returnWrite';

const CHOICES = [
  { value: 'YES', label: 'Returns allowed' },
  { value: 'NO', label: 'No returns' },
];

/** Adds a category at the top of the list. */
export function NewCategory({ keepAt }: { keepAt: OutcomePlace }) {
  const form = useForm({ name: '', returns: 'NO' });
  const { name, returns } = form.values;
  const create = useWrite({
    send: () => createCategory({ name: name.trim(), returnEligible: returns === 'YES' }),
    ...returnWrite,
    refresh: ['ops-categories'],
    keepAt,
  });
  const send = async () => {
    if (await create.run()) form.set({ name: '' });
  };
  return (
    <Card>
      <Section title="New item category">
        <SendForm of={create} label="Create category" ready={isLongEnough(name, 2)} onSend={send}>
          <TextInput label="Category name" {...form.field('name')} />
          <ChoiceButtons label="Returns" options={CHOICES} {...form.choice('returns')} />
        </SendForm>
      </Section>
    </Card>
  );
}
