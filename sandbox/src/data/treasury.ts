/*
 * Describes the platform's own money: what it earned and owes, the accounts it may pay to,
 * transfers to these accounts, and lines of a bank statement to compare with them. Transfers find
 * their account by its place in the list, and statement lines name transfers by id, so both lists
 * have to be changed with care. Ages are given instead of dates.
 */
import type { StatementLine } from '../../../operations-app/api/treasury/treasuryRecords';
import type { TransferStatus } from '../../../operations-app/api/treasury/treasuryTransfers';
import type { PersonId } from './people';

/** Where the platform keeps money of its own. */
export const TREASURY_COUNTRIES = {
  uganda: { name: 'Uganda', currency: 'UGX' },
  kenya: { name: 'Kenya', currency: 'KES' },
};

/**
 * Follows the keys of the table, so adding a country there is enough to allow its id.
 */
export type TreasuryCountryId = keyof typeof TREASURY_COUNTRIES;

/** What the platform had earned in Uganda before the orders that the sandbox knows, and what it owes. */
export const EARLIER_REVENUE = 46_800_000;
/**
 * Three separate debts, 3,499,000 in all.
 */
export const OWED = { customersAndPartners: 3_250_000, refunds: 184_000, chargebacks: 65_000 };

export interface BeneficiarySeed {
  bankName: string;
  /**
   * Null where no code is known, as for the second account.
   */
  bankCode: string | null;
  accountNumber: string;
  accountHolderName: string;
  ownershipType: 'COMPANY' | 'DIRECTOR';
  /**
   * Says why a person's account is used; the company's accounts have null here.
   */
  designationNote: string | null;
  reason: string;
  /**
   * Either true or left out, never false.
   */
  inactive?: true;
}

/**
 * The order matters, because a transfer's "to" is an index: 0 is the first account, 1 the second.
 * Add new accounts at the end, and mark an old one inactive instead of removing it, or later
 * transfers would point to another account.
 */
export const BENEFICIARIES: readonly BeneficiarySeed[] = [
  {
    bankName: 'Stanbic Bank',
    bankCode: 'SBICUGKX',
    accountNumber: '9030014478812',
    accountHolderName: 'Vemora Uganda Ltd',
    ownershipType: 'COMPANY',
    designationNote: null,
    reason: 'Operating account opened with the company',
  },
  {
    bankName: 'Centenary Bank',
    bankCode: null,
    accountNumber: '3100552904',
    accountHolderName: 'Joseph Okello',
    ownershipType: 'DIRECTOR',
    designationNote: 'Pays the Jinja office until its own account is open',
    reason: 'Approved by the board in March',
  },
  {
    bankName: 'Equity Bank',
    bankCode: 'EQBLUGKA',
    accountNumber: '1005201337740',
    accountHolderName: 'Vemora Uganda Ltd',
    ownershipType: 'COMPANY',
    designationNote: null,
    reason: 'Account closed by the bank',
    inactive: true,
  },
];

/**
 * The optional fields depend on the status, which the type doesn't enforce: in the samples a
 * reference comes with SUCCEEDED and a failure text with FAILED.
 */
export interface TransferSeed {
  id: string;
  status: TransferStatus;
  amount: number;
  /** The place of its beneficiary above. */
  to: number;
  payout?: true;
  /** The funds are held back for it. */
  reserved?: true;
  /** The provider's balance can't be read at the first try to reserve. */
  firstReservationFails?: true;
  /** From before transfers were authorized here. */
  legacy?: true;
  /** In days. */
  age: number;
  reference?: string;
  failure?: string;
  evidence?: readonly string[];
  by?: PersonId;
}

/**
 * The reserved transfers add up to 4,000,000 + 3,150,000 + 1,200,000 = 8,350,000. The UNKNOWN one
 * is among them, since its money may or may not have left.
 */
export const TRANSFERS: readonly TransferSeed[] = [
  { id: 'transfer-9a41c07e', status: 'DRAFT', amount: 6_500_000, to: 0, age: 0 },
  {
    id: 'transfer-5d20be13',
    status: 'DRAFT',
    amount: 2_400_000,
    to: 1,
    age: 1,
    firstReservationFails: true,
  },
  {
    id: 'transfer-c7780f2a',
    status: 'AUTHORIZED',
    amount: 4_000_000,
    to: 0,
    age: 1,
    reserved: true,
    payout: true,
  },
  {
    id: 'transfer-21ee94b6',
    status: 'SUBMITTED',
    amount: 3_150_000,
    to: 0,
    age: 2,
    reserved: true,
    evidence: ['BANK_CONFIRMATION'],
  },
  {
    id: 'transfer-e30b6d55',
    status: 'UNKNOWN',
    amount: 1_200_000,
    to: 1,
    age: 4,
    reserved: true,
    payout: true,
  },
  {
    id: 'transfer-08f3a9c4',
    status: 'SUCCEEDED',
    amount: 8_000_000,
    to: 0,
    age: 12,
    reference: 'FT-2260-118',
    evidence: ['BANK_CONFIRMATION', 'BANK_STATEMENT'],
  },
  {
    id: 'transfer-b61d7720',
    status: 'FAILED',
    amount: 950_000,
    to: 1,
    age: 9,
    failure: 'The bank returned it: the account name did not match.',
    evidence: ['FAILURE_EVIDENCE'],
  },
  {
    id: 'sweep-4411ac09',
    status: 'SUCCEEDED',
    amount: 5_000_000,
    to: 0,
    age: 240,
    reference: 'FT-1975-004',
    legacy: true,
  },
];

/**
 * Swaps the fixed date for an age, so whoever reads a line has to work out value_date from it.
 */
type LineSeed = Omit<StatementLine, 'value_date'> & { age: number };

/**
 * Amounts are strings here but numbers in the transfers, so convert before comparing: '3150000'
 * equals the amount of transfer-21ee94b6. The lines cover a suggestion with two candidates, lines
 * without a match, and a firm match, where statement-line-4 and transfer-08f3a9c4 agree in amount,
 * reference and age. The currency can be missing.
 */
export const STATEMENT_LINES: readonly LineSeed[] = [
  {
    line_id: 'statement-line-1',
    age: 1,
    direction: 'DEBIT',
    amount: '3150000',
    currency: 'UGX',
    reference: 'FT-2291-774',
    counterparty: 'Vemora Uganda Ltd',
    match_status: 'SUGGESTED',
    suggested_sweep_ids: ['transfer-21ee94b6', 'transfer-e30b6d55'],
  },
  {
    line_id: 'statement-line-2',
    age: 4,
    direction: 'DEBIT',
    amount: '1195000',
    reference: 'PAYTOTA 88120',
    match_status: 'UNMATCHED',
  },
  {
    line_id: 'statement-line-3',
    age: 6,
    direction: 'DEBIT',
    amount: '3500',
    match_status: 'UNMATCHED',
  },
  {
    line_id: 'statement-line-4',
    age: 12,
    direction: 'DEBIT',
    amount: '8000000',
    currency: 'UGX',
    reference: 'FT-2260-118',
    match_status: 'MATCHED',
    matched_sweep_id: 'transfer-08f3a9c4',
  },
];
