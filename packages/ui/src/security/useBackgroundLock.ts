import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { onBackground } from '../platform/appActivity';
import { withDeadline } from '../platform/deadline';

/** Device storage can hang; nobody should look at an empty screen for ever. */
const LONGEST_READ_MS = 12_000;

/**
 * A lock that comes on at start and whenever the application goes to the background, if `read` then
 * gives one. It is undefined until a first read has answered, and null while nothing is locked.
 */
export function useBackgroundLock<Lock>(read: () => Promise<Lock | null>) {
  const [lock, setLock] = useState<Lock | null>();
  const [unreadable, setUnreadable] = useState(false);
  const [tries, setTries] = useState(1);
  const lastFound = useRef<Lock | null>(undefined);
  const timesOpened = useRef(0);
  const readNow = useEffectEvent(read);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another try reads anew.
  useEffect(() => {
    let current = true;
    const check = async () => {
      const openedBefore = timesOpened.current;
      const found = await withDeadline(readNow(), LONGEST_READ_MS, '').catch(
        () => lastFound.current,
      );
      // The prompt that opens the lock can itself send the application to the background, and a slow
      // read of that moment must not lock again what has been opened since.
      if (!current || openedBefore !== timesOpened.current) return;
      lastFound.current = found;
      setUnreadable(found === undefined);
      setLock((held) => held ?? found);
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
    setLock(null);
  };
  const tryAgain = () => {
    setUnreadable(false);
    setTries(tries + 1);
  };
  return {
    lock,
    open,
    /** Tries again where the first read doesn't answer. */
    tryAgain: unreadable && lock === undefined ? tryAgain : undefined,
  };
}
