/** What a write came to. */
export interface WriteOutcome {
  /** Rises with every write of the application: of several, the latest speaks. */
  turn: number;
  tone: 'info' | 'warning' | 'alert';
  /** Absent while the write runs, and after one that has nothing to say. */
  text?: string;
  /** The id of the record that it was for. */
  about?: string;
  /** What its record is called, where the line tells it. */
  record?: string;
  /** Its own `<Outcome>` says it; otherwise the line over the lower edge does. */
  isHere?: boolean;
  /** What went wrong, for desks that read more from a refusal than its words. */
  error?: unknown;
}

/** Of several, the one that ended last; those of writes that still run say nothing. */
export const latest = (
  one: WriteOutcome | undefined,
  other: WriteOutcome | undefined,
): WriteOutcome | undefined => (one && other && one.turn < other.turn ? other : (one ?? other));

/** Tells whether an `<Outcome>` is in sight, with room for the words. */
export type Look = (words: string, tell: (isInSight: boolean) => void) => void;

/** Where `<Outcome>` stands for a write. */
export interface OutcomePlaces {
  looks: ReadonlySet<Look>;
  /** Gives what takes it away. */
  add: (look: Look) => () => void;
}

/** @param onEmpty Called when the last one has gone. */
export function outcomePlaces(onEmpty: () => void): OutcomePlaces {
  const looks = new Set<Look>();
  return {
    looks,
    add: (look) => {
      looks.add(look);
      return () => {
        looks.delete(look);
        // One that is only drawn again comes back at once.
        queueMicrotask(() => looks.size || onEmpty());
      };
    },
  };
}
