import type { PlacePoint } from './placePoint';
import { projectPoint, unprojectPoint, type WorldPosition, worldSize } from './projection';

/** What a map looks at. */
export interface MapView {
  zoom: number;
  center: PlacePoint;
}

/** The part of the world, in the points of its zoom, that a view shows. */
export interface ViewRectangle {
  zoom: number;
  left: number;
  top: number;
  width: number;
  height: number;
}

export const MIN_ZOOM = 3;
export const MAX_ZOOM = 19;
/** From here on the parts of a city can be told apart. */
const CITY_ZOOM = 12;
/** From here on a single house can be told apart. */
export const STREET_ZOOM = 15;
export const PLACE_ZOOM = 16;

const FIT_ZOOM = 17;
const FIT_MARGIN = 64;
const TAP_ZOOM_STEP = 3;

const projected = ({ latitude, longitude }: PlacePoint, zoom: number) =>
  projectPoint(latitude, longitude, zoom);

/** The closest view that shows all the points. */
export function fitMapView(
  points: readonly PlacePoint[],
  width: number,
  height: number,
): MapView | null {
  if (points.length === 0) return null;
  for (let zoom = FIT_ZOOM; ; zoom -= 1) {
    const positions = points.map((point) => projected(point, zoom));
    const across = positions.map(({ x }) => x);
    const down = positions.map(({ y }) => y);
    const [west, east] = [lowest(across), highest(across)];
    const [north, south] = [lowest(down), highest(down)];
    const fits = east - west <= width - FIT_MARGIN && south - north <= height - FIT_MARGIN;
    if (fits || zoom === MIN_ZOOM) {
      return { zoom, center: unprojectPoint((west + east) / 2, (north + south) / 2, zoom) };
    }
  }
}

// A long path has more points than a function takes arguments.
const lowest = (values: number[]) => values.reduce((a, b) => Math.min(a, b));
const highest = (values: number[]) => values.reduce((a, b) => Math.max(a, b));

export function viewRectangle(view: MapView, width: number, height: number): ViewRectangle {
  const { x, y } = projected(view.center, view.zoom);
  return { zoom: view.zoom, left: x - width / 2, top: y - height / 2, width, height };
}

/** Where a point of the earth lies in the view, from its top-left corner. */
export function positionInView(point: PlacePoint, rectangle: ViewRectangle): WorldPosition {
  const { x, y } = projected(point, rectangle.zoom);
  return { x: x - rectangle.left, y: y - rectangle.top };
}

export function isInView(point: PlacePoint, rectangle: ViewRectangle): boolean {
  const { x, y } = positionInView(point, rectangle);
  return x >= 0 && x <= rectangle.width && y >= 0 && y <= rectangle.height;
}

/** Brings a position that lies past the edge of the world round to its other side. */
const wrapAround = (x: number, world: number) => ((x % world) + world) % world;

/** The point of the earth at a position in the view. */
export function pointAt(x: number, y: number, { zoom, left, top }: ViewRectangle): PlacePoint {
  return unprojectPoint(wrapAround(left + x, worldSize(zoom)), top + y, zoom);
}

export function movedView({ zoom, center }: MapView, east: number, south: number): MapView {
  const world = worldSize(zoom);
  const { x, y } = projected(center, zoom);
  const row = Math.min(world - 1, Math.max(1, y + south));
  return { zoom, center: unprojectPoint(wrapAround(x + east, world), row, zoom) };
}

/** The edges of a part of the earth, in decimal degrees. */
export interface PlaceBounds {
  north: number;
  south: number;
  east: number;
  west: number;
}

export function boundsOf(rectangle: ViewRectangle): PlaceBounds {
  const { latitude: north, longitude: west } = pointAt(0, 0, rectangle);
  const { latitude: south, longitude: east } = pointAt(
    rectangle.width,
    rectangle.height,
    rectangle,
  );
  return { north, south, east, west };
}

/** The view after a tap on an area that is still too far away to mark a place in it. */
export const closerView = (zoom: number, center: PlacePoint): MapView => ({
  zoom: Math.min(STREET_ZOOM, zoom + TAP_ZOOM_STEP),
  center,
});

/** The view of one place, never further away than its street. */
export const placeView = (zoom: number, center: PlacePoint): MapView => ({
  zoom: Math.max(zoom, PLACE_ZOOM),
  center,
});

/** The view that has a point in sight, from no further away than its city; it moves only if it must. */
export function viewWith(point: PlacePoint, view: MapView, width: number, height: number): MapView {
  const inSight = isInView(point, viewRectangle(view, width, height));
  if (inSight && view.zoom >= CITY_ZOOM) return view;
  return { zoom: Math.max(view.zoom, CITY_ZOOM), center: point };
}
