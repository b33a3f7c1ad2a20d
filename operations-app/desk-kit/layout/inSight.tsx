import { ScreenInFront } from '@vemora/ui';
import { createContext, type ReactNode, useContext } from 'react';

const PartInSight = createContext(true);

/** A part of the screen that is sometimes only put out of sight, to keep its place and what was typed in it. */
export function PartOfScreen({ shown, children }: { shown: boolean; children: ReactNode }) {
  const shownAround = useContext(PartInSight);
  return <PartInSight value={shown && shownAround}>{children}</PartInSight>;
}

/** A dialog lies over the screen, also while the part that has opened it is out of sight. */
export const OverScreen = ({ children }: { children: ReactNode }) => (
  <PartInSight value={true}>{children}</PartInSight>
);

/** Whether this part of the screen shows; also while another screen covers it. */
export const usePartShown = (): boolean => useContext(PartInSight);

/** Whether a worker can see what stands here, unless they scrolled away from it. */
export function useInSight(): boolean {
  const screenShown = useContext(ScreenInFront);
  return useContext(PartInSight) && screenShown;
}
