/*
 * Keeps the list of categories and the commission rates charged in them, for all cities or for
 * one. Rates are loaded from the seeds into a list with one history per category and city, latest
 * version first; the rates and history endpoints read it, and posting a commission puts a new
 * version in front. Versions hold percentages, while requests and the list of rates use fractions
 * written as text, so values are converted on the way in and out. Categories live in the shared
 * tree, so changes to them reach other areas.
 */
import type {
  CategoryListRow,
  NewCategory,
} from '../../../../operations-app/api/categories/categories';
import type {
  CategoryRate,
  NewCategoryRate,
  RateVersion,
} from '../../../../operations-app/api/categories/categoryRates';
import { type Area, bodyOf } from '../../area';
import { CATEGORY_RATES, FIXED_RATES } from '../../data/categoryRates';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';
import type { KeptCategory } from '../../world/categories';

/**
 * There is one entry for each pair of category and city; a null city stands for all cities.
 */
interface KeptRate {
  categoryId: string;
  cityId: string | null;
  /** The latest first. */
  versions: RateVersion[];
}

/**
 * Rounding removes the noise of binary fractions: 0.07 * 100 gives 7.000000000000001, and this
 * returns 7.
 */
const percentOf = (rate: number) => Number((rate * 100).toFixed(3));
/**
 * The reverse way, as text with five decimals: 7.5 becomes 0.07500, the form that the commission
 * handler asks for.
 */
const partOf = (percent: string | number) => (Number(percent) / 100).toFixed(5);

const rowOf = (category: KeptCategory): CategoryListRow => ({
  category_id: category.id,
  parent_id: category.parentId,
  name: category.name,
  is_canonical: category.isCanonical,
  return_eligible: category.returnEligible,
});

/**
 * Returns a list of one or none, so that flatMap drops an entry without versions.
 */
function answerOf({ categoryId, cityId, versions: [latest] }: KeptRate): CategoryRate[] {
  if (!latest) return [];
  // Compared with null and undefined explicitly, because a former rate of 0 is a real value and
  // must not be lost.
  const before = latest.previous_rate_percent;
  return [
    {
      category_id: categoryId,
      commission_rate: partOf(latest.rate_percent),
      scope: cityId ? 'CITY' : 'GLOBAL',
      updated_at: latest.effective_from,
      updated_by: latest.changed_by,
      previous_rate: before === null || before === undefined ? null : partOf(before),
    },
  ];
}

/**
 * The length is measured without outer spaces, and the trimmed name is what gets stored. A missing
 * name counts as empty and is refused.
 */
const nameIn = (name = '') =>
  name.trim().length >= 2 ? name.trim() : refuse(400, 'A name has 2 characters or more.');

/** The commercial categories, and what the platform keeps of the sales in them. */
export const categories: Area = (app, { categories: tree, places, wholesaleRates }) => {
  // Seeds run from latest to oldest, so place + 1 is the rate before and place - 1 the one after.
  // A version ends when the newer one starts, and the latest has no end. Three seeds get the
  // numbers 3, 2 and 1.
  const rates: KeptRate[] = CATEGORY_RATES.map(({ categoryId, cityId, rates: seeds }) => ({
    categoryId,
    cityId,
    versions: seeds.map(([rate, from, by, reason], place) => ({
      commission_policy_id: `${categoryId} ${cityId} ${seeds.length - place}`,
      rate_percent: percentOf(rate),
      previous_rate_percent: seeds[place + 1] ? percentOf(seeds[place + 1]?.[0] ?? 0) : null,
      effective_from: from,
      effective_to: seeds[place - 1]?.[1] ?? null,
      changed_by: by,
      reason,
    })),
  }));
  const rateIn = (categoryId: string, cityId: string | null) =>
    rates.find((rate) => rate.categoryId === categoryId && rate.cityId === cityId);

  app.get('/operations/categories', (c) => c.json(tree.rows.map(rowOf)));

  app.post('/operations/categories', async (c) => {
    moduleHoldersOnly(c.var.person, 'POLICIES');
    const sent = await bodyOf<NewCategory & { parentId: string }>(c);
    const { parentId = null, returnEligible = null } = sent;
    return c.json(rowOf(tree.add(nameIn(sent.name), parentId, returnEligible)));
  });

  app.patch('/operations/categories/:id', async (c) => {
    const category = tree.with(c.req.param('id'));
    const { name, returnEligible } = await bodyOf<{ name: string; returnEligible: boolean }>(c);
    // Only a new name needs the POLICIES module. The name is checked before the return setting is
    // touched, so a refused request changes neither.
    if (name !== undefined) {
      moduleHoldersOnly(c.var.person, 'POLICIES');
      category.name = nameIn(name);
    }
    // False is taken over; only a missing or null value keeps the present setting.
    category.returnEligible = returnEligible ?? category.returnEligible;
    return c.json(rowOf(category));
  });

  app.get('/operations/policy/commission/fixed', (c) => c.json(FIXED_RATES));
  app.get('/wholesale/commission-rates', (c) => c.json({ current: wholesaleRates }));

  // The city's own rates stand behind those of all cities, and so count.
  app.get('/operations/policy/commission/rates', (c) => {
    const cityId = c.req.query('cityId');
    const general = rates.filter((rate) => rate.cityId === null);
    // Without a city in the request this matches nothing, because undefined isn't the null of the
    // general rates; only those are returned then.
    const own = rates.filter((rate) => rate.cityId === cityId);
    return c.json([...general, ...own].flatMap(answerOf));
  });

  app.get('/operations/policy/commission/history', (c) => {
    // A request without a city asks for the history of the general rate, kept under null. An
    // unknown pair gives an empty list.
    const { categoryId = '', cityId = null } = c.req.query();
    return c.json(rateIn(categoryId, cityId)?.versions ?? []);
  });

  app.post('/operations/policy/commission', async (c, next) => {
    const sent = await bodyOf<NewCategoryRate & { deliveryCommissionRate: string }>(c);
    // The policy hub sends other versions to the same address.
    if (sent.deliveryCommissionRate !== undefined) return next();
    moduleHoldersOnly(c.var.person, 'POLICIES');
    const { categoryId = '', cityId = '', commissionRate = '', effectiveFrom = '' } = sent;
    const { id } = tree.with(categoryId);
    // The city must be a known one, so this endpoint sets city rates only and leaves the general
    // ones alone.
    if (!places.cities.some(({ city_id }) => city_id === cityId)) {
      return refuse(404, 'Choose one of the cities first.');
    }
    // Takes a fraction below 1 with exactly five decimals: 0.07500 passes, 0.075 and 1.00000
    // don't.
    if (!/^0\.\d{5}$/.test(commissionRate)) return refuse(400, 'This is no commission rate.');
    if ((sent.reason ?? '').trim().length < 3) return refuse(400, 'Say why the rate changes.');

    let kept = rateIn(id, cityId);
    // The first rate of a category in a city has no history yet, so an empty one is added to the
    // shared list and filled below.
    if (!kept) {
      kept = { categoryId: id, cityId, versions: [] };
      rates.push(kept);
    }
    // Must be read before the new version goes in front, after which the first entry would be the
    // new one.
    const [before] = kept.versions;
    // Closes the former version at the moment the new one starts, so the history has no gap
    // between them.
    if (before) before.effective_to = effectiveFrom;
    // Numbering carries on from the seeds: with two versions kept, the new one gets number 3.
    // Without a former version, the previous rate is null.
    kept.versions.unshift({
      commission_policy_id: `${id} ${cityId} ${kept.versions.length + 1}`,
      rate_percent: percentOf(Number(commissionRate)),
      previous_rate_percent: before?.rate_percent ?? null,
      effective_from: effectiveFrom,
      effective_to: null,
      changed_by: c.var.person.name,
      reason: sent.reason,
    });
    return c.json(kept.versions[0]);
  });
};
