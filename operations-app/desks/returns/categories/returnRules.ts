import type { CategoryListRow } from '../../../api/categories/categories';

/**
 * Says of each category whether what was bought in it may be returned: by its own rule, or by that of the
 * nearest category above that has one. Where the way up ends or loops without one, it may not.
 */
export function returnRules(
  categories: readonly CategoryListRow[],
): (category: CategoryListRow) => boolean {
  const byId = new Map(categories.map((category) => [category.category_id, category]));
  return (category) => {
    const passed = new Set<CategoryListRow>();
    let at: CategoryListRow | undefined = category;
    while (at && !passed.has(at)) {
      if (typeof at.return_eligible === 'boolean') return at.return_eligible;
      passed.add(at);
      at = at.parent_id ? byId.get(at.parent_id) : undefined;
    }
    return false;
  };
}
