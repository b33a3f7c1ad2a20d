import { StyleSheet, View } from 'react-native';
import { Text, textStyle } from '../components/Text';
import { TOKENS, WHITE } from '../theme/tokens';
import { MapMarks } from './MapMarks';
import { MapPath } from './MapPath';
import type { MapMarker } from './mapMarker';
import { type PlaceBounds, positionInView, type ViewRectangle } from './mapView';
import type { MapLine } from './marksAt';
import type { PlacePoint } from './placePoint';

export interface MapArea {
  key: string;
  bounds: PlaceBounds;
}

interface Props {
  rectangle: ViewRectangle;
  markers: readonly MapMarker[];
  lines: readonly MapLine[];
  areas: readonly MapArea[];
  /** The key of the marker whose name shows. */
  hovered: string | undefined;
  testID: string;
}

/** Areas, lines above them, markers on top, and the name of the one under the mouse. */
export function ExploredMarks({ rectangle, markers, lines, areas, hovered, testID }: Props) {
  const named = markers.find(({ key }) => key === hovered);
  return (
    <>
      {areas.map(({ key, bounds }) => (
        <View key={key} style={[styles.area, placeOfArea(bounds, rectangle)]} />
      ))}
      {lines.map(({ key, path }) => (
        <MapPath key={key} rectangle={rectangle} path={path} thickness={2} />
      ))}
      <MapMarks rectangle={rectangle} markers={markers} testID={testID} />
      {named?.title && (
        <Text style={[styles.name, placeOfName(named.point, rectangle)]}>{named.title}</Text>
      )}
    </>
  );
}

/** Room around an area, so that one with a single known place shows too. */
const AROUND_AREA = 18;
/** From a marker's middle to its name. */
const TO_NAME = 20;

function placeOfArea({ north, south, east, west }: PlaceBounds, rectangle: ViewRectangle) {
  const from = positionInView({ latitude: north, longitude: west }, rectangle);
  const to = positionInView({ latitude: south, longitude: east }, rectangle);
  return {
    left: from.x - AROUND_AREA,
    top: from.y - AROUND_AREA,
    width: to.x - from.x + 2 * AROUND_AREA,
    height: to.y - from.y + 2 * AROUND_AREA,
  };
}

/** On the side of the marker that has more room. */
function placeOfName(point: PlacePoint, rectangle: ViewRectangle) {
  const { x, y } = positionInView(point, rectangle);
  const { width } = rectangle;
  return {
    top: y - 12,
    ...(x < width / 2 ? { left: x + TO_NAME } : { right: width - x + TO_NAME }),
  };
}

const styles = StyleSheet.create({
  area: {
    position: 'absolute',
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: '#475569',
    borderRadius: TOKENS.radius.md,
    backgroundColor: 'rgba(71, 85, 105, 0.08)',
  },
  name: {
    ...textStyle('caption'),
    position: 'absolute',
    zIndex: 2,
    maxWidth: 240,
    paddingVertical: 3,
    paddingHorizontal: 8,
    borderRadius: TOKENS.radius.md,
    overflow: 'hidden',
    color: WHITE,
    backgroundColor: '#1f2933',
  },
});
