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
