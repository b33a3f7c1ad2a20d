import type { PayrollDestinationDecision } from '../../../api/payroll/payroll';
import type { PayrollDestinationStatus } from '../../../api/payroll/payrollRecords';

interface Decision {
  action: PayrollDestinationDecision;
  label: string;
  variant?: 'danger' | 'secondary';
  /** The states in which it is offered. */
  on: readonly PayrollDestinationStatus[];
  needsReason?: boolean;
}

const DECISIONS: readonly Decision[] = [
  { action: 'verify', label: 'Verify', on: ['PENDING_VERIFICATION'] },
  {
    action: 'reject',
    label: 'Reject',
    variant: 'danger',
    on: ['PENDING_VERIFICATION'],
    needsReason: true,
  },
  {
    action: 'suspend',
    label: 'Put on hold',
    variant: 'secondary',
    on: ['ACTIVE'],
    needsReason: true,
  },
  { action: 'reinstate', label: 'Reinstate', variant: 'secondary', on: ['SUSPENDED'] },
  {
    action: 'revoke',
    label: 'Remove',
    variant: 'secondary',
    on: ['PENDING_VERIFICATION', 'ACTIVE', 'SUSPENDED'],
    needsReason: true,
  },
];

/** What Finance can decide on payment details in a state. */
export const decisionsOn = (status: PayrollDestinationStatus) =>
  DECISIONS.filter(({ on }) => on.includes(status));
