import { ScreenInFront } from '@vemora/ui';
import { createContext, useContext } from 'react';

/** Whether the part of the screen around is drawn: some are only put out of sight, to keep what was typed. */
export const PartInSight = createContext(true);

/** Whether a worker can see what stands here, unless they scrolled away from it. */
export function useInSight(): boolean {
  const screenShown = useContext(ScreenInFront);
  return useContext(PartInSight) && screenShown;
}
