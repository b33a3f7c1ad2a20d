import type {
  FinanceSettlement,
  FinanceSettlements,
  SettlementBatch,
} from '../../../../operations-app/api/finance/settlementRecords';
import { type Area, bodyOf } from '../../area';
import { financePage } from '../../financePage';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';
import { inAreaOf } from '../../world/orders';
import type { Payout } from '../../world/payouts';
import type { Person } from '../../world/people';

const OPEN = ['PENDING', 'PROVIDER_SENT', 'UNKNOWN'];

const rowOf = (payout: Payout): SettlementBatch => ({
  batch_id: payout.batchId,
  party_id: payout.partyId,
  party_name: payout.party_name,
  party_type: payout.partyType,
  total_amount: payout.sentAmount,
  status: payout.status,
  created_by: payout.created_by,
  approved_by: payout.approved_by,
  rejected_by: payout.rejected_by,
  created_at: payout.created_at,
  window: payout.window,
});

/** What partners withdraw of their earnings, and the payouts that nobody knows the end of. */
export const partnerPayouts: Area = (app, { payouts }) => {
  const payoutsOf = (person: Person) => {
    moduleHoldersOnly(person, 'FINANCE');
    return payouts.filter(inAreaOf(person));
  };
  const payoutIn = (person: Person, id: string) =>
    payoutsOf(person).find(({ batchId }) => batchId === id) ??
    refuse(404, 'This payout does not exist.');

  app.get('/operations/finance/settlements', (c) => {
    const { tab, partyId, q } = c.req.query();
    const all = payoutsOf(c.var.person);
    const sum = (belongs: (payout: Payout) => boolean) =>
      String(all.filter(belongs).reduce((total, { sentAmount }) => total + Number(sentAmount), 0));
    const unsettled = (type: string) =>
      sum(({ partyType, status }) => partyType === type && OPEN.includes(status));
    const found = all.filter(
      (payout) =>
        (!partyId || payout.partyId === partyId) &&
        (!q || payout.batchId === q || payout.partyId === q),
    );
    const counts: Record<string, number> = {};
    for (const { status } of found) counts[status] = (counts[status] ?? 0) + 1;
    return c.json<FinanceSettlements>({
      ...financePage(c, found.filter(({ status }) => status === tab).map(rowOf), counts),
      overview: {
        merchant_unsettled: unsettled('MERCHANT'),
        rider_unsettled: unsettled('RIDER'),
        paid_total: sum(({ status }) => status === 'PAID'),
        exceptions: all.filter(({ status }) => ['UNKNOWN', 'FAILED'].includes(status)).length,
      },
    });
  });

  app.get('/operations/finance/settlements/:id', (c) =>
    c.json<FinanceSettlement>(payoutIn(c.var.person, c.req.param('id'))),
  );

  app.post('/operations/reconciliation/settlement-batches/:id/resolve', async (c) => {
    const { person } = c.var;
    const payout =
      payouts.filter(inAreaOf(person)).find(({ batchId }) => batchId === c.req.param('id')) ??
      refuse(404, 'This payout does not exist.');
    const ofMerchant = payout.partyType === 'MERCHANT';
    // Whoever looks after the partner may ask the provider too.
    moduleHoldersOnly(person, 'FINANCE', ofMerchant ? 'MERCHANT_PARTNERS' : 'DELIVERY_PARTNERS');
    const { outcome = '', reason = '' } = await bodyOf<{ outcome: string; reason: string }>(c);
    if (!['PAID', 'FAILED'].includes(outcome)) return refuse(400, 'Say how the payout ended.');
    if (reason.trim().length < 5) return refuse(400, 'Say what the provider answered.');
    if (payout.status !== 'UNKNOWN') return refuse(409, 'This payout was resolved already.');
    payout.status = outcome;
    payout.outcome = { note: reason };
    return c.json({ status: outcome });
  });
};
