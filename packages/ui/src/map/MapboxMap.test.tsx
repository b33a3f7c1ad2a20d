/*
 * Drives the whole map through what a person can do: touches, buttons, keys and screen reader
 * actions. Nothing reads the map's state directly; the zoom is taken from a tile's address, and
 * the position from the left edge of a pin or marker. Before any layout event the view is 320 by
 * 240, so its middle is (160, 120) and a centred pin, 20 wide, starts at 150. Where tiles are
 * required, they have to be loaded by hand before a tap counts.
 */
import { fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { Image, StyleSheet } from 'react-native';
import { MapboxMap, type MapboxMapProps } from './MapboxMap';
import { setMapboxPublicToken } from './mapToken';
import type { PlacePoint } from './placePoint';

const KAMPALA = { latitude: 0.3136, longitude: 32.5811 };
const ENTEBBE = { latitude: 0.0512, longitude: 32.4637 };
const marker = (key: string, point: PlacePoint) => ({ key, point, title: `Rider ${key}` });

// Set again for each test, because one of them empties the token, which is shared by every map.
beforeEach(() => setMapboxPublicToken('pk.test'));

const frame = () => screen.getByTestId('mapbox-map');
const tiles = () => screen.UNSAFE_getAllByType(Image);
/**
 * Reads the number after /256/ in the first tile's address; without a match this is NaN, which
 * equals no expected zoom.
 */
const zoom = () => Number(/\/256\/(\d+)\//.exec(tiles()[0]?.props.source.uri)?.[1]);
/**
 * Reaches just the images rendered at this moment. A change of zoom brings other tiles, so it has
 * to be called again after one.
 */
const loadTiles = () => {
  for (const tile of tiles()) fireEvent(tile, 'load');
};
const layOut = (width: number) =>
  fireEvent(frame(), 'layout', { nativeEvent: { layout: { width, height: 240 } } });

/** A finger that comes down, moves in steps and leaves again. */
function touch(x: number, y: number, ...steps: [x: number, y: number][]) {
  // Page and local coordinates are the same here, as if the frame lay in the corner of the page.
  const at = (pageX: number, pageY: number) => ({
    nativeEvent: { pageX, pageY, locationX: pageX, locationY: pageY, touches: [{}] },
  });
  fireEvent(frame(), 'responderGrant', at(x, y));
  for (const step of steps) fireEvent(frame(), 'responderMove', at(...step));
  // Lifts the finger where the last step ended, or where it came down if there were no steps.
  fireEvent(frame(), 'responderRelease', at(...(steps.at(-1) ?? [x, y])));
}

/** Where on the map the left edge of a mark is. */
const leftOf = (testID: string) => StyleSheet.flatten(screen.getByTestId(testID).props.style).left;

test('without a token there is no map, only a word about it', () => {
  setMapboxPublicToken('');
  render(<MapboxMap value={KAMPALA} />);
  expect(screen.getByTestId('mapbox-map-unavailable')).toHaveTextContent(
    'Map not available. Try another way.',
  );
  // The buttons for moving and zooming are gone too, as the map returns before rendering them.
  expect(screen.queryByRole('button')).toBeNull();
});

test('a tap reports the point under it; a map that only shows takes none', () => {
  const onChange = jest.fn();
  const { rerender } = render(<MapboxMap value={KAMPALA} onChange={onChange} />);
  // The middle of the view, which is centred on the value, so the reported point has to be the
  // value itself.
  touch(160, 120);
  const [point] = onChange.mock.calls[0];
  expect(point.latitude).toBeCloseTo(KAMPALA.latitude, 9);
  expect(point.longitude).toBeCloseTo(KAMPALA.longitude, 9);

  rerender(<MapboxMap value={KAMPALA} />);
  expect(frame().props.onResponderRelease).toBeUndefined();
});

describe('what the map looks at', () => {
  test('markers are fitted, and fitted again when the width is known', () => {
    const props = { markers: [marker('a', KAMPALA), marker('b', ENTEBBE)] };
    render(<MapboxMap {...props} />);
    const narrow = zoom();
    layOut(1200);
    expect(zoom()).toBeGreaterThanOrEqual(narrow);
    // Kampala lies east of Entebbe, so in a fitted view its marker belongs in the right half of
    // the 1200 points.
    expect(leftOf('mapbox-map-marker-a')).toBeGreaterThan(600);
  });

  test('a focus wins over the fit, also once the width is known', () => {
    render(<MapboxMap markers={[marker('a', KAMPALA), marker('b', ENTEBBE)]} focus={ENTEBBE} />);
    layOut(800);
    expect(zoom()).toBe(16);
    // Half of the width less half of a marker's 26 points.
    expect(leftOf('mapbox-map-marker-b')).toBeCloseTo(400 - 13, 3);
  });

  test('a new value is followed; the same value leaves the person where they moved', async () => {
    const { rerender } = render(<MapboxMap value={KAMPALA} />);
    const user = userEvent.setup();
    await user.press(screen.getByRole('button', { name: 'Move map east' }));
    // One press moves the view by 0.35 * 320 = 112 points, and the pin goes as far the other way.
    expect(leftOf('mapbox-map-pin')).toBeCloseTo(150 - 112, 3);
    // A new object with equal coordinates: a comparison by identity would centre the map again and
    // undo the move.
    rerender(<MapboxMap value={{ ...KAMPALA }} />);
    expect(leftOf('mapbox-map-pin')).toBeCloseTo(150 - 112, 3);
    rerender(<MapboxMap value={ENTEBBE} />);
    expect(leftOf('mapbox-map-pin')).toBeCloseTo(150, 3);
  });

  test('a map that was covered shows what the person had moved to', async () => {
    render(<MapboxMap markers={[marker('a', KAMPALA), marker('b', ENTEBBE)]} />);
    layOut(800);
    await userEvent.press(screen.getByRole('button', { name: 'Zoom in' }));
    const there = leftOf('mapbox-map-marker-a');
    // A covered map reports no width. This must not count as a new size to fit the markers to.
    layOut(0);
    layOut(800);
    expect(leftOf('mapbox-map-marker-a')).toBe(there);
  });

  test('zooming ends at the first and the last zoom', async () => {
    render(<MapboxMap value={KAMPALA} />);
    const user = userEvent.setup();
    const zoomIn = screen.getByRole('button', { name: 'Zoom in' });
    // Presses beyond the last zoom change nothing.
    for (let times = 0; times < 5; times += 1) await user.press(zoomIn);
    expect(zoom()).toBe(19);
    expect(zoomIn).toBeDisabled();
  });
});

describe('choosing a point', () => {
  const show = (props: Partial<MapboxMapProps> = {}) => {
    const onChange = jest.fn();
    const onReadyChange = jest.fn();
    const map = (more: Partial<MapboxMapProps> = {}) => (
      <MapboxMap
        selectionMode
        requireMapImages
        onChange={onChange}
        onReadyChange={onReadyChange}
        {...props}
        {...more}
      />
    );
    const { rerender } = render(map());
    return {
      onChange,
      onReadyChange,
      // Renders again with the same two mocks, so their calls add up over the whole test.
      give: (more: Partial<MapboxMapProps>) => rerender(map(more)),
    };
  };

  test('taps come closer until the street can be seen; only then one marks the place', () => {
    const { onChange, onReadyChange, give } = show();
    // No tile has loaded yet, so this tap is ignored and the zoom stays at 7.
    touch(100, 100);
    expect(zoom()).toBe(7);
    for (const closer of [10, 13, 15]) {
      loadTiles();
      touch(100, 100);
      expect(zoom()).toBe(closer);
    }
    expect(onChange).not.toHaveBeenCalled();
    loadTiles();
    touch(100, 100);
    expect(onChange).toHaveBeenCalledTimes(1);

    // A reported point is not drawn until the parent hands it back as the value, so there is no
    // pin to judge yet.
    expect(onReadyChange).not.toHaveBeenCalledWith(true);
    give({ value: onChange.mock.calls[0][0] });
    loadTiles();
    expect(onReadyChange).toHaveBeenLastCalledWith(true);
  });

  // Both sides of the limit: 12 points still count as a tap and leave the pin at 150, while 13
  // drag it to 163 and report nothing.
  test.each([
    { move: 12, pans: false },
    { move: 13, pans: true },
  ])('a finger that moves by $move drags: $pans', ({ move, pans }) => {
    const { onChange } = show({ value: KAMPALA });
    loadTiles();
    touch(100, 100, [100 + move, 100]);
    expect(onChange).toHaveBeenCalledTimes(pans ? 0 : 1);
    expect(leftOf('mapbox-map-pin')).toBeCloseTo(pans ? 150 + move : 150, 3);
  });

  test('two fingers neither tap nor drag', () => {
    const { onChange } = show({ value: KAMPALA });
    loadTiles();
    fireEvent(frame(), 'responderGrant', { nativeEvent: { pageX: 9, pageY: 9, touches: [{}] } });
    // The second finger appears only during the move. The release far from the start would
    // otherwise look like a drag.
    fireEvent(frame(), 'responderMove', { nativeEvent: { touches: [{}, {}] } });
    fireEvent(frame(), 'responderRelease', { nativeEvent: { pageX: 200, pageY: 200 } });
    expect(onChange).not.toHaveBeenCalled();
    expect(leftOf('mapbox-map-pin')).toBe(150);
  });

  test('a place that was moved out of sight can be shown again', async () => {
    const { onReadyChange } = show({ value: KAMPALA });
    loadTiles();
    expect(onReadyChange).toHaveBeenLastCalledWith(true);
    // Dragging by 300 points takes the pin's middle from 160 to 460, beyond the view's 320.
    touch(100, 100, [400, 100]);
    expect(onReadyChange).toHaveBeenLastCalledWith(false);
    await userEvent.setup().press(screen.getByRole('button', { name: 'Show the marked place' }));
    expect(leftOf('mapbox-map-pin')).toBeCloseTo(150, 3);
  });

  test('a failed tile is said, and "Reload map" asks for every tile again', async () => {
    const { onChange } = show({ value: KAMPALA });
    const [first, ...others] = tiles();
    for (const tile of others) fireEvent(tile, 'load');
    // One failure is enough, even though all the other tiles have loaded.
    fireEvent(first as (typeof others)[number], 'error');
    screen.getByText('Could not load the map. Check your internet.');
    touch(100, 100);
    expect(onChange).not.toHaveBeenCalled();

    await userEvent.setup().press(screen.getByRole('button', { name: 'Reload map' }));
    screen.getByText('Loading map…');
    // Compares the rendered image itself, so the failed one must have been replaced and not merely
    // kept with its old state.
    expect(tiles()).not.toContain(first);
    loadTiles();
    expect(screen.queryByText('Loading map…')).toBeNull();
  });

  const pressKey = (key: string) =>
    fireEvent(frame(), 'keyDown', { nativeEvent: { key }, preventDefault: jest.fn() });
  const speak = (actionName: string) =>
    fireEvent(frame(), 'accessibilityAction', { nativeEvent: { actionName } });

  test.each([
    ['the Enter key', () => pressKey('+'), () => pressKey('Enter')],
    ['the space bar', () => pressKey('+'), () => pressKey(' ')],
    ['a screen reader', () => speak('increment'), () => speak('activate')],
  ])('%s marks what lies in the middle', (_, zoomIn, mark) => {
    const { onChange } = show({ value: KAMPALA });
    // Moves the middle east of the value first; otherwise marking the middle could not be told
    // from repeating the old place.
    pressKey('ArrowRight');
    zoomIn();
    expect(zoom()).toBe(17);
    // The new zoom has its own tiles, and a mark is refused until they have loaded, just like a
    // tap.
    loadTiles();
    mark();
    expect(onChange.mock.calls[0][0].longitude).toBeGreaterThan(KAMPALA.longitude);
    expect(onChange.mock.calls[0][0].latitude).toBeCloseTo(KAMPALA.latitude, 9);
  });
});
