import { Card, ChoiceButtons, Section, TextInput } from '@vemora/ui';
import { createCategory } from '../../api/categories/categories';
import { SendForm } from '../../desk-kit/form/SendForm';
import { useForm } from '../../desk-kit/form/useForm';
import { isLongEnough } from '../../desk-kit/typedValues';
import { useWrite } from '../../desk-kit/write/useWrite';
import { rateWrite } from './rateWrite';

const RETURNS = [
  { value: 'allowed', label: 'Returns allowed' },
  { value: 'none', label: 'No returns' },
] as const;

/** Adds a category at the top of the tree. */
export function NewCategory() {
  const form = useForm({ name: '', returns: 'none' as (typeof RETURNS)[number]['value'] });
  const name = form.read('name', '');
  const create = useWrite({
    ...rateWrite,
    send: () => createCategory({ name, returnEligible: form.values.returns === 'allowed' }),
    refresh: ['ops-categories'],
  });
  return (
    <Card>
      <Section
        title="New top-level category"
        description="Customer Browse lists only the master categories; to show something there, add it under one of them."
      >
        <SendForm
          of={create}
          label="Create category"
          ready={isLongEnough(name, 2)}
          onSend={async () => {
            if (await create.run()) form.set({ name: '' });
          }}
        >
          <TextInput label="Category name" {...form.field('name')} />
          <ChoiceButtons label="Returns" options={RETURNS} {...form.choice('returns')} />
        </SendForm>
      </Section>
    </Card>
  );
}
