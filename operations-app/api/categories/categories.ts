import { get, patch, path, post } from '../request';

/** A category of the flat commercial list. */
export interface CategoryListRow {
  category_id: string;
  /** Null at the top. */
  parent_id?: string | null;
  name: string;
  /** One of the master categories, which are listed before the others. */
  is_canonical: boolean;
  /** Whether what was bought may be returned; null follows the parent. */
  return_eligible?: boolean | null;
}

export const listCategories = () => get<CategoryListRow[]>('/operations/categories');

export type NewCategory = { name: string } & (
  | { returnEligible: boolean }
  | { parentId: string; returnEligible: null }
);

export const createCategory = (category: NewCategory) =>
  post<CategoryListRow>('/operations/categories', category);

export const changeCategory = (
  categoryId: string,
  change: { name: string } | { returnEligible: boolean },
) => patch(path`/operations/categories/${categoryId}`, change, 'one value');
