import type { PlacePoint } from './placePoint';

export interface MapMarker {
  /** Unique within its map. */
  key: string;
  point: PlacePoint;
  /** What a screen reader says. */
  title?: string;
  /** The fill. */
  color?: string;
  /** A short text in the marker's middle. */
  label?: string;
  /** What it stands for may be elsewhere by now. */
  faded?: boolean;
  /** It is the chosen one. */
  highlighted?: boolean;
}
