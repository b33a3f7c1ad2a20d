/*
 * Draws a line without any vector graphics: the points become positions in the view, pathBars
 * turns these into straight pieces, and each piece is a thin View rotated into place. An empty
 * path is what MapMarks passes when it has none.
 */
import { StyleSheet, View } from 'react-native';
import { positionInView, type ViewRectangle } from './mapView';
import { pathBars, thinned } from './pathBars';
import type { PlacePoint } from './placePoint';

export const TEAL = '#0f766e';

interface Props {
  rectangle: ViewRectangle;
  path: readonly PlacePoint[];
  thickness?: number;
}

/** A line through points, in their order. */
export function MapPath({ rectangle, path, thickness = 4 }: Props) {
  const positions = thinned(path).map((point) => positionInView(point, rectangle));
  // A View turns around its own centre, so each bar is placed by its middle before it is rotated.
  // With the middle at (100, 50), length 40 and thickness 4, left is 80 and top is 48.
  return pathBars(positions).map(({ middle, length, angle }, index) => (
    <View
      // biome-ignore lint/suspicious/noArrayIndexKey: a piece of a path is known by its place in it
      key={index}
      style={[
        styles.bar,
        {
          left: middle.x - length / 2,
          top: middle.y - thickness / 2,
          width: length,
          height: thickness,
          borderRadius: thickness / 2,
          transform: [{ rotate: `${angle}rad` }],
        },
      ]}
    />
  ));
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    backgroundColor: TEAL,
    opacity: 0.85,
  },
});
