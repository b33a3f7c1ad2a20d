import { withDeadline } from '../platform/deadline';
import type { PlacePoint } from './placePoint';

/** Finds where the device is; may fail, or find nothing. */
export type Locate<Place = PlacePoint> = () => Promise<Place | null | undefined>;

/** The place that is found within the time allowed; nothing when the search fails or takes longer. */
export async function placeInTime<Place>(
  locate: Locate<Place>,
  timeAllowedMs = 20_000,
): Promise<Place | null | undefined> {
  try {
    return await withDeadline(locate(), timeAllowedMs, 'No place was found in time');
  } catch {
    return null;
  }
}
