/*
 * Lets a user mark a place by tapping a map, check the mark and then confirm it. A tap is first
 * reported through `onMark` and then kept here as the mark, which the map shows instead of
 * `value`. The map's `onReadyChange` sets `inSight`, and the mark reaches `onChoose` only by the
 * button, which needs both a mark and `inSight`.
 */
import { useState } from 'react';
import { Button } from '../components/Button';
import { ThemedText } from '../components/Text';
import { MapboxMap } from './MapboxMap';
import type { PlacePoint } from './placePoint';

interface Props {
  /** The place as it stands, shown until another is marked. */
  value: PlacePoint | null;
  path?: readonly PlacePoint[];
  token: string | undefined;
  disabled: boolean;
  onMark: () => void;
  onChoose: (point: PlacePoint) => void;
  testID: string;
}

function advice(mark: PlacePoint | undefined, inSight: boolean): string {
  if (!mark) return 'Tap the map to mark the place.';
  return inSight
    ? 'Is the red mark in the right place?'
    : 'Show the marked place or tap another place.';
}

/** The map on which a place is marked, looked at, and then taken. */
export function MarkOnMap({ value, path, token, disabled, onMark, onChoose, testID }: Props) {
  // Starts empty even when `value` is set, so the button stays disabled until the user taps a
  // place anew.
  const [mark, setMark] = useState<PlacePoint>();
  const [inSight, setInSight] = useState(false);
  const markPlace = (point: PlacePoint) => {
    // PlacePicker drops its running location request here, so that a late answer can't override
    // the place being marked.
    onMark();
    setMark(point);
  };
  return (
    <>
      <ThemedText variant="heading">Where is the place?</ThemedText>
      <ThemedText>Tap your area to zoom in. When you see the right place, tap it.</ThemedText>
      <MapboxMap
        selectionMode
        requireMapImages
        height={320}
        accessibilityLabel="Tap the place on the map"
        value={mark ?? value}
        path={path}
        onChange={disabled ? undefined : markPlace}
        onReadyChange={setInSight}
        token={token}
        testID={testID}
      />
      <ThemedText aria-live="polite">{advice(mark, inSight)}</ThemedText>
      <Button
        size="lg"
        block
        icon="check"
        disabled={disabled || !mark || !inSight}
        onPress={() => mark && onChoose(mark)}
      >
        Use this place
      </Button>
    </>
  );
}
