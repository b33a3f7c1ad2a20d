import { useQuery, useQueryClient } from '@tanstack/react-query';
import { Button, Grid, Stack, TextInput, ThemedText } from '@vemora/ui';
import { type CategoryListRow, changeCategory } from '../../api/categories/categories';
import type { StillSo } from '../../api/request';
import { tooShort } from '../../desk-kit/form/kinds';
import { SendForm } from '../../desk-kit/form/SendForm';
import { OpenedInSight } from '../../desk-kit/layout/OpenedInSight';
import { asSeen, holdToSeen } from '../../desk-kit/write/asSeen';
import { type Sending, useWrite } from '../../desk-kit/write/useWrite';
import { History } from './History';
import { NewSubcategory } from './NewSubcategory';
import { commercialCategories, ratedCities, retailRates } from './queries';
import {
  isNewRate,
  isRateReason,
  LEAST_REASON,
  lastChange,
  percentOf,
  type Rate,
  retailRatesOf,
} from './rates';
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
  onClose: () => void;
}

function lastChangeWords(own: Rate | undefined) {
  const change = own && lastChange(own);
  if (!change) return undefined;
  const { previous_rate: before } = own;
  const was = before === undefined || before === null ? '' : ` (was ${percentOf(before)}%)`;
  return `Last ${change}${was}`;
}

/** Renames a category, gives it a rate in the chosen city, and adds others below it. */
export function Editor({ category, cityId, own, ratesKnown, fields, onClose }: Props) {
  const queries = useQueryClient();
  const cities = useQuery(ratedCities);
  const city = cities.data?.find(({ city_id }) => city_id === cityId)?.name ?? 'the chosen city';
  const { change: form } = fields;
  const categoryId = category.category_id;
  const name = form.read('name');
  const newName = name === category.name ? undefined : name;
  const percent = form.read('rate');
  const newRate = isNewRate(percent, own) ? percent : undefined;
  const { reason } = form.values;
  const nameHere = asSeen(commercialCategories, (list) => ({
    name: list.find(({ category_id }) => category_id === categoryId)?.name,
  }));
  const rateHere = asSeen(retailRates(cityId), (rates) => ({
    commission_rate: retailRatesOf(rates).get(categoryId)?.commission_rate,
  }));
  // Each rests on its own reading: who was told of a colleague's new rate hasn't seen their new name yet.
  form.restsOn(nameHere.read);
  form.restsOn(rateHere.read);
  const { began, looked } = form.part(['rate', 'reason']);
  const save = useWrite({
    ...rateWrite,
    form: { ...form, began, looked },
    restsOn: newRate ? rateHere : undefined,
    // One write, so that the rate goes out also when the editor was closed meanwhile.
    send: async (_, { still }: Sending<StillSo>) => {
      if (newName) {
        await holdToSeen(queries, nameHere, undefined, form.part(['name']));
        await changeCategory(categoryId, { name: newName });
      }
      if (newRate)
        await startRate({ categoryId, cityId, percent: newRate, reason: reason.trim() }, still);
    },
    done: () => {
      if (newRate) return `Saved: ${newRate}% in ${city}.`;
      return newName && 'The new name is saved.';
    },
  });
  const changed = lastChangeWords(own);
  return (
    <OpenedInSight>
      <Stack>
        <SendForm
          of={save}
          label="Save"
          ready={!newRate || (ratesKnown && isRateReason(reason))}
          onSend={async () => {
            if (await save.run()) onClose();
          }}
          beside={
            <Button variant="secondary" onPress={onClose}>
              Close
            </Button>
          }
        >
          {/* The buttons that choose it may be far above. */}
          <ThemedText variant="bodySmall">{`A new commission holds in ${city} only.`}</ThemedText>
          <Grid minColumnWidth={240} maxColumns={3} style={{ alignItems: 'flex-end' }}>
            <TextInput label="Name" {...form.field('name')} />
            <TextInput
              label="B2C commission % in this city (e.g. 8 or 2.5)"
              {...form.field('rate')}
            />
            <TextInput
              label="Reason for the change (required)"
              {...form.field('reason')}
              error={newRate && tooShort(reason, LEAST_REASON)}
            />
          </Grid>
          {changed && (
            <ThemedText variant="bodySmall" tone="muted">
              {changed}
            </ThemedText>
          )}
        </SendForm>
        <History categoryId={categoryId} cityId={cityId} />
        <NewSubcategory parentId={categoryId} cityId={cityId} city={city} fields={fields} />
      </Stack>
    </OpenedInSight>
  );
}
