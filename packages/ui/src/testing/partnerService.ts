/*
 * Plays the service of one referral partner, with its state held inside `partnerService`.
 * `requestUnder` looks up an answer by method and path, and the payout paths lead to the same
 * `payoutApi` that tests can use directly, so both see one balance. A payout request first uses up
 * the `fate` set through `next`, then `pay` books it and `summary` describes the result.
 * Dashboard, invoices and statement are fixed and don't follow what is booked.
 */
import type { ServiceRequest } from '../chat/serviceRequest';
import type { FinancialAccount } from '../payments/financialAccount';
import type { BdpDashboard } from '../wallet/partner/partnerRecords';
import type { PayoutCardApi, PayoutRecord, PayoutSummary } from '../wallet/payoutRecords';
import { refusal } from './refusal';

/**
 * Amounts below FREE_FROM cost the fee on top; `pay` and the policy in `summary` both use these
 * numbers.
 */
const FEE = 1000;
const MINIMUM = 5000;
const FREE_FROM = 50_000;
const CHANGE_CODE = '123456';

/** What becomes of the next request for money. */
export type Fate = 'answered' | 'answer lost' | 'request lost' | 'refused';

/**
 * `setPolicy` stores one of these codes, and `summary` returns it as the current one.
 */
const HOLDS = [
  {
    code: 'FAST',
    title: 'Half at delivery',
    description:
      'Withdraw half of each earning at delivery. The rest is released after 7 days. Returns are taken from what is held.',
  },
  {
    code: 'FULL',
    title: 'All after the return period',
    description: 'Withdraw each earning in full. It is released after 3 days.',
  },
];

/**
 * The parts add up: 20000 payable and 20000 held make 40000, and the allocations of 12000 and 8000
 * make the held sum. The second allocation has no release date, and the second order is already
 * released.
 */
const STATEMENT = [
  {
    orderRef: 'VM-1042',
    deliveredAt: '2026-11-20T09:00:00Z',
    earning: '40000',
    payableAtDelivery: '20000',
    held: '20000',
    allocations: [{ remaining: '12000', releaseAt: '2026-11-27T09:00:00Z' }, { remaining: '8000' }],
    status: 'HELD',
  },
  {
    orderRef: 'VM-1031',
    deliveredAt: '2026-11-12T09:00:00Z',
    earning: '18000',
    payableAtDelivery: '9000',
    held: '9000',
    releasedAt: '2026-11-19T09:00:00Z',
    usedForRefund: '2500',
    status: 'RELEASED',
  },
];

/**
 * The 7500 outstanding here is also what `summary` gives as owed; the two are written separately
 * and must be changed together.
 */
const INVOICES = [
  {
    invoiceId: 'invoice-2',
    invoiceNumber: 'INV-0002',
    reason: 'Refund to the customer',
    orderRef: 'VM-0997',
    amount: '12000',
    outstanding: '7500',
    status: 'OPEN',
    overdue: true,
    dueAt: '2026-11-10T09:00:00Z',
  },
  {
    invoiceId: 'invoice-1',
    invoiceNumber: 'INV-0001',
    reason: 'Refund to the customer',
    orderRef: 'VM-0960',
    amount: '6000',
    outstanding: '0',
    status: 'SETTLED',
    overdue: false,
    dueAt: '2026-10-10T09:00:00Z',
    settledAt: '2026-10-02T09:00:00Z',
  },
] as const;

const link = (code: string) => `https://vemora.example/join/${code}`;

/**
 * Earned 180000 is 60000 paid and 120000 pending, the same as the balance a new service starts
 * with. The customer channel has neither code nor link, for the case of a channel without an
 * invite.
 */
const DASHBOARD: BdpDashboard = {
  programme: { active: true },
  bdp: {
    universalInvite: { code: 'AMINA7', link: link('AMINA7') },
    channels: [
      { channel: 'MERCHANT', label: 'Merchants', code: 'AMINAM', link: link('AMINAM') },
      { channel: 'PUDO_PARTNER', label: 'PUDO partners', code: 'AMINAP', link: link('AMINAP') },
      { channel: 'CUSTOMER', label: 'Customers' },
    ],
  },
  countsByChannel: { MERCHANT: 2, DELIVERY_PARTNER: 1 },
  payouts: { availableBalance: '120000' },
  earnings: {
    earned: '180000',
    paid: '60000',
    pending: '120000',
    pendingQualification: '14500',
    reversed: '2500',
    referrals: [
      {
        referral_id: 'r-1',
        referred_type: 'MERCHANT',
        status: 'ACTIVE',
        earned: '150000',
        pendingQualification: '14500',
        window_ends_at: '2027-06-30T09:00:00Z',
      },
      {
        referral_id: 'r-2',
        referred_type: 'RIDER',
        review_status: 'UNDER_REVIEW',
        status: 'SIGNED_UP',
      },
    ],
  },
  referrals: [
    {
      referral_id: 'r-1',
      invite_channel: 'MERCHANT',
      status: 'ACTIVE',
      registered_at: '2026-07-01T09:00:00Z',
    },
    { referral_id: 'r-2', invite_channel: 'DELIVERY_PARTNER', status: 'SIGNED_UP' },
  ],
  notices: [
    {
      notice_id: 'n-1',
      title: 'First adverts',
      body: 'Merchants whom you bring earn you 10% of their first adverts.',
    },
  ],
};

/**
 * The service behind one referral partner in small: standing, accounts, money and invite code.
 * @param status Of the partner; null for somebody who never applied.
 */
export function partnerService(status: string | null = 'ACTIVE') {
  let balance = 120_000;
  let hold = 'FAST';
  let fate: Fate = 'answered';
  // Null makes the partner's own path answer with `bdp: null` until `POST /apply` sets a record.
  let bdp = status === null ? null : { status, reviewNote: 'The phone number was wrong.' };
  const accounts: FinancialAccount[] = [
    {
      id: 'mtn',
      accountType: 'MOBILE_MONEY',
      provider: 'MTN',
      msisdn: '•••• 567',
      isDefault: true,
      verification: { status: 'VERIFIED', basis: 'REGISTERED_PHONE' },
    },
  ];
  const payouts: PayoutRecord[] = [];
  /** What came of each request, by its key. */
  const decided = new Map<string, PayoutRecord>();

  // Reads the state as it is now and copies it, so a summary already given out stays as it was.
  // `payout` is set only in the answer to a request.
  const summary = (payout?: PayoutRecord): PayoutSummary => {
    const account = accounts.find(({ isDefault }) => isDefault);
    // Newest payout first, so `payouts[0]` is the latest; before the first request it is
    // undefined, and so is the reserved amount.
    return structuredClone({
      availableBalance: String(balance),
      minimumPayout: String(MINIMUM),
      withdrawalPolicy: {
        minimumWithdrawalAmount: String(MINIMUM),
        processingFee: String(FEE),
        feeFreeFrom: String(FREE_FROM),
      },
      canRequest: payouts.length === 0,
      payoutAccount: account && { label: account.msisdn ?? '', rail: account.provider ?? 'BANK' },
      today: { payout: payouts[0] },
      history: payouts,
      payout,
      heldBalance: '20000',
      reservedForPayout: payouts[0]?.amount,
      paidTotal: '60000',
      recovery: {
        owed: '7500',
        note: 'Customers were refunded after you were paid.',
        invoices: INVOICES,
      },
      payoutPolicy: {
        current: hold,
        options: HOLDS,
        editable: true,
        note: 'A change applies to orders delivered from then on.',
        nextReleaseAt: '2026-11-27T09:00:00Z',
        statement: STATEMENT,
      },
    });
  };

  // Books a payout once per key.
  const pay = (typed: string, key: string): PayoutRecord => {
    // Must come before the check for a second payout: a retry with the same key gets the first
    // payout back, where it would otherwise meet the 409.
    const before = decided.get(key);
    if (before) return before;
    if (payouts.length) throw refusal(409, 'You can request one payout a day.');
    const amount = Number(typed);
    // Asking for 20000 takes 21000 from 120000 and leaves 99000; asking for 50000 costs no fee and
    // leaves 70000.
    balance -= amount + (amount < FREE_FROM ? FEE : 0);
    const payout = {
      id: key,
      amount: String(amount),
      rail: 'MTN',
      account: '•••• 567',
      requestedAt: new Date().toISOString(),
      status: 'PROCESSING',
    };
    payouts.unshift(payout);
    decided.set(key, payout);
    return payout;
  };

  const payoutApi: PayoutCardApi = {
    get: async () => summary(),
    request: async (amount, key) => {
      // Used up before anything can throw, so that a fate meets one request and the retry is
      // answered normally.
      const thisFate = fate;
      fate = 'answered';
      if (thisFate === 'refused') throw refusal(422, 'Your receiving number is being checked.');
      // Nothing is booked yet, so a retry makes the payout.
      if (thisFate === 'request lost') throw new Error('No connection');
      const payout = pay(amount, key);
      // The payout is booked by now, so a retry with the same key finds it and the balance falls
      // only once.
      if (thisFate === 'answer lost') throw new Error('No connection');
      return summary(payout);
    },
    setPolicy: async (code) => {
      hold = code;
      return summary();
    },
  };

  type Body = Partial<Record<string, string>>;
  // Keys are the method, a space and the path after the base. 'GET ' with nothing behind it is the
  // base path itself.
  const answers: Record<string, (body: Body) => unknown> = {
    'GET ': () => ({ bdp }),
    'POST /apply': () => {
      bdp = { status: 'PENDING_REVIEW', reviewNote: '' };
      return { bdp };
    },
    'GET /dashboard': () => DASHBOARD,
    'GET /payout-accounts': () => accounts,
    'POST /payout-accounts/change-code': () => ({ sentTo: 'a•••@example.com' }),
    'POST /payout-accounts': ({ code, accountType = '', provider, msisdn, bankName }) => {
      // Refused before any account changes, so the old default stays.
      if (code !== CHANGE_CODE)
        throw refusal(400, `This code is wrong. Here it is ${CHANGE_CODE}.`);
      // Clears the old default first, leaving the new account as the only one, which `summary`
      // then shows as the payout account.
      for (const account of accounts) account.isDefault = false;
      // The id counts the accounts before this one is added: the first new one is account-1,
      // beside 'mtn'.
      accounts.unshift({
        id: `account-${accounts.length}`,
        accountType,
        provider,
        msisdn,
        bankName,
        isDefault: true,
        verification: { status: 'UNVERIFIED', basis: 'Checked with the first payout.' },
      });
    },
    'GET /payouts': () => payoutApi.get(),
    'POST /payouts/request': ({ amount = '', idempotencyKey = '' }) =>
      payoutApi.request(amount, idempotencyKey),
    'GET /referrals': () => ({
      code: 'AMINA7',
      rewardsEnabled: { customers: true, merchants: false, riders: false },
      windowMonths: 12,
      applicationHint: 'Merchants type your code into their application.',
      shareText: `Join Vemora with my code AMINA7: ${link('AMINA7')}`,
    }),
    'GET /referrals/earnings': () => ({
      referrals: [{}, {}],
      earned: '4500',
      pending: '4500',
      carried_forward: true,
      minimum_payout: '10000',
    }),
  };

  /** @param base What the partner's paths begin with. */
  const requestUnder =
    (base: string): ServiceRequest =>
    async (path, { method = 'GET', body = {} } = { method: undefined as never }) => {
      // With the base '/partner', a GET of '/partner/payouts' looks up 'GET /payouts'. Without
      // options the method is GET and the body empty.
      const answer = answers[`${method} ${path.slice(base.length)}`];
      if (!path.startsWith(base) || !answer) throw refusal(404, `Nothing answers ${path}.`);
      // The copy keeps callers from changing the accounts or the constants, which several services
      // share.
      return structuredClone(await answer(body as Body));
    };

  // `payouts` is the live list, so a test that holds it sees later requests too.
  return {
    requestUnder,
    payoutApi,
    /** Decides what becomes of the next request for money. */
    next: (becomes: Fate) => {
      // Stays set until a payout request comes; reading or changing the policy doesn't use it up.
      fate = becomes;
    },
    /** What was really paid out. */
    payouts,
  };
}
