import { useQuery } from '@tanstack/react-query';
import { InlineAlert, ListGroup } from '@vemora/ui';
import { changeCategory } from '../../../api/categories';
import { refusalOr } from '../../../desk-kit/write/failureWords';
import { Outcome } from '../../../desk-kit/write/Outcome';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { returnCategories } from '../queries';
import { CategoryEntry } from './CategoryEntry';
import { NewCategory } from './NewCategory';
import { returnRules } from './returnRules';

const FAILED = 'That did not work. Try again.';

/** Which items may be returned after delivery. */
export function Categories() {
  const { data: categories, error, fetchStatus, isFetching, refetch } = useQuery(returnCategories);
  const failed = error || (!categories && fetchStatus === 'paused');
  const change = useWrite({
    send: ({ categoryId, allow }: { categoryId: string; allow: boolean }) =>
      changeCategory(categoryId, { returnEligible: allow }),
    failed: FAILED,
    refresh: ['ops-categories'],
    refreshAlways: true,
  });
  const isAllowed = returnRules(categories ?? []);
  const { run } = change;
  return (
    <>
      <NewCategory failed={FAILED} />
      {failed && (
        <InlineAlert
          tone="alert"
          action={{ label: 'Try again', loading: isFetching, onPress: () => refetch() }}
        >
          {refusalOr(FAILED)(error)}
        </InlineAlert>
      )}
      <Outcome of={change} />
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
