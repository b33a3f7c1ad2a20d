import type { CategoryListRow } from '../../../api/categories/categories';

/**
 * Says of each category whether what was bought in it may be returned: by its own rule, or else by that of its
 * parent. Where neither has one, it may not.
 */
export function returnRules(
  categories: readonly CategoryListRow[],
): (category: CategoryListRow) => boolean {
  const byId = new Map(categories.map((category) => [category.category_id, category]));
  return ({ return_eligible, parent_id }) =>
    return_eligible ?? byId.get(parent_id ?? '')?.return_eligible ?? false;
}
