import type { PlacePoint } from './placePoint';

/** Finds where the device is; may fail, or find nothing. */
export type Locate = () => Promise<PlacePoint | null | undefined>;

const TIME_ALLOWED_MS = 20_000;

/** The place that is found within the time allowed; nothing when the search fails or takes longer. */
export async function placeInTime(locate: Locate): Promise<PlacePoint | null | undefined> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const timeIsUp = new Promise<null>((resolve) => {
    timer = setTimeout(() => resolve(null), TIME_ALLOWED_MS);
  });
  try {
    return await Promise.race([locate(), timeIsUp]);
  } catch {
    return null;
  } finally {
    clearTimeout(timer);
  }
}
