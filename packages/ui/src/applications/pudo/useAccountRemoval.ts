import { useState } from 'react';
import { useOneAtATime } from '../../states/useOneAtATime';

/** Removes accounts that stand in the way of another way to be paid. */
export function useAccountRemoval(removePayout: (accountId: string) => Promise<unknown>) {
  const { busy, run } = useOneAtATime();
  const [error, setError] = useState<string>();
  const remove = (accountId: string) =>
    run(async () => {
      setError(undefined);
      await removePayout(accountId).catch(() =>
        setError('Could not remove the account. Try again.'),
      );
    });
  return { busy, error, remove };
}

export type AccountRemoval = ReturnType<typeof useAccountRemoval>;
