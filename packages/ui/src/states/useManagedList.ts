import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { mayHaveGoneThrough } from '../payments/mayHaveGoneThrough';
import { errorMessage } from './errorMessage';
import { useLatestRead } from './useLatestRead';

/** Gives what a call came to instead of throwing. */
const outcomeOf = <Value>(call: () => Promise<Value>) =>
  Promise.resolve()
    .then(call)
    .then(
      (value) => ({ value, failed: false as const }),
      (error: unknown) => ({ error, failed: true as const }),
    );

interface Options {
  /** Shown for a failed read that says nothing itself. */
  unread: string;
  onActionFailed?: () => void;
}

/**
 * The list behind a host's adapter, and the actions that change it. The list is read again after each, and
 * whenever there is another adapter.
 */
export function useManagedList<Item>(
  api: { list: () => Promise<Item[]> },
  { unread, onActionFailed }: Options,
) {
  const [listed, setListed] = useState<{ api: typeof api; items: Item[] }>();
  const [loaded, setLoaded] = useState(false);
  const [error, setError] = useState<string>();
  const [busy, setBusy] = useState(false);
  const running = useRef(0);
  const beginRead = useLatestRead();
  // The host may have replaced its adapter by the time an action ends.
  const currentApi = useRef(api);

  /** @param actionError Stays on the screen, whatever the read comes to. */
  const read = async (actionError?: string) => {
    const isLatest = beginRead();
    const from = currentApi.current;
    const list = await outcomeOf(() => from.list());
    if (!isLatest()) return;
    setLoaded(!list.failed);
    if (!list.failed) setListed({ api: from, items: list.value });
    setError(actionError ?? (list.failed ? errorMessage(list.error, unread) : undefined));
  };
  const readAnew = useEffectEvent(() => read());
  useEffect(() => {
    currentApi.current = api;
    readAnew();
  }, [api]);

  /** Runs an action, also while others are running, and reads the list again. */
  const actMeanwhile = async (action: () => Promise<unknown>) => {
    running.current += 1;
    setBusy(true);
    const outcome = await outcomeOf(action);
    if (!outcome.failed) {
      await read();
    } else {
      const actionError = errorMessage(outcome.error, 'Action failed');
      onActionFailed?.();
      setLoaded(false);
      setError(actionError);
      if (mayHaveGoneThrough(outcome.error)) await read(actionError);
    }
    running.current -= 1;
    setBusy(running.current > 0);
  };

  return {
    /** Nothing until the first answer. */
    items: listed?.api === api ? listed.items : undefined,
    /** The last read succeeded, and no action has failed since. */
    loaded,
    error,
    busy,
    /** Runs an action unless another is running. */
    act: async (action: () => Promise<unknown>) => {
      if (running.current === 0) await actMeanwhile(action);
    },
    actMeanwhile,
  };
}
