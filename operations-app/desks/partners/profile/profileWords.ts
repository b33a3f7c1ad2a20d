import { formatDateTime } from '@vemora/ui';
import type {
  PartnerActivity,
  PartnerPerformance,
  PartnerProfile,
} from '../../../api/partners/partners';
import { partnerStateLabel } from '../../../desk-kit/trade/partners';
import { vehicleLabel } from '../../../desk-kit/trade/vehicles';
import { joined, orDash } from '../../../desk-kit/words';
import { countList } from '../partnerWords';

const DAYS = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'];

export const dayName = (day: number): string => DAYS[day] ?? `Day ${day}`;

/** Where the partner is, and with what. */
export function profileLines(profile: PartnerProfile): string[] {
  const { geography, location, capacity } = profile;
  const lines: string[] = [];
  if (geography) {
    lines.push(`Area: ${geography.ward?.name ?? '—'} · ${geography.city?.name ?? '—'}`);
  }
  if (location) {
    lines.push(
      `${location.city?.name ?? ''} · ${location.address ?? ''} · ${orDash(capacity?.current)} parcels held · capacity for planning ${capacity?.capacity ?? 'not recorded'}`,
    );
  }
  if (profile.kind === 'rider') {
    const { class: vehicleClass, type } = profile.vehicle ?? {};
    lines.push(`Vehicle: ${vehicleLabel(vehicleClass || type || 'Not recorded')}`);
  }
  return lines;
}

export function todayLine(profile: PartnerProfile): string | undefined {
  if (profile.kind !== 'node')
    return profile.today ? `Today: ${countList(profile.today)}` : undefined;
  const { today, node_type: nodeType } = profile;
  return today
    ? joined(
        `Received today: ${orDash(today.inbound)}`,
        `Left today: ${orDash(today.left)}`,
        nodeType === 'PUDO_STATION' &&
          `Past collection deadline: ${orDash(today.in_paid_storage_days)}`,
      )
    : undefined;
}

export function performanceLine(performance: PartnerPerformance, ofRider: boolean): string {
  const { deliveries_by_state: deliveries = {}, order_lines_by_state: lines = {} } = performance;
  if (!ofRider) return countList(lines);
  const labelled = Object.entries(deliveries).map(([state, count]) => [
    partnerStateLabel(state),
    count,
  ]);
  return labelled.length ? countList(Object.fromEntries(labelled)) : 'No deliveries recorded';
}

export const activityLine = ({ at, event, outcome, reason, ...by }: PartnerActivity): string =>
  joined(
    formatDateTime(at),
    event,
    by.actor_name || by.actor_type,
    outcome,
    reason && `"${reason}"`,
  );
