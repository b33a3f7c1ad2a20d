/*
 * Moves transfers through their life by means of one table of steps, which says for each step
 * which roles may take it, in which situation, and what it changes. The same table yields the
 * actions shown to a worker and decides whether a requested step is accepted, so the two can't
 * drift apart. A request is matched by path among the steps now allowed, carried out on the
 * transfer itself, and then written to its history. Steps change status, reservation and ledger
 * together, because the treasury computes its funds from the first two. The row and detail
 * builders at the end only read this state.
 */
import { randomUUID } from 'node:crypto';
import type { TreasuryRole } from '../../../operations-app/api/treasury/treasury';
import type {
  TransferStatus,
  TreasuryTransfer,
} from '../../../operations-app/api/treasury/treasuryTransfers';
import { TREASURY_COUNTRIES } from '../data/treasury';
import { demandReason } from '../demandReason';
import { refuse } from '../refusal';
import type { Person } from './people';
import { maskedNumber, post, type Transfer, type Treasury } from './treasury';

/** What the steps are sent with, any field possibly missing. */
export type StepBody = Partial<
  Record<
    | 'amount'
    | 'note'
    | 'termsHash'
    | 'reason'
    | 'bankReference'
    | 'executedAt'
    | 'feeAmount'
    | 'feeKind'
    | 'feeChargedTo'
    | 'reference',
    string
  >
> & { evidenceIds?: string[] };

interface Taking {
  treasury: Treasury;
  transfer: Transfer;
  body: StepBody;
  person: Person;
}

interface Step {
  /** The last part of its address. */
  path: string;
  /**
   * A step is offered when the role is in this list and the condition below holds as well.
   */
  by: readonly TreasuryRole[];
  when: (transfer: Transfer, treasury: Treasury) => boolean;
  /** May give further fields of the answer. */
  take: (taking: Taking) => object | undefined;
}

const CEO: readonly TreasuryRole[] = ['COUNTRY_CEO'];
const FINANCE: readonly TreasuryRole[] = ['FINANCE'];
const BOTH: readonly TreasuryRole[] = ['COUNTRY_CEO', 'FINANCE'];

const LABEL: Record<TransferStatus, string> = {
  DRAFT: 'Draft',
  AUTHORIZED: 'Authorized',
  REQUESTED: 'Requested',
  SUBMITTED: 'Transfer started',
  PROCESSING: 'Sent to Paytota',
  SUCCEEDED: 'Succeeded',
  FAILED: 'Failed',
  UNKNOWN: 'Outcome not known',
  CANCELLED: 'Cancelled',
  REVERSED: 'Reversed',
};

/**
 * AUTHORIZED has no entry because its text depends on the reservation and is chosen in
 * transferRow. Other statuses without an entry give undefined.
 */
const NEXT: Partial<Record<TransferStatus, string>> = {
  DRAFT: 'The Country CEO reviews the terms and authorizes them.',
  SUBMITTED: 'Make the transfer at the bank, then Finance records its execution.',
  PROCESSING: 'Check the status until Paytota gives a final answer.',
  UNKNOWN: 'Find the transfer on the statement, then record how it ended.',
};

/**
 * Makes a condition for the table: true for the named statuses, and false for legacy transfers
 * whatever their status.
 */
const within =
  (...statuses: TransferStatus[]) =>
  ({ status, legacy }: Transfer) =>
    !legacy && statuses.includes(status);

/**
 * True once the beneficiary has another version than the one authorized. That blocks submitting
 * and offers a renewed authorization instead. Outside AUTHORIZED it is false, so a draft never
 * counts as changed.
 */
const hasChanged = (transfer: Transfer, treasury: Treasury) =>
  transfer.status === 'AUTHORIZED' &&
  transfer.authorizedVersion !== treasury.accountOf(transfer.beneficiaryId).version_id;

/**
 * Readable text rather than a digest, such as transfer-1:2:beneficiary-1-v1. It differs as soon as
 * the revision rises or the beneficiary gets a new version, so terms seen before such a change
 * can't be authorized any more.
 */
const termsHash = (transfer: Transfer, treasury: Treasury) =>
  `${transfer.id}:${transfer.revision}:${treasury.accountOf(transfer.beneficiaryId).version_id}`;

const now = () => new Date().toISOString();

/** Holds the funds back, or says why it can't. */
function reserve(transfer: Transfer, treasury: Treasury): string | undefined {
  // Holding the funds twice counts as success. A renewed authorization relies on this, since its
  // transfer may still have its reservation.
  if (transfer.reserved) return undefined;
  if (transfer.firstReservationFails) {
    // Cleared before returning, so the next attempt goes on to the check of the funds.
    transfer.firstReservationFails = false;
    return 'The Paytota balance could not be read just now.';
  }
  // This transfer isn't reserved yet, so its own amount isn't in the reserved sum. With 500,000
  // transferable, an amount of 500,000 passes and 500,001 does not.
  if (transfer.amount > treasury.funds(transfer.countryId).transferable) {
    return 'The eligible funds do not cover this amount.';
  }
  transfer.reserved = true;
  return undefined;
}

/**
 * Compares the terms that the person saw with the present ones before it changes anything. A
 * failed reservation doesn't undo the authorization: the transfer stays AUTHORIZED, the answer
 * carries the reason, and the reserve step can be tried afterwards.
 */
function authorize({ transfer, treasury, body, person }: Taking) {
  if (body.termsHash !== termsHash(transfer, treasury)) {
    refuse(409, 'The terms have changed. Review them again.');
  }
  transfer.status = 'AUTHORIZED';
  transfer.authorizedVersion = treasury.accountOf(transfer.beneficiaryId).version_id;
  Object.assign(transfer.known, {
    authorized_by: person.id,
    authorized_by_name: person.name,
    authorized_at: now(),
  });
  return { reservation_error: reserve(transfer, treasury) };
}

/**
 * Serves both the recording of a manual transfer and the correction of a failed one. The latter is
 * why the failure reason is set to null here.
 */
function execute({ transfer, body, person }: Taking) {
  transfer.status = 'SUCCEEDED';
  // Goes together with SUCCEEDED: the amount now lowers the eligible funds, and a reservation left
  // standing would take it off again.
  transfer.reserved = false;
  Object.assign(transfer.known, {
    executed_at: body.executedAt ?? now(),
    executed_by_name: person.name,
    external_reference: body.bankReference,
    failure_reason: null,
  });
  post(transfer, 'CORPORATE_TRANSFER');
  if (body.feeAmount) addFee({ transfer, body });
  return undefined;
}

/**
 * Fees are kept beside the transfer; its amount and its ledger stay as they are. Missing details
 * get the defaults below.
 */
function addFee({ transfer, body }: Pick<Taking, 'transfer' | 'body'>) {
  transfer.fees.push({
    fee_id: randomUUID(),
    kind: body.feeKind ?? 'OTHER',
    amount: body.feeAmount ?? '0',
    currency: TREASURY_COUNTRIES[transfer.countryId].currency,
    charged_to: body.feeChargedTo ?? 'TREASURY_ACCOUNT',
    recorded_at: now(),
  });
  return undefined;
}

/**
 * Makes the closing step for a cancelled or failed transfer. The reason is demanded before
 * anything changes, and giving up the reservation makes the amount transferable again. The field
 * name decides where the answer shows the reason.
 */
const ends =
  (status: TransferStatus, reasonField: 'cancel_reason' | 'failure_reason') =>
  ({ transfer, body }: Taking) => {
    demandReason(body.reason);
    transfer.status = status;
    transfer.reserved = false;
    transfer.known[reasonField] = body.reason;
    return undefined;
  };

function check({ transfer }: Taking) {
  // No provider can be asked about a manual transfer, so its status and its count of checks stay
  // untouched.
  if (transfer.method === 'MANUAL_BANK_TRANSFER') {
    return { reconcile_result: 'The bank was not asked. Look at the statement.' };
  }
  transfer.checks += 1;
  // The first check leaves the status alone and the second one completes the transfer, also from
  // UNKNOWN.
  if (transfer.checks === 1) return { reconcile_result: 'Paytota is still working on it.' };
  transfer.status = 'SUCCEEDED';
  transfer.reserved = false;
  Object.assign(transfer.known, { executed_at: now(), external_reference: `PT-${transfer.id}` });
  post(transfer, 'CORPORATE_TRANSFER');
  return { reconcile_result: 'Paytota confirms that the money arrived.' };
}

/**
 * A missing list and an empty one are both refused. Callers run it before their first change, so a
 * refusal leaves the transfer as it was.
 */
const needsEvidence = ({ body }: Taking) =>
  body.evidenceIds?.length ? undefined : refuse(400, 'Name the evidence.');

/** Who may take which step, when, and what it does. In the order in which a transfer lists them. */
export const STEPS: Readonly<Record<string, Step>> = {
  change: {
    path: 'change',
    by: CEO,
    when: within('DRAFT', 'AUTHORIZED'),
    take: ({ transfer, body }) => {
      // Raised even when no amount is sent, so that terms hashes handed out earlier stop matching:
      // with revision 1 becoming 2, a hash with 1 in it is refused.
      transfer.revision += 1;
      if (!body.amount) return undefined;
      transfer.amount = Number(body.amount);
      // A new amount needs a new authorization, so the transfer goes back to DRAFT and lets go of
      // the funds held for the old amount.
      transfer.status = 'DRAFT';
      transfer.reserved = false;
      Object.assign(transfer.known, { authorized_at: null, authorized_by: null });
      return undefined;
    },
  },
  authorize: { path: 'authorize', by: CEO, when: within('DRAFT'), take: authorize },
  renew_authorization: {
    path: 'authorize',
    by: CEO,
    when: hasChanged,
    take: authorize,
  },
  reserve: {
    path: 'reserve',
    by: CEO,
    when: (transfer) => within('AUTHORIZED')(transfer) && !transfer.reserved,
    take: ({ transfer, treasury }) => {
      const problem = reserve(transfer, treasury);
      // Here a failed reservation is the failure of the whole step, while authorize reports it
      // within a successful answer.
      if (problem) refuse(409, problem);
      return undefined;
    },
  },
  submit: {
    path: 'submit',
    by: CEO,
    when: (transfer, treasury) =>
      within('AUTHORIZED')(transfer) && transfer.reserved && !hasChanged(transfer, treasury),
    take: ({ transfer }) => {
      // A manual transfer now waits for Finance to record it, a payout for the status check.
      // Nothing is booked yet, and the funds stay reserved until the outcome is recorded.
      transfer.status = transfer.method === 'MANUAL_BANK_TRANSFER' ? 'SUBMITTED' : 'PROCESSING';
      return undefined;
    },
  },
  cancel: {
    path: 'cancel',
    by: CEO,
    when: within('DRAFT', 'AUTHORIZED'),
    take: ends('CANCELLED', 'cancel_reason'),
  },
  record_execution: {
    path: 'confirm',
    by: FINANCE,
    when: within('SUBMITTED', 'UNKNOWN'),
    take: execute,
  },
  record_failure: {
    path: 'fail',
    by: FINANCE,
    when: within('SUBMITTED', 'UNKNOWN'),
    take: ends('FAILED', 'failure_reason'),
  },
  needs_reconciliation: {
    path: 'needs-reconciliation',
    by: FINANCE,
    when: within('SUBMITTED', 'PROCESSING'),
    take: ({ transfer }) => {
      // The reservation is kept on purpose of the sum: while the outcome is open, the amount must
      // not become available to another transfer.
      transfer.status = 'UNKNOWN';
      return undefined;
    },
  },
  check_status: {
    path: 'reconcile',
    by: BOTH,
    when: within('SUBMITTED', 'PROCESSING', 'UNKNOWN'),
    take: check,
  },
  record_fee: { path: 'fees', by: FINANCE, when: within('SUCCEEDED'), take: addFee },
  reverse_fee: {
    path: '',
    by: FINANCE,
    // Offered while at least one fee has not been reversed; without fees it is false.
    when: ({ fees }) => fees.some(({ reversed_at }) => !reversed_at),
    take: () => undefined,
  },
  reverse: {
    path: 'reverse',
    by: CEO,
    when: within('SUCCEEDED'),
    take: (taking) => {
      needsEvidence(taking);
      const { transfer, body } = taking;
      transfer.status = 'REVERSED';
      transfer.known.reversal_reason = body.reason;
      // The last argument swaps debit and credit and links the new entries to the first booking,
      // which every SUCCEEDED transfer has. The status set above already returns the amount to the
      // eligible funds.
      post(transfer, 'CORPORATE_TRANSFER_REVERSED', true);
      return undefined;
    },
  },
  correct_to_successful: {
    path: 'correct-to-successful',
    by: CEO,
    when: within('FAILED'),
    take: (taking) => {
      needsEvidence(taking);
      // The failure gave up the reservation, so success now takes the amount directly from the
      // eligible funds.
      return execute(taking);
    },
  },
  add_evidence: {
    path: '',
    by: BOTH,
    when: ({ status, legacy }) => !legacy && status !== 'CANCELLED',
    take: () => undefined,
  },
};

/**
 * Object.entries keeps the order in which the table is written, so moving a step there moves it in
 * the list of actions.
 */
const actionsOf = (transfer: Transfer, treasury: Treasury, role: TreasuryRole) =>
  Object.entries(STEPS)
    .filter(([, { by, when }]) => by.includes(role) && when(transfer, treasury))
    .map(([action]) => action);

/** A step as a worker takes it, with everything that the answer has beyond the transfer. */
export function takeStep(taking: Taking, role: TreasuryRole, path: string): object | undefined {
  const { transfer, treasury } = taking;
  const allowed = actionsOf(transfer, treasury, role);
  // The path alone isn't enough, as authorize and renew_authorization share one. Their conditions
  // exclude each other: a DRAFT finds the first, an AUTHORIZED transfer with a changed beneficiary
  // finds the second, and the history gets the matching name.
  const [action, step] =
    Object.entries(STEPS).find(([name, one]) => one.path === path && allowed.includes(name)) ??
    refuse(409, 'This step is not possible now. Look at the transfer again.');
  const more = step.take(taking);
  // Written after the step, so that it holds the new status and a refused step leaves no entry.
  transfer.history.push({ at: now(), action, to: transfer.status, actor_role: role });
  return more;
}

/** A transfer as the service lists it for a worker. */
export function transferRow(
  transfer: Transfer,
  treasury: Treasury,
  role: TreasuryRole,
): TreasuryTransfer {
  const account = treasury.accountOf(transfer.beneficiaryId);
  const changed = hasChanged(transfer, treasury);
  const unreserved = transfer.status === 'AUTHORIZED' && !transfer.reserved;
  // The kept fields come first, so the computed ones below win if a name occurs in both.
  return {
    ...transfer.known,
    transfer_id: transfer.id,
    status: transfer.status,
    status_label: unreserved ? 'Authorized, funds not reserved' : LABEL[transfer.status],
    amount: String(transfer.amount),
    currency: TREASURY_COUNTRIES[transfer.countryId].currency,
    destination: `${account.bank_name} ${maskedNumber(account.number)}`,
    beneficiary: {
      version_id: account.version_id,
      account_holder_name: account.account_holder_name,
      ownership_type: account.ownership_type,
      bank_name: account.bank_name,
    },
    transfer_method: transfer.method,
    source_of_funds:
      transfer.provider === 'PAYTOTA' ? 'the Paytota balance' : `${transfer.provider} collections`,
    manual_transfer: transfer.method === 'MANUAL_BANK_TRANSFER',
    terms_hash: transfer.legacy ? null : termsHash(transfer, treasury),
    actions: actionsOf(transfer, treasury, role),
    beneficiary_changed_since_authorization: changed,
    next_step:
      transfer.status === 'AUTHORIZED'
        ? unreserved
          ? 'Retry the reservation.'
          : 'The Country CEO submits it.'
        : NEXT[transfer.status],
  };
}

/** The same with everything behind it. */
export function transferFor(
  transfer: Transfer,
  treasury: Treasury,
  role: TreasuryRole,
): TreasuryTransfer {
  const lines = treasury.eligibleLines(transfer.countryId);
  // Ledger, fees, evidence and history are the transfer's own arrays, not copies, so an answer
  // must not be altered. The allocations show at most four lines, while their count comes from the
  // amount alone: 450,000 gives 50.
  return {
    ...transferRow(transfer, treasury, role),
    allocations: lines.slice(0, 4).map((line) => ({
      order_id: line.order_id,
      order_line_id: line.order_line_id,
      merchant_name: line.merchant_name,
      amount: line.sweepable,
    })),
    allocation_count: Math.round(transfer.amount / 9_000),
    ledger_entries: transfer.ledger,
    fees: transfer.fees,
    evidence: transfer.evidence,
    statement_matches: treasury.lines
      .filter(({ matched_sweep_id }) => matched_sweep_id === transfer.id)
      .map(({ line_id, value_date, amount, reference }) => ({
        line_id,
        value_date,
        amount,
        reference,
      })),
    discrepancies: treasury.discrepancies.filter(({ sweep_id }) => sweep_id === transfer.id),
    history: transfer.history,
  };
}
