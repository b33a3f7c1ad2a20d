import { createContext, type Dispatch, type SetStateAction, useContext, useEffect } from 'react';
import { orDoubt } from '../../../desk-kit/outcome/failureWords';
import type { Families } from '../../../desk-kit/write/refreshFamilies';
import { useWrite, type WriteOptions } from '../../../desk-kit/write/useWrite';

const readsOf = (runId: string): Families => [
  ['payroll-run', runId],
  'payroll-runs',
  'payroll-overview',
];

/** How every write on a run ends: it is read again also after a refusal, which often means that it has moved on. */
export const runWriteEnd = (runId: string) => ({
  failed: orDoubt('That did not work.'),
  refresh: readsOf(runId),
  refreshAlways: true,
});

export const useRunWrite = <Answer, Input = void, Still = undefined>(
  runId: string,
  options: WriteOptions<Answer, Input, Still>,
) => useWrite<Answer, Input, Still>({ ...runWriteEnd(runId), ...options });

/** How many writes of the open run are on their way. */
export const RunWrites = createContext<[number, Dispatch<SetStateAction<number>>]>([0, () => {}]);

/**
 * Each card of a run sends its own writes, and each rests on the whole run.
 * @param busy Whether this card's are on their way.
 * @returns Whether any card's are.
 */
export function useRunBusy(busy: boolean): boolean {
  const [going, setGoing] = useContext(RunWrites);
  useEffect(() => {
    if (!busy) return undefined;
    setGoing((now) => now + 1);
    return () => setGoing((now) => now - 1);
  }, [busy, setGoing]);
  return busy || going > 0;
}
