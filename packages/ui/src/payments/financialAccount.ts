/** A saved account that money is paid to or taken from. */
export interface FinancialAccount {
  id: string;
  /** Everything but "MOBILE_MONEY" is a bank account. */
  accountType: string;
  /** Of mobile money: everything but "AIRTEL" is MTN. */
  provider?: string | null;
  /** The mobile money number. */
  msisdn?: string | null;
  bankName?: string | null;
  /** Masked by the service. */
  accountNumberMasked?: string | null;
  accountHolderName?: string | null;
  isDefault: boolean;
  /** Whether the account was checked, and how it was or can be. */
  verification: { status: 'VERIFIED' | 'UNVERIFIED' | 'NOT_AVAILABLE'; basis: string };
}

export interface MobileMoneyAccountDetails {
  accountType: 'MOBILE_MONEY';
  provider: string;
  msisdn: string;
}

export interface BankAccountDetails {
  accountType: 'BANK';
  bankName: string;
  bankCode: string;
  accountHolderName: string;
  accountNumber: string;
  accountNumberConfirmation: string;
}

/** How a host reaches its own accounts. A failure is shown with its message. */
export interface FinancialAccountsApi {
  list: () => Promise<FinancialAccount[]>;
  /** `code` is there when the host asks for one. */
  add: (
    account: (MobileMoneyAccountDetails | BankAccountDetails) & { code?: string },
  ) => Promise<unknown>;
  /** Some hosts ask for a code here too. */
  setDefault: (accountId: string, code?: string) => Promise<unknown>;
  remove: (accountId: string) => Promise<unknown>;
  replace?: (accountId: string, account: MobileMoneyAccountDetails) => Promise<unknown>;
  /** Sends a code without which a payout account can't be added; gives where it went. */
  requestChangeCode?: () => Promise<{ sentTo: string }>;
}

export const PAYOUT_NETWORKS = ['MTN', 'AIRTEL'] as const;

/** An account in one line. */
export function describeAccount(
  account: Pick<
    FinancialAccount,
    'accountType' | 'provider' | 'msisdn' | 'bankName' | 'accountNumberMasked'
  >,
): string {
  if (account.accountType !== 'MOBILE_MONEY') {
    return `${account.bankName || 'Bank'} · ${account.accountNumberMasked ?? ''}`;
  }
  const network = account.provider === 'AIRTEL' ? 'Airtel Money' : 'MTN MoMo';
  return `${network} · ${account.msisdn ?? ''}`;
}
