import type { LocationState } from '../orders/orderWorkspace';
import { get, withQuery } from '../request';

/** A point in decimal degrees. */
export interface MapPosition {
  lat: number;
  lng: number;
}

/** The edges of the visible part of the map. */
export interface MapBounds {
  north: number;
  south: number;
  east: number;
  west: number;
}

/** A delivery partner on the map. */
export interface MapAgent {
  agent_id: string;
  name?: string | null;
  /** Where they last were. */
  position?: MapPosition | null;
  location_state?: LocationState | null;
  /** Says as much as older versions of the service know: the position is not live. */
  stale: boolean;
  location_updated_at?: string | null;
  active_deliveries: number;
  /** They say that they can take work. */
  available: boolean;
  /** Missing where it isn't known. */
  on_shift?: boolean | null;
  /** Of their account. */
  status: string;
}

/** A delivery in progress: what one delivery partner carries of an order. */
export interface MapDelivery {
  fulfillment_group_id: string;
  order_id: string;
  state: string;
  state_entered_at: string;
  merchant_id: string;
  merchant_name?: string | null;
  /** Where the merchant is. */
  pickup?: MapPosition | null;
  /** Roughly where the customer is. */
  dropoff?: MapPosition | null;
  rider_position?: MapPosition | null;
  rider_id?: string | null;
  rider_agent_id?: string | null;
  rider_name?: string | null;
}

/** A PUDO on the map. */
export interface MapPudo {
  id: string;
  name: string;
  position: MapPosition;
  status: string;
}

/** A ward that the service covers. */
export interface ServiceArea {
  ward_id: string;
  name: string;
  city?: string | null;
  /** The edges around its merchants; nothing where none has a known place. */
  bounds?: unknown;
}

export interface LiveMapAnswer {
  /** Ages count from here. */
  generated_at: string;
  agents: MapAgent[];
  deliveries: MapDelivery[];
  /** Where parcels only change vehicles. */
  pudos: MapPudo[];
  /** Where customers collect. */
  pudo_stations: MapPudo[];
  service_areas: ServiceArea[];
}

/** @param bounds Left out for the whole map. */
export const getLiveMap = (bounds?: MapBounds | null) => {
  const { north, south, east, west } = bounds ?? {};
  return get<LiveMapAnswer>(
    withQuery('/operations/network/live-map', { north, south, east, west }),
  );
};
