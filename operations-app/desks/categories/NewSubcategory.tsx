import { Grid, TextInput, ThemedText } from '@vemora/ui';
import { createCategory } from '../../api/categories/categories';
import { tooShort } from '../../desk-kit/form/kinds';
import { SendForm } from '../../desk-kit/form/SendForm';
import { newOne } from '../../desk-kit/typing/recordOf';
import { useWrite } from '../../desk-kit/write/useWrite';
import { isRateReason, LEAST_REASON } from './rates';
import { rateWrite, startRate } from './rateWrite';
import type { CategoryEdit } from './useCategoryEdit';

interface Props {
  parentId: string;
  cityId: string;
  /** Its name. */
  city: string;
  fields: CategoryEdit;
}

/** Adds a category below another, with a rate of its own where one is given. */
export function NewSubcategory({ parentId, cityId, city, fields }: Props) {
  const { subcategory: form, unrated } = fields;
  const name = form.read('name');
  const reason = form.read('reason') ?? '';
  const percent = form.read('rate');
  const { added } = unrated.values;
  const typedAgain = added?.name === name ? added : undefined;
  const add = useWrite({
    form,
    of: () => newOne(name),
    ...rateWrite,
    done: (rate) =>
      rate ? `The subcategory is added, with ${rate}% in ${city}.` : 'The subcategory is added.',
    send: async () => {
      const newName = form.toSend('name');
      let categoryId = typedAgain?.id;
      if (!categoryId) {
        const created = await createCategory({ name: newName, parentId, returnEligible: null });
        categoryId = created.category_id;
        if (percent) unrated.set({ added: { id: categoryId, name: newName } });
      }
      // A new category has no rate that this could undo.
      if (percent) await startRate({ categoryId, cityId, percent, reason }, 'same again');
      if (percent || typedAgain) unrated.reset();
      return percent;
    },
  });
  return (
    <SendForm
      of={add}
      label="Add subcategory"
      variant="secondary"
      // Mostly names in a row, without a rate of their own.
      fromAny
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
          {`"${added.name}" is added, without a rate of its own.${typedAgain ? ' The button now sends only its rate.' : ''}`}
        </ThemedText>
      )}
    </SendForm>
  );
}
