import { listedRows } from '../listedRows';
import { getNow, path, put, type StillSo, withQuery } from '../request';

/** An order that its wholesaler should have delivered by now. */
export interface OverdueDelivery {
  purchase_order_id: string;
  po_number: string;
  wholesaler: { business_name: string };
  buyer: { business_name: string };
  ready_for_collection_at?: string | null;
  hours_since_ready?: number | null;
  flagged_at: string;
  warehouse?: { name?: string | null; address?: string | null } | null;
  fulfillment_group_id?: string | null;
}

export interface WholesaleVehicle {
  vehicle_id: string;
  registration?: string | null;
  type: string;
  make_model?: string | null;
  rider?: { name: string } | null;
  company?: string | null;
  max_weight_kg?: number | null;
  max_volume_l?: number | null;
  b2b_authorized: boolean;
  version: number;
}

export type DispatchSetting =
  | 'offerWaveSize'
  | 'offerWaveMinutes'
  | 'maxOfferWaves'
  | 'maxRiderUnaccepts'
  | 'stackingRadiusM'
  | 'stackingStageMinutes'
  | 'favoriteRadiusM'
  | 'favoriteStageMinutes'
  | 'maxFavoriteAttempts';

/** How deliveries are offered, those of shops and of wholesalers alike. */
export interface DispatchSettings {
  settings: Record<DispatchSetting, number>;
  defaults: Record<DispatchSetting, number>;
  /** The lowest and the highest value of each. */
  bounds: Record<DispatchSetting, [number, number]>;
  history: {
    effectiveFrom: string;
    offerWaveSize: number;
    offerWaveMinutes: number;
    maxOfferWaves: number;
    reason: string;
  }[];
}

export interface ConfigurationItem {
  key: string;
  scope: string;
  source: 'EXPLICIT' | 'DEFAULT' | 'MISSING';
  kind: string;
  /** The value in force. */
  effective?: string | number | boolean | null;
  consequence: string;
  action: string;
}

export const listOverdueDeliveries = async () =>
  listedRows<OverdueDelivery>(await getNow('/operations/wholesale/overdue-deliveries'));

/** @param authorized "true" or "false"; nothing for all vehicles. */
export const listWholesaleVehicles = async (authorized: string) =>
  listedRows<WholesaleVehicle>(await getNow(withQuery('/operations/vehicles/b2b', { authorized })));

export const authorizeWholesaleVehicle = (
  id: string,
  body: { authorized: boolean; reason: string; expected_version: number },
) => put(path`/operations/vehicles/${id}/b2b`, body, 'versioned');

export const getDispatchSettings = () => getNow<DispatchSettings>('/operations/dispatch/settings');

/** @param changes As typed; an empty text keeps the value in force. */
export const saveDispatchSettings = (
  changes: Partial<Record<DispatchSetting, string>>,
  reason: string,
  still: StillSo,
) => put('/operations/dispatch/settings', { ...changes, reason }, still);

export async function getConfigurationHealth() {
  const answer = await getNow<{ policy?: string }>('/operations/configuration-health');
  return { policy: answer?.policy, items: listedRows<ConfigurationItem>(answer) };
}
