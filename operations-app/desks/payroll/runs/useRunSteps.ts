import { useState } from 'react';
import {
  type PayrollRunAction,
  type PayrollRunActionBody,
  runAction,
} from '../../../api/payroll/payroll';
import type { PayrollRun } from '../../../api/payroll/payrollRecords';
import type { StillSo } from '../../../api/request';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { useReason } from '../../../desk-kit/decide/useReason';
import { asAtPress } from '../../../desk-kit/form/asAtPress';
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

export type MoneyDecision = 'authorize' | 'execute';

/** The steps of a whole run, with what the service said of the last one. */
export function useRunSteps({ runId }: Pick<PayrollRun, 'runId'>) {
  const overviewRead = useOverviewRead();
  const reason = useReason(3, runId);
  const [messages, setMessages] = useState<readonly string[]>([]);
  const send = async (action: PayrollRunAction, body: PayrollRunActionBody, still: StillSo) => {
    const answer = await runAction(runId, action, body, still);
    setMessages(answer?.messages ?? []);
  };
  const act = useRunWrite(runId, {
    form: reason,
    restsOn: asSeen(payrollRun(runId), runReviewKey),
    send: (action: PayrollRunAction, { still }) =>
      send(action, ['reject', 'cancel'].includes(action) ? { reason: reason.typed } : {}, still),
    done: (_, action) => DONE[action],
  });
  const money = useDecision({
    form: asAtPress(reason),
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
      send(choice, choice === 'authorize' ? { termsHash: seen.termsHash } : {}, still),
    done: (_, { choice }) => DONE[choice],
  });
  return {
    act,
    money,
    reason,
    messages,
    /** Its payments were changed, which makes it a draft again. */
    clear: () => {
      act.clear();
      money.clear();
    },
  };
}

export type RunSteps = ReturnType<typeof useRunSteps>;
