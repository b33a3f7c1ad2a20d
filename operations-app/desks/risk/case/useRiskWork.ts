import { useQueryClient } from '@tanstack/react-query';
import type { RiskCaseAction, RiskCaseChange } from '../../../api/risk/risk';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { useForm } from '../../../desk-kit/form/useForm';
import { orUnchanged, staleOr } from '../../../desk-kit/write/failureWords';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { changeRiskCase, riskCase } from '../queries';
import { VIOLATION } from '../riskWords';

const EVERY_WRITE = {
  failed: staleOr(
    'This case was updated by another operator. Refresh to see the latest - nothing was overwritten.',
    orUnchanged('Could not complete this action.'),
  ),
  refresh: ['risk-desk'],
} as const;

const NOTHING_TYPED = { escalation: '', disposition: '', note: '', evidence: '' };

/** What was typed goes once it has been sent. */
const SENT_WITH: Record<RiskCaseAction, Partial<typeof NOTHING_TYPED>> = {
  investigate: {},
  escalate: { escalation: '' },
  resolve: { disposition: '', note: '', evidence: '' },
};

/** How a worker wants to close a case. */
export type Resolution = Required<Pick<RiskCaseChange, 'disposition' | 'note'>> &
  Pick<RiskCaseChange, 'evidenceReviewed'>;

/**
 * What a worker types and does on one case, one action at a time. It stands above the case's reading:
 * nothing is lost, and no failure goes untold, while that can't be read.
 */
export function useRiskWork(flagId: string) {
  const queries = useQueryClient();
  const typed = useForm(NOTHING_TYPED, { of: flagId });
  const send = async (action: RiskCaseAction, change: RiskCaseChange) => {
    clear();
    const answer = await changeRiskCase(queries, flagId, action, change);
    typed.set(SENT_WITH[action]);
    return answer;
  };
  const act = useWrite({
    ...EVERY_WRITE,
    send: ({ action, ...change }: RiskCaseChange & { action: 'investigate' | 'escalate' }) =>
      send(action, change),
    done: (_answer, { action }) =>
      action === 'escalate' ? 'The case is escalated.' : 'The case is under investigation.',
  });
  const resolve = useDecision({
    ...EVERY_WRITE,
    read: riskCase(flagId),
    see: ({ version, status, severity, why_flagged }, _resolution: Resolution) => ({
      version,
      status,
      severity,
      evidence: why_flagged.evidence,
    }),
    send: ({ seen, choice }) => send('resolve', { expectedVersion: seen.version, ...choice }),
    done: (_answer, { choice }) =>
      choice.disposition === VIOLATION
        ? 'The violation is proposed. A different Risk worker must confirm it.'
        : 'The case is resolved.',
  });
  function clear() {
    act.clear();
    resolve.clear();
  }
  return {
    typed,
    act,
    resolve,
    busy: act.busy || resolve.busy,
    /** Takes away what the last action came to. */
    clear,
  };
}

export type RiskWork = ReturnType<typeof useRiskWork>;
