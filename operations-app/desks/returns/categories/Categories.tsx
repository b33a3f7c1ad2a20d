import { useQuery } from '@tanstack/react-query';
import { InlineAlert } from '@vemora/ui';
import { changeCategory } from '../../../api/categories/categories';
import { Note } from '../../../desk-kit/layout/Note';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { refusalOr } from '../../../desk-kit/outcome/failureWords';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { NewCategory } from '../../categories/shared/NewCategory';
import { returnCategories } from '../queries';
import { FAILED, returnWrite } from '../returnWrite';
import { CategoryEntry, type RuleChange } from './CategoryEntry';
import { returnRules } from './returnRules';

/** Which items may be returned after delivery. */
export function Categories() {
  const { data: categories, error, fetchStatus, isFetching, refetch } = useQuery(returnCategories);
  const failed = error || (!categories && fetchStatus === 'paused');
  const change = useWrite({
    // Its row shows it.
    done: null,
    of: ({ categoryId, name }) => ({ id: categoryId, name }),
    restsOn: asSeen(returnCategories, (rows, { categoryId }: RuleChange) => {
      const category = rows.find(({ category_id }) => category_id === categoryId);
      return category && { returns: returnRules(rows)(category) };
    }),
    send: ({ categoryId, allow }: RuleChange) =>
      changeCategory(categoryId, { returnEligible: allow }),
    ...returnWrite,
    refresh: ['ops-categories'],
  });
  const isAllowed = returnRules(categories ?? []);
  return (
    <>
      <NewCategory title="New item category" />
      {failed && (
        <InlineAlert
          tone="alert"
          action={{ label: 'Try again', loading: isFetching, onPress: () => refetch() }}
        >
          {refusalOr(FAILED)(error)}
        </InlineAlert>
      )}
      {categories?.length === 0 && <Note>No categories.</Note>}
      {categories && (
        <RecordList of={categories} rowKey="category_id">
          {(category) => (
            <CategoryEntry category={category} allowed={isAllowed(category)} change={change} />
          )}
        </RecordList>
      )}
    </>
  );
}
