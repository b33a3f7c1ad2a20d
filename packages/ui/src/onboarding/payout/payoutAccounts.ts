import type { Choice, SavedPayoutAccount } from '../../account/onboardingRecords';

/** An account to add, as it was typed. The service checks it and puts the number in its form. */
export type NewPayoutAccount =
  | {
      accountType: 'BANK';
      bankName: string;
      bankCode: string;
      accountNumberConfirmation: string;
      accountNumber: string;
      accountHolderName: string;
    }
  | { accountType: 'MOBILE_MONEY'; provider: string; msisdn: string; accountHolderName: string };

/** Every method but this one is a network for mobile money. */
export const BANK = 'BANK';

export const PAYOUT_METHODS: readonly Choice[] = [
  { value: 'MTN', label: 'MTN Mobile Money' },
  { value: 'AIRTEL', label: 'Airtel Money' },
  { value: BANK, label: 'Bank account (where enabled)' },
];

/** A saved account in one line. */
export function describePayout(account: SavedPayoutAccount): string {
  if (account.accountType === 'BANK') {
    const { bankName, accountNumberMasked, accountHolderName } = account;
    return `Bank: ${bankName ?? ''} ${accountNumberMasked ?? ''} (${accountHolderName ?? ''})`;
  }
  const network = account.provider === 'MTN' ? 'MTN Mobile Money' : 'Airtel Money';
  return `${network}: ${account.msisdnMasked ?? ''}`;
}
