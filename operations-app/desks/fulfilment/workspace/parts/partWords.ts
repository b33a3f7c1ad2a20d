import { formatDateTime } from '@vemora/ui';
import type { FulfilmentParcel, FulfilmentPart } from '../../../../api/fulfilment/fulfilment';
import { joined, lowerCode } from '../../../../desk-kit/words';
import { supportWords } from '../supportWords';

type Time = string | null | undefined;

const reminders = (after5: Time, after10: Time): string =>
  `reminders 5${after5 ? '✓' : '–'} 10${after10 ? '✓' : '–'}`;

/** How the merchant was asked to take the order. */
export function acceptanceWords({ acceptance }: FulfilmentPart): string | null {
  if (!acceptance) return null;
  const { notified_at, grace_until, first_reminded_at, second_reminded_at } = acceptance;
  return joined(
    `Received ${formatDateTime(notified_at)}`,
    grace_until && `shop-opening grace until ${formatDateTime(grace_until)}`,
    reminders(first_reminded_at, second_reminded_at),
    supportWords(acceptance.support_alerted_at),
  );
}

/** By when the merchant said it would be ready. */
export function preparationWords({ preparation }: FulfilmentPart): string | null {
  const { accepted_at, estimate_minutes, original_estimate_minutes, ready_at } = preparation;
  if (!accepted_at) return null;
  const changes = preparation.revisions.length - 1;
  return joined(
    `Accepted ${formatDateTime(accepted_at)}`,
    `estimate ${estimate_minutes ?? '?'} min (first ${original_estimate_minutes ?? '?'})`,
    `expected ready ${formatDateTime(preparation.expected_ready_at)}`,
    ready_at && `READY ${formatDateTime(ready_at)}`,
    changes > 0 && `${changes} change(s)`,
  );
}

/** Where the parcel is, and how that is known. */
export function custodyWords({ state, custodian }: FulfilmentParcel): string {
  const holder = custodian
    ? `${custodian.holder_type.toLowerCase()} (${lowerCode(custodian.evidence)})`
    : 'unknown';
  return `Parcel ${lowerCode(state)} · custodian ${holder}`;
}

export const pickupPinWords = ({
  pickup_pin: pin,
  pickup_confirmed_by_pin_at: confirmedAt,
}: FulfilmentParcel): string | null | undefined =>
  pin &&
  joined(
    `Pickup PIN: ${pin.state.toLowerCase()}`,
    confirmedAt && `pickup confirmed ${formatDateTime(confirmedAt)}`,
  );

/** How long the delivery partner may still take to the merchant. */
export function pickupTimerWords(parcel: FulfilmentParcel): string | null {
  const { pickup_clock: clock, pickup_deadline_at } = parcel;
  if (!clock || clock.closed_at) return null;
  const deferred = clock.deferred_until ? ' (deferred)' : '';
  return joined(
    `Pickup timer from ${formatDateTime(clock.base_at)}`,
    reminders(clock.reminded_5_at, clock.reminded_10_at),
    `automatic redispatch ${formatDateTime(pickup_deadline_at)}${deferred}`,
  );
}

export const deferralWords = (deferral: FulfilmentParcel['deferrals'][number]): string => {
  const { created_at, new_deadline_at, reason, next_action } = deferral;
  const until = formatDateTime(new_deadline_at);
  return `Deferred ${formatDateTime(created_at)} to ${until}: ${reason}. Next: ${next_action}`;
};

/** How the parcel went from one hand to another. */
export function handoverWords(handover: FulfilmentParcel['handovers'][number]): string {
  const { sender, receiver, decision, status, note } = handover;
  const way = `${sender.type} → ${receiver.type}: ${decision}`.toLowerCase();
  return joined(`Handover ${way} (${lowerCode(status)})`, note);
}
