/** What a write came to, for the line that tells it. */
export interface WriteOutcome {
  /** Rises with every write of the application, so that a shared line can show the latest. */
  turn: number;
  tone: 'info' | 'warning' | 'alert';
  /** Absent while the write runs, and after one that has nothing to say. */
  text?: string;
  /** What went wrong, for desks that read more from a refusal than its words. */
  error?: unknown;
  /** Where the write was sent from; only of a failure that is told after its screen was left. */
  sentFrom?: SentFrom;
}

interface SentFrom {
  /** The screen's route and what it was opened with. */
  name: string;
  params?: object;
}

/** What a write came to, with the name of the record that it was for. */
export const named = (record: string, outcome: WriteOutcome): WriteOutcome =>
  outcome.text && !outcome.text.includes(record)
    ? { ...outcome, text: `${record}: ${outcome.text}` }
    : outcome;

/** Of several, the one that ended last; those of writes that still run say nothing. */
export const latest = (
  one: WriteOutcome | undefined,
  other: WriteOutcome | undefined,
): WriteOutcome | undefined => (one && other && one.turn < other.turn ? other : (one ?? other));
