import { Card, ChoiceButtons, Section, TextInput } from '@vemora/ui';
import { createCategory } from '../../../api/categories/categories';
import { atLeast } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { newOne } from '../../../desk-kit/typing/recordOf';
import { useWrite } from '../../../desk-kit/write/useWrite';

const RETURNS = [
  { value: 'allowed', label: 'Returns allowed' },
  { value: 'none', label: 'No returns' },
] as const;

interface Props {
  title: string;
  description?: string;
}

/** Adds a category at the top of the tree. */
export function NewCategory({ title, description }: Props) {
  const form = useForm(
    { name: '', returns: 'none' as (typeof RETURNS)[number]['value'] },
    { kinds: { name: atLeast(2) }, once: true, stays: ['returns'], inARow: true },
  );
  const create = useWrite({
    form,
    of: () => newOne(form.read('name')),
    send: () =>
      createCategory({
        name: form.toSend('name'),
        returnEligible: form.values.returns === 'allowed',
      }),
    done: 'The category is added.',
    failed: 'That did not work. Try again.',
    refresh: ['ops-categories'],
    refreshAlways: true,
  });
  return (
    <Card>
      <Section title={title} description={description}>
        <SendForm of={create} label="Create category" fromAny>
          <TextInput label="Category name" {...form.field('name')} />
          <ChoiceButtons label="Returns" options={RETURNS} {...form.choice('returns')} />
        </SendForm>
      </Section>
    </Card>
  );
}
