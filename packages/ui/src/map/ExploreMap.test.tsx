import { fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { ExploreMap, type ExploreMapProps } from './ExploreMap';
import { setMapboxPublicToken } from './mapToken';

const KAMPALA = { latitude: 0.3136, longitude: 32.5811 };
const ENTEBBE = { latitude: 0.0512, longitude: 32.4637 };
const GULU = { latitude: 2.7724, longitude: 32.2881 };
const marker = (key: string, point: typeof KAMPALA) => ({ key, point, title: key });
const TWO = [marker('kampala', KAMPALA), marker('entebbe', ENTEBBE)];

beforeEach(() => setMapboxPublicToken('pk.test'));

const frame = () => screen.getByTestId('explore-map');

function show(props: Partial<ExploreMapProps> = {}) {
  const onPress = jest.fn();
  const onViewChange = jest.fn();
  const map = (more: Partial<ExploreMapProps> = {}) => (
    <ExploreMap
      markers={TWO}
      start={GULU}
      onPress={onPress}
      onViewChange={onViewChange}
      {...props}
      {...more}
    />
  );
  const { rerender } = render(map());
  fireEvent(frame(), 'layout', { nativeEvent: { layout: { width: 600, height: 300 } } });
  return {
    onPress,
    inSight: () => onViewChange.mock.lastCall[0],
    give: (more: Partial<ExploreMapProps>) => rerender(map(more)),
  };
}

/** The middle of a marker, in the view. */
function placeOf(key: string) {
  const style = StyleSheet.flatten(screen.getByTestId(`explore-map-marker-${key}`).props.style);
  return { x: Number(style.left) + 13, y: Number(style.top) + 13 };
}

function touch({ x, y }: { x: number; y: number }, end = { x, y }) {
  const at = (to: typeof end) => ({
    nativeEvent: { pageX: to.x, pageY: to.y, locationX: to.x, locationY: to.y, touches: [{}] },
  });
  fireEvent(frame(), 'responderGrant', at({ x, y }));
  fireEvent(frame(), 'responderMove', at(end));
  fireEvent(frame(), 'responderRelease', at(end));
}

test('it begins with everything in sight, and newer positions leave it where it is', () => {
  const { inSight, give } = show();
  const before = inSight();
  expect(before.north).toBeGreaterThan(KAMPALA.latitude);
  expect(before.south).toBeLessThan(ENTEBBE.latitude);
  give({ markers: [marker('kampala', GULU), marker('entebbe', ENTEBBE)] });
  expect(inSight()).toEqual(before);
  fireEvent.press(screen.getByRole('button', { name: 'Show everything on the map' }));
  expect(inSight().north).toBeGreaterThan(GULU.latitude);
});

test('what comes into focus is brought into view once, wherever it goes after that', () => {
  const { inSight, give } = show();
  give({ focus: { of: 'rider', point: GULU } });
  const atGulu = inSight();
  expect(atGulu.south).toBeGreaterThan(2);
  give({ focus: { of: 'rider', point: KAMPALA } });
  expect(inSight()).toEqual(atGulu);
  give({ focus: { of: 'another rider', point: KAMPALA } });
  expect(inSight().north).toBeLessThan(1);
});

test('a drag moves the map and presses nothing', () => {
  const { onPress, inSight } = show();
  const { west } = inSight();
  const { x, y } = placeOf('kampala');
  touch({ x, y }, { x: x + 100, y });
  expect(inSight().west).toBeLessThan(west);
  expect(placeOf('kampala').x).toBeCloseTo(x + 100, 3);
  expect(onPress).not.toHaveBeenCalled();
});

test('a tap takes the marker under it, and on one place each tap the next', () => {
  const { onPress, give } = show();
  touch(placeOf('entebbe'));
  expect(onPress).toHaveBeenLastCalledWith('entebbe');

  const here = [marker('first', KAMPALA), marker('second', KAMPALA)];
  give({ markers: here });
  touch(placeOf('first'));
  expect(onPress).toHaveBeenLastCalledWith('first');
  give({ markers: here.map((one) => ({ ...one, highlighted: one.key === 'first' })) });
  touch(placeOf('second'));
  expect(onPress).toHaveBeenLastCalledWith('second');
});

test('where several could be meant, a tap comes closer', () => {
  const near = { ...KAMPALA, longitude: KAMPALA.longitude + 0.01 };
  const { onPress } = show({ markers: [...TWO, marker('near', near)] });
  touch(placeOf('kampala'));
  expect(onPress).not.toHaveBeenCalled();
  touch(placeOf('kampala'));
  expect(onPress).toHaveBeenLastCalledWith('kampala');
});

test('a line can be pressed between its markers', () => {
  const { onPress } = show({ lines: [{ key: 'way', path: [KAMPALA, ENTEBBE] }] });
  const [from, to] = [placeOf('kampala'), placeOf('entebbe')];
  const middle = { x: (from.x + to.x) / 2, y: (from.y + to.y) / 2 };
  touch({ ...middle, x: middle.x + 60 });
  expect(onPress).not.toHaveBeenCalled();
  touch(middle);
  expect(onPress).toHaveBeenLastCalledWith('way');
});
