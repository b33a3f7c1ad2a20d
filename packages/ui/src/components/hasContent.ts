import type { ReactNode } from 'react';

/** Whether there is anything to show: nothing, false and the empty text are not, but 0 is. */
export const hasContent = (content: ReactNode): boolean =>
  content !== undefined && content !== null && content !== false && content !== '';
