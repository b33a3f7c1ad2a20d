import type { CategoryListRow } from '../../api/categories/categories';
import { atLeast } from '../../desk-kit/form/kinds';
import { useForm } from '../../desk-kit/form/useForm';
import { percentage, percentOf, type Rate } from './rates';

const NAME = atLeast(2);

export type CategoryEdit = ReturnType<typeof useCategoryEdit>;

/**
 * What is typed into the open editor. It is kept above the list, so that nothing is lost while the
 * category is out of sight, behind a search or in a collapsed branch.
 * @param own The category's own rate in the chosen city.
 */
export function useCategoryEdit(category: CategoryListRow | undefined, own: Rate | undefined) {
  const of = category && { id: category.category_id, name: category.name };
  return {
    change: useForm(
      { name: category?.name ?? '', rate: own ? percentOf(own.commission_rate) : '', reason: '' },
      { of, kinds: { name: NAME, rate: percentage }, once: ['reason'] },
    ),
    /** Not the category's own: it may be added while a new name of that is still typed. */
    subcategory: useForm(
      { name: '', rate: '', reason: '' },
      { of, kinds: { name: NAME, rate: percentage }, once: true, inARow: true },
    ),
    /** A subcategory that was added, but whose rate was refused: under its name only that is still sent. */
    unrated: useForm({ added: undefined as { id: string; name: string } | undefined }, { of }),
  };
}
