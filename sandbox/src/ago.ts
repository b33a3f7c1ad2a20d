/** In minutes, as everything here counts. */
export const HOUR = 60;
export const DAY = 24 * HOUR;

const MINUTE_MS = 60_000;
export const DAY_MS = DAY * MINUTE_MS;

/** A moment of the past, as the clock counts it. */
export const minutesAgo = (minutes: number): number => Date.now() - minutes * MINUTE_MS;

/** The same as answers write it. */
export const timeAgo = (minutes: number): string => new Date(minutesAgo(minutes)).toISOString();

/** How long ago an answer's moment was. */
export const minutesSince = (time: string): number =>
  Math.floor((Date.now() - Date.parse(time)) / MINUTE_MS);
