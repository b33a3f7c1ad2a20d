import { useLayoutEffect, useState } from 'react';

/** The deadline of a wait that the service gives in seconds. */
export const secondsFromNow = (seconds: number): number => Date.now() + seconds * 1000;

/** Whole seconds left until a time in milliseconds; 0 when it has passed or there is none. */
export function useCountdown(deadline = 0): number {
  const [now, setNow] = useState(Date.now);

  // Before painting: a new deadline must not be counted from a clock that stood still meanwhile.
  useLayoutEffect(() => {
    const readClock = () => setNow(Date.now());
    readClock();
    if (deadline <= Date.now()) return;
    const timer = setInterval(readClock, 1000);
    return () => clearInterval(timer);
  }, [deadline]);

  return Math.max(0, Math.ceil((deadline - now) / 1000));
}
