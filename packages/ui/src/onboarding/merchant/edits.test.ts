import { FORM_OPTIONS } from '../../testing/formOptions';
import { type MerchantRegistrationDraft, selectionOf } from './draft/draft';
import { withCategory, withDetail, withoutPlace, withPlaceValue } from './edits';
import { detailsOffered, listedRoots, rootsInOrder } from './listedCategories';
import { asksArea } from './restaurantArea';

const catalogue = FORM_OPTIONS.merchantRegistrationCatalogue;
if (!catalogue) throw new Error('The choice lists have no catalogue.');

test('what hangs below an unchosen category goes with it', () => {
  const draft = {
    sellingActivities: ['BUILD'],
    activityCategoryIds: { BUILD: ['building-materials'] },
    activityDetailIds: { BUILD: ['white-cement', 'paint', 'cement'] },
  };
  const detailsOf = (changed: MerchantRegistrationDraft) =>
    selectionOf(changed, 'activityDetailIds').BUILD;
  expect(detailsOf(withDetail(draft, 'BUILD', 'cement', catalogue))).toEqual(['paint']);
  expect(detailsOf(withCategory(draft, 'BUILD', 'building-materials', catalogue))).toEqual([]);
  const withLost = { ...draft, activityCategoryIds: { BUILD: ['no-longer-offered'] } };
  const chosen = withCategory(withLost, 'BUILD', 'building-materials', catalogue);
  expect(selectionOf(chosen, 'activityCategoryIds').BUILD).toEqual(['building-materials']);
  const offered = (chosen: string[]) =>
    detailsOffered(catalogue, 'BUILD', 'building-materials', chosen).map(({ id }) => id);
  expect(offered([])).toEqual(['cement', 'paint']);
  expect(offered(['cement'])).toContain('white-cement');
});

test.each([
  ['', [], ['pharmacy-health-wellness', 'fashion', 'home-kitchen', 'building-materials']],
  [' CEMENT', ['fashion'], ['fashion', 'building-materials']],
  ['medicines and', [], ['pharmacy-health-wellness']],
  ['ships', [], []],
])('the search "%s" lists, with %p chosen: %p', (search, chosen, found) => {
  const roots = rootsInOrder(catalogue, 'RETAIL');
  expect(listedRoots(roots, catalogue, search, chosen).map(({ id }) => id)).toEqual(found);
});

describe('a place', () => {
  const found = {
    key: 'one',
    latitude: 0.3,
    longitude: '32.5',
    cityId: 'kampala',
    wardId: 'ntinda',
    locationConfirmed: true,
  };
  const changed = (activity: string, field: string, value: unknown) =>
    withPlaceValue({ sellingActivities: [activity], merchants: [found] }, 'one', field, value)
      .merchants;

  test('must be confirmed again elsewhere', () => {
    expect(changed('FARM', 'longitude', 32.5)).toEqual([{ ...found, longitude: 32.5 }]);
    expect(changed('FARM', 'wardId', 'kololo')).toMatchObject([{ locationConfirmed: false }]);
    expect(changed('FARM', 'latitude', 0.4)).toMatchObject([{ wardId: 'ntinda' }]);
    expect(changed('RESTAURANT', 'longitude', 32.5)).toMatchObject([{ wardId: 'ntinda' }]);
    expect(changed('RESTAURANT', 'latitude', 0.4)).toMatchObject([
      { cityId: '', wardId: '', locationConfirmed: false, restaurantAreaFallback: false },
    ]);
  });

  test.each([
    ['PER_MERCHANT', 2, 'PER_MERCHANT'],
    ['', 2, 'SHARED'],
    ['', 3, ''],
  ])('that goes leaves the arrangement "%s" of %i places as "%s"', (before, count, after) => {
    const merchants = ['one', 'two', 'three'].slice(0, count).map((key) => ({ key }));
    const draft = withoutPlace({ merchants, payoutArrangement: before }, 'one');
    expect(draft.payoutArrangement).toBe(after);
    expect(draft.merchants).toHaveLength(count - 1);
  });

  const unfound = { ...found, cityId: '', wardId: '' };
  test.each([
    ['found by the service', found, [found], false],
    ['not yet asked about', unfound, [], false],
    ['that the service could not find', unfound, [unfound], true],
    ['moved since then', { ...unfound, latitude: 1 }, [unfound], false],
    ['given up by the service', { ...unfound, restaurantAreaFallback: true }, [], true],
    ['with another area than before', { ...found, locationConfirmed: false }, [], true],
  ])('%s: the applicant is asked for the area: %p', (_place, place, saved, asked) => {
    const application = {
      applicationId: 'a',
      kind: 'MERCHANT_COMPANY',
      status: 'DRAFT',
      version: 1,
      data: { merchants: saved },
    };
    expect(asksArea(place, application)).toBe(asked);
  });
});
