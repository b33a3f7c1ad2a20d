import type { SupportCaseAction, SupportCaseRecord } from '../../../api/support/support';
import type { DecisionWords } from '../../../desk-kit/decide/DecisionDialog';
import { type Destination, receivingDesk } from '../supportWords';

/** What an agent confirms before it is sent. */
export interface CaseDecision {
  action: Extract<SupportCaseAction, 'escalate' | 'resolve' | 'reopen' | 'return-to-ai'>;
  /** The question that the agent confirms. */
  title: string;
  /** Of an escalation. */
  destination?: Destination;
}

export interface DecisionChoice extends CaseDecision {
  label: string;
  reasonOptional?: true;
}

/** Escalations that every agent should have at hand. */
export const REFERRALS: readonly DecisionChoice[] = [
  {
    label: 'Request refund',
    action: 'escalate',
    title: 'Request a refund review?',
    destination: 'PAYMENTS',
  },
  {
    label: 'Refer to Risk',
    action: 'escalate',
    title: 'Refer this case to Risk?',
    destination: 'RISK',
  },
];

const REOPEN: DecisionChoice = { label: 'Reopen', action: 'reopen', title: 'Reopen this case?' };

const RESOLVE: DecisionChoice = {
  label: 'Resolve',
  action: 'resolve',
  title: 'Mark this case resolved?',
};

const RETURN: DecisionChoice = {
  label: 'Return to assistant',
  action: 'return-to-ai',
  title: 'Let Vemora AI reply again?',
  reasonOptional: true,
};

export const isResolved = ({ status }: Pick<SupportCaseRecord, 'status'>): boolean =>
  status === 'RESOLVED';

/** What can be decided on a case as it stands, with the desk that is chosen for an escalation. */
export function decisionsOn(
  supportCase: Pick<SupportCaseRecord, 'status' | 'person_handling'>,
  destination: Destination,
): DecisionChoice[] {
  if (isResolved(supportCase)) return [REOPEN];
  const title = `Escalate to ${receivingDesk(destination)}?`;
  return [
    { label: 'Escalate', action: 'escalate', title, destination },
    RESOLVE,
    ...(supportCase.person_handling ? [RETURN] : []),
  ];
}

const WHAT_HAPPENS: Record<CaseDecision['action'], (destination?: string) => string> = {
  escalate: (destination = '') => `Send this case to ${receivingDesk(destination)}.`,
  'return-to-ai': () => 'Vemora AI may reply again.',
  resolve: () => 'Mark the case resolved.',
  reopen: () => 'Return the case to the open queue.',
};

const REMARKS: Partial<Record<Destination, string>> = {
  RISK: ' This is a referral, not a finding.',
  PAYMENTS: ' No money moves here.',
};

/** @param reason As typed. */
export function decisionWords(
  { action, title, destination }: CaseDecision,
  reason: string,
): DecisionWords {
  const remark = (destination && REMARKS[destination]) ?? '';
  return {
    title,
    body: `${WHAT_HAPPENS[action](destination)} Reason: ${reason.trim() || 'No reason given'}.${remark}`,
    confirmLabel: action === 'escalate' ? 'Escalate' : 'Confirm',
  };
}
