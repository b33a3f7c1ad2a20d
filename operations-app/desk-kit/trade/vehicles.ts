import { lowerCode } from '../words';

/** The vehicle classes, as the options of a choice. */
export const VEHICLE_CLASSES = [
  { value: 'MOTORCYCLE', label: 'Motorcycle' },
  { value: 'TRICYCLE', label: 'Tricycle' },
  { value: 'VAN', label: 'Van' },
  { value: 'TRUCK', label: 'Truck' },
  { value: 'BUS', label: 'Bus' },
] as const;
export type VehicleClass = (typeof VEHICLE_CLASSES)[number]['value'];

/** @param unknown Writes a class that isn't listed: `String` as it was sent, `() => 'Vehicle'` as a word. */
export const vehicleLabel = (code: string, unknown: (code: string) => string = lowerCode): string =>
  VEHICLE_CLASSES.find(({ value }) => value === code)?.label ?? unknown(code);
