import type { AgentDecision } from '../../api/agents/agentAdmission';
import { canReviewAgent, emptyAgentChecks } from './agentRules';

const NONE = emptyAgentChecks();
const ALL = { businessVerified: true, representativeVerified: true, agreementVerified: true };
const LONGEST = ` ${'x'.repeat(250)} `;

test.each<[AgentDecision, 'Agent' | 'Master Agent', typeof NONE, string, boolean]>([
  ['APPROVED', 'Agent', NONE, '', true],
  ['APPROVED', 'Master Agent', { ...ALL, agreementVerified: false }, '', false],
  ['APPROVED', 'Master Agent', ALL, '', true],
  ['RETURNED', 'Agent', NONE, '  ', false],
  ['RETURNED', 'Agent', NONE, LONGEST, true],
  ['RETURNED', 'Agent', NONE, `${LONGEST}x`, false],
  ['REJECTED', 'Agent', NONE, '', true],
  ['REJECTED', 'Agent', NONE, `${LONGEST}x`, false],
  ['REJECTED', 'Master Agent', ALL, '', false],
  ['REJECTED', 'Master Agent', NONE, 'Unknown business', true],
])(
  '%s of an application as %s with %j and the note "%s": %s',
  (action, kind, checks, note, may) => {
    const isMaster = kind === 'Master Agent';
    expect(canReviewAgent('SUBMITTED', action, isMaster, checks, note)).toBe(may);
    expect(canReviewAgent('RETURNED', action, isMaster, checks, note)).toBe(false);
  },
);
