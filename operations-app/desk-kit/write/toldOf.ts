import type { OutcomePlace } from './useWrite';

/** Where the outcome is told on once its record has left the screen: there it names the record. */
export const toldOf = (record: string, { outcome, tell }: OutcomePlace): OutcomePlace => ({
  outcome,
  tell: (next) => tell(next?.text ? { ...next, text: `${record}: ${next.text}` } : next),
});
