import type { SelectOption } from '@vemora/ui';
import type { MerchantDelay, MerchantDelayDecision } from '../../../api/risk/merchantDelays';
import { limited, whole } from '../../../desk-kit/form/kinds';
import { isLongEnough } from '../../../desk-kit/typedValues';

export type DelayOutcome = MerchantDelayDecision['outcome'];

export const MERCHANT_DELAY_OUTCOMES: Readonly<Record<DelayOutcome, string>> = {
  EXTEND_DEADLINE: 'Extend the pickup deadline',
  RELEASE_AND_REDISPATCH: 'Release delivery partner (no penalty) and re-dispatch',
  CANCEL_LINE: 'Cancel the order line',
  CLOSE: 'Close (pickup no longer waiting)',
};

export const OUTCOME_DONE: Readonly<Record<DelayOutcome, string>> = {
  EXTEND_DEADLINE: 'The pickup deadline is extended.',
  RELEASE_AND_REDISPATCH: 'The delivery partner is released, and the pickup offered again.',
  CANCEL_LINE: 'The order line is cancelled. Its refund waits for approval.',
  CLOSE: 'The delay is closed.',
};

/** While a delivery partner waits at the merchant. */
export const WHILE_WAITING: readonly DelayOutcome[] = [
  'EXTEND_DEADLINE',
  'RELEASE_AND_REDISPATCH',
  'CANCEL_LINE',
];

export const outcomesOf = ({ waiting }: Pick<MerchantDelay, 'waiting'>): readonly DelayOutcome[] =>
  waiting ? WHILE_WAITING : ['CLOSE'];

const CONFIRMED = 'CONFIRMED';

export const CONFIRMATIONS: readonly SelectOption[] = [
  { value: '', label: 'Not confirmed' },
  { value: CONFIRMED, label: 'Confirmed' },
];

export const minutesToWait = limited(
  whole,
  (minutes) => minutes >= 1 && minutes <= 240,
  'Enter a whole number from 1 to 240.',
);

/** What a decision on a late pickup rests on. */
export const seenOf = ({ flag_id, status, waiting, group }: MerchantDelay) => ({
  flag_id,
  status,
  waiting,
  deliveryPartner: group?.rider_id,
  line: group?.line_state,
  deadlineExtendedBy: group?.pickup_deadline_extended_by_operator_id,
  merchantReady: Boolean(group?.merchant_ready_at),
  merchantNote: group?.merchant_delay_note,
});

export const NOTHING_DECIDED = {
  /** Blank for the first that is allowed. */
  outcome: '' as DelayOutcome | '',
  minutes: '15',
  merchant: '',
  customer: '',
  refund: '',
  refundNote: '',
  reason: '',
};

type Typed = typeof NOTHING_DECIDED;

export const LEAST_REASON = 10;
export const LEAST_REFUND_NOTE = 5;

/** What is sent for a filled form; nothing as long as something is missing in it. */
export function decisionFrom(
  outcome: DelayOutcome,
  typed: Omit<Typed, 'outcome'>,
): MerchantDelayDecision | undefined {
  const reason = typed.reason.trim();
  if (!isLongEnough(reason, LEAST_REASON)) return undefined;
  if (outcome === 'EXTEND_DEADLINE') {
    const extend_minutes = minutesToWait.read(typed.minutes.trim());
    return extend_minutes === undefined ? undefined : { outcome, reason, extend_minutes };
  }
  if (outcome !== 'CANCEL_LINE') return { outcome, reason };
  const agreed = [typed.merchant, typed.customer, typed.refund].every((one) => one === CONFIRMED);
  if (!agreed || !isLongEnough(typed.refundNote, LEAST_REFUND_NOTE)) return undefined;
  return {
    outcome,
    reason,
    merchant_confirmed: true,
    customer_confirmed: true,
    refund_confirmed: true,
    refund_note: typed.refundNote.trim(),
  };
}

export interface SameMerchant {
  merchantId: string;
  merchantName?: string | null;
  delays: MerchantDelay[];
}

/** The merchants at whom several delivery partners wait, in the order of the list. */
export function delaysTogether(delays: readonly MerchantDelay[]): SameMerchant[] {
  const merchants = new Map<string, SameMerchant>();
  for (const delay of delays) {
    if (!delay.waiting || !delay.group) continue;
    const { merchant_id: merchantId, merchant_name: merchantName } = delay.group;
    const merchant = merchants.get(merchantId) ?? { merchantId, merchantName, delays: [] };
    merchant.delays.push(delay);
    merchants.set(merchantId, merchant);
  }
  return [...merchants.values()].filter((merchant) => merchant.delays.length > 1);
}
