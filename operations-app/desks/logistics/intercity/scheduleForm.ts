import type { NewIntercitySchedule } from '../../../api/logistics/intercityDepartures';
import type { Fields } from '../../../desk-kit/form/fields';
import {
  amount,
  clockTime,
  decimal,
  type Kind,
  limited,
  whole,
} from '../../../desk-kit/form/kinds';
import { commaList } from '../../../desk-kit/typedValues';

const weekdays: Kind<number[]> = {
  read: (text) => {
    const days = commaList(text);
    return days.every((day) => /^[0-6]$/.test(day)) ? days.map(Number) : undefined;
  },
  says: 'Enter days from 0 to 6 with commas between them.',
};

const minutesFromUtc: Kind<number> = {
  ...limited(decimal, Number.isInteger, 'Enter whole minutes, with a minus west of Greenwich.'),
  keyboard: 'numbers-and-punctuation',
};

const hours: Kind<number> = { ...amount, keyboard: 'number-pad' };

export const NEW_SCHEDULE = {
  originCityId: '',
  originPudoId: '',
  destinationCityId: '',
  destinationPudoId: '',
  days: '1,2,3,4,5',
  departureTime: '',
  cutoffTime: '',
  utcOffsetMinutes: '180',
  capacityParcels: '',
  transitHoursMin: '',
  transitHoursMax: '',
};

export type ScheduleForm = typeof NEW_SCHEDULE;

export const SCHEDULE_KINDS = {
  days: weekdays,
  departureTime: clockTime,
  cutoffTime: clockTime,
  utcOffsetMinutes: minutesFromUtc,
  capacityParcels: whole,
  transitHoursMin: hours,
  transitHoursMax: hours,
};

/** In the order in which they are asked for. */
export const SCHEDULE_FIELDS: readonly [name: keyof ScheduleForm, label: string][] = [
  ['originCityId', 'Origin city ID'],
  ['originPudoId', 'Origin PUDO ID'],
  ['destinationCityId', 'Destination city ID'],
  ['destinationPudoId', 'Destination PUDO ID'],
  ['days', 'Operating days (0=Sun … 6=Sat, comma separated)'],
  ['departureTime', 'Departure time (HH:MM, origin local)'],
  ['cutoffTime', 'Cutoff time (HH:MM, same day, not after departure)'],
  ['utcOffsetMinutes', 'Origin UTC offset in minutes (Uganda = 180)'],
  ['capacityParcels', 'Capacity (parcels per departure)'],
  ['transitHoursMin', 'Transit hours, minimum'],
  ['transitHoursMax', 'Transit hours, maximum'],
];

/** The service says what is missing or doesn't fit together. */
export const newSchedule = ({
  toSend,
}: Fields<ScheduleForm, typeof SCHEDULE_KINDS>): NewIntercitySchedule => ({
  originCityId: toSend('originCityId', ''),
  destinationCityId: toSend('destinationCityId', ''),
  originPudoId: toSend('originPudoId', ''),
  destinationPudoId: toSend('destinationPudoId', ''),
  operatingDays: toSend('days', []),
  departureTime: toSend('departureTime', ''),
  cutoffTime: toSend('cutoffTime', ''),
  utcOffsetMinutes: toSend('utcOffsetMinutes'),
  capacityParcels: toSend('capacityParcels', 0),
  transitHoursMin: toSend('transitHoursMin', 0),
  transitHoursMax: toSend('transitHoursMax', 0),
});
