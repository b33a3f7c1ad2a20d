import { Button, Grid, Stack, TextInput, ThemedText } from '@vemora/ui';
import { type CategoryListRow, changeCategory } from '../../api/categories/categories';
import { SendForm } from '../../desk-kit/form/SendForm';
import { isLongEnough } from '../../desk-kit/typedValues';
import { toldOf } from '../../desk-kit/write/toldOf';
import { type OutcomePlace, useWrite } from '../../desk-kit/write/useWrite';
import { History } from './History';
import { NewSubcategory } from './NewSubcategory';
import { isNewRate, isRateReason, lastChange, percentOf, type Rate } from './rates';
import { rateWrite, startRate } from './rateWrite';
import type { CategoryEdit } from './useCategoryEdit';

interface Props {
  category: CategoryListRow;
  cityId: string;
  /** The category's own rate there. */
  own?: Rate;
  /** The city's rates have been read. */
  ratesKnown: boolean;
  fields: CategoryEdit;
  /** Tells on what became of a write once the editor has left the screen. */
  keepAt: OutcomePlace;
  onClose: () => void;
}

function lastChangeWords(own: Rate | undefined) {
  const change = own && lastChange(own);
  if (!change) return undefined;
  const { previous_rate: before } = own;
  const was = before === null || before === undefined ? '' : ` (was ${percentOf(before)}%)`;
  return `Last ${change}${was}`;
}

/** Renames a category, gives it a rate in the chosen city, and adds others below it. */
export function Editor({ category, cityId, own, ratesKnown, fields, keepAt, onClose }: Props) {
  const { change: form, rate, subcategory } = fields;
  const categoryId = category.category_id;
  const name = form.read('name', '');
  const percent = rate.readable ? rate.read('rate') : undefined;
  const newRate = isNewRate(percent, own) ? percent : undefined;
  const reason = form.read('reason', '');
  const told = toldOf(category.name, keepAt);
  const save = useWrite({
    ...rateWrite,
    keepAt: told,
    send: async () => {
      if (name !== category.name) await changeCategory(categoryId, { name });
      if (newRate) await startRate({ categoryId, cityId, percent: newRate, reason });
    },
  });
  const changed = lastChangeWords(own);
  return (
    <Stack>
      <SendForm
        of={save}
        label="Save"
        ready={
          isLongEnough(name, 2) &&
          rate.readable &&
          (!newRate || (ratesKnown && isRateReason(reason)))
        }
        onSend={async () => {
          if (await save.run()) onClose();
        }}
        beside={
          <Button
            variant="secondary"
            onPress={() => {
              save.clear();
              onClose();
            }}
          >
            Close
          </Button>
        }
      >
        <Grid minColumnWidth={240} maxColumns={3} style={{ alignItems: 'flex-end' }}>
          <TextInput label="Name" {...form.field('name')} />
          <TextInput
            label="B2C commission % in this city (e.g. 8 or 2.5)"
            {...rate.field('rate')}
          />
          <TextInput label="Reason for the change (required)" {...form.field('reason')} />
        </Grid>
        {changed && (
          <ThemedText variant="bodySmall" tone="muted">
            {changed}
          </ThemedText>
        )}
      </SendForm>
      <History categoryId={categoryId} cityId={cityId} />
      <NewSubcategory parentId={categoryId} cityId={cityId} form={subcategory} keepAt={told} />
    </Stack>
  );
}
