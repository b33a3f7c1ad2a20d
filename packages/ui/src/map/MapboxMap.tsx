import { useEffect, useEffectEvent, useRef } from 'react';
import type { View } from 'react-native';
import { moveFocus } from '../components/interaction';
import { ThemedText } from '../components/Text';
import { Stack } from '../layout/Arrange';
import { MapControls } from './MapControls';
import { MapFrame } from './MapFrame';
import { MapMarks } from './MapMarks';
import { MapNotes } from './MapNotes';
import type { MapMarker } from './mapMarker';
import { tilesAvailable, visibleTiles } from './mapTiles';
import { currentMapboxToken } from './mapToken';
import {
  closerView,
  isInView,
  MAX_ZOOM,
  MIN_ZOOM,
  movedView,
  placeView,
  pointAt,
  STREET_ZOOM,
} from './mapView';
import type { PlacePoint } from './placePoint';
import { TileGround } from './TileGround';
import { useMapView } from './useMapView';
import { useTileWatch } from './useTileWatch';

export interface MapboxMapProps {
  /** The marked place, drawn as a pin. The map centres on it whenever it changes. */
  value?: PlacePoint | null;
  /** Receives the tapped point. Without it the map only shows. */
  onChange?: (point: PlacePoint) => void;
  markers?: readonly MapMarker[];
  /** Drawn as a line, in this order. */
  path?: readonly PlacePoint[];
  /** A point to bring into view, at the zoom of a street or closer. */
  focus?: PlacePoint | null;
  height?: number;
  /** Taken instead of the token of every map, as it is. */
  token?: string;
  testID?: string;
  accessibilityLabel?: string;
  /** No place can be marked before every visible tile has loaded; says so when one fails. */
  requireMapImages?: boolean;
  /** Leads step by step to one point: taps come closer first, and dragging moves the map. */
  selectionMode?: boolean;
  /** Told whether the marked place can be seen and judged. */
  onReadyChange?: (ready: boolean) => void;
}

const NO_MARKERS: readonly MapMarker[] = [];
const NO_PATH: readonly PlacePoint[] = [];

/** A map of picture tiles with a pin, markers and a path on it. */
export function MapboxMap({
  value = null,
  onChange,
  markers = NO_MARKERS,
  path = NO_PATH,
  focus = null,
  height = 240,
  token = currentMapboxToken(),
  testID = 'mapbox-map',
  accessibilityLabel,
  requireMapImages = false,
  selectionMode = false,
  onReadyChange,
}: MapboxMapProps) {
  const subjects = { value, focus, markers, path };
  const { view, setView, rectangle, onLayout } = useMapView(subjects, height, selectionMode);
  const frame = useRef<View>(null);
  const tiles = visibleTiles(rectangle);
  const watch = useTileWatch(tiles, view.zoom);

  const available = tilesAvailable(token);
  const ready = available && (!requireMapImages || watch.state === 'loaded');
  const atStreet = view.zoom >= STREET_ZOOM;
  const pinInView = value !== null && isInView(value, rectangle);
  const tellReady = useEffectEvent((isReady: boolean) => onReadyChange?.(isReady));
  useEffect(() => {
    tellReady(ready && (!selectionMode || (atStreet && pinInView)));
  }, [ready, selectionMode, atStreet, pinInView]);

  if (!available) {
    return (
      <ThemedText tone="muted" testID={`${testID}-unavailable`}>
        Map not available. Try another way.
      </ThemedText>
    );
  }

  const tap = (x: number, y: number) => {
    if (!onChange || !ready) return;
    const point = pointAt(x, y, rectangle);
    if (selectionMode && !atStreet) setView(closerView(view.zoom, point));
    else onChange(point);
  };
  const move = (east: number, south: number) =>
    setView((latest) => movedView(latest, east * rectangle.width, south * height));
  const zoomBy = (change: number) =>
    setView(({ zoom, center }) => ({
      zoom: Math.min(MAX_ZOOM, Math.max(MIN_ZOOM, zoom + change)),
      center,
    }));

  // Both buttons go away once they have done their work, and the keyboard goes on from the map.
  const reload = () => {
    watch.reload();
    moveFocus(frame);
  };
  const showPlace = (place: PlacePoint) => {
    setView(({ zoom }) => placeView(zoom, place));
    moveFocus(frame);
  };

  return (
    <Stack gap={2}>
      <MapFrame
        ref={frame}
        height={height}
        accessibilityLabel={accessibilityLabel}
        marking={Boolean(onChange)}
        hasTitles={markers.some(({ title }) => title)}
        onLayout={onLayout}
        onTap={tap}
        onDrag={
          selectionMode
            ? (across, down) => setView((latest) => movedView(latest, -across, -down))
            : undefined
        }
        onMove={move}
        onZoom={zoomBy}
        onMark={() => tap(rectangle.width / 2, height / 2)}
        testID={testID}
      >
        <TileGround
          tiles={tiles}
          rectangle={rectangle}
          token={token}
          standard={selectionMode}
          keyOf={watch.keyOf}
          onLoaded={requireMapImages ? watch.onLoaded : undefined}
          onFailed={requireMapImages ? watch.onFailed : undefined}
        />
        <MapMarks rectangle={rectangle} path={path} markers={markers} pin={value} testID={testID} />
      </MapFrame>

      <MapNotes
        tiles={requireMapImages ? watch.state : undefined}
        onReload={reload}
        tapZooms={selectionMode && ready && !atStreet}
        onShowPlace={selectionMode && value && !pinInView ? () => showPlace(value) : undefined}
      />
      <MapControls
        zoom={view.zoom}
        onMove={move}
        onZoom={zoomBy}
        large={selectionMode}
        testID={testID}
      />
    </Stack>
  );
}
