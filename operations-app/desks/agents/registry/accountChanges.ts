import type { AgentAccount, AgentAccountChange } from '../../../api/agents/agentAdmission';

export interface OfferedChange {
  label: string;
  /** What is said after it. */
  done: string;
  /** It takes access away. */
  grave?: true;
  /** It can't be taken back. */
  final?: true;
  send: AgentAccountChange;
}

/** What can be changed of an account as it was read; nothing once its access was revoked. */
export function offeredChanges(account: AgentAccount): OfferedChange[] {
  const { status: expectedStatus, business, eligibleBusiness } = account;
  if (expectedStatus === 'REVOKED') return [];
  const toStatus = (status: string): AgentAccountChange => ({ status, expectedStatus });
  const toBusiness = (businessId: string | null): AgentAccountChange => ({
    businessId,
    expectedBusinessId: business?.id ?? null,
    expectedStatus,
  });
  const offered: OfferedChange[] = [
    expectedStatus === 'ACTIVE'
      ? {
          label: 'Suspend access',
          done: 'Access is suspended.',
          grave: true,
          send: toStatus('SUSPENDED'),
        }
      : { label: 'Reinstate access', done: 'Access is reinstated.', send: toStatus('ACTIVE') },
  ];
  if (eligibleBusiness && eligibleBusiness.id !== business?.id) {
    const { legal_name: name } = eligibleBusiness;
    offered.push({
      label: `Assign to ${name}`,
      done: `Assigned to ${name}.`,
      send: toBusiness(eligibleBusiness.id),
    });
  }
  if (business)
    offered.push({
      label: 'Remove Master Agent assignment',
      done: 'The assignment is removed.',
      send: toBusiness(null),
    });
  offered.push({
    label: 'Revoke Agent access',
    done: 'Access is revoked.',
    grave: true,
    final: true,
    send: toStatus('REVOKED'),
  });
  return offered;
}
