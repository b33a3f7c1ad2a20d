/** The side of a photo's tile in a message. */
export const tileSide = (photoCount: number): number => (photoCount === 1 ? 180 : 116);

/** The side of a photo that is looked at by itself. */
export const fullSizeSide = (window: { width: number; height: number }): number =>
  Math.max(200, Math.min(window.width - 16, window.height - 140, 900));
