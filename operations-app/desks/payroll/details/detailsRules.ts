import type { ButtonVariant } from '@vemora/ui';
import type { PayrollDestinationDecision } from '../../../api/payroll/payroll';
import type { PayrollDestinationStatus } from '../../../api/payroll/payrollRecords';
import type { DecisionWords } from '../../../desk-kit/decide/DecisionDialog';

export interface DetailsStep {
  action: PayrollDestinationDecision | 'reveal';
  label: string;
  variant?: ButtonVariant;
  /** The states in which it is offered; left out, all of them. */
  on?: readonly PayrollDestinationStatus[];
  /** Asked before it is done, together with the reason. */
  asks?: DecisionWords;
  done?: string;
}

const STEPS: readonly DetailsStep[] = [
  {
    action: 'verify',
    label: 'Verify',
    on: ['PENDING_VERIFICATION'],
    done: 'The payment details are verified.',
  },
  {
    action: 'reject',
    label: 'Reject',
    variant: 'danger',
    on: ['PENDING_VERIFICATION'],
    asks: { title: 'Reject these payment details?', confirmVariant: 'danger' },
    done: 'The payment details are rejected.',
  },
  {
    action: 'suspend',
    label: 'Put on hold',
    variant: 'secondary',
    on: ['ACTIVE'],
    asks: { title: 'Put these payment details on hold?' },
    done: 'The payment details are on hold.',
  },
  {
    action: 'reinstate',
    label: 'Reinstate',
    variant: 'secondary',
    on: ['SUSPENDED'],
    done: 'The payment details are in use again.',
  },
  {
    action: 'revoke',
    label: 'Remove',
    variant: 'secondary',
    on: ['PENDING_VERIFICATION', 'ACTIVE', 'SUSPENDED'],
    asks: { title: 'Remove these payment details?' },
    done: 'The payment details are removed.',
  },
  {
    action: 'reveal',
    label: 'See full number',
    variant: 'secondary',
    asks: {
      title: 'Show the full number?',
      body: 'This is recorded with your reason.',
      confirmLabel: 'Show',
    },
  },
];

/** What Finance can do with payment details in a state. */
export const stepsOn = (status: PayrollDestinationStatus) =>
  STEPS.filter(({ on }) => !on || on.includes(status));
