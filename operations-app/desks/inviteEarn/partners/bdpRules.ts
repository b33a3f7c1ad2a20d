import type { BdpDecision, BdpStatus } from '../../../api/inviteEarn/inviteEarn';
import { codeLabels } from '../../../desk-kit/words';

/** The states of a business development partner, in the order in which one looks for them. */
export const BDP_STATES = [
  { value: 'PENDING_REVIEW', label: 'Needs review' },
  { value: 'ACTIVE', label: 'Active' },
  { value: 'SUSPENDED', label: 'Suspended' },
  { value: 'REJECTED', label: 'Not approved' },
] as const satisfies readonly { value: BdpStatus; label: string }[];

/** Whom business development partners invite. */
export const BDP_CHANNELS = [
  { value: 'MERCHANT', label: 'Merchants' },
  { value: 'PUDO_PARTNER', label: 'PUDO Partners' },
  { value: 'DELIVERY_PARTNER', label: 'Delivery Partners' },
  { value: 'CUSTOMER', label: 'Customers' },
] as const;

interface DecisionRule {
  label: string;
  /** The state that it is for. */
  from: BdpStatus;
  needsReason: boolean;
  /** What confirming it does, where no reason says so. */
  effect?: string;
}

const DECISIONS: Record<BdpDecision, DecisionRule> = {
  APPROVE: {
    label: 'Approve application',
    from: 'PENDING_REVIEW',
    needsReason: false,
    effect:
      'This approves the application and enables invitations under the existing programme rules.',
  },
  REJECT: { label: 'Reject application', from: 'PENDING_REVIEW', needsReason: true },
  SUSPEND: { label: 'Suspend account', from: 'ACTIVE', needsReason: true },
  REINSTATE: {
    label: 'Restore account',
    from: 'SUSPENDED',
    needsReason: false,
    effect: 'This restores access under the existing programme rules.',
  },
};

export const LONGEST_REASON = 500;

export const bdpStatusLabel = codeLabels(
  Object.fromEntries(BDP_STATES.map(({ value, label }) => [value, label])),
  () => 'Unknown status',
);

export const bdpActions = (status: string): BdpDecision[] =>
  (Object.keys(DECISIONS) as BdpDecision[]).filter(
    (decision) => DECISIONS[decision].from === status,
  );

export const bdpActionLabel = (decision: BdpDecision): string => DECISIONS[decision].label;
export const bdpNeedsReason = (decision: BdpDecision): boolean => DECISIONS[decision].needsReason;
export const bdpDecisionEffect = (decision: BdpDecision): string | undefined =>
  DECISIONS[decision].effect;

/** Whether a decision fits the partner as the record has it. */
export function canDecideBdp(
  status: string,
  decision: BdpDecision,
  reason: string,
  version: number | undefined,
): boolean {
  const { length } = reason.trim();
  return (
    bdpActions(status).includes(decision) &&
    Number.isSafeInteger(version) &&
    Number(version) > 0 &&
    (length > 0 || !bdpNeedsReason(decision)) &&
    length <= LONGEST_REASON
  );
}
