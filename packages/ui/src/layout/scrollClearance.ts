import { Platform, type ViewStyle } from 'react-native';

/** Lets a browser's keyboard scroll an area that may hold nothing else to stop at. */
export const scrolledByKeys = Platform.OS === 'web' && ({ tabIndex: 0 } as const);

/**
 * For a scrolled area with something floating over its lower edge: a browser then brings the field in
 * which somebody types clear of it. On a phone nothing floats while the keyboard is shown.
 */
export const scrollClearance = (points: number): ViewStyle | undefined =>
  Platform.OS === 'web' ? ({ scrollPaddingBottom: points } as ViewStyle) : undefined;
