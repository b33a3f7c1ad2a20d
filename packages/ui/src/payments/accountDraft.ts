import type { BankAccountDetails, MobileMoneyAccountDetails } from './financialAccount';

/** What has been typed and chosen for a new account. */
export interface AccountDraft {
  /** A bank account instead of mobile money. */
  bank: boolean;
  network: string;
  phone: string;
  bankName: string;
  bankCode: string;
  holderName: string;
  accountNumber: string;
  accountNumberAgain: string;
}

const NOTHING_TYPED = {
  bank: false,
  phone: '',
  bankName: '',
  bankCode: '',
  holderName: '',
  accountNumber: '',
  accountNumberAgain: '',
};

export const EMPTY_DRAFT: AccountDraft = { ...NOTHING_TYPED, network: 'MTN' };

/** The draft after an account was added: the network stays. */
export const clearedDraft = ({ network }: AccountDraft): AccountDraft => ({
  ...NOTHING_TYPED,
  network,
});

/** The business identifier code of a bank in Uganda (ISO 9362). */
const UGANDAN_BANK = /^[A-Z]{4}UG[A-Z0-9]{2}([A-Z0-9]{3})?$/;
const ACCOUNT_NUMBER = /^\d{5,34}$/;
const CODE = /^\d{6}$/;

export const enoughOfANumber = (phone: string): boolean => phone.trim().length >= 10;

export const isChangeCode = (code: string): boolean => CODE.test(code.trim());

export function accountDetails(
  draft: AccountDraft,
): MobileMoneyAccountDetails | BankAccountDetails {
  if (!draft.bank) {
    return { accountType: 'MOBILE_MONEY', provider: draft.network, msisdn: draft.phone.trim() };
  }
  return {
    accountType: 'BANK',
    bankName: draft.bankName.trim(),
    bankCode: draft.bankCode.trim().toUpperCase(),
    accountHolderName: draft.holderName.trim(),
    accountNumber: draft.accountNumber.trim(),
    accountNumberConfirmation: draft.accountNumberAgain.trim(),
  };
}

/** Whether the details have the right form; whether they are true is for the service to say. */
export function validDetails(draft: AccountDraft, networks: readonly string[]): boolean {
  const details = accountDetails(draft);
  if (details.accountType === 'MOBILE_MONEY') {
    return networks.includes(details.provider) && enoughOfANumber(details.msisdn);
  }
  return (
    details.bankName !== '' &&
    details.accountHolderName !== '' &&
    UGANDAN_BANK.test(details.bankCode) &&
    ACCOUNT_NUMBER.test(details.accountNumber) &&
    details.accountNumber === details.accountNumberConfirmation
  );
}
