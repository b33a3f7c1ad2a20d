import { Grid, TextInput, ThemedText } from '@vemora/ui';
import { createCategory } from '../../api/categories/categories';
import { tooShort } from '../../desk-kit/form/kinds';
import { SendForm } from '../../desk-kit/form/SendForm';
import { useWrite } from '../../desk-kit/write/useWrite';
import { isRateReason, LEAST_REASON } from './rates';
import { rateWrite, startRate } from './rateWrite';
import type { CategoryEdit } from './useCategoryEdit';

interface Props {
  parentId: string;
  cityId: string;
  /** Its name. */
  city: string;
  form: CategoryEdit['subcategory'];
}

/** Adds a category below another, with a rate of its own where one is given. */
export function NewSubcategory({ parentId, cityId, city, form }: Props) {
  const name = form.read('name');
  const reason = form.read('reason') ?? '';
  const percent = form.read('rate');
  const added = form.values.added?.name === name ? form.values.added : undefined;
  const add = useWrite({
    form,
    ...rateWrite,
    done: (rate) =>
      rate ? `The subcategory is added, with ${rate}% in ${city}.` : 'The subcategory is added.',
    send: async () => {
      const newName = form.toSend('name');
      let categoryId = added?.id;
      if (!categoryId) {
        const created = await createCategory({ name: newName, parentId, returnEligible: null });
        categoryId = created.category_id;
        form.set({ added: { id: categoryId, name: newName } });
      }
      // A new category has no rate that this could undo.
      if (percent) await startRate({ categoryId, cityId, percent, reason }, 'same again');
      form.set({ added: undefined });
      return percent;
    },
  });
  return (
    <SendForm
      of={add}
      label="Add subcategory"
      variant="secondary"
      ready={!percent || isRateReason(reason)}
    >
      <Grid minColumnWidth={240} maxColumns={3} style={{ alignItems: 'flex-end' }}>
        <TextInput label="New subcategory under this one" {...form.field('name')} />
        <TextInput
          label="Its B2C commission % (optional; empty = follows this category)"
          {...form.field('rate')}
        />
        <TextInput
          label="Reason for its rate (required when a rate is given)"
          {...form.field('reason')}
          error={percent && tooShort(reason, LEAST_REASON)}
        />
      </Grid>
      {added && !add.busy && (
        <ThemedText variant="bodySmall" tone="muted">
          {`"${added.name}" is added, without a rate of its own. The button now sends only its rate.`}
        </ThemedText>
      )}
    </SendForm>
  );
}
