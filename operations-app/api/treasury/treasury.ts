import { get, getText, path, post, type StillSo, withQuery } from '../request';

export type TreasuryRole = 'COUNTRY_CEO' | 'FINANCE';

export interface TreasuryCountry {
  country_id: string;
  name: string;
  currency: string;
}

interface BankPayouts {
  enabled: boolean;
  /** Why they are switched off. */
  blockedReason?: string | null;
}

export interface TreasuryOverview {
  /** Nothing while the worker must choose one. */
  country?: TreasuryCountry | null;
  role?: TreasuryRole | null;
  /** Where the worker holds a role. */
  countries: { country_id: string; name: string; role?: TreasuryRole | null }[];
  governance: string;
  /** Codes, like the two lists below. */
  methods: string[];
  bank_payouts: BankPayouts;
  fee_kinds: string[];
  fee_charged_to: string[];
}

export const getTreasuryOverview = (countryId?: string) =>
  get<TreasuryOverview>(withQuery('/operations/treasury/overview', { countryId }));

/** What one way of transferring may move. Amounts are decimal texts. */
export interface TreasuryPosition {
  currency: string;
  transferable: string;
  /** Reasons why nothing may be moved now. */
  blocking: string[];
  eligible_internal: string;
  /** The provider's balance; the field that counts is named by `field_used`. */
  provider:
    | ({
        field_used?: string | null;
        gross_balance?: string | null;
        fetched_at?: string | null;
        error?: string | null;
      } & Record<string, string | null | undefined>)
    | null;
  vemora_payouts_not_yet_executed: string;
  other_treasury_draws_at_provider: string;
  pending_corporate_transfers: string;
  internal_reservations: string;
  outstanding_party_obligations: string;
  open_refund_obligations: string;
  chargebacks: string;
  actual_fees_recorded: string;
  estimated_fees_on_open_transfers: string;
  /** The most that one transfer may move. */
  ceiling?: string | null;
  calculated_at: string;
  notes: string[];
}

export interface TreasuryBalances {
  /** "PAYTOTA", "DIRECT" or "MISCONFIGURED", like the next. */
  collection_processor: string;
  payout_processor: string;
  clearing: { account_ref: string; held: string }[];
  paytota: {
    configured: boolean;
    balance: {
      available_balance: string;
      available_payout_balance: string;
      fetched_at?: string | null;
    } | null;
    error?: string | null;
    payouts: { paid: string; in_flight: string; in_flight_count: number; abandoned_count: number };
    bank_payouts: BankPayouts;
  };
  position: { manual: TreasuryPosition; automated: TreasuryPosition };
}

export const getTreasuryBalances = (countryId?: string) =>
  get<TreasuryBalances>(withQuery('/operations/treasury/balances', { countryId }));

/** The codes of the sources that may fund a manual bank transfer. */
export const listTreasuryProviders = (countryId?: string) =>
  get<{ providers: string[] }>(withQuery('/operations/treasury/providers', { countryId }));

/** The terms of a transfer that is being prepared, as far as they are known. */
export interface TransferRequest {
  countryId?: string;
  provider?: string;
  method?: string;
  /** The amounts are decimal texts. */
  amount?: string;
  beneficiaryId?: string;
  estimatedFee?: string;
  estimatedFeeChargedTo?: string;
}

export interface TransferPreview {
  position: { transferable: string };
  remaining_after: string;
  expected_beneficiary_receipt: string;
  estimated_fee?: string | null;
  estimated_fee_note?: string | null;
  /** Reasons why the transfer can't be made. */
  blocking: string[];
  note?: string | null;
}

/** What a transfer would leave; fields of the record beyond its terms stay on the device. */
export const getTreasuryPreview = (transfer: TransferRequest) => {
  const { countryId, provider, method, amount, beneficiaryId } = transfer;
  const { estimatedFee, estimatedFeeChargedTo } = transfer;
  const terms = { countryId, provider, method, amount, beneficiaryId };
  const fee = { estimatedFee, estimatedFeeChargedTo };
  return get<TransferPreview>(withQuery('/operations/treasury/preview', { ...terms, ...fee }));
};

/** An order line whose revenue may be moved. */
export interface EligibleLine {
  sweepable: string;
  line_state: string;
  order_id: string;
  order_line_id: string;
  merchant_name: string;
  order_state: string;
  completed_at?: string | null;
  refund_window_ended_at?: string | null;
  net_revenue: string;
  previously_swept: string;
  reserved_in_open_transfers: string;
}

/** The preview without terms: only what there is to move. */
export const listEligibleLines = (countryId: string) =>
  get<{ eligible_lines: EligibleLine[] }>(withQuery('/operations/treasury/preview', { countryId }));

export interface TreasuryBeneficiary {
  beneficiary_id: string;
  /** Every change makes a new version. */
  version_id: string;
  status: 'ACTIVE' | 'INACTIVE';
  bank_name: string;
  bank_code?: string | null;
  /** Masked. */
  account_number: string;
  account_holder_name: string;
  ownership_type: 'COMPANY' | 'DIRECTOR';
  designation_note?: string | null;
  effective_from: string;
  reason: string;
}

export interface BeneficiaryVersion
  extends Pick<
    TreasuryBeneficiary,
    | 'version_id'
    | 'status'
    | 'bank_name'
    | 'account_number'
    | 'account_holder_name'
    | 'effective_from'
    | 'reason'
  > {
  /** Absent for the current version. */
  effective_to?: string | null;
  /** Absent for entries from before beneficiaries belonged to a country. */
  country_id?: string | null;
}

export interface TreasuryBeneficiaries {
  beneficiaries: TreasuryBeneficiary[];
  can_manage: boolean;
  history: BeneficiaryVersion[];
  legacy_without_country: BeneficiaryVersion[];
}

export const listTreasuryBeneficiaries = (countryId?: string) =>
  get<TreasuryBeneficiaries>(withQuery('/operations/treasury/beneficiaries', { countryId }));

export interface NewTreasuryBeneficiary {
  bankName: string;
  bankCode: string | null;
  accountHolderName: string;
  ownershipType: string;
  designationNote: string | null;
  reason: string;
  countryId: string;
  accountNumber: string;
}

export const createTreasuryBeneficiary = (details?: NewTreasuryBeneficiary) =>
  post('/operations/treasury/beneficiaries', details ?? {}, { as: [details?.accountNumber] });

/** New details, with the account number only when it is entered again; or a new status. */
export type TreasuryBeneficiaryChange =
  Partial<NewTreasuryBeneficiary> | { status: 'ACTIVE' | 'INACTIVE'; reason: string };

export const changeTreasuryBeneficiary = (
  beneficiaryId: string,
  change: TreasuryBeneficiaryChange | undefined,
  still: StillSo,
) => post(path`/operations/treasury/beneficiaries/${beneficiaryId}`, change ?? {}, still);

/** Answers the whole account number; the service records who asked and why. */
export const revealTreasuryBeneficiary = (beneficiaryId: string, reason: string) =>
  post<{ account_number: string }>(
    path`/operations/treasury/beneficiaries/${beneficiaryId}/reveal`,
    { reason },
    'same again',
  );

export interface TreasuryExport {
  countryId?: string;
  kind: 'transfers' | 'balances' | 'discrepancies';
  /** With whole account numbers, which needs a reason. */
  full?: boolean;
  reason?: string;
}

export const downloadTreasuryCsv = ({ countryId, kind, full, reason }: TreasuryExport) => {
  const whole = full ? { full: '1', reason } : {};
  return getText(withQuery('/operations/treasury/export', { countryId, kind, ...whole }), {
    meetsDemands: true,
  });
};
