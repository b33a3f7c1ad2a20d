/*
 * Lists the vehicle sales page by page and takes the money decisions on sales. What changes a sale
 * goes through the AssetDeals object passed in, so the markets that share it see the result at
 * their next read. A decision on a sale first gets the deal from deals.seen, together with the
 * sent body, and then acts on that deal. The finance guard stands before the finance routes
 * because Hono runs handlers in the order of their registration.
 */
import type { Hono } from 'hono';
import type { SaleDecision, VehicleMoney } from '../../../../operations-app/api/assets/assetSales';
import type { Asking } from '../../area';
import { bodyOf } from '../../area';
import { mentions } from '../../mentions';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import type { AssetDeals, KeptDeal } from '../../world/assetDeals';

const PAGE_SIZE = 25;
const FINANCE = '/operations/asset-finance';

const hasProblem = ({ settlement_state }: KeptDeal) =>
  ['DISPUTED', 'PAYOUT_FAILED'].includes(settlement_state);

/**
 * OPEN and PROBLEMS exclude each other, but PAST looks at closed_at alone. A closed deal that is
 * DISPUTED is thus in both PROBLEMS and PAST.
 */
const GROUPS: Record<string, (deal: KeptDeal) => boolean> = {
  OPEN: (deal) => !deal.closed_at && !hasProblem(deal),
  PROBLEMS: hasProblem,
  PAST: ({ closed_at }) => !!closed_at,
  ALL: () => true,
};

/** Sales of vehicles, and the money of both markets. */
export function assetMoney(app: Hono<Asking>, deals: AssetDeals) {
  app.get('/operations/motors/deals', (c) => {
    const { work = 'OPEN', search = '', offset = '0' } = c.req.query();
    // A work value such as CLOSED has no predicate here, so the optional call gives undefined and
    // the list is empty.
    const found = deals.all.filter(
      (deal) =>
        deal.vertical === 'MOTORS' &&
        GROUPS[work]?.(deal) &&
        mentions(search, `${deal.listing.title} ${deal.deal_id}`),
    );
    const start = Number(offset);
    // The total counts the matches before the cut: with 30 matches, offset 25 gives 5 deals and a
    // total of 30.
    return c.json({ deals: found.slice(start, start + PAGE_SIZE), total: found.length });
  });

  app.use(`${FINANCE}/*`, async (c, next) => {
    moduleHoldersOnly(c.var.person, 'FINANCE');
    await next();
  });

  app.post(`${FINANCE}/deals/:id/approve-completion`, async (c) => {
    const deal = deals.seen(c.req.param('id'), await bodyOf<SaleDecision>(c));
    deals.approve(deal, c.var.person);
    return c.json({});
  });
  app.post(`${FINANCE}/deals/:id/payout`, async (c) => {
    const deal = deals.seen(c.req.param('id'), await bodyOf<SaleDecision>(c));
    deals.payOut(deal);
    return c.json({ outcome: 'PROVIDER_SENT' });
  });
  app.post(`${FINANCE}/deals/:id/refund`, async (c) => {
    const sent = await bodyOf<SaleDecision & { amount: string }>(c);
    deals.refund(deals.seen(c.req.param('id'), sent), sent.amount);
    return c.json({ outcome: 'PROVIDER_SENT' });
  });
  app.post(`${FINANCE}/payments/:id/recheck`, (c) => {
    deals.settlePayment(c.req.param('id'));
    return c.json({ outcome: 'CAPTURED' });
  });
  app.post(`${FINANCE}/moves/:id/recheck`, (c) => {
    deals.settleMove(c.req.param('id'));
    return c.json({ outcome: 'SUCCEEDED' });
  });
  // This counts what is there and changes no deal.
  app.post(`${FINANCE}/reconcile`, (c) =>
    c.json({
      paymentsChecked: deals.all.length,
      movesChecked: deals.all.flatMap(({ moneyMoves }) => moneyMoves).length,
    }),
  );
  app.get(`${FINANCE}/motors`, (c) =>
    c.json({ ...deals.totals(), fees: '318400.00' } satisfies VehicleMoney),
  );
}
