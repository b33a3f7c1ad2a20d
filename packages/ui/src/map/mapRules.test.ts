/*
 * Checks the rules beneath the maps without rendering anything: projection, views, tiles and their
 * addresses, tokens, paths and valid points. Most cases are plain calls with worked numbers. The
 * token and the tile source are shared state, so the tests that depend on them set or clear them
 * themselves.
 */
import { mapboxTileUrl, tilesAvailable, visibleTiles } from './mapTiles';
import { currentMapboxToken, setMapboxPublicToken } from './mapToken';
import { closerView, fitMapView, movedView, pointAt, viewRectangle } from './mapView';
import { pathBars, thinned } from './pathBars';
import { validPlacePoint } from './placePoint';
import { projectPoint, unprojectPoint } from './projection';

const KAMPALA = { latitude: 0.3136, longitude: 32.5811 };

test('a projected point comes back where it was; the poles are drawn at 85 degrees', () => {
  const { x, y } = projectPoint(KAMPALA.latitude, KAMPALA.longitude, 16);
  expect(unprojectPoint(x, y, 16).latitude).toBeCloseTo(KAMPALA.latitude, 9);
  expect(unprojectPoint(x, y, 16).longitude).toBeCloseTo(KAMPALA.longitude, 9);
  // At zoom 1 the world is 512 points wide, so its middle lies at 256.
  expect(projectPoint(0, 0, 1)).toEqual({ x: 256, y: 256 });
  expect(projectPoint(90, 0, 5)).toEqual(projectPoint(85, 0, 5));
});

describe('fitting points into a view', () => {
  test('one point is shown as close as it goes, none at all gives no view', () => {
    const view = fitMapView([KAMPALA], 320, 240);
    // A single point has no extent and fits at 17, the first zoom tried.
    expect(view?.zoom).toBe(17);
    expect(view?.center.latitude).toBeCloseTo(KAMPALA.latitude, 9);
    expect(fitMapView([], 320, 240)).toBeNull();
  });

  test('the points stay clear of the edges, and the next closer zoom would cut them off', () => {
    // These lie 0.2624 degrees apart in latitude but only 0.1174 in longitude, so the height is
    // what limits the zoom.
    const ends = [KAMPALA, { latitude: 0.0512, longitude: 32.4637 }];
    const zoom = fitMapView(ends, 400, 300)?.zoom ?? 0;
    const height = (at: number) => {
      const [first, last] = ends.map(({ latitude, longitude }) =>
        projectPoint(latitude, longitude, at),
      );
      return Math.abs((first?.y ?? 0) - (last?.y ?? 0));
    };
    // The view's height of 300 less the margin of 64.
    expect(height(zoom)).toBeLessThanOrEqual(236);
    expect(height(zoom + 1)).toBeGreaterThan(236);
  });

  test('what fits nowhere is shown from furthest away', () => {
    // At zoom 3 these lie about 1934 points apart where 256 are free, yet the search ends there
    // with a view.
    const ends = [-170, 170].map((longitude) => ({ latitude: 0, longitude }));
    expect(fitMapView(ends, 320, 240)?.zoom).toBe(3);
  });
});

test('moving past the edge of the world comes round it, and stops at its top', () => {
  const farEast = { zoom: 5, center: { latitude: 0, longitude: 179 } };
  // At zoom 5 the world is 8192 points wide, so 100 points are about 4.4 degrees: 179 becomes
  // 183.4, which is -176.6.
  expect(movedView(farEast, 100, 0).center.longitude).toBeLessThan(-170);
  const { latitude } = movedView(farEast, 0, -1e6).center;
  // Drawing never goes beyond 85 degrees, so the centre itself is what can be looked at.
  expect(latitude).toBeCloseTo(unprojectPoint(0, 1, 5).latitude, 9);
  const beyond = pointAt(300, 100, viewRectangle(farEast, 320, 240));
  expect(beyond.longitude).toBeLessThan(-170);
});

test('taps come closer in steps, no closer than a street', () => {
  // Each tap adds 3, but 13 + 3 is held at 15.
  const zooms = [7, 10, 13].map((zoom) => closerView(zoom, KAMPALA).zoom);
  expect(zooms).toEqual([10, 13, 15]);
});

test('only the tiles in view are asked for, none above or below the world', () => {
  // The centre is at the left edge and close to the top, so the view reaches over both: row -1 is
  // left out, column -1 is kept.
  const view = { zoom: 3, center: { latitude: 85, longitude: -180 } };
  const tiles = visibleTiles(viewRectangle(view, 320, 240));
  // The column left of the world's edge keeps its own number.
  expect(tiles).toEqual([
    { column: -1, row: 0 },
    { column: 0, row: 0 },
  ]);
});

describe('the address of a tile', () => {
  // The variable is read at each call, so a value left behind would change the addresses in later
  // tests.
  afterEach(() => {
    delete process.env.EXPO_PUBLIC_MAP_TILES;
  });

  test('names style, place and density, with the column brought back into the world', () => {
    // Zoom 3 has 8 columns, so -1 comes round to 7, and the blank in the token is escaped.
    expect(mapboxTileUrl('pk.a b', 3, -1, 2)).toBe(
      'https://api.mapbox.com/styles/v1/mapbox/streets-v12/tiles/256/3/7/2@2x?access_token=pk.a%20b',
    );
    expect(mapboxTileUrl('pk.a', 3, 9, 2, true)).toMatch(/\/3\/1\/2\?access_token=pk\.a$/);
  });

  test('a build may take its tiles from elsewhere, and needs no token then', () => {
    expect(tilesAvailable('')).toBe(false);
    process.env.EXPO_PUBLIC_MAP_TILES = 'http://localhost/tiles/{z}/{x}/{y}';
    expect(tilesAvailable('')).toBe(true);
    expect(mapboxTileUrl('', 3, -1, 2)).toBe('http://localhost/tiles/3/7/2');
  });
});

test.each([
  ['  pk.abc ', 'pk.abc'],
  ['sk.secret', ''],
  [undefined, ''],
])('of the token %j, maps use %j', (given, kept) => {
  // A valid token is set first, to show that a refused one clears it and doesn't leave it in use.
  setMapboxPublicToken('pk.before');
  setMapboxPublicToken(given);
  expect(currentMapboxToken()).toBe(kept);
});

// Of 320 points, every second one from 0 to 318 makes 160, and the end, 319, makes 161. Of 1000,
// every seventh from 0 to 994 makes 143, and 999 makes 144.
test.each([
  [320, 161, 318],
  [1000, 144, 994],
  [160, 160, 158],
])('a path of %i points is drawn through %i of them, both ends among them', (count, kept, last) => {
  // Each entry is its own index, so the result tells which points were kept.
  const path = Array.from({ length: count }, (_, index) => index);
  const points = thinned(path);
  expect(points).toHaveLength(kept);
  expect(points.slice(-2)).toEqual([last, count - 1]);
});

test('a bar lies between its two points, turned to run from one to the other', () => {
  const [bar] = pathBars([
    { x: 10, y: 10 },
    { x: 10, y: 30 },
  ]);
  // The second point lies straight below the first, as y grows downwards, hence the quarter turn.
  expect(bar).toEqual({ middle: { x: 10, y: 20 }, length: 20, angle: Math.PI / 2 });
  expect(pathBars([{ x: 1, y: 1 }])).toEqual([]);
});

// The limits themselves are valid; text is refused even if it reads as a number.
test.each([
  [{ latitude: -90, longitude: 180 }, true],
  [{ latitude: 91, longitude: 0 }, false],
  [{ latitude: 0, longitude: Number.NaN }, false],
  [{ latitude: '0', longitude: 0 }, false],
  [null, false],
])('%j is a place: %s', (point, valid) => {
  expect(validPlacePoint(point as Parameters<typeof validPlacePoint>[0])).toBe(valid);
});
