import { useQuery } from '@tanstack/react-query';
import {
  ChoiceButtons,
  InlineAlert,
  Row,
  Screen,
  SearchField,
  Stack,
  ThemedText,
} from '@vemora/ui';
import { usePlace } from '../../desk-kit/place/usePlace';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { FailedReadNotice } from '../../desk-kit/read/FailedReadNotice';
import { useRead } from '../../desk-kit/read/useRead';
import { useSearchText } from '../../desk-kit/read/useSearchText';
import { CategoryList } from './CategoryList';
import { SORTS } from './categoryTree';
import { FixedRates } from './FixedRates';
import { commercialCategories, ratedCities, retailRates, wholesaleRates } from './queries';
import { retailRatesOf, wholesaleRatesOf } from './rates';
import { NewCategory } from './shared/NewCategory';
import { useCategoryEdit } from './useCategoryEdit';

const FIRST_CITY = 'city_lira';

const CHANNELS = [
  { value: 'B2C', label: 'B2C retail' },
  { value: 'B2B', label: 'B2B wholesale' },
] as const;

/** The commercial categories, with what the platform keeps of the sales in each. */
export function CategoryCommission() {
  const { params, change, open } = usePlace('CategoryCommission');
  const { city: cityId = FIRST_CITY, q = '' } = params;
  const wholesale = params.channel === 'B2B';
  const sort = params.sort === 'RATE' ? 'RATE' : 'NAME';
  const search = useSearchText(q, (next) => change({ q: next || undefined }));

  const cities = useQuery(ratedCities);
  const categories = useRead(commercialCategories);
  const retail = useQuery(retailRates(cityId));
  const trade = useQuery({ ...wholesaleRates, enabled: wholesale });
  const retailMap = retail.data && retailRatesOf(retail.data);
  const rates = wholesale ? trade.data && wholesaleRatesOf(trade.data) : retailMap;

  const edited = wholesale ? undefined : params.category;
  const fields = useCategoryEdit(
    categories.data?.find(({ category_id }) => category_id === edited),
    edited === undefined ? undefined : retailMap?.get(edited),
  );
  const toggleEditor = (id: string) =>
    id === edited ? change({ category: undefined }) : open({ category: id });

  return (
    <Screen
      title="Categories & commission"
      subtitle="Vemora's commission per category and subcategory, by channel and city. A new rate starts now and needs a reason; past orders keep the rate they were placed at. Categories are never deleted here."
    >
      <InlineAlert>
        Shop and Build use the same retail category rates. Build presentation groups are not
        commission categories. Change rates here only against the original commercial category.
      </InlineAlert>
      <FixedRates />
      <Stack gap={3}>
        <ChoiceButtons
          label="Channel"
          options={CHANNELS}
          value={wholesale ? 'B2B' : 'B2C'}
          onValueChange={(channel) =>
            change({ channel: channel === 'B2B' ? channel : undefined, category: undefined })
          }
        />
        {wholesale && (
          <InlineAlert>
            B2B rates are changed on the Wholesale screen, where a second Operations worker confirms
            every change. They are shown here read-only; editing B2C never moves them.
          </InlineAlert>
        )}
        <FailedReadNotice of={cities} compact title="Couldn't load the cities" />
        <ChoiceButtons
          label="City"
          options={(cities.data ?? []).map(({ city_id, name }) => ({
            value: city_id,
            label: name,
          }))}
          value={cityId}
          onValueChange={(city) => change({ city })}
        />
        <Row wrap gap={2}>
          <ThemedText variant="label">Sort by</ThemedText>
          <ChoiceButtons
            label="Sort by"
            options={SORTS}
            value={sort}
            onValueChange={(next) => change({ sort: next === 'RATE' ? next : undefined })}
          />
          <SearchField
            label="Search categories by name or ID"
            value={search.text}
            onChangeText={search.change}
            onSubmit={search.submit}
          />
        </Row>
      </Stack>
      {wholesale ? (
        <FailedReadNotice of={trade} compact title="Couldn't load the wholesale rates" />
      ) : (
        <FailedReadNotice of={retail} compact title="Couldn't load the rates" />
      )}
      <DeskRead of={categories} compact errorTitle="Couldn't load the categories" skeletonRows={8}>
        {(list) => (
          <CategoryList
            of={list}
            rates={rates}
            withoutRate={wholesale ? 'Wholesale default' : "Merchant's own rate"}
            sort={sort}
            search={q}
            cityId={cityId}
            editing={
              wholesale
                ? undefined
                : {
                    categoryId: edited,
                    fields,
                    onToggle: toggleEditor,
                    onClose: () => change({ category: undefined }),
                  }
            }
          />
        )}
      </DeskRead>
      <NewCategory
        title="New top-level category"
        description="Customer Browse lists only the master categories; to show something there, add it under one of them."
      />
    </Screen>
  );
}
