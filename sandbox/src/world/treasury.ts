/*
 * Keeps the treasury's state in memory: bank accounts, transfers, statement lines, discrepancies
 * and evidence. Seeds are turned into full records once, when the treasury is created. Revenue
 * isn't stored but worked out from the orders at every call, so a change in an order shows up in
 * the next answer about funds. What may leave depends on two things kept on the transfers, their
 * status and their reserved flag, and code that moves a transfer on has to keep both in step.
 * Booking and the choice of a person's role are separate functions that hold no state.
 */
import { randomUUID } from 'node:crypto';
import type {
  BeneficiaryVersion,
  EligibleLine,
  TreasuryBeneficiary,
  TreasuryRole,
} from '../../../operations-app/api/treasury/treasury';
import type {
  StatementLine,
  TreasuryDiscrepancy,
  TreasuryEvidence,
} from '../../../operations-app/api/treasury/treasuryRecords';
import type {
  TransferFee,
  TransferStatus,
  TreasuryTransfer,
} from '../../../operations-app/api/treasury/treasuryTransfers';
import { DAY, timeAgo } from '../ago';
import {
  BENEFICIARIES,
  type BeneficiarySeed,
  EARLIER_REVENUE,
  OWED,
  STATEMENT_LINES,
  TRANSFERS,
  TREASURY_COUNTRIES,
  type TransferSeed,
  type TreasuryCountryId,
} from '../data/treasury';
import { refuse } from '../refusal';
import type { Order } from './orders';
import type { Person } from './people';

const REVENUE_SHARE = 0.12;
/**
 * Order states whose lines count as earned revenue; lines of orders in other states add nothing to
 * the funds.
 */
const SOLD = ['COMPLETE', 'SETTLEMENT_ELIGIBLE'];

/** A bank account with its whole number, which answers never carry by themselves. */
export type BankAccount = Omit<TreasuryBeneficiary, 'account_number'> & {
  countryId: TreasuryCountryId;
  number: string;
};

/** A transfer as the treasury keeps it. What a worker may do with it depends on their role. */
export interface Transfer {
  id: string;
  countryId: TreasuryCountryId;
  status: TransferStatus;
  amount: number;
  method: string;
  provider: string;
  beneficiaryId: string;
  /** Rises with every change of the terms. */
  revision: number;
  /** The version of the beneficiary that was authorized. */
  authorizedVersion?: string;
  /**
   * While true, the amount is taken off what other transfers may use. It has to be cleared in the
   * same step that makes the transfer SUCCEEDED, or the amount would be deducted twice.
   */
  reserved: boolean;
  /**
   * Makes one attempt to reserve fail, and is cleared by that attempt.
   */
  firstReservationFails: boolean;
  /**
   * Left out of all sums over the funds, whatever its status.
   */
  legacy: boolean;
  /** Said by the provider at the next look. */
  checks: number;
  /**
   * Answer fields that are kept as they are and spread into the answer; the one who asked and the
   * time of asking must be there from the start.
   */
  known: Partial<TreasuryTransfer> &
    Pick<TreasuryTransfer, 'requested_by' | 'requested_by_name' | 'requested_at'>;
  fees: TransferFee[];
  evidence: TreasuryEvidence[];
  ledger: NonNullable<TreasuryTransfer['ledger_entries']>;
  history: NonNullable<TreasuryTransfer['history']>;
}

/**
 * Keeps the last four characters: 1234567890 becomes ••••7890.
 */
export const maskedNumber = (number: string) => `••••${number.slice(-4)}`;

export const evidenceOf = (kind: string, description: string, at: string): TreasuryEvidence => ({
  evidence_id: randomUUID(),
  kind,
  description,
  content_type: 'image/jpeg',
  created_at: at,
});

/**
 * The place in the seed list gives both the ids and the age: place 0 took effect 120 days ago,
 * place 1 took effect 90 days ago.
 */
const accountFrom = (seed: BeneficiarySeed, place: number): BankAccount => ({
  countryId: 'uganda',
  beneficiary_id: `beneficiary-${place + 1}`,
  version_id: `beneficiary-${place + 1}-v1`,
  status: seed.inactive ? 'INACTIVE' : 'ACTIVE',
  bank_name: seed.bankName,
  bank_code: seed.bankCode,
  number: seed.accountNumber,
  account_holder_name: seed.accountHolderName,
  ownership_type: seed.ownershipType,
  designation_note: seed.designationNote,
  effective_from: timeAgo((120 - place * 30) * DAY),
  reason: seed.reason,
});

/** The money of the platform itself: transfers, their beneficiaries, and what banks say about both. */
export class Treasury {
  /**
   * Must be filled before the transfers, which look up their beneficiary here by its place in the
   * list. Field initializers run before the constructor body, so that order holds.
   */
  readonly accounts = BENEFICIARIES.map(accountFrom);
  readonly formerAccounts: BeneficiaryVersion[] = [];
  readonly transfers: Transfer[];
  readonly lines: StatementLine[] = STATEMENT_LINES.map(({ age, ...line }) => ({
    ...line,
    value_date: timeAgo(age * DAY),
  }));
  readonly discrepancies: TreasuryDiscrepancy[] = [
    {
      discrepancy_id: 'discrepancy-1',
      kind: 'OUTCOME',
      status: 'OPEN',
      sweep_id: 'transfer-e30b6d55',
      opened_at: timeAgo(3 * DAY),
      detail: 'Paytota does not say whether the payout arrived.',
    },
    {
      discrepancy_id: 'discrepancy-2',
      kind: 'FEE',
      status: 'RESOLVED',
      sweep_id: 'transfer-08f3a9c4',
      opened_at: timeAgo(11 * DAY),
      detail: 'The bank took 5,000 more than estimated.',
      resolution: 'Recorded as an actual fee.',
    },
  ];
  readonly countryEvidence: TreasuryEvidence[] = [
    evidenceOf('BANK_STATEMENT', 'Stanbic, last month', timeAgo(5 * DAY)),
  ];
  /** Drafts by the key they were asked for with: a repeated request makes no second one. */
  readonly drafts = new Map<string, Transfer>();

  constructor(
    private readonly orders: readonly Order[],
    ceo: Person,
  ) {
    this.transfers = TRANSFERS.map((seed) => this.transferFrom(seed, ceo));
  }

  accountOf = (id: string): BankAccount =>
    this.accounts.find(({ beneficiary_id }) => beneficiary_id === id) ??
    refuse(404, 'This beneficiary does not exist.');

  transferOf = (id: string): Transfer =>
    this.transfers.find((transfer) => transfer.id === id) ??
    refuse(404, 'This transfer does not exist.');

  eligibleLines(countryId: TreasuryCountryId): EligibleLine[] {
    if (countryId !== 'uganda') return [];
    return this.orders
      .filter(({ order }) => SOLD.includes(order.state))
      .flatMap(({ order, lines }) =>
        lines.map((line) => {
          // Amounts travel as strings, so the subtotal is parsed, rounded to a whole number and
          // turned back. A subtotal of 45000 gives 5400.
          const revenue = String(Math.round(Number(line.line_subtotal) * REVENUE_SHARE));
          return {
            sweepable: revenue,
            line_state: 'ELIGIBLE',
            order_id: order.order_id,
            order_line_id: line.order_line_id,
            merchant_name: line.merchant.name,
            order_state: order.state,
            completed_at: order.state_entered_at,
            refund_window_ended_at: order.state_entered_at,
            net_revenue: revenue,
            previously_swept: '0',
            reserved_in_open_transfers: '0',
          };
        }),
      );
  }

  /** The platform's funds of a country, and how much of them may leave. */
  funds(countryId: TreasuryCountryId) {
    // Adds up the country's transfers that pass the test, without legacy ones.
    const sum = (which: (transfer: Transfer) => boolean) =>
      this.transfers
        .filter((one) => one.countryId === countryId && !one.legacy && which(one))
        .reduce((total, { amount }) => total + amount, 0);
    if (countryId !== 'uganda') return { eligible: 0, reserved: 0, transferable: 0 };
    const earned = this.eligibleLines(countryId).reduce(
      (all, line) => all + Number(line.sweepable),
      0,
    );
    // Only SUCCEEDED transfers reduce this sum. A transfer that is reversed later stops counting,
    // so its amount becomes eligible again without a separate correction.
    const eligible = EARLIER_REVENUE + earned - sum(({ status }) => status === 'SUCCEEDED');
    const reserved = sum((transfer) => transfer.reserved);
    const owed = OWED.customersAndPartners + OWED.refunds + OWED.chargebacks;
    // With 1,000,000 eligible, 300,000 reserved and 200,000 owed, 500,000 may leave. When a
    // reserved 300,000 succeeds, eligible falls to 700,000 and reserved to 0, and the result is
    // still 500,000. Debts above the funds give 0, not a negative amount.
    return { eligible, reserved, transferable: Math.max(0, eligible - reserved - owed) };
  }

  /**
   * Builds a transfer as if it had gone through its steps. Asking lies 95 minutes before the
   * seed's age, authorization 60 minutes before it and execution exactly at it, so the times come
   * out in order. The authorized version is the account's present one, so a seeded transfer starts
   * with an unchanged beneficiary.
   */
  private transferFrom(seed: TransferSeed, ceo: Person): Transfer {
    const at = timeAgo(seed.age * DAY + 95);
    // The seed names its beneficiary by place in the account list, not by id.
    const account = this.accounts[seed.to] ?? refuse(500, 'No such beneficiary.');
    const isAuthorized = seed.status !== 'DRAFT';
    const isExecuted = seed.status === 'SUCCEEDED';
    const known = {
      requested_by: ceo.id,
      requested_by_name: ceo.name,
      requested_at: at,
      ...(isAuthorized && {
        authorized_by: ceo.id,
        authorized_by_name: ceo.name,
        authorized_at: timeAgo(seed.age * DAY + 60),
      }),
      ...(isExecuted && { executed_at: timeAgo(seed.age * DAY) }),
      external_reference: seed.reference,
      failure_reason: seed.failure,
    };
    const transfer: Transfer = {
      id: seed.id,
      countryId: 'uganda',
      status: seed.status,
      amount: seed.amount,
      method: seed.payout ? 'PAYTOTA_BANK_PAYOUT' : 'MANUAL_BANK_TRANSFER',
      provider: 'PAYTOTA',
      beneficiaryId: account.beneficiary_id,
      revision: 1,
      authorizedVersion: isAuthorized ? account.version_id : undefined,
      reserved: seed.reserved ?? false,
      firstReservationFails: seed.firstReservationFails ?? false,
      legacy: seed.legacy ?? false,
      checks: 0,
      known,
      fees: [],
      evidence: (seed.evidence ?? []).map((kind) => evidenceOf(kind, 'Photo of the paper', at)),
      ledger: [],
      history: [{ at, action: 'DRAFTED', to: 'DRAFT', actor_role: 'COUNTRY_CEO' }],
    };
    // A transfer that starts as SUCCEEDED needs its booking too, because a reversal refers back to
    // those entries.
    if (isExecuted) post(transfer, 'CORPORATE_TRANSFER');
    return transfer;
  }
}

/** Books a transfer; booked once more the other way round it is reversed. */
export function post(transfer: Transfer, entry_type: string, reverses?: boolean) {
  const sides = reverses ? ['CREDIT', 'DEBIT'] : ['DEBIT', 'CREDIT'];
  // A reversal points at the first two entries, which must be the original booking. They are
  // copied out before new ones are pushed. Both bookings go through the accounts in the same
  // order, so equal places belong together: the new CORPORATE_BANK entry names the old
  // CORPORATE_BANK entry.
  const earlier = reverses ? transfer.ledger.slice(0, 2) : [];
  const accounts = ['CORPORATE_BANK', 'PLATFORM_REVENUE'];
  accounts.forEach((account_type, place) => {
    transfer.ledger.push({
      entry_id: randomUUID(),
      side: sides[place] ?? '',
      account_type,
      account_ref: transfer.provider,
      amount: String(transfer.amount),
      entry_type,
      reverses_entry_id: earlier[place]?.entry_id ?? null,
    });
  });
}

/** What the person is in the treasury of a country; nothing for everybody else. */
export function treasuryRole({ profile }: Person, countryId: string): TreasuryRole | null {
  // The country id may be any string. Testing for an own property keeps inherited names such as
  // toString from passing as a country.
  if (!profile.treasury || !Object.hasOwn(TREASURY_COUNTRIES, countryId)) return null;
  if (profile.title === 'FINANCE_OFFICER') return 'FINANCE';
  // Finance officers get their role in every listed country, the CEO in this one alone; any other
  // title gets null.
  return profile.title === 'COUNTRY_CEO' && countryId === 'uganda' ? 'COUNTRY_CEO' : null;
}
