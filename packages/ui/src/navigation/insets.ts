import { useContext } from 'react';
import { type EdgeInsets, SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { BREAKPOINTS } from '../theme/tokens';

const NO_INSETS: EdgeInsets = { top: 0, bottom: 0, left: 0, right: 0 };

/** What the device's notches, bars and rounded corners take from each edge, in points. */
export const useSafeInsets = (): EdgeInsets => useContext(SafeAreaInsetsContext) ?? NO_INSETS;

export const WIDE_LAYOUT_MIN_WIDTH = BREAKPOINTS.wide;

/** The navigation frame keeps its bottom bar on every window. */
export const useWideLayout = (): boolean => false;
