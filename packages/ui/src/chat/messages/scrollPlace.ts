/** Where the view stands in a list of messages, in points. */
export interface ScrollPlace {
  toNewest: number;
  toOldest: number;
  /** How much is seen at once. */
  screen: number;
}

/** This near the newest message, the view follows what arrives; farther away it stays. */
export const FOLLOW_WITHIN = 120;
/** Farther away than this, the reader is told of new messages. */
export const AWAY_BEYOND = 160;
export const SAMPLE_EVERY_MS = 64;

const NEAR_OLDEST = 0.3;

export const isNearOldest = ({ toOldest, screen }: ScrollPlace): boolean =>
  toOldest < NEAR_OLDEST * screen;
