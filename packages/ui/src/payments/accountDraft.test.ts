/*
 * Checks the plain functions behind the account form: which drafts count as valid, what is sent
 * for them, and how a saved account is described.
 */
import { type AccountDraft, accountDetails, EMPTY_DRAFT, validDetails } from './accountDraft';
import { describeAccount } from './financialAccount';

/**
 * Valid only because checks run on the trimmed and capitalised details. The account number has
 * five digits, the fewest allowed.
 */
const BANK: AccountDraft = {
  ...EMPTY_DRAFT,
  bank: true,
  bankName: ' Centenary ',
  bankCode: ' cerbugka ',
  holderName: 'Amina N.',
  accountNumber: ' 31000 ',
  accountNumberAgain: '31000',
};
const PHONE: AccountDraft = { ...EMPTY_DRAFT, phone: ' 0701234567 ' };

// The failing rows each spoil one thing in a valid draft. A bank code has 8 or 11 characters, so
// 10 fail, and CERBKEKA has KE where UG is required.
test.each<[string, AccountDraft, boolean]>([
  ['a bank account', BANK, true],
  ['a branch of 11 characters', { ...BANK, bankCode: 'CERBUGKAXXX' }, true],
  ['a bank code of 10 characters', { ...BANK, bankCode: 'CERBUGKAXX' }, false],
  ['a bank elsewhere', { ...BANK, bankCode: 'CERBKEKA' }, false],
  [
    'an account number of 4 digits',
    { ...BANK, accountNumber: '3100', accountNumberAgain: '3100' },
    false,
  ],
  [
    'a blank inside the account number',
    { ...BANK, accountNumber: '310 00', accountNumberAgain: '310 00' },
    false,
  ],
  ['two different account numbers', { ...BANK, accountNumberAgain: '31001' }, false],
  ['no name', { ...BANK, holderName: ' ' }, false],
  ['a phone number', PHONE, true],
  ['a phone number of 9 characters', { ...PHONE, phone: '070123456' }, false],
  ['a network that is not offered', { ...PHONE, network: 'AIRTEL' }, false],
])('%s: %j is valid: %s', (_what, draft, valid) => {
  // Only MTN is on offer, which is why the AIRTEL row fails despite its good number.
  expect(validDetails(draft, ['MTN'])).toBe(valid);
});

test('details are sent trimmed, and the bank code in capitals', () => {
  expect(accountDetails(BANK)).toEqual({
    accountType: 'BANK',
    bankName: 'Centenary',
    bankCode: 'CERBUGKA',
    accountHolderName: 'Amina N.',
    accountNumber: '31000',
    accountNumberConfirmation: '31000',
  });
  expect(accountDetails(PHONE)).toEqual({
    accountType: 'MOBILE_MONEY',
    provider: 'MTN',
    msisdn: '0701234567',
  });
});

// A missing provider is described as MTN MoMo and a missing bank name as Bank. A missing number
// leaves nothing after the dot.
test.each([
  [{ accountType: 'MOBILE_MONEY', msisdn: '0701' }, 'MTN MoMo · 0701'],
  [{ accountType: 'MOBILE_MONEY', provider: 'AIRTEL' }, 'Airtel Money · '],
  [{ accountType: 'BANK', accountNumberMasked: '••42' }, 'Bank · ••42'],
  [{ accountType: 'SACCO', bankName: 'Centenary' }, 'Centenary · '],
])('%j is described as "%s"', (account, text) => {
  expect(describeAccount(account)).toBe(text);
});
