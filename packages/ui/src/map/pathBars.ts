import type { WorldPosition } from './projection';

const POINT_BUDGET = 160;

/** A long path as about 160 of its points, always with both ends. */
export function thinned<Point>(path: readonly Point[]): Point[] {
  const step = Math.max(1, Math.ceil(path.length / POINT_BUDGET));
  return path.filter((_, index) => index % step === 0 || index === path.length - 1);
}

export interface PathBar {
  middle: WorldPosition;
  length: number;
  /** In radians, clockwise from the east. */
  angle: number;
}

/** The straight pieces that join positions in their order. */
export const pathBars = (positions: readonly WorldPosition[]): PathBar[] =>
  positions.slice(1).map((end, index) => {
    const start = positions[index] ?? end;
    const [across, down] = [end.x - start.x, end.y - start.y];
    return {
      middle: { x: start.x + across / 2, y: start.y + down / 2 },
      length: Math.hypot(across, down),
      angle: Math.atan2(down, across),
    };
  });
