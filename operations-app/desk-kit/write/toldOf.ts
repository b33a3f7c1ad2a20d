import type { OutcomePlace, WriteOutcome } from './useWrite';

/** What a write came to, with the name of the record that it was for. */
export const named = (record: string, outcome: WriteOutcome): WriteOutcome =>
  outcome.text ? { ...outcome, text: `${record}: ${outcome.text}` } : outcome;

/** Where the outcome is told on once its record has left the screen: there it names the record. */
export const toldOf = (record: string, { outcome, tell }: OutcomePlace): OutcomePlace => ({
  outcome,
  tell: (next) => tell(next && named(record, next)),
});
