/*
 * Serves the bank accounts of one country from the shared book, after countryAsked has refused
 * people without a role there. The version in force stays in book.accounts and is edited in place,
 * while a copy of its earlier state goes to book.formerAccounts; the listing joins both as the
 * history. Numbers go out masked except through the reveal route, which, like adding and changing,
 * is for the Country CEO.
 */
import type { Hono } from 'hono';
import type {
  BeneficiaryVersion,
  NewTreasuryBeneficiary,
  TreasuryBeneficiaries,
} from '../../../../operations-app/api/treasury/treasury';
import { DAY, timeAgo } from '../../ago';
import { type Asking, bodyOf } from '../../area';
import type { TreasuryCountryId } from '../../data/treasury';
import { demandReason } from '../../demandReason';
import { refuse } from '../../refusal';
import { type BankAccount, maskedNumber, type Treasury } from '../../world/treasury';
import { countryAsked } from './treasuryAccess';

type Sent = NewTreasuryBeneficiary & { status: 'ACTIVE' | 'INACTIVE' };

/** From before beneficiaries belonged to a country. */
const OLDEST: BeneficiaryVersion = {
  version_id: 'beneficiary-0-v1',
  effective_from: timeAgo(700 * DAY),
  effective_to: timeAgo(400 * DAY),
  bank_name: 'Stanbic Bank',
  account_number: '••••0917',
  account_holder_name: 'Vemora Ltd',
  status: 'INACTIVE',
  reason: 'First account',
};

/**
 * No effective_to is set here, so the result reads as the version in force until a caller adds an
 * end. The number is masked while copying, so a version filed from here no longer holds the whole
 * number.
 */
const versionOf = (account: BankAccount): BeneficiaryVersion => ({
  version_id: account.version_id,
  effective_from: account.effective_from,
  bank_name: account.bank_name,
  account_number: maskedNumber(account.number),
  account_holder_name: account.account_holder_name,
  status: account.status,
  reason: account.reason,
  country_id: account.countryId,
});

/** The bank accounts that transfers may go to. Each change makes a new version. */
export function treasuryBeneficiaries(app: Hono<Asking>, book: Treasury) {
  // Number and countryId are taken out of the rest, so that neither reaches the answer.
  const mask = ({ number, countryId: _, ...account }: BankAccount) => ({
    ...account,
    account_number: maskedNumber(number),
  });
  // A bank code or note that is sent as null empties the field, and only undefined keeps the old
  // one. For the other fields null and undefined both keep what was there.
  const changed = (account: BankAccount, sent: Partial<Sent>) => ({
    bank_name: sent.bankName ?? account.bank_name,
    bank_code: sent.bankCode === undefined ? account.bank_code : sent.bankCode,
    account_holder_name: sent.accountHolderName ?? account.account_holder_name,
    ownership_type: (sent.ownershipType as BankAccount['ownership_type']) ?? account.ownership_type,
    designation_note:
      sent.designationNote === undefined ? account.designation_note : sent.designationNote,
    number: sent.accountNumber ?? account.number,
    status: sent.status ?? account.status,
  });
  // Only the digits at the end count up, and as a number: 'beneficiary-3-v9' becomes
  // 'beneficiary-3-v10'.
  const next = ({ version_id }: BankAccount) =>
    version_id.replace(/\d+$/, (version) => String(Number(version) + 1));

  app.get('/operations/treasury/beneficiaries', (c) => {
    const { id, role } = countryAsked(c);
    const here = book.accounts.filter(({ countryId }) => countryId === id);
    return c.json<TreasuryBeneficiaries>({
      beneficiaries: here.map(mask),
      can_manage: role === 'COUNTRY_CEO',
      history: [
        ...here.map(versionOf),
        ...book.formerAccounts.filter(({ country_id }) => country_id === id),
      ],
      legacy_without_country: id === 'uganda' ? [OLDEST] : [],
    });
  });

  app.post('/operations/treasury/beneficiaries', async (c) => {
    const sent = await bodyOf<Sent>(c);
    const { id, role } = countryAsked(c, sent.countryId ?? '');
    if (role !== 'COUNTRY_CEO') refuse(403, 'Only the Country CEO adds beneficiaries.');
    const place = book.accounts.length + 1;
    const empty: BankAccount = {
      countryId: id as TreasuryCountryId,
      beneficiary_id: `beneficiary-${place}`,
      version_id: `beneficiary-${place}-v1`,
      status: 'ACTIVE',
      bank_name: '',
      account_holder_name: '',
      ownership_type: 'COMPANY',
      number: '',
      effective_from: timeAgo(0),
      reason: demandReason(sent.reason),
    };
    // The sent fields go over the empty account, so ids, country, start and reason can't be set by
    // the body. What isn't sent stays as in the empty one, such as ACTIVE and COMPANY.
    const account = { ...empty, ...changed(empty, sent) };
    book.accounts.push(account);
    return c.json(mask(account));
  });

  app.post('/operations/treasury/beneficiaries/:id', async (c) => {
    const account = book.accountOf(c.req.param('id'));
    const { role } = countryAsked(c, account.countryId);
    if (role !== 'COUNTRY_CEO') refuse(403, 'Only the Country CEO changes beneficiaries.');
    const sent = await bodyOf<Sent>(c);
    // Asked for before the first write, so that a refusal leaves the account and its history as
    // they were.
    const reason = demandReason(sent.reason);
    // This has to come before the assignment below, which overwrites the very object that
    // versionOf reads. The latest former version goes to the front.
    book.formerAccounts.unshift({ ...versionOf(account), effective_to: timeAgo(0) });
    Object.assign(account, changed(account, sent), {
      version_id: next(account),
      effective_from: timeAgo(0),
      reason,
    });
    return c.json(mask(account));
  });

  app.post('/operations/treasury/beneficiaries/:id/reveal', async (c) => {
    const account = book.accountOf(c.req.param('id'));
    const { role } = countryAsked(c, account.countryId);
    if (role !== 'COUNTRY_CEO') refuse(403, 'Only the Country CEO sees whole numbers.');
    return c.json({ account_number: account.number });
  });
}
