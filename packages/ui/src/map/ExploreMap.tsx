import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../components/Button';
import { Stack } from '../layout/Arrange';
import { ExploredMarks, type MapArea } from './ExploredMarks';
import { MapFrame } from './MapFrame';
import { MapNotes } from './MapNotes';
import type { MapMarker } from './mapMarker';
import { visibleTiles } from './mapTiles';
import { currentMapboxToken } from './mapToken';
import {
  boundsOf,
  closerView,
  MAX_ZOOM,
  MIN_ZOOM,
  movedView,
  type PlaceBounds,
  pointAt,
  STREET_ZOOM,
} from './mapView';
import { lineAt, type MapLine, markersAt, nextOf } from './marksAt';
import type { PlacePoint } from './placePoint';
import type { WorldPosition } from './projection';
import { TileGround } from './TileGround';
import { type MapFocus, useExploredView } from './useExploredView';
import { useTileWatch } from './useTileWatch';
import { ZoomButtons } from './ZoomButtons';

export interface ExploreMapProps {
  markers: readonly MapMarker[];
  lines?: readonly MapLine[];
  areas?: readonly MapArea[];
  /** Receives the key of the marker or line that was pressed. */
  onPress: (key: string) => void;
  /** Brought into view when it comes to be about another thing. */
  focus?: MapFocus | null;
  /** Where the map looks while there is nothing on it. */
  start: PlacePoint;
  /** Told which part of the earth is in sight. */
  onViewChange?: (bounds: PlaceBounds) => void;
  height?: number;
  accessibilityLabel?: string;
  testID?: string;
}

const AT_REST = { x: 0, y: 0 };
const NONE: readonly never[] = [];

/** A map to go about on, with things that can be pressed. It needs tiles: ask `mapsAvailable` first. */
export function ExploreMap({
  markers,
  lines = NONE,
  areas = NONE,
  onPress,
  focus = null,
  start,
  onViewChange,
  height = 300,
  accessibilityLabel = 'Map. Tap a mark to see what it is.',
  testID = 'explore-map',
}: ExploreMapProps) {
  const points = markers.map(({ point }) => point);
  const explored = useExploredView({ points, focus, start }, height);
  const { view, setView, rectangle, measured } = explored;
  const { width } = rectangle;
  const frame = useRef<View>(null);
  const [slide, setSlide] = useState(AT_REST);
  const [hovered, setHovered] = useState<string>();
  const tiles = visibleTiles(rectangle);
  const watch = useTileWatch(tiles, view.zoom);

  const tellView = useEffectEvent((inSight: PlaceBounds) => onViewChange?.(inSight));
  const { north, south, east, west } = boundsOf(rectangle);
  useEffect(() => {
    if (measured) tellView({ north, south, east, west });
  }, [measured, north, south, east, west]);

  const press = (x: number, y: number) => {
    const at = { x, y };
    const { here, others } = markersAt(at, markers, rectangle);
    if (others && view.zoom < STREET_ZOOM) {
      setView(closerView(view.zoom, pointAt(x, y, rectangle)));
      return;
    }
    const pressed = nextOf(here) ?? lineAt(at, lines, rectangle);
    if (pressed) onPress(pressed.key);
  };
  const hover = (at?: WorldPosition) =>
    setHovered(at && markersAt(at, markers, rectangle).here.at(-1)?.key);
  const zoomBy = (change: number) =>
    setView(({ zoom, center }) => ({
      zoom: Math.min(MAX_ZOOM, Math.max(MIN_ZOOM, zoom + change)),
      center,
    }));

  return (
    <Stack gap={2}>
      <View>
        <MapFrame
          ref={frame}
          height={height}
          accessibilityLabel={accessibilityLabel}
          marking
          hasTitles
          pointing={hovered !== undefined}
          onLayout={explored.onLayout}
          onTap={press}
          onSlide={(x, y) => setSlide({ x, y })}
          onDrag={(across, down) => {
            setSlide(AT_REST);
            setView((latest) => movedView(latest, -across, -down));
          }}
          onHover={hover}
          onMove={(across, down) =>
            setView((latest) => movedView(latest, across * width, down * height))
          }
          onZoom={zoomBy}
          onMark={() => press(width / 2, height / 2)}
          testID={testID}
        >
          <View
            style={[
              StyleSheet.absoluteFill,
              { transform: [{ translateX: slide.x }, { translateY: slide.y }] },
            ]}
          >
            <TileGround
              tiles={tiles}
              rectangle={rectangle}
              token={currentMapboxToken()}
              keyOf={watch.keyOf}
              onFailed={watch.onFailed}
            />
            <ExploredMarks
              rectangle={rectangle}
              markers={markers}
              lines={lines}
              areas={areas}
              hovered={hovered}
              testID={testID}
            />
          </View>
        </MapFrame>
        <View style={styles.controls}>
          <ZoomButtons zoom={view.zoom} onZoom={zoomBy} testID={testID} />
          <Button
            variant="secondary"
            size="sm"
            accessibilityLabel="Show everything on the map"
            onPress={explored.showAll}
          >
            All
          </Button>
        </View>
      </View>
      <MapNotes
        tiles={watch.state === 'failed' ? 'failed' : undefined}
        onReload={watch.reload}
        tapZooms={false}
        onShowPlace={undefined}
      />
    </Stack>
  );
}

const styles = StyleSheet.create({
  controls: { position: 'absolute', top: 8, right: 8, gap: 4 },
});
