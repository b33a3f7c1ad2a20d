/*
 * Works out which listing rules hold in a category and changes the rules and details kept for it.
 * Reading starts at the category and climbs to the top: some rules come from the nearest category
 * that has an answer, others hold as soon as one category on the way has them on. changeRules
 * writes straight into the rules object it is given and returns the old and new value of each
 * field. The details asked of a listing sit in one list shared by the attribute handlers, so a
 * saved detail shows in later answers.
 */
import type {
  CategoryDetail,
  ListingRuleChange,
  ListingRules,
  NodeChange,
  OwnRules,
  SavedDetail,
} from '../../../../operations-app/api/catalogue/catalogueRules';
import { type Area, bodyOf } from '../../area';
import { DETAIL_SEEDS } from '../../data/catalogue';
import { CATEGORY_RATES } from '../../data/categoryRates';
import { ITEM_CLASSES } from '../../data/intercity';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';
import type { CatalogueProducts } from '../../world/catalogueProducts';
import type { KeptCategory } from '../../world/categories';

/**
 * Pairs the name a rule has in a request with its name in the kept rules. Codes and the return
 * override are absent because changeRules treats them apart; a new plain rule needs a line here,
 * or it is ignored without notice.
 */
const SENT_AS: Partial<Record<keyof ListingRuleChange, keyof OwnRules>> = {
  returnClassification: 'return_classification',
  returnEligible: 'return_eligible',
  refurbishedAllowed: 'refurbished_allowed',
  requiresIncludedItems: 'requires_included_items',
  requiresManufacturingCountry: 'requires_manufacturing_country',
  authenticitySensitive: 'authenticity_sensitive',
  originUnknownAllowed: 'origin_unknown_allowed',
  handlingClassId: 'handling_class_id',
  variantDimensions: 'variant_dimensions',
  slug: 'slug',
};

/** Takes over what was sent of a category's rules, and gives what that changed. */
export function changeRules(
  rules: OwnRules,
  sent: ListingRuleChange,
  products: CatalogueProducts,
): NodeChange['fields'] {
  const { productReturnOverride: override, externalCodes: codes } = sent;
  // Both checks come before the first write, so a refused change leaves the rules whole. There is
  // no return here: the code counts on refuse to throw.
  if (override && !products.all.some(({ id }) => id === override.productId)) {
    refuse(404, 'This product does not exist.');
  }
  // An empty code passes, which lets a code be cleared; otherwise it takes exactly 8 digits, so
  // 1234567 is refused. The Google id isn't checked.
  if (codes && [codes.gs1Gpc, codes.unspsc].some((code) => !/^(\d{8})?$/.test(code))) {
    refuse(400, 'GS1 GPC and UNSPSC codes have 8 digits.');
  }
  // Only undefined means "not sent". False, null and empty text are taken over, so a rule can be
  // switched off or emptied.
  const next: Partial<OwnRules> = Object.fromEntries(
    Object.entries(SENT_AS).flatMap(([name, key]) => {
      const value = sent[name as keyof ListingRuleChange];
      return value === undefined ? [] : [[key, value]];
    }),
  );
  if (codes) {
    // The three codes are replaced together as one field, so a request has to carry all those that
    // should stay.
    next.external_codes = {
      google_product_taxonomy_id: codes.google,
      gs1_gpc: codes.gs1Gpc,
      unspsc: codes.unspsc,
    };
  }
  // Has to run before the assignment below, since it reads the former values from the object that
  // is about to change.
  const fields = Object.entries(next).map(([field, after]) => ({
    field,
    before: rules[field as keyof OwnRules],
    after,
  }));
  Object.assign(rules, next);
  // The override is reported as a change, but isn't written to the category's rules, as it
  // concerns a single product.
  return override
    ? [...fields, { field: 'product_return', before: null, after: override }]
    : fields;
}

/** What holds for the listings in a category. */
export const catalogueRules: Area = (app, { catalogueNodes, wholesaleRates }) => {
  // A flat list of copies, each with its category id. The PUT handler edits and extends it, and
  // the seeds stay untouched.
  const asked = Object.entries(DETAIL_SEEDS).flatMap(([categoryId, details]) =>
    details.map((detail) => ({ ...detail, categoryId })),
  );

  /** The first answer on the way up, with where it stands. */
  function found<Value>(
    way: KeptCategory[],
    ruleIn: (rules: OwnRules) => Value | null | undefined,
  ) {
    // The way starts with the category itself, so step 0 reads as "this category". False is an
    // answer and ends the climb; only null and undefined pass on. If the category has null and its
    // parent false, the result is false with the parent's name.
    for (const [steps, { id, name }] of way.entries()) {
      const value = ruleIn(catalogueNodes.of(id).rules);
      if (value !== null && value !== undefined) {
        return { value, from: steps ? name : 'this category' };
      }
    }
    return undefined;
  }

  function effectiveOf(way: KeptCategory[]): ListingRules['effective'] {
    // One category with the rule on is enough, so a category further down can't switch it off for
    // itself.
    const isOn = (key: keyof OwnRules) => way.some(({ id }) => catalogueNodes.of(id).rules[key]);
    // An empty class id is turned into null, so that the climb goes on to the parent instead of
    // stopping at a blank.
    const itemClass = found(way, (rules) => rules.handling_class_id || null);
    const byDefault = { value: true, from: 'the default' };
    return {
      returnable: found(way, (rules) => rules.return_eligible) ?? byDefault,
      refurbished_allowed: found(way, (rules) => rules.refurbished_allowed) ?? byDefault,
      requires_included_items: isOn('requires_included_items'),
      requires_manufacturing_country: isOn('requires_manufacturing_country'),
      authenticity_sensitive: isOn('authenticity_sensitive'),
      origin_unknown_allowed: isOn('origin_unknown_allowed'),
      handling_class: itemClass
        ? { name: ITEM_CLASSES[itemClass.value]?.name ?? itemClass.value, from: itemClass.from }
        : null,
      variant_dimensions: {
        value: found(way, ({ variant_dimensions: own }) => (own.length ? own : null))?.value ?? [],
      },
    };
  }

  app.get('/operations/catalogue/nodes/:id/policies', (c) => {
    const id = c.req.param('id');
    const way = catalogueNodes.wayUp(id);
    // Gives undefined for a category off the way up; the commission lists below use that to drop
    // rates that don't concern this category.
    const nameOf = (categoryId: string) => way.find((row) => row.id === categoryId)?.name;
    return c.json<ListingRules>({
      path: way.map(({ name }) => name).reverse(),
      own: catalogueNodes.of(id).rules,
      effective: effectiveOf(way),
      handling_classes: Object.entries(ITEM_CLASSES).map(([classId, { name }]) => ({
        class_id: classId,
        name,
      })),
      commission: {
        rule: 'The nearest rate on the way up holds; a rate of the city comes first.',
        b2c: CATEGORY_RATES.flatMap(({ categoryId, cityId, rates: [latest] }) => {
          // Only the first rate of each entry is taken. All rates on the way are listed, not just
          // the one that wins: a rate of 0.05 on the parent shows as 5 percent beside the parent's
          // name.
          const name = nameOf(categoryId);
          if (!name || !latest) return [];
          return [{ rate_percent: latest[0] * 100, applies_to: name, city_id: cityId }];
        }),
        bands: id === 'phones' ? ['Refurbished', 'Network-locked'] : [],
        b2b: wholesaleRates.flatMap(({ category_id, rate }) => {
          const name = nameOf(category_id ?? '');
          return name ? [{ rate_percent: Number(rate) * 100, applies_to: name }] : [];
        }),
      },
      tax: [{ name: 'VAT', rate_percent: 18, applies_to: 'all goods' }],
      c2c: way.some((row) => row.id === 'phones')
        ? [{ applies_to: 'Phones', allowed: true, high_risk: true }]
        : [],
    });
  });

  app.get('/operations/catalogue/nodes/:id/attributes', (c) => {
    const way = catalogueNodes.wayUp(c.req.param('id'));
    const channel = c.req.query('channel') ?? '';
    // Details come out nearest category first. One asked for by the category itself is marked as
    // its own; one from higher up carries that category's name. The same key on two levels appears
    // twice.
    const attributes = way.flatMap(({ id, name }, steps) =>
      asked
        .filter(({ categoryId, channels }) => categoryId === id && channels.includes(channel))
        .map(
          ({ categoryId, ...detail }): CategoryDetail => ({
            ...detail,
            own: steps === 0,
            inherited_from: steps ? name : null,
          }),
        ),
    );
    return c.json({ attributes });
  });

  // The id joins category and key, because a key alone can occur in several categories: "storage"
  // under "phones" becomes "phones-storage". The bare key is handed on separately.
  app.get('/operations/category-attributes', (c) =>
    c.json({
      attributes: asked.map(({ categoryId, attribute_id, ...detail }) => ({
        ...detail,
        attribute_id: `${categoryId}-${attribute_id}`,
        category_id: categoryId || null,
        key: attribute_id,
        filterable: true,
        active: true,
      })),
    }),
  );

  app.put('/operations/category-attributes', async (c) => {
    // The body is read before the permission check, since whether channels were sent decides which
    // module the worker must hold.
    const sent = await bodyOf<SavedDetail>(c);
    // Marketplace safety doesn't say where a detail is asked for.
    moduleHoldersOnly(c.var.person, sent.channels ? 'POLICIES' : 'RISK');
    const { key = '', label = '', channels = ['B2C', 'B2B', 'C2C'] } = sent;
    const categoryId = sent.categoryId ?? '';
    // The key must start with a small letter: screen_size passes, Size and 2nd don't.
    if (!/^[a-z][a-z0-9_]*$/.test(key)) {
      return refuse(400, 'A key has small letters, digits and underscores.');
    }
    // Builds a complete detail, not a patch. What isn't sent falls back to a default, so saving an
    // existing detail without "required" makes it optional, and leaving out the channels sets all
    // three.
    const detail = {
      attribute_id: key,
      label,
      data_type: sent.dataType ?? 'TEXT',
      unit: sent.unit,
      options: sent.options,
      required: Boolean(sent.required),
      channels,
      categoryId,
    };
    // Category and key together identify a detail. A match is overwritten in place, including unit
    // and options that are now undefined; otherwise the detail is added at the end.
    const kept = asked.find((one) => one.categoryId === categoryId && one.attribute_id === key);
    if (kept) Object.assign(kept, detail);
    else asked.push(detail);
    return c.json({});
  });

  app.get('/operations/catalogue/nodes/:id/history', (c) =>
    c.json({ changes: catalogueNodes.of(c.req.param('id')).changes }),
  );
};
