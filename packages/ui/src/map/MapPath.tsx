import { StyleSheet, View } from 'react-native';
import { positionInView, type ViewRectangle } from './mapView';
import { pathBars, thinned } from './pathBars';
import type { PlacePoint } from './placePoint';

export const TEAL = '#0f766e';
const BAR_THICKNESS = 4;

interface Props {
  rectangle: ViewRectangle;
  path: readonly PlacePoint[];
}

/** A line through points, in their order. */
export function MapPath({ rectangle, path }: Props) {
  const positions = thinned(path).map((point) => positionInView(point, rectangle));
  return pathBars(positions).map(({ middle, length, angle }, index) => (
    <View
      // biome-ignore lint/suspicious/noArrayIndexKey: a piece of a path is known by its place in it
      key={index}
      style={[
        styles.bar,
        {
          left: middle.x - length / 2,
          top: middle.y - BAR_THICKNESS / 2,
          width: length,
          transform: [{ rotate: `${angle}rad` }],
        },
      ]}
    />
  ));
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    height: BAR_THICKNESS,
    borderRadius: BAR_THICKNESS / 2,
    backgroundColor: TEAL,
    opacity: 0.85,
  },
});
