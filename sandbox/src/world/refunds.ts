import type { FinanceRefund } from '../../../operations-app/api/finance/financeRecords';
import { timeAgo } from '../ago';
import { PROVIDERS } from '../data/paymentProviders';
import { REFUNDS, SECOND_APPROVAL_ABOVE } from '../data/refunds';
import { refundIdOf } from '../refundIdOf';
import { refuse } from '../refusal';
import type { Order } from './orders';
import type { Person } from './people';
import { RefundFees } from './refundFees';
import { SecondConfirmations } from './secondConfirmations';

const APPROVED = 'APPROVED';
const UNDECIDED = ['DISPUTED', 'HELD_FOR_INVESTIGATION'];
const PROVIDER_TAKES_MS = 20_000;

type Line = Order['lines'][number];
type Payout = FinanceRefund['payouts'][number];

/** What the staff and the providers have done about a refund. */
interface Work {
  version: number;
  /** Requests to pay only a part, and to pay all of a large refund. */
  partial: SecondConfirmations;
  full: SecondConfirmations;
  payouts: Payout[];
  resolvedBy?: string;
  timeline: FinanceRefund['timeline'];
}

export interface Refund {
  order: Order;
  line: Line;
  refund: Line['refunds'][number];
  work: Work;
}

/** The payment that the money goes back to. */
export const paymentOf = ({ order }: Refund) =>
  order.payments.find(({ state }) => state === 'PAID') ?? null;

export const seedOf = ({ order, refund }: Refund) => {
  const number = Number(order.order.order_id.replace('order-', ''));
  return refund.refund_id === refundIdOf(number) ? REFUNDS[number] : undefined;
};

/** How far it came: a decision first, then the last payout. */
export function stageOf({ refund, work }: Refund): string {
  const last = work.payouts.at(-1);
  if (refund.status !== APPROVED || !last) return refund.status;
  if (last.status === 'FAILED') return 'FAILED';
  return last.status === 'SUCCEEDED' ? 'COMPLETED' : 'PROCESSING';
}

/** The refunds of all orders, from the request to the money's return. */
export class Refunds {
  fees = new RefundFees();
  #orders: Order[];
  #people: Record<string, Person>;
  #work = new Map<string, Work>();

  constructor(orders: Order[], people: Record<string, Person>) {
    this.#orders = orders;
    this.#people = people;
  }

  all(): Refund[] {
    return this.#orders.flatMap((order) =>
      order.lines.flatMap((line) =>
        line.refunds.map((refund) => ({ order, line, refund, work: this.#workOn(order, refund) })),
      ),
    );
  }

  find(id: string): Refund {
    return (
      this.all().find(({ refund }) => refund.refund_id === id) ??
      refuse(404, 'This refund does not exist.')
    );
  }

  feeOf(of: Refund) {
    return this.fees.feeOf(PROVIDERS[paymentOf(of)?.provider ?? ''], Number(of.refund.amount));
  }

  /** Why this person can't approve it now. */
  blockersOf(of: Refund, { id }: Person): string[] {
    const { status, reason } = this.feeOf(of);
    return [
      ...(seedOf(of)?.recordedBy === id
        ? ['You recorded this refund. Another worker must approve it.']
        : []),
      ...(UNDECIDED.includes(of.order.order.state) ? ['The complaint must be decided first.'] : []),
      ...(status === 'MISSING' && reason ? [reason] : []),
    ];
  }

  needsSecond = ({ refund }: Refund): boolean => Number(refund.amount) > SECOND_APPROVAL_ABOVE;

  approve(of: Refund, person: Person, event = 'Refund approved') {
    const [blocker] = this.blockersOf(of, person);
    if (blocker) refuse(409, blocker);
    this.#decide(of, APPROVED, event, person);
    this.pay(of);
  }

  reject = (of: Refund, person: Person) => this.#decide(of, 'REJECTED', 'Refund rejected', person);

  /** Sends the money on its way; the provider tells a little later that it arrived. */
  pay(of: Refund) {
    const { refund, order, work } = of;
    const sent = Date.now();
    work.payouts.push({
      ...this.#payout(refund, order, work.payouts.length + 1, 'PROCESSING'),
      get status() {
        return Date.now() - sent > PROVIDER_TAKES_MS ? 'SUCCEEDED' : 'PROCESSING';
      },
    });
  }

  #decide({ order, refund, work }: Refund, status: string, label: string, { name }: Person) {
    if (refund.status !== 'REQUESTED') refuse(409, 'This refund has been decided already.');
    refund.status = status;
    work.version += 1;
    work.resolvedBy = name;
    work.timeline.push({ at: timeAgo(0), label, actor: name });
    order.timeline.unshift({
      at: timeAgo(0),
      event: label,
      actor: name,
      detail: `UGX ${refund.amount}`,
    });
  }

  #payout(
    { refund_id, amount, created_at }: Refund['refund'],
    { payments }: Order,
    attempt: number,
    status: string,
  ): Payout {
    const succeeded = status === 'SUCCEEDED';
    const provider = PROVIDERS[payments[0]?.provider ?? ''] ?? 'CASH';
    const { fee = '0' } = this.fees.feeOf(provider, Number(amount));
    return {
      refund_payout_id: `payout-${refund_id}-${attempt}`,
      attempt,
      amount: String(Number(amount) - Number(fee)),
      provider,
      status,
      provider_reference: succeeded ? `BACK-${refund_id.replace('refund-', '')}-${attempt}` : null,
      created_at: status === 'PROCESSING' ? timeAgo(0) : created_at,
    };
  }

  #workOn(order: Order, refund: Refund['refund']): Work {
    const known = this.#work.get(refund.refund_id);
    if (known) return known;
    const work: Work = {
      version: 1,
      partial: new SecondConfirmations(),
      full: new SecondConfirmations(),
      payouts: [],
      timeline: [{ at: refund.created_at, label: 'Requested', actor: order.customer.display_name }],
    };
    this.#work.set(refund.refund_id, work);
    const seed = seedOf({ order, refund } as Refund);
    work.payouts = (seed?.payouts ?? []).map((status, place) =>
      this.#payout(refund, order, place + 1, status),
    );
    if (seed?.status) {
      work.resolvedBy = this.#people['finance-officer']?.name;
      const label = seed.status === APPROVED ? 'Refund approved' : 'Refund rejected';
      work.timeline.push({ at: refund.created_at, label, actor: work.resolvedBy });
    }
    const asker = this.#people[seed?.secondAskedBy ?? ''];
    if (asker) {
      const reason = 'Nothing of the order reached the customer.';
      work.full.ask(asker, { kind: 'FULL_REFUND', reason, details: {} });
    }
    return work;
  }
}
