/*
 * Serves the category tree to the console and the shop, and lets holders of the POLICIES module
 * change it. A category is kept in two halves under one id: categories.rows has the name, the
 * parent and the order, while details has the status, rules, picture and history. Reads join the
 * two with counts of products and listings. Changes check the request first, then write to the
 * halves and, for most edits, add a note to the history. The tree must stay free of loops and
 * within three levels, since the recursive helpers and the level numbers depend on it.
 */
import type {
  CatalogueNode,
  CategoryUsage,
  NodeEdit,
} from '../../../../operations-app/api/catalogue/catalogue';
import type {
  ListingRuleChange,
  NodeChange,
} from '../../../../operations-app/api/catalogue/catalogueRules';
import { type Area, bodyOf } from '../../area';
import { PERSONAL_LISTINGS } from '../../data/catalogue';
import { CATEGORY_RATES } from '../../data/categoryRates';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';
import type { KeptCategory } from '../../world/categories';
import { changeRules } from './catalogueRules';

type SentChange = NodeEdit &
  ListingRuleChange & { status: CatalogueNode['status']; version: number; reason: string };

const DEEPEST = 3;

/** What is sold, and in which categories. */
export const catalogue: Area = (
  app,
  { categories, catalogueNodes: details, catalogueProducts, wholesaleRates },
) => {
  const productsIn = (id: string) =>
    catalogueProducts.all.filter(({ categoryId }) => categoryId === id);
  // Counts sellers and not products: two products with 3 and 1 sellers make 4 offers.
  const offersIn = (id: string) => productsIn(id).flatMap(({ sellers }) => sellers).length;
  const personalIn = (id: string) => PERSONAL_LISTINGS[id] ?? 0;

  function nodesOf(rows: readonly KeptCategory[]): CatalogueNode[] {
    // The parents are looked up among the rows passed in, so these have to be the full list for
    // paths and levels to be right.
    const byId = new Map(rows.map((row) => [row.id, row]));
    const children = new Map<string, number>();
    // Counts direct children only, in one pass, so that the rows need not be searched again for
    // each category.
    for (const { parentId } of rows) {
      if (parentId) children.set(parentId, (children.get(parentId) ?? 0) + 1);
    }
    /** From the top down to a category. */
    const wayTo = (category: KeptCategory): KeptCategory[] => {
      const parent = byId.get(category.parentId ?? '');
      // A category whose parent is not found counts as a top one, which also ends the recursion.
      return parent ? [...wayTo(parent), category] : [category];
    };
    return rows.map((row) => {
      // The rules and the changes are taken out so that the list does not carry them, and the
      // picture is replaced by an address. That address holds the version, so a browser loads the
      // picture again once the version differs.
      const { rules, changes, picture, ...known } = details.of(row.id);
      // For Phones below Electronics the way has two entries, which gives level 2 and the path
      // "Electronics › Phones".
      const way = wayTo(row);
      return {
        id: row.id,
        parent_id: row.parentId,
        level: Math.min(way.length, DEEPEST) as CatalogueNode['level'],
        name: row.name,
        path: way.map(({ name }) => name).join(' › '),
        ...known,
        image_url: picture ? `/category-pictures/${row.id}?version=${known.version}` : '',
        image_fallback_url: '',
        merchant_listings: offersIn(row.id),
        c2c_listings: personalIn(row.id),
        bands: row.id === 'phones' ? 2 : 0,
        child_count: children.get(row.id) ?? 0,
      };
    });
  }

  /** How many levels a category and those below it take. */
  const depthOf = (id: string): number =>
    1 +
    Math.max(
      0,
      ...categories.rows.filter(({ parentId }) => parentId === id).map((row) => depthOf(row.id)),
    );

  function usageOf(id: string): CategoryUsage {
    // The list includes the category itself, which is why the number of children below is one
    // less. The counts cover the whole branch.
    const ids = details.within(id).map((row) => row.id);
    const sum = (count: (one: string) => number) =>
      ids.reduce((total, one) => total + count(one), 0);
    return {
      children: ids.length - 1,
      products: sum((one) => productsIn(one).length),
      merchant_listings: sum(offersIn),
      c2c_listings: sum(personalIn),
      bands: ids.includes('phones') ? 2 : 0,
      commission_rates: CATEGORY_RATES.filter(({ categoryId }) => ids.includes(categoryId)).length,
      wholesale_rates: wholesaleRates.filter(({ category_id }) => ids.includes(category_id ?? ''))
        .length,
      tax_rules: 0,
    };
  }

  const remove = (id: string) => {
    // This puts a new array in place, so code here reads categories.rows afresh and does not hold
    // on to it.
    categories.rows = categories.rows.filter((row) => row.id !== id);
  };

  app.get('/operations/catalogue', (c) => c.json({ nodes: nodesOf(categories.rows) }));

  app.get('/operations/catalogue/nodes/:id/dependencies', (c) =>
    c.json(usageOf(categories.with(c.req.param('id')).id)),
  );

  app.post('/operations/catalogue/nodes', async (c) => {
    moduleHoldersOnly(c.var.person, 'POLICIES');
    const {
      name = '',
      parentId = null,
      status = 'ACTIVE',
    } = await bodyOf<{
      name: string;
      parentId: string | null;
      status: 'ACTIVE' | 'DRAFT';
    }>(c);
    const { id } = categories.add(name, parentId, null);
    // The status belongs to the details, so it can be set only once the new row has its id.
    Object.assign(details.of(id), { status });
    return c.json({ id });
  });

  app.patch('/operations/catalogue/nodes/:id', async (c) => {
    moduleHoldersOnly(c.var.person, 'POLICIES');
    const id = c.req.param('id');
    const { version, reason, name, aliases, ...sent } = await bodyOf<SentChange>(c);
    // The version is checked before anything is written, so an edit based on an old state of the
    // category does not get through.
    const node = details.seen(id, version);
    const category = categories.with(id);
    if (name !== undefined && name.trim().length < 2) {
      return refuse(400, 'A name has 2 characters or more.');
    }
    // A field that was not sent keeps its present value and so does not appear as a change.
    const { status = node.status, channels = node.channels, description = node.description } = sent;
    // Aliases come as one text: "phone, , mobile" gives phone and mobile, as empty parts fall
    // away. An empty text clears the list, and a missing one leaves it alone.
    const next = {
      name: name?.trim() ?? category.name,
      status,
      channels,
      description,
      aliases: aliases?.split(',').flatMap((one) => one.trim() || []) ?? node.aliases,
    };
    // The old values are copied before the assignments below, and the name is added because it is
    // kept in the other half.
    const before = { ...node, name: category.name };
    const fields: NodeChange['fields'] = Object.entries(next).flatMap(([field, after]) => {
      const was = before[field as keyof typeof next];
      // Compared as JSON, because channels and aliases are arrays and two equal ones would differ
      // by identity. A new order counts as a change.
      return JSON.stringify(was) === JSON.stringify(after) ? [] : [{ field, before: was, after }];
    });
    // Changes to the listing rules join the same list, so one edit makes one entry in the history.
    fields.push(...changeRules(node.rules, sent, catalogueProducts));
    category.name = next.name;
    Object.assign(node, { status, channels, description, aliases: next.aliases });
    details.note(c.var.person, id, { action: 'UPDATE', reason, fields });
    return c.json({ id });
  });

  app.put('/operations/catalogue/order', async (c) => {
    moduleHoldersOnly(c.var.person, 'POLICIES');
    const { ids = [] } = await bodyOf<{ ids: string[] }>(c);
    // The ids are resolved before the rows are rebuilt, as the lookup reads those rows.
    const ordered = ids.map((id) => categories.with(id));
    // Their places stay, and they go into these in the new order.
    let next = 0;
    // With rows A, B, C, D and the ids D, B, the second and fourth places are filled anew: A, D,
    // C, B. Rows that were not named stay where they are.
    categories.rows = categories.rows.map((row) =>
      ids.includes(row.id) ? (ordered[next++] as KeptCategory) : row,
    );
    return c.json({});
  });

  app.post('/operations/catalogue/nodes/:id/archive', async (c) => {
    moduleHoldersOnly(c.var.person, 'POLICIES');
    const id = c.req.param('id');
    details.seen(id, (await bodyOf<{ version: number }>(c)).version);
    // The whole branch is archived, with a note for each category, while the version is checked
    // for the top one alone.
    for (const row of details.within(id)) {
      details.of(row.id).status = 'ARCHIVED';
      details.note(c.var.person, row.id, { action: 'ARCHIVE' });
    }
    return c.json({});
  });

  app.post('/operations/catalogue/nodes/:id/restore', (c) => {
    moduleHoldersOnly(c.var.person, 'POLICIES');
    const { id } = categories.with(c.req.param('id'));
    // Restores this category alone. Those below it that were archived with it stay ARCHIVED until
    // they are restored themselves.
    details.of(id).status = 'ACTIVE';
    details.note(c.var.person, id, { action: 'RESTORE' });
    return c.json({});
  });

  app.delete('/operations/catalogue/nodes/:id', (c) => {
    moduleHoldersOnly(c.var.person, 'POLICIES');
    const { id } = categories.with(c.req.param('id'));
    // One count above zero is enough to refuse. Children count as well, so a branch has to be
    // emptied from the bottom up.
    if (Object.values(usageOf(id)).some(Boolean)) {
      return refuse(409, 'This category is in use. Archive it, or merge it into another one.');
    }
    remove(id);
    return c.json({});
  });

  app.post('/operations/catalogue/nodes/:id/move', async (c) => {
    moduleHoldersOnly(c.var.person, 'POLICIES');
    const id = c.req.param('id');
    const { parentId = null, version } = await bodyOf<{ parentId: string; version: number }>(c);
    details.seen(id, version);
    // Without a parent the category moves to the top, where the way is empty and only its own
    // depth counts.
    const way = parentId ? details.wayUp(parentId) : [];
    // A loop would make wayTo and depthOf call themselves without end.
    if (way.some((row) => row.id === id)) {
      return refuse(400, 'A category can not lie below itself.');
    }
    // What lies below moves along, so its depth counts too: a way of 2 and a category with one
    // level of children make 4, which is over 3.
    if (way.length + depthOf(id) > DEEPEST) {
      return refuse(400, 'The tree has three levels. Move what lies below this category first.');
    }
    categories.with(id).parentId = parentId;
    details.note(c.var.person, id, { action: 'MOVE' });
    return c.json({});
  });

  app.post('/operations/catalogue/nodes/:id/merge', async (c) => {
    moduleHoldersOnly(c.var.person, 'POLICIES');
    const { id } = categories.with(c.req.param('id'));
    const { targetId = '' } = await bodyOf<{ targetId: string }>(c);
    const target = categories.with(targetId);
    // With equal levels the children that change parents keep their depth, so the limit of three
    // levels needs no check here.
    if (details.wayUp(id).length !== details.wayUp(target.id).length) {
      return refuse(400, 'Only categories of the same level can be merged.');
    }
    // Children and products go to the target before the row is removed, so that none is left with
    // a category that is gone. The history entry goes to the target, which is the one that
    // remains.
    for (const row of categories.rows) if (row.parentId === id) row.parentId = target.id;
    for (const product of productsIn(id)) product.categoryId = target.id;
    remove(id);
    details.note(c.var.person, target.id, {
      action: 'MERGE',
      fields: [{ field: 'from', after: id }],
    });
    return c.json({});
  });

  app.post('/operations/categories/:id/image', async (c) => {
    moduleHoldersOnly(c.var.person, 'POLICIES');
    const { id } = categories.with(c.req.param('id'));
    // The picture is kept as base64 text and turned into bytes when it is served.
    details.of(id).picture = (await bodyOf<{ dataBase64: string }>(c)).dataBase64;
    details.note(c.var.person, id, { action: 'PICTURE' });
    return c.json({});
  });

  app.delete('/operations/categories/:id/image', (c) => {
    moduleHoldersOnly(c.var.person, 'POLICIES');
    const { id } = categories.with(c.req.param('id'));
    details.of(id).picture = undefined;
    details.note(c.var.person, id, { action: 'PICTURE' });
    return c.json({});
  });

  app.get('/category-pictures/:id', (c) => {
    const { picture } = details.of(c.req.param('id'));
    return picture ? c.body(Buffer.from(picture, 'base64')) : c.notFound();
  });

  app.get('/catalogue/tree', (c) => {
    const channel = c.req.query('channel');
    // A category must be active and offered in the requested channel. Without a channel none
    // matches, and the tree is empty.
    const open = nodesOf(categories.rows).filter(
      ({ status, channels }) => status === 'ACTIVE' && channels.some((one) => one === channel),
    );
    // Starts at null and goes down through open categories only, so an active category below an
    // archived or draft one does not appear.
    const below = (parentId: string | null): object[] =>
      open
        .filter(({ parent_id }) => parent_id === parentId)
        .map(({ id, name }) => ({ id, name, children: below(id) }));
    return c.json({ categories: below(null) });
  });
};
