import { formatDateTime } from '@vemora/ui';
import type {
  BulkDelayResult,
  MerchantDelay,
  MerchantDelayPickup,
} from '../../../api/risk/merchantDelays';
import { joined } from '../../../desk-kit/words';

const orDash = (value: string | null | undefined): string => value || '—';

function pickupLine(order: string, pickup: MerchantDelayPickup): string {
  const distance = pickup.rider_arrived_distance_m;
  const away = distance === undefined || distance === null ? '' : ` (${distance} m)`;
  return joined(
    order,
    `delivery partner ${orDash(pickup.rider_id)}`,
    `arrived ${formatDateTime(pickup.rider_arrived_at)}${away}`,
    `deadline ${formatDateTime(pickup.pickup_deadline_at)}`,
    `line ${orDash(pickup.line_state)}`,
  );
}

/** What the merchant has said about the delay. */
function estimateLine(pickup: MerchantDelayPickup): string {
  const user = pickup.merchant_delay_reported_by_user_id;
  const note = pickup.merchant_delay_note;
  return [
    `Merchant's estimate: ready by ${formatDateTime(pickup.merchant_delay_estimated_ready_at)}`,
    ` (reported ${formatDateTime(pickup.merchant_delay_reported_at)}`,
    user ? ` by merchant user ${user}` : '',
    ')',
    note ? ` — "${note}"` : '',
    '.',
  ].join('');
}

/** A status that is new to this version isn't taken for a decision. */
export const isDecided = ({ status, resolution, cleared_at }: MerchantDelay): boolean =>
  status !== 'OPEN' && Boolean(resolution || cleared_at);

function resolvedLine(delay: MerchantDelay): string {
  const refund = delay.resolution_detail?.refund_request_id;
  const how = `Resolved ${formatDateTime(delay.cleared_at)} by ${orDash(delay.cleared_by_operator_id)}: ${delay.clear_reason ?? ''}`;
  return joined(how.trim(), refund && `refund request ${refund} opened, waiting for approval`);
}

/** What is known of a delay, a line each. */
export function delayLines(delay: MerchantDelay): (string | false | null | undefined)[] {
  const order = `Order ${delay.order_id}`;
  const { group: pickup } = delay;
  const decided = isDecided(delay) && resolvedLine(delay);
  if (!pickup) return [order, decided];
  const { pickup_deadline_extended_at: extendedAt, merchant_ready_at: readyAt } = pickup;
  return [
    pickupLine(order, pickup),
    extendedAt &&
      `Deadline extended ${formatDateTime(extendedAt)} by ${orDash(pickup.pickup_deadline_extended_by_operator_id)}.`,
    readyAt && `Merchant marked ready at ${formatDateTime(readyAt)}.`,
    pickup.merchant_delay_estimated_ready_at && estimateLine(pickup),
    decided,
  ];
}

export function bulkWords({
  results,
}: BulkDelayResult): string | { warning: string } | { alert: string } {
  const failed = results.filter(({ ok }) => !ok);
  if (!failed.length) return `Resolved ${results.length} orders, each recorded separately.`;
  const list = failed.map(({ flag_id, error }) => `${flag_id} (${error ?? 'no reason given'})`);
  const resolved = results.length - failed.length;
  const words = `Resolved ${resolved} of ${results.length}. Not resolved: ${list.join('; ')}`;
  return resolved ? { warning: words } : { alert: words };
}
