/*
 * Serves appeals, variant values and category requests, and works out how well each category is
 * stocked. Appeals and requests are open work: deciding one takes it out of its array, so the
 * lists, the analytics counts and a second decision all see that it is gone. Accepting a category
 * request changes the product in the catalogue that the area was given, and the coverage figures
 * are calculated from that catalogue on each request. The least number of offers is kept in one
 * variable that the coverage route reads and the settings route replaces.
 */
import type {
  CoveredCategory,
  ListingAppealDetail,
} from '../../../../operations-app/api/marketplaceTrust/listingAppeals';
import { timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { CATEGORY_REQUESTS, LISTING_APPEALS, VARIANT_VALUES } from '../../data/listingAppeals';
import { writesNeed } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';

const ROOT = '/operations/marketplace-trust';
/**
 * This path lies outside ROOT, so it has to be listed by itself in writesNeed below.
 */
const MINIMUM = '/operations/partners/merchant-accounts/settings/browse_category_minimum';

/** What merchants ask for their listings, and how well the categories are stocked. */
export const listingAppeals: Area = (app, { categories, catalogueProducts }) => {
  const appeals = LISTING_APPEALS();
  const values = VARIANT_VALUES();
  const requests = CATEGORY_REQUESTS();
  // Null means that there is no minimum, which isn't the same as the starting value of 1: at 1 a
  // category without offers is hidden, at null it is shown.
  let minimumOffers: number | null = 1;
  // The write handlers below make no role check of their own. A new write route outside these
  // paths needs its own entry here.
  writesNeed(app, 'RISK', [
    `${ROOT}/listing-appeals`,
    `${ROOT}/variant-values`,
    `${ROOT}/variant-dimensions`,
    `${ROOT}/category-requests`,
    MINIMUM,
  ]);

  // Gives back the stored object, not a copy, so the start route can change its status in place.
  // An id that never existed gets the same answer as a decided one.
  const appealWith = (id: string) =>
    appeals.find(({ appeal_id }) => appeal_id === id) ??
    refuse(404, 'This appeal has been decided.');

  app.get(`${ROOT}/listing-appeals`, (c) => c.json({ appeals }));

  app.get(`${ROOT}/listing-appeals/:id`, (c) => {
    const { submitted_at, status } = appealWith(c.req.param('id'));
    return c.json<ListingAppealDetail>({
      required_evidence: 'A photo of the product with its label',
      evidence: { photos: 2, certificate: 'certificate-77' },
      validation: { title: 'PASSED', photos: 'PASSED', price: 'PASSED' },
      history: [
        { created_at: submitted_at, kind: 'APPEAL_SUBMITTED' },
        ...(status === 'UNDER_REVIEW' ? [{ created_at: timeAgo(30), kind: 'REVIEW_STARTED' }] : []),
      ],
    });
  });

  app.post(`${ROOT}/listing-appeals/:id/start`, (c) => {
    const appeal = appealWith(c.req.param('id'));
    appeal.status = 'UNDER_REVIEW';
    return c.json(appeal);
  });

  app.post(`${ROOT}/listing-appeals/:id/decide`, async (c) => {
    const appeal = appealWith(c.req.param('id'));
    const { message } = await bodyOf<{ message: string }>(c);
    if (!message) return refuse(400, 'Write a message to the merchant.');
    // Only the message is checked and nothing of the decision is kept; removing the appeal is what
    // marks it as decided.
    appeals.splice(appeals.indexOf(appeal), 1);
    return c.json({});
  });

  app.get(`${ROOT}/variant-values`, (c) => c.json({ values }));

  app.post(`${ROOT}/variant-values`, async (c) => {
    const sent = await bodyOf<Record<string, string> & { aliases: string[] }>(c);
    const { dimension = '', value, size_system } = sent;
    if (!['COLOR', 'SIZE', 'MODEL'].includes(dimension))
      return refuse(400, 'COLOR, SIZE or MODEL?');
    if (!value) return refuse(400, 'Name the value.');
    // A size means little without its system, so SIZE needs one while COLOR and MODEL may leave it
    // out.
    if (dimension === 'SIZE' && !size_system) return refuse(400, 'Name the size system.');
    values.push({
      value_id: `variant-${values.length + 1}`,
      dimension,
      size_system,
      label: value,
      category_id: sent.category_id,
      product_id: sent.product_id,
      aliases: sent.aliases ?? [],
      active: true,
    });
    // The value that was just pushed is the last one, since nothing is awaited in between.
    return c.json(values.at(-1));
  });

  app.put(`${ROOT}/variant-dimensions/:id`, (c) => {
    categories.with(c.req.param('id'));
    return c.json({});
  });

  app.get(`${ROOT}/category-requests`, (c) => c.json({ requests }));

  app.post(`${ROOT}/category-requests/:id/decide`, async (c) => {
    const place = requests.findIndex(({ suggestion_id }) => suggestion_id === c.req.param('id'));
    // An unknown id gives place -1, and requests[-1] is undefined, so the refusal also covers that
    // case before splice could use the -1.
    const request = requests[place] ?? refuse(404, 'This request has been decided.');
    const { decision, note } = await bodyOf<{ decision: string; note: string }>(c);
    if (decision === 'DECLINE' && !note) return refuse(400, 'Tell the merchant why.');
    const moved = catalogueProducts.all.find(({ id }) => id === request.productId);
    // A product that the catalogue doesn't hold is passed over, and the request is still closed.
    if (decision === 'ACCEPT' && moved) moved.categoryId = request.categoryId;
    requests.splice(place, 1);
    return c.json({});
  });

  app.get(`${ROOT}/listing-analytics`, (c) =>
    c.json({
      listings: catalogueProducts.all.length,
      open_appeals: appeals.length,
      category_requests: requests.length,
      rejected_this_month: 14,
    }),
  );

  const coverageOf = ({
    id,
    name,
    parentId,
  }: (typeof categories.rows)[number]): CoveredCategory => {
    // Collects the category and what lies under it in a single pass, so a parent must stand before
    // its children in rows. With food, fruit (under food) and apples (under fruit), food gathers
    // all three; if apples stood before fruit, it would be missed.
    const below = new Set([id]);
    for (const row of categories.rows) if (below.has(row.parentId ?? '')) below.add(row.id);
    const products = catalogueProducts.all.filter(({ categoryId }) => below.has(categoryId));
    // Counts offers, not products: a product with three sellers, two of them published, adds two.
    // A merchant with several offers is still counted once in merchants below.
    const offers = products.flatMap(({ sellers }) => sellers.filter(({ published }) => published));
    return {
      name,
      parent_id: parentId,
      live_offers: offers.length,
      merchants: new Set(offers.map(({ merchantId }) => merchantId)).size,
      shown_in_browse: offers.length >= (minimumOffers ?? 0),
      completeness_percent: offers.length
        ? { photo: 100, brand: 50, pack_size: null, description: 75 }
        : null,
    };
  };

  app.get(`${ROOT}/category-coverage`, (c) =>
    c.json({
      note:
        minimumOffers === null
          ? 'Every category is shown in Browse.'
          : `Least number of live offers for a category in Browse: ${minimumOffers}.`,
      categories: categories.rows.map(coverageOf),
    }),
  );

  app.put(MINIMUM, async (c) => {
    const { value } = await bodyOf<{ value: { minimumOffers: number | null } }>(c);
    // A body without a value, or without minimumOffers, removes the minimum. Zero is kept as 0,
    // because ?? replaces only null and undefined.
    minimumOffers = value?.minimumOffers ?? null;
    return c.json({});
  });
};
