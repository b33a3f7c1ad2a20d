import { mayHaveGoneThrough } from '@vemora/ui';
import { errText } from '../../desk-kit/outcome/failureWords';
import type { RecordOf } from '../../desk-kit/typing/recordOf';
import type { AsSeen } from '../../desk-kit/write/asSeen';
import { useWrite } from '../../desk-kit/write/useWrite';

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

export interface Action<Still> {
  send: (still: Still) => Promise<unknown>;
  /** What is said after a success. */
  done: string;
  /** The record, where no form names it. */
  of?: RecordOf;
}

/** The work of one tool: it sends one thing at a time, whatever record that is for. */
export const useAct = <Still = undefined>(restsOn?: AsSeen<Still, Action<Still>>) =>
  useWrite<unknown, Action<Still>, Still>({
    ...MERCHANT_WRITE,
    restsOn,
    of: ({ of }) => of,
    send: ({ send }, { still }) => send(still),
    done: (_, { done }) => done,
  });

export type Act<Still = undefined> = ReturnType<typeof useAct<Still>>;
