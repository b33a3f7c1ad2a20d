import type { DispatchRider, RiderStatus } from '../../../api/dispatch/dispatch';
import { codeLabels, joined, sentenceCode, since } from '../../../desk-kit/words';
import { gpsWords } from '../gpsWords';

/** In the order in which delivery partners are listed. */
export const RIDER_STATUS_LABELS: Readonly<Record<RiderStatus, string>> = {
  AVAILABLE: 'Available',
  HEADING_TO_PICKUP: 'Heading to pickup',
  DELIVERING: 'Delivering',
  OFF_SHIFT: 'Off shift',
};

export const riderStatusLabel = codeLabels(RIDER_STATUS_LABELS, sentenceCode);

export const riderName = ({ name, rider_id }: { name?: string | null; rider_id: string }): string =>
  name || rider_id;

/** Unknown statuses come last; within a status the service's own order stays. */
export function ridersByStatus(riders: readonly DispatchRider[]): DispatchRider[] {
  const statuses = Object.keys(RIDER_STATUS_LABELS);
  const place = ({ status }: DispatchRider) =>
    statuses.includes(status) ? statuses.indexOf(status) : statuses.length;
  return [...riders].sort((one, other) => place(one) - place(other));
}

export function ridersTitle(riders: readonly DispatchRider[]): string {
  const available = riders.filter(({ status }) => status === 'AVAILABLE').length;
  return `Delivery Partners (${available} available of ${riders.length})`;
}

/** @param readAt When the delivery partners were read; ages count from then. */
export function riderLine(rider: DispatchRider, readAt: number): string {
  const { city, location_state, location_updated_at, current_jobs, status } = rider;
  const age = location_updated_at ? ` (${since(location_updated_at, readAt)} ago)` : '';
  const jobs = current_jobs.length;
  return joined(
    `${city ?? ''} · ${gpsWords(location_state)}${age}`,
    jobs > 0 && `${jobs} job(s)`,
    status !== 'OFF_SHIFT' && !rider.can_take_more && 'cannot take more until delivered',
  );
}
