import type { SupportCaseRow } from '../../../api/support/support';
import { handlingLine, mayAccept } from './caseRowWords';

const QUEUED: SupportCaseRow = {
  case_id: 'case-1',
  version: 1,
  status: 'QUEUED',
  priority: 'NORMAL',
  reason: 'Late',
  customer: 'Betty',
  channel: 'HELP',
  age_ms: 0,
  created_at: '2025-03-03T12:00:00Z',
  assigned_to_me: false,
  person_handling: false,
  can_open: false,
};
const MINE = { assigned_operator_id: 'me', assigned_to_me: true };
const escalation = { destination: 'RISK', reason: 'Again' };

test.each<[accept: boolean, line: string, row: Partial<SupportCaseRow>]>([
  [true, 'Unassigned · assistant thread', {}],
  [false, 'Unassigned · assistant thread', { status: 'RESOLVED' }],
  [false, 'Assigned to another worker · assistant thread', { assigned_operator_id: 'x' }],
  [
    true,
    'Assigned to you · assistant thread · escalated to Risk: Again',
    { ...MINE, status: 'ESCALATED', escalation },
  ],
  [false, 'Assigned to you · a person has taken over', { ...MINE, person_handling: true }],
])('offered: %p. %s', (accept, line, changes) => {
  const row = { ...QUEUED, ...changes };
  expect([mayAccept(row), handlingLine(row)]).toEqual([accept, line]);
});
