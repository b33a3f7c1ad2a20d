/*
 * Keeps the deals in memory and moves their money through its states. Seeds become deals in the
 * constructor; after that, a payout or refund first adds a move that is on its way, and
 * `settleMove` later marks it as arrived and works out where the deal stands. `share` derives
 * commission and seller's part from the price and the refunds that have arrived, so it has to run
 * again after each of those. Every later change raises the version, which `seen` compares with
 * what the worker had on screen.
 */
import { randomUUID } from 'node:crypto';
import type { AssetDeal, AssetDealDetail } from '../../../operations-app/api/assets/assetDesk';
import type {
  SaleDecision,
  SaleMove,
  SalePayment,
  SaleStep,
  VehicleSale,
} from '../../../operations-app/api/assets/assetSales';
import type { AssetVertical } from '../../../operations-app/api/merchants/merchantTools';
import { DAY, timeAgo } from '../ago';
import { DEAL_STEPS, type DealSeed, PROPERTY_DEALS, VEHICLE_DEALS } from '../data/assets';
import { refuse } from '../refusal';
import type { Person } from './people';

type KeptMove = SaleMove & NonNullable<AssetDeal['moneyMoves']>[number];

/**
 * The lists are required here, so the methods can search and extend them without checking that
 * they exist.
 */
export type KeptDeal = Omit<VehicleSale & AssetDeal, 'moneyMoves' | 'milestones' | 'payments'> & {
  vertical: AssetVertical;
  moneyMoves: KeptMove[];
  milestones: SaleStep[];
  payments: SalePayment[];
  events: NonNullable<AssetDealDetail['events']>;
};

/**
 * Ten thousand basis points make the whole, so 250 of them are 2.5 percent.
 */
const BPS = 10_000n;

/**
 * Amounts are added up as whole cents, so "12.5" becomes 1250n and `textOf` gives back "12.50".
 * Rounding removes the small errors of multiplying a fraction by 100.
 */
const centsOf = (amount: unknown): bigint => BigInt(Math.round(Number(amount) * 100));
const textOf = (cents: bigint): string =>
  `${cents / 100n}.${String(cents % 100n).padStart(2, '0')}`;

/** What is left of the payment after its refunds, and of that the seller's share. */
function share(deal: KeptDeal) {
  // Only refunds that have arrived count; one that is on its way or has failed leaves the shares
  // as they are.
  const refunded = deal.moneyMoves
    .filter(({ purpose, state }) => purpose === 'BUYER_REFUND' && state === 'SUCCEEDED')
    .reduce((sum, { amount }) => sum + centsOf(amount), 0n);
  const kept = centsOf(deal.agreed_price) - refunded;
  // Division of bigints drops the fraction of a cent, and the seller gets the rest, so both parts
  // always add up to what is kept. For a price of 100.00 at 250 basis points, 10000n gives a
  // commission of 250n, or "2.50", and "97.50" for the seller.
  const commission = (kept * BigInt(deal.commission_bps)) / BPS;
  deal.commission_amount = textOf(commission);
  deal.seller_entitlement = textOf(kept - commission);
  return kept;
}

const COMPLETED = ['approved', 'released later', 'payout sent', 'payout failed', 'done'];
/**
 * Stages that aren't listed here start as HELD.
 */
const SETTLEMENTS: Partial<Record<DealSeed['at'], string>> = {
  approved: 'APPROVED',
  'released later': 'APPROVED',
  'payout sent': 'PAYOUT_PENDING',
  'payout failed': 'PAYOUT_FAILED',
  'not dispatched': 'REFUND_PENDING',
  disputed: 'DISPUTED',
  done: 'PAYOUT_COMPLETED',
};
const MOVES: Partial<Record<DealSeed['at'], [purpose: string, state: string]>> = {
  'payout sent': ['SELLER_PAYOUT', 'PROVIDER_SENT'],
  'payout failed': ['SELLER_PAYOUT', 'FAILED'],
  'not dispatched': ['BUYER_REFUND', 'REQUESTED'],
  done: ['SELLER_PAYOUT', 'SUCCEEDED'],
};

/** The deals of both markets, with the money that the platform holds for them. */
export class AssetDeals {
  /**
   * The newest deal comes first, because `begin` puts each one at the front.
   */
  all: KeptDeal[] = [];

  constructor() {
    for (const seed of VEHICLE_DEALS) this.begin('MOTORS', seed);
    for (const seed of PROPERTY_DEALS) this.begin('PROPERTY', seed);
  }

  begin(vertical: AssetVertical, { title, price, channel, at, currency = 'UGX' }: DealSeed) {
    // Both markets share one count, so the number after the prefix never repeats: the first deal
    // gets 601, the next 602, whichever market it belongs to.
    const id = `${vertical === 'MOTORS' ? 'sale' : 'deal'}-${this.all.length + 601}`;
    const paid = at !== 'unpaid';
    const isComplete = COMPLETED.includes(at);
    const deal: KeptDeal = {
      vertical,
      deal_id: id,
      version: 1,
      listing: { title },
      channel,
      currency,
      agreed_price: price,
      commission_bps: channel === 'C2C' ? 100 : 250,
      commission_amount: '0',
      seller_entitlement: '0',
      payment_state: paid ? 'CAPTURED' : 'PENDING',
      hold_state: paid ? 'HELD' : 'NONE',
      settlement_state: SETTLEMENTS[at] ?? 'HELD',
      dispute_open: at === 'disputed',
      closed_at: at === 'done' ? timeAgo(DAY * 9) : null,
      withdrawn_at: null,
      completion_approved_at: isComplete ? timeAgo(DAY) : null,
      completion_approved_by: isComplete ? 'Ruth Kembabazi' : null,
      seller_release_at: at === 'released later' ? timeAgo(-DAY * 3) : null,
      seller_policy_version: at === 'released later' ? 2 : null,
      payments: [
        {
          payment_id: `${id}-payment`,
          amount: price,
          state: paid ? 'CAPTURED' : 'PENDING',
          is_test: false,
        },
      ],
      moneyMoves: [],
      milestones: DEAL_STEPS[vertical].map(([code, required], place) => {
        // At the papers stage the first step and the required ones have their evidence; the
        // optional ones after the first still wait and have no document.
        const waits = at === 'papers' && place > 0 && !required;
        const shown = at === 'papers' || !paid ? 'EVIDENCE_SUBMITTED' : 'ACCEPTED';
        return {
          code,
          required,
          state: waits ? 'WAITING' : shown,
          evidence_document_ids: waits ? [] : [`${id}-${code.toLowerCase()}`],
        };
      }),
      events: [],
    };
    // The shares start as "0" and must be worked out before a seeded move copies the seller's part
    // as its amount.
    share(deal);
    const [purpose, state] = MOVES[at] ?? [];
    if (purpose && state) {
      this.#move(deal, purpose, state, deal.seller_entitlement);
    }
    this.#note(deal, paid ? 'PAYMENT_CAPTURED' : 'PAYMENT_STARTED', 'SYSTEM');
    this.all.unshift(deal);
  }

  with(id: string): KeptDeal {
    return (
      this.all.find(({ deal_id }) => deal_id === id) ?? refuse(404, 'This deal does not exist.')
    );
  }

  /** The deal as the worker saw it; refused where it has moved on. */
  seen(id: string, sent: Partial<SaleDecision>): KeptDeal {
    const deal = this.with(id);
    // A field that wasn't sent is compared with itself, so only what the worker did send can cause
    // a conflict.
    if (
      (sent.expected_version ?? deal.version) !== deal.version ||
      (sent.expected_payment_state ?? deal.payment_state) !== deal.payment_state ||
      (sent.expected_settlement_state ?? deal.settlement_state) !== deal.settlement_state
    ) {
      refuse(409, 'This sale has changed. Look at it again.');
    }
    return deal;
  }

  decideStep(deal: KeptDeal, code: string, decision: string | undefined) {
    const step = deal.milestones.find((one) => one.code === code);
    if (!step) return refuse(404, 'This deal has no such step.');
    // Anything other than ACCEPT rejects the step, even a decision that is left out.
    step.state = decision === 'ACCEPT' ? 'ACCEPTED' : 'REJECTED';
    this.#change(deal, `${code}_${step.state}`);
  }

  approve(deal: KeptDeal, person: Person) {
    // Optional steps don't hold up the approval, whatever their state.
    if (deal.milestones.some(({ required, state }) => required && state !== 'ACCEPTED')) {
      refuse(409, 'Some of the required steps are not accepted yet.');
    }
    Object.assign(deal, {
      completion_approved_at: timeAgo(0),
      completion_approved_by: person.name,
      settlement_state: 'APPROVED',
      dispute_open: false,
    });
    this.#change(deal, 'COMPLETION_APPROVED');
  }

  payOut(deal: KeptDeal) {
    this.#restsOnly(deal);
    if (!deal.completion_approved_at) refuse(409, 'The completion is not approved yet.');
    deal.settlement_state = 'PAYOUT_PENDING';
    this.#move(deal, 'SELLER_PAYOUT', 'PROVIDER_SENT', deal.seller_entitlement);
    this.#change(deal, 'PAYOUT_SENT');
  }

  refund(deal: KeptDeal, amount: string | undefined) {
    // This check comes first because `share` leaves out refunds that are still on their way, and
    // what is left would look larger than it is.
    this.#restsOnly(deal);
    const left = share(deal);
    // Without an amount, everything that is left goes back.
    const wanted = amount === undefined ? left : centsOf(amount);
    if (wanted <= 0n || wanted > left) refuse(400, 'The refund is more than what is left.');
    deal.settlement_state = 'REFUND_PENDING';
    this.#move(deal, 'BUYER_REFUND', 'PROVIDER_SENT', textOf(wanted));
    this.#change(deal, 'REFUND_SENT');
  }

  /** The provider says that the money has arrived. */
  settleMove(id: string) {
    const deal = this.all.find(({ moneyMoves }) => moneyMoves.some((one) => one.move_id === id));
    const move = deal?.moneyMoves.find((one) => one.move_id === id);
    if (!deal || !move) return refuse(404, 'This transfer does not exist.');
    // The state has to change before `share` runs, or this refund would not be counted. If 40.00
    // of 100.00 arrives, 60.00 is left, and at 250 basis points the commission falls to 1.50 and
    // the seller's part to 58.50.
    move.state = 'SUCCEEDED';
    const left = share(deal);
    const [payment] = deal.payments;
    if (move.purpose === 'SELLER_PAYOUT') {
      Object.assign(deal, { settlement_state: 'PAYOUT_COMPLETED', closed_at: timeAgo(0) });
    } else if (left > 0n) {
      // What is left is still the seller's, so the deal goes on.
      deal.settlement_state = deal.completion_approved_at ? 'APPROVED' : 'HELD';
      if (payment) payment.state = 'PARTIALLY_REFUNDED';
    } else {
      const refunded = { settlement_state: 'REFUNDED', payment_state: 'REFUNDED' };
      Object.assign(deal, { ...refunded, closed_at: timeAgo(0) });
      if (payment) payment.state = 'REFUNDED';
    }
    this.#change(deal, 'TRANSFER_CONFIRMED');
  }

  settlePayment(id: string) {
    const deal = this.all.find(({ payments }) => payments.some((one) => one.payment_id === id));
    const payment = deal?.payments.find((one) => one.payment_id === id);
    if (!deal || !payment) return refuse(404, 'This payment does not exist.');
    payment.state = 'CAPTURED';
    Object.assign(deal, { payment_state: 'CAPTURED', hold_state: 'HELD' });
    this.#change(deal, 'PAYMENT_CAPTURED');
  }

  /** What the money of all vehicles comes to. */
  totals() {
    // A refund doesn't change the hold state, so refunded deals stay in. What was collected is
    // therefore the full price, and the refunds are told apart from it.
    const paid = this.all.filter(
      ({ vertical, currency, hold_state }) =>
        vertical === 'MOTORS' && currency === 'UGX' && hold_state === 'HELD',
    );
    // No amounts at all come to "0.00".
    const sum = (amounts: unknown[]) =>
      textOf(amounts.reduce((total: bigint, amount) => total + centsOf(amount), 0n));
    const arrived = (purpose: string) =>
      paid
        .flatMap(({ moneyMoves }) => moneyMoves)
        .filter((move) => move.purpose === purpose && move.state === 'SUCCEEDED')
        .map(({ amount }) => amount);
    return {
      collected: sum(paid.map(({ agreed_price }) => agreed_price)),
      commission: sum(paid.map(({ commission_amount }) => commission_amount)),
      paid: sum(arrived('SELLER_PAYOUT')),
      refunded: sum(arrived('BUYER_REFUND')),
    };
  }

  #restsOnly({ moneyMoves }: KeptDeal) {
    // Every state but these two counts as on its way, also REQUESTED. A failed move doesn't block,
    // so the transfer can be tried again.
    if (moneyMoves.some(({ state }) => !['SUCCEEDED', 'FAILED'].includes(state))) {
      refuse(409, 'Money of this deal is still on its way.');
    }
  }

  #move(deal: KeptDeal, purpose: string, state: string, amount: KeptMove['amount']) {
    // Both numbers are worked out before the move is added. The id counts all moves of the deal
    // and the attempt only those with the same purpose: after a failed payout, the next payout is
    // move 2, attempt 2, and a refund after that is move 3, attempt 1.
    deal.moneyMoves.push({
      move_id: `${deal.deal_id}-move-${deal.moneyMoves.length + 1}`,
      purpose,
      attempt: deal.moneyMoves.filter((one) => one.purpose === purpose).length + 1,
      amount,
      destination_masked: '+256 77• ••• •04',
      state,
      failure_code: state === 'FAILED' ? 'WALLET_LIMIT' : null,
    });
  }

  #note(deal: KeptDeal, action: string, actor_type: string) {
    const event = { event_id: randomUUID(), created_at: timeAgo(0), action, actor_type };
    deal.events.unshift(event);
  }

  #change(deal: KeptDeal, action: string) {
    // Whoever still sends the earlier version gets a 409 from `seen`. Beginning a deal only adds a
    // note, so each one starts at version 1.
    deal.version += 1;
    this.#note(deal, action, 'OPERATOR');
  }
}
