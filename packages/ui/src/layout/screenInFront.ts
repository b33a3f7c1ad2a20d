import { createContext } from 'react';

/**
 * Whether the screen around is the one that is shown. Its dialogs lie over the whole window, so they
 * must not stay when another screen comes in front.
 */
export const ScreenInFront = createContext(true);
