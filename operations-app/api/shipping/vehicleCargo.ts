import { path, put } from '../request';

/** What one vehicle can carry, as somebody has measured it. Limits are decimal texts. */
export interface VehicleCargo {
  cargoLengthCm: string | null;
  cargoWidthCm: string | null;
  cargoHeightCm: string | null;
  /** Of the longest side of an item. */
  maxDimensionCm?: string;
  maxItemKg?: string;
  /** Missing where nobody has looked. */
  enclosed?: boolean;
  /** Its equipment, such as "COLD_BOX". */
  capabilities: string[];
  verified: true;
}

export const saveVehicleCargo = (vehicleId: string, cargo: VehicleCargo) =>
  put(path`/operations/vehicles/${vehicleId}/cargo`, cargo, 'one value');
