import { mayHaveGoneThrough } from '@vemora/ui';
import { errText } from '../../desk-kit/outcome/failureWords';
import type { WriteOutcome } from '../../desk-kit/outcome/outcome';
import { useLast } from '../../desk-kit/read/useLast';
import type { AsSeen } from '../../desk-kit/write/asSeen';
import { useWrite, type Write } from '../../desk-kit/write/useWrite';

const whyNot = (error: unknown): string =>
  mayHaveGoneThrough(error)
    ? 'No answer came. This may have gone through: check before you try again.'
    : 'That did not work. Try again.';

/** What every write of the merchant tools has in common. */
export const MERCHANT_WRITE = {
  failed: (error: unknown) => errText(error, whyNot(error)),
  refresh: ['merchant-accounts'],
  refreshAlways: true,
} as const;

/** What is decided, of the records that a panel shows. */
export interface Subject {
  id?: string;
}

export interface Action<Still = undefined> extends Subject {
  send: (still: Still) => Promise<unknown>;
  /** What is said after a success. */
  done: string;
  /** Whom it is for, where the outcome is told after the panel was left. */
  name?: string | null;
}

export interface Act<Still> {
  /** Sends one request, unless another one of this panel is on its way. */
  run: (action: Action<Still>) => Promise<unknown>;
  pending: boolean;
  /** For a form of the panel, which it sends: `act.with({ form })`. */
  with: Write<unknown, Action<Still>>['with'];
  /** What the last action that ended came to; it stays while another one runs. */
  outcome?: WriteOutcome;
}

/**
 * Runs the writes of one panel.
 * @param restsOn The record of an action's id, for what the service decides without asking for its version.
 */
export function useAct<Still = undefined>(restsOn?: AsSeen<Still, Action<Still>>): Act<Still> {
  const write = useWrite<unknown, Action<Still>, Still>({
    ...MERCHANT_WRITE,
    restsOn,
    send: ({ send }: Action<Still>, { still }) => send(still),
    done: (_, { done }) => done,
    of: ({ id, name }) => (id === undefined ? undefined : { id, name }),
  });
  const { run, busy, outcome } = write;
  return {
    run,
    with: write.with,
    pending: busy,
    outcome: useLast(outcome?.text ? outcome : undefined),
  };
}
