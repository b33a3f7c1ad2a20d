/** A point on the earth in decimal degrees. */
export interface PlacePoint {
  latitude: number;
  longitude: number;
}

const within = (value: unknown, limit: number) =>
  typeof value === 'number' && Math.abs(value) <= limit;

export const validPlacePoint = (point: PlacePoint | null | undefined): point is PlacePoint =>
  Boolean(point) && within(point?.latitude, 90) && within(point?.longitude, 180);
