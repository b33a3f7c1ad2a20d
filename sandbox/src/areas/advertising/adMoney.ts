/*
 * Works out the advertising finances on request and offers credits and refunds by hand. Nothing is
 * stored as a balance: the figures come from the campaigns and charges passed in, plus a running
 * total of credits. These must be the live arrays that the campaign routes change, or the figures
 * would stand still. Refunds also feed a list that the reconcile route reports.
 */
import type { Hono } from 'hono';
import type { AdCredit, AdFinance } from '../../../../operations-app/api/advertising/advertising';
import { type Asking, bodyOf } from '../../area';
import type { AdCampaignSeed, AdCharge } from '../../data/advertising';
import { MERCHANTS } from '../../data/marketplace';
import { refuse } from '../../refusal';
import { heldBy } from './adCampaigns';
import { amountOf, inShillings, reasonOf } from './adChecks';

const PROCESSING_PERCENT = 2.5;

/** What advertising earns and owes, and the two corrections by hand. */
export function adMoney(
  app: Hono<Asking>,
  campaigns: readonly AdCampaignSeed[],
  charges: readonly AdCharge[],
) {
  const deposited = 2_400_000;
  let credited = 0;
  /** Refunds that the payment statement doesn't list yet. */
  let notInStatement: string[] = [];

  app.get('/operations/advertising/finance', (c) => {
    // Traced with 500,000 spent, 100,000 refunded, 300,000 held and no credits: net is 400,000,
    // the wallets hold 2,400,000 - 400,000 - 300,000 = 1,700,000, the cost is 60,000 and the
    // contribution 340,000.
    const gross = campaigns.reduce((sum, { spent = 0 }) => sum + spent, 0);
    // A refund leaves the campaign's spent as it was and is taken off here, which lowers net and
    // raises the wallets by the same amount.
    const reversed = charges.reduce((sum, one) => sum + (one.refunded ? one.amount : 0), 0);
    const held = campaigns.reduce((sum, one) => sum + heldBy(one), 0);
    const net = gross - reversed;
    const cost = Math.round((deposited * PROCESSING_PERCENT) / 100);
    const answer: AdFinance = {
      revenue: {
        grossText: inShillings(gross),
        reversals: inShillings(reversed),
        netText: inShillings(net),
        note: 'Charges of this month. Only charges are revenue, never deposits.',
      },
      liabilities: {
        depositsCollectedText: inShillings(deposited),
        walletBalancesText: inShillings(deposited + credited - net - held),
        reservedForCampaigns: inShillings(held),
        note: 'This money belongs to the advertisers until it is spent.',
      },
      expenses: {
        paymentProcessingPercent: PROCESSING_PERCENT,
        paymentProcessingCostText: inShillings(cost),
        note: 'What mobile money and cards cost for the deposits.',
      },
      netContribution: inShillings(net - cost),
      separation: {
        transactionCommission: 'Commission on sales is not advertising revenue.',
        supplierSubscriptions: 'Supplier subscriptions are reported apart.',
      },
    };
    return c.json(answer);
  });

  app.get('/operations/advertising/finance/reconcile', (c) => {
    // Taken before the list is cleared, and so this GET changes state. After one refund among 4
    // charges the first call reports 3 statement lines and the missing id, the next one 4 lines
    // and balanced.
    const missing = notInStatement;
    // The statement catches up by the next check.
    notInStatement = [];
    const checked = { charges: charges.length, statementLines: charges.length - missing.length };
    if (!missing.length) return c.json({ balanced: true, checked });
    return c.json({ balanced: false, checked, missingInStatement: missing });
  });

  app.post('/operations/advertising/credits', async (c) => {
    const credit = await bodyOf<AdCredit>(c);
    const id = credit.advertiserId?.trim() ?? '';
    // Only merchant ids are looked up; for other advertiser types the id is taken as sent.
    if (credit.advertiserType === 'MERCHANT' && !Object.hasOwn(MERCHANTS, id)) {
      return refuse(404, 'There is no merchant with this id.');
    }
    const amount = amountOf(credit.amount);
    // amountOf lets 0 through, so it is refused here.
    if (!amount) return refuse(400, 'A credit is more than 0.');
    reasonOf(credit.reason);
    // Comes after the last check, so a refused credit adds nothing. The total is kept for all
    // advertisers together.
    credited += amount;
    return c.json({ note: `${inShillings(amount)} of credit was given to ${id}.` });
  });

  app.post('/operations/advertising/charges/:id/refund', async (c) => {
    const charge = charges.find(({ id }) => id === c.req.param('id').trim());
    if (!charge) return refuse(404, 'There is no charge with this id.');
    reasonOf((await bodyOf<{ reason: string }>(c)).reason);
    if (charge.refunded) return refuse(409, 'This charge has been refunded already.');
    // The charge is marked and stays in the list, which keeps the count and the ids made from it
    // right. The mark also blocks a second refund.
    charge.refunded = true;
    notInStatement.push(charge.id);
    return c.json({
      note: `${inShillings(charge.amount)} went back to the balance of ${charge.advertiserId}.`,
    });
  });
}
