import { get, path, post, putOrAsk, type StillSo } from '../request';
import type { SavedCitySetting } from './cityChanges';

/** One version of a service, such as assisted loading, that trips with certain goods are charged for. */
export interface HandlingService {
  service_id: string;
  code: string;
  label: string;
  version: number;
  /** Missing while the version is in force. */
  effective_to?: string | null;
  enabled: boolean;
  /** For each trip, as a decimal text; null where no price is set. */
  fee?: string | null;
  /** A trip needs the service when one of its items has one of these. */
  trigger_flags: string[];
  /** Null for every vehicle. */
  vehicle_type?: string | null;
  reason?: string | null;
}

/** Every version, past ones too. */
export const listHandlingServices = (cityId: string) =>
  get<{ services: HandlingService[] }>(
    path`/operations/handling-services?cityId=${cityId}&history=true`,
  );

/** One with the code of an existing service changes that service. */
export interface NewHandlingService {
  cityId: string;
  code: string;
  label: string;
  triggerFlags: string[];
  /** Null for every vehicle. */
  vehicleType: string | null;
  enabled: boolean;
  /** Blank while there is no price. */
  fee: string;
  reason: string;
}

export const saveHandlingService = (service: NewHandlingService, still: StillSo) =>
  putOrAsk<SavedCitySetting>('/operations/handling-services', service, still);

export const endHandlingService = (serviceId: string, reason: string, _still: StillSo) =>
  post<SavedCitySetting>(path`/operations/handling-services/${serviceId}/end`, { reason });
