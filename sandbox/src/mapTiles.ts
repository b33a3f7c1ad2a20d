import type { Hono } from 'hono';
import { projectPoint } from '../../packages/ui/src/map/projection';
import type { Asking } from './area';

const TILE = 256;

type Position = [latitude: number, longitude: number];

/** Where each name stands and the first zoom that shows it. */
const PLACES: Record<string, { at: Position; from: number }> = {
  Kampala: { at: [0.3136, 32.5811], from: 3 },
  Entebbe: { at: [0.0612, 32.4637], from: 8 },
  Jinja: { at: [0.4479, 33.2026], from: 7 },
  Mbale: { at: [1.0784, 34.181], from: 6 },
  Gulu: { at: [2.7724, 32.2881], from: 6 },
  Lira: { at: [2.2472, 32.8998], from: 7 },
  Masaka: { at: [-0.3411, 31.7361], from: 8 },
  Mbarara: { at: [-0.6072, 30.6545], from: 6 },
  'Fort Portal': { at: [0.654, 30.2744], from: 7 },
  'Lake Victoria': { at: [-1, 33], from: 5 },
  Nakasero: { at: [0.3245, 32.5795], from: 12 },
  Kololo: { at: [0.3301, 32.5955], from: 12 },
  Ntinda: { at: [0.3544, 32.6137], from: 12 },
  Kisenyi: { at: [0.3092, 32.5703], from: 13 },
  Makerere: { at: [0.335, 32.5686], from: 13 },
  Mengo: { at: [0.3009, 32.5599], from: 14 },
  Rubaga: { at: [0.302, 32.5529], from: 12 },
  Kawempe: { at: [0.3792, 32.5574], from: 11 },
  Makindye: { at: [0.2797, 32.5868], from: 11 },
  Muyenga: { at: [0.2925, 32.6117], from: 13 },
  Bugolobi: { at: [0.3186, 32.6253], from: 13 },
  Nakawa: { at: [0.3316, 32.6148], from: 13 },
  Munyonyo: { at: [0.2436, 32.6187], from: 12 },
};

const HIGHWAYS = [
  ['Entebbe', 'Kampala', 'Jinja', 'Mbale', 'Lira', 'Gulu', 'Kampala'],
  ['Kampala', 'Masaka', 'Mbarara', 'Fort Portal', 'Kampala'],
];

// biome-ignore format: a shore reads best as a run of corners
const LAKE_SHORE: Position[] = [
  [-0.4, 31.9], [-0.1, 32.05], [0, 32.25], [0.13, 32.36], [0.13, 32.4], [0.05, 32.42], [0.03, 32.46],
  [0.06, 32.49], [0.14, 32.53], [0.22, 32.58], [0.24, 32.63], [0.29, 32.65], [0.22, 32.7],
  [0.15, 32.85], [0.2, 33.1], [0.41, 33.2], [0.38, 33.25], [0.15, 33.5], [0.25, 33.9], [0.05, 34.1],
  [-0.1, 34.7], [-0.3, 34.1], [-0.9, 34.2], [-1.4, 33.8], [-2.1, 33.5], [-2.5, 32.9], [-2.5, 32],
  [-1.9, 31.7], [-1, 31.75],
];

/** Streets form a grid that is turned a little. Each zoom in adds finer ones between them. */
const STREET_SLOPE = 0.25;
const FIRST_STREETS = 12;
const STREET_WIDTHS = [3, 6, 9, 12];

/** The streets of one grid that cross a tile, each with where it enters and leaves. */
function streets(zoom: number, column: number, row: number): string {
  return STREET_WIDTHS.flatMap((width, closer) => {
    const level = zoom + 1 - closer;
    if (level < FIRST_STREETS) return [];
    const gap = TILE * 2 ** (zoom - level);
    const lines = (along: number, across: number, slope: number) => {
      const start = (along + slope * across) * TILE;
      const reach = TILE * (1 + 2 * STREET_SLOPE);
      const first = Math.floor((start - TILE * STREET_SLOPE) / gap);
      return Array.from({ length: Math.ceil(reach / gap) + 1 }, (_, index) => {
        const entry = (first + index + 0.5) * gap - start;
        return [entry, entry - slope * TILE] as const;
      });
    };
    const path = [
      ...lines(column, row, STREET_SLOPE).map(([top, bottom]) => `M${top} 0L${bottom} ${TILE}`),
      ...lines(row, column, -STREET_SLOPE).map(([left, right]) => `M0 ${left}L${TILE} ${right}`),
    ].join('');
    return `<path d="${path}" stroke="#fff" stroke-width="${width}"/>`;
  }).join('');
}

/** One square of an invented map of Uganda, in the scheme of the usual tile services. */
export function drawTile(zoom: number, column: number, row: number): string {
  const locate = ([latitude, longitude]: Position) => {
    const { x, y } = projectPoint(latitude, longitude, zoom);
    return [x - column * TILE, y - row * TILE] as const;
  };
  const line = (positions: Position[]) => positions.map((at) => locate(at).join(' ')).join('L');
  const highways = HIGHWAYS.map(
    (names) => `M${line(names.flatMap((name) => (PLACES[name] ? [PLACES[name].at] : [])))}`,
  );
  const names = Object.entries(PLACES).flatMap(([name, { at, from }]) => {
    const [x, y] = locate(at);
    const near = Math.abs(x - TILE / 2) < TILE && Math.abs(y - TILE / 2) < TILE;
    return near && zoom >= from ? `<text x="${x}" y="${y}">${name}</text>` : [];
  });
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${TILE}" height="${TILE}" fill="none">
<rect width="100%" height="100%" fill="#eee9df"/>${streets(zoom, column, row)}
<path d="M${line(LAKE_SHORE)}Z" fill="#a9d3e6"/>
<path d="${highways.join('')}" stroke="#f2c063" stroke-width="${zoom / 2}" stroke-linejoin="round"/>
<g font-family="sans-serif" font-size="13" font-weight="600" text-anchor="middle" fill="#333c46"
 stroke="#fff" stroke-width="3" paint-order="stroke">${names.join('')}</g></svg>`;
}

/** Map tiles, so that maps show something without a network and without a token. */
export function mapTiles(app: Hono<Asking>) {
  app.get('/sandbox/tiles/:zoom{\\d+}/:column{\\d+}/:row{\\d+}', (c) => {
    const { zoom, column, row } = c.req.param();
    return c.body(drawTile(Number(zoom), Number(column), Number(row)), 200, {
      'Content-Type': 'image/svg+xml',
      'Cache-Control': 'max-age=3600',
    });
  });
}
