import type { PayrollPayment } from '../../../api/payroll/payrollRecords';

export type PaymentStep =
  'evidence' | 'record-manual' | 'uncertain' | 'not-paid' | 'check-status' | 'cancel';

export const isManual = ({ channel }: Pick<PayrollPayment, 'channel'>): boolean =>
  channel === 'MANUAL_BANK_TRANSFER';

interface Steps {
  manual: readonly PaymentStep[];
  mobile: readonly PaymentStep[];
}

const CHECKED: Steps = { manual: [], mobile: ['check-status'] };

const STEPS: Partial<Record<PayrollPayment['status'], Steps>> = {
  PREPARED: { manual: ['cancel'], mobile: ['cancel'] },
  RESERVED: { manual: ['evidence', 'record-manual', 'uncertain', 'cancel'], mobile: [] },
  SUBMITTED: CHECKED,
  PROCESSING: CHECKED,
  UNKNOWN: {
    manual: ['evidence', 'not-paid'],
    mobile: ['evidence', 'not-paid', 'check-status'],
  },
  NEEDS_RECONCILIATION: {
    manual: ['evidence', 'record-manual', 'not-paid'],
    mobile: ['evidence', 'not-paid', 'check-status'],
  },
};

/** How Finance can settle a payment, in the order of its buttons. */
export const stepsOf = (payment: Pick<PayrollPayment, 'status' | 'channel'>) =>
  STEPS[payment.status]?.[isManual(payment) ? 'manual' : 'mobile'] ?? [];
