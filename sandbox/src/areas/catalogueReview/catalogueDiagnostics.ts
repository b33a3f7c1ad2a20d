/*
 * Explains which settings apply to a category and what a change to a product would touch. The
 * first handler collects the way from the category to the top and picks along it the retail and
 * wholesale rates, the delivery policy and the measurement profiles. Retail rates are fetched
 * through the app's own rates endpoint, not read from the data. The other two handlers find
 * products and count the offers, carts and orders tied to one. Nothing is changed here, and each
 * handler asks for the POLICIES module.
 */
import type {
  EffectiveConfiguration,
  FoundProduct,
  ProductImpact,
  RetailRate,
} from '../../../../operations-app/api/catalogueReview/catalogueDiagnostics';
import type { CategoryRate } from '../../../../operations-app/api/categories/categoryRates';
import { timeAgo } from '../../ago';
import type { Area } from '../../area';
import { MERCHANTS } from '../../data/marketplace';
import { mentions } from '../../mentions';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';
import type { KeptCategory } from '../../world/categories';

const WHOLESALE_SINCE = '2026-01-01T00:00:00.000Z';
/**
 * Takes the place of any category rate, for all cities and for a single one, once "restaurants" is
 * on the way up.
 */
const RESTAURANT_MEALS: RetailRate = {
  rate: '0.15',
  source: 'FIXED_VERTICAL',
  vertical: 'RESTAURANT',
};
const PERSONAL_SALES = '0.05';

/** Goods of one category that are charged apart. */
const BANDS: Readonly<Record<string, { category_id: string; name: string; b2c: string | null }[]>> =
  {
    phones: [
      { category_id: 'phones--refurbished', name: 'Refurbished', b2c: '0.0625' },
      { category_id: 'phones--network-locked', name: 'Network-locked', b2c: null },
    ],
  };

/** What applies to a category, and what hangs on a product. */
export const catalogueDiagnostics: Area = (app, world) => {
  const { categories, catalogueProducts, shippingPolicies, categoryMeasurements, wholesaleRates } =
    world;

  /** The category itself first, the top one last. */
  function wayUp(id: string): KeptCategory[] {
    // The climb ends at a category without a parent, so the parents must not form a loop. For a
    // category two levels below the top, the list has three entries.
    const category = categories.with(id);
    return [category, ...(category.parentId ? wayUp(category.parentId) : [])];
  }

  /** The row of the nearest category that has one. */
  const nearest = <Row extends { category_id?: string | null }>(way: KeptCategory[], rows: Row[]) =>
    way.flatMap(({ id }) => rows.find((row) => row.category_id === id) ?? [])[0];

  app.get('/operations/catalogue/nodes/:id/effective', async (c) => {
    moduleHoldersOnly(c.var.person, 'POLICIES');
    const { cityId = '' } = c.req.query();
    const way = wayUp(c.req.param('id'));
    // As the worker would be told on the desk that changes them.
    const told = await app.request(`/operations/policy/commission/rates?cityId=${cityId}`, {
      headers: { Authorization: c.req.header('Authorization') ?? '' },
    });
    // A flat list in which the rates of all cities and those of the chosen city stand side by
    // side, told apart by their scope.
    const rates = (await told.json()) as CategoryRate[];
    const nameOf = (rate: CategoryRate) => categories.with(rate.category_id).name;
    // Passes undefined through, so that a missing rate stays missing and can show up as a gap.
    const rowOf = (rate: CategoryRate | undefined): RetailRate | undefined =>
      rate && { rate: rate.commission_rate, source: 'CATEGORY', category: nameOf(rate) };
    // General and city rates are searched apart because a city rate wins even from further up.
    // With a general rate on phones and a city rate on its parent, the city gets the parent's
    // rate; one search over both would stop at phones.
    const general = nearest(
      way,
      rates.filter(({ scope }) => scope === 'GLOBAL'),
    );
    const own = nearest(
      way,
      rates.filter(({ scope }) => scope !== 'GLOBAL'),
    );
    const fixed = way.some(({ id }) => id === 'restaurants') ? RESTAURANT_MEALS : undefined;
    // This leaves city rates aside, so a category with only a city rate still gets the gap notice
    // about all cities.
    const everywhere = fixed ?? rowOf(general);
    // Without a city rate, the city falls back on the general one, and the answer then gives its
    // scope as GLOBAL.
    const inCity = fixed ?? rowOf(own ?? general);
    // When no category on the way has a wholesale rate, the one without a category serves as the
    // general rate.
    const wholesale =
      nearest(way, wholesaleRates) ?? wholesaleRates.find(({ category_id }) => !category_id);
    // The cast tells the type checker that there is a first entry; wayUp puts the category itself
    // there.
    const [{ id }] = way as [KeptCategory];
    const delivery = shippingPolicies.effective(id);
    // Keeps the profiles of the whole way, nearest first, each with the name of the category it
    // comes from. An empty result is reported as a gap.
    const profiles = way.flatMap((category) =>
      categoryMeasurements.in(category.id).map((profile) => ({ ...profile, node: category.name })),
    );

    // The way runs upwards, so it is reversed to read from the top category down.
    return c.json<EffectiveConfiguration>({
      path: way.map(({ name }) => name).reverse(),
      gaps: [
        ...(everywhere ? [] : ['No B2C rate holds here in all cities.']),
        ...(profiles.length
          ? []
          : ['Listings without a size of their own have none to fall back on.']),
      ],
      commission: {
        b2c_city: cityId && inCity ? { ...inCity, scope: own ? 'CITY' : 'GLOBAL' } : null,
        b2c_global: everywhere ?? null,
        b2b: wholesale ? { ...wholesale, effective_from: WHOLESALE_SINCE } : null,
        c2c_personal_sale: way.some(({ name }) => name === 'Food & drinks') ? null : PERSONAL_SALES,
        commission_bands: BANDS[id] ?? [],
      },
      shipping_policy: delivery,
      measurement_profiles: profiles,
      at: timeAgo(0),
    });
  });

  app.get('/operations/catalogue/products-search', (c) => {
    moduleHoldersOnly(c.var.person, 'POLICIES');
    const wanted = (c.req.query('q') ?? '').toLowerCase();
    // Id and barcode have to match in full, while the name goes through mentions. The search text
    // is in small letters by now, so an id with capitals would not be found.
    const found = catalogueProducts.all.filter(
      ({ id, name, barcode }) => id === wanted || barcode === wanted || mentions(wanted, name),
    );
    // At most 20 products go out, in catalogue order, with no sign that there were more.
    return c.json<{ items: FoundProduct[] }>({
      items: found.slice(0, 20).map(({ id, name, categoryId, barcode, sellers }) => ({
        product_id: id,
        name,
        category: categories.rows.find((row) => row.id === categoryId)?.name,
        gtin: barcode,
        offers: sellers.length,
      })),
    });
  });

  app.get('/operations/catalogue/products/:id/impact', (c) => {
    moduleHoldersOnly(c.var.person, 'POLICIES');
    const product = catalogueProducts.all.find(({ id }) => id === c.req.param('id'));
    if (!product) return refuse(404, 'This product does not exist.');
    const { id, name, sellers } = product;
    // A merchant counts as a restaurant when its entry has a "food" field, whatever the field
    // holds.
    const isMeal = (merchantId: keyof typeof MERCHANTS) => 'food' in MERCHANTS[merchantId];
    // Puts the retail and food items of all order lines into one list; a line may lack either
    // kind.
    const ordered = world.orders
      .flatMap(({ lines }) => lines)
      .flatMap((line) => [...(line.retail_items ?? []), ...(line.food_items ?? [])]);
    // Some figures are derived: with 2 sellers, the carts come to 2 * 3 = 6, and wholesale offers
    // are 2 if the name contains "kg", else 0. Past items are matched by name, since the
    // comparison uses no id, and each counts once whatever its quantity.
    return c.json<ProductImpact>({
      product: { name },
      offers: {
        live: sellers.length,
        b2c_published: sellers.filter(({ published }) => published).length,
        wholesale_offers: name.includes('kg') ? sellers.length : 0,
        restaurant_dishes: sellers.filter(({ merchantId }) => isMeal(merchantId)).length,
      },
      carts_holding_it: sellers.length * 3,
      past_order_items: ordered.filter((item) => item.name === name).length,
      variants: 0,
      shared_images: product.barcode ? 2 : 1,
      sellers_to_notify: sellers.map(({ merchantId, published }) => ({
        merchant_product_id: `${id}-${merchantId}`,
        name: MERCHANTS[merchantId].name,
        published,
      })),
      never_changed: ['prices of the sellers', 'past orders', 'reviews'],
      after_change: 'Sellers see the new name and photos at once.',
    });
  });
};
