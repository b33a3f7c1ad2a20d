import type {
  CapacityHistoryEntry,
  CapacityLimit,
  VehicleFit,
} from '../../../api/pricing/vehicleCapacity';
import { vehicleLabel } from '../../../desk-kit/trade/vehicles';
import { isMissing, joined, orDash } from '../../../desk-kit/words';

const label = (code: string) => vehicleLabel(code, String);

const loadWords = (kg: CapacityLimit['maxWeightKg'], litres: CapacityLimit['maxVolumeL']) =>
  `${kg ?? '-'} kg · ${litres ?? '-'} L`;

function originWords({ isDefault, version }: CapacityLimit) {
  if (isDefault) return 'default';
  return isMissing(version) ? 'no city limit: registration decides' : `v${version}`;
}

export const limitWords = (limit: CapacityLimit): string =>
  `${label(limit.vehicleClass)}: ${loadWords(limit.maxWeightKg, limit.maxVolumeL)} (${originWords(limit)})`;

export const versionWords = (entry: CapacityHistoryEntry): string =>
  joined(
    `${label(entry.vehicleClass)} v${entry.version}: ${loadWords(entry.maxActualKg, entry.maxVolumeL)}${entry.active ? '' : ' (off)'}`,
    `by ${orDash(entry.setBy)}`,
    entry.reason,
  );

export const fitWords = ({ vehicleClass, fits, note }: VehicleFit): string =>
  `${label(vehicleClass)}: ${isMissing(fits) ? '-' : fits ? 'fits' : 'too big'}${note ? ` (${note})` : ''}`;
