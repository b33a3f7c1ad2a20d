import { useState } from 'react';
import { errorMessage } from '../../../states/errorMessage';
import { useOneAtATime } from '../../../states/useOneAtATime';

interface Options {
  /** Takes the chat out of the person's list; absent where that can't be done. */
  remove?: () => Promise<unknown>;
  hasUnsent: boolean;
  onDeleted: () => void;
}

/** Deleting a chat for oneself, which asks first and never takes unsent messages along. */
export function useDeleteChat({ remove, hasUnsent, onDeleted }: Options) {
  const [asking, setAsking] = useState(false);
  const [problem, setProblem] = useState<string>();
  const { busy, run } = useOneAtATime();
  return {
    problem,
    asking,
    busy,
    ask:
      remove &&
      (() => {
        setAsking(!hasUnsent);
        setProblem(
          hasUnsent
            ? 'Finish or review your unsent messages before deleting this chat.'
            : undefined,
        );
      }),
    cancel: () => setAsking(false),
    confirm: () =>
      run(async () => {
        const failure = await remove?.().then(
          () => undefined,
          (error: unknown) => errorMessage(error, 'Could not delete the chat. Try again.'),
        );
        setAsking(false);
        setProblem(failure);
        if (!failure) onDeleted();
      }),
  };
}
