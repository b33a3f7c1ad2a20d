import { get, path, putOrAsk, type StillSo } from '../request';
import type { SavedCitySetting } from './cityChanges';

type Decimal = string | number;

/** The most that a vehicle class may carry in a city now. */
export interface CapacityLimit {
  vehicleClass: string;
  active: boolean;
  maxWeightKg?: Decimal | null;
  maxVolumeL?: Decimal | null;
  /** The city has set nothing, and the platform's own limit holds. */
  isDefault: boolean;
  /** Null where the city has set nothing. */
  version?: number | null;
}

export interface CapacityHistoryEntry {
  vehicleClass: string;
  version: number;
  maxActualKg?: Decimal | null;
  maxVolumeL?: Decimal | null;
  active: boolean;
  setBy?: string | null;
  reason?: string | null;
}

export interface VehicleCapacity {
  current: CapacityLimit[];
  history: CapacityHistoryEntry[];
}

export const getVehicleCapacity = (cityId: string) =>
  get<VehicleCapacity>(path`/operations/vehicle-capacity?cityId=${cityId}`);

export interface VehicleFit {
  vehicleClass: string;
  /** Null without a verdict. */
  fits?: boolean | null;
  note?: string | null;
}

/** Weight and volume as they were typed. */
export interface Load {
  actualKg: string;
  volumeL: string;
}

/** Which vehicles can carry a whole load. */
export const previewVehicleFit = (cityId: string, { actualKg, volumeL }: Load) =>
  get<VehicleFit[]>(
    path`/operations/vehicle-capacity/preview?cityId=${cityId}&actualKg=${actualKg}&volumeL=${volumeL}`,
  );

/** All limits of one class, as texts: a blank one sets none. */
export interface NewVehicleCapacity {
  cityId: string;
  vehicleClass: string;
  maxActualKg: string;
  maxVolumeL: string;
  maxLongestSideCm: string;
  maxItemKg: string;
  active: boolean;
  reason: string;
}

export const saveVehicleCapacity = (capacity: NewVehicleCapacity, still: StillSo) =>
  putOrAsk<SavedCitySetting>('/operations/vehicle-capacity', capacity, still);
