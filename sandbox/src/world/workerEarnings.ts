/*
 * Works out what workers earn from the marketplace's revenues and shapes the results for the
 * affiliates and compensation answers. Shares are not stored: a call to shares goes through the
 * revenues again and applies the assignments, the rates and the workers' present status, so a
 * change to one of these shows in the next answer. transfer and setRate append an entry dated now,
 * which leaves earlier revenues with the worker and the rate of their own time. commissionFrom,
 * earningFrom and closedMonthsOf turn shares into rows whose amounts are strings.
 */
import type {
  AffiliateCommission,
  AffiliateRow,
} from '../../../operations-app/api/affiliates/affiliates';
import type { EarningRecord } from '../../../operations-app/api/compensation/compensation';
import { DAY, DAY_MS, timeAgo } from '../ago';
import { AFFILIATES, RATES, type RateCategory } from '../data/workerEarnings';
import { refuse } from '../refusal';
import type { Person } from './people';
import { createRevenues, detailsOf, monthName, monthStart, type Revenue } from './revenues';

interface Assignment {
  assignmentId: string;
  workerId: string;
  since: number;
  by?: string;
  reason?: string;
}

interface Affiliate {
  entityType: string;
  entityId: string;
  name: string;
  /** Whose affiliate it was, the newest last. */
  assignments: Assignment[];
}

/** One worker's part of one revenue. */
export interface Share {
  id: string;
  workerId: string;
  category: RateCategory;
  revenue: Revenue;
  rate: number;
  base: number;
  calculated: number;
  reversed: number;
  net: number;
  /** Months since the one that it is paid with. */
  age: number;
  status: 'ACCRUED' | 'FINALIZED' | 'PAID' | 'REVERSED';
  adjustment: boolean;
}

/** What nobody was entitled to. */
export interface Kept {
  reason: string;
  revenue: Revenue;
  amount: number;
}

/**
 * Rounds once, after adding, so that small fractions are not lost: three items of 0.4 give 1,
 * where rounding them first would give 0. An empty list gives 0.
 */
export const sumOf = <Item>(items: readonly Item[], amount: (item: Item) => number): number =>
  Math.round(items.reduce((sum, item) => sum + amount(item), 0));
export const ugx = (amount: number): string => String(Math.round(amount));

const isoTime = (at: number) => new Date(at).toISOString();
/**
 * A fee that is still null counts as nothing, so the base shrinks once the fee is known: gross
 * 10000 with fee 300 gives 9700, and with fee null 10000. earningFrom marks the second case as
 * PENDING.
 */
const feeKnownBase = ({ gross, fee }: Revenue) => gross - (fee ?? 0);

/**
 * Ages 0 and 1 are not paid yet and get null for both fields. From age 2 on, the reference carries
 * the year and month of the share's own month, while the payment is dated five days after
 * monthStart(age - 1).
 */
const paidWith = (age: number) => ({
  paidAt: age >= 2 ? isoTime(monthStart(age - 1) + 5 * DAY_MS) : null,
  payrollReference: age >= 2 ? `PAY-${isoTime(monthStart(age)).slice(0, 7)}` : null,
});

/** Whom workers brought in, what the marketplace earned by them, and which part of it is the workers'. */
export class WorkerEarnings {
  readonly revenues = createRevenues();
  /**
   * The order matters: within a category the older rate must stand before the newer one, because
   * rateAt takes the last entry that has begun.
   */
  readonly rates = Object.entries(RATES).flatMap(([category, seed]) => {
    // A seed with a former rate gives two entries, the former from 400 days ago and the present
    // one from 60 days ago. Without one, the single rate starts 400 days ago.
    const first = 'before' in seed ? [[seed.before, 400] as const] : [];
    return [...first, [seed.rate, first.length ? 60 : 400] as const].map(([rate, days]) => ({
      rateId: `rate-${category}-${days}`,
      effectiveFrom: timeAgo(days * DAY),
      category,
      rate: rate.toFixed(6),
      reason:
        days === 60 ? 'More for those who bring in customers' : 'Set when the programme began',
    }));
  });
  #people: Readonly<Record<string, Person>>;
  /**
   * Assignments are listed oldest first, which #inviterOf and transfers rely on. This initializer
   * runs before the constructor body sets #people, so it must not look up workers.
   */
  #affiliates: Affiliate[] = AFFILIATES.map(({ type, id, worker, moved }) => ({
    entityType: type,
    entityId: id,
    name: detailsOf(id).name,
    assignments: [
      { assignmentId: `assignment-${id}`, workerId: worker, since: monthStart(6) },
      ...(moved
        ? [
            {
              assignmentId: `assignment-${id}-moved`,
              workerId: moved.to,
              since: Date.now() - moved.days * DAY_MS,
              by: moved.by,
              reason: moved.reason,
            },
          ]
        : []),
    ],
  }));

  constructor(people: Readonly<Record<string, Person>>) {
    this.#people = people;
  }

  /**
   * Looks at the status of this moment, not at that of the revenue's time. A worker who is
   * suspended therefore loses the shares of earlier revenues too, and gets them back when
   * reactivated. An unknown id counts as not active.
   */
  #isActive = (workerId: string) => this.#people[workerId]?.profile.status === 'ACTIVE';
  nameOf = (workerId: string | undefined) => this.#people[workerId ?? '']?.name;

  /**
   * Gives the rate in force at a moment as a string, or '0' where the category had none yet. With
   * rates from 400 and 60 days ago, a revenue of 100 days ago gets the first and one of 10 days
   * ago the second.
   */
  rateAt = (category: string, at = Date.now()): string =>
    this.rates
      .filter((one) => one.category === category && Date.parse(one.effectiveFrom) <= at)
      .at(-1)?.rate ?? '0';

  setRate(category: string, rate: string, reason: string) {
    const effectiveFrom = new Date().toISOString();
    // Appending keeps the list in order of time, since the new rate starts now.
    this.rates.push({ rateId: `rate-${this.rates.length}`, effectiveFrom, category, rate, reason });
  }

  #inviterOf({ entityType, entityId, at }: Revenue): string | undefined {
    const affiliate = this.#affiliates.find(
      (one) => one.entityType === entityType && one.entityId === entityId,
    );
    // The last assignment that had begun by the time of the revenue decides, so a transfer does
    // not move what was earned before it. A revenue older than the first assignment has no
    // inviter.
    return affiliate?.assignments.findLast(({ since }) => since <= at)?.workerId;
  }

  /**
   * One revenue can give shares to several workers at once, as the three entitlements are judged
   * apart from each other. An entitlement without a worker, or with one who is not active, gives
   * no share.
   */
  #sharesOf(revenue: Revenue): Share[] {
    const { city, entityType } = revenue;
    const inviter = this.#inviterOf(revenue);
    // The cast keeps the compiler from checking the category. A new entity type needs its own
    // INVITED_ key in RATES, or its rate falls to 0 and the label lookup in earningFrom throws.
    // The growth category is counted on what was spent, the other two on the gross less the fee.
    const entitled: [RateCategory, string | undefined, number][] = [
      [`INVITED_${entityType}` as RateCategory, inviter, feeKnownBase(revenue)],
      [
        'FULFILMENT_OFFICER',
        city === 'kampala' ? 'fulfilment-officer' : undefined,
        feeKnownBase(revenue),
      ],
      [
        'CUSTOMER_GROWTH',
        city === 'mbarara' && entityType === 'CUSTOMER' ? 'growth-officer' : undefined,
        revenue.spent,
      ],
    ];
    return entitled.flatMap(([category, workerId, base]) => {
      if (!workerId || !this.#isActive(workerId)) return [];
      const rate = Number(this.rateAt(category, revenue.at));
      // Rounded for each share, so later sums add whole amounts: a base of 9700 at a rate of 0.025
      // is 242.5 and becomes 243.
      const calculated = Math.round(base * rate);
      const wasPaid = revenue.age >= 2;
      // A refund cancels a share outright only before it is paid, which is at age 0 or 1. Then net
      // is 0 and reversed holds the full amount.
      const reversed = revenue.refunded && !wasPaid;
      const share: Share = {
        id: `${revenue.orderId}-${category.toLowerCase()}`,
        workerId,
        category,
        revenue,
        rate,
        base,
        calculated,
        reversed: reversed ? calculated : 0,
        net: reversed ? 0 : calculated,
        age: revenue.age,
        status: reversed ? 'REVERSED' : wasPaid ? 'PAID' : revenue.age ? 'FINALIZED' : 'ACCRUED',
        adjustment: false,
      };
      if (!revenue.refunded || !wasPaid) return [share];
      // What was paid already is taken from what is earned now.
      const taken = { id: `${share.id}-adjustment`, net: -calculated, age: 0, adjustment: true };
      // The paid share keeps its net and a second one with the opposite net joins the current
      // month. A paid share of 500 thus stays 500 in its old month and takes 500 from this one, so
      // the two add up to 0.
      return [share, { ...share, ...taken, status: 'ACCRUED' }];
    });
  }

  /** Every share, or those of one worker. */
  shares(workerId?: string): Share[] {
    const all = this.revenues.flatMap((revenue) => this.#sharesOf(revenue));
    return workerId ? all.filter((share) => share.workerId === workerId) : all;
  }

  /**
   * Lists the invitation part of revenues that no active inviter can claim. It uses the same base,
   * rate and rounding as the INVITED_ entry in #sharesOf, so the two must change together.
   */
  kept(): Kept[] {
    return this.revenues.flatMap((revenue) => {
      const inviter = this.#inviterOf(revenue);
      if (inviter && this.#isActive(inviter)) return [];
      const rate = Number(this.rateAt(`INVITED_${revenue.entityType}`, revenue.at));
      const amount = Math.round(feeKnownBase(revenue) * rate);
      return [{ reason: inviter ? 'WORKER_NOT_ACTIVE' : 'SELF_ONBOARDED', revenue, amount }];
    });
  }

  /**
   * Revenues without an inviter are left out, because here there has to be a last worker to name.
   * The earning shown is the base, not the worker's part of it.
   */
  unallocated = () =>
    this.kept()
      .filter(({ reason }) => reason === 'WORKER_NOT_ACTIVE')
      .map(({ revenue }) => ({
        commissionId: `${revenue.orderId}-unallocated`,
        entityName: revenue.name,
        entityType: revenue.entityType,
        vemoraEarning: ugx(feeKnownBase(revenue)),
        lastWorkerName: this.nameOf(this.#inviterOf(revenue)),
        earnedAt: isoTime(revenue.at),
        orderId: revenue.orderId,
      }));

  affiliatesOf(workerId: string): AffiliateRow[] {
    return this.#affiliates.flatMap(({ entityType, entityId, name, assignments }) => {
      // Former holders are found as well, so an affiliate that was handed on stays in the list of
      // the one who had it before.
      const own = assignments.find((one) => one.workerId === workerId);
      if (!own) return [];
      // Counts just the revenues that fell in this worker's time. Those before or after belong to
      // the other holders of the same affiliate.
      const revenues = this.revenues.filter(
        (one) =>
          one.entityType === entityType &&
          one.entityId === entityId &&
          this.#inviterOf(one) === workerId,
      );
      // The comparison is by object identity, which works because a share carries the very revenue
      // object from this.revenues. Copying revenues in #sharesOf would leave these commissions at
      // 0.
      const shares = this.invitationShares(workerId).filter(({ revenue }) =>
        revenues.includes(revenue),
      );
      return [
        {
          entityType,
          entityId,
          name,
          status: 'ACTIVE',
          attributedAt: isoTime(own.since),
          currentlyAssigned: assignments.at(-1) === own,
          revenueEvents: revenues.length,
          vemoraRevenue: ugx(sumOf(revenues, feeKnownBase)),
          currentMonthCommission: ugx(
            sumOf(
              shares.filter(({ age }) => age === 0),
              ({ net }) => net,
            ),
          ),
          lifetimeCommission: ugx(sumOf(shares, ({ net }) => net)),
        },
      ];
    });
  }

  /** What a worker earns by invitations alone. */
  invitationShares = (workerId: string): Share[] =>
    this.shares(workerId).filter(({ category }) => category.startsWith('INVITED'));

  /**
   * Former holders count too, and the Set names a worker with several affiliates once.
   */
  inviters = (): string[] => [
    ...new Set(this.#affiliates.flatMap((one) => one.assignments.map(({ workerId }) => workerId))),
  ];

  /**
   * The first assignment is no transfer and is cut off. That shifts the index by one, so
   * assignments[place] is the holder just before the one being mapped. ISO times sort as text in
   * the order of time.
   */
  transfers = () =>
    this.#affiliates
      .flatMap(({ assignments, name, entityType }) =>
        assignments.slice(1).map((one, place) => ({
          assignmentId: one.assignmentId,
          entityName: name,
          entityType,
          previousWorkerName: this.nameOf(assignments[place]?.workerId),
          workerName: this.nameOf(one.workerId),
          effectiveFrom: isoTime(one.since),
          transferredByName: this.nameOf(one.by),
          reason: one.reason,
        })),
      )
      .sort((one, other) => other.effectiveFrom.localeCompare(one.effectiveFrom));

  transfer(entityType: string, entityId: string, to: string, by: string, reason: string) {
    const affiliate = this.#affiliates.find(
      (one) => one.entityType === entityType && one.entityId === entityId,
    );
    if (!affiliate) return refuse(404, 'This affiliate does not exist.');
    // This refusal and the next are not returned, so the push below is held back only because
    // refuse does not come back.
    if (!this.#isActive(to)) refuse(409, 'Choose an active worker.');
    if (affiliate.assignments.at(-1)?.workerId === to) {
      refuse(409, 'The affiliate already belongs to this worker.');
    }
    const assignmentId = `assignment-${entityId}-${affiliate.assignments.length}`;
    affiliate.assignments.push({ assignmentId, workerId: to, since: Date.now(), by, reason });
  }
}

/**
 * An adjustment has age 0, so its payroll month is the current one, while earnedAt and the order
 * still point to the refunded sale.
 */
export const commissionFrom = (share: Share): AffiliateCommission => ({
  commissionId: share.id,
  kind: share.adjustment ? 'ADJUSTMENT' : 'SHARE',
  status: share.status,
  entityType: share.revenue.entityType,
  entityName: share.revenue.name,
  stream: share.revenue.stream,
  earnedAt: isoTime(share.revenue.at),
  orderId: share.revenue.orderId,
  vemoraEarning: ugx(share.base),
  rate: share.rate.toFixed(6),
  commission: ugx(share.calculated),
  reversed: ugx(share.reversed),
  net: ugx(share.net),
  payrollMonth: monthName(share.age),
  ...paidWith(share.age),
  reason: share.revenue.refunded ? 'The customer was refunded.' : null,
});

/**
 * The same share as a compensation record, with the gross and the fee shown beside the base so
 * that the sum can be followed. A null fee stays null here, though the base counts it as 0.
 */
export const earningFrom = (share: Share): EarningRecord => ({
  commissionId: share.id,
  label: RATES[share.category].label,
  kind: share.adjustment ? 'ADJUSTMENT' : 'SHARE',
  source: { orderId: share.revenue.orderId },
  originalEarnedAt: isoTime(share.revenue.at),
  recordedAt: share.adjustment ? timeAgo(60) : isoTime(share.revenue.at),
  payrollMonth: monthName(share.age),
  grossBase: ugx(share.revenue.gross),
  collectionFee: share.revenue.fee === null ? null : ugx(share.revenue.fee),
  collectionFeeStatus: share.revenue.fee === null ? 'PENDING' : 'ACTUAL',
  base: ugx(share.base),
  rate: share.rate.toFixed(6),
  calculated: ugx(share.calculated),
  reversed: ugx(share.reversed),
  net: ugx(share.net),
  status: share.status,
  payrollReference: paidWith(share.age).payrollReference,
  note: share.revenue.refunded ? 'The customer was refunded.' : null,
});

/** The closed months in which a worker earned by invitations, the newest first. */
export const closedMonthsOf = (earnings: WorkerEarnings, workerId: string) =>
  [1, 2, 3].flatMap((age) => {
    const shares = earnings.invitationShares(workerId).filter((share) => share.age === age);
    // A month without shares is left out, but one whose shares were all reversed still appears,
    // with a total of 0.
    if (!shares.length) return [];
    const total = sumOf(shares, ({ net }) => net);
    // Of the months at age 1, the growth officer's is shown halfway through payment: a total of
    // 5001 gives a paid amount of 2501 after rounding.
    const isBeingPaid = age === 1 && workerId === 'growth-officer';
    return [
      {
        periodId: `${workerId}-${isoTime(monthStart(age)).slice(0, 7)}`,
        workerName: earnings.nameOf(workerId),
        month: monthName(age),
        total: ugx(total),
        status: age >= 2 ? 'PAID' : isBeingPaid ? 'PAYING' : 'CLOSED',
        // The oldest was paid before there was a payroll.
        paidVia: age === 2 ? 'PAYROLL' : null,
        paidAmount: isBeingPaid ? ugx(total / 2) : null,
        closedAt: isoTime(monthStart(age - 1)),
        ...paidWith(age),
      },
    ];
  });
