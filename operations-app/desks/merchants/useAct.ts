import { mayHaveGoneThrough } from '@vemora/ui';
import type { SentForm } from '../../desk-kit/form/sentForm';
import { errText } from '../../desk-kit/outcome/failureWords';
import type { AsSeen } from '../../desk-kit/write/asSeen';
import { type Sending, useWrite } from '../../desk-kit/write/useWrite';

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
}

interface Options<Still> {
  form?: SentForm;
  /** The record, for what the service decides without asking for its version. */
  restsOn?: AsSeen<Still, unknown>;
}

/** What can be done about one record, one thing at a time. */
export const useAct = <Still = undefined>(options: Options<Still> = {}) =>
  useWrite({
    ...MERCHANT_WRITE,
    ...options,
    send: ({ send }: Action<Still>, { still }: Sending<Still>) => send(still),
    done: (_, { done }) => done,
  });
