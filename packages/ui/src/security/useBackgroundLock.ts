import { useEffect, useRef, useState } from 'react';
import { onBackground } from '../platform/appActivity';
import { withDeadline } from '../platform/deadline';
import { isAppLockEnabled } from './appLock';

/** Device storage can hang; nobody should look at an empty screen for ever. */
const LONGEST_READ_MS = 12_000;

/**
 * Whether the device's lock is to be opened: it comes on at start and whenever the application goes to
 * the background, if it is turned on then. That is undefined until a first read has answered.
 */
export function useBackgroundLock() {
  const [locked, setLocked] = useState<boolean>();
  const [unreadable, setUnreadable] = useState(false);
  const [tries, setTries] = useState(1);
  const lastFound = useRef<boolean>(undefined);
  const timesOpened = useRef(0);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another try reads anew.
  useEffect(() => {
    let current = true;
    const check = async () => {
      const openedBefore = timesOpened.current;
      const found = await withDeadline(isAppLockEnabled(), LONGEST_READ_MS, '').catch(
        () => lastFound.current,
      );
      // The prompt that opens the lock can itself send the application to the background, and a slow
      // read of that moment must not lock again what has been opened since.
      if (!current || openedBefore !== timesOpened.current) return;
      lastFound.current = found;
      setUnreadable(found === undefined);
      setLocked((held) => held || found);
    };
    check();
    const stop = onBackground(check);
    return () => {
      current = false;
      stop();
    };
  }, [tries]);

  const open = () => {
    timesOpened.current += 1;
    setLocked(false);
  };
  const tryAgain = () => {
    setUnreadable(false);
    setTries(tries + 1);
  };
  return {
    locked,
    open,
    /** Tries again where the first read doesn't answer. */
    tryAgain: unreadable && locked === undefined ? tryAgain : undefined,
  };
}
