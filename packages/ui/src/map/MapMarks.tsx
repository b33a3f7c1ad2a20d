import { StyleSheet, View } from 'react-native';
import { Text, textStyle } from '../components/Text';
import { WHITE } from '../theme/tokens';
import type { MapMarker } from './mapMarker';
import { positionInView, type ViewRectangle } from './mapView';
import { pathBars, thinned } from './pathBars';
import type { PlacePoint } from './placePoint';
import type { WorldPosition } from './projection';

const TEAL = '#0f766e';
const RED = '#d32f2f';
const BAR_THICKNESS = 4;
const MARKER_SIZE = 26;
const PIN_SIZE = 20;

const centredOn = ({ x, y }: WorldPosition, size: number) => ({
  left: x - size / 2,
  top: y - size / 2,
});

interface Props {
  rectangle: ViewRectangle;
  path: readonly PlacePoint[];
  markers: readonly MapMarker[];
  pin: PlacePoint | null;
  testID: string;
}

/** What lies on the map: a path, markers above it, the pin on top. */
export function MapMarks({ rectangle, path, markers, pin, testID }: Props) {
  const positions = thinned(path).map((point) => positionInView(point, rectangle));
  return (
    <>
      {pathBars(positions).map(({ middle, length, angle }, index) => (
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
      ))}
      {markers.map(({ key, point, title, color = TEAL, label = '' }) => (
        <View
          key={key}
          testID={`${testID}-marker-${key}`}
          accessible={Boolean(title)}
          accessibilityRole={title ? 'image' : undefined}
          accessibilityLabel={title}
          style={[
            styles.marker,
            centredOn(positionInView(point, rectangle), MARKER_SIZE),
            { backgroundColor: color },
          ]}
        >
          <Text maxFontSizeMultiplier={1} numberOfLines={1} style={styles.label}>
            {label}
          </Text>
        </View>
      ))}
      {pin && (
        <View
          testID={`${testID}-pin`}
          style={[styles.pin, centredOn(positionInView(pin, rectangle), PIN_SIZE)]}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    height: BAR_THICKNESS,
    borderRadius: BAR_THICKNESS / 2,
    backgroundColor: TEAL,
    opacity: 0.85,
  },
  marker: {
    position: 'absolute',
    width: MARKER_SIZE,
    height: MARKER_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: WHITE,
    borderRadius: MARKER_SIZE / 2,
  },
  label: { ...textStyle('caption'), fontWeight: '700', color: WHITE },
  pin: {
    position: 'absolute',
    width: PIN_SIZE,
    height: PIN_SIZE,
    borderWidth: 3,
    borderColor: WHITE,
    borderRadius: PIN_SIZE / 2,
    backgroundColor: RED,
  },
});
