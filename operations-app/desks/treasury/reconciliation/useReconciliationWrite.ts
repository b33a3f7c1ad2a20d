import { usePressedForm, useToldHere } from '../../../desk-kit/write/toldHere';
import { type OutcomePlace, useWrite } from '../../../desk-kit/write/useWrite';
import { TREASURY_WRITE } from '../treasuryWrite';

interface Job {
  /** Gives nothing when the worker chose no photo after all. */
  send: () => Promise<unknown>;
  done: string;
}

/** All that is sent from the reconciliation, one at a time. */
export function useReconciliationWrite(keepAt: OutcomePlace) {
  const pressed = usePressedForm();
  const write = useWrite({
    ...TREASURY_WRITE,
    send: async ({ send }: Job) => (await send()) !== undefined,
    done: (sent, { done }) => (sent ? done : undefined),
    keepAt,
  });
  return { ...write, ...pressed };
}

export type ReconciliationWrite = ReturnType<typeof useReconciliationWrite>;

/** For one of its forms, which tells how its own write ended: the tab is long. */
export function useFormWrite(write: ReconciliationWrite) {
  const { isTold, tellHere } = useToldHere(write);
  return {
    busy: write.busy,
    outcome: isTold ? write.outcome : undefined,
    run: (job: Job) => {
      tellHere();
      return write.run(job);
    },
  };
}
