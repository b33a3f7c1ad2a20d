import { useQuery } from '@tanstack/react-query';
import { InlineAlert, ListGroup } from '@vemora/ui';
import { changeCategory } from '../../../api/categories/categories';
import { Note } from '../../../desk-kit/layout/Note';
import { refusalOr } from '../../../desk-kit/write/failureWords';
import { Outcome } from '../../../desk-kit/write/Outcome';
import { type OutcomePlace, useWrite } from '../../../desk-kit/write/useWrite';
import { returnCategories } from '../queries';
import { FAILED, returnWrite } from '../returnWrite';
import { CategoryEntry } from './CategoryEntry';
import { NewCategory } from './NewCategory';
import { returnRules } from './returnRules';

/** Which items may be returned after delivery. */
export function Categories({ keepAt }: { keepAt: OutcomePlace }) {
  const { data: categories, error, fetchStatus, isFetching, refetch } = useQuery(returnCategories);
  const failed = error || (!categories && fetchStatus === 'paused');
  const change = useWrite({
    send: ({ categoryId, allow }: { categoryId: string; allow: boolean }) =>
      changeCategory(categoryId, { returnEligible: allow }),
    ...returnWrite,
    refresh: ['ops-categories'],
    keepAt,
  });
  const isAllowed = returnRules(categories ?? []);
  const { run } = change;
  return (
    <>
      <NewCategory keepAt={keepAt} />
      {failed && (
        <InlineAlert
          tone="alert"
          action={{ label: 'Try again', loading: isFetching, onPress: () => refetch() }}
        >
          {refusalOr(FAILED)(error)}
        </InlineAlert>
      )}
      <Outcome of={change} />
      {categories?.length === 0 && <Note>No categories.</Note>}
      {categories && (
        <ListGroup>
          {categories.map((category) => (
            <CategoryEntry
              key={category.category_id}
              category={category}
              allowed={isAllowed(category)}
              busy={change.busy}
              onChange={run}
            />
          ))}
        </ListGroup>
      )}
    </>
  );
}
