import type { Context } from 'hono';
import type {
  CollectionFee,
  CompensationReconciliationReport,
  FinanceCompensationReport,
  MyCompensation,
} from '../../../../operations-app/api/compensation/compensation';
import { validDay } from '../../../../operations-app/desk-kit/days';
import { DAY_MS } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { CITIES } from '../../data/places';
import { RATES, type RateCategory } from '../../data/workerEarnings';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';
import type { Person } from '../../world/people';
import { monthName, monthStart, type Revenue } from '../../world/revenues';
import { earningFrom, type Share, sumOf, ugx } from '../../world/workerEarnings';

interface Period {
  from: number;
  to: number;
  cityId?: string;
}

/** This month up to now, where nothing else is asked for. */
function periodOf(c: Context): Period {
  const { from, to, cityId } = c.req.query();
  for (const day of [from, to]) {
    if (day && !validDay(day)) refuse(400, 'Write the days as YYYY-MM-DD.');
  }
  if (from && to && from > to) refuse(400, 'The first day must not be after the last.');
  return {
    from: from ? Date.parse(from) : monthStart(0),
    to: to ? Date.parse(to) + DAY_MS : Date.now(),
    cityId,
  };
}

const isIn =
  ({ from, to, cityId }: Period) =>
  ({ at, city }: Revenue): boolean =>
    at >= from && at < to && (!cityId || city === cityId);

const net = (share: Share) => share.net;
const total = (shares: readonly Share[]) => ugx(sumOf(shares, net));

const byStatus = (shares: readonly Share[]) => {
  const of = (status: Share['status']) => total(shares.filter((one) => one.status === status));
  return {
    pending: of('ACCRUED'),
    payable: of('FINALIZED'),
    paid: of('PAID'),
    reversed: ugx(sumOf(shares, ({ reversed }) => reversed)),
  };
};

/** The items by a key of theirs, in the order in which the keys first come. */
function grouped<Item>(items: readonly Item[], keyOf: (item: Item) => string): [string, Item[]][] {
  const groups = new Map<string, Item[]>();
  for (const item of items) {
    const key = keyOf(item);
    groups.set(key, [...(groups.get(key) ?? []), item]);
  }
  return [...groups];
}

const shareOf = (part: number, whole: number): number | null =>
  whole ? Math.round((part / whole) * 1000) / 10 : null;

/** What workers earned, and what that leaves to the platform. */
export const compensation: Area = (app, { people, earnings }) => {
  const roleOf = (workerId: string) =>
    Object.values(people).find(({ id }) => id === workerId)?.profile.title ?? 'UNKNOWN';

  const ownReport = ({ id, profile }: Person, period: Period): MyCompensation => {
    const shares = earnings.shares(id).filter(({ revenue, adjustment }) =>
      // A correction counts when it is made.
      adjustment ? period.to > monthStart(0) : isIn(period)(revenue),
    );
    const invited = earnings.affiliatesOf(id).filter((one) => one.currentlyAssigned);
    const count = (type: string) => invited.filter(({ entityType }) => entityType === type).length;
    const handled = shares.filter(({ category }) => category === 'FULFILMENT_OFFICER');
    const growth = shares.filter(({ category }) => category === 'CUSTOMER_GROWTH');
    const baseOf = (stream: Revenue['stream']) =>
      ugx(
        sumOf(
          handled.filter(({ revenue }) => revenue.stream === stream),
          ({ base }) => base,
        ),
      );
    const spent = sumOf(growth, ({ base }) => base);
    return {
      asOf: new Date().toISOString(),
      period: { from: new Date(period.from).toISOString() },
      summary: {
        earned: total(shares),
        ...byStatus(shares),
        outstandingAdjustments: '0',
        availableForPayroll: byStatus(earnings.shares(id)).payable,
      },
      byCategory: grouped(shares, ({ category }) => category).map(([category, own]) => ({
        category,
        label: RATES[category as RateCategory].label,
        appliedRates: [...new Set(own.map(({ rate }) => rate.toFixed(6)))],
        currentRate: earnings.rateAt(category),
        baseDescription: RATES[category as RateCategory].base,
        baseAmount: ugx(sumOf(own, ({ base }) => base)),
        earned: total(own),
        ...byStatus(own),
        shares: own.length,
      })),
      records: shares.map(earningFrom),
      recordsTruncated: false,
      invited: {
        customers: count('CUSTOMER'),
        merchants: count('MERCHANT'),
        deliveryPartners: count('DELIVERY_PARTNER'),
        pudoPartners: count('PUDO_PARTNER'),
      },
      fulfilment: {
        ordersAssigned: handled.length,
        eligibleOrdersHandled: handled.filter((share) => share.net > 0).length,
        merchantCommissionBase: baseOf('ORDER'),
        deliveryCommissionBase: baseOf('DELIVERY'),
        pudoCommissionBase: baseOf('LOGISTICS'),
        advertisingExcluded: '0',
        totalBase: ugx(sumOf(handled, ({ base }) => base)),
        earned: total(handled),
      },
      wards: (profile.scope?.wards ?? []).map(({ name }) => ({
        name,
        cityName: profile.scope?.cityName,
      })),
      customerGrowth:
        profile.title === 'CUSTOMER_GROWTH_OFFICER'
          ? {
              customersInvitedDirectly: count('CUSTOMER'),
              customersThroughWardManagers: 0,
              itemSpending: ugx(spent * 0.9),
              deliverySpending: ugx(spent * 0.1),
              pudoSpending: '0',
              totalSpending: ugx(spent),
              earned: total(growth),
            }
          : null,
    };
  };

  const financeReport = (period: Period): FinanceCompensationReport => {
    const revenues = earnings.revenues.filter(isIn(period));
    const shares = earnings.shares().filter(({ revenue }) => isIn(period)(revenue));
    const gross = (stream: Revenue['stream']) =>
      sumOf(
        revenues.filter((one) => one.stream === stream),
        (one) => one.gross,
      );
    const spent = sumOf(revenues, (one) => one.spent);
    const earned = sumOf(revenues, (one) => one.gross);
    const fees = sumOf(revenues, ({ fee }) => fee ?? 0);
    const paid = sumOf(shares, net);
    const statuses = byStatus(shares);
    const amounts = (keyOf: (share: Share) => string) =>
      grouped(shares, keyOf).map(([key, some]) => ({ key, amount: total(some) }));
    return {
      orders: revenues.length,
      revenue: {
        merchantCommission: ugx(gross('ORDER')),
        deliveryCommission: ugx(gross('DELIVERY')),
        pudoCommission: ugx(gross('LOGISTICS')),
        advertising: '0',
        total: ugx(earned),
      },
      customerSpending: {
        items: ugx(spent * 0.9),
        delivery: ugx(spent * 0.1),
        pudo: '0',
        total: ugx(spent),
      },
      paymentFees: { estimate: ugx(spent * 0.011), actualReported: ugx(fees) },
      basis: {
        compensation: 'Shares are counted on the net base, when the revenue was earned.',
        revenue: 'before the payment collection fee.',
      },
      compensation: {
        total: ugx(paid),
        ...statuses,
        customerGrowthShare: total(shares.filter(({ category }) => category === 'CUSTOMER_GROWTH')),
        outstandingRecoveries: '0',
        liability: {
          accrued: statuses.pending,
          payrollPayable: statuses.payable,
          outstanding: ugx(Number(statuses.pending) + Number(statuses.payable)),
          payrollRecorded: statuses.paid,
        },
        byCategory: amounts(({ category }) => category).map(({ key, amount }) => ({
          category: key,
          label: RATES[key as RateCategory].label,
          amount,
        })),
        byRole: amounts(({ workerId }) => roleOf(workerId)),
        byCity: amounts(({ revenue }) => revenue.city).map(({ key, amount }) => ({
          key,
          cityName: CITIES[key as keyof typeof CITIES].name,
          amount,
        })),
        byWorker: amounts(({ workerId }) => workerId).map(({ key, amount }) => ({
          key,
          workerName: earnings.nameOf(key),
          amount,
        })),
        byMonth: amounts(({ age }) => monthName(age)),
        periods: grouped(shares, ({ age }) => String(age)).map(([age, some]) => ({
          month: monthName(Number(age)),
          status: ['OPEN', 'CLOSED'][Number(age)] ?? 'PAID',
          workers: new Set(some.map(({ workerId }) => workerId)).size,
          total: total(some),
        })),
      },
      allocationExceptions: [],
      keptByVemora: grouped(
        earnings.kept().filter(({ revenue }) => isIn(period)(revenue)),
        ({ reason }) => reason,
      ).map(([reason, some]) => ({ reason, amount: ugx(sumOf(some, ({ amount }) => amount)) })),
      platformBalance: ugx(earned - fees - paid),
      compensationPercentOfRevenue: shareOf(paid, earned),
      compensationPercentOfCustomerSpending: shareOf(paid, spent),
      note: 'All amounts are in Uganda shillings. Refunded orders count with what was left of them.',
    };
  };

  const reconciliation = (period: Period): CompensationReconciliationReport => {
    const report = financeReport(period);
    const revenues = earnings.revenues.filter(isIn(period));
    const unknown = revenues.filter(({ fee }) => fee === null).length;
    const { pending, payable, paid, total: owed } = report.compensation;
    const parts = Number(pending) + Number(payable) + Number(paid);
    const checks = [
      { name: 'Payments without a collection fee', expected: 0, actual: unknown },
      { name: 'Compensation by state', expected: owed, actual: ugx(parts) },
    ].map((check) => ({ ...check, ok: String(check.expected) === String(check.actual) }));
    const { merchantCommission, deliveryCommission, pudoCommission } = report.revenue;
    return {
      ok: checks.every(({ ok }) => ok),
      revenue: {
        bySource: Object.entries({
          'Merchant commission': merchantCommission,
          'Delivery commission': deliveryCommission,
          'PUDO commission': pudoCommission,
        }).map(([source, gross]) => ({ source, gross, reversed: '0', net: gross })),
        eligibleRevenue: report.revenue.total,
        advertising: '0',
      },
      costs: {
        actualCollectionFees: report.paymentFees.actualReported,
        payoutDisbursementFees: '4500',
      },
      allocations: { partnerReferral: '0', employeeCompensation: owed },
      remainingPlatformRevenue: report.platformBalance,
      workerLiability: { accrued: pending, payrollPayable: payable, payrollRecorded: paid },
      partners: {
        operationalEarnings: [
          { account: 'Merchants', operationalEarnings: report.customerSpending.items },
          { account: 'Delivery Partners', operationalEarnings: report.customerSpending.delivery },
        ],
        withdrawalsPaid: { count: 3, amount: '412000' },
        transactionFees: { net: '3000' },
      },
      historicalGrossFeeExposure: { total: '1840' },
      checks,
    };
  };

  app.get('/operations/compensation/me', (c) => c.json(ownReport(c.var.person, periodOf(c))));

  app.get('/operations/compensation/finance', (c) => {
    moduleHoldersOnly(c.var.person, 'FINANCE');
    return c.json(financeReport(periodOf(c)));
  });
  app.get('/operations/compensation/finance/export', (c) => {
    moduleHoldersOnly(c.var.person, 'FINANCE');
    const period = periodOf(c);
    const rows =
      c.req.query('kind') === 'rows'
        ? earnings
            .shares()
            .filter(({ revenue }) => isIn(period)(revenue))
            .map((one) => [one.id, one.workerId, one.status, one.net].join())
        : earnings.revenues
            .filter(isIn(period))
            .map((one) => [one.orderId, one.stream, one.gross, one.fee ?? ''].join());
    return c.text(`${rows.join('\n')}\n`);
  });
  app.get('/operations/compensation/reconciliation', (c) => {
    moduleHoldersOnly(c.var.person, 'FINANCE');
    return c.json(reconciliation(periodOf(c)));
  });

  const paymentOf = ({ orderId }: Revenue) => orderId.replace('order', 'payment');
  app.get('/operations/compensation/collection-fees', (c) => {
    moduleHoldersOnly(c.var.person, 'FINANCE');
    return c.json(
      earnings.revenues
        .filter(({ fee }) => fee === null)
        .map((one) => ({
          paymentIntentId: paymentOf(one),
          orderId: one.orderId,
          amount: ugx(one.spent),
          providerReference: `PT-${one.orderId.slice(-4)}`,
        })),
    );
  });
  app.post('/operations/compensation/collection-fees/:id', async (c) => {
    moduleHoldersOnly(c.var.person, 'FINANCE');
    const { feeAmount = '', reference = '' } = await bodyOf<CollectionFee>(c);
    const payment =
      earnings.revenues.find((one) => paymentOf(one) === c.req.param('id')) ??
      refuse(404, 'This payment does not exist.');
    if (payment.fee !== null) refuse(409, 'The fee of this payment is recorded already.');
    if (!feeAmount || reference.length < 3) refuse(400, 'Give the fee and the reference.');
    if (Number(feeAmount) > payment.spent) refuse(400, 'The fee is higher than the payment.');
    payment.fee = Number(feeAmount);
    return c.json({ ok: true });
  });
};
