import type { AgentChecks, AgentDecision, AgentKind } from '../../api/agents/agentAdmission';
import { matchesResolutionSearch } from '../../desk-kit/read/searchMatches';
import { codeLabels } from '../../desk-kit/words';

export const LONGEST_NOTE = 250;

export const agentKindLabel = (kind: AgentKind): string =>
  kind === 'MASTER' ? 'Master Agent' : 'Agent';

/** The status of an application or an account. */
export const agentLabel = codeLabels(
  {
    SUBMITTED: 'Needs review',
    RETURNED: 'Waiting for applicant',
    APPROVED: 'Approved',
    REJECTED: 'Rejected',
    ACTIVE: 'Active',
    SUSPENDED: 'Suspended',
    REVOKED: 'Access revoked',
  },
  String,
);

export const agentActionLabel = codeLabels(
  { APPROVED: 'Approve', RETURNED: 'Return to applicant' },
  () => 'Reject',
);

export const emptyAgentChecks = (): AgentChecks => ({
  businessVerified: false,
  representativeVerified: false,
  agreementVerified: false,
});

/** Whether a decision on an application may be taken now. */
export function canReviewAgent(
  status: string,
  decision: AgentDecision,
  isMaster: boolean,
  checks: AgentChecks,
  note: string,
): boolean {
  const { length } = note.trim();
  if (status !== 'SUBMITTED') return false;
  if (decision === 'APPROVED') {
    const { businessVerified, representativeVerified, agreementVerified } = checks;
    return !isMaster || (businessVerified && representativeVerified && agreementVerified);
  }
  const mayBeBlank = decision === 'REJECTED' && !isMaster;
  return length <= LONGEST_NOTE && (length > 0 || mayBeBlank);
}

/** Finds rows among those of the page that is shown; nothing is read for it. */
export const matchesAgentPage = matchesResolutionSearch;
