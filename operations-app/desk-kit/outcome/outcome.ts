import type { ToldOnce } from './toldOnce';

/** What a write came to. */
export interface WriteOutcome {
  /** Rises with every write of the application: of several, the latest speaks. */
  turn: number;
  tone: 'info' | 'warning' | 'alert';
  /** Absent after a write that has nothing to say. Further lines stand below the first. */
  text?: string;
  /** The id of the record that it was for. */
  about?: string;
  /** What its record is called, where it is told away from it. */
  record?: string;
  /** The form that it has sent, where several share the write. */
  form?: string;
  /** What went wrong, for desks that read more from a refusal than its words. */
  error?: unknown;
  /** For the `<Outcome>` that shows it. */
  told: ToldOnce;
}

/** Of several, the one that ended last. */
export const latest = (
  one: WriteOutcome | undefined,
  other: WriteOutcome | undefined,
): WriteOutcome | undefined => (one && other && one.turn < other.turn ? other : (one ?? other));

let turns = 0;

/** Counted here, since components take a module's variables as constants. */
export function nextTurn(): number {
  turns += 1;
  return turns;
}
