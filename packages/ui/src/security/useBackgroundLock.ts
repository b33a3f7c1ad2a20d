import { useEffect, useRef, useState } from 'react';
import { onBackground } from '../platform/appActivity';

/**
 * A lock that comes on at start and whenever the application goes to the background, if `read` then
 * gives one. It is undefined until the first read has answered, and null while nothing is locked.
 */
export function useBackgroundLock<Lock>(read: () => Promise<Lock | null>) {
  const [lock, setLock] = useState<Lock | null>();
  const timesOpened = useRef(0);

  useEffect(() => {
    let current = true;
    const check = async () => {
      const openedBefore = timesOpened.current;
      const found = await read();
      // The prompt that opens the lock can itself send the application to the background, and a slow
      // read of that moment must not lock again what has been opened since.
      if (!current || openedBefore !== timesOpened.current) return;
      setLock((held) => held ?? found);
    };
    check();
    const stop = onBackground(check);
    return () => {
      current = false;
      stop();
    };
  }, [read]);

  const open = () => {
    timesOpened.current += 1;
    setLock(null);
  };
  return { lock, open };
}
