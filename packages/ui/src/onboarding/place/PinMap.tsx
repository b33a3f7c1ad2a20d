import { MapboxMap } from '../../map/MapboxMap';
import type { PlacePoint } from '../../map/placePoint';

interface Props {
  value?: PlacePoint | null;
  onChange: (point: PlacePoint) => void;
  testID?: string;
}

/** A map that takes a tap as the place of a store or facility, without asking for a confirmation. */
export const PinMap = ({ testID = 'pin-map', ...pin }: Props) => (
  <MapboxMap
    {...pin}
    testID={testID}
    accessibilityLabel="Map. Tap to place the pin at the store or facility."
  />
);
