import { type PlacePoint, validPlacePoint } from '../../map/placePoint';
import type { FormValues } from '../form/formValues';

/** A stored coordinate, which may be a number or its text. Nothing, where none was set. */
const coordinate = (value: unknown): number =>
  value === null || value === undefined || value === '' ? Number.NaN : Number(value);

/** The map point that a form holds, if it is one. */
export function storedPoint({ latitude, longitude }: FormValues): PlacePoint | undefined {
  const point = { latitude: coordinate(latitude), longitude: coordinate(longitude) };
  return validPlacePoint(point) ? point : undefined;
}

/** About ten centimetres. Rounds the exact value: multiplying first would round some down wrongly. */
export const sixDecimals = (degrees: number): number => Number(degrees.toFixed(6));
