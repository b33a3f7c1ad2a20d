/*
 * Keeps the referral programme's books: partners, the referrals they brought, the commissions on
 * these and the withdrawals. The functions before the class expand compact seeds into full
 * records, with ages in days turned into dates and amounts into strings. ReferralPartners holds
 * the results and works out counts and balances from them at each call, so no stored total has to
 * be kept in step. A referral's commissions reach a balance through its referrerId, and a
 * withdrawal through its by.
 */
import { randomUUID } from 'node:crypto';
import type {
  BdpRecord,
  BdpStatus,
  CommissionAccrual,
  ProgrammeConfig,
  ReferralCommissionDetail,
  ReferralItem,
  ReferralProgramme,
  ReferralWithdrawal,
} from '../../../operations-app/api/inviteEarn/inviteEarn';
import { DAY, timeAgo } from '../ago';
import { COLLECTION_POINTS } from '../data/collectionPoints';
import {
  APPLICANTS,
  PROGRAMMES,
  REFERRAL_PARTNERS,
  REFERRAL_WITHDRAWALS,
  REFERRALS,
  type ReferralSeed,
} from '../data/inviteEarn';
import { DELIVERY_PARTNERS, MERCHANTS } from '../data/marketplace';
import { refuse } from '../refusal';
import type { Person } from './people';

const FREE_FROM = 500000;
const FEE = 999;

/**
 * The limit itself is free: 499,999 costs 999 and 500,000 costs nothing.
 */
export const feeOf = (amount: number): number => (amount < FREE_FROM ? FEE : 0);

/**
 * The channel counts are left out because countsOf works them out. worker is the id of the person
 * who applied, and links the partner to an account.
 */
export type ReferralPartner = Omit<BdpRecord, 'referralsByChannel'> & { worker?: string };
export type Referral = ReferralItem & ReferralCommissionDetail;
export type Withdrawal = ReferralWithdrawal & { by: string };

/**
 * The lookups come before the prefix, and an id that matches nothing counts as a customer.
 */
const typeOf = (id: string): string => {
  if (id in MERCHANTS) return 'MERCHANT';
  if (id in DELIVERY_PARTNERS) return 'RIDER';
  if (id in COLLECTION_POINTS) return 'PUDO_PARTNER';
  return id.startsWith('bdp-') ? 'BDP' : 'CUSTOMER';
};

function accrualOf(
  {
    category,
    outcome,
    reason,
    gross,
    fee = 0,
    rate,
    ago,
    clawedBack = [],
  }: ReferralSeed['accruals'][number],
  id: string,
): CommissionAccrual {
  // The rate applies to what remains after the fee: a gross of 20,000 with a fee of 1,000 and a
  // rate of 0.05 gives a base of 19,000 and an amount of 950. Without a rate the amount is 0 and
  // the fields that explain the calculation are left out.
  const base = gross - fee;
  return {
    accrualId: id,
    category,
    outcome,
    reason,
    gross: String(gross),
    ...(rate && {
      collectionFeeDeducted: String(fee),
      base: String(base),
      rate: String(rate),
      policyId: `policy-${category}`,
    }),
    amount: String(Math.round(base * (rate ?? 0))),
    qualifiesAt: outcome === 'PENDING_QUALIFICATION' ? timeAgo((ago - 7) * DAY) : null,
    settledAt: outcome === 'EARNED' ? timeAgo((ago - 7) * DAY) : null,
    clawbacks: clawedBack.map((amount) => ({ amount: String(amount) })),
  };
}

/**
 * Amounts are stored as strings, so each is converted before adding; otherwise they would be
 * joined as text. An empty list gives 0.
 */
const sum = (amounts: readonly (string | number)[]): number =>
  amounts.reduce<number>((all, one) => all + Number(one), 0);

const amountsWith = (accruals: readonly CommissionAccrual[], outcome: string) =>
  sum(accruals.filter((one) => one.outcome === outcome).map(({ amount }) => amount));

/**
 * An accrual keeps its full amount after a clawback, so this sum has to be subtracted wherever a
 * net figure is wanted, as referralOf and balanceOf do.
 */
const takenBack = (accruals: readonly CommissionAccrual[]) =>
  sum(accruals.flatMap(({ clawbacks }) => clawbacks.map(({ amount }) => amount)));

function referralOf(seed: ReferralSeed, index: number): Referral {
  const { programme, channel, referrer, referred, status, registered, link } = seed;
  const referralId = `referral-${index + 1}`;
  const commissions = seed.accruals.map((one, place) => accrualOf(one, `${referralId}-${place}`));
  // The link was opened three days before registration, or five days ago if nobody has registered
  // yet. It lasts 30 days from then, so an unused one still has 25 days to go.
  const invited = (registered ?? 2) + 3;
  return {
    referralId,
    programme,
    inviteChannel: channel,
    referrerType: typeOf(referrer),
    referrerId: referrer,
    referredType: typeOf(referred),
    referredId: referred,
    status,
    reviewStatus: seed.underReview ? 'UNDER_REVIEW' : null,
    registeredAt: registered === undefined ? null : timeAgo(registered * DAY),
    windowEndsAt: registered === undefined ? null : timeAgo((registered - 365) * DAY),
    earned: String(amountsWith(commissions, 'EARNED') - takenBack(commissions)),
    pendingQualification: String(amountsWith(commissions, 'PENDING_QUALIFICATION')),
    rejectionReason: seed.rejected,
    capture: link
      ? {
          capturedAt: timeAgo(invited * DAY),
          code: link,
          expiresAt: timeAgo((invited - 30) * DAY),
          status: registered === undefined ? 'OPEN' : 'USED',
        }
      : null,
    commissions,
  };
}

const namedPartners = (): ReferralPartner[] =>
  Object.entries(REFERRAL_PARTNERS).map(([bdpId, seed]) => {
    // The renamed fields are taken out so that the spread below adds only the rest, the status
    // among them. A partner already decided on starts at version 2, as if the decision had raised
    // it.
    const { name, phone, applied, ...more } = seed;
    return {
      bdpId,
      version: seed.status === 'PENDING_REVIEW' ? 1 : 2,
      fullName: name,
      phoneNumber: phone,
      appliedAt: timeAgo(applied * DAY),
      ...more,
    };
  });

/**
 * Pairs every first name with every last name. The index makes each id and phone number unique,
 * starting at bdp-101, and sets each application a tenth of a day before the previous one.
 */
const applicants = (): ReferralPartner[] =>
  APPLICANTS.first
    .flatMap((first) => APPLICANTS.last.map((last) => `${first} ${last}`))
    .map((fullName, index) => ({
      bdpId: `bdp-${index + 101}`,
      version: 1,
      status: 'PENDING_REVIEW',
      fullName,
      phoneNumber: `+2567834${String(index + 10000)}`,
      appliedAt: timeAgo((3 + index / 10) * DAY),
    }));

/** Who refers people to the marketplace, whom they brought, and what they were paid. */
export class ReferralPartners {
  partners = [...namedPartners(), ...applicants()];
  referrals = REFERRALS.map(referralOf);
  /**
   * Private methods exist before the fields are initialised, so #configOf can be called here.
   */
  programmes: Record<ReferralProgramme, ProgrammeConfig> = {
    BDP: this.#configOf('BDP'),
    CONSUMER: this.#configOf('CONSUMER'),
  };
  withdrawals: Withdrawal[] = REFERRAL_WITHDRAWALS.map(
    ({ by, amount, rail, status, ago }, index) => ({
      by,
      batch_id: `referral-payout-${index + 1}`,
      created_at: timeAgo(ago * DAY),
      party_type: typeOf(by),
      total_amount: String(amount),
      processing_fee: String(feeOf(amount)),
      payout_rail: rail,
      status,
    }),
  );

  /**
   * Undefined for somebody who has never applied. The generated applicants have no worker, so they
   * match nobody.
   */
  partnerOf(person: Person): ReferralPartner | undefined {
    return this.partners.find(({ worker }) => worker === person.id);
  }

  broughtBy(bdpId: string): Referral[] {
    return this.referrals.filter(({ referrerId }) => referrerId === bdpId);
  }

  /** Referrals that were not rejected, by their channel. */
  countsOf(bdpId: string): Record<string, number> {
    // A channel without referrals is absent rather than 0, and referrals without a channel are not
    // counted.
    const counts: Record<string, number> = {};
    for (const { inviteChannel, status } of this.broughtBy(bdpId)) {
      if (!inviteChannel || status === 'REJECTED') continue;
      counts[inviteChannel] = (counts[inviteChannel] ?? 0) + 1;
    }
    return counts;
  }

  apply(person: Person, fullName: string, phoneNumber: string) {
    const before = this.partnerOf(person);
    // Only a rejected applicant may try again; a pending or accepted one is refused.
    if (before && before.status !== 'REJECTED') refuse(409, 'You have applied already.');
    const application = {
      fullName,
      phoneNumber,
      status: 'PENDING_REVIEW' as BdpStatus,
      appliedAt: new Date().toISOString(),
    };
    // Reuses the record, so the bdpId that referrals and withdrawals point to stays the same.
    if (before) Object.assign(before, application, { version: before.version + 1 });
    else {
      // Storing the person's id as worker is what lets partnerOf find this application the next
      // time.
      this.partners.unshift({
        bdpId: `bdp-${randomUUID()}`,
        version: 1,
        email: person.email,
        worker: person.id,
        ...application,
      });
    }
  }

  /** What a partner's referrals came to, and what of it is left. */
  balanceOf(bdpId: string) {
    const commissions = this.broughtBy(bdpId).flatMap((referral) => referral.commissions);
    const earned = amountsWith(commissions, 'EARNED') - takenBack(commissions);
    // A failed withdrawal gives the money back to the balance. One still under way already reduces
    // it, though it does not count as paid.
    const withdrawn = this.withdrawals.filter(
      ({ by, status }) => by === bdpId && status !== 'FAILED',
    );
    // The fee comes on top of the amount: with 100,000 earned, a successful withdrawal of 50,000
    // takes 50,999, which leaves 49,001 available and shows 50,000 as paid.
    const gone = sum(withdrawn.flatMap((one) => [one.total_amount, one.processing_fee]));
    const paid = withdrawn.filter(({ status }) => status === 'SUCCESSFUL');
    return {
      earned,
      paid: sum(paid.map((one) => one.total_amount)),
      available: earned - gone,
      waiting: amountsWith(commissions, 'PENDING_QUALIFICATION'),
      reversed: takenBack(commissions),
    };
  }

  #configOf(programme: ReferralProgramme): ProgrammeConfig {
    // since is a number of days and is replaced by the date worked out from it.
    const { since, ...config } = PROGRAMMES[programme];
    return { ...config, effective_from: timeAgo(since * DAY) };
  }
}
