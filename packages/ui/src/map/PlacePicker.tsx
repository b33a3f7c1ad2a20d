import { useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../components/Button';
import { InlineAlert } from '../components/InlineAlert';
import { moveFocus } from '../components/interaction';
import { ThemedText } from '../components/Text';
import { MarkOnMap } from './MarkOnMap';
import { tilesAvailable } from './mapTiles';
import { currentMapboxToken, publicMapboxToken } from './mapToken';
import { type Locate, placeInTime } from './placeInTime';
import { type PlacePoint, validPlacePoint } from './placePoint';

/** How a place was found: by the device, or marked on the map. */
export type PlaceSource = 'GPS' | 'PIN_DROP';

export interface PlacePickerProps {
  value?: PlacePoint | null;
  /** Called once for each place that is chosen, with the point as it was found. */
  onChange: (point: PlacePoint, source: PlaceSource) => void;
  /** Finds where the device is. Without it only the map is offered. */
  locate?: Locate;
  /** Drawn as a line on the map, which opens where it lies: the points that were marked before. */
  path?: readonly PlacePoint[];
  /** Taken instead of the token of every map. */
  token?: string;
  disabled?: boolean;
  testID?: string;
  /** Label of the button that asks the device. */
  currentLabel?: string;
  /** Shown while a place is set. */
  selectedLabel?: string;
}

const SELECTED = 'Place selected';

/** Takes a place from the device's location or from a mark on the map. */
export function PlacePicker({
  value,
  onChange,
  locate,
  path,
  token,
  disabled = false,
  testID = 'place-picker',
  currentLabel = 'Use my location',
  selectedLabel = SELECTED,
}: PlacePickerProps) {
  const [mapOpen, setMapOpen] = useState(false);
  const [locating, setLocating] = useState(false);
  const [notFound, setNotFound] = useState(false);

  /** The running request. An answer to any other is stale and changes nothing. */
  const request = useRef<object>(undefined);
  const dropRequest = () => {
    request.current = undefined;
    setLocating(false);
    setNotFound(false);
  };

  // An answer that arrives later meets the picker as it is then.
  const latest = useRef({ onChange, disabled });
  useLayoutEffect(() => {
    latest.current = { onChange, disabled };
  });
  if (disabled && locating) setLocating(false);
  useLayoutEffect(() => {
    if (disabled) request.current = undefined;
    return () => {
      request.current = undefined;
    };
  }, [disabled]);

  const mapButton = useRef<View>(null);
  const choose = (point: PlacePoint, source: PlaceSource) => {
    if (!validPlacePoint(point) || latest.current.disabled) return;
    dropRequest();
    latest.current.onChange(point, source);
    setMapOpen(false);
  };

  const findMe = async () => {
    if (!locate || disabled || request.current) return;
    const mine = {};
    request.current = mine;
    setLocating(true);
    setNotFound(false);
    const point = await placeInTime(locate);
    if (request.current !== mine) return;
    if (validPlacePoint(point)) {
      choose(point, 'GPS');
    } else {
      dropRequest();
      setNotFound(true);
    }
  };

  const toggleMap = () => {
    dropRequest();
    setMapOpen(!mapOpen);
  };

  const selected = validPlacePoint(value) ? value : null;
  const mapAvailable = tilesAvailable(
    token === undefined ? currentMapboxToken() : publicMapboxToken(token),
  );
  return (
    <View testID={testID} style={styles.picker}>
      {selected && (
        <ThemedText variant="subheading" aria-live="polite">
          {selectedLabel.trim() || SELECTED}
        </ThemedText>
      )}
      {locate && (
        <Button
          variant={selected ? 'secondary' : 'primary'}
          size="lg"
          block
          icon="location"
          disabled={disabled}
          loading={locating}
          onPress={findMe}
          testID={`${testID}-current`}
        >
          {currentLabel}
        </Button>
      )}
      {mapAvailable ? (
        <Button
          ref={mapButton}
          variant="secondary"
          size="lg"
          block
          icon="map"
          disabled={disabled}
          onPress={toggleMap}
          testID={`${testID}-map-toggle`}
        >
          {mapOpen ? 'Cancel map' : 'Choose on map'}
        </Button>
      ) : (
        <ThemedText>Map not available.{locate ? ' Use your location instead.' : ''}</ThemedText>
      )}
      {mapOpen && mapAvailable && (
        <MarkOnMap
          value={selected}
          path={path}
          token={token}
          disabled={disabled}
          onMark={dropRequest}
          onChoose={(point) => {
            choose(point, 'PIN_DROP');
            moveFocus(mapButton);
          }}
          testID={`${testID}-map`}
        />
      )}
      {notFound && (
        <InlineAlert tone="warning">
          {mapAvailable
            ? 'Could not find you. Try again or choose on map.'
            : 'Could not find you. Turn on location and try again.'}
        </InlineAlert>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ picker: { gap: 10 } });
