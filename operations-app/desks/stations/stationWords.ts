import type { InTransitParcel, StationRequirement } from '../../api/stations/stations';
import { isMissing, joined, orDash, serviceMinute } from '../../desk-kit/words';

export const parcelName = (parcel: { order_number?: string | null; order_id: string }): string =>
  parcel.order_number ?? parcel.order_id;

export const transitLine = ({
  minutes_in_transit: minutes,
  overdue_after_minutes: limit,
}: Pick<InTransitParcel, 'minutes_in_transit' | 'overdue_after_minutes'>): string =>
  joined(`Picked up ${minutes ?? '?'} min ago`, !isMissing(limit) && `alert after ${limit} min`);

const NOT_CONFIGURED = ' (default - no closing time set yet; delivery to PUDO continues)';

export const hoursTitle = ({ opens_at, closes_at, configured }: StationRequirement): string =>
  `Every PUDO: daily ${orDash(opens_at)} to ${orDash(closes_at)}${configured ? '' : NOT_CONFIGURED}`;

export const hoursChangeLine = ({
  effective_from,
  closes_at,
  reason,
}: StationRequirement['history'][number]): string =>
  joined(serviceMinute(effective_from), `closes ${closes_at ?? 'not set'}`, reason);
