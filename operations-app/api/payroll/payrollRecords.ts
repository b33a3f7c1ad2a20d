/** Amounts are decimal texts of Uganda shillings; the desk's own records may lack one. */
export type PayrollAmount = string | null | undefined;

export type PayrollRunStatus =
  | 'DRAFT'
  | 'PREPARED'
  | 'PENDING_AUTHORIZATION'
  | 'AUTHORIZED'
  | 'REJECTED'
  | 'PROCESSING'
  | 'COMPLETED'
  | 'PARTIALLY_COMPLETED'
  | 'PARTLY_FAILED'
  | 'NEEDS_RECONCILIATION'
  | 'CANCELLED';

export type PayrollPaymentStatus =
  | 'PREPARED'
  | 'RESERVED'
  | 'SUBMITTED'
  | 'PROCESSING'
  | 'UNKNOWN'
  | 'SUCCEEDED'
  | 'MANUAL_RECORDED'
  | 'FAILED'
  | 'CANCELLED'
  | 'NEEDS_RECONCILIATION';

export type PayrollDestinationStatus =
  'PENDING_VERIFICATION' | 'ACTIVE' | 'REJECTED' | 'SUSPENDED' | 'REVOKED' | 'SUPERSEDED';

/** A mobile money number or a bank account, as far as others may see it. */
export interface PayrollAccount {
  method: 'MOBILE_MONEY' | 'BANK';
  network?: string | null;
  bankName?: string | null;
  masked: string;
}

export interface PayrollFunding {
  eligibleVemoraRevenue?: PayrollAmount;
  payrollReservedLive?: PayrollAmount;
  treasuryReserved?: PayrollAmount;
  paytotaAvailablePayoutBalance?: PayrollAmount;
  paytotaPayoutsNotYetExecuted?: PayrollAmount;
  treasuryDrawsNotExecuted?: PayrollAmount;
  payrollDrawsNotExecuted?: PayrollAmount;
  payableNowMobileMoney?: PayrollAmount;
  payableNowManual?: PayrollAmount;
  notes: string[];
}

export interface PayrollWorker {
  operatorId: string;
  name: string;
  /** The signed-in worker. */
  self: boolean;
  destination: (PayrollAccount & { status: PayrollDestinationStatus }) | null;
  owed: PayrollAmount;
  /** What can still be put in a run. */
  allocatable: PayrollAmount;
  inFlight: PayrollAmount;
  awaitingReconciliation: PayrollAmount;
  periods: { month: string; total: PayrollAmount; paid: PayrollAmount }[];
}

export interface PayrollOverview {
  country: { country_id: string; name?: string };
  countries: { country_id: string; name: string }[];
  /** Without payments, runs are only prepared and authorized. */
  switches: { payments: boolean };
  /** FINANCE, COUNTRY_CEO or PLATFORM_CEO; anybody else only looks. */
  role: string;
  funding: PayrollFunding;
  workers: PayrollWorker[];
}

export interface PayrollPayment {
  paymentId: string;
  operatorId: string;
  workerName?: string | null;
  amount: PayrollAmount;
  status: PayrollPaymentStatus;
  /** MANUAL_BANK_TRANSFER is made by hand; anything else goes out by the provider. */
  channel: string;
  /** The payment details that it was prepared with. */
  destination: PayrollAccount & { accountHolderName: string | null; version: number };
  allocations: { month: string | null; periodId: string; amount: PayrollAmount }[];
  providerReference?: string | null;
  externalReference?: string | null;
  /** What the provider took: an expense of the platform, never of the worker. */
  fee: PayrollAmount;
  executions: number;
  failureReason?: string | null;
}

export interface PayrollRunEvent {
  event_id: string;
  created_at: string;
  action: string;
  actor_role: string;
  to_status?: string | null;
}

export interface PayrollRunRow {
  runId: string;
  label?: string | null;
  total: PayrollAmount;
  status: PayrollRunStatus;
  createdAt: string;
  payments: { status: PayrollPaymentStatus }[];
}

export interface PayrollRun extends PayrollRunRow {
  countryId: string;
  currency: string;
  /** The fingerprint of the prepared terms. */
  termsHash?: string | null;
  authorizationHash?: string | null;
  /** MATCHES while the run is as it was prepared. */
  integrity: string;
  preparedBy?: string | null;
  authorizedBy?: string | null;
  authorizedAt?: string | null;
  rejectReason?: string | null;
  payments: PayrollPayment[];
  events?: PayrollRunEvent[];
}

/** One version of a worker's payment details. */
export interface PayrollDestination extends PayrollAccount {
  destinationId: string;
  workerName?: string | null;
  accountHolderName?: string | null;
  status: PayrollDestinationStatus;
  version: number;
  effectiveFrom: string;
}

export interface PayrollReconciliation {
  ok: boolean;
  outstandingOwed: PayrollAmount;
  fees: { total: PayrollAmount; count: number };
  payments: {
    status: PayrollPaymentStatus;
    channel: string;
    count: number;
    amount: PayrollAmount;
  }[];
  legacyNote?: string | null;
  checks: {
    name: string;
    ok: boolean;
    expected: string | number;
    actual: string | number;
    note: string;
  }[];
}

export interface MyPayrollPeriod {
  periodId: string;
  month: string;
  /** NOTHING_DUE, CLOSED, PAYING, PAID. */
  status: string;
  /** A paid month that was recorded before payments were made in the system. */
  legacyRecord: boolean;
  total: string;
  paid: string;
  owed: string;
  inFlight: string;
  awaitingReconciliation: string;
}

export interface MyPayrollPayment extends PayrollAccount {
  paymentId: string;
  amount: string;
  status: PayrollPaymentStatus;
  allocations: { month: string | null; amount: string }[];
  paidAt?: string | null;
  createdAt: string;
  reference?: string | null;
}

export interface MyPayrollSummary {
  balance: {
    accruedOpenMonth: string;
    finalized: string;
    paid: string;
    pending: string;
    awaitingReconciliation: string;
    outstanding: string;
    legacyRecordedAsPaid: string;
    periods: MyPayrollPeriod[];
  };
  payments: MyPayrollPayment[];
}

export interface MyPayrollDestination {
  current:
    | (PayrollAccount & {
        status: PayrollDestinationStatus;
        accountHolderName?: string | null;
        rejectReason?: string | null;
        suspendReason?: string | null;
        revokeReason?: string | null;
      })
    | null;
  history: (PayrollAccount & {
    destinationId: string;
    version: number;
    status: PayrollDestinationStatus;
    isCurrent: boolean;
    effectiveTo?: string | null;
  })[];
}
