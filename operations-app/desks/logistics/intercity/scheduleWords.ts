import type { IntercitySchedule, ScheduleStatus } from '../../../api/logistics/intercityDepartures';
import { joined, lastEight, orDash } from '../../../desk-kit/words';

export const WEEKDAY_SHORT_NAMES = ['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat'];

/** "UTC+3", "UTC-1.5". */
export const utcOffset = (minutes: number): string =>
  `UTC${minutes < 0 ? '' : '+'}${orDash(minutes / 60)}`;

export const scheduleTitle = (schedule: IntercitySchedule): string =>
  `PUDO ${lastEight(schedule.origin_pudo_id)} → PUDO ${lastEight(schedule.destination_pudo_id)}`;

export const scheduleLine = (schedule: IntercitySchedule): string =>
  joined(
    schedule.operating_days.map((day) => WEEKDAY_SHORT_NAMES[day]).join(' '),
    `departs ${schedule.departure_time}, cutoff ${schedule.cutoff_time} (${utcOffset(schedule.utc_offset_minutes)})`,
    `${orDash(schedule.capacity_parcels)} parcels`,
    `transit ${orDash(schedule.transit_hours_min)}–${orDash(schedule.transit_hours_max)} h`,
    `ID ${schedule.schedule_id}`,
  );

export function scheduleTone(status: string) {
  if (status === 'ACTIVE') return 'healthy';
  return status === 'PAUSED' ? 'alert' : 'neutral';
}

interface StatusChange {
  label: string;
  variant: 'primary' | 'secondary' | 'danger';
  status: ScheduleStatus;
  /** Whether a schedule in this state can be turned so. */
  offered: (now: string) => boolean;
}

const STATUS_CHANGES: readonly StatusChange[] = [
  {
    label: 'Resume',
    variant: 'primary',
    status: 'ACTIVE',
    offered: (now) => now !== 'ACTIVE' && now !== 'CANCELLED',
  },
  {
    label: 'Pause',
    variant: 'secondary',
    status: 'PAUSED',
    offered: (now) => now === 'ACTIVE',
  },
  {
    label: 'Cancel',
    variant: 'danger',
    status: 'CANCELLED',
    offered: (now) => now !== 'CANCELLED',
  },
];

/** What a schedule can be turned to; cancelled, it stays so. */
export const statusChanges = (now: string) => STATUS_CHANGES.filter(({ offered }) => offered(now));
