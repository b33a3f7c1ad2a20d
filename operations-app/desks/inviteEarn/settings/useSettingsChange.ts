import { useState } from 'react';
import { orDoubt } from '../../../desk-kit/write/failureWords';
import { changedOr } from '../../../desk-kit/write/useFreshCheck';
import { type OutcomePlace, useWrite, type Write } from '../../../desk-kit/write/useWrite';

type Change = Write<unknown, () => Promise<unknown>>;

/** A change as one form sees it: its outcome is there only when it failed and came from this form. */
export type ChangeAt = (form: string) => Change;

/**
 * The writes of all settings, of which only one is on its way at a time. How it ended stands at the top of
 * the page; a failure also where the button is, which may be far below.
 * @param keepAt Tells a failure on when the page has been left.
 */
export function useSettingsChange(keepAt: OutcomePlace) {
  const [from, setFrom] = useState<string>();
  const change: Change = useWrite({
    send: (write: () => Promise<unknown>) => write(),
    done: 'Saved as a new version. Earned commissions keep the version they were earned under.',
    failed: changedOr(orDoubt('Could not save.')),
    refresh: ['ie-settings'],
    keepAt,
  });
  const changeAt: ChangeAt = (form) => ({
    ...change,
    outcome: from === form && change.outcome?.tone === 'alert' ? change.outcome : undefined,
    run: (write) => {
      if (!change.busy) setFrom(form);
      return change.run(write);
    },
  });
  return { change, changeAt };
}
