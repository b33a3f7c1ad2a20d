import type { Band, BandScheduleRecord, NewBandVersion } from '../../../api/pricing/deliveryBands';
import { amountText } from '../../../desk-kit/form/kinds';

export const FALLBACK = 'FALLBACK_WEIGHT';

/** By what a fee is found, as the options of a choice. */
export const BAND_SCHEDULES = [
  { value: 'TRIP_ACTUAL_WEIGHT', label: 'Trip fee - actual weight (kg)' },
  { value: 'TRIP_VOLUMETRIC_WEIGHT', label: 'Trip fee - volumetric weight (kg)' },
  { value: 'TRIP_ITEM_VALUE', label: 'Trip fee - item value (UGX, intercity trips only)' },
  {
    value: 'HANDLING_INTERCITY_ACTUAL_WEIGHT',
    label: 'Handling fee, intercity PUDOs - actual weight (kg)',
  },
  {
    value: 'HANDLING_INTERCITY_VOLUMETRIC_WEIGHT',
    label: 'Handling fee, intercity PUDOs - volumetric weight (kg)',
  },
  {
    value: 'HANDLING_INTERCITY_ITEM_VALUE',
    label: 'Handling fee, intercity PUDOs - item value (UGX)',
  },
  {
    value: 'HANDLING_OTHER_ACTUAL_WEIGHT',
    label: 'Handling fee, other PUDOs - actual weight (kg)',
  },
  {
    value: 'HANDLING_OTHER_VOLUMETRIC_WEIGHT',
    label: 'Handling fee, other PUDOs - volumetric weight (kg)',
  },
  { value: 'HANDLING_OTHER_ITEM_VALUE', label: 'Handling fee, other PUDOs - item value (UGX)' },
  { value: FALLBACK, label: 'Fallback weight fee (measurements unknown)' },
] as const;

/** Only these may have a schedule of their own for a vehicle. */
export const isByVehicle = (schedule: string): boolean =>
  schedule === 'TRIP_ACTUAL_WEIGHT' || schedule === 'TRIP_VOLUMETRIC_WEIGHT';

/** A band as it is edited: a blank maximum is no limit. */
export interface BandRow {
  min: string;
  max: string;
  fee: string;
  active: 'yes' | 'no';
}

export const BAND_KINDS = { min: amountText, max: amountText, fee: amountText };

const row = (min: number, max?: number): BandRow => ({
  min: String(min),
  max: max === undefined ? '' : String(max),
  fee: '',
  active: 'yes',
});

/** What a new version begins with. */
export const firstBands = (schedule: string): BandRow[] =>
  schedule === FALLBACK
    ? [row(0)]
    : [...Array.from({ length: 10 }, (_, step) => row(step * 10, step * 10 + 10)), row(100)];

/** The rows with one more, from where the last one ends; an open one ends 10 above its start. */
export function withNextBand(rows: readonly BandRow[]): BandRow[] {
  const last = rows.at(-1) ?? row(0);
  const end = last.max.trim() || String(Number(last.min) + 10);
  return [...rows.slice(0, -1), { ...last, max: end }, { ...row(0), min: end }];
}

export const bandsToSend = (schedule: string, rows: readonly BandRow[]): NewBandVersion['bands'] =>
  schedule === FALLBACK
    ? [{ min: '0', max: null, fee: rows[0]?.fee.trim() ?? '' }]
    : rows.map(({ min, max, fee, active }) => ({
        min: min.trim(),
        max: max.trim() || null,
        fee: fee.trim(),
        active: active === 'yes',
      }));

/** The record of a schedule, of one vehicle or else of all. */
export const recordOf = (
  records: readonly BandScheduleRecord[],
  schedule: string,
  vehicleType: string,
): BandScheduleRecord | undefined =>
  records.find((one) => one.schedule === schedule && (one.vehicleType ?? '') === vehicleType);

export const bandsWords = (bands: readonly Band[]): string =>
  bands
    .map(
      ({ min, max, fee, active }) =>
        `${min}-${max ?? '…'}: ${fee}${active === false ? ' (off)' : ''}`,
    )
    .join(' · ');
