import { createContext } from 'react';

/** Whether the row around is under the pointer or a finger, and so has the neutral background. */
export const TouchedRow = createContext(false);
