/*
 * Lets a worker apply as a referral partner, follow what the referrals bring, keep payout accounts
 * and ask for money. Partners, balances and withdrawals come from referralPartners; accounts and
 * answered requests are kept here. Apart from the overview and the application, the routes demand
 * an ACTIVE partner. The path to a payout runs in order: ask for a code, add an account with it,
 * which becomes the default, then request at most one payout a day.
 */
import { randomUUID } from 'node:crypto';
import type { FinancialAccount } from '../../../../packages/ui/src/payments/financialAccount';
import type {
  BdpDashboard,
  BdpOverview,
} from '../../../../packages/ui/src/wallet/partner/partnerRecords';
import type { PayoutRecord, PayoutSummary } from '../../../../packages/ui/src/wallet/payoutRecords';
import { type Area, bodyOf } from '../../area';
import { kampalaTime } from '../../kampalaTime';
import { refuse } from '../../refusal';
import type { Person } from '../../world/people';
import { feeOf, type Withdrawal } from '../../world/referralPartners';

const ROOT = '/operations/business-development-partner';
const MINIMUM = 5000;

const CHANNELS = {
  MERCHANT: 'Merchants',
  PUDO_PARTNER: 'PUDO partners',
  DELIVERY_PARTNER: 'Delivery partners',
  CUSTOMER: 'Customers',
};

/**
 * The date part alone, so two times compare equal when they fall on the same day in Kampala.
 */
const kampalaDay = (at?: string) => kampalaTime(at).slice(0, 10);

const maskedNumber = (number: string) => `•••• ${number.slice(-4)}`;

/** What workers who refer people themselves see and do: their codes, earnings and payouts. */
export const businessDevelopmentPartner: Area = (app, { referralPartners, codes }) => {
  const accounts = new Map<string, FinancialAccount[]>();
  /** What came of each request for money, by its key: a repeated one pays nothing twice. */
  const answered = new Map<string, Withdrawal>();

  // Refuses both someone who never applied and a partner in another status.
  const activePartner = (person: Person) => {
    const partner = referralPartners.partnerOf(person);
    if (partner?.status !== 'ACTIVE') return refuse(403, 'You are not an active partner.');
    return partner;
  };

  // Stores the new list on first use, so callers can add to or splice what they get and the change
  // is kept.
  const accountsOf = (bdpId: string) => {
    const own = accounts.get(bdpId) ?? [];
    accounts.set(bdpId, own);
    return own;
  };

  const overview = (person: Person): BdpOverview => {
    const partner = referralPartners.partnerOf(person);
    return { bdp: partner ? { status: partner.status, reviewNote: partner.reviewNote } : null };
  };

  const recordOf = (one: Withdrawal): PayoutRecord => ({
    id: one.batch_id,
    amount: one.total_amount,
    rail: one.payout_rail,
    requestedAt: one.created_at,
    status: one.status,
  });

  const summary = (bdpId: string): PayoutSummary => {
    const { available, paid } = referralPartners.balanceOf(bdpId);
    const own = referralPartners.withdrawals.filter(({ by }) => by === bdpId);
    const today = own.find(({ created_at }) => kampalaDay(created_at) === kampalaDay());
    const account = accountsOf(bdpId).find(({ isDefault }) => isDefault);
    // canRequest needs both a day without a payout, whatever that payout's status, and a default
    // account. The rail is the provider only for mobile money that names one; otherwise it is
    // BANK.
    return {
      availableBalance: String(available),
      minimumPayout: String(MINIMUM),
      withdrawalPolicy: {
        minimumWithdrawalAmount: String(MINIMUM),
        processingFee: String(feeOf(0)),
        feeFreeFrom: '500000',
      },
      mobileMoneyDailyLimit: '5000000',
      canRequest: !today && account !== undefined,
      entity: 'PERSON',
      payoutAccount: account && {
        label: account.msisdn ?? account.accountNumberMasked ?? '',
        rail: (account.accountType === 'MOBILE_MONEY' && account.provider) || 'BANK',
      },
      today: { payout: today && recordOf(today) },
      history: own.map(recordOf),
      paidTotal: String(paid),
    };
  };

  app.get(ROOT, (c) => c.json(overview(c.var.person)));

  app.post(`${ROOT}/apply`, async (c) => {
    const { fullName = '', phoneNumber = '' } = await bodyOf<Record<string, string>>(c);
    // Asks for at least nine characters after an optional plus, the first a digit and the rest
    // digits or spaces: 123456789 passes, 12345678 doesn't.
    if (!/^\+?\d[\d ]{8,}$/.test(phoneNumber.trim())) return refuse(400, 'Check the phone number.');
    referralPartners.apply(c.var.person, fullName.trim(), phoneNumber.trim());
    return c.json(overview(c.var.person));
  });

  app.get(`${ROOT}/dashboard`, (c) => {
    const { bdpId, fullName } = activePartner(c.var.person);
    const { earned, paid, available, waiting, reversed } = referralPartners.balanceOf(bdpId);
    const brought = referralPartners.broughtBy(bdpId);
    const name = fullName.split(' ')[0]?.toUpperCase();
    return c.json<BdpDashboard>({
      programme: { active: referralPartners.programmes.BDP.active },
      bdp: {
        channels: Object.entries(CHANNELS).map(([channel, label]) => {
          // Joins the first name, the channel's first letter and the end of the partner's id: Ann,
          // MERCHANT and an id ending in 3 give ANNM3. The letter tells the channels apart, so a
          // new channel must not begin like one of the four here.
          const code = `${name}${channel[0]}${bdpId.slice(-1)}`;
          return { channel, label, code, link: `https://vemora.example/join/${code}` };
        }),
      },
      countsByChannel: referralPartners.countsOf(bdpId),
      payouts: { availableBalance: String(available) },
      earnings: {
        earned: String(earned),
        paid: String(paid),
        pending: String(available),
        pendingQualification: String(waiting),
        reversed: String(reversed),
        referrals: brought.map((one) => ({
          referral_id: one.referralId,
          referred_type: one.referredType,
          review_status: one.reviewStatus,
          status: one.status,
          earned: one.earned,
          pendingQualification: one.pendingQualification,
          window_ends_at: one.windowEndsAt,
        })),
      },
      referrals: brought.map((one) => ({
        referral_id: one.referralId,
        invite_channel: one.inviteChannel ?? '',
        status: one.status,
        registered_at: one.registeredAt,
      })),
      notices: [
        {
          notice_id: 'notice-1',
          title: 'First adverts',
          body: 'Merchants whom you bring earn you 10% of their first adverts.',
        },
      ],
    });
  });

  app.get(`${ROOT}/payout-accounts`, (c) => c.json(accountsOf(activePartner(c.var.person).bdpId)));

  app.post(`${ROOT}/payout-accounts/change-code`, (c) => {
    const { bdpId } = activePartner(c.var.person);
    codes.send(`payout account of ${bdpId}`);
    return c.json({ sentTo: c.var.person.email });
  });

  app.post(`${ROOT}/payout-accounts`, async (c) => {
    const { bdpId } = activePartner(c.var.person);
    const sent = await bodyOf<Record<string, string>>(c);
    // The text must read exactly as in the change-code route, where the code was sent under it.
    // The check comes before any change, so a wrong code leaves the old default in place.
    codes.check(`payout account of ${bdpId}`, sent.code);
    const own = accountsOf(bdpId);
    // Clearing the others first leaves exactly one default, the new account, which summary looks
    // for.
    for (const account of own) account.isDefault = false;
    own.unshift({
      id: randomUUID(),
      accountType: sent.accountType ?? 'MOBILE_MONEY',
      provider: sent.provider,
      msisdn: sent.msisdn,
      bankName: sent.bankName,
      accountNumberMasked: sent.accountNumber && maskedNumber(sent.accountNumber),
      accountHolderName: sent.accountHolderName,
      isDefault: true,
      verification: { status: 'UNVERIFIED', basis: 'Checked with the first payout.' },
    });
    return c.json({});
  });

  app.delete(`${ROOT}/payout-accounts/:id`, (c) => {
    const own = accountsOf(activePartner(c.var.person).bdpId);
    const place = own.findIndex(({ id }) => id === c.req.param('id'));
    if (place < 0) return refuse(404, 'This account does not exist.');
    // The default can't go, so a partner who has accounts always keeps one to be paid to. Adding
    // another account first frees the old one.
    if (own[place]?.isDefault) return refuse(409, 'Payouts go to this account.');
    own.splice(place, 1);
    return c.json({});
  });

  app.get(`${ROOT}/payouts`, (c) => c.json(summary(activePartner(c.var.person).bdpId)));

  app.post(`${ROOT}/payouts/request`, async (c) => {
    const { bdpId } = activePartner(c.var.person);
    const { amount: typed = '', idempotencyKey = '' } = await bodyOf<Record<string, string>>(c);
    const key = `${bdpId} ${idempotencyKey}`;
    // A repeat is answered before the tests below. After the first request today's payout exists,
    // so canRequest is false and a retry would get a 409 instead of its payout.
    const before = answered.get(key);
    if (before) return c.json({ ...summary(bdpId), payout: recordOf(before) });
    const now = summary(bdpId);
    const amount = Number(typed);
    if (!now.canRequest) return refuse(409, 'You can request one payout a day.');
    // Number alone would take 1e4 or 5000.5; the pattern lets only plain digits through, and 5000
    // is the least that passes.
    if (!/^\d+$/.test(typed) || amount < MINIMUM) {
      return refuse(400, `The least amount is UGX ${MINIMUM}.`);
    }
    // The fee comes on top of the amount: with a balance of 10000 and a fee of 1000, 9000 is the
    // most one can ask for.
    if (amount + feeOf(amount) > Number(now.availableBalance)) {
      return refuse(409, 'Your balance does not cover this amount and its fee.');
    }
    const payout: Withdrawal = {
      by: bdpId,
      batch_id: randomUUID(),
      created_at: new Date().toISOString(),
      party_type: 'BDP',
      total_amount: String(amount),
      processing_fee: String(feeOf(amount)),
      payout_rail: now.payoutAccount?.rail,
      status: 'PROCESSING',
    };
    // Nothing is awaited since the balance was read, so two requests can't both pass the tests.
    // The summary below is built after this insert and already shows today's payout.
    referralPartners.withdrawals.unshift(payout);
    answered.set(key, payout);
    return c.json({ ...summary(bdpId), payout: recordOf(payout) });
  });
};
