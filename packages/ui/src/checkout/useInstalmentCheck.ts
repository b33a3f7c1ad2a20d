import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { isOnline, subscribeNetwork } from '../offline/networkMonitor';
import { onLeavingForeground } from '../platform/appActivity';
import type { InstalmentPage } from './instalments';

const SHOWN_MS = 30_000;

type Check =
  | { step: 'idle' }
  | { step: 'loading' }
  | { step: 'failed' }
  | { step: 'shown'; page: InstalmentPage };

const IDLE: Check = { step: 'idle' };

/**
 * One look at a customer's payments. What was read is gone after half a minute, and at once when the
 * application is left, the connection goes or the screen closes.
 */
export function useInstalmentCheck(readPage: (cursor?: string) => Promise<InstalmentPage>) {
  const [check, setCheck] = useState(IDLE);
  /** The read that is awaited; an answer to any other is dropped. */
  const awaited = useRef<object>(undefined);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const clear = () => {
    awaited.current = undefined;
    clearTimeout(timer.current);
    setCheck(IDLE);
  };

  const load = async (cursor?: string) => {
    if (awaited.current || !isOnline()) return;
    clear();
    const read = {};
    awaited.current = read;
    setCheck({ step: 'loading' });
    const outcome: Check = await Promise.resolve()
      .then(() => readPage(cursor))
      .then(
        (page) => ({ step: 'shown', page }),
        () => ({ step: 'failed' }),
      );
    if (awaited.current !== read) return;
    awaited.current = undefined;
    setCheck(outcome);
    if (outcome.step === 'shown') timer.current = setTimeout(clear, SHOWN_MS);
  };

  const clearNow = useEffectEvent(clear);
  useEffect(() => {
    const stops = [
      onLeavingForeground(() => clearNow()),
      subscribeNetwork(() => {
        if (!isOnline()) clearNow();
      }),
    ];
    return () => {
      for (const stop of stops) stop();
      awaited.current = undefined;
      clearTimeout(timer.current);
    };
  }, []);

  return { check, load, clear };
}
