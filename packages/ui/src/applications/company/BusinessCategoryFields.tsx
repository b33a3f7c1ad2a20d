import type { OnboardingFormOptions } from '../../account/onboardingRecords';
import { Select } from '../../components/Select';
import { ThemedText } from '../../components/Text';
import { Stack } from '../../layout/Arrange';
import { BusinessCategoryGrid } from '../../onboarding/categories/BusinessCategoryGrid';
import { SelectedCategorySummary } from '../../onboarding/categories/SelectedCategorySummary';
import { selectField } from '../../onboarding/form/boundFields';
import { type FormFields, strings, toggled } from '../../onboarding/form/formValues';

interface Props extends FormFields {
  options: Pick<OnboardingFormOptions, 'businessCategories' | 'categories'>;
  /** Stands below the question. */
  hint?: string;
  /** Asks for one category, where the service offers no pictures to choose from. */
  singleLabel: string;
  /** Begins the fields' names in tests. */
  prefix: string;
}

/** What a business sells: any number of categories in pictures, or the one that matters most. */
export function BusinessCategoryFields({ options, hint, singleLabel, prefix, ...form }: Props) {
  const { businessCategories: categories, categories: plain } = options;
  if (!categories?.length) {
    return (
      <Select
        label={singleLabel}
        {...selectField(
          form,
          'categoryId',
          plain.map(({ id, name }) => ({ value: id, label: name })),
        )}
        testID={`${prefix}-category`}
      />
    );
  }
  const selected = strings(form.values.businessCategoryIds);
  const toggle = (id: string) => form.set('businessCategoryIds', toggled(selected, id));
  return (
    <Stack gap={3} testID={`${prefix}-categories`}>
      <Stack gap={1}>
        <ThemedText variant="subheading">What does your business sell or provide?</ThemedText>
        {hint && (
          <ThemedText variant="bodySmall" tone="muted">
            {hint}
          </ThemedText>
        )}
      </Stack>
      <BusinessCategoryGrid
        categories={categories}
        selected={selected}
        onToggle={toggle}
        testID={`${prefix}-category-grid`}
      />
      <SelectedCategorySummary categories={categories} selected={selected} onRemove={toggle} />
    </Stack>
  );
}
