import { mayHaveGoneThrough } from '@vemora/ui';
import { useLast } from '../../desk-kit/read/useLast';
import { errText } from '../../desk-kit/write/failureWords';
import { changedOr } from '../../desk-kit/write/useFreshCheck';
import { useWrite, type WriteOutcome } from '../../desk-kit/write/useWrite';

const whyNot = (error: unknown): string =>
  mayHaveGoneThrough(error)
    ? 'No answer came. This may have gone through: check before you try again.'
    : 'That did not work. Try again.';

/** What every write of the merchant tools has in common. */
export const MERCHANT_WRITE = {
  done: 'Saved.',
  failed: changedOr((error) => errText(error, whyNot(error))),
  refresh: ['merchant-accounts'],
  refreshAlways: true,
} as const;

export interface Act {
  /** Sends one request, unless another one of this panel is on its way. */
  run: (action: () => Promise<unknown>) => Promise<unknown>;
  pending: boolean;
  /** What the last action that ended came to; it stays while another one runs. */
  outcome?: WriteOutcome;
}

/** Runs the writes of one panel. */
export function useAct(done: string = MERCHANT_WRITE.done): Act {
  const { run, busy, outcome } = useWrite({
    ...MERCHANT_WRITE,
    send: (action: () => Promise<unknown>) => action(),
    done,
  });
  return { run, pending: busy, outcome: useLast(outcome?.text ? outcome : undefined) };
}
