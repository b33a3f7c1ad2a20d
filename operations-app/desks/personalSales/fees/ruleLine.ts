import type { C2cHandlingFeeRule } from '../../../api/personalSales/personalSalesSetup';
import { joined } from '../../../desk-kit/words';
import { dayOf, ugx } from '../salesWords';

/** A handling fee rule in one line: what it costs whom, where and when. */
export function ruleLine(rule: C2cHandlingFeeRule): string {
  const basis =
    rule.basis === 'PER_PARCEL'
      ? 'per parcel'
      : `per event (${rule.event_kinds?.join(', ') ?? ''})`;
  const place = rule.station_id
    ? `PUDO ${rule.station_id}`
    : rule.city_id
      ? `city ${rule.city_id}`
      : 'all cities';
  const end = rule.effective_to ? ` to ${dayOf(rule.effective_to)}` : '';
  return joined(
    `${ugx(rule.amount)} ${basis}`,
    `paid by ${rule.payer}`,
    place,
    `${dayOf(rule.effective_from)}${end}`,
    rule.waiver_eligible && 'waivable',
  );
}
