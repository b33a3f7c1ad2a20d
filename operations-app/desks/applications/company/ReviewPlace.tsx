import { Button, MapboxMap, Stack, ThemedText, validPlacePoint } from '@vemora/ui';
import { useState } from 'react';

interface Props {
  /** As the form has them: a number, its text, or anything else. */
  latitude: unknown;
  longitude: unknown;
}

function coordinate(value: unknown): number {
  if (typeof value === 'number') return value;
  return typeof value === 'string' && value.trim() ? Number(value) : Number.NaN;
}

/** Shows where an applicant put their place. */
export function ReviewPlace({ latitude, longitude }: Props) {
  const [map, setMap] = useState(false);
  const [numbers, setNumbers] = useState(false);
  const point = { latitude: coordinate(latitude), longitude: coordinate(longitude) };
  if (!validPlacePoint(point)) {
    return (
      <ThemedText variant="bodySmall" tone="muted">
        Map place not saved.
      </ThemedText>
    );
  }
  return (
    <Stack gap={2}>
      <Button block variant="secondary" size="sm" icon="map" onPress={() => setMap(!map)}>
        {map ? 'Hide map' : 'See place on map'}
      </Button>
      {map && <MapboxMap value={point} height={240} />}
      <Button
        variant="secondary"
        size="sm"
        onPress={() => setNumbers(!numbers)}
        style={{ alignSelf: 'flex-start' }}
      >
        {numbers ? 'Hide coordinates' : 'Advanced: show coordinates'}
      </Button>
      {numbers && <ThemedText selectable>{`${point.latitude}, ${point.longitude}`}</ThemedText>}
    </Stack>
  );
}
