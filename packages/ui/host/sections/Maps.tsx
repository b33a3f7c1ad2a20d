/*
 * Shows the maps in their uses: riders with a path between them, a map whose markers can be
 * pressed, a pin to move and a place to choose. The riders' list feeds the first two maps, both as
 * markers and as the line. Pin, pressed marker and chosen place are separate states, so the maps
 * don't move each other.
 */
import { useState } from 'react';
import { Stack } from '../../src/layout/Arrange';
import { ExploreMap } from '../../src/map/ExploreMap';
import { MapboxMap } from '../../src/map/MapboxMap';
import { PlacePicker } from '../../src/map/PlacePicker';
import type { PlacePoint } from '../../src/map/placePoint';
import { currentDevicePlace } from '../../src/platform/deviceLocation';
import { Example } from '../Example';

const SHOP = { latitude: 0.3544, longitude: 32.6137 };
/**
 * The order matters, as the path joins the points in turn: a, b, then the late one, which stands
 * at the shop.
 */
const RIDERS = [
  { key: 'a', label: '1', title: 'David Okello', point: { latitude: 0.3301, longitude: 32.5955 } },
  {
    key: 'b',
    label: '2',
    title: 'Sarah Nansubuga',
    point: { latitude: 0.3092, longitude: 32.5703 },
  },
  { key: 'late', label: '!', title: 'Late', color: '#b3261e', point: SHOP },
];

export function Maps() {
  const [pin, setPin] = useState<PlacePoint>(SHOP);
  // Holds the key of the pressed marker. After a press on b, only the marker of Sarah Nansubuga is
  // highlighted; before the first press the key is undefined and matches none.
  const [chosen, setChosen] = useState<string>();
  // Starts undefined, so the picker is first seen without a place. The disabled picker is held at
  // the shop instead and doesn't read this state.
  const [place, setPlace] = useState<PlacePoint>();
  return (
    <Stack>
      <Example title="Riders and their way">
        <MapboxMap markers={RIDERS} path={RIDERS.map(({ point }) => point)} />
      </Example>
      <Example title="A map to go about on">
        <ExploreMap
          markers={RIDERS.map((rider) => ({ ...rider, highlighted: rider.key === chosen }))}
          lines={[{ key: 'way', path: RIDERS.map(({ point }) => point) }]}
          start={SHOP}
          onPress={setChosen}
        />
      </Example>
      <Example title="A pin to place" width={360}>
        <MapboxMap value={pin} onChange={setPin} testID="pin-map" />
      </Example>
      <Example title="A place to choose" width={480}>
        <PlacePicker value={place} onChange={setPlace} locate={currentDevicePlace} />
      </Example>
      <Example title="Disabled" width={360}>
        <PlacePicker value={SHOP} onChange={setPlace} locate={currentDevicePlace} disabled />
      </Example>
    </Stack>
  );
}
