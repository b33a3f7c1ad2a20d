import { type PayrollRunAction, runAction } from '../../../api/payroll/payroll';
import type { PayrollRun } from '../../../api/payroll/payrollRecords';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { useReason } from '../../../desk-kit/decide/useReason';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { payrollRun } from '../queries';
import { useOverviewRead } from '../useOverviewRead';
import { runReviewKey, runWords } from './runRules';
import { runWriteEnd, useRunWrite } from './useRunWrite';

const DONE: Record<PayrollRunAction, string> = {
  prepare: 'The run is prepared.',
  submit: 'The run was sent to the Country CEO.',
  authorize: 'The run is authorized.',
  reject: 'The run is rejected.',
  execute: 'The payments are on their way.',
  cancel: 'The run is cancelled.',
};

/** The service's own words say what was sent, if anything. */
const doneWords = (answer: { messages?: string[] } | undefined, action: PayrollRunAction): string =>
  answer?.messages?.join('\n') || DONE[action];

export type MoneyDecision = 'authorize' | 'execute';

/** The steps of a whole run. */
export function useRunSteps({ runId }: Pick<PayrollRun, 'runId'>) {
  const overviewRead = useOverviewRead();
  const reason = useReason(3, runId);
  const act = useRunWrite(runId, {
    form: reason,
    restsOn: asSeen(payrollRun(runId), runReviewKey),
    send: (action: PayrollRunAction, { still }) => {
      const body = ['reject', 'cancel'].includes(action) ? { reason: reason.typed } : {};
      return runAction(runId, action, body, still);
    },
    done: doneWords,
  });
  const money = useDecision({
    form: reason,
    ...runWriteEnd(runId),
    read: payrollRun(runId),
    besides: [overviewRead],
    see: (now) => ({
      key: runReviewKey(now),
      termsHash: now.termsHash ?? undefined,
      // In words, for the worker who is told of a change.
      status: runWords(now.status),
      total: now.total,
    }),
    send: ({ choice, seen }: { choice: MoneyDecision; seen: { termsHash?: string } }, { still }) =>
      runAction(runId, choice, choice === 'authorize' ? { termsHash: seen.termsHash } : {}, still),
    done: (answer, { choice }) => doneWords(answer, choice),
  });
  return {
    act,
    money,
    reason,
    /** Its payments were changed, which makes it a draft again. */
    clear: () => {
      act.clear();
      money.clear();
    },
  };
}

export type RunSteps = ReturnType<typeof useRunSteps>;
