import { useQueryClient } from '@tanstack/react-query';
import type { RiskCaseAction, RiskCaseChange, RiskCaseRecord } from '../../../api/risk/risk';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { asAtPress } from '../../../desk-kit/form/asAtPress';
import { atLeast } from '../../../desk-kit/form/kinds';
import { sentTogether } from '../../../desk-kit/form/sentTogether';
import { useForm } from '../../../desk-kit/form/useForm';
import { orUnchanged, staleOr } from '../../../desk-kit/outcome/failureWords';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { changeRiskCase, riskCase } from '../queries';

const EVERY_WRITE = {
  failed: staleOr(
    'This case was updated by another operator. Refresh to see the latest - nothing was overwritten.',
    orUnchanged('Could not complete this action.'),
  ),
  refresh: ['risk-desk'],
  // The case shows it.
  done: null,
} as const;

export const LEAST_TEXT = 5;

/** What every action rests on. */
const reviewed = ({ version, status, severity, why_flagged }: RiskCaseRecord) => ({
  version,
  status,
  severity,
  evidence: why_flagged.evidence,
});

/** How a worker wants to close a case. */
export type Resolution = Required<Pick<RiskCaseChange, 'disposition' | 'note'>> &
  Pick<RiskCaseChange, 'evidenceReviewed'>;

/**
 * What a worker types and does on one case, one action at a time. It stands above the case's reading:
 * nothing is lost while that can't be read.
 */
export function useRiskWork(flagId: string) {
  const queries = useQueryClient();
  const escalation = useForm(
    { escalation: '' },
    { of: flagId, kinds: { escalation: atLeast(LEAST_TEXT) }, once: true },
  );
  const chosen = useForm({ disposition: '' }, { of: flagId, once: true });
  const resolution = useForm(
    { note: '', evidence: '' },
    { of: flagId, kinds: { note: atLeast(LEAST_TEXT) }, once: true, draft: 'resolution' },
  );
  const send = (action: RiskCaseAction, change: RiskCaseChange) =>
    changeRiskCase(queries, flagId, action, change);
  const investigate = useWrite({
    ...EVERY_WRITE,
    restsOn: asSeen(riskCase(flagId), reviewed),
    send: (expectedVersion: RiskCaseRecord['version']) => send('investigate', { expectedVersion }),
  });
  const escalate = useWrite({
    ...EVERY_WRITE,
    form: escalation,
    restsOn: asSeen(riskCase(flagId), reviewed),
    send: (expectedVersion: RiskCaseRecord['version']) =>
      send('escalate', { expectedVersion, reason: escalation.toSend('escalation') }),
  });
  const resolve = useDecision({
    ...EVERY_WRITE,
    form: asAtPress(sentTogether(resolution, chosen)),
    read: riskCase(flagId),
    see: (record, _resolution: Resolution) => reviewed(record),
    send: ({ seen, choice }) => send('resolve', { expectedVersion: seen.version, ...choice }),
  });
  const writes = [investigate, escalate, resolve];
  return {
    escalation,
    chosen,
    resolution,
    investigate,
    escalate,
    resolve,
    /** All of these, which tell in one place how they ended. */
    writes,
    busy: writes.some(({ busy }) => busy),
  };
}

export type RiskWork = ReturnType<typeof useRiskWork>;
