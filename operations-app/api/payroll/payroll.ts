import { get, getText, path, post, type StillSo, withQuery } from '../request';
import type {
  MyPayrollDestination,
  MyPayrollSummary,
  PayrollDestination,
  PayrollOverview,
  PayrollReconciliation,
  PayrollRun,
  PayrollRunRow,
} from './payrollRecords';

export const getPayrollOverview = (countryId?: string) =>
  get<PayrollOverview>(withQuery('/operations/payroll/overview', { countryId }));

export const listPayrollRuns = (countryId?: string, status?: string) =>
  get<{ runs: PayrollRunRow[] }>(withQuery('/operations/payroll/runs', { countryId, status }));

export const getPayrollRun = (runId: string) =>
  get<PayrollRun>(path`/operations/payroll/runs/${runId}`);

export interface NewPayrollRun {
  countryId: string;
  label?: string;
  /** With the same key the service answers the run that it made before. */
  idempotencyKey: string;
}

export const createPayrollRun = ({ countryId, label, idempotencyKey }: NewPayrollRun) =>
  post<{ runId: string }>(
    '/operations/payroll/runs',
    {
      countryId,
      label: label || undefined,
      idempotencyKey,
    },
    { as: [countryId], key: idempotencyKey },
  );

/** Replaces all payments of the run: a worker who is left out isn't paid. */
export const setRunPayments = (
  runId: string,
  payments: { operatorId: string; amount: string }[],
  still: StillSo,
) => post(path`/operations/payroll/runs/${runId}/payments`, { payments }, still);

export type PayrollRunAction = 'prepare' | 'submit' | 'authorize' | 'reject' | 'execute' | 'cancel';

export interface PayrollRunActionBody {
  /** The terms that were reviewed, to authorize them. */
  termsHash?: string;
  /** To reject or cancel. */
  reason?: string;
}

export const runAction = (
  runId: string,
  action: PayrollRunAction,
  body: PayrollRunActionBody,
  _still: StillSo,
) => post<{ messages?: string[] }>(path`/operations/payroll/runs/${runId}/${action}`, body);

export interface PayrollPaymentActionBodies {
  /** The file is a photo as base64 text. */
  evidence: { kind: 'BANK_CONFIRMATION' | 'FAILURE_EVIDENCE'; file: string };
  'record-manual': { bankReference: string; evidenceIds: string[]; confirm: true };
  uncertain: { reason: string };
  'not-paid': { reason: string; evidenceIds: string[] };
  'check-status': Record<string, never>;
  cancel: { reason: string };
}

export const paymentAction = <Action extends keyof PayrollPaymentActionBodies>(
  paymentId: string,
  action: Action,
  body?: PayrollPaymentActionBodies[Action],
) =>
  post<{ evidenceId?: string }>(
    path`/operations/payroll/payments/${paymentId}/${action}`,
    body ?? {},
    // Asking twice changes nothing, and evidence may be sent twice.
    action === 'check-status' || action === 'evidence' ? 'same again' : 'told first',
  );

export const listPayrollDestinations = (countryId?: string, status?: string) =>
  get<{ destinations: PayrollDestination[] }>(
    withQuery('/operations/payroll/destinations', { countryId, status }),
  );

export type PayrollDestinationDecision = 'verify' | 'reject' | 'suspend' | 'reinstate' | 'revoke';

export const decideDestination = (
  destinationId: string,
  action: PayrollDestinationDecision,
  reason: string | undefined,
  still: StillSo,
) => post(path`/operations/payroll/destinations/${destinationId}/${action}`, { reason }, still);

/** Answers the whole number; the service records who asked and why. */
export const revealDestination = (destinationId: string, reason: string) =>
  post<{ number: string }>(
    path`/operations/payroll/destinations/${destinationId}/reveal`,
    {
      reason,
    },
    'same again',
  );

export const getPayrollReconciliation = (countryId?: string) =>
  get<PayrollReconciliation>(withQuery('/operations/payroll/reconciliation', { countryId }));

export const exportPayrollCsv = (countryId?: string, runId?: string) =>
  getText(withQuery('/operations/payroll/export', { countryId, runId }));

export const getMyPayments = () => get<MyPayrollSummary>('/operations/payroll/me');

export const getMyDestination = () =>
  get<MyPayrollDestination>('/operations/payroll/me/destination');

/** E-mails the code that new payment details are confirmed with. */
export const sendDestinationCode = () =>
  post<{ sentTo: string }>('/operations/payroll/me/destination/code', {}, 'same again');

export type NewPayrollDestination = { code: string } & (
  | { method: 'MOBILE_MONEY'; network: string; phone: string }
  | {
      method: 'BANK';
      bankName: string;
      bankCode?: string;
      accountHolderName: string;
      accountNumber: string;
    }
);

export const submitDestination = (details: NewPayrollDestination) =>
  post('/operations/payroll/me/destination', details);
