import { get, getText, path, post, withQuery } from './request';

export const getTreasuryOverview = (countryId?: string) =>
  get(withQuery('/operations/treasury/overview', { countryId }));

export const getTreasuryBalances = (countryId?: string) =>
  get(withQuery('/operations/treasury/balances', { countryId }));

export const listTreasuryProviders = (countryId?: string) =>
  get(withQuery('/operations/treasury/providers', { countryId }));

/** The terms of a transfer that is being prepared, as far as they are known. */
export interface TreasuryTransferTerms {
  countryId?: string;
  provider?: string;
  method?: string;
  /** The amounts are decimal texts. */
  amount?: string;
  beneficiaryId?: string;
  estimatedFee?: string;
  estimatedFeeChargedTo?: string;
}

/** What a transfer would leave; fields of the record beyond its terms stay on the device. */
export const getTreasuryPreview = (transfer: TreasuryTransferTerms) => {
  const { countryId, provider, method, amount, beneficiaryId } = transfer;
  const { estimatedFee, estimatedFeeChargedTo } = transfer;
  const terms = { countryId, provider, method, amount, beneficiaryId };
  const fee = { estimatedFee, estimatedFeeChargedTo };
  return get(withQuery('/operations/treasury/preview', { ...terms, ...fee }));
};

export const listTreasuryBeneficiaries = (countryId?: string) =>
  get(withQuery('/operations/treasury/beneficiaries', { countryId }));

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
  post('/operations/treasury/beneficiaries', details ?? {});

/** New details, with the account number only when it is entered again; or a new status. */
export type TreasuryBeneficiaryChange =
  Partial<NewTreasuryBeneficiary> | { status: 'ACTIVE' | 'INACTIVE'; reason: string };

export const changeTreasuryBeneficiary = (
  beneficiaryId: string,
  change?: TreasuryBeneficiaryChange,
) => post(path`/operations/treasury/beneficiaries/${beneficiaryId}`, change ?? {});

/** Answers the whole account number; the service records who asked and why. */
export const revealTreasuryBeneficiary = (beneficiaryId: string, reason: string) =>
  post(path`/operations/treasury/beneficiaries/${beneficiaryId}/reveal`, { reason });

export interface TreasuryExport {
  countryId?: string;
  kind: 'transfers' | 'balances' | 'discrepancies';
  /** With whole account numbers, which needs a reason. */
  full?: boolean;
  reason?: string;
}

export const downloadTreasuryCsv = ({ countryId, kind, full, reason }: TreasuryExport) => {
  const whole = full ? { full: '1', reason } : {};
  return getText(withQuery('/operations/treasury/export', { countryId, kind, ...whole }));
};
