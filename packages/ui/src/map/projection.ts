/*
 * Converts between degrees of latitude and longitude and positions on a flat Web Mercator world
 * that doubles in width with each zoom; within the latitude limit the two conversions undo each
 * other.
 */
import type { PlacePoint } from './placePoint';

export const TILE_SIZE = 256;

const LATITUDE_LIMIT = 85;
const RADIANS = Math.PI / 180;

/** A position on the flat world of one zoom, in points from its north-west corner. */
export interface WorldPosition {
  x: number;
  y: number;
}

export const worldSize = (zoom: number): number => TILE_SIZE * 2 ** zoom;

export function projectPoint(latitude: number, longitude: number, zoom: number): WorldPosition {
  const world = worldSize(zoom);
  // The formula below has no finite value at the poles, so a latitude of 90 is placed, and later
  // comes back, as 85.
  const angle = Math.min(LATITUDE_LIMIT, Math.max(-LATITUDE_LIMIT, latitude)) * RADIANS;
  return {
    x: ((longitude + 180) / 360) * world,
    y: ((1 - Math.log(Math.tan(angle) + 1 / Math.cos(angle)) / Math.PI) / 2) * world,
  };
}

export function unprojectPoint(x: number, y: number, zoom: number): PlacePoint {
  const world = worldSize(zoom);
  return {
    latitude: Math.atan(Math.sinh(Math.PI - (2 * Math.PI * y) / world)) / RADIANS,
    longitude: (x / world) * 360 - 180,
  };
}
