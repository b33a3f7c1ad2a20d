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

/** How many writes of the open run are on their way, on all of it and on single payments, or still to be made. */
export const NO_RUN_WRITES = { run: 0, payment: 0, unsaved: 0 };

type Going = typeof NO_RUN_WRITES;

export const RunWrites = createContext<[Going, Dispatch<SetStateAction<Going>>]>([
  NO_RUN_WRITES,
  () => {},
]);

/**
 * Each card of a run sends its own writes, and each rests on the whole run. Only payments are settled side by side.
 * @param busy Whether this card's are on their way.
 * @returns Whether this card has to wait.
 */
export function useRunBusy(busy: boolean, of: keyof Going = 'run'): boolean {
  const [going, setGoing] = useContext(RunWrites);
  useEffect(() => {
    if (!busy) return undefined;
    const count = (by: 1 | -1) => setGoing((now) => ({ ...now, [of]: now[of] + by }));
    count(1);
    return () => count(-1);
  }, [busy, of, setGoing]);
  return busy || going.run > 0 || (of === 'run' && going.payment > 0);
}
