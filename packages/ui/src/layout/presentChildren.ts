import { Children, type ReactNode } from 'react';

/** The children that draw something: without nothing, false, the empty text and the number 0. */
export const presentChildren = (children: ReactNode) => Children.toArray(children).filter(Boolean);
