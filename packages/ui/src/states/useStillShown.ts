import { useEffect, useRef } from 'react';

/** Gives a question to ask after a wait: is what waited still on the screen? */
export function useStillShown(): () => boolean {
  const shown = useRef(false);
  useEffect(() => {
    shown.current = true;
    return () => {
      shown.current = false;
    };
  }, []);
  return () => shown.current;
}
