import { get, putOrAsk, type StillSo, withQuery } from '../request';
import type { SavedCitySetting } from './cityChanges';

/** A fee for all that is above one value, up to and including another. All three are decimal texts. */
export interface Band {
  min: string;
  /** Null for no upper limit. */
  max?: string | null;
  fee: string;
  active?: boolean | null;
}

export interface BandVersion {
  version: number;
  /** Missing while the version is in force. */
  effectiveTo?: string | null;
  reason?: string | null;
  bands: Band[];
}

export interface BandScheduleRecord {
  schedule: string;
  /** Missing for the schedule of every vehicle. */
  vehicleType?: string | null;
  versions: BandVersion[];
}

/** @param history Past versions too. */
export const listDeliveryBands = (cityId: string, history: boolean) =>
  get<BandScheduleRecord[]>(withQuery('/operations/delivery-bands', { cityId, history }));

/** The same for the city that the worker is assigned to. */
export const listAssignedCityBands = (history: boolean) =>
  get<BandScheduleRecord[]>(withQuery('/operations/city-pricing/delivery-bands', { history }));

/** A whole schedule, in place of the one in force. */
export interface NewBandVersion {
  cityId: string;
  schedule: string;
  /** Left out for every vehicle. */
  vehicleType?: string;
  reason: string;
  /** The one fee of a schedule without bands says nothing of being active. */
  bands: (Omit<Band, 'active'> & { active?: boolean })[];
}

export const saveDeliveryBands = (version: NewBandVersion, still: StillSo) =>
  putOrAsk<SavedCitySetting>('/operations/delivery-bands', version, still);

export const saveAssignedCityBands = (version: NewBandVersion, still: StillSo) =>
  putOrAsk<SavedCitySetting>('/operations/city-pricing/delivery-bands', version, still);
