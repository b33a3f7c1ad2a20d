import type { OnboardingFormOptions } from '../../account/onboardingRecords';
import { textOf, toggled } from '../form/formValues';
import { type Activity, rootsFor } from './draft/activities';
import {
  activitiesOf,
  locationsOf,
  type MerchantRegistrationDraft,
  type RegistrationLocation,
  restaurantOnly,
  selectionOf,
} from './draft/draft';
import { withSelection } from './draft/withSelection';

// What one press or one typed value makes of a draft.

type Draft = MerchantRegistrationDraft;
export type Catalogue = NonNullable<OnboardingFormOptions['merchantRegistrationCatalogue']>;

const CATEGORIES = 'activityCategoryIds';
const DETAILS = 'activityDetailIds';

export const chosenCategories = (draft: Draft, activity: Activity): string[] =>
  selectionOf(draft, CATEGORIES)[activity] ?? [];
export const chosenDetails = (draft: Draft, activity: Activity): string[] =>
  selectionOf(draft, DETAILS)[activity] ?? [];

export const withActivity = (draft: Draft, activity: Activity): Draft =>
  withSelection(
    draft,
    toggled(activitiesOf(draft), activity),
    selectionOf(draft, CATEGORIES),
    selectionOf(draft, DETAILS),
  );

/** Replaces what an activity sells. */
export const withChosen = (
  draft: Draft,
  activity: Activity,
  categories: string[],
  details: string[],
): Draft =>
  withSelection(
    draft,
    activitiesOf(draft),
    { ...selectionOf(draft, CATEGORIES), [activity]: categories },
    { ...selectionOf(draft, DETAILS), [activity]: details },
  );

export function withCategory(
  draft: Draft,
  activity: Activity,
  id: string,
  { roots, details }: Catalogue,
): Draft {
  // What the marketplace has taken out of the list since can't be seen, nor taken back.
  const offered = rootsFor({ roots }, activity).map((root) => root.id);
  const chosen = chosenCategories(draft, activity).filter((one) => offered.includes(one));
  const categories = toggled(chosen, id);
  const belongs = (detailId: string) =>
    details.some((detail) => detail.id === detailId && categories.includes(detail.rootId));
  return withChosen(draft, activity, categories, chosenDetails(draft, activity).filter(belongs));
}

/** Leaves out what hangs below something that isn't chosen, at any depth. */
function rooted(ids: string[], catalogue: Catalogue): string[] {
  const kept = ids.filter((id) => {
    const detail = catalogue.details.find((one) => one.id === id);
    return detail && (detail.parentId === detail.rootId || ids.includes(detail.parentId));
  });
  return kept.length === ids.length ? kept : rooted(kept, catalogue);
}

export function withDetail(
  draft: Draft,
  activity: Activity,
  id: string,
  catalogue: Catalogue,
): Draft {
  const chosen = chosenDetails(draft, activity);
  const details = toggled(chosen, id);
  return withChosen(
    draft,
    activity,
    chosenCategories(draft, activity),
    chosen.includes(id) ? rooted(details, catalogue) : details,
  );
}

const AREA = ['countryId', 'cityId', 'wardId'];
const POINT = ['latitude', 'longitude'];

/** What no longer holds once a place has another value. */
function undone(field: string, isRestaurant: boolean): Partial<RegistrationLocation> {
  if (AREA.includes(field)) return { locationConfirmed: false };
  // The service finds the area of a restaurant by its point.
  return isRestaurant && POINT.includes(field)
    ? { cityId: '', wardId: '', restaurantAreaFallback: false, locationConfirmed: false }
    : {};
}

const changePlace = (
  draft: Draft,
  key: string,
  change: (place: RegistrationLocation) => Partial<RegistrationLocation>,
): Draft => ({
  ...draft,
  merchants: locationsOf(draft).map((place) =>
    place.key === key ? { ...place, ...change(place) } : place,
  ),
});

export const withPlaceValue = (draft: Draft, key: string, field: string, value: unknown): Draft =>
  changePlace(draft, key, (place) => {
    const differs = textOf(place[field]) !== textOf(value);
    return { ...(differs && undone(field, restaurantOnly(draft))), [field]: value };
  });

/** The only country that there is says nothing new about a place, so what was confirmed stays so. */
export const withOnlyCountry = (draft: Draft, key: string, countryId: unknown): Draft =>
  changePlace(draft, key, () => ({ countryId }));

export function withoutPlace(draft: Draft, key: string): Draft {
  const merchants = locationsOf(draft).filter((place) => place.key !== key);
  const isLast = merchants.length === 1 && draft.payoutArrangement !== 'PER_MERCHANT';
  return { ...draft, merchants, ...(isLast && { payoutArrangement: 'SHARED' }) };
}
