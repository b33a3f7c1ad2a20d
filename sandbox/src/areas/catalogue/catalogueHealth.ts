/*
 * Reports whether the category tree holds together and tracks where the records of the old
 * catalogue went. The handlers share one list of old records, filled when the area is set up. A
 * decision posted on a record changes that list in place, so later requests for the report or the
 * mappings show it. The integrity answer joins two checks with a summary of verticals and build
 * groups, worked out anew for each request from the categories, nodes and products.
 */
import type {
  CatalogueIntegrityReport,
  OldRecord,
  OldRecords,
  SpecialistReport,
} from '../../../../operations-app/api/catalogue/catalogueHealth';
import { type Area, bodyOf } from '../../area';
import { BUILD_GROUPS, NOT_IN_BUILD, OLD_RECORDS, WITHOUT_PLACE } from '../../data/catalogue';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';

/**
 * The counts of the mappings are built from this list, so an outcome that no record has still
 * appears with 0, and an outcome missing here would get no count.
 */
const OUTCOMES = ['UNRESOLVED', 'DEPRECATED', 'MERGED', 'RENAMED', 'DIRECT_MAPPING'];

/** Whether the catalogue holds together, and what became of the one before it. */
export const catalogueHealth: Area = (app, { categories, catalogueNodes, catalogueProducts }) => {
  // Each record is copied because the POST handler below writes to it; without the copy, a
  // decision would alter the seed data itself.
  const old: OldRecord[] = OLD_RECORDS.map((record) => ({ ...record }));
  // A function and not a stored list, so that a record decided a moment ago is gone from the next
  // report.
  const unresolved = () => old.filter(({ outcome }) => outcome === 'UNRESOLVED');

  // A top category that isn't among the rows gives an empty set, and with it zero groups and
  // leaves, without asking the node tree for it.
  function vertical(name: string, topId: string) {
    const own = categories.rows.some(({ id }) => id === topId) ? catalogueNodes.within(topId) : [];
    // A node is a group when another node of the same set names it as parent; the rest are leaves.
    // With b and c below a, that makes 1 group and 3 - 1 = 2 leaves.
    const groups = own.filter(({ id }) => own.some(({ parentId }) => parentId === id));
    return {
      vertical: name,
      status: 'ACTIVE',
      group_count: groups.length,
      leaf_count: own.length - groups.length,
      groups: groups.map((group) => ({
        id: group.id,
        name: group.name,
        product_count: catalogueProducts.all.filter(({ categoryId }) =>
          catalogueNodes.within(group.id).some(({ id }) => id === categoryId),
        ).length,
      })),
    };
  }

  function specialists(): SpecialistReport {
    // A group stays in the list even when none of its ids is an active category; that is how it
    // reaches missing_build_groups below.
    const groups = Object.entries(BUILD_GROUPS).map(([name, ids]) => ({
      id: name,
      name,
      products: categories.rows.filter(
        ({ id }) => ids.includes(id) && catalogueNodes.of(id).status === 'ACTIVE',
      ),
    }));
    // Counts entries, not distinct ids, so each id should stand under one build group only. With
    // 40 rows and 12 entries, the shop is left with 28.
    const leaves = groups.flatMap(({ products }) => products).length;
    const nameOf = (wanted: string) => categories.rows.find(({ id }) => id === wanted)?.name;
    return {
      partition_status: 'ACTIVE',
      ready: false,
      build_group_count: groups.length,
      build_leaf_count: leaves,
      shop_leaf_count: categories.rows.length - leaves,
      specialist_verticals: [
        vertical('Health', 'pharmacy-health-wellness'),
        vertical('Farm', 'agricultural-supplies'),
      ],
      farm_unavailable_groups: [{ id: 'animal-feed', name: 'Animal feed' }],
      specialist_issues: [],
      missing_build_groups: groups.filter(({ products }) => products.length === 0),
      taxonomy_issues: NOT_IN_BUILD.map((issue) => ({ ...issue, name: nameOf(issue.category_id) })),
      unresolved_published_categories: WITHOUT_PLACE.filter(({ category_id }) =>
        unresolved().some(({ legacy_id }) => legacy_id === category_id),
      ),
      build_groups: groups.map(({ products, ...group }) => ({
        ...group,
        products: products.map(({ id, name }) => ({ id, name })),
      })),
    };
  }

  app.get('/operations/catalogue/integrity', (c) => {
    const ids = new Set(categories.rows.map(({ id }) => id));
    // Top categories have no parent and are skipped; only a parent id that no row carries counts
    // as cut off.
    const cutOff = categories.rows.filter(({ parentId }) => parentId && !ids.has(parentId));
    const waiting = unresolved();
    return c.json<CatalogueIntegrityReport>({
      ok: cutOff.length + waiting.length === 0,
      checks: [
        {
          key: 'parents',
          label: 'categories without their parent',
          count: cutOff.length,
          severity: 'ERROR',
          sample: cutOff.map(({ name }) => name),
        },
        {
          key: 'old-records',
          label: 'old records without a destination',
          count: waiting.length,
          severity: 'ERROR',
          sample: waiting.map(({ legacy_name }) => legacy_name),
        },
      ],
      consumer_goods_presentation: specialists(),
    });
  });

  app.get('/operations/catalogue/legacy-mappings', (c) =>
    c.json<OldRecords>({
      counts: Object.fromEntries(
        OUTCOMES.map((outcome) => [
          outcome,
          old.filter((record) => record.outcome === outcome).length,
        ]),
      ),
      mappings: old.filter(({ outcome }) => outcome === c.req.query('outcome')),
    }),
  );

  app.post('/operations/catalogue/legacy-mappings/:id', async (c) => {
    moduleHoldersOnly(c.var.person, 'POLICIES');
    const record = old.find(({ legacy_id }) => legacy_id === c.req.param('id'));
    if (!record) return refuse(404, 'This record does not exist.');
    const { outcome, targetId, reason } = await bodyOf<{
      outcome: OldRecord['outcome'];
      targetId: string;
      reason: string;
    }>(c);
    // Tested before the first write, so a refused decision leaves the record as it was.
    if (outcome === 'DIRECT_MAPPING' && !targetId) {
      return refuse(400, 'Say which category it becomes.');
    }
    // The target is rewritten by each decision: without a targetId it becomes null, while the
    // outcome and the note below keep their former values when they aren't sent.
    record.target = targetId ? { name: categories.with(targetId).name } : null;
    record.outcome = outcome ?? record.outcome;
    // An empty reason keeps the former note too, because this falls back on any empty text and not
    // just on a missing one.
    record.note = reason || record.note;
    return c.json({});
  });
};
