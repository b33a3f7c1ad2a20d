import type {
  FinanceSettlement,
  SettlementBatch,
} from '../../../operations-app/api/finance/settlementRecords';
import { DAY, timeAgo } from '../ago';
import { DELIVERY_PARTNERS, MERCHANTS } from '../data/marketplace';
import { PAYOUTS, type PayoutSeed } from '../data/payouts';
import type { CityId } from '../data/places';
import { orderIdOf } from '../orderIdOf';
import { type Posting, pair } from './ledger';
import type { Order } from './orders';

/** A payout with all that the desks show of it. */
export type Payout = FinanceSettlement &
  Pick<SettlementBatch, 'created_by' | 'approved_by' | 'rejected_by' | 'created_at'> & {
    cityId: CityId;
  };

const PER_DELIVERY = 3500;
const WITHDRAWAL_CHARGE = 1000;
const FIRST_PAID = 945;
const LAST_PAID = 999;

/** Asked for by partners, but never sent by the way in which payouts were approved before. */
const APPROVED_BY_HAND = ['DRAFT', 'PENDING_APPROVAL', 'APPROVED'];
const NEVER_SENT = [...APPROVED_BY_HAND, 'PENDING', 'REJECTED'];

const PARTIES = { ...MERCHANTS, ...DELIVERY_PARTNERS };

function payoutFrom({ party, orders, status, ago, unbalanced }: PayoutSeed, all: Order[]): Payout {
  const isMerchant = party in MERCHANTS;
  const { name, city } = PARTIES[party];
  const ids = orders.map((number) => orderIdOf(number));
  const sold = all
    .filter(({ order }) => ids.includes(order.order_id))
    .flatMap(({ lines }) => lines.filter(({ merchant }) => merchant.id === party))
    .reduce((sum, { line_subtotal }) => sum + Number(line_subtotal), 0);
  const earned = isMerchant ? sold : PER_DELIVERY * orders.length;
  const commission = isMerchant ? Math.round(earned * 0.08) : 0;
  const net = earned - commission - WITHDRAWAL_CHARGE;
  const sent = !NEVER_SENT.includes(status);
  const closed = status === 'REJECTED' || APPROVED_BY_HAND.includes(status);
  const asker = `${isMerchant ? 'MERCHANT' : 'RIDER'}:${party}`;
  return {
    cityId: city,
    batchId: `batch-${party}-${orders[0]}`,
    partyId: party,
    partyType: isMerchant ? 'MERCHANT' : 'RIDER',
    party_name: name,
    status,
    balanced: !unbalanced,
    sentAmount: String(net),
    entriesTotal: String(unbalanced ? net - 2500 : net),
    entryCount: orders.length * 2 + 1,
    order_ids: ids,
    window: { start: timeAgo(ago + 7 * DAY), end: timeAgo(ago) },
    payout_account:
      status === 'FAILED'
        ? null
        : { type: 'MOBILE_MONEY', provider: 'MTN', destination: '+256 77• ••• 418' },
    providerReference: sent ? `MTN-${party.replace('-', '').toUpperCase()}-${orders[0]}` : null,
    transactionCost: sent ? { amount: String(WITHDRAWAL_CHARGE), recoveredInBatchId: null } : null,
    outcome:
      status === 'FAILED' ? { note: 'The number is not registered for mobile money.' } : null,
    approval: {
      createdBy: asker,
      createdAt: timeAgo(ago),
      sentAt: sent ? timeAgo(ago - 1) : null,
      rejectedAt: closed ? timeAgo(ago - 1) : null,
      rejectedBy: closed ? 'SYSTEM_CLOSURE' : null,
      note: closed ? 'Asked for again on the same day.' : null,
    },
    breakdown: [
      { type: isMerchant ? 'SALE_SETTLED' : 'DELIVERY_EARNED', signed_amount: String(earned) },
      ...(commission ? [{ type: 'COMMISSION', signed_amount: String(-commission) }] : []),
      { type: 'WITHDRAWAL_CHARGE', signed_amount: String(-WITHDRAWAL_CHARGE) },
    ],
    created_by: asker,
    approved_by: status === 'APPROVED' ? 'OPERATOR:finance-officer' : null,
    rejected_by: closed ? 'SYSTEM_CLOSURE' : null,
    created_at: timeAgo(ago),
  };
}

/** The earnings of each older order were paid out on their own. */
const ordinaryPayouts = (orders: Order[]): PayoutSeed[] =>
  orders.flatMap(({ order, lines }) => {
    const number = Number(order.order_id.replace('order-', ''));
    if (order.state !== 'COMPLETE' || number < FIRST_PAID || number > LAST_PAID) return [];
    const ago = (Date.now() - Date.parse(order.state_entered_at)) / 60_000 - 120;
    return lines.map(({ merchant }) => ({
      party: merchant.id,
      orders: [number],
      status: 'PAID',
      ago,
    }));
  });

export const createPayouts = (orders: Order[]): Payout[] =>
  [...PAYOUTS, ...ordinaryPayouts(orders)]
    .map((seed) => payoutFrom(seed, orders))
    .sort((one, other) => other.created_at.localeCompare(one.created_at));

/** What a payout that was sent, and didn't fail, has taken from the partner's earnings. */
export const postingsOfPayout = ({ approval, status, ...payout }: Payout): Posting[] =>
  approval?.sentAt && status !== 'FAILED'
    ? pair(`${payout.partyType}_PAYABLE`, 'PROVIDER_CLEARING', {
        group: `entry-${payout.batchId}`,
        entry_type: 'PAYOUT',
        amount: payout.sentAmount ?? '0',
        posted_at: approval.sentAt,
        account_ref_id: payout.partyId,
        settlement_batch_id: payout.batchId,
      })
    : [];
