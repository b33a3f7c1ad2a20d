/** What a write came to, for the line that tells it. */
export interface WriteOutcome {
  /** Rises with every write of the application, so that a shared line can show the latest. */
  turn: number;
  tone: 'info' | 'warning' | 'alert';
  /** The id of the record that it is about. */
  about?: string;
  /** What its record is called, for lines that stand where that has gone. */
  record?: string;
  /** Absent while the write runs, and after one that has nothing to say. */
  text?: string;
  /** What the worker can do about it at once. */
  action?: { label: string; onPress: () => void };
  /** What went wrong, for desks that read more from a refusal than its words. */
  error?: unknown;
  /** Where the write was sent from; only of a failure that is told after its screen was left. */
  sentFrom?: SentFrom;
  /** The write's own line, for `<Outcome>`. */
  line?: OwnLine;
}

/** Whether the line stands on the screen at which a write says how it ended. */
export interface OwnLine {
  /** It is drawn; gives what to call when it goes. */
  enter: () => () => void;
  /** It was drawn and has gone. One that never was may be drawn by other means than `<Outcome>`. */
  hasGone: () => boolean;
}

export function ownLine(onEnter: () => void): OwnLine {
  let drawn: number | undefined;
  return {
    enter: () => {
      drawn = (drawn ?? 0) + 1;
      onEnter();
      return () => {
        drawn = (drawn ?? 0) - 1;
      };
    },
    hasGone: () => drawn === 0,
  };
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

/** For the end of a line that tells of a dialog which has gone: what was typed in it. */
export const givenBack = (outcome: WriteOutcome, typed: string | undefined): WriteOutcome =>
  outcome.text && typed
    ? { ...outcome, text: `${outcome.text} You had typed: “${typed}”` }
    : outcome;

/** Of several, the one that ended last; those of writes that still run say nothing. */
export const latest = (
  one: WriteOutcome | undefined,
  other: WriteOutcome | undefined,
): WriteOutcome | undefined => (one && other && one.turn < other.turn ? other : (one ?? other));
