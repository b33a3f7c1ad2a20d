import { useQuery } from '@tanstack/react-query';
import { Button, Grid, Stack, TextInput, ThemedText } from '@vemora/ui';
import { type CategoryListRow, changeCategory } from '../../api/categories/categories';
import type { StillSo } from '../../api/request';
import { tooShort } from '../../desk-kit/form/kinds';
import { SendForm } from '../../desk-kit/form/SendForm';
import { sentTogether } from '../../desk-kit/form/sentTogether';
import { OpenedInSight } from '../../desk-kit/layout/OpenedInSight';
import { Outcome } from '../../desk-kit/outcome/Outcome';
import { asSeen } from '../../desk-kit/write/asSeen';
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
  const cities = useQuery(ratedCities);
  const city = cities.data?.find(({ city_id }) => city_id === cityId)?.name ?? 'the chosen city';
  const { change: form, rate, subcategory } = fields;
  const categoryId = category.category_id;
  const isRenamed = form.changed && form.read('name') !== category.name;
  const percent = rate.read('rate');
  const newRate = isNewRate(percent, own) ? percent : undefined;
  const { reason } = rate.values;
  const rename = useWrite({
    ...rateWrite,
    form,
    restsOn: asSeen(commercialCategories, (list) => ({
      name: list.find(({ category_id }) => category_id === categoryId)?.name,
    })),
    send: () => changeCategory(categoryId, { name: form.toSend('name') }),
    done: 'The new name is saved.',
  });
  const setRate = useWrite({
    ...rateWrite,
    form: rate,
    restsOn: asSeen(retailRates(cityId), (rates) => ({
      commission_rate: retailRatesOf(rates).get(categoryId)?.commission_rate,
    })),
    send: (to: string, { still }: Sending<StillSo>) =>
      startRate({ categoryId, cityId, percent: to, reason: reason.trim() }, still),
    done: (_, to) => `Saved: ${to}% in ${city}.`,
  });
  const save = async () => {
    if (isRenamed && !(await rename.run())) return;
    if (newRate && !(await setRate.run(newRate))) return;
    onClose();
  };
  const changed = lastChangeWords(own);
  return (
    <OpenedInSight>
      <Stack>
        <SendForm
          of={{ busy: rename.busy || setRate.busy, form: sentTogether(form, rate) }}
          label="Save"
          ready={!newRate || (ratesKnown && isRateReason(reason))}
          onSend={save}
          beside={
            <>
              <Button variant="secondary" onPress={onClose}>
                Close
              </Button>
              <Outcome of={[rename, setRate]} />
            </>
          }
        >
          {/* The buttons that choose it may be far above. */}
          <ThemedText variant="bodySmall">{`A new commission holds in ${city} only.`}</ThemedText>
          <Grid minColumnWidth={240} maxColumns={3} style={{ alignItems: 'flex-end' }}>
            <TextInput label="Name" {...form.field('name')} />
            <TextInput
              label="B2C commission % in this city (e.g. 8 or 2.5)"
              {...rate.field('rate')}
            />
            <TextInput
              label="Reason for the change (required)"
              {...rate.field('reason')}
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
        <NewSubcategory parentId={categoryId} cityId={cityId} city={city} form={subcategory} />
      </Stack>
    </OpenedInSight>
  );
}
