/** A moment of the past, as the clock counts it. */
export const minutesAgo = (minutes: number): number => Date.now() - minutes * 60_000;

/** The same as answers write it. */
export const timeAgo = (minutes: number): string => new Date(minutesAgo(minutes)).toISOString();
