/*
 * Serves the desk's reads and changes of the referral programmes under one root path, all from
 * memory. Partners, referrals, programmes and withdrawals come from the shared `referralPartners`
 * and are changed in place, while rates and shortfalls are built once when the area is set up.
 * Reads count or filter these lists anew on each request, so a change shows in the next answer.
 * The posts check the person's module first, then what was sent and the state of the record, and
 * write last. A refusal ends the request, so nothing after it runs.
 */
import { createHash, randomUUID } from 'node:crypto';
import type {
  AllocationException,
  BdpDecision,
  BdpStatus,
  InviteEarnOverview,
  InviteEarnSettings,
  NewCommissionRate,
  ProgrammeRules,
  ReferralCommissionPolicy,
  ReferralProgramme,
  ReferralReviewAction,
} from '../../../../operations-app/api/inviteEarn/inviteEarn';
import { DAY, timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { REFERRAL_RATES, REFERRAL_SHORTFALLS, REVENUE_CATEGORIES } from '../../data/inviteEarn';
import { mentions } from '../../mentions';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';

const ROOT = '/operations/invite-earn';
/**
 * Rows that one page of partners shows; the answer may hold one row more.
 */
const PAGE = 50;

/**
 * Each action leads from exactly one status to another, and the decision endpoint refuses it from
 * anywhere else. No action starts from REJECTED, so a rejected partner stays so here.
 * `needsReason` marks the actions that are refused without a note.
 */
const DECISIONS: Record<BdpDecision, { from: BdpStatus; to: BdpStatus; needsReason?: true }> = {
  APPROVE: { from: 'PENDING_REVIEW', to: 'ACTIVE' },
  REJECT: { from: 'PENDING_REVIEW', to: 'REJECTED', needsReason: true },
  SUSPEND: { from: 'ACTIVE', to: 'SUSPENDED', needsReason: true },
  REINSTATE: { from: 'SUSPENDED', to: 'ACTIVE' },
};

/** Desks show only the beginning of these ids, which would be the same for all customers. */
const accountId = (party: string) => createHash('sha256').update(party).digest('hex').slice(0, 32);

/** The counts, and the sums of amounts, of records that are alike in what `kindOf` gives. */
function tally<Item, Kind extends object>(
  items: readonly Item[],
  kindOf: (item: Item) => Kind,
  amountOf: (item: Item) => string = () => '0',
) {
  // The key is the JSON text of the kind, so `kindOf` must give its properties in the same order
  // for all items, or equal kinds would be counted apart. A Map keeps its insertion order, so the
  // result follows the first appearance of each kind.
  const kinds = new Map<string, Kind & { count: number; amount: string }>();
  for (const item of items) {
    const kind = kindOf(item);
    const key = JSON.stringify(kind);
    const { count = 0, amount = '0' } = kinds.get(key) ?? {};
    // Amounts travel as strings and must become numbers before they are added: '100' and '50' give
    // '150', where joining the strings would give '10050'.
    const total = String(Number(amount) + Number(amountOf(item)));
    kinds.set(key, { ...kind, count: count + 1, amount: total });
  }
  return [...kinds.values()];
}

/**
 * Reads a whole number from text, with both ends of the range allowed. Missing or blank text is
 * turned into NaN and refused, because Number('') would otherwise pass as 0. With a `most` of 365,
 * ' 30 ' gives 30 and '0' gives 0, while '366', '1.5' and 'ten' are refused.
 */
const numberIn = (text: string | undefined, most: number, name: string): number => {
  const value = Number(text?.trim() || Number.NaN);
  if (Number.isInteger(value) && value >= 0 && value <= most) return value;
  return refuse(400, `${name} must be a whole number from 0 to ${most}.`);
};

/**
 * Turns the days of the seed data into times counted back from now. Only an undefined `to` becomes
 * null, which means a rate without an end; a `to` of 0 is still an end.
 */
const startingRates = (): ReferralCommissionPolicy[] =>
  REFERRAL_RATES.map(({ programme, category, rate, from, to, campaign }, index) => ({
    referral_commission_policy_id: `referral-rate-${index + 1}`,
    programme,
    revenue_category: category,
    commission_rate: rate,
    effective_from: timeAgo(from * DAY),
    effective_to: to === undefined ? null : timeAgo(to * DAY),
    campaign_label: campaign,
  }));

/** The referral programmes, as staff run them. */
export const inviteEarn: Area = (app, { referralPartners }) => {
  // These are the shared objects themselves, not copies, so the writes below reach everything else
  // that holds them.
  const { partners, referrals, programmes } = referralPartners;
  // The order of this list matters: where several rates of a category have not ended, `inForce`
  // takes the one nearest the front.
  const rates = startingRates();
  // The shortfall is worked out here, before the amounts become strings: 100 requested and 60
  // allocated give '40'.
  const shortfalls: AllocationException[] = REFERRAL_SHORTFALLS.map(
    ({ order, requested, allocated, ago }) => ({
      source_key: order,
      created_at: timeAgo(ago * DAY),
      requested_amount: String(requested),
      allocated_amount: String(allocated),
      shortfall_amount: String(requested - allocated),
    }),
  );

  // A commission does not carry its programme, so each one is first joined with that of its
  // referral and then tallied by programme and outcome.
  app.get(`${ROOT}/overview`, (c) =>
    c.json<InviteEarnOverview>({
      referrals: tally(referrals, ({ programme, status }) => ({ programme, status })),
      underReview: referrals.filter(({ reviewStatus }) => reviewStatus === 'UNDER_REVIEW').length,
      commissions: tally(
        referrals.flatMap(({ programme, commissions }) =>
          commissions.map(({ outcome, amount }) => ({ programme, outcome, amount })),
        ),
        ({ programme, outcome }) => ({ programme, outcome }),
        ({ amount }) => amount,
      ),
      allocationExceptions: shortfalls.length,
      bdps: tally(partners, ({ status }) => ({ status })),
      withdrawals: tally(
        referralPartners.withdrawals,
        ({ party_type, status }) => ({ partyType: party_type, status }),
        ({ total_amount }) => total_amount,
      ),
    }),
  );

  // Finds the first rate of the programme and category that has not ended, or undefined. A rate
  // with no end, null or undefined, always qualifies. Ends are compared with now as text, which
  // follows time as long as both are ISO strings in UTC of the same form. The start is not looked
  // at, since rates added below begin at once.
  const inForce = (programme: ReferralProgramme, category: string) => {
    const now = new Date().toISOString();
    return rates.find(
      (one) =>
        one.programme === programme &&
        one.revenue_category === category &&
        (!one.effective_to || one.effective_to > now),
    );
  };

  app.get(`${ROOT}/settings`, (c) =>
    c.json<InviteEarnSettings>({
      programmes: (['BDP', 'CONSUMER'] as const).map((programme) => ({
        programme,
        config: programmes[programme],
        rates: REVENUE_CATEGORIES.map((category) => {
          // A category without a rate in force is still listed, with a null rate, so that the desk
          // shows every category.
          const rate = inForce(programme, category);
          return {
            category,
            commissionRate: rate?.commission_rate ?? null,
            campaignLabel: rate?.campaign_label,
            effectiveTo: rate?.effective_to,
          };
        }),
      })),
      rateHistory: rates,
    }),
  );

  // Takes two kinds of change. A body with `active` only switches the programme on or off, and its
  // other fields are ignored; a body without it replaces the rules as a whole, so the numbers must
  // all be sent.
  app.post(`${ROOT}/settings`, async (c) => {
    moduleHoldersOnly(c.var.person, 'POLICIES');
    const sent = await bodyOf<ProgrammeRules & { active: boolean }>(c);
    const { programme = 'BDP', active, fraudReviewDailyThreshold: threshold } = sent;
    // The two holds are read for CONSUMER only; for the other programme the spread of `false` adds
    // nothing. A threshold that is not a string is stored as null, while an empty string goes to
    // `numberIn` and is refused.
    const changes =
      active !== undefined
        ? { active }
        : {
            attribution_window_days: numberIn(
              sent.attributionWindowDays,
              365,
              'The attribution window',
            ),
            earning_period_months: numberIn(sent.earningPeriodMonths, 60, 'The earning period'),
            ...(programme === 'CONSUMER' && {
              b2c_qualification_hold_days: numberIn(
                sent.b2cQualificationHoldDays,
                90,
                'The B2C hold',
              ),
              c2c_qualification_hold_days: numberIn(
                sent.c2cQualificationHoldDays,
                90,
                'The C2C hold',
              ),
            }),
            fraud_review_daily_threshold:
              typeof threshold === 'string'
                ? numberIn(threshold, 1000, 'The fraud review limit')
                : null,
            notifications_enabled: sent.notificationsEnabled ?? true,
          };
    // All numbers have been checked by now, so a refused field leaves the programme as it was.
    Object.assign(programmes[programme], changes, { effective_from: new Date().toISOString() });
    return c.json({});
  });

  app.post(`${ROOT}/settings/rates`, async (c) => {
    moduleHoldersOnly(c.var.person, 'POLICIES');
    const sent = await bodyOf<NewCommissionRate>(c);
    const { programme = 'BDP', revenueCategory = '', commissionRate = '' } = sent;
    // An empty rate becomes NaN instead of 0. The check below is written as a negation because
    // every comparison with NaN is false, so NaN is refused too. The rate is a fraction: '0.05'
    // means 5 percent, and 0.5 is the highest allowed.
    const rate = Number(commissionRate || Number.NaN);
    if (!(rate >= 0 && rate <= 0.5)) return refuse(400, 'A rate must be from 0 to 0.5.');
    const now = new Date().toISOString();
    // Compares calendar days as text, which needs the form YYYY-MM-DD; the current UTC day itself
    // is accepted.
    if (sent.effectiveTo && sent.effectiveTo < now.slice(0, 10)) {
      return refuse(400, 'The campaign would have ended already.');
    }
    // This must be looked up before the new rate is added, or it would find the new rate itself.
    const before = inForce(programme, revenueCategory);
    // After a campaign the rate before it is in force again.
    if (before && !sent.effectiveTo) before.effective_to = now;
    // The new rate goes to the front so that `inForce` meets it before an older one that is still
    // open. With an open rate of 0.05 and a campaign of 0.08, the lookup gives 0.08 until 21:00
    // UTC on the campaign's last day and 0.05 after that.
    rates.unshift({
      referral_commission_policy_id: randomUUID(),
      programme,
      revenue_category: revenueCategory,
      commission_rate: commissionRate,
      effective_from: now,
      effective_to: sent.effectiveTo && `${sent.effectiveTo}T21:00:00.000Z`,
      campaign_label: sent.campaignLabel,
    });
    return c.json({});
  });

  // The status must match exactly, so a request without one gets an empty list. A phone number is
  // found only when it is typed in full.
  app.get(`${ROOT}/bdps`, (c) => {
    const { status, search = '', page = '0' } = c.req.query();
    // Pages count from 0: page 2 starts at row 100, and the slice below takes rows 100 to 150.
    const start = Number(page) * PAGE;
    return c.json(
      partners
        .filter(
          (one) =>
            one.status === status && (mentions(search, one.fullName) || one.phoneNumber === search),
        )
        // One more tells that there is another page.
        .slice(start, start + PAGE + 1)
        .map(({ worker: _, ...one }) => ({
          ...one,
          referralsByChannel: referralPartners.countsOf(one.bdpId),
        })),
    );
  });

  app.post(`${ROOT}/bdps/:id/decision`, async (c) => {
    moduleHoldersOnly(c.var.person, 'CUSTOMER_GROWTH');
    const { action = '', note = '', expectedVersion } = await bodyOf<Record<string, string>>(c);
    const partner =
      partners.find(({ bdpId }) => bdpId === c.req.param('id')) ??
      refuse(404, 'This partner does not exist.');
    // Guards against two desks deciding at once. The desk sends the version it has read, and each
    // decision raises it by one, so a decision based on version 3 is refused once the record is at
    // 4. A missing version becomes NaN and never matches.
    if (partner.version !== Number(expectedVersion)) {
      return refuse(409, 'This partner has changed. Review the record again.');
    }
    // The check for an own key keeps inherited names such as 'toString' from being taken for an
    // action.
    const decision = Object.hasOwn(DECISIONS, action) && DECISIONS[action as BdpDecision];
    if (!decision || decision.from !== partner.status) {
      return refuse(409, 'This decision does not fit the partner’s state.');
    }
    if (decision.needsReason && !note.trim()) return refuse(400, 'Say why.');
    // The record changes only after all checks have passed. The note replaces the earlier one,
    // even when it is empty.
    partner.status = decision.to;
    partner.reviewNote = note;
    partner.version += 1;
    return c.json({});
  });

  // A filter that is not given lets everything through. Both parties appear under hashed ids, and
  // the capture and commissions are left to the request for a single referral.
  app.get(`${ROOT}/referrals`, (c) => {
    const { programme, review } = c.req.query();
    return c.json(
      referrals
        .filter((one) => !programme || one.programme === programme)
        .filter((one) => !review || one.reviewStatus === review)
        .map(({ capture: _, commissions: __, ...one }) => ({
          ...one,
          referrerId: accountId(one.referrerId),
          referredId: accountId(one.referredId),
        })),
    );
  });

  // Refuses an unknown id itself, so callers can use the result without a check.
  const referralWith = (id: string) =>
    referrals.find(({ referralId }) => referralId === id) ??
    refuse(404, 'This referral does not exist.');

  app.get(`${ROOT}/referrals/:id`, (c) => {
    const { capture, commissions } = referralWith(c.req.param('id'));
    return c.json({ capture, commissions });
  });

  app.post(`${ROOT}/referrals/:id/review`, async (c) => {
    moduleHoldersOnly(c.var.person, 'FINANCE');
    const { action, note = '' } = await bodyOf<{ action: ReferralReviewAction; note: string }>(c);
    if (!note.trim()) return refuse(400, 'A review needs a note.');
    const referral = referralWith(c.req.param('id'));
    if (referral.status === 'REJECTED') return refuse(409, 'This referral was rejected.');
    // HOLD puts the referral under review, and any other action takes it out again, BLOCK
    // included.
    referral.reviewStatus = action === 'HOLD' ? 'UNDER_REVIEW' : null;
    // Blocking is final here: the check above refuses every later review of a rejected referral.
    // The required note doubles as the reason for the rejection.
    if (action === 'BLOCK') {
      referral.status = 'REJECTED';
      referral.rejectionReason = note;
    }
    return c.json({});
  });

  // `by` is taken out of each batch before it is sent.
  app.get(`${ROOT}/withdrawals`, (c) =>
    c.json(referralPartners.withdrawals.map(({ by: _, ...batch }) => batch)),
  );

  app.get(`${ROOT}/allocation-exceptions`, (c) => c.json(shortfalls));
};
