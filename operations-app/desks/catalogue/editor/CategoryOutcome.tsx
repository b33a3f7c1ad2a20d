import { useQueryClient } from '@tanstack/react-query';
import { Button } from '@vemora/ui';
import { ApiError } from '../../../core/client';
import { Outcome } from '../../../desk-kit/write/Outcome';
import { refreshFamilies } from '../../../desk-kit/write/refreshFamilies';
import type { WriteOutcome } from '../../../desk-kit/write/useWrite';
import { TREE_READS } from '../queries';

/**
 * How a change of a category ended. Where somebody else was faster, the worker reads the category again
 * when they have no more use for what they typed: that begins afresh with a new version.
 */
export function CategoryOutcome({ of }: { of: { outcome?: WriteOutcome } }) {
  const queries = useQueryClient();
  const error = of.outcome?.error;
  return (
    <>
      <Outcome of={of} />
      {error instanceof ApiError && error.status === 409 && (
        <Button size="sm" variant="secondary" onPress={() => refreshFamilies(queries, TREE_READS)}>
          Read the category again
        </Button>
      )}
    </>
  );
}
