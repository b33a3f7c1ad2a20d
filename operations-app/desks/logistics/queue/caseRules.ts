import type { LogisticsCase } from '../../../api/logistics/logistics';
import { codeLabels } from '../../../desk-kit/words';

export const CASE_KIND_LABELS = {
  SPLIT_PLAN: 'Split plan',
  FAILED_DELIVERY_REROUTE: 'Pickup-point reroute',
  RETURN_TO_ORIGIN: 'Return to seller',
};

export const caseKindLabel = codeLabels(CASE_KIND_LABELS, String);

/** The states in which a case waits for a decision. */
export const ATTENTION_STATUSES: readonly string[] = [
  'ACTION_REQUIRED',
  'INVESTIGATION',
  'REVIEW',
  'BLOCKED',
];

export function caseTone(status: string) {
  if (ATTENTION_STATUSES.includes(status)) return 'alert';
  return status === 'COMPLETED' ? 'healthy' : 'neutral';
}

/** What a worker can do for a case, in the order of the buttons. */
export const CASE_ACTIONS = {
  APPROVE: { label: 'Approve return', variant: 'primary', done: 'Return approved.' },
  RETRY: { label: 'Offer pickup point again', variant: 'primary', done: 'Case updated.' },
  RECHECK: { label: 'Recheck', variant: 'primary', done: 'Case updated.' },
  CLOSE: { label: 'Close case', variant: 'secondary', done: 'Case updated.' },
} as const;

export type CaseAction = keyof typeof CASE_ACTIONS;

export function caseActions({ kind, status }: Pick<LogisticsCase, 'kind' | 'status'>) {
  const waits = ATTENTION_STATUSES.includes(status);
  const isReroute = kind === 'FAILED_DELIVERY_REROUTE';
  const offered: Record<CaseAction, boolean> = {
    APPROVE: kind === 'RETURN_TO_ORIGIN' && (status === 'REQUESTED' || status === 'BLOCKED'),
    RETRY: waits && isReroute,
    RECHECK: waits && !isReroute,
    CLOSE: waits,
  };
  return (Object.keys(offered) as CaseAction[]).filter((action) => offered[action]);
}
