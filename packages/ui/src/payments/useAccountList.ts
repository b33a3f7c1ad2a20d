import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { errorMessage } from '../states/errorMessage';
import type { FinancialAccount, FinancialAccountsApi } from './financialAccount';
import { mayHaveGoneThrough } from './mayHaveGoneThrough';

/** Gives what a call came to instead of throwing. */
const outcomeOf = <Value>(call: () => Promise<Value>) =>
  Promise.resolve()
    .then(call)
    .then(
      (value) => ({ value, failed: false as const }),
      (error: unknown) => ({ error, failed: true as const }),
    );

/** The accounts behind an adapter, and the one action at a time that changes them. */
export function useAccountList(api: FinancialAccountsApi, onActionFailed: () => void) {
  const [listed, setListed] = useState<{ api: typeof api; accounts: FinancialAccount[] }>();
  const [loaded, setLoaded] = useState(false);
  const [error, setError] = useState<string>();
  const [busy, setBusy] = useState(false);
  const running = useRef(false);
  const latestRead = useRef(0);

  /** @param actionError Stays on the screen, whatever the read comes to. */
  const read = async (actionError?: string) => {
    latestRead.current += 1;
    const thisRead = latestRead.current;
    const list = await outcomeOf(() => api.list());
    if (thisRead !== latestRead.current) return;
    setLoaded(!list.failed);
    if (!list.failed) setListed({ api, accounts: list.value });
    const readError = list.failed ? errorMessage(list.error, 'Could not load accounts') : undefined;
    setError(actionError ?? readError);
  };
  const readAnew = useEffectEvent(() => read());
  // biome-ignore lint/correctness/useExhaustiveDependencies: another adapter has other accounts
  useEffect(() => {
    readAnew();
  }, [api]);

  /** Runs an action, unless another is running, and reads the list again. */
  const act = async (action: () => Promise<unknown>) => {
    if (running.current) return;
    running.current = true;
    setBusy(true);
    const outcome = await outcomeOf(action);
    if (!outcome.failed) {
      await read();
    } else {
      const actionError = errorMessage(outcome.error, 'Action failed');
      onActionFailed();
      setLoaded(false);
      setError(actionError);
      if (mayHaveGoneThrough(outcome.error)) await read(actionError);
    }
    running.current = false;
    setBusy(false);
  };

  return {
    /** Nothing until the first answer. */
    accounts: listed?.api === api ? listed.accounts : undefined,
    /** The last read succeeded, and no action has failed since. */
    loaded,
    error,
    busy,
    act,
  };
}

export type AccountList = ReturnType<typeof useAccountList>;
