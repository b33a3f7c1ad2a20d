import { useRef, useState } from 'react';
import { writeMessageOf } from '../account/writeMessageOf';

/** A refusal in words of our own, which are shown as they stand. */
export class OwnRefusal extends Error {}

/** @param say The sentence for any other failure; a check that changes nothing has its own. */
export const failureText = (failure: unknown, say = writeMessageOf): string =>
  failure instanceof OwnRefusal ? failure.message : say(failure);

interface State {
  /** The key of the action that runs. */
  busy?: string;
  /** What the last action failed with. */
  error?: string;
  /** The key of the last action, where it succeeded. */
  done?: string;
}

/**
 * The actions of one card or page, of which only one runs at a time. Each has a key.
 *
 * @param onRunning is told when one starts and when it ends, also once the card is gone
 */
export function useActions(onRunning?: (running: boolean) => void) {
  // A second press can come before the first one's effect is drawn.
  const running = useRef(false);
  const [state, setState] = useState<State>({});

  /**
   * For an action that a field starts, which tells its failure itself: gives the answer back, or fails.
   *
   * @param refusal is what the field reads while another action runs
   */
  const hold = async <Answer>(
    key: string,
    action: () => Promise<Answer>,
    refusal: string,
  ): Promise<Answer> => {
    if (running.current) throw new OwnRefusal(refusal);
    running.current = true;
    setState((now) => ({ ...now, busy: key }));
    onRunning?.(true);
    return action().finally(() => {
      running.current = false;
      setState((now) => ({ ...now, busy: undefined }));
      onRunning?.(false);
    });
  };

  /** Runs an action and tells its failure in `error`. Gives whether it succeeded; ignored while another runs. */
  const run = async (key: string, action: () => Promise<unknown>): Promise<boolean> => {
    if (running.current) return false;
    setState({});
    const error = await hold(key, action, '').then(
      () => undefined,
      (failure) => failureText(failure),
    );
    setState((now) => ({ busy: now.busy, ...(error ? { error } : { done: key }) }));
    return !error;
  };

  /** Takes away what the last action said. */
  const clear = () => setState(({ busy }) => ({ busy }));

  return { ...state, run, hold, clear };
}
