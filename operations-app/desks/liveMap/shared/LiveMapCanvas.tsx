import {
  ExploreMap,
  mapsAvailable,
  type PlacePoint,
  Stack,
  ThemedText,
  validPlacePoint,
} from '@vemora/ui';
import type { MapBounds, MapPosition } from '../../../api/liveMap/liveMap';
import { joined, orDash } from '../../../desk-kit/words';
import type { LiveMapMarker, LiveMapModel, MapEntity } from './liveMapModel';

interface Props {
  model: LiveMapModel;
  /** Receives what the pressed marker or line stands for. */
  onSelect: (entity: MapEntity) => void;
  /** Brought into view. */
  focus?: MapPosition | null;
  onViewportChange?: (box: MapBounds) => void;
  height?: number;
}

/** Where a map looks that has nothing to show. */
const DEFAULT_CENTER: MapPosition = { lat: 2.2499, lng: 32.8999 };

/** What the letters on the markers stand for. */
const LETTERS: Readonly<Record<string, { means: string; color: string }>> = {
  R: { means: 'delivery partner', color: '#0f766e' },
  S: { means: 'merchant', color: '#9a3412' },
  D: { means: 'customer', color: '#1d4ed8' },
  H: { means: 'PUDO', color: '#6b21a8' },
  P: { means: 'PUDO station', color: '#6b21a8' },
};

const pointOf = ({ lat, lng }: MapPosition): PlacePoint => ({ latitude: lat, longitude: lng });

/** The two families of PUDOs may use the same ids. */
const keyOf = ({ key, entity }: LiveMapMarker) => `${entity.kind} ${key}`;

const SIDES = ['north', 'south', 'east', 'west'] as const;
const areBounds = (bounds: unknown): bounds is MapBounds =>
  SIDES.every((side) => Number.isFinite((bounds as Partial<MapBounds> | null)?.[side]));

/**
 * Draws a map of the running work where there are tiles for it. Elsewhere it takes no room, and its
 * screen works from its lists.
 */
export function LiveMapCanvas({ model, onSelect, focus, onViewportChange, height }: Props) {
  if (!mapsAvailable()) return null;
  const { lines, areas } = model;
  const markers = model.markers.filter(
    ({ position }) => position && validPlacePoint(pointOf(position)),
  );
  const chosen = markers.find(({ highlighted }) => highlighted);
  const select = (key: string) => {
    const pressed =
      markers.find((marker) => keyOf(marker) === key) ?? lines.find((line) => line.key === key);
    if (pressed) onSelect(pressed.entity);
  };
  const letters = Object.keys(LETTERS).filter((letter) =>
    markers.some(({ label }) => label === letter),
  );
  return (
    <Stack gap={1}>
      <ExploreMap
        markers={markers.map((marker) => ({
          key: keyOf(marker),
          point: pointOf(marker.position),
          title: marker.title,
          label: marker.label,
          color: LETTERS[marker.label]?.color,
          faded: marker.faded,
          highlighted: marker.highlighted,
        }))}
        lines={lines.map(({ key, path }) => ({ key, path: path.map(pointOf) }))}
        areas={areas.flatMap(({ key, bounds }) => (areBounds(bounds) ? [{ key, bounds }] : []))}
        onPress={select}
        focus={
          focus && {
            of: chosen ? keyOf(chosen) : `${focus.lat},${focus.lng}`,
            point: pointOf(focus),
          }
        }
        start={pointOf(DEFAULT_CENTER)}
        onViewChange={onViewportChange}
        height={height}
      />
      <ThemedText variant="caption" tone="muted">
        {joined(...letters.map((letter) => `${letter} ${orDash(LETTERS[letter]?.means)}`))}
      </ThemedText>
    </Stack>
  );
}
