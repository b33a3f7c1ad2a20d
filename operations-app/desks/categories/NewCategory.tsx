import { Card, ChoiceButtons, Section, TextInput } from '@vemora/ui';
import { createCategory } from '../../api/categories/categories';
import { atLeast } from '../../desk-kit/form/kinds';
import { SendForm } from '../../desk-kit/form/SendForm';
import { useForm } from '../../desk-kit/form/useForm';
import { useWrite } from '../../desk-kit/write/useWrite';
import { rateWrite } from './rateWrite';

const RETURNS = [
  { value: 'allowed', label: 'Returns allowed' },
  { value: 'none', label: 'No returns' },
] as const;

/** Adds a category at the top of the tree. */
export function NewCategory() {
  const form = useForm(
    { name: '', returns: 'none' as (typeof RETURNS)[number]['value'] },
    { kinds: { name: atLeast(2) }, once: ['name'] },
  );
  const create = useWrite({
    ...rateWrite,
    done: 'The category is added.',
    send: () =>
      createCategory({
        name: form.toSend('name'),
        returnEligible: form.values.returns === 'allowed',
      }),
    refresh: ['ops-categories'],
  });
  return (
    <Card>
      <Section
        title="New top-level category"
        description="Customer Browse lists only the master categories; to show something there, add it under one of them."
      >
        <SendForm of={create} form={form} label="Create category" onSend={() => create.run()}>
          <TextInput label="Category name" {...form.field('name')} />
          <ChoiceButtons label="Returns" options={RETURNS} {...form.choice('returns')} />
        </SendForm>
      </Section>
    </Card>
  );
}
