import type { MapMarker } from './mapMarker';
import { positionInView, type ViewRectangle } from './mapView';
import type { PlacePoint } from './placePoint';
import type { WorldPosition } from './projection';

/** How near a finger must come to a marker's middle, and to a line. */
const MARKER_REACH = 20;
const LINE_REACH = 8;
/** Markers that are nearer to each other lie on one place, however close one looks. */
const SAME_PLACE = 2;

/** Something on a map that goes from place to place. */
export interface MapLine {
  /** Unique among the lines and markers of its map. */
  key: string;
  path: readonly PlacePoint[];
}

const distance = (one: WorldPosition, other: WorldPosition) =>
  Math.hypot(one.x - other.x, one.y - other.y);

/** From a position to the nearest one between two others. */
function distanceFromPiece(at: WorldPosition, start: WorldPosition, end: WorldPosition): number {
  const [across, down] = [end.x - start.x, end.y - start.y];
  const length = across ** 2 + down ** 2;
  const along = length ? ((at.x - start.x) * across + (at.y - start.y) * down) / length : 0;
  const share = Math.min(1, Math.max(0, along));
  return distance(at, { x: start.x + share * across, y: start.y + share * down });
}

/**
 * The markers at a position of the view. `here` are those of the nearest place; `others` tells that markers
 * of further places are as easily meant.
 */
export function markersAt(
  at: WorldPosition,
  markers: readonly MapMarker[],
  rectangle: ViewRectangle,
): { here: MapMarker[]; others: boolean } {
  const near = markers
    .map((marker) => ({ marker, position: positionInView(marker.point, rectangle) }))
    .filter(({ position }) => distance(at, position) <= MARKER_REACH);
  const nearest = near.reduce<WorldPosition | undefined>(
    (best, { position }) =>
      best && distance(at, best) <= distance(at, position) ? best : position,
    undefined,
  );
  const here = near.filter(({ position }) => nearest && distance(nearest, position) <= SAME_PLACE);
  return { here: here.map(({ marker }) => marker), others: here.length < near.length };
}

/** Of markers on one place, the one after the chosen one: each tap takes the next. */
export function nextOf(markers: readonly MapMarker[]): MapMarker | undefined {
  const chosen = markers.findLastIndex(({ highlighted }) => highlighted);
  return markers[(chosen + 1) % markers.length];
}

export const lineAt = (
  at: WorldPosition,
  lines: readonly MapLine[],
  rectangle: ViewRectangle,
): MapLine | undefined =>
  lines.find(({ path }) => {
    const corners = path.map((point) => positionInView(point, rectangle));
    return corners
      .slice(1)
      .some((end, index) => distanceFromPiece(at, corners[index] ?? end, end) <= LINE_REACH);
  });
