/** How something looks at a moment of its movement. */
export interface Moment {
  /** In milliseconds from the start. */
  at: number;
  opacity: number;
  scale?: number;
}

/** The first moment is the start; what moves once keeps the look of the last. */
export type Motion = readonly [Moment, ...Moment[]];

/** The look of the last moment, and when it is reached. */
export const endOf = (motion: Motion): Moment => motion.at(-1) ?? motion[0];
