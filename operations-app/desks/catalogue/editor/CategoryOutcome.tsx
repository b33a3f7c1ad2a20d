import { useQueryClient } from '@tanstack/react-query';
import { Button } from '@vemora/ui';
import { ApiError } from '../../../core/client';
import { latestOutcome, type OutcomeProps } from '../../../desk-kit/outcome/Outcome';
import { OutcomeInSight } from '../../../desk-kit/outcome/OutcomeInSight';
import { refreshFamilies } from '../../../desk-kit/write/refreshFamilies';
import { TREE_READS } from '../queries';

/** How a change of a category ended. Where somebody else was faster, the worker can read it again. */
export function CategoryOutcome({ of }: Pick<OutcomeProps, 'of'>) {
  const queries = useQueryClient();
  const error = latestOutcome(of)?.error;
  return (
    <>
      <OutcomeInSight of={of} />
      {error instanceof ApiError && error.status === 409 && (
        <Button size="sm" variant="secondary" onPress={() => refreshFamilies(queries, TREE_READS)}>
          Read the category again
        </Button>
      )}
    </>
  );
}
