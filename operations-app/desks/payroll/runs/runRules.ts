import type { PayrollRun, PayrollRunStatus } from '../../../api/payroll/payrollRecords';
import { financialReviewKey } from '../../../desk-kit/decide/reviewChecks';
import { codeLabels } from '../../../desk-kit/words';

export const PAYROLL_RUN_LABEL: Record<PayrollRunStatus, string> = {
  DRAFT: 'Draft',
  PREPARED: 'Prepared',
  PENDING_AUTHORIZATION: 'Waiting for the Country CEO',
  AUTHORIZED: 'Authorized',
  REJECTED: 'Rejected',
  PROCESSING: 'Paying',
  COMPLETED: 'Completed',
  PARTIALLY_COMPLETED: 'Completed in part',
  PARTLY_FAILED: 'Some payments failed',
  NEEDS_RECONCILIATION: 'Needs reconciliation',
  CANCELLED: 'Cancelled',
};

export const runWords = codeLabels(PAYROLL_RUN_LABEL, String);

/** Its payments can still be changed. */
const OPEN = ['DRAFT', 'PREPARED', 'PENDING_AUTHORIZATION', 'AUTHORIZED', 'REJECTED'];
const PAYABLE = ['AUTHORIZED', 'PROCESSING', 'PARTLY_FAILED', 'NEEDS_RECONCILIATION'];

export const preparedPayments = ({ payments }: Pick<PayrollRun, 'payments'>) =>
  payments.filter(({ status }) => status === 'PREPARED');

/** What a worker of this role is offered for a run; the service has the last word. */
export function runRights(run: Pick<PayrollRun, 'status' | 'payments'>, role: string) {
  const { status } = run;
  const finance = role === 'FINANCE';
  const open = finance && OPEN.includes(status);
  const waits = status === 'PENDING_AUTHORIZATION';
  const decides = waits && ['COUNTRY_CEO', 'PLATFORM_CEO'].includes(role);
  return {
    editPayments: open,
    prepare: finance && status === 'DRAFT',
    submit: finance && status === 'PREPARED',
    authorize: decides,
    reject: decides,
    pay: finance && PAYABLE.includes(status) && preparedPayments(run).length > 0,
    cancel: open || (waits && role === 'COUNTRY_CEO'),
    export: finance,
  };
}

/** The run is still what was prepared, so that its terms can be authorized. */
export const hasExactTerms = ({ integrity, termsHash }: PayrollRun): boolean =>
  integrity === 'MATCHES' && !!termsHash;

/** Only saved again, it becomes a draft that can be prepared. */
export const mustBeSaved = (run: PayrollRun): boolean =>
  run.status === 'REJECTED' || (run.status !== 'DRAFT' && !hasExactTerms(run));

/** Everything that moves money; a decision goes out only while none of it has changed. */
export const runReviewKey = (run: PayrollRun): string =>
  financialReviewKey(
    run.runId,
    run.countryId,
    run.status,
    run.termsHash,
    run.authorizationHash,
    run.integrity,
    run.total,
    run.payments.map(({ paymentId, amount, status, destination }) => [
      paymentId,
      amount,
      status,
      destination.version,
    ]),
  );
