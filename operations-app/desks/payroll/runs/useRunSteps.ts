import { useEffect, useEffectEvent, useState } from 'react';
import { type PayrollRunAction, runAction } from '../../../api/payroll/payroll';
import type { PayrollRun } from '../../../api/payroll/payrollRecords';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { useReason } from '../../../desk-kit/decide/useReason';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { payrollRun } from '../queries';
import { useOverviewRead } from '../useOverviewRead';
import { stepsOf } from './paymentSteps';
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
const wordsOf = (answer?: { messages?: string[] }) => answer?.messages?.join('\n');

export type MoneyDecision = 'authorize' | 'execute';

/** The steps of a whole run. */
export function useRunSteps({ runId, payments }: Pick<PayrollRun, 'runId' | 'payments'>) {
  const overviewRead = useOverviewRead();
  const reason = useReason(3, runId);
  const [messages, setMessages] = useState<string>();
  const take = async (...step: Parameters<typeof runAction>) => {
    const answer = await runAction(...step);
    setMessages(wordsOf(answer));
    return answer;
  };
  const act = useRunWrite(runId, {
    form: reason,
    restsOn: asSeen(payrollRun(runId), runReviewKey),
    send: (action: PayrollRunAction, { still }) => {
      const body = ['reject', 'cancel'].includes(action) ? { reason: reason.typed } : {};
      return take(runId, action, body, still);
    },
    done: (answer, action) => wordsOf(answer) || DONE[action],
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
      take(runId, choice, choice === 'authorize' ? { termsHash: seen.termsHash } : {}, still),
    done: (answer, { choice }) => wordsOf(answer) || DONE[choice],
  });
  // Once the last bank transfer is settled, by whomever, words that still ask for it would have it made again.
  const awaitsTransfer = payments.some((payment) => stepsOf(payment).includes('record-manual'));
  const endMessages = useEffectEvent(() => {
    if (money.outcome?.text === messages) money.clear();
    setMessages(undefined);
  });
  useEffect(() => {
    if (!awaitsTransfer) endMessages();
  }, [awaitsTransfer]);
  return {
    act,
    money,
    reason,
    /** What the service said of the last step that went through. */
    messages,
    /** Its payments were changed, which makes it a draft again. */
    clear: () => {
      act.clear();
      money.clear();
      setMessages(undefined);
    },
  };
}

export type RunSteps = ReturnType<typeof useRunSteps>;
