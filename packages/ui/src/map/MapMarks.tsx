/*
 * Turns places into small round views laid over the map. Each point goes through positionInView
 * with the shared rectangle, and centredOn then moves the result by half the mark's size, so that
 * the middle of the mark and not its corner lies on the place. Path, markers and pin are rendered
 * in that order, which decides what covers what, except that a highlighted marker is lifted by its
 * zIndex.
 */
import { StyleSheet, View } from 'react-native';
import { Text, textStyle } from '../components/Text';
import { WHITE } from '../theme/tokens';
import { MapPath, TEAL } from './MapPath';
import type { MapMarker } from './mapMarker';
import { positionInView, type ViewRectangle } from './mapView';
import type { PlacePoint } from './placePoint';
import type { WorldPosition } from './projection';

const RED = '#d32f2f';
/**
 * Used both by the style and by centredOn, which must agree or the marker slips off its place. At
 * x = 160 the left edge is 160 - 13 = 147.
 */
const MARKER_SIZE = 26;
/**
 * A highlighted marker grows around the same middle: at x = 160 it starts at 160 - 17 = 143.
 */
const CHOSEN_SIZE = 34;
const PIN_SIZE = 20;

const centredOn = ({ x, y }: WorldPosition, size: number) => ({
  left: x - size / 2,
  top: y - size / 2,
});

interface Props {
  rectangle: ViewRectangle;
  path?: readonly PlacePoint[];
  markers: readonly MapMarker[];
  /**
   * Null and undefined both draw no pin.
   */
  pin?: PlacePoint | null;
  testID: string;
}

/** What lies on the map: a path, markers above it, the pin on top. */
export const MapMarks = ({ rectangle, path = [], markers, pin, testID }: Props) => (
  <>
    <MapPath rectangle={rectangle} path={path} />
    {markers.map(({ key, point, title, color = TEAL, label = '', faded, highlighted }) => (
      <View
        key={key}
        testID={`${testID}-marker-${key}`}
        accessible={Boolean(title)}
        accessibilityRole={title ? 'image' : undefined}
        accessibilityLabel={title}
        style={[
          styles.marker,
          highlighted && styles.chosen,
          centredOn(positionInView(point, rectangle), highlighted ? CHOSEN_SIZE : MARKER_SIZE),
          { backgroundColor: color },
          faded && styles.faded,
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

/**
 * The order in the marker's style list matters: chosen comes after marker, so its size, border and
 * radius win.
 */
const styles = StyleSheet.create({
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
  chosen: {
    zIndex: 1,
    width: CHOSEN_SIZE,
    height: CHOSEN_SIZE,
    borderWidth: 4,
    borderColor: RED,
    borderRadius: CHOSEN_SIZE / 2,
  },
  faded: { opacity: 0.55 },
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
