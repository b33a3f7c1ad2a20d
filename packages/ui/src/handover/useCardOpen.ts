import { useEffect, useRef } from 'react';

/** Tells whether a card is still on the screen, for what answers late. */
export function useCardOpen(): () => boolean {
  const open = useRef(false);
  useEffect(() => {
    open.current = true;
    return () => {
      open.current = false;
    };
  }, []);
  return () => open.current;
}
