/*
 * Shows and changes the assumed weight and size of packed restaurant orders, per packaging
 * archetype. A read walks from the cuisine up to the restaurant category and takes the nearest
 * stored measurement, or else the built-in estimate. A write prepares a measurement and passes it
 * to the city changes, and it reaches the store only when that change is applied.
 */
import type { CategoryMeasurement } from '../../../../operations-app/api/shipping/categoryMeasurements';
import type {
  NewPackagingEstimate,
  PackagingEstimate,
  PackagingProfile,
  RestaurantPackaging,
} from '../../../../operations-app/api/shipping/restaurantPackaging';
import { type Area, bodyOf } from '../../area';
import type { Category } from '../../data/categories';
import { BUILT_IN_PACKAGING } from '../../data/restaurantPackaging';
import { demandReason } from '../../demandReason';
import { refuse } from '../../refusal';
import { approvingCity } from '../../world/approvingCity';
import { pathTo } from '../../world/shippingPolicies';

/**
 * Keeps packaging rows apart from other measurements of the same category; reading and writing
 * must build the key alike.
 */
const profileKeyOf = (archetype: string) => `restaurant-packaging:${archetype}`;

/** From all restaurants down to one cuisine. */
function restaurantPath(categoryId: string): [Category, ...Category[]] {
  const path = pathTo(categoryId);
  // If the path has no restaurants, findIndex gives -1 and the slice keeps just the last category,
  // so the check on the first id below still refuses it.
  const [first, ...rest] = path.slice(path.findIndex(({ id }) => id === 'restaurants'));
  return first?.id === 'restaurants'
    ? [first, ...rest]
    : refuse(404, `"${categoryId}" is neither the restaurant category nor a cuisine.`);
}

/**
 * Fills gaps field by field: a row with only a weight keeps the built-in lengths. A stored 0
 * stays, because only null and undefined fall back.
 */
const estimateOf = (row: CategoryMeasurement, builtIn: PackagingEstimate): PackagingEstimate => ({
  label: row.label ?? builtIn.label,
  weightKg: row.weight_kg ?? builtIn.weightKg,
  lengthCm: row.length_cm ?? builtIn.lengthCm,
  widthCm: row.width_cm ?? builtIn.widthCm,
  heightCm: row.height_cm ?? builtIn.heightCm,
  uncertaintyPct: row.uncertainty_pct ?? builtIn.uncertaintyPct,
});

/** How heavy and large packed restaurant orders are taken to be. */
export const restaurantPackaging: Area = (app, { cityChanges, categoryMeasurements: sizes }) => {
  const reasons = new Map<string, string>();

  function profileOf(path: Category[], key: string, defaults: PackagingEstimate): PackagingProfile {
    // The path runs from general to specific, so the search from the end finds the closest owner:
    // a cuisine's own row wins over that of all restaurants.
    const owner = path.findLast(({ id }) => sizes.find(id, profileKeyOf(key)));
    const row = owner && sizes.find(owner.id, profileKeyOf(key));
    if (!row) return { key, source: 'BUILT_IN', row: null, effective: defaults, defaults };
    const { measurement_id, version } = row;
    // The row counts as CATEGORY only if the requested category owns it; one found higher up is
    // INHERITED, and target_id tells where.
    return {
      key,
      source: owner === path.at(-1) ? 'CATEGORY' : 'INHERITED',
      row: {
        target_id: owner.id,
        version,
        measurement_id,
        reason: reasons.get(measurement_id) ?? 'Weighed at ten restaurants in Kampala',
      },
      effective: estimateOf(row, defaults),
      defaults,
    };
  }

  app.get('/operations/restaurant-packaging/:id', (c) => {
    const path = restaurantPath(c.req.param('id'));
    const { id, name } = path.at(-1) ?? path[0];
    return c.json<RestaurantPackaging>({
      category: { name, category_id: id },
      profiles: Object.entries(BUILT_IN_PACKAGING).map(([key, defaults]) =>
        profileOf(path, key, defaults),
      ),
    });
  });

  app.put('/operations/restaurant-packaging/:id/:key', async (c) => {
    const { person } = c.var;
    const { id, key } = c.req.param();
    // Called only for its refusal of categories outside restaurants; the path itself is not
    // needed.
    restaurantPath(id);
    const builtIn = BUILT_IN_PACKAGING[key] ?? refuse(404, 'This archetype does not exist.');
    const sent = await bodyOf<NewPackagingEstimate>(c);
    const { uncertaintyPct = 0, reason = '' } = sent;
    demandReason(reason, 5);
    // Built before the save so that both parts of apply use the same measurement id. The
    // uncertainty and the archetype are added on top of what the store prepares.
    const value: CategoryMeasurement = {
      ...sizes.changed({
        targetId: id,
        profileKey: profileKeyOf(key),
        label: builtIn.label,
        weightKg: sent.weightKg,
        lengthCm: sent.lengthCm,
        widthCm: sent.widthCm,
        heightCm: sent.heightCm,
      }),
      archetype: key,
      uncertainty_pct: uncertaintyPct,
    };
    return c.json(
      cityChanges.save(person, {
        module: 'MEASUREMENTS',
        action: 'SET_RESTAURANT_PACKAGING',
        cityId: approvingCity(person, sent.cityId),
        payload: sent,
        now: () => sizes.find(id, profileKeyOf(key)),
        // Runs only if the change is carried out, so a change that is held back leaves sizes and
        // reasons as they were. The reason is filed under the measurement id, where the read looks
        // it up.
        apply: () => {
          reasons.set(value.measurement_id, reason);
          sizes.set(id, value);
        },
      }),
    );
  });
};
