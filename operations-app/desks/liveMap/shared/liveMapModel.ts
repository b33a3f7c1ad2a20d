import type { MapPosition } from '../../../api/liveMap/liveMap';

/** What a marker or a line stands for, and what is selected by a tap on it. */
export type MapEntity =
  /** The id of a delivery group. */
  | { kind: 'DELIVERY'; id: string; orderId: string }
  /** RIDER: a delivery partner's agent id. PUDO_TRANSFER: a transfer point. PUDO: a PUDO station. */
  | { kind: 'RIDER' | 'PUDO_TRANSFER' | 'PUDO'; id: string };

export interface LiveMapMarker {
  key: string;
  position: MapPosition;
  /** One letter. */
  label: string;
  title: string;
  faded?: boolean;
  highlighted?: boolean;
  entity: MapEntity;
}

/** All that a map of the running work draws. */
export interface LiveMapModel {
  markers: LiveMapMarker[];
  /** Each path in the direction of travel. */
  lines: { key: string; path: MapPosition[]; entity: MapEntity }[];
  /** The bounds as the service gives them. */
  areas: { key: string; bounds: unknown }[];
}
