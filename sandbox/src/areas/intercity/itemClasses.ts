/*
 * Keeps in memory the item classes, each with the vehicles that may carry it, and the class that
 * each category belongs to. Both lists are built once from the data and changed in place by the
 * two PUT routes, which first ask for a country-wide right and a reason; the GET route returns
 * them as they stand.
 */
import type {
  ItemClassChange,
  ItemClassList,
} from '../../../../operations-app/api/intercity/itemClasses';
import { type Area, bodyOf } from '../../area';
import { CATEGORIES } from '../../data/categories';
import { CATEGORY_CLASSES, ITEM_CLASSES } from '../../data/intercity';
import { demandReason } from '../../demandReason';
import { refuse } from '../../refusal';
import type { Person } from '../../world/people';

const CODES = ['MOTORCYCLE', 'TRICYCLE', 'VAN', 'TRUCK', 'BUS'];
/**
 * Used to find the second level: only children of a category without a parent can be given a
 * class.
 */
const ROOTS = CATEGORIES.filter(({ parentId }) => !parentId).map(({ id }) => id);

function countryPoliciesOnly({ profile: { admin, modules = [], scope } }: Person) {
  if ((admin || modules.includes('POLICIES')) && scope?.level !== 'CITY') return;
  refuse(403, 'Item classes are set for the whole country.');
}

/** Which vehicles may carry what between cities. */
export const itemClasses: Area = (app) => {
  const classes: ItemClassList['classes'] = Object.entries(ITEM_CLASSES).map(
    ([classId, { name, carriedBy }]) => ({
      classId,
      name,
      vehicles: Object.fromEntries(CODES.map((code) => [code, carriedBy.includes(code)])),
    }),
  );
  const categories = CATEGORIES.filter(({ parentId }) => parentId && ROOTS.includes(parentId)).map(
    ({ id, name }) => ({ categoryId: id, name, classId: CATEGORY_CLASSES[id] ?? null }),
  );

  app.get('/operations/item-classes', (c) =>
    c.json<ItemClassList>({ classes, vehicleClasses: CODES, categories }),
  );

  app.put('/operations/item-classes', async (c) => {
    countryPoliciesOnly(c.var.person);
    const { classId, name = '', vehicles = {}, ...sent } = await bodyOf<ItemClassChange>(c);
    demandReason(sent.reason);
    // A class may keep its own name, as it is left out of the comparison. A new one has no
    // classId, so it is compared with every stored class.
    if (classes.some((one) => one.classId !== classId && one.name === name)) {
      return refuse(409, `There is a class "${name}" already.`);
    }
    if (!classId) {
      classes.push({ classId: `class-${classes.length + 1}`, name, vehicles });
      return c.json({});
    }
    const stored = classes.find((one) => one.classId === classId);
    if (!stored) return refuse(404, 'This class does not exist.');
    // vehicles is replaced as a whole, not merged, so a vehicle left out of the request is gone
    // from the class.
    Object.assign(stored, { name, vehicles });
    return c.json({});
  });

  app.put('/operations/item-classes/categories/:id', async (c) => {
    countryPoliciesOnly(c.var.person);
    const { classId = null, ...sent } = await bodyOf<{ classId: string | null; reason: string }>(c);
    demandReason(sent.reason);
    const category = categories.find(({ categoryId }) => categoryId === c.req.param('id'));
    if (!category) return refuse(404, 'This category does not exist.');
    // A missing or null classId takes the class away.
    category.classId = classId;
    return c.json({});
  });
};
