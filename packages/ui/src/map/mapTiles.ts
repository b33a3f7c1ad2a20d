import { currentMapboxToken } from './mapToken';
import type { ViewRectangle } from './mapView';
import { TILE_SIZE } from './projection';

export const MAPBOX_STYLE = 'mapbox/streets-v12';

const TILE_SERVICE = 'https://api.mapbox.com';

/**
 * Another source of tiles that a build may name: an address with {z}, {x} and {y}, which needs no
 * token. The bundler puts the value in place of the whole expression, so it must stand here in full.
 */
const ownTiles = (): string => process.env.EXPO_PUBLIC_MAP_TILES ?? '';

/** Whether tiles can be had with this token. */
export const tilesAvailable = (token: string): boolean => token !== '' || ownTiles() !== '';

/** Whether maps can be drawn at all. */
export const mapsAvailable = (): boolean => tilesAvailable(currentMapboxToken());

const wrapped = (column: number, zoom: number) => {
  const columns = 2 ** zoom;
  return ((column % columns) + columns) % columns;
};

/** `standard` asks for a picture of the plain resolution instead of the high-density one. */
export function mapboxTileUrl(
  token: string,
  z: number,
  x: number,
  y: number,
  standard = false,
): string {
  const column = wrapped(x, z);
  const own = ownTiles();
  if (own) {
    return own.replace('{z}', `${z}`).replace('{x}', `${column}`).replace('{y}', `${y}`);
  }
  const density = standard ? '' : '@2x';
  const path = `/styles/v1/${MAPBOX_STYLE}/tiles/256/${z}/${column}/${y}${density}`;
  return `${TILE_SERVICE}${path}?access_token=${encodeURIComponent(token)}`;
}

/** One square of the map. Columns go on past the edge of the world, so that each square is its own. */
export interface Tile {
  column: number;
  row: number;
}

const span = (start: number, length: number): number[] => {
  const first = Math.floor(start / TILE_SIZE);
  const last = Math.floor((start + length) / TILE_SIZE);
  return Array.from({ length: last - first + 1 }, (_, index) => first + index);
};

export function visibleTiles({ zoom, left, top, width, height }: ViewRectangle): Tile[] {
  const rows = span(top, height).filter((row) => row >= 0 && row < 2 ** zoom);
  return rows.flatMap((row) => span(left, width).map((column) => ({ column, row })));
}
