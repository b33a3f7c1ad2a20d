import type {
  AffiliateSummary,
  NewAffiliateTransfer,
} from '../../../../operations-app/api/affiliates/affiliates';
import type { CompensationRateChange } from '../../../../operations-app/api/compensation/compensation';
import { type Area, bodyOf } from '../../area';
import { RATES } from '../../data/workerEarnings';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';
import type { Person } from '../../world/people';
import { monthName } from '../../world/revenues';
import {
  closedMonthsOf,
  commissionFrom,
  type Share,
  sumOf,
  ugx,
  type WorkerEarnings,
} from '../../world/workerEarnings';

const net = ({ net: amount }: Share) => amount;

const sumsOf = (shares: Share[]) => ({
  currentMonth: ugx(
    sumOf(
      shares.filter(({ age }) => age === 0),
      net,
    ),
  ),
  pending: ugx(sumOf(withStatus(shares, 'ACCRUED'), net)),
  finalized: ugx(sumOf(withStatus(shares, 'FINALIZED'), net)),
  paid: ugx(sumOf(withStatus(shares, 'PAID'), net)),
  lifetime: ugx(sumOf(shares, net)),
});

const withStatus = (shares: Share[], status: Share['status']) =>
  shares.filter((share) => share.status === status);

const GROUPS: Record<string, (share: Share) => boolean> = {
  INVITATION: ({ category }) => category.startsWith('INVITED'),
  FULFILMENT: ({ category }) => category === 'FULFILMENT_OFFICER',
  CUSTOMER_GROWTH: ({ category }) => category === 'CUSTOMER_GROWTH',
};

function summaryOf(earnings: WorkerEarnings, { id, profile }: Person): AffiliateSummary {
  const affiliates = earnings.affiliatesOf(id);
  const own = affiliates.filter(({ currentlyAssigned }) => currentlyAssigned);
  const count = (type: string) => own.filter(({ entityType }) => entityType === type).length;
  const invited = earnings.invitationShares(id);
  const sums = sumsOf(invited);
  const everything = earnings.shares(id);
  const code = id.replace(/\W/g, '').slice(0, 8).toUpperCase();
  const mayInvite =
    profile.title === 'WARD_MANAGER'
      ? ['CUSTOMER', 'MERCHANT', 'DELIVERY_PARTNER', 'PUDO_PARTNER']
      : ['CUSTOMER'];
  return {
    month: monthName(0),
    summary: {
      customers: count('CUSTOMER'),
      merchants: count('MERCHANT'),
      deliveryPartners: count('DELIVERY_PARTNER'),
      pudoPartners: count('PUDO_PARTNER'),
      totalAffiliates: own.length,
      currentMonthRevenue: ugx(
        sumOf(
          invited.filter(({ age, adjustment }) => age === 0 && !adjustment),
          ({ base }) => base,
        ),
      ),
      currentMonthCommission: sums.currentMonth,
      pendingCommission: sums.pending,
      finalizedCommission: sums.finalized,
      reversedCommission: ugx(sumOf(invited, ({ reversed }) => reversed)),
      paidCommission: sums.paid,
      lifetimeCommission: sums.lifetime,
    },
    outstandingAdjustments: ugx(Math.max(0, -Number(sums.currentMonth))),
    compensationGroups: Object.entries(GROUPS).flatMap(([group, belongs]) => {
      const shares = everything.filter(belongs);
      return shares.length ? [{ group, ...sumsOf(shares) }] : [];
    }),
    previousMonths: closedMonthsOf(earnings, id).map(({ month, total }) => ({
      month,
      commission: total,
    })),
    months: closedMonthsOf(earnings, id),
    affiliates,
    code,
    links: mayInvite.map((entityType) => ({
      entityType,
      // The application for PUDO Partners has no website yet.
      url: entityType === 'PUDO_PARTNER' ? null : `https://vemora.example/join?worker=${code}`,
    })),
  };
}

/** Whom workers brought in and what they earn by it, with the rates. */
export const affiliates: Area = (app, { people, earnings }) => {
  const workerIn = (id: string): Person =>
    Object.values(people).find((one) => one.id === id) ??
    refuse(404, 'This worker does not exist.');

  const historyOf = (workerId: string, query: Partial<Record<string, string>>) =>
    earnings
      .invitationShares(workerId)
      .filter(
        ({ age, revenue }) =>
          (!query.month || monthName(age) === query.month) &&
          (!query.entityId || revenue.entityId === query.entityId) &&
          (!query.entityType || revenue.entityType === query.entityType),
      )
      .map(commissionFrom);

  app.get('/operations/affiliates/me', (c) => c.json(summaryOf(earnings, c.var.person)));
  app.get('/operations/affiliates/me/commissions', (c) =>
    c.json(historyOf(c.var.person.id, c.req.query())),
  );

  app.get('/operations/affiliates/workers', (c) => {
    moduleHoldersOnly(c.var.person, 'WORKERS', 'FINANCE');
    return c.json(
      earnings.inviters().map((id) => {
        const { name, profile } = workerIn(id);
        const sums = sumsOf(earnings.invitationShares(id));
        return {
          operatorId: id,
          name,
          status: profile.status,
          cityName: profile.scope?.cityName,
          currentAffiliates: earnings.affiliatesOf(id).filter((one) => one.currentlyAssigned)
            .length,
          currentMonthCommission: sums.currentMonth,
          pendingCommission: sums.pending,
          finalizedCommission: sums.finalized,
          paidCommission: sums.paid,
        };
      }),
    );
  });
  app.get('/operations/affiliates/workers/:id', (c) => {
    moduleHoldersOnly(c.var.person, 'WORKERS', 'FINANCE');
    const worker = workerIn(c.req.param('id'));
    const { name, profile } = worker;
    return c.json({ ...summaryOf(earnings, worker), worker: { name, status: profile.status } });
  });
  app.get('/operations/affiliates/workers/:id/commissions', (c) => {
    moduleHoldersOnly(c.var.person, 'WORKERS', 'FINANCE');
    return c.json(historyOf(c.req.param('id'), c.req.query()));
  });

  app.get('/operations/affiliates/assignments', (c) => {
    moduleHoldersOnly(c.var.person, 'WORKERS', 'FINANCE');
    return c.json(earnings.transfers());
  });
  app.get('/operations/affiliates/unallocated', (c) => {
    moduleHoldersOnly(c.var.person, 'WORKERS', 'FINANCE');
    return c.json(earnings.unallocated());
  });
  app.post('/operations/affiliates/transfer', async (c) => {
    moduleHoldersOnly(c.var.person, 'WORKERS');
    const {
      entityType = '',
      entityId = '',
      toOperatorId = '',
      reason = '',
    } = await bodyOf<NewAffiliateTransfer>(c);
    if (reason.length < 3) refuse(400, 'Say why the affiliate moves.');
    earnings.transfer(entityType, entityId, toOperatorId, c.var.person.id, reason);
    return c.json({ ok: true });
  });

  app.get('/operations/affiliates/periods', (c) => {
    moduleHoldersOnly(c.var.person, 'WORKERS', 'FINANCE');
    return c.json(earnings.inviters().flatMap((id) => closedMonthsOf(earnings, id)));
  });

  const canSet = ({ profile }: Person) => profile.title === 'CEO';
  app.get('/operations/affiliates/rates', (c) =>
    c.json({
      categories: Object.entries(RATES).map(([category, { label, base }]) => ({
        category,
        label,
        base,
        rate: earnings.rateAt(category),
      })),
      canSet: canSet(c.var.person),
      history: earnings.rates.toSorted((one, other) =>
        other.effectiveFrom.localeCompare(one.effectiveFrom),
      ),
    }),
  );
  app.put('/operations/affiliates/rates', async (c) => {
    if (!canSet(c.var.person)) refuse(403, 'Only the CEO changes these rates.');
    const { category = '', rate = '', reason = '' } = await bodyOf<CompensationRateChange>(c);
    if (!Object.hasOwn(RATES, category)) refuse(400, 'There is no such rate.');
    if (!/^0\.\d{6}$/.test(rate) || Number(rate) > 0.5) refuse(400, 'A rate is from 0 to 50 %.');
    earnings.setRate(category, rate, reason);
    return c.json({ ok: true });
  });
};
