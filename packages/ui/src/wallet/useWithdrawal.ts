import { useRef, useState } from 'react';
import { isApiError } from '../account/accountKit';
import type { Tone } from '../components/Badge';
import { requestKey } from '../offline/requestKey';
import { errorMessage } from '../states/errorMessage';
import type { PayoutCardApi, PayoutSummary } from './payoutRecords';
import { payoutAmountProblem } from './payoutRules';
import type { PayoutSummaryState } from './usePayoutSummary';

export interface Outcome {
  tone: Tone;
  text: string;
}

const UNCONFIRMED = 'We could not confirm the request. Check your money before trying again.';

const NOT_PAID: Outcome = {
  tone: 'alert',
  text: 'The withdrawal did not complete. Check your withdrawal history and available balance.',
};
const RECORDED: Outcome = {
  tone: 'success',
  text: 'Withdrawal request recorded. Check its status below.',
};
const OUTCOMES: Partial<Record<string, Outcome>> = {
  FAILED: NOT_PAID,
  CANCELLED: NOT_PAID,
  RECONCILIATION_REQUIRED: {
    tone: 'alert',
    text: 'Vemora is checking whether the money was sent. Do not request again until this is resolved.',
  },
  SUCCESSFUL: { tone: 'success', text: 'Withdrawal confirmed as paid.' },
};

/** Time-outs and "too many requests" say nothing about what became of the request. */
const UNDECIDED = [408, 429];

const isRefusal = (error: unknown): boolean =>
  isApiError(error) &&
  error.status >= 400 &&
  error.status < 500 &&
  !UNDECIDED.includes(error.status);

/**
 * Asking for money. Until the service has decided about a request, the only one possible is the same
 * amount under the same key, so that nothing is paid twice.
 */
export function useWithdrawal(
  api: PayoutCardApi,
  { summary, load, take, write, writing }: PayoutSummaryState,
) {
  const [typed, setTyped] = useState('');
  const [isUndecided, setUndecided] = useState(false);
  const [outcome, setOutcome] = useState<Outcome>();
  const key = useRef<string>(undefined);

  // What isn't shown isn't sent.
  const amount = summary?.blocked ? '' : typed.trim();
  const problem = summary && payoutAmountProblem(amount, summary);
  const isSound = amount !== '' && !problem;
  const mayRequest = isSound && summary?.canRequest === true && writing === undefined;

  const decided = () => {
    key.current = undefined;
    setUndecided(false);
  };

  const answered = (answer: PayoutSummary) => {
    const told = OUTCOMES[answer.payout?.status ?? ''] ?? RECORDED;
    decided();
    setTyped('');
    take(answer);
    setOutcome(told);
  };

  const failed = async (error: unknown) => {
    if (isRefusal(error)) {
      decided();
      setOutcome({ tone: 'alert', text: errorMessage(error, UNCONFIRMED) });
    } else {
      setTyped(amount);
      setUndecided(true);
      setOutcome({ tone: 'alert', text: UNCONFIRMED });
    }
    await load();
  };

  const request = async () => {
    if (!mayRequest) return;
    await write('request', async () => {
      setOutcome(undefined);
      const thisKey = key.current ?? `payout-${requestKey()}`;
      key.current = thisKey;
      await Promise.resolve()
        .then(() => api.request(amount, thisKey))
        .then(answered)
        .catch(failed);
    });
  };

  return {
    typed,
    setTyped,
    amount,
    problem,
    /** The amount could be asked for, if the service takes requests now. */
    isSound,
    mayRequest,
    /** Nobody knows yet what became of the last request. */
    isUndecided,
    outcome,
    request,
  };
}

export type Withdrawal = ReturnType<typeof useWithdrawal>;
